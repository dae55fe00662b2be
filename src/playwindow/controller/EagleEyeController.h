#pragma once

#include <Sorvik/EagleEyeCtrl.h>

#include <optional>

class QPointF;
class QTouchEvent;

namespace vexacore
{
class ICamera;
}

namespace VexaPlayWindow
{

/** The panoramic view of an eagle-eye camera in one window, live or played. The camera keeps how it was left,
 * so that the next view begins there. The player is named by its port. GUI thread only. */
class CEagleEyeController
{
public:
    /** When the player refuses, the camera's view stays as it was. */
    bool Switch(int port, vexacore::ICamera& camera, bool on);
    bool Move(int port, vexacore::ICamera& camera, const Sorvik::EagleEyeTransform& movement);

private:
    Sorvik::CEagleEyeCtrl control;
};

// What the user's hands on the picture ask of the view.

/** The way of the mouse is given in fractions of the picture. */
Sorvik::EagleEyeTransform panoramaTurn(const QPointF& way);
Sorvik::EagleEyeTransform panoramaZoom(int wheelDelta);
/** By what two fingers have changed since the last event; nothing when the touch is another one. */
std::optional<Sorvik::EagleEyeTransform> panoramaPinch(const QTouchEvent& touch);

} // namespace VexaPlayWindow
