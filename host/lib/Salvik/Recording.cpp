/*
 * Writes a stream's pictures and sound to files and tells observers how each ended. start() only
 * claims a file name; the first picture through add() opens the writer, and a change of size or
 * clock makes add() go on in another file. After stop() the file stays open for pictures taken
 * before it, until a later one or endFile() closes it. The mutex guards this state, while the slow
 * closing happens on the notifier's thread.
 */
#include "Recording.h"

#include "Errors.h"
#include "Unfinished.h"
#include "WallClock.h"
#include "host/world/recordings/Archive.h"

#include <Halvine/SystemStatusMonitor.h>
#include <Keel/Log.h>
#include <Keel/StringUtil.h>

#include <QDir>
#include <QFile>

namespace Salvik
{

namespace
{

std::int64_t milliseconds(std::chrono::steady_clock::duration time)
{
    return std::chrono::duration_cast<std::chrono::milliseconds>(time).count();
}

CPreviewObserver::Param fileEnd(const std::string& cameraId, const std::string& path,
                                const Keel::Error::ErrorCode& error)
{
    CPreviewObserver::Param param{RecordFileFinished, cameraId, path};
    param.errorModule = error.first;
    param.errorCode = error.second;
    return param;
}

} // namespace

// Creates the empty file at once, so that nobody else can take the name. Gives an empty path on
// failure, with the error already set.
std::string claimFile(const std::string& folder, const std::string& name, const char* suffix)
{
    const QDir place(QString::fromStdString(folder));
    if (!place.mkpath(".")) {
        errors::refuse(errors::cannotWrite);
        return {};
    }
    // Names may have 255 bytes. The rest is for numbers, times and endings that are added here and by the client.
    constexpr std::size_t longestStem = 180;
    const auto stem = QString::fromStdString(
        Keel::StringUtil::Shorten(Keel::StringUtil::StringReplaceInvalidChar(name), longestStem));
    for (int number = 1;; ++number) {
        // Numbers have at least two digits: Gate_01.mp4, then Gate_02.mp4 if the first exists.
        QFile file(place.filePath(QString("%1_%2.%3").arg(stem).arg(number, 2, 10, QChar('0')).arg(suffix)));
        if (file.open(QIODevice::WriteOnly | QIODevice::NewOnly)) return file.fileName().toStdString();
        // Only a taken name is worth another number; other failures would come back with each one
        // and never end the loop.
        if (file.exists()) continue;
        errors::refuse(Keel::Error::writeFailure(file));
        return {};
    }
}

bool Recording::start(const std::string& newFolder, const std::string& newName)
{
    if (!Halvine::CSystemStatusMonitor::IsRecordSapceEnough()) return errors::refuse(errors::diskFull);
    std::lock_guard lock(mutex);
    if (running) return true;
    // A file left open by stop() belongs to the recording before, and must not take the new
    // pictures.
    if (writer) finishFile();
    folder = newFolder;
    name = newName;
    // Claiming now shows at once whether the folder can be written, not only at the first picture.
    if (!claim()) return false;
    spaceChecked = Clock::now();
    running = true;
    end = Clock::time_point::max();
    tell(RecordStarted);
    return true;
}

bool Recording::claim()
{
    claimed = claimFile(folder, name, "mp4");
    if (!claimed.empty()) unfinished::begin(cameraId, claimed);
    return !claimed.empty();
}

void Recording::openFile(const QSize& size, Clock::time_point time)
{
    // The first file was claimed by start(); those that follow in the same recording are claimed
    // here.
    if (claimed.empty() && !claim()) return;
    const auto path = std::exchange(claimed, {});
    began = time;
    zero = steadyClockZero();
    // Lets the first picture have time 0, as add() asks for at least one more than the last.
    lastTime = -1;
    const auto beganMs = zero + milliseconds(time.time_since_epoch());
    writer = Sorvik::VideoWriter::create(path, size, beganMs, withSound);
    if (!writer) {
        // The claimed file is still empty and would be left behind. The null writer tells add() of
        // the failure.
        QFile::remove(QString::fromStdString(path));
        return;
    }
    unfinished::begin(cameraId, path, beganMs);
    world::Archive::instance().showUnfinished(cameraId, writer);
}

bool Recording::beginsAnotherFile(const QSize& size) const
{
    constexpr std::int64_t tolerated = 1000;
    // A file tells the time at which it began, and nothing of a clock that was set since.
    return !writer->fits(size) || std::abs(steadyClockZero() - zero) > tolerated;
}

bool Recording::isRunning() const
{
    std::lock_guard lock(mutex);
    return running;
}

bool Recording::takesPictures() const
{
    std::lock_guard lock(mutex);
    // After stop() an open writer still wants the pictures taken before the end.
    return running || writer;
}

void Recording::addLate(const Sorvik::Frame& frame, Sorvik::Samples sound, Clock::time_point time)
{
    // Those who ask whether it records needn't wait as well.
    const auto file = [this] {
        std::lock_guard lock(mutex);
        return writer;
    }();
    // The copied pointer keeps the file alive should it be finished during the wait.
    if (file) file->waitForRoom();
    add(frame, std::move(sound), time);
}

void Recording::add(const Sorvik::Frame& frame, Sorvik::Samples sound, Clock::time_point time)
{
    std::lock_guard lock(mutex);
    const auto size = Sorvik::sizeOf(frame);
    // Once stopped, a picture from after the end closes the file here and the next line drops it.
    if (writer && (time > end || beginsAnotherFile(size))) finishFile();
    if (!running && !writer) return;
    if (!writer) openFile(size, time);
    if (!writer) notifier.tell(fileEnd(cameraId, {}, Keel::Error::GetLastError()));
    const bool full = !hasSpace();
    if (full) tell(RecordDiskFull);
    if (full || !writer || writer->hasFailed()) {
        stopNow();
    } else {
        // Where the stream's time was mended, no picture may come before the last.
        lastTime = std::max(lastTime + 1, milliseconds(time - began));
        writer->add(frame, lastTime, std::move(sound));
    }
}

bool Recording::hasSpace()
{
    const auto now = Clock::now();
    // The disk is asked at most once a second; in between there is taken to be room.
    if (now - spaceChecked < std::chrono::seconds(1)) return true;
    spaceChecked = now;
    return Halvine::CSystemStatusMonitor::IsRecordSapceEnough();
}

void Recording::endFile()
{
    std::lock_guard lock(mutex);
    if (writer) finishFile();
}

void Recording::stop()
{
    std::lock_guard lock(mutex);
    if (!running) return;
    // Without a writer no picture is awaited, so the claimed file can go right away.
    if (!writer) return stopNow();
    end = Clock::now();
    running = false;
    tell(RecordStopped);
}

void Recording::stopNow()
{
    // Told once only: after stop() running is already false.
    if (std::exchange(running, false)) tell(RecordStopped);
    if (writer) finishFile();
    // A name still claimed means that no picture ever opened the file.
    if (claimed.empty()) return;
    QFile::remove(QString::fromStdString(std::exchange(claimed, {})));
    notifier.tell(fileEnd(cameraId, {}, errors::nothingSeen));
}

void Recording::finishFile()
{
    // Closing a file takes a while: the notifications behind it wait for that, the caller doesn't.
    notifier.then([&notifier = notifier, file = std::exchange(writer, nullptr), id = cameraId] {
        const bool whole = file->finish();
        if (!whole) KEEL_LOG(Warn, "A recording was not finished: " + file->path());
        // Read right after finish(), before the file operations below.
        const auto error = whole ? Keel::Error::ErrorCode{4, 0} : Keel::Error::GetLastError();
        QFile onDisk(QString::fromStdString(file->path()));
        // An empty file is removed, and reported only if finishing it failed.
        if (!file->hasPictures() || onDisk.size() == 0) {
            onDisk.remove();
            if (!whole) notifier.tellNow(fileEnd(id, {}, error));
            return;
        }
        if (whole) {
            world::Archive::instance().keep(id, file->path(), {file->begin(), file->end()});
            // The archive lacks it no more.
            unfinished::begin(id, file->path());
        }
        // This already runs on the notifier's thread, so it tells directly instead of queueing. A
        // broken file with pictures is kept and reported with its path and error, but not
        // archived.
        notifier.tellNow(fileEnd(id, file->path(), error));
    });
}

void Recording::tell(int eventType) { notifier.tell({eventType, cameraId}); }

} // namespace Salvik
