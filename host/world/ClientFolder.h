#pragma once

#include <QString>

namespace world
{

/** The folder that keeps the client's settings; the variable PANEL_DATA names another one. */
QString clientFolder();
/** Writes a file of that folder whole or not at all. */
bool writeClientFile(const QString& path, const QByteArray& content);

} // namespace world
