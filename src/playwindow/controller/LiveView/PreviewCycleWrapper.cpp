/*
 * Steps a preview cycle on a timer and brackets each change of picture with the signals
 * aboutToTurn and turned. Steps by timer and by hand both run through turn(), which announces the
 * queue, moves the cycle and reports the end; a temporary preview sends the same pair itself. Only
 * startTimer() arms the timer, so a stopped or paused cycle stays still whoever asks for it.
 */
#include "PreviewCycleWrapper.h"

#include <chrono>

namespace VexaPlayWindow
{

CPreviewCycleWrapper::CPreviewCycleWrapper()
{
    connect(&timer, &QTimer::timeout, this, &CPreviewCycleWrapper::OnTimer);
}

bool CPreviewCycleWrapper::SetParams(const std::vector<WId>& windows,
                                     const std::vector<Salvik::CBasePreview::StreamType>& streamTypes,
                                     const std::vector<Salvik::CPreviewICamera*>& previews,
                                     const std::vector<vexacore::ICamera*>& cameras, unsigned seconds)
{
    return seconds > 0 && cycle.SetParams(windows, streamTypes, previews, cameras, seconds);
}

void CPreviewCycleWrapper::SetCycleTime(unsigned seconds)
{
    if (seconds == 0) return;
    cycle.SetCycleTime(seconds);
    startTimer();
}

bool CPreviewCycleWrapper::StartCycle()
{
    // A QTimer with an interval of zero fires on every pass of the event loop, so a cycle without
    // a time isn't started.
    if (cycle.GetCycleTime() == 0 || !cycle.StartCycle()) return false;
    paused = false;
    startTimer();
    // Takes the first step now; the timer's own first step comes only after a whole interval.
    OnTimer();
    return true;
}

void CPreviewCycleWrapper::StopCycle()
{
    paused = false;
    cycle.StopCycle();
    timer.stop();
}

bool CPreviewCycleWrapper::SetPause(bool pause)
{
    if (!IsCycle()) return false;
    // A repeated resume must not reach startTimer(), which would begin the current camera's
    // interval again.
    if (pause == paused) return true;
    paused = pause;
    // Resuming gives a full interval, not what was left at the pause.
    if (paused)
        timer.stop();
    else
        startTimer();
    return true;
}

bool CPreviewCycleWrapper::NextCycle() { return stepped(turn(&Salvik::CPreviewStreamCycle::NextCycle)); }

bool CPreviewCycleWrapper::PrevCycle() { return stepped(turn(&Salvik::CPreviewStreamCycle::PrevCycle)); }

void CPreviewCycleWrapper::OnTimer() { turn(&Salvik::CPreviewStreamCycle::NextCycle); }

bool CPreviewCycleWrapper::TemporaryPreview(vexacore::ICamera* camera, WId window,
                                            Salvik::CBasePreview::StreamType streamType)
{
    emit aboutToTurn({camera});
    const bool shown = cycle.TemporaryPreview(camera, window, streamType);
    emit turned();
    return shown;
}

bool CPreviewCycleWrapper::turn(bool (Salvik::CPreviewStreamCycle::*step)())
{
    std::vector<vexacore::ICamera*> queue;
    cycle.GetICameraQue(queue);
    emit aboutToTurn(queue);
    const bool shown = (cycle.*step)();
    emit turned();
    return shown;
}

void CPreviewCycleWrapper::startTimer()
{
    if (IsCycle() && !paused) timer.start(std::chrono::seconds(cycle.GetCycleTime()));
}

bool CPreviewCycleWrapper::stepped(bool success)
{
    // A failed step leaves the running interval as it is.
    if (success) startTimer();
    return success;
}

} // namespace VexaPlayWindow
