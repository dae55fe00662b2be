#pragma once

#include "PreviewContent.h"

class CLiveViewController;
class CLiveViewMenuMgr;

/** The live view of a camera, which a pane shows unless something else runs. */
class CameraLiveView : public PreviewContent
{
public:
    CameraLiveView(QWidget* surface, CLiveViewController* controller, CLiveViewMenuMgr* menu);

    void stop() override;
    void openSound() override;
    void showMenu(const QPoint& position) override;
    PaneToolBar toolBar() const override { return PaneToolBar::LiveView; }

private:
    CLiveViewController* controller;
    CLiveViewMenuMgr* menu;
};
