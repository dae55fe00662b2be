#include "CameraLiveView.h"

#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/menus/LiveViewMenuMgr.h"

#include <Salvik/PreviewICamera.h>

bool CameraLiveView::isRunning() const { return controller->Preview()->IsPreview(); }

void CameraLiveView::stop() { controller->StopPreview(); }

QSize CameraLiveView::pictureSize() const
{
    int width = 0, height = 0;
    return controller->Preview()->GetPictureSize(width, height) ? QSize(width, height) : QSize();
}

bool CameraLiveView::isRecording() const { return controller->IsRecord(); }

bool CameraLiveView::isSoundOpen() const { return controller->Preview()->IsOpenSound(); }

void CameraLiveView::openSound() { controller->OpenSound(); }

void CameraLiveView::closeSound() { controller->Preview()->CloseSound(); }

int CameraLiveView::volume() const { return controller->Preview()->GetVolume(); }

void CameraLiveView::setVolume(int volume) { controller->Preview()->SetVolume(volume); }

void CameraLiveView::showMenu(const QPoint& position)
{
    if (isRunning() && !controller->IsReconnecting()) menu->ShowMenu(position);
}
