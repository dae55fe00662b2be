#include <Tessly/Requests.h>

#include "Wire.h"

#include "host/lib/JqNetSDK/Request.h"
#include "host/world/World.h"

#include <Keel/Error.h>

namespace tsly
{
namespace
{

using Keel::Error::ErrorCode;

constexpr ErrorCode succeeded{17, 0};
constexpr ErrorCode invalidRequest{17, 4001};
constexpr ErrorCode noSuchChannel{17, 4514};
constexpr ErrorCode deviceOffline{50, SDK_DEV_NETWORK_FAIL_CONNECT};
constexpr int accessControlCategory = 102;

struct AlarmOutputKind
{
    int number;
    const char* name;
};
constexpr AlarmOutputKind alarmOutputs[] = {{1, "Electric lock"}, {4, "Alarm lamp"}};

bool fail(const ErrorCode& error)
{
    Keel::Error::SetLastError(error);
    return false;
}

std::string textOf(const ErrorCode& error)
{
    return std::to_string(error.first) + "-" + std::to_string(error.second);
}

std::string guidOf(const std::string& deviceId, const AlarmOutputKind& output)
{
    return deviceId + "-output-" + std::to_string(output.number);
}

template <class Message>
bool valid(const Message& request)
{
    std::string error;
    return arrived(request).Validate(error) || fail(invalidRequest);
}

std::shared_ptr<world::Camera> cameraOf(const std::string& deviceId)
{
    for (const auto& camera : world::World::instance().cameras())
        if (camera->GetDeviceID() == deviceId) return camera;
    return nullptr;
}

/** Lets the device behind a camera work; its errors become the last error. */
bool askDevice(const std::string& deviceId, const std::function<std::uint32_t(world::Device&)>& work)
{
    const auto camera = cameraOf(deviceId);
    if (!camera) return fail(noSuchChannel);
    const std::uint32_t error = sdk::ask(camera->login(), 0, work);
    return !error || fail({50, static_cast<int>(error)});
}

protocol::DeviceResponse recordOf(const world::Camera& camera)
{
    const world::CameraSettings now = camera.settings();
    protocol::DeviceResponse device;
    device.guid = device.serialNo = now.device.strSerialNo;
    device.alias = now.device.strDeviceName;
    device.deviceCategory = now.device.iDeviceCategory;
    device.deviceType = now.device.iDeviceTypeNumber;
    device.deviceClass = now.device.iDeviceType;
    device.softwareVersion = now.device.strVersion;
    device.audioChanNum = now.device.iAudioChannelCount;
    device.isOnline = now.online;

    protocol::Channel& channel = device.channelList.emplace_back();
    channel.guid = now.code;
    channel.name = now.name;
    channel.no = now.channelNo;
    channel.enable = now.enabled;
    channel.online = now.online;
    return device;
}

protocol::DeviceResponse recordOf(const world::Door& door)
{
    protocol::DeviceResponse device;
    device.guid = device.serialNo = door.deviceId;
    device.alias = door.name;
    device.deviceCategory = accessControlCategory;
    device.isOnline = door.online;
    protocol::Door& entry = device.doorList.emplace_back();
    entry.guid = door.guid;
    entry.name = door.name;
    return device;
}

} // namespace

bool CGetAllDeviceInfo::request(protocol::DeviceResponseListData& reply,
                                const protocol::DeviceQueryCondition& query)
{
    const auto& categories = query.deviceCategoryFilterList;
    protocol::DeviceResponseListData answer;
    const auto add = [&](protocol::DeviceResponse device) {
        if (categories.empty() || std::ranges::find(categories, device.deviceCategory) != categories.end())
            answer.deviceResponseList.push_back(std::move(device));
    };
    for (const world::Area& area : world::World::instance().areas()) {
        for (const auto& camera : area.cameras) add(recordOf(*camera));
        for (const world::Door& door : area.doors) add(recordOf(door));
    }
    reply = arrived(answer);
    return true;
}

bool CGetChannelInfoComm::request(protocol::ChannelInfoData& reply, const std::string& deviceId,
                                  const std::string& cameraCode)
{
    const auto camera = cameraOf(deviceId);
    if (!camera || camera->GetElementCode() != cameraCode) return fail(noSuchChannel);
    const world::CameraSettings now = camera->settings();
    protocol::ChannelInfoData answer;
    answer.channelInfo.name = now.name;
    answer.channelInfo.type = now.channel.iChannelType;
    answer.channelInfo.no = now.channelNo;
    answer.channelInfo.enable = now.enabled;
    answer.channelInfo.online = now.online;
    reply = arrived(answer);
    return true;
}

bool CAlarmoutputComm::requestSingleDeviceAlarmoutput(protocol::AlarmOutputInfoData& reply,
                                                      const std::string& deviceId)
{
    protocol::AlarmOutputInfoData answer;
    const bool done = askDevice(deviceId, [&](const world::Device& device) -> std::uint32_t {
        for (const AlarmOutputKind& kind : alarmOutputs) {
            auto& output = answer.alarmOutputInfo.alarmOutputParamList.emplace_back();
            output.id = kind.number;
            output.guid = guidOf(deviceId, kind);
            output.name = kind.name;
            output.deviceGuid = deviceId;
            output.state = kind.number == 1 ? device.electricLockOpen() : device.alarmLampOn();
        }
        return SDK_DEV_NOERROR;
    });
    if (done) reply = arrived(answer);
    return done;
}

bool CAlarmoutputComm::requestControl(const std::string& deviceId, const std::string& outputGuid,
                                      const protocol::AlarmOutputControl& request)
{
    if (!valid(request)) return false;
    const auto* output = std::ranges::find_if(
        alarmOutputs, [&](const AlarmOutputKind& kind) { return guidOf(deviceId, kind) == outputGuid; });
    if (output == std::end(alarmOutputs)) return fail(noSuchChannel);
    return askDevice(deviceId, [&](world::Device& device) {
        return device.switchOutput(static_cast<std::uint32_t>(output->number), request.enable);
    });
}

bool CDoorControlComm::request(protocol::DoorControlRspData& reply, const protocol::DoorControl& request,
                               const std::string&)
{
    const bool isValid = valid(request);
    bool allDone = isValid;
    protocol::DoorControlRspData answer;
    for (const std::string& guid : request.guidList) {
        const bool done = isValid && world::World::instance().controlDoor(guid, request.cmd);
        if (isValid && !done) allDone = fail(deviceOffline);
        auto& result = answer.doorControlRsp.doorControlResultList.emplace_back();
        result.guid = guid;
        result.code = textOf(done ? succeeded : isValid ? deviceOffline : invalidRequest);
    }
    reply = arrived(answer);
    return allDone;
}

bool DialLogComm::resourceControlGateway(const protocol::ResourceControl& request, std::string& deviceId)
{
    return askDevice(deviceId, [&](world::Device& device) {
        return device.controlLock(request.resourceNo, request.command);
    });
}

bool DialLogComm::vometOrapiControlGateway(const protocol::ResourceControl& request, std::string& deviceId)
{
    // The push protocol counts a device's locks from 1.
    return askDevice(deviceId, [&](world::Device& device) {
        return device.controlLock(request.resourceNo - 1, request.command);
    });
}

bool DialLogComm::getOrapiControlGatewayCap(protocol::RemoteControlDoor& capability, std::string& deviceId)
{
    protocol::RemoteControlDoor answer;
    const bool done = askDevice(deviceId, [&](const world::Device& device) -> std::uint32_t {
        const world::DeviceAbility ability = device.ability();
        answer.doorNo.min = 1;
        answer.doorNo.max = static_cast<int>(ability.locks.size());
        for (const std::string& command : ability.doorCommands)
            answer.cmd.opt += (answer.cmd.opt.empty() ? "" : ",") + command;
        return ability.doorCommands.empty() ? SDK_DEV_NOSUPPORT : SDK_DEV_NOERROR;
    });
    if (done) capability = arrived(answer);
    return done;
}

} // namespace tsly
