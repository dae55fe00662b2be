/*
 * Completes PreviewContent with what differs for an analysis task: how it stops, opens its sound
 * and shows its menu, and its tool bar.
 */
#pragma once

#include "PreviewContent.h"

class TaskLiveViewController;
class TaskLiveviewMenuMgr;

/** The live view of an analysis task. */
class TaskLiveView : public PreviewContent
{
public:
    TaskLiveView(QWidget* surface, TaskLiveViewController* controller, TaskLiveviewMenuMgr* menu);

    void stop() override;
    void openSound() override;
    void showMenu(const QPoint& position) override;
    PaneToolBar toolBar() const override { return PaneToolBar::TaskLiveView; }

private:
    /* Used but not deleted here. */
    TaskLiveViewController* controller;
    TaskLiveviewMenuMgr* menu;
};
