#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** How log-ins fail: the tries, and how long the device stays locked. */
struct LoginFailedInfo : IInboundData
{
    MESSAGE(LoginFailedInfo, "LoginFailedInfo")

    std::int32_t supportLock = 0;
    std::int32_t retryLoginTime = 0;
    std::int32_t surplusLockTime = 0;
};

/** How many channels, inputs and outputs a device has. */
struct DvrDeviceInfo : IInboundData
{
    MESSAGE(DvrDeviceInfo, "dvrDeviceInfo")

    std::int32_t charEncodeType = 0;
    std::int32_t alarmInPortNum = 0;
    std::int32_t alarmOutPortNum = 0;
    std::int32_t chanNum = 0;
    std::int32_t startChan = 0;
    std::int32_t digitalChannelNumber = 0;
    std::int32_t zeroChanNum = 0;
    std::int32_t voiceInChanNum = 0;
    std::int32_t startDChan = 0;
    std::int32_t startDTalkChan = 0;
    std::int32_t iMultiStreamProto = 0;
    std::int32_t support = 0;
    std::int32_t support1 = 0;
    std::int32_t support2 = 0;
    std::int32_t support3 = 0;
    std::int32_t support4 = 0;
    std::int32_t support5 = 0;
    std::int32_t support6 = 0;
    std::int32_t support7 = 0;
    std::int32_t loginMode = 0;
    std::int32_t passwordLevel = 0;
};

/** Which device it is, and its software. */
struct DvrDeviceCfgInfo : IInboundData
{
    MESSAGE(DvrDeviceCfgInfo, "dvrDeviceCfgInfo")

    std::int32_t deviceType = 0;
    std::int32_t deviceClass = 0;
    std::int32_t startIPAlarmInNo = 0;
    std::string serialNumber;
    std::string deviceSoftwareVersion;
};

/** All that a device tells about itself. */
struct DvrDeviceInfoTotal : IInboundData
{
    MESSAGE(DvrDeviceInfoTotal, "dvrDeviceInfoTotal")

    DvrDeviceInfo dvrDeviceInfo;
    DvrDeviceCfgInfo dvrDeviceCfgInfo;
};

/** The clock of a device. */
struct DevTime : IInboundData
{
    MESSAGE(DevTime, "DevTime")

    std::int32_t milliSecond = 0;
    std::int32_t second = 0;
    std::int32_t minute = 0;
    std::int32_t hour = 0;
    std::int32_t day = 0;
    std::int32_t month = 0;
    std::int32_t year = 0;
    std::int32_t weekDay = 0;
    std::int32_t dst = 0;
    std::int32_t gmt = 0;
};

/** Where an outdoor unit is mounted. */
struct OutDoorUnitInfo : IInboundData
{
    MESSAGE(OutDoorUnitInfo, "outDoorUnitInfo")

    std::int32_t period = 0;
    std::int32_t buildingNumber = 0;
    std::int32_t unitNumber = 0;
};

/** How an intercom unit takes part. */
struct IntercomParamConfig : IInboundData
{
    MESSAGE(IntercomParamConfig, "intercomParamConfig")

    std::int32_t unitType = 0;
    std::int32_t isAutoReg = 0;
};

/** The name of one capability. */
struct MatchNode : IInboundData
{
    MESSAGE(MatchNode, "matchNode")

    std::string matchNode;
};

/** Asks a device for some of its capabilities. */
struct GetAcsCap : IInboundData
{
    MESSAGE(GetAcsCap, "getAcsCap")

    std::vector<MatchNode> matchNodeList;
};

} // namespace protocol
