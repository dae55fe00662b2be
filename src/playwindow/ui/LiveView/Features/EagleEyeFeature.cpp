#include "EagleEyeFeature.h"

#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/controller/PTZ/PTZCommands.h"
#include "playwindow/ui/LiveView/LivePane.h"
#include "playwindow/ui/Overlay/OnScreenPtzController.h"
#include "playwindow/ui/PTZ/PTZControlWnd.h"

#include <Salvik/PreviewICamera.h>
#include <Salvik/VideoSurface.h>
#include <Vexacore/Camera.h>

#include <QTouchEvent>

namespace
{

constexpr int stepTime = 30;

struct Way
{
    int code;
    float right;
    float down;
    float closer;
};

constexpr Way ways[] = {
    {VexaPlayWindow::ZoomIn, 0, 0, 1},    {VexaPlayWindow::ZoomOut, 0, 0, -1},
    {VexaPlayWindow::TiltUp, 0, -1, 0},   {VexaPlayWindow::TiltDown, 0, 1, 0},
    {VexaPlayWindow::PanLeft, -1, 0, 0},  {VexaPlayWindow::PanRight, 1, 0, 0},
    {VexaPlayWindow::UpLeft, -1, -1, 0},  {VexaPlayWindow::UpRight, 1, -1, 0},
    {VexaPlayWindow::DownLeft, -1, 1, 0}, {VexaPlayWindow::DownRight, 1, 1, 0},
};

bool isSpeed(int speed) { return speed >= 1 && speed <= 7; }
float turnOf(int speed) { return isSpeed(speed) ? float(speed) * 0.00065F : 0; }
float zoomOf(int speed) { return isSpeed(speed) ? float(speed) * 0.005F + 0.0025F : 0; }

} // namespace

EagleEyeFeature::EagleEyeFeature(LivePane& pane, const COnScreenPtzController& modes)
    : pane(pane), modes(modes)
{
    pane.setAttribute(Qt::WA_AcceptTouchEvents);
    pane.installEventFilter(this);
    repeat.setInterval(stepTime);
    connect(&repeat, &QTimer::timeout, this, [this] { move(movement); });
}

std::vector<PaneAction> EagleEyeFeature::actions()
{
    return {{CLiveViewMenuMgr::LiveViewActionType::PanoramicView, [this](auto&) { show(!shown); }}};
}

void EagleEyeFeature::started(vexacore::ICamera&)
{
    pane.GetMenu()->SetActionVisible(CLiveViewMenuMgr::LiveViewActionType::PanoramicView,
                                     pane.GetLiveViewController()->IsEagleDevice());
}

void EagleEyeFeature::stopping()
{
    if (shown) show(false);
    shown = false;
}

void EagleEyeFeature::show(bool on)
{
    vexacore::ICamera* const camera = pane.GetPreviewCamera();
    if (!camera || !pane.GetLiveViewController()->IsEagleDevice()) return;
    halt();
    dragged.reset();
    if (view.Switch(pane.GetLiveViewController()->Preview()->GetPlayPort(), *camera, on))
        shown = on;
    else
        pane.Messages().error(QString::fromStdString(camera->GetElementName()), "FailedToSetParameters");
    pane.GetMenu()->SetPanoramicViewState(shown);
}

void EagleEyeFeature::move(const Movement& step)
{
    vexacore::ICamera* const camera = pane.GetPreviewCamera();
    if (!shown || !camera) return halt();
    if (view.Move(pane.GetLiveViewController()->Preview()->GetPlayPort(), *camera, step)) return;
    // One message is enough.
    halt();
    dragged.reset();
    pane.Messages().error(QString::fromStdString(camera->GetElementName()), "MovingTheViewFailed");
}

void EagleEyeFeature::keepMoving(const Movement& next)
{
    if (!shown) return;
    movement = next;
    repeat.start();
    move(movement);
}

void EagleEyeFeature::panelBound(CPTZControlWnd* next)
{
    if (panel == next) return;
    halt();
    if (panel) disconnect(panel, nullptr, this, nullptr);
    panel = next;
    if (!panel) return;
    connect(panel, &CPTZControlWnd::SignalEagleControl, this, [this](int command, int speed) {
        for (const Way& way : ways)
            if (way.code == command)
                keepMoving({way.right * turnOf(speed), way.down * turnOf(speed), way.closer * zoomOf(speed)});
    });
    connect(panel, &CPTZControlWnd::SignalEagleControlStop, this, [this] { halt(); });
    connect(panel, &CPTZControlWnd::SignalEagleAutoScanClicked, this, [this](int speed) {
        speed ? keepMoving({turnOf(speed), 0, 0}) : halt();
    });
}

bool EagleEyeFeature::mouse(const PaneMouse& mouse)
{
    const QSize size = pane.GetSurface()->size();
    if (!shown || size.isEmpty() || modes.GetCurrentMode() != COnScreenPtzController::NoMode) return false;
    if (mouse.type == QEvent::Wheel) {
        pane.Select();
        move(VexaPlayWindow::panoramaZoom(mouse.wheelDelta));
        return true;
    }
    if (mouse.type == QEvent::MouseMove) {
        if (!dragged || !(mouse.buttons & Qt::LeftButton)) return false;
        const QPointF way = mouse.position - std::exchange(*dragged, mouse.position);
        move(VexaPlayWindow::panoramaTurn({way.x() / size.width(), way.y() / size.height()}));
        return true;
    }
    if (mouse.button != Qt::LeftButton) return false;
    dragged = mouse.type == QEvent::MouseButtonPress ? std::optional(mouse.position) : std::nullopt;
    return true;
}

bool EagleEyeFeature::eventFilter(QObject* watched, QEvent* event)
{
    const QEvent::Type type = event->type();
    const bool touches =
        type == QEvent::TouchBegin || type == QEvent::TouchUpdate || type == QEvent::TouchEnd;
    if (!shown || !touches) return QObject::eventFilter(watched, event);
    if (const auto pinch = VexaPlayWindow::panoramaPinch(*static_cast<QTouchEvent*>(event))) move(*pinch);
    event->accept();
    return true;
}
