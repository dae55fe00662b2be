#include "PTZBinding.h"

#include "PTZCommands.h"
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

} // namespace VexaPlayWindow
