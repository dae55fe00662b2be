/*
 * Runs the cycle of cameras in one pane through the inherited wrapper and logs each successful
 * start, pause and resumption, and a stop if a known camera was cycling. The log entries use the
 * queue's first known camera, which can be found only while the cycle runs.
 */
#include "CameraCycle.h"

#include "playwindow/logical/ShownElement.h"

#include <Vexacore/Camera.h>

#include <algorithm>

namespace VexaPlayWindow
{

namespace
{

/** The entry stands for the whole queue, which goes by its first camera. */
void logCycle(const vexacore::ICamera* camera, Operation operation)
{
    if (!camera) return;
    constexpr int cycleElement = 13;
    ShownElement element(*camera);
    element.name = element.label;
    element.id = camera->GetElementKey();
    element.logElementType = cycleElement;
    element.log(operation);
}

} // namespace

bool CameraCycle::start(WId window, const std::vector<vexacore::ICamera*>& cameras,
                        const std::vector<int>& streamTypes, unsigned seconds)
{
    if (!SetParams({window}, streamTypes, {&preview}, cameras, seconds) || !StartCycle()) return false;
    logCycle(current(), Operation::CycleStarted);
    return true;
}

void CameraCycle::stop()
{
    // Asked before StopCycle, after which current returns null and nothing could be logged.
    const vexacore::ICamera* camera = current();
    StopCycle();
    Clear();
    if (camera) ShownElement(*camera).log(Operation::CycleStopped);
}

bool CameraCycle::togglePause()
{
    if (!SetPause(!IsPause())) return false;
    // IsPause is asked again after the switch and so tells the new state.
    logCycle(current(), IsPause() ? Operation::CyclePaused : Operation::CycleResumed);
    return true;
}

vexacore::ICamera* CameraCycle::current() const
{
    const auto isKnown = [](const vexacore::ICamera* camera) {
        return camera && !camera->GetElementKey().empty();
    };
    const auto cameras = IsCycle() ? queue() : std::vector<vexacore::ICamera*>();
    const auto first = std::ranges::find_if(cameras, isKnown);
    return first == cameras.end() ? nullptr : *first;
}

bool CameraCycle::remove(const std::string& cameraId)
{
    bool othersLeft = false;
    // Goes through a copy of the queue, so RemoveCamera may change the cycle's own one meanwhile.
    // A null entry counts as another camera that is left.
    for (vexacore::ICamera* camera : queue())
        if (camera && camera->GetElementID() == cameraId)
            RemoveCamera(camera);
        else
            othersLeft = true;
    return othersLeft;
}

std::vector<vexacore::ICamera*> CameraCycle::queue() const
{
    std::vector<vexacore::ICamera*> cameras;
    GetICameraQue(cameras);
    return cameras;
}

} // namespace VexaPlayWindow
