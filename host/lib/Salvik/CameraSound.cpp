/*
 * Looks up a camera's feed on a thread of its own, opens a source for it and hands over the sound
 * of each picture that isn't late once that picture is due. When play() comes back, run() tells
 * the reason, if there is one, and tries again. The destructor's flag cuts the waits short.
 */
#include "CameraSound.h"

#include "Errors.h"
#include "Pace.h"
#include "SourceOpener.h"

namespace Salvik
{
namespace
{

using namespace std::chrono_literals;

/** Nobody sees the pictures that the sound comes with. */
constexpr QSize unseen(32, 18);

} // namespace

// The thread uses the other members as soon as it starts, so it has to stay the last one declared.
CameraSound::CameraSound(std::string cameraId, Hearer hear, Reporter report)
    : cameraId(std::move(cameraId)),
      hear(std::move(hear)),
      report(std::move(report)),
      thread([this] { run(); })
{
}

CameraSound::~CameraSound()
{
    {
        std::lock_guard lock(mutex);
        // Set under the mutex, or a waiter between its check and its sleep would miss the wake-up.
        ending = true;
    }
    woken.notify_all();
    thread.join();
}

void CameraSound::run()
{
    SourceOpener opener;
    while (!ending) {
        const auto feed = world::feedOf(cameraId);
        Keel::Error::ErrorCode state = refusalOf(feed);
        if (state == Keel::Error::ErrorCode{}) {
            const auto source = opener.open(*feed, unseen, ending);
            state = source && source->hasSound() ? play(*source, *feed) : opener.failure();
        }
        if (ending) return;
        if (state != Keel::Error::ErrorCode{}) tell(state);
        waitUntil(Clock::now() + 500ms);
    }
}

Keel::Error::ErrorCode CameraSound::play(VideoSource& source, world::VideoFeed feed)
{
    Pace pace(feed.isFromWeb());
    while (source.next(feed)) {
        if (source.isLate()) continue;
        if (!waitUntil(pace.timeOf(source.due()))) return {};
        tell({});
        hear(source.sound());
        const auto now = world::feedOf(cameraId);
        if (const auto refusal = refusalOf(now); refusal != Keel::Error::ErrorCode{}) return refusal;
        // The empty code lets run() open the new address without telling of trouble.
        if (now->address != feed.address) return {};
        feed = *now;
    }
    return errors::noConnection;
}

void CameraSound::tell(const Keel::Error::ErrorCode& state)
{
    if (told == state) return;
    told = state;
    if (report) report(state);
}

bool CameraSound::waitUntil(Clock::time_point time)
{
    std::unique_lock lock(mutex);
    return !woken.wait_until(lock, time, [this] { return ending.load(); });
}

} // namespace Salvik
