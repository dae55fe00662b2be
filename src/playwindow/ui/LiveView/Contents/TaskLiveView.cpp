#include "TaskLiveView.h"

#include "playwindow/controller/LiveView/TaskLiveViewController.h"
#include "playwindow/menus/TaskLiveviewMenuMgr.h"

#include <Salvik/PreviewITask.h>

bool TaskLiveView::isRunning() const { return controller->Preview()->IsPreview(); }

void TaskLiveView::stop() { controller->StopPreview(); }

QSize TaskLiveView::pictureSize() const
{
    int width = 0, height = 0;
    return controller->Preview()->GetPictureSize(width, height) ? QSize(width, height) : QSize();
}

bool TaskLiveView::isRecording() const { return controller->IsRecord(); }

bool TaskLiveView::isSoundOpen() const { return controller->Preview()->IsOpenSound(); }

void TaskLiveView::openSound() { controller->OpenSound(); }

void TaskLiveView::closeSound() { controller->Preview()->CloseSound(); }

int TaskLiveView::volume() const { return controller->Preview()->GetVolume(); }

void TaskLiveView::setVolume(int volume) { controller->Preview()->SetVolume(volume); }

void TaskLiveView::showMenu(const QPoint& position) { menu->ShowMenu(position); }
