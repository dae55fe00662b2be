#pragma once

#include <QJsonDocument>
#include <QString>

namespace world
{

/** The folder that keeps the client's settings; the variable PANEL_DATA names another one. */
QString clientFolder();
/** Reads a JSON file of that folder. One that isn't of the expected kind is put aside, not overwritten. */
QJsonDocument readClientFile(const QString& path, bool (QJsonDocument::*isExpected)() const);
/** Writes a file of that folder whole or not at all. */
bool writeClientFile(const QString& path, const QByteArray& content);

} // namespace world
