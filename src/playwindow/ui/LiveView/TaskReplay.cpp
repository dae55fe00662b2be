#include "TaskReplay.h"

#include "Contents/PlaybackContent.h"
#include "playwindow/controller/Download/DownloadInterface.h"
#include "playwindow/controller/LiveView/LiveViewPlaybackPlugin.h"
#include "playwindow/controller/Playback/TaskPlaybackController.h"

#include <Salvik/VideoSurface.h>
#include <Vexacore/Task.h>

#include <algorithm>

using VexaPlayWindow::TaskPlaybackController;

/** The playback as the pane sees it. */
class TaskReplay::View : public PlaybackContent<TaskPlaybackController>
{
public:
    explicit View(TaskReplay& replay) : PlaybackContent(*replay.player), replay(replay) {}

    QWidget* widget() const override { return replay.surface; }
    bool isRunning() const override { return replay.shown; }
    void stop() override { replay.stop(); }
    void showMenu(const QPoint& position) override { replay.playbackMenu->ShowMenu(position); }
    PaneToolBar toolBar() const override { return PaneToolBar::TaskPlayback; }

private:
    TaskReplay& replay;
};

TaskReplay::TaskReplay(QWidget* pane, CLiveViewPlaybackPlugin& times)
    : QObject(pane),
      times(times),
      player(new TaskPlaybackController(pane)),
      playbackMenu(new TaskPlaybackMenuMgr(pane)),
      surface(new Salvik::VideoSurface(pane))
{
    connect(playbackMenu, &TaskPlaybackMenuMgr::signalActionTriggered, this, &TaskReplay::choose);
    connect(player, &TaskPlaybackController::signalUpdatePlayback, this,
            [this](const TaskPlaybackController::PlaybackParam& notice) {
                updateMenu();
                const bool failed = notice.eventType == Davrel::PlaybackFailed;
                if ((failed || notice.eventType == Davrel::PlaybackEnded) && !player->IsPlaybacking())
                    end(failed);
            });
    connect(player, &TaskPlaybackController::signalPlaybackSucceed, this, [this] {
        shown = true;
        emit started();
    });
    connect(player, &TaskPlaybackController::signalPlaybackFailed, this, [this] { end(true); });
}

TaskReplay::~TaskReplay() { delete player; }

std::unique_ptr<PaneContent> TaskReplay::content() { return std::make_unique<View>(*this); }

void TaskReplay::start(vexacore::ITask& task, int seconds)
{
    taskId = task.GetElementID();
    from = times.present() - seconds;
    player->StartSearchPlayback(&task, Salvik::VideoSurface::handleOf(surface), std::min(times.begin(), from),
                                times.end(), from);
}

void TaskReplay::download(vexacore::ITask& task, const std::string& component)
{
    VexaPlayWindow::DownloadInterface::Instance().addTaskVideoDownloadTask(&task, from, times.end(),
                                                                           component, {});
}

void TaskReplay::stop()
{
    shown = false;
    player->DisableParams();
}

void TaskReplay::end(bool failed)
{
    stop();
    emit ended(taskId, failed);
}

void TaskReplay::updateMenu()
{
    playbackMenu->SetActionState(TaskPlaybackMenuMgr::Pause, player->IsPause() || !player->IsPlaybacking());
    playbackMenu->SetActionState(TaskPlaybackMenuMgr::Recording, player->IsClips());
    playbackMenu->SetActionState(TaskPlaybackMenuMgr::Sound, player->IsOpenSound());
}

void TaskReplay::choose(TaskPlaybackMenuMgr::TaskMenu entry)
{
    switch (entry) {
    case TaskPlaybackMenuMgr::Pause:
        if (player->IsPlaybacking())
            player->Pause(!player->IsPause());
        else
            player->startFilePlayback(from);
        break;
    case TaskPlaybackMenuMgr::Stop:
        player->StopPlayback();
        break;
    case TaskPlaybackMenuMgr::SlowForward:
        player->SlowForward();
        break;
    case TaskPlaybackMenuMgr::FastForward:
        player->FastForward();
        break;
    case TaskPlaybackMenuMgr::SingleFrame:
        player->Frame();
        break;
    case TaskPlaybackMenuMgr::Screenshot:
        player->Snapshot();
        break;
    case TaskPlaybackMenuMgr::Recording:
        if (player->IsClips())
            player->StopClips();
        else
            player->StartClips();
        break;
    case TaskPlaybackMenuMgr::Sound:
        if (player->IsOpenSound())
            player->CloseSound();
        else
            player->OpenSound();
        break;
    case TaskPlaybackMenuMgr::SwitchToLiveView:
        end(false);
        break;
    }
}
