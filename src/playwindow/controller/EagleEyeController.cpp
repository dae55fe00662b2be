/*
 * Switches, turns and zooms a player's panoramic view, and converts mouse, wheel and touch input
 * into the movements for it. The controller asks the player first and stores the view in the
 * camera after it has agreed, so both stay in step.
 */
#include "EagleEyeController.h"

#include <Vexacore/Camera.h>

#include <QLineF>
#include <QTouchEvent>

#include <cmath>

namespace VexaPlayWindow
{

bool CEagleEyeController::Switch(int port, vexacore::ICamera& camera, bool on)
{
    if (!control.EagleEyeSetParam(port, on)) return false;
    vexacore::EagleEyePlayBackStruct view = camera.GetEagleEyeParam();
    // Switching on restores the view kept in the camera. If the player refuses it, the panorama is
    // switched off again and the camera stays unchanged.
    if (on && !control.EagleEyeRotate(port, {view.fHorizontal, view.fVertical, view.fZoom})) {
        control.EagleEyeSetParam(port, false);
        return false;
    }
    view.iOn = on;
    camera.SetEagleEyeParam(view);
    return true;
}

bool CEagleEyeController::Move(int port, vexacore::ICamera& camera, const Sorvik::EagleEyeTransform& movement)
{
    if (!control.EagleEyeRotate(port, movement)) return false;
    vexacore::EagleEyePlayBackStruct view = camera.GetEagleEyeParam();
    view.fHorizontal += movement.horizontal;
    view.fVertical += movement.vertical;
    view.fZoom += movement.zoom;
    camera.SetEagleEyeParam(view);
    return true;
}

Sorvik::EagleEyeTransform panoramaTurn(const QPointF& way)
{
    constexpr double acrossPicture = 8 * M_PI;
    constexpr double downPicture = 4 * M_PI;
    // Half the picture's width gives 4π, a quarter of its height π.
    return {float(way.x() * acrossPicture), float(way.y() * downPicture), 0};
}

Sorvik::EagleEyeTransform panoramaZoom(int wheelDelta)
{
    constexpr double notch = 120;
    constexpr double zoomOfNotch = 0.3;
    // One notch of 120 zooms by 0.3, and -240 by -0.6. Dividing as double keeps the part notches
    // of fine wheels.
    return {0, 0, float(wheelDelta / notch * zoomOfNotch)};
}

std::optional<Sorvik::EagleEyeTransform> panoramaPinch(const QTouchEvent& touch)
{
    constexpr double pixelsOfZoom = 1200;
    const auto& fingers = touch.touchPoints();
    if (touch.type() != QEvent::TouchUpdate || fingers.size() != 2) return {};
    const double before = QLineF(fingers[0].lastPos(), fingers[1].lastPos()).length();
    const double now = QLineF(fingers[0].pos(), fingers[1].pos()).length();
    // Fingers that move from 300 to 420 pixels apart give 0.1; fingers that close in give a
    // negative zoom.
    return Sorvik::EagleEyeTransform{0, 0, float((now - before) / pixelsOfZoom)};
}

} // namespace VexaPlayWindow
