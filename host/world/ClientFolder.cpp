#include "ClientFolder.h"

#include <Keel/Log.h>

#include <QDir>
#include <QFileInfo>
#include <QSaveFile>
#include <QStandardPaths>

namespace world
{

QString clientFolder()
{
    const QString chosen = qEnvironmentVariable("PANEL_DATA");
    return chosen.isEmpty() ? QStandardPaths::writableLocation(QStandardPaths::AppConfigLocation) : chosen;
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
