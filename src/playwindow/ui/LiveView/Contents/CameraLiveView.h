#pragma once

#include "playwindow/ui/LiveView/PaneContent.h"

class CLiveViewController;
class CLiveViewMenuMgr;

/** The live view of a camera, which a pane shows unless something else runs. */
class CameraLiveView : public PaneContent
{
public:
    CameraLiveView(QWidget* surface, CLiveViewController* controller, CLiveViewMenuMgr* menu)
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
    PaneToolBar toolBar() const override { return PaneToolBar::LiveView; }

private:
    QWidget* surface;
    CLiveViewController* controller;
    CLiveViewMenuMgr* menu;
};
