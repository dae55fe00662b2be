/*
 * Asks and changes settings on a camera's device: tracking, zoom limit, fisheye mounting, clock,
 * status, alarm and thermometry. Most changes read the device's record, alter one field and write
 * the whole record back, so a failed read must end the change. The function objects copy what they
 * need from the camera when they are made and do their device calls later, when they are invoked.
 */
#include "CameraDevice.h"

#include "playwindow/logical/DeviceConfig.h"

#include <Keel/Log.h>
#include <Morvant/Abilities.h>
#include <Vexacore/Camera.h>

#include <QDateTime>

#include <algorithm>

namespace VexaPlayWindow::CameraDevice
{

namespace
{

bool readTracking(const Channel& channel, SDK_DEV_TRACK_CFG& record)
{
    record = {};
    // Set after the clearing, which would otherwise wipe the size again.
    record.dwSize = sizeof record;
    return readDeviceConfig(channel.login, SDK_DEV_GET_TRACK, channel.number, record);
}

/** In the place of a channel. */
constexpr int wholeDevice = -1;

/** By the client's own numbers. */
constexpr std::uint8_t deviceMountTypes[] = {0, 2, 1};

bool readFisheye(const Channel& channel, SDK_DEV_FISHEYE_CFG& record)
{
    record = {};
    if (readDeviceConfig(channel.login, SDK_DEV_GET_FISHEYE, channel.number, record)) return true;
    noteDeviceError("SDK_DEV_GetDVRConfig");
    return false;
}

} // namespace

// Copies the login and the number, so that later calls don't need the camera. A new login isn't
// noticed; the channel must then be made anew.
Channel::Channel(const vexacore::ICamera& camera)
    : login(camera.GetLoginHandle(0)), number(camera.GetChannelNo())
{
}

std::string deviceIdOf(const vexacore::ICamera& camera)
{
    // A camera without a device ID stands for its own device.
    const auto id = camera.GetDeviceID();
    return id.empty() ? camera.GetElementID() : id;
}

CanTrack::CanTrack(const vexacore::ICamera& camera)
    : channel(camera),
      serialNo(camera.GetDeviceData().strSerialNo),
      version(camera.GetDeviceData().strVersion)
{
}

bool CanTrack::operator()() const
{
    using Ability = Morvant::EventAbility;
    Morvant::Track track;
    // A saved answer spares the question to the device. It is kept by serial number, version and
    // channel, so another version is asked afresh.
    if (Ability::GetTrackAbility(track, serialNo, version, channel.number)) return track.bTrackEnable;

    Ability ability;
    std::uint32_t status = 0;
    // "Not supported" is an answer, too, and is saved. After other failures nothing is saved, and
    // the next call asks again.
    if (Ability::GetEventAbility(ability, status, channel.login, channel.number) ||
        status == Morvant::statusNotSupported) {
        track = ability.struTrack;
        Ability::SaveTrackAbility(track, serialNo, version, channel.number);
    }
    return track.bTrackEnable;
}

std::optional<bool> isTracking(const Channel& channel)
{
    SDK_DEV_TRACK_CFG record;
    if (readTracking(channel, record)) return record.byEnable != 0;
    // Empty means that the device couldn't be read, which callers must tell apart from false,
    // tracking that is off.
    noteDeviceError("SDK_DEV_GetDVRConfig");
    return {};
}

bool setTracking(const Channel& channel, bool on)
{
    SDK_DEV_TRACK_CFG record;
    // Names the call that failed last for the note below: the reading one until the record has
    // been read, then the writing one.
    const char* call = "SDK_DEV_GetDVRConfig";
    if (readTracking(channel, record)) {
        record.byEnable = on;
        if (writeDeviceConfig(channel.login, SDK_DEV_SET_TRACK, channel.number, record)) {
            KEEL_LOG(Info, "Track Enable Result is 1");
            return true;
        }
        call = "SDK_DEV_SetDVRConfig";
    }
    noteDeviceError(call);
    KEEL_LOG(Info, "Track Enable Result is 0");
    return false;
}

Tracking toggleTracking(const Channel& channel)
{
    const std::optional<bool> tracking = isTracking(channel);
    if (!tracking) return Tracking::Failed;
    if (setTracking(channel, !*tracking)) return *tracking ? Tracking::Off : Tracking::On;
    // Too much zoom is reported as the reason only if tracking was to be switched on; a failure to
    // switch it off is a plain one.
    const bool zoomed = !*tracking && SDK_DEV_GetLastError() == SDK_DEV_ZOOM_TOO_HIGH;
    return zoomed ? Tracking::ZoomedTooFar : Tracking::Failed;
}

bool allowFullZoom(const Channel& channel)
{
    SDK_DEV_ZOOM_LIMIT_CFG record = {};
    const char* call = "SDK_DEV_GetDVRConfig";
    // The record is read first so that its other fields go back as the device gave them.
    if (readDeviceConfig(channel.login, SDK_DEV_GET_ZOOM_LIMIT, channel.number, record)) {
        record.wAllow = 1;
        if (writeDeviceConfig(channel.login, SDK_DEV_SET_ZOOM_LIMIT, channel.number, record)) return true;
        call = "SDK_DEV_SetDVRConfig";
    }
    noteDeviceError(call);
    return false;
}

bool trackPerson(const Channel& channel, const QPointF& start, const QPointF& end)
{
    Morvant::ManualPersonArmingTrack person;
    person.startX = static_cast<float>(start.x());
    person.startY = static_cast<float>(start.y());
    person.endX = static_cast<float>(end.x());
    person.endY = static_cast<float>(end.y());
    std::uint32_t status = 0;
    return Morvant::JsonConfigApp::setManualPersonTrack(person, status, channel.login, channel.number);
}

std::optional<int> mountType(const Channel& channel)
{
    SDK_DEV_FISHEYE_CFG record;
    if (!readFisheye(channel, record)) return {};
    // The place in the table is the client's number: the device's 2 stands at place 1 and gives 1.
    // A value that isn't in the table gives nothing.
    const auto* type = std::ranges::find(deviceMountTypes, record.byMountType);
    return type == std::end(deviceMountTypes) ? std::nullopt : std::optional(int(type - deviceMountTypes));
}

bool setMountType(const Channel& channel, int type)
{
    SDK_DEV_FISHEYE_CFG record;
    // Written back without having been read, the record would clear the camera's other settings.
    if (!readFisheye(channel, record)) return false;
    // The type must be 0, 1 or 2, since it is the index in the table; type 1 writes 2.
    record.byMountType = deviceMountTypes[type];
    if (writeDeviceConfig(channel.login, SDK_DEV_SET_FISHEYE, channel.number, record)) return true;
    noteDeviceError("SDK_DEV_SetDVRConfig");
    return false;
}

Clock clock(const Channel& channel)
{
    SDK_DEV_TIME now{};
    if (!readDeviceConfig(channel.login, SDK_DEV_GET_TIMECFG, wholeDevice, now)) {
        // Read before the error is noted, while it still belongs to the failed call. Other errors
        // leave isOffline false, so the caller can tell a lost connection from a refusal.
        const bool isOffline = SDK_DEV_GetLastError() == SDK_DEV_NETWORK_FAIL_CONNECT;
        noteDeviceError("SDK_DEV_GetDVRConfig");
        return {.time = {}, .isOffline = isOffline};
    }
    // The device's figures carry no time zone here and are taken as this computer's local time.
    const QDateTime time(QDate(int(now.dwYear), int(now.dwMonth), int(now.dwDay)),
                         QTime(int(now.dwHour), int(now.dwMinute), int(now.dwSecond)));
    // Figures that form no date, such as month 0, give an empty clock that isn't marked offline.
    if (!time.isValid()) return {};
    return {.time = time.toSecsSinceEpoch()};
}

std::optional<bool> otherStatus(int login, OtherStatus which)
{
    SDK_DEV_OTHER_STATUS record{};
    if (!readDeviceConfig(login, SDK_DEV_GET_OTHER_STATUS, wholeDevice, record)) {
        noteDeviceError("SDK_DEV_GetDVRConfig");
        return {};
    }
    // The comparison is the index: 1 for ElectricLock, 0 for the other status.
    const std::uint8_t status = record.byStatus[which == OtherStatus::ElectricLock];
    // 0 gives false and 1 gives true; a higher value says neither and gives nothing.
    return status > 1 ? std::nullopt : std::optional(status == 1);
}

bool GetNetAppAbility(int login)
{
    Morvant::NetAppAbility ability;
    // A login of -1 means no session, and then the device isn't asked. Both abilities are
    // required.
    return login != -1 && Morvant::NetAppAbility::GetNetAppAbility(ability, login, {}) &&
           ability.supportsApplications && ability.supportsManagement;
}

SilenceAlarm::SilenceAlarm(const vexacore::ICamera& camera)
    : login(camera.GetLoginHandle(0)), channel(camera.GetChannelData().iDeviceChannelNo)
{
    const int number = camera.GetDeviceData().iDeviceTypeNumber;
    // Devices with type numbers from 151 to 199, both included, are silenced as a whole, others by
    // channel.
    wholeDevice = number >= 151 && number <= 199;
}

void SilenceAlarm::operator()() const
{
    using Device = Morvant::JsonConfigApp;
    Morvant::DetectorSilenceCap ability;
    std::uint32_t status = 0;
    // A device that doesn't report the ability gets no command.
    if (!Device::GetDetectorSilenceCap(ability, status, login)) return;
    // The command wants the channel as ORAPI counts it, not as the SDK does; -1 addresses the
    // whole device.
    const int target = wholeDevice ? -1 : SDK_DEV_SDKChannelToORAPI(login, channel, 1);
    Morvant::JsonStatus answer;
    Device::SetDetectorSilence(answer, {.action = "clearAlarm"}, status, login, 1, target);
}

RefreshThermometry::RefreshThermometry(const vexacore::ICamera& camera)
    : login(camera.GetLoginHandle(0)), channel(camera.GetChannelNo())
{
}

void RefreshThermometry::operator()() const
{
    int condition = channel;
    SDK_DEV_THERMOMETRY_BASIC record = {};
    record.dwSize = sizeof record;
    SDK_DEV_STD_CONFIG read = {};
    read.lpCondBuffer = &condition;
    read.dwCondSize = sizeof condition;
    read.lpOutBuffer = &record;
    read.dwOutSize = sizeof record;
    // Without a successful read nothing is written, because the cleared record would overwrite the
    // device's settings.
    if (!SDK_DEV_GetSTDConfig(login, SDK_DEV_GET_THERMOMETRY_BASIC, &read)) return;

    SDK_DEV_STD_CONFIG write = {};
    write.lpCondBuffer = &condition;
    write.dwCondSize = sizeof condition;
    // The record goes back exactly as it was read; the write itself is the purpose. Its result
    // isn't passed on.
    write.lpInBuffer = &record;
    write.dwInSize = sizeof record;
    SDK_DEV_SetSTDConfig(login, SDK_DEV_SET_THERMOMETRY_BASIC, &write);
}

} // namespace VexaPlayWindow::CameraDevice
