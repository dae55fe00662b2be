/*
 * Turns a file that was just recorded into a named recording with a cover picture. Opening it in a
 * player shows whether it can be played and yields its times, from which the name is built. The
 * cover is taken while the player is open, and the file is renamed after the player has stopped.
 */
#include "RecordingFile.h"

#include <Keel/Error.h>
#include <Keel/Log.h>
#include <Keel/StringUtil.h>
#include <Keel/Util.h>
#include <Salvik/Salvik.h>
#include <Sorvik/PlayLocalFile.h>

#include <QFileInfo>

namespace VexaPlayWindow
{

namespace
{

constexpr Keel::Error::ErrorCode notAVideoFile{54, 16};
constexpr Keel::Error::ErrorCode recordingUnusable{4, 1625};

void dropUnplayable(const QString& path)
{
    KEEL_LOG(Error, Keel::StringUtil::FormatString("打开下载的文件失败：%s", qUtf8Printable(path)));
    // Just this one error is replaced; any other reaches the caller as the player set it.
    if (Keel::Error::GetLastError() == notAVideoFile) Keel::Error::SetLastError(recordingUnusable);
    if (const QFileInfo file(path); file.exists() && file.size() == 0) QFile::remove(path);
}

/** Whether the recording and what is made from it can take this name without replacing anything. */
bool isFree(const QString& path)
{
    for (const char* extension : {".jpg", ".avi"})
        if (QFileInfo::exists(withExtension(path, extension))) return false;
    return !QFileInfo::exists(path);
}

QString freeName(const QString& path)
{
    // The part before the extension is measured, so what is left includes the dot, or is empty if
    // there is no extension.
    const QString extension = path.mid(withExtension(path, {}).size());
    QString candidate = path;
    // Numbers start at 2: when a.mp4, a.jpg or a.avi exists, a(2).mp4 is tried next.
    for (int number = 2; !isFree(candidate); ++number)
        candidate = QString("%1(%2)%3").arg(withExtension(path, {})).arg(number).arg(extension);
    return candidate;
}

void takeCover(Sorvik::CPlayLocalFile& player, const QString& cover)
{
    // A failed cover is only logged: the recording is still finished, and its cover path stays
    // set.
    if (player.SnapshotByCBFunc(cover.toStdString(), Sorvik::SnapshotType::Jpeg)) return;
    const Keel::Error::ErrorCode error = Keel::Error::GetLastError();
    KEEL_LOG(Error,
             Keel::StringUtil::FormatString("Failed to SnapshotByCBFunc, module: %d, code: %d, path: %s",
                                            error.first, error.second, qUtf8Printable(cover)));
}

} // namespace

QString withExtension(const QString& path, const QString& extension)
{
    const int name = path.lastIndexOf('/') + 1;
    const int dot = path.lastIndexOf('.');
    // A dot in a folder or at the start of the name begins no extension: /a.b/film with ".jpg"
    // becomes /a.b/film.jpg.
    return (dot > name ? path.left(dot) : path) + extension;
}

QString nameWithTimes(const QString& path, std::int64_t begin, std::int64_t end)
{
    using Keel::TimeUtil::TimeT2StrShortDatetime;
    const std::string times = '_' + TimeT2StrShortDatetime(begin) + '_' + TimeT2StrShortDatetime(end);
    const int name = path.lastIndexOf('/') + 1;
    int place = path.lastIndexOf('_');
    // Without an underscore in the name itself the times go before the extension: /r/film.mp4
    // becomes /r/film_BEGIN_END.mp4. An underscore in a folder doesn't count.
    if (place < name) place = withExtension(path, {}).size();
    return QString(path).insert(place, QString::fromStdString(times));
}

std::optional<RecordingFile> finishRecording(const QString& path, const std::string& streamKey)
{
    Sorvik::CPlayLocalFile player;
    if (!player.StartPlay(path.toStdString(), 0, streamKey)) {
        // Kept across StopPlay(), which may set an error of its own; dropUnplayable() and the
        // caller read this one.
        const Keel::Error::ErrorCode reason = Keel::Error::GetLastError();
        player.StopPlay();
        Keel::Error::SetLastError(reason);
        dropUnplayable(path);
        return {};
    }
    RecordingFile recording;
    recording.begin = player.GetBegTime();
    recording.end = player.GetEndTime();
    // Chosen before the cover is taken, because the cover is named after it.
    recording.path = freeName(nameWithTimes(path, recording.begin, recording.end));
    recording.cover = withExtension(recording.path, ".jpg");
    takeCover(player, recording.cover);
    player.StopPlay();
    Salvik::RecordingGetsName(path.toStdString(), recording.path.toStdString());
    if (!QFile::rename(path, recording.path)) {
        KEEL_LOG(Warn, "The recording keeps its name, it can't be renamed: " + path.toStdString());
        // The cover keeps the name that was meant for both, so the two names differ from here on.
        recording.path = path;
    }
    return recording;
}

} // namespace VexaPlayWindow
