#pragma once

#include "TaskMenuBase.h"

/** The context menu and tool buttons of a window that shows the live view of a task. */
class TaskLiveviewMenuMgr : public TaskMenuBase
{
    Q_OBJECT

public:
    enum TaskMenu
    {
        Stop = 0,
        Screenshot = 1,
        Recording = 2,
        Sound = 3,
        InstantPlayback = 4,
        // How far instant playback goes back, in the order of replayLengths.
        Seconds30 = 6,
        Minute1,
        Minutes3,
        Minutes5,
        Minutes8,
        Minutes10
    };
    Q_ENUM(TaskMenu)

    TaskLiveviewMenuMgr(QWidget* parent, bool withInstantPlayback);

    /** The seconds behind an entry of instant playback; 0 for other entries. */
    static int playbackSeconds(TaskMenu entry);

signals:
    void signalActionTriggered(TaskLiveviewMenuMgr::TaskMenu enMenu);

private:
    void chosen(int entry) override { emit signalActionTriggered(TaskMenu(entry)); }
    void makePlaybackMenu();
};
