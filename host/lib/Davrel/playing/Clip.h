#pragma once

#include "../../Sorvik/media/VideoWriter.h"
#include "Reel.h"
#include "host/world/Notifier.h"
#include "host/world/WorkQueue.h"

#include <Davrel/Notifications.h>

#include <chrono>

namespace Davrel
{

using PlaybackNotifier = world::Notifier<CPlaybackObserver, &CPlaybackObserver::NotifyPlayback>;

/** Records what a playback shows, as it was seen but at normal speed, into one file. Callable from any thread. */
class Clip
{
public:
    explicit Clip(PlaybackNotifier& notifier) : notifier(notifier) {}
    /** Finishes the files that are on their way. */
    ~Clip();

    /** The record names the element in notifications. The error is set when the file can't be made. */
    bool start(const CPlaybackObserver::Param& about, const std::string& name, const Picture& shown);
    /** The file is finished behind the notifications that wait already; its own comes then. */
    void stop();
    /** Returns when the observers have heard of every clip that was stopped. */
    void wait();
    bool isRunning() const;
    /** A playback that was sent elsewhere, or has gone over a gap, goes straight on in the clip. Where the file
     *  falls behind, the playback waits for it until the clip is stopped, so that no picture is left out. */
    void add(const Picture& picture, bool jumped);

private:
    /** The file on its way, with what its notification tells. */
    struct Take
    {
        std::unique_ptr<Sorvik::VideoWriter> writer;
        CPlaybackObserver::Param about;
        Sorvik::Frame cover;
        /** The length so far, and the times that were seen, in milliseconds. */
        std::int64_t length = 0;
        std::int64_t last = -1;
        std::int64_t film = 0;
        world::Span seen = {};
    };
    void stopNow(const Keel::Error::ErrorCode& reason);
    void finish(const std::shared_ptr<Take>& take);
    void tellSaved(const Take& take, const std::string& path);

    PlaybackNotifier& notifier;
    mutable std::mutex mutex;
    std::shared_ptr<Take> take;
    std::chrono::steady_clock::time_point spaceChecked;
    /** They take longer than a notification may wait. */
    world::WorkQueue conversions;
};

} // namespace Davrel
