#include "CameraLiveView.h"

#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/menus/LiveViewMenuMgr.h"

#include <Salvik/PreviewICamera.h>

CameraLiveView::CameraLiveView(QWidget* surface, CLiveViewController* controller, CLiveViewMenuMgr* menu)
    : PreviewContent(surface, *controller->Preview()), controller(controller), menu(menu)
{
}

void CameraLiveView::stop() { controller->StopPreview(); }

void CameraLiveView::openSound() { controller->OpenSound(); }

void CameraLiveView::showMenu(const QPoint& position)
{
    if (isRunning() && !controller->IsReconnecting()) menu->ShowMenu(position);
}
