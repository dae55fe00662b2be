#include "Unfinished.h"

#include "host/world/ClientFolder.h"
#include "host/world/World.h"

#include <Keel/Log.h>
#include <Sorvik/PlayLocalFile.h>
#include <Vexacore/LocalData.h>

#include <QDateTime>
#include <QFile>
#include <QFileInfo>

#include <mutex>

namespace Salvik::unfinished
{
namespace
{

std::mutex mutex;

QString listPath() { return world::clientFolder() + "/unfinished-recordings.txt"; }

/** Lines of a camera's id, a tab and a path. */
QStringList readList()
{
    QFile file(listPath());
    if (!file.open(QIODevice::ReadOnly)) return {};
    return QString::fromUtf8(file.readAll()).split('\n', Qt::SkipEmptyParts);
}

void writeList(const QStringList& lines)
{
    if (lines.isEmpty())
        QFile::remove(listPath());
    else
        world::writeClientFile(listPath(), lines.join('\n').toUtf8());
}

void list(vexacore::ILocalFile& files, const std::string& cameraId, const QString& path)
{
    Sorvik::CPlayLocalFile film;
    if (!film.StartPlay(path.toStdString(), 0, {})) {
        KEEL_LOG(Warn, "A recording that was cut short can't be played: " + path.toStdString());
        return;
    }
    const QString cover = QFileInfo(path).path() + '/' + QFileInfo(path).completeBaseName() + ".jpg";
    film.SnapshotByCBFunc(cover.toStdString(), Sorvik::SnapshotType::Jpeg);
    const auto camera = world::World::instance().camera(cameraId);
    vexacore::ElementLogInfo info;
    if (camera) info = camera->GetLogInfo();
    files.AddRecordFile(cameraId, info, QFileInfo(path).fileName().toStdString(), path.toStdString(),
                        cover.toStdString(), QDateTime::currentSecsSinceEpoch(), film.GetBegTime(),
                        film.GetEndTime());
}

} // namespace

void begin(const std::string& cameraId, const std::string& path)
{
    std::lock_guard lock(mutex);
    writeList(readList() << QString::fromStdString(cameraId + '\t' + path));
}

void forget(const std::string& path)
{
    std::lock_guard lock(mutex);
    QStringList lines = readList();
    lines.erase(std::remove_if(lines.begin(), lines.end(),
                               [ending = '\t' + QString::fromStdString(path)](const QString& line) {
                                   return line.endsWith(ending);
                               }),
                lines.end());
    writeList(lines);
}

void listLeftovers(vexacore::ILocalFile& files)
{
    std::lock_guard lock(mutex);
    for (const QString& line : readList()) {
        const QString path = line.section('\t', 1);
        const bool isListed = !files.GetFileInfo(path.toStdString()).path.empty();
        if (!isListed && QFile::exists(path)) list(files, line.section('\t', 0, 0).toStdString(), path);
    }
    writeList({});
}

} // namespace Salvik::unfinished
