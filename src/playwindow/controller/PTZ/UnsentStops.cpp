/*
 * Keeps stop commands that failed and sends them again until they succeed or the camera has
 * refused too often. Each camera has one UnsentStops, guarded by its mutex, while the table of
 * repeats has no lock and is used on the GUI thread. One timer serves all cameras: every second it
 * drops finished entries and has sendOnce() start send() as a task for the others. A stop leaves
 * the list when it succeeds or when a new movement of its kind replaces it.
 */
#include "UnsentStops.h"

#include "PTZBinding.h"
#include "playwindow/logical/DeviceTasks.h"

#include <Brenlow/GroupManager.h>
#include <Vexacore/Camera.h>

#include <QCoreApplication>
#include <QTimer>

namespace VexaPlayWindow
{
namespace
{

struct Repeats
{
    std::shared_ptr<PTZBinding> camera;
    std::string session;
    DeviceTasks tasks = {};
    // Counts down with each round that was refused while the camera wasn't off line; at 0 the
    // entry is dropped.
    int left = 10;
};

/** By the camera's id. Whoever adds the first one starts the clock. */
std::map<std::string, Repeats>& repeats()
{
    static std::map<std::string, Repeats> all;
    return all;
}

/** A camera that has left the site isn't waited for. */
bool isAway(const std::string& cameraId)
{
    const auto element = brenlow::CGroupManagerDeletage().FindElement(cameraId);
    const auto* camera = dynamic_cast<const vexacore::ICamera*>(element.get());
    return camera && !camera->IsOnline();
}

void sendOnce(Repeats& next)
{
    // A device that takes its time has refused nothing yet.
    if (next.tasks.outstanding()) return;
    next.tasks.run([camera = next.camera,
                    session = next.session] { return camera->unsentStops->send(camera->stream, session); },
                   [&next](bool refused) {
                       if (refused && !isAway(next.camera->id)) --next.left;
                   });
}

void everySecond()
{
    // Each shot starts the next one only while entries remain, so the clock ends by itself.
    QTimer::singleShot(1000, qApp, [] {
        std::erase_if(repeats(), [](const auto& each) {
            return each.second.left == 0 || each.second.camera->unsentStops->isEmpty();
        });
        for (auto& [id, next] : repeats()) sendOnce(next);
        if (!repeats().empty()) everySecond();
    });
}

void repeat(const std::shared_ptr<PTZBinding>& camera, const std::string& presentSession)
{
    // Must be tested before the entry is added. An empty table means that no clock is running, so
    // there is never a second one.
    if (repeats().empty()) everySecond();
    // Replaces an older entry, which also sets the tries back to 10.
    repeats()[camera->id] = {camera, presentSession};
}

} // namespace

std::shared_ptr<UnsentStops> UnsentStops::of(const std::string& cameraId)
{
    static std::map<std::string, std::shared_ptr<UnsentStops>> all;
    auto& found = all[cameraId];
    if (!found) found = std::make_shared<UnsentStops>();
    return found;
}

void UnsentStops::add(int movement, const std::string& session, Stop stop)
{
    std::lock_guard lock(mutex);
    // Always a new object, also for the same movement, because send() tells old and new stops
    // apart by their address.
    missed[movement] = std::make_shared<Missed>(Missed{session, std::move(stop)});
}

void UnsentStops::forget(int movement)
{
    std::lock_guard lock(mutex);
    missed.erase(movement);
}

std::vector<int> UnsentStops::movements() const
{
    std::lock_guard lock(mutex);
    // A copy, so that send() doesn't hold the mutex while it waits for the camera.
    std::vector<int> all;
    for (const auto& [movement, each] : missed) all.push_back(movement);
    return all;
}

std::shared_ptr<const UnsentStops::Missed> UnsentStops::find(int movement) const
{
    std::lock_guard lock(mutex);
    const auto found = missed.find(movement);
    return found == missed.end() ? nullptr : found->second;
}

bool UnsentStops::isEmpty() const
{
    std::lock_guard lock(mutex);
    return missed.empty();
}

bool UnsentStops::send(Salvik::CPTZCtrlStream& stream, const std::string& presentSession)
{
    bool refused = false;
    for (const int movement : movements()) {
        // A camera that takes its time is told by one thread only.
        const std::unique_lock order(sending, std::try_to_lock);
        // Someone else is sending, or a new movement is just beginning. That isn't a refusal, so
        // it uses up no try.
        if (!order) break;
        // Looked up only under the lock, since the movement may have been replaced after the list
        // was copied.
        const auto own = find(movement);
        if (!own) continue;
        // The movement's own session is tried first, and the present one only if it exists and
        // differs.
        const bool hasOther = !presentSession.empty() && presentSession != own->session;
        if (!own->stop(stream, own->session) && !(hasOther && own->stop(stream, presentSession))) {
            refused = true;
            continue;
        }
        // Meanwhile a new movement may have missed a stop of its own.
        std::lock_guard lock(mutex);
        std::erase_if(missed, [&](const auto& each) { return each.second == own; });
    }
    return refused;
}

void SendUnsentStops(const std::shared_ptr<PTZBinding>& camera, const std::string& presentSession)
{
    if (camera->unsentStops->isEmpty()) return;
    repeat(camera, presentSession);
    sendOnce(repeats()[camera->id]);
}

void RepeatLater(const std::shared_ptr<PTZBinding>& camera, int movement, const std::string& session,
                 const UnsentStops::Stop& stop)
{
    // Added before the repeat is set up, because the clock drops cameras that have no unsent
    // stops.
    camera->unsentStops->add(movement, session, stop);
    QMetaObject::invokeMethod(qApp, [=] { repeat(camera, session); });
}

} // namespace VexaPlayWindow
