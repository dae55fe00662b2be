#include "DeviceStatus.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void Siren::fields(Fields& f)
{
    f("name", name)("status", status)("tamperEvident", tamperEvident)("charge", charge);
}

void SecurityCPZoneStatus::fields(Fields& f)
{
    f("id", id)("name", name)("status", status);
    const bool told = f.reading() && f.has("isAlarming");
    f("isAlarming", isAlarming);
    if (told) isAlarmingText = isAlarming ? "true" : "false";
}

void SecurityCPStatus::fields(Fields& f)
{
    f("wired", wired)("wired2", wired2)("wifi", wifi)("wifiSignal", wifiSignal)("mobile", mobile);
    f("mobileSignal", mobileSignal)("flow", flow)("monFlowLimit", monFlowLimit)("cloud", cloud);
    f("sirenList", sirenList)("tamperEvident", tamperEvident)("ACConnect", ACConnect)("ZoneList", ZoneList);
}

void ChannelStatus::fields(Fields& f)
{
    f("name", name)("isRecording", isRecording)("signalStatus", signalStatus);
    f("hardwareStatus", hardwareStatus)("connectionStatus", connectionStatus);
    f("ipcConnectionStatus", ipcConnectionStatus)("brokenRecordStatus", brokenRecordStatus);
    f("batteryPercentage", batteryPercentage);
}

void DetectorStatus::fields(Fields& f)
{
    f("zoneID", zoneID)("gasDetectorStates", gasDetectorStates);
    f("temperatureDetectorStates", temperatureDetectorStates)("mazeDetectorStates", mazeDetectorStates);
    f("shelterDetectorStates", shelterDetectorStates)("motionDetectorStates", motionDetectorStates);
    f("tamperDetectorStates", tamperDetectorStates);
}

void VideoDeviceStatus::fields(Fields& f)
{
    f("alias", alias)("deviceGuid", deviceGuid)("hdIsNormal", hdIsNormal)("hdFreeSpace", hdFreeSpace);
    f("hdAllSpace", hdAllSpace)("isCVR", isCVR);
    f("isSupportDetectorCameraStates", isSupportDetectorCameraStates);
    f("channelStatusList", channelStatusList)("detectorStatusList", detectorStatusList);
}

void DeviceStatus::fields(Fields& f)
{
    f("videoDeviceStatus", videoDeviceStatus)("securityCPStatus", securityCPStatus);
}

void DeviceStatusData::fields(Fields& f) { f("deviceStatus", deviceStatus); }

} // namespace protocol
