#pragma once

#include "TaskMenuBase.h"

/** The context menu and tool buttons of a window that plays the recordings of a task. */
class TaskPlaybackMenuMgr : public TaskMenuBase
{
    Q_OBJECT

public:
    enum TaskMenu
    {
        Pause = 0,
        Stop = 1,
        SlowForward = 2,
        FastForward = 3,
        SingleFrame = 4,
        Screenshot = 5,
        Recording = 6,
        Sound = 7,
        SwitchToLiveView = 8
    };
    Q_ENUM(TaskMenu)

    explicit TaskPlaybackMenuMgr(QWidget* parent);

signals:
    void signalActionTriggered(TaskPlaybackMenuMgr::TaskMenu enMenu);

private:
    void chosen(int entry) override { emit signalActionTriggered(TaskMenu(entry)); }
};
