/*
 * Records the pictures that a playback shows into a video file and tells the observers about it.
 * start() creates a Take and add() appends to it, until stop(), a full disk or a failed writer
 * hands it to the notifier's queue, where finish() closes the file. If AVI is wanted, the
 * conversion runs on a queue of its own and returns to the notifier to announce the file. The
 * mutex guards the current take and the time of the last space check; a take being finished is
 * reached through its own shared pointer.
 */
#include "Clip.h"

#include "../../Salvik/Recording.h"
#include "../../Salvik/Settings.h"
#include "../../Salvik/Unfinished.h"
#include "../../Sorvik/media/PictureFile.h"
#include "../../Sorvik/media/Remuxer.h"
#include "../downloading/Download.h"

#include <Halvine/SystemStatusMonitor.h>
#include <Keel/Log.h>
#include <Ostrel/LocalDataManager.h>

#include <QFile>
#include <QFileInfo>

#include <ctime>

namespace Davrel
{
namespace
{

using Clock = std::chrono::steady_clock;

constexpr std::int64_t pictureMs = 40, longestHopMs = 3000;

CPlaybackObserver::Param event(CPlaybackObserver::Param about, std::int32_t type,
                               const Keel::Error::ErrorCode& error = errors::none)
{
    about.eventType = type;
    about.errorModule = error.first;
    about.errorCode = error.second;
    return about;
}

bool isAviWanted()
{
    ostrel::CLocalDataManagerDelegate localData;
    return localData.GetVideoSystemConfig()->GetRecordFormat() == vexacore::IVideoSystemConfig::Avi;
}

/** The same video as an AVI file; the old path when none can be made. */
std::string toAvi(const std::string& path)
{
    // Only the last suffix is replaced: "a.b.mp4" becomes "a.b.avi".
    const QFileInfo file(QString::fromStdString(path));
    const auto avi = reserveFile((file.path() + '/' + file.completeBaseName()).toStdString(), "avi");
    std::atomic<int> percent = 0;
    const std::atomic<bool> never = false;
    if (!avi || !Sorvik::copyToAvi(path, avi->temporaryPath(), percent, never)) return path;
    Salvik::unfinished::addName(path, avi->path());
    return avi->finish() ? avi->path() : path;
}

} // namespace

Clip::~Clip()
{
    // Queued work uses this object, so it has to be done before the members go.
    stop();
    wait();
}

void Clip::wait()
{
    // Conversions begin behind the notifications of their clip, and end with another one.
    notifier.wait();
    conversions.wait();
    notifier.wait();
}

bool Clip::start(const CPlaybackObserver::Param& about, const std::string& name, const Picture& shown)
{
    if (!Halvine::CSystemStatusMonitor::IsRecordSapceEnough()) return errors::refuse(errors::diskFull);
    std::lock_guard lock(mutex);
    // A clip that runs already goes on, and its observers hear of no second start.
    if (take) return true;
    const auto path = Salvik::claimFile(Salvik::settings::recordFolder(), name, "mp4");
    auto writer = path.empty()
                      ? nullptr
                      : Sorvik::VideoWriter::create(path, Sorvik::sizeOf(shown.frame), shown.time, true);
    if (!writer) {
        if (!path.empty()) QFile::remove(QString::fromStdString(path));
        return false;
    }
    Salvik::unfinished::begin(about.info.strText3, path);
    take = std::make_shared<Take>(Take{std::move(writer), about, shown.frame});
    take->about.clipStart = std::time(nullptr);
    spaceChecked = Clock::now();
    notifier.tell(event(take->about, ClipStarted));
    return true;
}

bool Clip::isRunning() const
{
    std::lock_guard lock(mutex);
    return take != nullptr;
}

void Clip::add(const Picture& picture, bool jumped)
{
    std::unique_lock lock(mutex);
    if (!take) return;
    if (take->last < 0)
        take->seen = {picture.time, picture.time};
    else {
        // The absolute value lets a playback that runs backwards lengthen the clip too. From 10000
        // to 10040, or back, adds 40 ms; a picture of another film 60000 ms away also adds just
        // 40. A repeated time adds 40 as well, so the length grows with each picture after the
        // first.
        const auto passed = std::abs(picture.time - take->last);
        const bool hops = jumped || (picture.film != take->film && passed > longestHopMs);
        take->length += passed > 0 && !hops ? passed : pictureMs;
    }
    take->last = picture.time;
    take->film = picture.film;
    take->seen = {std::min(take->seen.begin, picture.time), std::max(take->seen.end, picture.time)};
    take->writer->add(picture.frame, take->length, picture.sound);

    const auto now = Clock::now();
    // Closing the file tells why.
    if (take->writer->hasFailed()) return stopNow(errors::none);
    if (now - spaceChecked >= std::chrono::seconds(1)) {
        spaceChecked = now;
        if (!Halvine::CSystemStatusMonitor::IsRecordSapceEnough()) return stopNow(errors::diskFull);
    }
    // Whoever stops the clip needn't wait as well.
    const auto running = take;
    // The copied pointer keeps the writer alive if another thread stops the clip during the wait.
    lock.unlock();
    running->writer->catchUp();
}

void Clip::stop()
{
    std::lock_guard lock(mutex);
    if (take) stopNow(errors::none);
}

// Call it with the mutex held and a take present. Emptying the member lets a new clip start while
// the old file is still being finished.
void Clip::stopNow(const Keel::Error::ErrorCode& reason)
{
    notifier.tell(event(take->about, ClipStopped));
    if (reason != errors::none) notifier.tell(event(take->about, ClipFailed, reason));
    notifier.then([this, take = std::exchange(take, nullptr)] { finish(take); });
}

void Clip::finish(const std::shared_ptr<Take>& take)
{
    const bool whole = take->writer->finish();
    const auto path = take->writer->path();
    // Fetched before the calls below can set another error. A file that closed well but is empty
    // is reported as notPlaying.
    const auto error = whole ? errors::notPlaying : Keel::Error::GetLastError();
    if (!whole) KEEL_LOG(Warn, "A clip was not finished: " + path);
    // A file that wasn't finished but has content is kept, so its observers hear of both a failure
    // and a saved clip.
    const bool empty = !take->writer->hasPictures() || QFile(QString::fromStdString(path)).size() == 0;
    if (!whole || empty) notifier.tellNow(event(take->about, ClipFailed, error));
    if (empty)
        QFile::remove(QString::fromStdString(path));
    else if (isAviWanted())
        conversions.then([this, take, path] {
            // The capture runs toAvi() here, on the conversion queue, before the notification is
            // queued; the notifier doesn't wait for it.
            notifier.then([this, take, path, saved = toAvi(path)] {
                tellSaved(*take, saved);
                if (saved != path) QFile::remove(QString::fromStdString(path));
            });
        });
    else
        tellSaved(*take, path);
}

void Clip::tellSaved(const Take& take, const std::string& path)
{
    auto saved = event(take.about, ClipSaved);
    saved.file.filePath = path;
    const QFileInfo file(QString::fromStdString(path));
    const auto cover = (file.path() + '/' + file.completeBaseName() + ".jpg").toStdString();
    if (Sorvik::savePicture(Sorvik::toImage(take.cover), cover)) saved.file.savePath = cover;
    saved.file.begTime = take.seen.begin / 1000;
    // The begin is rounded down and the end up, so the whole seconds enclose all that was seen.
    // Times from 1500 to 9960 give 1 and 10, while an end of 9961 gives 11.
    saved.file.endTime = (take.seen.end + pictureMs + 999) / 1000;
    notifier.tellNow(saved);
}

} // namespace Davrel
