/*
 * Passes a pane's requests on: stopping and sound go to the controller, the menu to its manager.
 */
#include "TaskLiveView.h"

#include "playwindow/controller/LiveView/TaskLiveViewController.h"
#include "playwindow/menus/TaskLiveviewMenuMgr.h"

#include <Salvik/PreviewITask.h>

// The base binds the controller's preview by reference, so the controller must already have one.
TaskLiveView::TaskLiveView(QWidget* surface, TaskLiveViewController* controller, TaskLiveviewMenuMgr* menu)
    : PreviewContent(surface, *controller->Preview()), controller(controller), menu(menu)
{
}

void TaskLiveView::stop() { controller->StopPreview(); }

void TaskLiveView::openSound() { controller->OpenSound(); }

void TaskLiveView::showMenu(const QPoint& position) { menu->ShowMenu(position); }
