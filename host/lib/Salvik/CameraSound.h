#pragma once

#include "VideoSource.h"

#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>

namespace Salvik
{

/** What the microphone of a camera hears, in step with the clock, on a thread of its own. Connects again when the
 *  sound breaks off. */
class CameraSound
{
public:
    using Hearer = std::function<void(const Sorvik::Samples&)>;
    /** Why there is no sound; 0-0 once there is. Each change is told once. */
    using Reporter = std::function<void(const Keel::Error::ErrorCode&)>;

    CameraSound(std::string cameraId, Hearer hear, Reporter report = {});
    /** When this returns, no call runs any more. */
    ~CameraSound();

private:
    using Clock = std::chrono::steady_clock;

    void run();
    Keel::Error::ErrorCode play(VideoSource& source, world::VideoFeed feed);
    void tell(const Keel::Error::ErrorCode& state);
    /** False when this is ending. */
    bool waitUntil(Clock::time_point time);

    const std::string cameraId;
    const Hearer hear;
    const Reporter report;
    std::optional<Keel::Error::ErrorCode> told;
    std::atomic<bool> ending = false;
    std::mutex mutex;
    std::condition_variable woken;
    std::thread thread;
};

} // namespace Salvik
