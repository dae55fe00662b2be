#include "StreamPlayWindowWithTask.h"

#include "Contents/TaskLiveView.h"
#include "playwindow/controller/LiveView/TaskLiveViewController.h"

#include <Salvik/PreviewITask.h>
#include <Salvik/VideoSurface.h>
#include <Vexacore/Task.h>

CStreamPlayWindowWithTask::CStreamPlayWindowWithTask(const LiveViewActions& liveViewActions,
                                                     const PlaybackActions&,
                                                     CLiveViewControllerPlugin* cameras,
                                                     CLiveViewPlaybackPlugin*, QWidget* parent, bool,
                                                     int windowType, bool)
    : LivePane({.className = "CStreamPlayWindowWithTask", .edges = {1, 1, 1, 1}, .stripTop = 0}, cameras,
               parent),
      taskController(new TaskLiveViewController(this, cameras))
{
    AddContent(std::make_unique<TaskLiveView>(GetSurface(), taskController));
    CreateMenu(liveViewActions, windowType);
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
    delete taskController;
}

bool CStreamPlayWindowWithTask::StartTaskLiveView(const std::string& taskId)
{
    StopLiveView();
    return taskController->StartPreview(taskId, Salvik::VideoSurface::handleOf(GetSurface()));
}

void CStreamPlayWindowWithTask::StopTaskLiveView()
{
    if (!IsTaskRunning()) return;
    ClearMessages();
    taskController->StopPreview();
}

bool CStreamPlayWindowWithTask::IsTaskRunning() const { return taskController->Preview()->IsPreview(); }

void CStreamPlayWindowWithTask::OnUpdateTaskPreview(const VexaPlayWindow::CLiveViewEvent& event)
{
    const auto* task = dynamic_cast<vexacore::ITask*>(FindElement(event.GetCameraId()));
    if (task && (IsTaskRunning() || event.GetState() == VexaPlayWindow::CLiveViewEvent::Stopped))
        HandleStreamEvent(event, *task);
}
