#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** One siren of a control panel. */
struct Siren : IReturnData
{
    MESSAGE_FIELDS(Siren)

    std::string name;
    std::string status;
    std::string tamperEvident;
    std::string charge;
};

/** One zone of a control panel. */
struct SecurityCPZoneStatus : IReturnData
{
    MESSAGE_FIELDS(SecurityCPZoneStatus)

    std::int32_t id = 0;
    std::string name;
    std::string status;
    bool isAlarming = false;
    /** The same as text; empty until it is told. */
    std::string isAlarmingText;
};

/** Status of a security control panel. */
struct SecurityCPStatus : IReturnData
{
    MESSAGE_FIELDS(SecurityCPStatus)

    std::string wired;
    std::string wired2;
    std::string wifi;
    std::int32_t wifiSignal = 0;
    std::string mobile;
    std::int32_t mobileSignal = 0;
    double flow = 0;
    std::int32_t monFlowLimit = 0;
    std::string cloud;
    std::vector<Siren> sirenList;
    std::string tamperEvident;
    std::string ACConnect;
    std::vector<SecurityCPZoneStatus> ZoneList;
};

/** Status of one video channel. */
struct ChannelStatus : IReturnData
{
    MESSAGE_FIELDS(ChannelStatus)

    std::string name;
    bool isRecording = false;
    std::int32_t signalStatus = 0;
    std::int32_t hardwareStatus = 0;
    std::int32_t connectionStatus = 0;
    std::int32_t ipcConnectionStatus = 0;
    std::int32_t brokenRecordStatus = 0;
    std::int32_t batteryPercentage = 101;
};

/** Detector states of one zone. */
struct DetectorStatus : IReturnData
{
    MESSAGE_FIELDS(DetectorStatus)

    std::int32_t zoneID = -1;
    std::int32_t gasDetectorStates = 0;
    std::int32_t temperatureDetectorStates = 0;
    std::int32_t mazeDetectorStates = 0;
    std::int32_t shelterDetectorStates = 0;
    std::int32_t motionDetectorStates = 0;
    std::int32_t tamperDetectorStates = 0;
};

/** Status of a video device. */
struct VideoDeviceStatus : IReturnData
{
    MESSAGE_FIELDS(VideoDeviceStatus)

    std::string alias;
    std::string deviceGuid;
    bool hdIsNormal = false;
    std::int32_t hdFreeSpace = 0;
    std::int32_t hdAllSpace = 0;
    bool isCVR = false;
    bool isSupportDetectorCameraStates = false;
    std::vector<ChannelStatus> channelStatusList;
    std::vector<DetectorStatus> detectorStatusList;
};

/** The status of a device: as a video device and as a control panel. */
struct DeviceStatus : IReturnData
{
    MESSAGE_FIELDS(DeviceStatus)

    VideoDeviceStatus videoDeviceStatus;
    SecurityCPStatus securityCPStatus;
};

/** The reply with the status of one device. */
struct DeviceStatusData : IReturnData
{
    MESSAGE_FIELDS(DeviceStatusData)

    DeviceStatus deviceStatus;
};

} // namespace protocol
