#include "StreamPlayWindowWithTask.h"

#include "Contents/DeviceReplay.h"
#include "Contents/TaskLiveView.h"
#include "TaskReplay.h"
#include "ToolBar/StreamPlayStateBarSupportTimeSlider.h"
#include "ToolBar/StreamPlayToolBar.h"
#include "playwindow/controller/LiveView/TaskLiveViewController.h"
#include "playwindow/controller/Playback/TaskPlaybackController.h"

#include <Salvik/PreviewITask.h>
#include <Salvik/VideoSurface.h>
#include <Vexacore/Task.h>

CStreamPlayWindowWithTask::CStreamPlayWindowWithTask(const LiveViewActions& liveViewActions,
                                                     const PlaybackActions& playbackActions,
                                                     CLiveViewControllerPlugin* cameras,
                                                     CLiveViewPlaybackPlugin* playbackTimes, QWidget* parent,
                                                     bool withInstantPlayback, int windowType,
                                                     bool withTaskReplay)
    : LivePane({.className = "CStreamPlayWindowWithTask",
                .edges = {1, 1, 1, 1},
                .stripTop = 0,
                .lastAction = ActionType::ShieldedArea},
               cameras, parent),
      taskController(new TaskLiveViewController(this, cameras)),
      taskMenu(new TaskLiveviewMenuMgr(this, withTaskReplay && playbackTimes))
{
    AddContent(std::make_unique<TaskLiveView>(GetSurface(), taskController, taskMenu));
    auto ofDevice = std::make_unique<DeviceReplay>(GetSurface());
    deviceReplay = ofDevice.get();
    AddContent(std::move(ofDevice));
    if (withTaskReplay && playbackTimes) CreateTaskReplay(*playbackTimes);
    ToolBar().ToolBar().SetWindowObjects(taskMenu, replay ? replay->menu() : nullptr);
    if (withInstantPlayback) AddInstantPlayback(playbackActions, playbackTimes);
    CreateMenu(liveViewActions, windowType);
    connect(taskMenu, &TaskLiveviewMenuMgr::signalActionTriggered, this,
            &CStreamPlayWindowWithTask::onTaskPreviewMenuTriggered);
    connect(taskController, &TaskLiveViewController::signalUpdatePreview, this,
            &CStreamPlayWindowWithTask::OnUpdateTaskPreview, Qt::QueuedConnection);
    connect(taskController, &TaskLiveViewController::signalPlaySucceed, this,
            &CStreamPlayWindowWithTask::signalPlayResult);
    connect(taskController, &TaskLiveViewController::signalShowErrorInfo, this,
            &CStreamPlayWindowWithTask::OnShowErrorInfo);
}

CStreamPlayWindowWithTask::~CStreamPlayWindowWithTask()
{
    Shutdown();
    delete replay;
    delete taskController;
}

/** The playback lies on the live view, which may still run. */
void CStreamPlayWindowWithTask::CreateTaskReplay(CLiveViewPlaybackPlugin& times)
{
    using Bar = VexaPlayWindow::CStreamPlayStateBarSupportTimeSlider;
    using Player = VexaPlayWindow::TaskPlaybackController;
    replay = new TaskReplay(this, times);
    AddContent(replay->content());
    connect(replay, &TaskReplay::started, this, [this] {
        UpdateHoverControls();
        emit signalPlaybackResult(true);
    });
    connect(replay, &TaskReplay::ended, this, &CStreamPlayWindowWithTask::onTaskPlaybackEnded);
    connect(replay->controller(), &Player::signalSearchFileSucceed, &ToolBar(),
            &Bar::onTaskSearchFileSucceed);
    connect(replay->controller(), &Player::signalUpdateTimeBar, &ToolBar(), &Bar::OnUpdateTimeSlider);
    connect(&ToolBar(), &Bar::signalTaskPlaybackSetTime, replay->controller(), &Player::SetPlaybackTime);
}

void CStreamPlayWindowWithTask::onTaskPlaybackEnded(const std::string& taskId, bool failed)
{
    if (failed && !returnsToLiveView)
        StopTaskLiveView();
    else if (!IsTaskRunning())
        StartTaskLiveView(taskId);
    UpdateHoverControls();
    if (failed) emit signalPlaybackResult(false);
}

bool CStreamPlayWindowWithTask::StartTaskLiveView(const std::string& taskId)
{
    StopLiveView();
    return taskController->StartPreview(taskId, Salvik::VideoSurface::handleOf(GetSurface()));
}

bool CStreamPlayWindowWithTask::StartTaskLiveViewByChannel(const std::string& analyzeChannelId)
{
    StopLiveView();
    return taskController->StartPreviewByChannel(analyzeChannelId,
                                                 Salvik::VideoSurface::handleOf(GetSurface()));
}

void CStreamPlayWindowWithTask::SetExtraAction(QAction* action)
{
    LivePane::SetExtraAction(action);
    taskMenu->SetExtraAction(action);
}

void CStreamPlayWindowWithTask::StopTaskLiveView()
{
    if (!IsTaskRunning()) return;
    ClearMessages();
    // One that is still being searched for would bring the task back.
    if (replay && replay->shownTask().empty()) replay->stop();
    taskController->StopPreview();
}

void CStreamPlayWindowWithTask::SetAutoReturnToLiveView(bool automatic)
{
    returnsToLiveView = automatic;
    LivePane::SetAutoReturnToLiveView(automatic);
}

void CStreamPlayWindowWithTask::StopTaskPlayback()
{
    if (!replay) return;
    replay->stop();
    ShowContent();
}

void CStreamPlayWindowWithTask::DownloadTaskPlaybackSpan(const std::string& component)
{
    auto* const task = replay ? dynamic_cast<vexacore::ITask*>(FindElement(replay->shownTask())) : nullptr;
    if (task) replay->download(*task, component);
}

bool CStreamPlayWindowWithTask::StartAccessDevicePlaybackByTime(vexacore::ICamera* camera, std::int64_t begin,
                                                                std::int64_t end)
{
    if (!camera) return false;
    StopLiveView();
    const bool started = deviceReplay->start(*camera, begin, end);
    ShowContent();
    return started;
}

void CStreamPlayWindowWithTask::StopAccessDevicePlayback()
{
    deviceReplay->stop();
    ShowContent();
}

bool CStreamPlayWindowWithTask::IsTaskRunning() const { return taskController->Preview()->IsPreview(); }

void CStreamPlayWindowWithTask::onTaskPreviewMenuTriggered(TaskLiveviewMenuMgr::TaskMenu enMenu)
{
    switch (enMenu) {
    case TaskLiveviewMenuMgr::Stop:
        return StopTaskLiveView();
    case TaskLiveviewMenuMgr::Screenshot:
        taskController->Capture();
        return;
    case TaskLiveviewMenuMgr::Recording:
        if (taskController->IsRecord())
            taskController->StopRecord();
        else
            taskController->StartRecord();
        return;
    case TaskLiveviewMenuMgr::Sound:
        if (Content().isSoundOpen())
            Content().closeSound();
        else
            Content().openSound();
        return;
    default:
        vexacore::ITask* const task = IsTaskRunning() ? taskController->Preview()->GetPreviewTask() : nullptr;
        const int seconds = TaskLiveviewMenuMgr::playbackSeconds(enMenu);
        if (replay && task && seconds) replay->start(*task, seconds);
    }
}

void CStreamPlayWindowWithTask::OnUpdateTaskPreview(const VexaPlayWindow::CLiveViewEvent& event)
{
    const auto* task = dynamic_cast<vexacore::ITask*>(FindElement(event.GetCameraId()));
    if (!task)
        ShowContent(); // it left the site while it was on show
    else if (IsTaskRunning() || event.GetState() == VexaPlayWindow::CLiveViewEvent::Stopped)
        HandleStreamEvent(event, *task);
    taskMenu->SetActionState(TaskLiveviewMenuMgr::Recording, taskController->IsRecord());
    taskMenu->SetActionState(TaskLiveviewMenuMgr::Sound, taskController->Preview()->IsOpenSound());
}
