/*
 * Ties one camera to the streams that steer it and sends starts and stops through them, running
 * each under the camera's UnsentStops and passing a failed stop of a movement on to RepeatLater.
 */
#include "PTZBinding.h"

#include "playwindow/controller/LiveView/CameraDevice.h"

namespace VexaPlayWindow
{
namespace
{

vexacore::CameraDeviceData withoutPassword(vexacore::CameraDeviceData device)
{
    device.strPassword.clear();
    return device;
}

} // namespace

PTZBinding::PTZBinding(vexacore::ICamera& camera)
    : camera(&camera),
      id(camera.GetElementID()),
      deviceId(CameraDevice::deviceIdOf(camera)),
      channel(camera.GetChannelNo()),
      device(withoutPassword(camera.GetDeviceData())),
      unsentStops(UnsentStops::of(id))
{
    stream.SetStream(&camera);
    fishEyeStream.SetStream(&camera);
}

bool PTZBinding::openMenu()
{
    constexpr unsigned menuPreset = 95;
    return stream.Control(OpenDeviceMenu, false, -1) || stream.Preset(GoToPreset, menuPreset);
}

bool ControlMovement(const std::shared_ptr<PTZBinding>& camera, const PTZMovement& movement, bool stop)
{
    // Holds copies of code, stop and speed, since RepeatLater gets it for sending after this call.
    const UnsentStops::Stop send = [=, code = movement.code, speed = movement.speed](
                                       Salvik::CPTZCtrlStream& stream, const std::string& session) {
        return session.empty() ? stream.Control(code, stop, speed)
                               : stream.Control(session, code, stop, speed);
    };
    const bool done = camera->unsentStops->replace(stop ? std::nullopt : movementBegunBy(movement.code),
                                                   [&] { return send(camera->stream, movement.session); });
    // Only movements are repeated: a failed stop of ZoomIn goes on as kind (11 - 11) / 2 = 0, a
    // failed light switch is just returned.
    if (!done && stop && isMovement(movement.code))
        RepeatLater(camera, movementKind(movement.code), movement.session, send);
    return done;
}

} // namespace VexaPlayWindow
