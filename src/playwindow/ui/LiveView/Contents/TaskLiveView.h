#pragma once

#include "playwindow/ui/LiveView/PaneContent.h"

class TaskLiveViewController;
class TaskLiveviewMenuMgr;

/** The live view of an analysis task. */
class TaskLiveView : public PaneContent
{
public:
    TaskLiveView(QWidget* surface, TaskLiveViewController* controller, TaskLiveviewMenuMgr* menu)
        : surface(surface), controller(controller), menu(menu)
    {
    }

    QWidget* widget() const override { return surface; }
    bool isRunning() const override;
    void stop() override;
    QSize pictureSize() const override;
    bool isRecording() const override;
    bool isSoundOpen() const override;
    void openSound() override;
    void closeSound() override;
    int volume() const override;
    void setVolume(int volume) override;
    void showMenu(const QPoint& position) override;
    PaneToolBar toolBar() const override { return PaneToolBar::TaskLiveView; }

private:
    QWidget* surface;
    TaskLiveViewController* controller;
    TaskLiveviewMenuMgr* menu;
};
