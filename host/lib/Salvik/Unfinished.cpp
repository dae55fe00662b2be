#include "Unfinished.h"

#include "../Sorvik/media/VideoReader.h"
#include "host/world/ClientFolder.h"
#include "host/world/World.h"
#include "host/world/recordings/Archive.h"

#include <Keel/Log.h>
#include <Sorvik/PlayLocalFile.h>
#include <Vexacore/LocalData.h>

#include <QDateTime>
#include <QDir>
#include <QFile>
#include <QMap>
#include <QUrl>

#include <cerrno>
#include <memory>
#include <mutex>
#include <vector>

#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Salvik::unfinished
{
namespace
{

std::mutex mutex;
/** Stands in the place of a camera's id. */
constexpr auto temporary = "-";
/** Stands between a camera's id and the begin of a recording that the archive lacks. */
constexpr QChar toBeKept = '@';

/** Each client has a note of its own. Older ones shared a note, whose name has no number. */
QString notePath(const QString& number)
{
    return world::clientFolder() + "/unfinished-recordings" + number + ".txt";
}

/** Whether the note is this client's now: no running one holds it, and none has just taken it over and removed it. A
 *  drive that knows no locks refuses none. */
bool lock(const QFile& note)
{
    struct stat state = {};
    return (flock(note.handle(), LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) &&
           fstat(note.handle(), &state) == 0 && state.st_nlink > 0;
}

/** This client's note. Its lock ends with the process, however that ends. */
QFile& ownNote()
{
    // Never destroyed: panes finish their recordings while the process ends.
    static QFile& note = *new QFile;
    QDir().mkpath(world::clientFolder());
    for (auto number = getpid(); !note.isOpen(); ++number) {
        note.setFileName(notePath('-' + QString::number(number)));
        if (!note.open(QIODevice::ReadWrite | QIODevice::Append)) break;
        if (!lock(note)) note.close();
    }
    return note;
}

/** What stands before the paths, by the paths. */
QMap<QString, QString> filesIn(QFile& note)
{
    QMap<QString, QString> files;
    note.seek(0);
    for (const QString& line : QString::fromUtf8(note.readAll()).split('\n', Qt::SkipEmptyParts))
        files[line.section('\t', 1)] = line.section('\t', 0, 0);
    return files;
}

void enter(const QString& origin, const std::string& path)
{
    // It would name other files to the next start, which may delete them.
    if (path.find('\n') != std::string::npos) return KEEL_LOG(Warn, "Not noted as unfinished: " + path);
    QFile& note = ownNote();
    // The line break comes first, because the note of a client that was killed may end amid a line.
    const QByteArray line = '\n' + origin.toUtf8() + '\t' + QByteArray::fromStdString(path);
    if (note.write(line) != line.size() || !note.flush())
        KEEL_LOG(Warn, "Nobody would look after this file if the program ended now: " + path);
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

void recover(vexacore::ILocalFile& files, const QString& origin, const QString& path)
{
    const auto cameraId = QUrl::fromPercentEncoding(origin.section(toBeKept, 0, 0).toUtf8()).toStdString();
    list(files, cameraId, path);
    const std::atomic<bool> never = false;
    const auto film =
        origin.contains(toBeKept) ? Sorvik::VideoReader::open(path.toStdString(), never) : nullptr;
    if (!film) return;
    const std::int64_t begin = origin.section(toBeKept, 1).toLongLong();
    const auto length = std::llround(film->duration() * 1000);
    world::Archive::instance().keep(cameraId, path.toStdString(), {begin, begin + length});
}

} // namespace

void begin(const std::string& cameraId, const std::string& path, std::int64_t begin)
{
    std::lock_guard lock(mutex);
    // No id breaks the line, or is taken for anything else that may stand there.
    QString origin = QUrl::toPercentEncoding(QString::fromStdString(cameraId), {}, "-");
    if (begin >= 0) origin += toBeKept + QString::number(begin);
    enter(origin, path);
}

void addName(const std::string& path, const std::string& newPath)
{
    std::lock_guard lock(mutex);
    const QString origin = filesIn(ownNote()).value(QString::fromStdString(path));
    if (!origin.isEmpty()) enter(origin, newPath);
}

void addTemporary(const std::string& path)
{
    std::lock_guard lock(mutex);
    enter(temporary, path);
}

void listLeftovers(vexacore::ILocalFile& files)
{
    std::lock_guard guard(mutex);
    QMap<QString, QString> running, left;
    std::vector<std::unique_ptr<QFile>> leftNotes;
    const QFileInfo all(notePath("*"));
    for (const QFileInfo& found : all.dir().entryInfoList({all.fileName()}, QDir::Files)) {
        auto note = std::make_unique<QFile>(found.filePath());
        if (!note->open(QIODevice::ReadOnly)) continue;
        const bool isLeft = lock(*note);
        (isLeft ? left : running).insert(filesIn(*note));
        if (isLeft) leftNotes.push_back(std::move(note));
    }
    for (auto file = left.cbegin(); file != left.cend(); ++file) {
        const QString& path = file.key();
        // A client that still runs may be writing a new file of that name. The next start decides.
        if (running.contains(path)) enter(*file, path.toStdString());
        // A recording that was ended before its first picture is empty.
        else if (*file == temporary || QFileInfo(path).size() == 0)
            QFile::remove(path);
        else if (QFile::exists(path) && files.GetFileInfo(path.toStdString()).path.empty())
            recover(files, *file, path);
    }
    // Before they're closed, which would let the next client take them.
    for (const auto& note : leftNotes) QFile::remove(note->fileName());
}

} // namespace Salvik::unfinished
