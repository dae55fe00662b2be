#pragma once

#include "playwindow/ui/LiveView/LivePane.h"
#include "playwindow/ui/Playback/PlaybackMenuParam.h"

class CLiveViewPlaybackPlugin;

/** The video pane that a panel embeds. */
class CStreamPlayWindowWithTask : public LivePane
{
    Q_OBJECT

public:
    using PlaybackActions = QList<VexaPlayWindow::PlaybackMenuParam::PlaybackActionType>;

    /** The menu offers those of the listed actions that the pane can carry out. */
    CStreamPlayWindowWithTask(const LiveViewActions& liveViewActions, const PlaybackActions& playbackActions,
                              CLiveViewControllerPlugin* cameras, CLiveViewPlaybackPlugin* playbackTimes,
                              QWidget* parent, bool withInstantPlayback, int windowType, bool taskMenuOption);
};
