#include "Camera.h"

#include "World.h"
#include "host/lib/Sorvik/EagleEye.h"

#include <algorithm>

namespace world
{
namespace
{

int nextLogin()
{
    static std::atomic<int> last = 0;
    return last++;
}

} // namespace

std::string PtzStatus::GetPresetName(int number) const
{
    std::lock_guard lock(mutex);
    const auto found = presets.find(number);
    return found == presets.end() ? std::string() : found->second.name;
}

bool PtzStatus::SetPresetName(const std::string& name, int number) { return SetCloudPreset(name, number, 0); }

bool PtzStatus::SetCloudPreset(const std::string& name, int row, unsigned deviceNumber)
{
    if (row < 1) return false;
    std::lock_guard lock(mutex);
    if (name.empty())
        presets.erase(row);
    else
        presets[row] = {name, static_cast<int>(deviceNumber)};
    return true;
}

int PtzStatus::GetCloudPresetNo(const std::string& name) const
{
    std::lock_guard lock(mutex);
    const auto found =
        std::ranges::find_if(presets, [&](const auto& preset) { return preset.second.name == name; });
    return found == presets.end() ? 0 : found->second.deviceNumber;
}

Camera::Camera(CameraSettings settings, DeviceAbility ability)
    : id(settings.id),
      handle(nextLogin()),
      itsDevice(std::move(ability)),
      itsHead(settings.ptz),
      current(std::move(settings))
{
}

CameraSettings Camera::settings() const
{
    std::lock_guard lock(mutex);
    return current;
}

void Camera::change(const std::function<void(CameraSettings&)>& edit)
{
    using Param = vexacore::IElementObserver::Param;
    bool onlineChanged;
    {
        std::lock_guard lock(mutex);
        const bool before = current.online;
        edit(current);
        current.id = id;
        onlineChanged = current.online != before;
    }
    const Param param{id, onlineChanged ? Param::OnlineChanged : Param::Changed};
    observers.notify([&](auto& observer) { observer.UpdateElementState(param); });
}

void Camera::setOnline(bool online)
{
    change([&](CameraSettings& settings) { settings.online = online; });
}

void Camera::noteViewer()
{
    lastViewed = std::chrono::steady_clock::now().time_since_epoch() / std::chrono::seconds(1);
}

bool Camera::isWatched() const
{
    const auto now = std::chrono::steady_clock::now().time_since_epoch() / std::chrono::seconds(1);
    return lastViewed && now - lastViewed < 3;
}

bool Camera::streamOpens() const { return CheckStreamKey(settings().device.strStreamKey); }

void Camera::announceRemoval()
{
    const vexacore::IElementObserver::Param param{id, vexacore::IElementObserver::Param::Removed};
    observers.notify([&](auto& observer) { observer.UpdateElementState(param); });
}

std::string Camera::outputId(const AlarmOutput& output) const
{
    return GetDeviceID() + "-output-" + std::to_string(output.number);
}

void Camera::changeOutputs(std::vector<AlarmOutput> outputs)
{
    using Param = vexacore::IAbstractDeviceObserver::Param;
    const std::vector<AlarmOutput> before = itsDevice.outputs();
    itsDevice.setOutputs(outputs);
    // What the first list has and the second lacks.
    const auto tell = [&](const auto& has, const auto& lacks, int event) {
        for (const AlarmOutput& output : has) {
            if (std::ranges::find(lacks, output.number, &AlarmOutput::number) != lacks.end()) continue;
            const Param param{GetDeviceID(), event, output.name, outputId(output)};
            deviceObservers.notify([&](auto& observer) { observer.UpdateDeviceState(param); });
        }
    };
    tell(before, outputs, Param::AlarmOutputRemoved);
    tell(outputs, before, Param::AlarmOutputAdded);
}

int Camera::GetLoginHandle(int) const
{
    const CameraSettings now = settings();
    // A device that is reached through the consumer cloud has no login of its own.
    return now.online && now.device.iAccessType != vexacore::CameraDeviceData::ConsumerCloud ? handle : -1;
}

vexacore::ElementLogInfo Camera::GetLogInfo() const
{
    const CameraSettings now = settings();
    vexacore::ElementLogInfo info;
    info.strLogText1 = now.device.strDeviceName;
    info.strLogText2 = now.areaName;
    info.strCameraId = id;
    info.strCameraName = now.name;
    info.iDeviceCategory = now.device.iDeviceCategory;
    info.iChannelNo = now.channelNo;
    info.iPTZPanelKind = now.ptzPanelKind;
    info.iSmartRuleState = now.smartRuleState;
    return info;
}

bool Camera::SaveStreamType(int streamType)
{
    change([&](CameraSettings& settings) { settings.stream.iStreamType = streamType; });
    return true;
}

bool Camera::SetAutoChangeStreamType(bool automatic)
{
    change([&](CameraSettings& settings) { settings.stream.bAutoChangeStreamType = automatic; });
    return true;
}

bool Camera::SetSmartRuleEnabled(bool enabled)
{
    change([&](CameraSettings& settings) { settings.smartRuleState = enabled; });
    return true;
}

bool Camera::CheckStreamKey(const std::string& key) const
{
    const std::string right = itsDevice.ability().streamKey;
    return right.empty() || key == right;
}

bool Camera::SaveStreamKey(const std::string& key)
{
    change([&](CameraSettings& settings) {
        settings.device.strStreamKey = key;
        ++settings.keysGiven;
    });
    return true;
}

/** Nobody is told: the view turns with each movement of the mouse. */
void Camera::SetEagleEyeParam(const EagleEyePlayBackStruct& view)
{
    // Clients add up how far the user moves it, also where it has stopped.
    const auto shown = Sorvik::withinPicture({view.fHorizontal, view.fVertical, view.fZoom});
    std::lock_guard lock(mutex);
    current.eagleEyeView = {view.iOn, shown.horizontal, shown.vertical, shown.zoom};
}

bool Camera::SetLinkageDoorInfo(const vexacore::LinkageDoorInfo& door)
{
    vexacore::LinkageDoorInfo link = door;
    // Clients name only the area and the door.
    if (link.IsLinked() && link.strDoorGuid.empty())
        for (const Area& area : World::instance().areas())
            for (const auto& known : area.doors)
                if (known.id == link.strDoorId) {
                    link.strAreaName = area.name;
                    link.strDeviceId = known.deviceId;
                    link.strDoorName = known.name;
                    link.strDoorGuid = known.guid;
                }
    change([&](CameraSettings& settings) { settings.door = link; });
    return true;
}

} // namespace world
