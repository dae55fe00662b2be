/*
 * Searches for a task's recordings and plays them, in one go or as separate steps.
 * StartSearchPlayback leaves the wanted time in playFrom; when the search succeeds,
 * onSearchSucceeded takes it out and starts the player, and without a time it only reports the
 * files. Player events come back through the listener to onUpdatePlayback, which starts and stops
 * the clock behind the time bar and passes on pictures, clips and errors. Permission checks and
 * media calls go by shown, which SearchFile sets.
 */
#include "TaskPlaybackController.h"

#include <Keel/Log.h>
#include <VexaGUIToolkit/Functions.h>
#include <Vexacore/Task.h>

namespace VexaPlayWindow
{

namespace
{

constexpr int taskClockTick = 300;

} // namespace

TaskPlaybackController::TaskPlaybackController(QObject* window)
    : QObject(window),
      messages(VexaGUIToolkit::GetParentWindow(this), "VexaPlayWindow::TaskPlaybackController"),
      search(this),
      media(player, messages),
      listener(std::make_unique<PlaybackListener>(player, [this](const PlaybackParam& param) {
          // Handled here before the signal goes out, so receivers find the clock already started
          // or stopped.
          onUpdatePlayback(param);
          emit signalUpdatePlayback(param);
      }))
{
    connect(&search, &TaskFileSearch::SignalSearchFileSucc, this, &TaskPlaybackController::onSearchSucceeded);
    for (const auto end :
         {&TaskFileSearch::SignalSearchFileInterrupt, &TaskFileSearch::SignalSearchFileFailed})
        connect(&search, end, this, &TaskPlaybackController::signalSearchFileInterruptOrFailed);
    clock.setInterval(taskClockTick);
    connect(&clock, &QTimer::timeout, this, [this] {
        // A tick that ends a clip because of a full disk reports no time.
        if (!media.stopClipOnFullDisk()) emit signalUpdateTimeBar(player.GetOSDTime());
    });
}

TaskPlaybackController::~TaskPlaybackController()
{
    // This silences only the controller's own signals; the search could still call
    // onSearchSucceeded, hence the disconnect after it. The listener goes last because
    // StopPlayback may still cause events.
    blockSignals(true);
    disconnect(&search, nullptr, this, nullptr);
    messages.detach();
    media.detach();
    StopPlayback();
    listener.reset();
}

bool TaskPlaybackController::StartSearchPlayback(vexacore::ITask* task, WId newSurface, std::int64_t begin,
                                                 std::int64_t end, std::int64_t newPlayFrom)
{
    StopPlayback();
    surface = newSurface;
    if (!SearchFile(task, begin, end)) return false;
    // Stored after SearchFile, which resets playFrom and would wipe the time.
    playFrom = newPlayFrom;
    return true;
}

bool TaskPlaybackController::SearchFile(vexacore::ITask* task, std::int64_t begin, std::int64_t end)
{
    // Without a time, success only reports the files, so a plain search also cancels a playback
    // that was still waiting for its files.
    playFrom.reset();
    if (task) shown = ShownElement(*task);
    return search.SearchFile(task, begin, end);
}

void TaskPlaybackController::onSearchSucceeded()
{
    Files files;
    GetFiles(files);
    emit signalSearchFileSucceed(files);
    // The exchange empties playFrom, so one search starts at most one playback. A receiver that
    // calls StopPlayback during the signal above clears the time and prevents the start.
    if (const auto time = std::exchange(playFrom, {})) startFilePlayback(*time);
}

// Plays on the surface that StartSearchPlayback stored last. A missing task or permission returns
// false without signalPlaybackFailed; that signal is for a player that refuses the files or the
// start.
bool TaskPlaybackController::startFilePlayback(std::int64_t time)
{
    KEEL_LOG(Info, "TaskPlaybackController::startFilePlayback");
    vexacore::ITask* task = search.GetTask();
    if (!task || !messages.allows(UserMessages::Permissions::Playback, shown.id)) return false;
    Files files;
    GetFiles(files);
    Davrel::PlaybackParam param;
    param.startTime = time;
    if (player.SetParams(surface, task, files) && player.StartSequencePlayback(param, true)) return true;
    media.showError(shown, "PlaybackFailed");
    emit signalPlaybackFailed(shown.id);
    return false;
}

void TaskPlaybackController::StopPlayback()
{
    // A time still waiting marks a search made for playback. One that SearchFile started alone,
    // such as for a download, runs on.
    if (playFrom) search.ResetSearch();
    playFrom.reset();
    clock.stop();
    if (player.IsPlaybacking()) player.StopPlayback(false, 4, 0, false);
}

void TaskPlaybackController::DisableParams()
{
    StopPlayback();
    player.DisableParams();
    // Resets a plain search too; afterwards GetTask gives null and startFilePlayback refuses.
    search.ResetSearch();
}

bool TaskPlaybackController::Pause(bool pause)
{
    return player.IsPlaybacking() && !player.IsFrame() && player.Pause(pause);
}

bool TaskPlaybackController::SlowForward()
{
    const bool moving = player.IsPlaybacking() && !player.IsPause() && !player.IsFrame();
    // Nothing to slow down counts as success, whereas Pause returns false when nothing plays.
    return !moving || player.Slow();
}

bool TaskPlaybackController::FastForward()
{
    const bool moving = player.IsPlaybacking() && !player.IsPause() && !player.IsFrame();
    return !moving || player.Fast();
}

void TaskPlaybackController::SetPlaybackTime(std::int64_t time)
{
    if (time == -1 || !player.IsEnable() || !messages.allows(UserMessages::Permissions::Playback, shown.id))
        return;
    player.SetPlaybackTime(time, false, false);
}

bool TaskPlaybackController::Snapshot() { return IsPlaybacking() && media.capture(shown); }
bool TaskPlaybackController::StartClips() { return media.startClip(shown); }

// Relies on the files being in order of time, as it takes the begin of the first and the end of
// the last. During a search the list is empty and both times stay as they were.
void TaskPlaybackController::GetFilesTimeRange(std::int64_t& begin, std::int64_t& end)
{
    Files files;
    GetFiles(files);
    if (files.empty()) return;
    begin = files.front()->GetFileBegTime();
    end = files.back()->GetFileEndTime();
}

void TaskPlaybackController::onUpdatePlayback(const PlaybackParam& param)
{
    const Keel::Error::ErrorCode why{param.errorModule, param.errorCode};
    const QString name = QString::fromStdString(param.task.strTaskName);
    switch (param.eventType) {
    case Davrel::PlaybackOpening:
        shown.log(Operation::PlaybackOpened);
        break;
    case Davrel::PlaybackStarted:
        // The user may have stopped it meanwhile.
        if (!player.IsPlaybacking()) break;
        clock.start();
        emit signalPlaybackSucceed();
        break;
    case Davrel::PlaybackNextFile:
    case Davrel::PlaybackRunning:
        if (player.IsPlaybacking()) clock.start();
        break;
    case Davrel::PlaybackEnded:
        messages.noteEvent(name + ' ' + messages.text("PlaybackCompleted"));
        [[fallthrough]];
    case Davrel::PlaybackStopped:
        // Playback may have begun again before this event is handled; the clock must then keep
        // running.
        if (!player.IsPlaybacking()) clock.stop();
        break;
    case Davrel::PlaybackFailed:
        if (!player.IsPlaybacking()) clock.stop();
        messages.error(name, "PlaybackFailed", why);
        break;
    case Davrel::PictureSaved:
        // A picture of a task that is no longer shown is not listed.
        if (param.task.strTaskId == shown.id) media.listOwnPicture(shown, param.file.filePath);
        break;
    case Davrel::ClipSaved:
    case Davrel::ClipSavedAlso:
        // Clips carry their own task id and are added even after another task is shown.
        media.addClip(param.task.strTaskId, param.file, param.clipStart);
        break;
    case Davrel::ClipFailed:
    case Davrel::ClipFailedAlso:
        messages.error(name, "ClippingFailed", why);
        break;
    default:
        break;
    }
}

} // namespace VexaPlayWindow
