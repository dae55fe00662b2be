/*
 * Plays a camera on a thread of its own: connectAndPlay() looks up the feed, opens a source and
 * gives it to play(), which shows, sounds, records and reports picture by picture until the stream
 * breaks off, its address changes or a reconnection is wanted. Trouble goes to the notifier, and
 * after a pause the loop starts again. The mutex guards the newest picture and the end of the run;
 * take(), hear() and tell() also check the cancelled flag under it before they show, play or
 * notify.
 */
#include "LiveStream.h"

#include "../Sorvik/Thermometry.h"
#include "Errors.h"
#include "Pace.h"
#include "SourceOpener.h"
#include "WallClock.h"
#include "host/world/World.h"

#include <Keel/Log.h>
#include <Vexacore/Records.h>

#include <cmath>

namespace Salvik
{
namespace
{

using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;

constexpr auto retryPause = 500ms;
/** Cameras send their sub-streams smaller; files and network streams come as they are. */
QSize streamSize(const world::VideoFeed& feed, int type)
{
    const QSize full(feed.width, feed.height);
    const bool isSubStream = type == 1 || type == 2 || type == 10 || type == 11;
    // Only the types above are halved: 1920x1080 becomes 960x540 for type 1 and stays whole for
    // type 0.
    return isSubStream ? full / 2 : full;
}

CPreviewObserver::Param notObtained(const Keel::Error::ErrorCode& reason)
{
    CPreviewObserver::Param param{StreamNotObtained};
    param.errorModule = reason.first;
    param.errorCode = reason.second;
    return param;
}

/** Nothing when the camera can be shown; otherwise the notification that says why not. */
std::optional<CPreviewObserver::Param> obstacle(const std::optional<world::VideoFeed>& feed)
{
    const Keel::Error::ErrorCode refusal = refusalOf(feed);
    if (refusal == Keel::Error::ErrorCode{}) return {};
    auto param = notObtained(refusal);
    if (refusal == errors::keyNeeded)
        param.eventType = feed->givenKey.empty() ? StreamKeyRequired : StreamKeyWrong;
    return param;
}

} // namespace

// Members are built in the order of the class, so recording reads the id before the target is
// moved from, and the thread comes last because it uses the others at once.
LiveStream::LiveStream(Target target, Display& display, Notifier& notifier, Sound& sound,
                       const Sorvik::CPlayBase& player)
    : recording(notifier, target.elementId),
      target(std::move(target)),
      display(display),
      notifier(notifier),
      sound(sound),
      player(player),
      streamType(this->target.streamType),
      presenter(display, *this->target.screen, this->target.port),
      thread([this] { run(); })
{
}

// Waits without limit, so a source that may hang has to go through end(), which detaches the
// thread and leaves nothing to join.
LiveStream::~LiveStream()
{
    cancel();
    if (thread.joinable()) thread.join();
}

void LiveStream::end(std::shared_ptr<LiveStream> stream)
{
    constexpr auto patience = 2s;
    stream->cancel();
    const auto hasEnded = [&] { return stream->hasEnded; };
    std::unique_lock lock(stream->mutex);
    if (stream->woken.wait_for(lock, patience, hasEnded)) return;
    // A slow computer finishes its drawing, and must do so before Qt's own objects are gone.
    if (!stream->mayHang) return stream->woken.wait(lock, hasEnded);
    KEEL_LOG(Warn, "The source of " + stream->target.elementId + " doesn't answer and is left alone");
    // The thread still uses this object's members, so the pointer goes into a list that isn't
    // destroyed even at exit.
    stream->thread.detach();
    // Kept for good: if the thread ever comes back, it touches nothing else any more.
    static auto& abandoned = *new std::vector<std::shared_ptr<LiveStream>>;
    static std::mutex abandonedMutex;
    std::lock_guard keeping(abandonedMutex);
    abandoned.push_back(stream);
}

void LiveStream::cancel()
{
    // Once this has the mutex, take(), hear() and tell() are either through with their guarded
    // part or will see the flag and stop.
    std::lock_guard lock(mutex);
    cancelled = true;
    woken.notify_all();
}

void LiveStream::run()
{
    connectAndPlay();
    std::lock_guard lock(mutex);
    hasEnded = true;
    woken.notify_all();
}

void LiveStream::connectAndPlay()
{
    SourceOpener opener;
    while (!cancelled) {
        auto feed = world::feedOf(target.elementId);
        if (feed && streamType != vexacore::Stream::ChosenByPreview) feed->streamType = streamType;
        if (feed) realType = feed->streamType;
        auto problem = obstacle(feed);
        if (!problem) {
            // Cleared before opening, so that a wish to reconnect that comes during it is still
            // seen by play().
            reconnecting = false;
            mayHang = !feed->address.empty();
            const auto source = opener.open(*feed, streamSize(*feed, realType), cancelled);
            if (source && !cancelled) play(*source, *feed);
            // One that is left alone may come back after the site is gone.
            if (cancelled) return;
            // A wanted reconnection is no trouble: it is neither told nor delayed.
            if (reconnecting) continue;
            // The feed is asked again because the reason may have come up while playing; only
            // without one does the opener's failure count.
            problem = obstacle(world::feedOf(target.elementId));
        }
        if (cancelled) return;
        if (!problem) problem = notObtained(opener.failure());
        reportTrouble(std::move(*problem), feed ? feed->keysGiven : 0);
        waitUntil(Clock::now() + retryPause);
    }
}

void LiveStream::play(VideoSource& source, world::VideoFeed feed)
{
    connected = false;
    recording.setSound(source.hasSound());
    bytesReported = 0;
    streamReported = Clock::now();
    Pace pace(feed.isFromWeb());
    while (!reconnecting) {
        const auto frame = source.next(feed);
        if (!frame) break;
        if (source.isLate()) {
            if (cancelled) break;
            // A late picture is neither shown nor heard, but a recording still gets it with its
            // sound.
            if (recording.takesPictures()) recording.addLate(frame, source.sound(), source.arrivalOf(frame));
            continue;
        }
        if (!waitUntil(pace.timeOf(source.due())) || cancelled) break;
        if (display.wantsTargets()) display.setTargets(source.targets());
        take(frame, source.arrivalOf(frame));
        hear(source, frame);
        measure();
        reportPicture(Sorvik::sizeOf(frame));
        reportStream(source);

        const auto now = world::feedOf(target.elementId);
        if (obstacle(now) || now->address != feed.address) break;
        feed = *now;
    }
    recording.endFile();
}

void LiveStream::take(const Sorvik::Frame& frame, Clock::time_point time)
{
    // Prepared outside the mutex, so that cancel() and newest() needn't wait for it. While
    // analysis is paused nothing is presented, yet the picture still becomes the newest one.
    const auto present = player.isAnalyzePaused() ? nullptr : presenter.prepare(frame);
    std::lock_guard lock(mutex);
    if (cancelled) return;
    // With the steady clock's zero at 1,000,000 ms of wall time, a picture that came at 5,000 ms
    // is dated 1,005,000 ms.
    const auto sinceZero = std::chrono::duration_cast<std::chrono::milliseconds>(time.time_since_epoch());
    seen = {frame, QDateTime::fromMSecsSinceEpoch(steadyClockZero() + sinceZero.count())};
    if (present) present();
}

void LiveStream::measure()
{
    const auto now = std::chrono::steady_clock::now();
    if (!display.thermometry.isSet() || now < nextMeasurement) return;
    nextMeasurement = now + std::chrono::seconds(1);
    const auto record = Sorvik::thermometricRecord(target.elementId);
    if (!record.empty()) display.thermometry(target.port, record.data(), int(record.size()));
}

void LiveStream::hear(VideoSource& source, const Sorvik::Frame& frame)
{
    if (!sound.isOpen() && !recording.takesPictures()) return;
    auto samples = source.sound();
    {
        std::lock_guard lock(mutex);
        if (cancelled) return;
        if (!player.isAnalyzePaused()) sound.play(samples);
    }
    // Comes after sound.play(), as the samples are moved away here. Recording goes on while
    // analysis is paused.
    recording.add(frame, std::move(samples), source.arrivalOf(frame));
}

void LiveStream::reportTrouble(CPreviewObserver::Param param, int keysGiven)
{
    // A snapshot of the last picture would bear a time at which nobody saw the street.
    {
        std::lock_guard lock(mutex);
        seen = {};
    }
    // A missing key is told as such; everything else is a stream that broke off or never came.
    if (param.eventType != StreamKeyRequired && param.eventType != StreamKeyWrong)
        param.eventType = everPlayed ? StreamBroken : StreamNotObtained;
    const auto kind = [](const auto& p) { return std::tuple(p.eventType, p.errorModule, p.errorCode); };
    // A key that is wrong as well, or still, is news to the user who has just entered it.
    const bool sameKey = std::exchange(keysTried, keysGiven) == keysGiven;
    // Each failed try comes here, but the same trouble is told once. If keysGiven went from 1 to
    // 2, the same StreamKeyWrong is told again.
    if (trouble && sameKey && kind(*trouble) == kind(param)) return;
    trouble = param;
    tell(param);
    const auto camera = world::World::instance().camera(target.elementId);
    if (!camera || camera->IsOnline() || !camera->device().talk()) return;
    param.eventType = TalkBroken;
    tell(std::move(param));
}

void LiveStream::reportPicture(const QSize& size)
{
    // Reconnected is told only after trouble, so a wanted change of type brings just FirstPicture
    // here. As reportedSize starts out invalid, the first picture of a run also tells
    // PictureSizeChanged.
    if (!connected) {
        connected = everPlayed = true;
        if (trouble) tell({Reconnected});
        trouble.reset();
        tell({FirstPicture});
    }
    // Some cameras change it without a new connection.
    if (std::exchange(reportedSize, size) != size) tell({PictureSizeChanged});
}

void LiveStream::reportStream(const VideoSource& source)
{
    const auto now = Clock::now();
    const std::chrono::duration<double> passed = now - streamReported;
    if (passed < 1s) return;
    const auto bytes = source.bytesRead();
    const auto rate = source.frameRate();
    // Below one picture a second, the seconds per picture are given instead: a rate of 0.2 becomes
    // 5 with slow set. A rate of 0 isn't slow, which avoids dividing by it.
    const bool slow = rate > 0 && rate < 1;
    CPreviewObserver::Param param{StreamInformation};
    param.stream = {reportedSize.width(), reportedSize.height(),
                    int((bytes - bytesReported) / passed.count()), int(std::lround(slow ? 1 / rate : rate)),
                    slow};
    streamReported = now;
    bytesReported = bytes;
    tell(std::move(param));
}

void LiveStream::tell(CPreviewObserver::Param param)
{
    param.cameraId = target.elementId;
    std::lock_guard lock(mutex);
    if (!cancelled) notifier.tell(std::move(param));
}

bool LiveStream::waitUntil(Clock::time_point time)
{
    std::unique_lock lock(mutex);
    return !woken.wait_until(lock, time, [this] { return cancelled.load(); });
}

LiveStream::Seen LiveStream::newest() const
{
    std::lock_guard lock(mutex);
    return seen;
}

void LiveStream::setStreamType(int type, bool reconnect)
{
    // Doesn't wake a waiting thread: play() sees the flag before its next picture. Setting the
    // same type again changes nothing.
    if (streamType.exchange(type) != type && reconnect) reconnecting = true;
}

} // namespace Salvik
