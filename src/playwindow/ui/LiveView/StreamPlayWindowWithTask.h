#pragma once

#include "playwindow/menus/PlaybackMenuParam.h"
#include "playwindow/menus/TaskLiveviewMenuMgr.h"
#include "playwindow/ui/LiveView/LivePane.h"

class CLiveViewPlaybackPlugin;
class TaskLiveViewController;

/** The video pane that a panel embeds. It shows a camera, or an analysis task. */
class CStreamPlayWindowWithTask : public LivePane
{
    Q_OBJECT

public:
    using PlaybackActions = QList<VexaPlayWindow::PlaybackMenuParam::PlaybackActionType>;

    /** The menu offers those of the listed actions that the pane can carry out; it has no playback yet. */
    CStreamPlayWindowWithTask(const LiveViewActions& liveViewActions, const PlaybackActions& playbackActions,
                              CLiveViewControllerPlugin* cameras, CLiveViewPlaybackPlugin* playbackTimes,
                              QWidget* parent, bool withInstantPlayback, int windowType, bool taskMenuOption);
    ~CStreamPlayWindowWithTask() override;

    bool StartTaskLiveView(const std::string& taskId);
    void StopTaskLiveView();

private:
    bool IsTaskRunning() const;
    void onTaskPreviewMenuTriggered(TaskLiveviewMenuMgr::TaskMenu enMenu);
    void OnUpdateTaskPreview(const VexaPlayWindow::CLiveViewEvent& event);

    TaskLiveViewController* taskController;
    TaskLiveviewMenuMgr* taskMenu;
};
