#pragma once

#include "playwindow/menus/TaskLiveviewMenuMgr.h"
#include "playwindow/ui/LiveView/LivePane.h"

class CLiveViewPlaybackPlugin;
class DeviceReplay;
class TaskLiveViewController;
class TaskReplay;

/** The video pane that a panel embeds. It shows a camera, or an analysis task. */
class CStreamPlayWindowWithTask : public LivePane
{
    Q_OBJECT

public:
    /** The menus offer those of the listed actions that the pane can carry out. Without the times, tasks aren't
        replayed. */
    CStreamPlayWindowWithTask(const LiveViewActions& liveViewActions, const PlaybackActions& playbackActions,
                              CLiveViewControllerPlugin* cameras, CLiveViewPlaybackPlugin* playbackTimes,
                              QWidget* parent, bool withInstantPlayback, int windowType, bool withTaskReplay);
    ~CStreamPlayWindowWithTask() override;

    bool StartTaskLiveView(const std::string& taskId);
    /** The task as one of its analysis channels sees it. */
    bool StartTaskLiveViewByChannel(const std::string& analyzeChannelId);
    void StopTaskLiveView();
    void SetExtraAction(QAction* action) override;
    void SetAutoReturnToLiveView(bool automatic) override;
    /** Ends the replay of a task; its live view is on show again. */
    void StopTaskPlayback();
    /** Orders the recordings that the replay of a task shows, in the name of the component that wants them. */
    void DownloadTaskPlaybackSpan(const std::string& component);

    /** Shows what a door's or gate's own device holds of a span, in seconds since 1970. */
    bool StartAccessDevicePlaybackByTime(vexacore::ICamera* camera, std::int64_t begin, std::int64_t end);
    void StopAccessDevicePlayback();

private:
    void CreateTaskReplay(CLiveViewPlaybackPlugin& times);
    void onTaskPlaybackEnded(const std::string& taskId, bool failed);
    bool IsTaskRunning() const;
    void onTaskPreviewMenuTriggered(TaskLiveviewMenuMgr::TaskMenu enMenu);
    void OnUpdateTaskPreview(const VexaPlayWindow::CLiveViewEvent& event);

    TaskLiveViewController* taskController;
    TaskLiveviewMenuMgr* taskMenu;
    /** Null when nothing can be replayed. */
    TaskReplay* replay = nullptr;
    DeviceReplay* deviceReplay;
    bool returnsToLiveView = true;
};
