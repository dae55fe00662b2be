#include "AudioInput.h"

#include "World.h"

namespace world
{

vexacore::ElementLogInfo AudioInput::GetLogInfo() const
{
    vexacore::ElementLogInfo info;
    if (const auto neighbour = World::instance().camera(camera)) {
        const vexacore::CameraDeviceData device = neighbour->GetDeviceData();
        info.strLogText1 = device.strDeviceName;
        info.iDeviceCategory = device.iDeviceCategory;
    }
    info.strLogText2 = areaName;
    info.strCameraId = id;
    info.strCameraName = name;
    return info;
}

} // namespace world
