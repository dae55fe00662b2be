#pragma once

#include "playwindow/menus/TaskLiveviewMenuMgr.h"
#include "playwindow/ui/LiveView/LivePane.h"

class CLiveViewPlaybackPlugin;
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
    void StopTaskLiveView();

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
};
