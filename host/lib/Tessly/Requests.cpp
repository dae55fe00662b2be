/*
 * Answers queries about devices and commands to them from the state held in world::World. Requests
 * pass through arrived() first; answers go through respond(), which turns them into JSON and
 * parses that into the caller's object. What has to be done by the device itself runs through
 * askDevice(). Each request returns false on failure and leaves the reason as the last error, so
 * callers read it from there and not from the reply.
 */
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

// The first number goes with the kind of error: 17 for the codes set here, 50 for those that carry
// a number of the device SDK, as in askDevice().
constexpr ErrorCode succeeded{17, 0};
constexpr ErrorCode invalidRequest{17, 4001};
constexpr ErrorCode unreadableReply{17, 4002};
constexpr ErrorCode noSuchChannel{17, 4514};
constexpr ErrorCode deviceOffline{50, SDK_DEV_NETWORK_FAIL_CONNECT};
constexpr int accessControlCategory = 102;

// Returns false so that a caller can set the error and leave in one expression.
bool fail(const ErrorCode& error)
{
    Keel::Error::SetLastError(error);
    return false;
}

/** The platform's reply in its envelope, read by the client into its own object. */
template <class Reply>
bool respond(Reply& reply, const Reply& answer, const ErrorCode& result = succeeded)
{
    protocol::ReturnData sent(std::make_shared<Reply>(answer));
    sent.code = result;
    // Shares ownership with an empty pointer, so it points to the caller's object without owning
    // it. An ordinary shared pointer would delete the reply at the end of this function.
    const auto unowned = std::shared_ptr<protocol::IJSONStruct>(std::shared_ptr<void>(), &reply);
    protocol::ReturnData received(unowned);
    // Parsing writes into reply through that pointer, so nothing needs to be copied afterwards.
    if (!received.Parse(sent.ToJsonString())) return fail(unreadableReply);
    // An answer can carry an error of its own, as with doors that weren't all moved: it is parsed
    // like any other, and the code then becomes the last error.
    return received.code == succeeded || fail(received.code);
}

/** Lets the device behind a camera work; its errors become the last error. */
bool askDevice(const std::string& deviceId, const std::function<std::uint32_t(world::Device&)>& work)
{
    const auto camera = world::World::instance().cameraOfDevice(deviceId);
    if (!camera) return fail(noSuchChannel);
    const std::uint32_t error = sdk::ask(camera->login(), 0, work);
    // The device SDK's 0 means success; any other number is passed on beside 50.
    return !error || fail({50, static_cast<int>(error)});
}

protocol::DeviceResponse recordOf(const world::Camera& camera)
{
    // Read once, so that all fields below come from the same settings.
    const world::CameraSettings now = camera.settings();
    protocol::DeviceResponse device;
    // The serial number doubles as the record's guid.
    device.guid = device.serialNo = now.device.strSerialNo;
    device.alias = now.device.strDeviceName;
    device.deviceCategory = now.device.iDeviceCategory;
    device.deviceType = now.device.iDeviceTypeNumber;
    device.deviceClass = now.device.iDeviceType;
    device.softwareVersion = now.device.strVersion;
    device.audioChanNum = now.device.iAudioChannelCount;
    // Device and channel share one online state, since a camera is listed as a device with a
    // single channel.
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
    // The record goes by the device's id, while the entry in its door list has the door's own
    // guid.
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
    // Copied out, so that the list outlives what arrived() gives.
    const std::vector<std::int32_t> categories = arrived(query).deviceCategoryFilterList;
    protocol::DeviceResponseListData answer;
    const auto add = [&](protocol::DeviceResponse device) {
        // An empty filter lets everything through. With 102 alone, the doors stay, and only such
        // cameras as have that category themselves.
        if (categories.empty() || std::ranges::find(categories, device.deviceCategory) != categories.end())
            answer.deviceResponseList.push_back(std::move(device));
    };
    for (const world::Area& area : world::World::instance().areas()) {
        for (const auto& camera : area.cameras) add(recordOf(*camera));
        for (const world::Door& door : area.doors) add(recordOf(door));
    }
    // A world without areas gives an empty list, which still counts as success.
    return respond(reply, answer);
}

bool CGetChannelInfoComm::request(protocol::ChannelInfoData& reply, const std::string& deviceId,
                                  const std::string& cameraCode)
{
    const auto camera = world::World::instance().cameraOfDevice(deviceId);
    // Both have to fit the same camera: a known device with another camera's code is refused like
    // an unknown one.
    if (!camera || camera->GetElementCode() != cameraCode) return fail(noSuchChannel);
    const world::CameraSettings now = camera->settings();
    protocol::ChannelInfoData answer;
    answer.channelInfo.name = now.name;
    answer.channelInfo.type = now.channel.iChannelType;
    answer.channelInfo.no = now.channelNo;
    answer.channelInfo.enable = now.enabled;
    answer.channelInfo.online = now.online;
    return respond(reply, answer);
}

bool CAlarmoutputComm::requestSingleDeviceAlarmoutput(protocol::AlarmOutputInfoData& reply,
                                                      const std::string& deviceId)
{
    protocol::AlarmOutputInfoData answer;
    const auto camera = world::World::instance().cameraOfDevice(deviceId);
    // It may join the site between this look and the next.
    if (!camera) return fail(noSuchChannel);
    // The work fills answer by reference, so it is sent only after askDevice() has returned.
    const bool done = askDevice(deviceId, [&](const world::Device& device) -> std::uint32_t {
        for (const world::AlarmOutput& output : device.outputs()) {
            auto& entry = answer.alarmOutputInfo.alarmOutputParamList.emplace_back();
            entry.id = output.number;
            // requestControl() looks for this same id, so what is listed here can be sent back to
            // switch the output.
            entry.guid = camera->outputId(output);
            entry.name = output.name;
            entry.deviceGuid = deviceId;
            entry.deviceIp = camera->settings().address;
            entry.state = output.on;
        }
        return SDK_DEV_NOERROR;
    });
    // When the device fails, the reply stays untouched and the device's error remains the last
    // one.
    return done && respond(reply, answer);
}

bool CAlarmoutputComm::requestControl(const std::string& deviceId, const std::string& outputGuid,
                                      const protocol::AlarmOutputControl& request)
{
    std::string error;
    const protocol::AlarmOutputControl command = arrived(request);
    // Checked before the lookup: a malformed command for an unknown device gives invalidRequest,
    // not noSuchChannel.
    if (!command.Validate(error)) return fail(invalidRequest);
    const auto camera = world::World::instance().cameraOfDevice(deviceId);
    if (!camera) return fail(noSuchChannel);
    for (const world::AlarmOutput& output : camera->device().outputs())
        if (camera->outputId(output) == outputGuid)
            return askDevice(deviceId, [&](world::Device& device) {
                // The guid serves to find the output; the device itself goes by the number.
                return device.switchOutput(std::uint32_t(output.number), command.enable);
            });
    // A known device without such an output gets the same error as an unknown device.
    return fail(noSuchChannel);
}

bool CDoorControlComm::request(protocol::DoorControlRspData& reply, const protocol::DoorControl& request,
                               const std::string&)
{
    std::string error;
    const protocol::DoorControl command = arrived(request);
    const bool valid = command.Validate(error);
    ErrorCode result = valid ? succeeded : invalidRequest;
    protocol::DoorControlRspData answer;
    for (const std::string& guid : command.guidList) {
        // An invalid command moves no door, yet each guid still gets its entry with
        // invalidRequest.
        const bool done = valid && world::World::instance().controlDoor(guid, command.cmd);
        // One failure marks the whole request but doesn't stop it: the doors after it are still
        // tried.
        if (valid && !done) result = deviceOffline;
        auto& door = answer.doorControlRsp.doorControlResultList.emplace_back();
        door.guid = guid;
        // If the second of three doors fails, the entries read succeeded, deviceOffline,
        // succeeded, and the request as a whole returns false with deviceOffline.
        door.code = ErrorCode2Str(done ? succeeded : result);
    }
    return respond(reply, answer, result);
}

bool DialLogComm::resourceControlGateway(const protocol::ResourceControl& request, std::string& deviceId)
{
    const protocol::ResourceControl command = arrived(request);
    return askDevice(deviceId, [&](world::Device& device) {
        // The number goes to the device unchanged, so here the first lock is 0.
        return device.controlLock(command.resourceNo, command.command);
    });
}

bool DialLogComm::vometOrapiControlGateway(const protocol::ResourceControl& request, std::string& deviceId)
{
    // The push protocol counts a device's locks from 1.
    const protocol::ResourceControl command = arrived(request);
    return askDevice(deviceId, [&](world::Device& device) {
        // Number 1 becomes the device's lock 0.
        return device.controlLock(command.resourceNo - 1, command.command);
    });
}

bool DialLogComm::getOrapiControlGatewayCap(protocol::RemoteControlDoor& capability, std::string& deviceId)
{
    protocol::RemoteControlDoor answer;
    const bool done = askDevice(deviceId, [&](const world::Device& device) -> std::uint32_t {
        const world::DeviceAbility ability = device.ability();
        // Counted from 1, as vometOrapiControlGateway() expects: a device with two locks gives 1
        // to 2.
        answer.doorNo.min = 1;
        answer.doorNo.max = static_cast<int>(ability.locks.size());
        // Joined with commas and none at the front: two commands a and b become "a,b".
        for (const std::string& command : ability.doorCommands)
            answer.cmd.opt += (answer.cmd.opt.empty() ? "" : ",") + command;
        // Without door commands the request fails, even if the device has locks, and the range
        // filled in above isn't sent.
        return ability.doorCommands.empty() ? SDK_DEV_NOSUPPORT : SDK_DEV_NOERROR;
    });
    return done && respond(capability, answer);
}

} // namespace tsly
