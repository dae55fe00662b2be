#include "EagleEyeController.h"

#include <Vexacore/Camera.h>

namespace VexaPlayWindow
{

bool CEagleEyeController::Switch(int port, vexacore::ICamera& camera, bool on)
{
    if (!control.EagleEyeSetParam(port, on)) return false;
    vexacore::EagleEyePlayBackStruct view = camera.GetEagleEyeParam();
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

} // namespace VexaPlayWindow
