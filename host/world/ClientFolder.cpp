#include "ClientFolder.h"

#include <Keel/Log.h>

#include <QDateTime>
#include <QDir>
#include <QFileInfo>
#include <QSaveFile>
#include <QStandardPaths>

namespace world
{
namespace
{

/** Whoever knows what happened may still save something of it. */
void putAside(QFile& file)
{
    const QString path = file.fileName();
    const QString copy = path + ".unreadable-" + QDateTime::currentDateTime().toString("yyyyMMdd-HHmmss");
    file.close();
    const bool kept = file.rename(copy);
    KEEL_LOG(Error, path.toStdString() + " can't be read. " +
                        (kept ? "It is kept as " + copy.toStdString() : "It can't be renamed either."));
}

} // namespace

QString clientFolder()
{
    const QString chosen = qEnvironmentVariable("PANEL_DATA");
    return chosen.isEmpty() ? QStandardPaths::writableLocation(QStandardPaths::AppConfigLocation) : chosen;
}

QJsonDocument readClientFile(const QString& path, bool (QJsonDocument::*isExpected)() const)
{
    QFile file(path);
    if (!QFileInfo(file).isFile()) return {};
    const bool readable = file.open(QIODevice::ReadOnly);
    const auto document = QJsonDocument::fromJson(file.readAll());
    if (!readable || !(document.*isExpected)()) putAside(file);
    return document;
}

bool writeClientFile(const QString& path, const QByteArray& content)
{
    QDir().mkpath(QFileInfo(path).path());
    QSaveFile file(path);
    // Committing alone overlooks that the last bytes found no space.
    const bool written = file.open(QIODevice::WriteOnly) && file.write(content) == content.size() &&
                         file.flush() && file.commit();
    if (!written)
        KEEL_LOG(Error, "Can't write " + path.toStdString() + ": " + file.errorString().toStdString());
    return written;
}

} // namespace world
