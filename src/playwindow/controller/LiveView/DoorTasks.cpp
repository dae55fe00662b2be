#include "DoorTasks.h"

#include "playwindow/logical/DeviceConfig.h"

#include <Morvant/Abilities.h>
#include <Tessly/Requests.h>
#include <Vexacore/Camera.h>

#include <QCoreApplication>

#include <optional>

namespace VexaPlayWindow::CameraDevice
{

namespace
{

struct CommandNames
{
    DoorCommand command;
    const char* request;
    const char* text;
};

constexpr CommandNames commandTable[] = {
    {DoorCommand::Close, "CLOSE", "CloseDoor"},
    {DoorCommand::Open, "OPEN", "OpenDoor"},
    {DoorCommand::KeepOpen, "ALWAYSOPEN", "AlwaysOpen"},
    {DoorCommand::KeepClosed, "ALWAYSCLOSE", "AlwaysClose"},
};

/** Null for a number that no lock knows: it must not open a door by mistake. */
const CommandNames* namesOf(DoorCommand command)
{
    for (const CommandNames& names : commandTable)
        if (names.command == command) return &names;
    return nullptr;
}

QString tr(const char* key) { return QCoreApplication::translate("VexaPlayWindow::CameraDevice", key); }

constexpr const char* succeeded = "17-0";

DoorReport failed(const char* key = "OperationFailed") { return {false, tr(key)}; }

QString outcome(const std::string& code)
{
    if (code == succeeded) return tr("Succeed");
    if (code == "50-7") return tr("OperationFailed") + ":" + tr("DeviceOfflineOrConnectionTimeout");
    if (code.empty()) return tr("OperationFailed");
    return tr("OperationFailed") + tr("ErrorCode%1").arg(QString::fromStdString(code));
}

/** "online", "offline" or whatever else the device tells of its second lock; nothing when it doesn't know one. */
std::optional<std::string> secondLockState(int login)
{
    Morvant::IntercomDeviceWorkStatus state;
    std::uint32_t error = 0;
    const bool known = Morvant::IntercomDeviceWorkStatus::GetIntercomDeviceWorkStatus(state, error, login, 0);
    return known && state.lockStatus.size() > 1 ? std::optional(state.lockStatus[1]) : std::nullopt;
}

} // namespace

DoorReport OperateDoor::operator()() const
{
    const CommandNames* names = namesOf(command);
    if (!names) return failed();
    protocol::DoorControl request;
    request.cmd = names->request;
    request.guidList = {door.strDoorGuid};
    // The reply tells more than the result: why the door refused.
    protocol::DoorControlRspData reply;
    tsly::CDoorControlComm::request(reply, request, door.strDeviceId);
    const auto& results = reply.doorControlRsp.doorControlResultList;
    const std::string code = results.empty() ? std::string() : results.front().code;
    return {code == succeeded,
            tr("AccessControlPointsInTheGroup%1").arg(QString::fromStdString(door.strAreaName)) +
                QString::fromStdString(door.strDoorName) + tr(names->text) + " " + outcome(code)};
}

OperateLock::OperateLock(const vexacore::ICamera& camera, int lock, DoorCommand command)
    : login(camera.GetLoginHandle(0)), lock(lock), command(command), device(camera.GetDeviceID())
{
    constexpr int pushIntercom = 15;
    const vexacore::CameraDeviceData data = camera.GetDeviceData();
    throughPush = data.iDeviceTypeCode == vexacore::CameraDeviceData::ReachedThroughGateway &&
                  data.iDeviceCategory == pushIntercom;
}

DoorReport OperateLock::operator()() const
{
    if (login < 0) return {};
    const CommandNames* names = namesOf(command);
    if (!names) return failed();
    if (lock == 1) {
        const std::optional<std::string> state = secondLockState(login);
        if (state == "offline") return failed("TheLockIsOffline");
        if (state && state != "online") return failed();
    }
    return send(names->request) ? DoorReport{true, tr("OperatingCompleted")} : failed();
}

bool OperateLock::send(const char* text) const
{
    protocol::ResourceControl request;
    request.command = text;
    std::string deviceId = device;
    if (throughPush) {
        request.resourceNo = 1;
        return tsly::DialLogComm::vometOrapiControlGateway(request, deviceId);
    }
    request.resourceNo = lock;
    if (tsly::DialLogComm::resourceControlGateway(request, deviceId)) return true;
    noteDeviceError("SDK_DEV_GetLastErrorModelCode");
    return false;
}

FindLocks::FindLocks(const vexacore::ICamera& camera)
    : login(camera.GetLoginHandle(0)), device(camera.GetDeviceID())
{
    using Device = vexacore::CameraDeviceData;
    const Device data = camera.GetDeviceData();
    hasLocks =
        data.iDeviceType == Device::IntercomDoorStation || data.iDeviceType == Device::IntercomVillaStation;
    throughGateway = data.iDeviceTypeCode == Device::ReachedThroughGateway;
}

std::vector<std::string> FindLocks::commandNames() const
{
    if (throughGateway) {
        protocol::RemoteControlDoor capability;
        std::string id = device;
        std::vector<std::string> names;
        if (tsly::DialLogComm::getOrapiControlGatewayCap(capability, id))
            for (const QString& name :
                 QString::fromStdString(capability.cmd.opt).split(',', Qt::SkipEmptyParts))
                names.push_back(name.toStdString());
        return names;
    }
    Morvant::IntercomDeviceIpViewAbility ability;
    std::uint32_t error = 0;
    const bool known =
        Morvant::IntercomDeviceIpViewAbility::GetIntercomDeviceIpViewAbility(ability, error, login, 0);
    const bool counts = known && ability.supportsView && ability.supportsControl && ability.supportsCommands;
    return counts ? ability.commands : std::vector<std::string>();
}

LockOffer FindLocks::operator()() const
{
    using Locks = Morvant::IntercomDeviceWorkStatusAbility;
    if (!hasLocks) return {};
    Locks locks;
    std::uint32_t error = 0;
    if (!throughGateway && Locks::GetIntercomDeviceWorkStatusAbility(locks, error, login, 0) &&
        locks.supportsLocks)
        return {.kind = LockOffer::SeveralLocks, .commands = {}};

    const std::vector<std::string> names = commandNames();
    if (names.empty()) return {.kind = LockOffer::OneLock, .commands = {}};
    LockOffer offer{.kind = LockOffer::Commands, .commands = {}};
    const std::string keepClosed = throughGateway ? "alwaysClose" : "resume";
    for (const std::string& name : names) {
        if (name == "open") offer.commands.insert(DoorCommand::Open);
        if (name == "close") offer.commands.insert(DoorCommand::Close);
        if (name == "normalOpen" || name == "alwaysOpen") offer.commands.insert(DoorCommand::KeepOpen);
        if (name == keepClosed) offer.commands.insert(DoorCommand::KeepClosed);
    }
    return offer;
}

bool hasDoorDevices()
{
    protocol::DeviceQueryCondition doors;
    doors.deviceCategoryFilterList = {102, 19};
    protocol::DeviceResponseListData reply;
    return tsly::CGetAllDeviceInfo::request(reply, doors) && !reply.deviceResponseList.empty();
}

} // namespace VexaPlayWindow::CameraDevice
