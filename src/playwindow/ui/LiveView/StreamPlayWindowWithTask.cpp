#include "StreamPlayWindowWithTask.h"

#include "playwindow/controller/LiveView/TaskLiveViewController.h"

#include <Salvik/PreviewITask.h>
#include <Salvik/VideoSurface.h>
#include <Vexacore/Task.h>

CStreamPlayWindowWithTask::CStreamPlayWindowWithTask(const LiveViewActions& liveViewActions,
                                                     const PlaybackActions&,
                                                     CLiveViewControllerPlugin* cameras,
                                                     CLiveViewPlaybackPlugin*, QWidget* parent, bool,
                                                     int windowType, bool)
    : LivePane("CStreamPlayWindowWithTask", liveViewActions, windowType, cameras, parent),
      taskController(new TaskLiveViewController(this, cameras))
{
    connect(taskController, &TaskLiveViewController::signalUpdatePreview, this,
            &CStreamPlayWindowWithTask::OnUpdateTaskPreview, Qt::QueuedConnection);
    connect(taskController, &TaskLiveViewController::signalPlaySucceed, this,
            &CStreamPlayWindowWithTask::signalPlayResult);
    connect(taskController, &TaskLiveViewController::signalShowErrorInfo, this,
            &CStreamPlayWindowWithTask::OnShowErrorInfo);
}

CStreamPlayWindowWithTask::~CStreamPlayWindowWithTask() { delete taskController; }

bool CStreamPlayWindowWithTask::StartTaskLiveView(const std::string& taskId)
{
    StopLiveView();
    return taskController->StartPreview(taskId, GetSurface()->winId());
}

void CStreamPlayWindowWithTask::StopTaskLiveView()
{
    if (!OtherPreview()) return;
    ClearMessages();
    taskController->StopPreview();
}

Salvik::CBasePreview* CStreamPlayWindowWithTask::OtherPreview() const
{
    Salvik::CBasePreview* preview = taskController->Preview();
    return preview->IsPreview() ? preview : nullptr;
}

void CStreamPlayWindowWithTask::OnUpdateTaskPreview(const VexaPlayWindow::CLiveViewEvent& event)
{
    const auto* task = dynamic_cast<vexacore::ITask*>(FindElement(event.GetCameraId()));
    if (task && (OtherPreview() || event.GetState() == VexaPlayWindow::CLiveViewEvent::Stopped))
        HandleStreamEvent(event, *task);
}
