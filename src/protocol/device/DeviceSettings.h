#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** The extra settings of a device. */
struct DeviceExtInfo : IInboundData
{
    MESSAGE(DeviceExtInfo, "deviceExtInfo")

    std::string streamKey;
};

/** A device's connection data. */
struct DeviceBasicInfo : IInboundData
{
    MESSAGE(DeviceBasicInfo, "deviceBasicInfo")

    std::string alias;
    std::int32_t addMode = 0;
    std::string address;
    std::int32_t port = 0;
    std::string deviceInfo;
    std::string username;
    std::string password;
    bool enableDDNS = false;
    std::int32_t upnpMappingMode = 0;
    std::int32_t useTls = 0;
    std::string remark;
    std::string access_key;
    std::string secret_key;
};

/** Request to modify a device. */
struct DeviceModificationReq : IInboundData
{
    MESSAGE(DeviceModificationReq, "deviceModificationReq")

    DeviceBasicInfo deviceBasicInfo;
    DeviceExtInfo deviceExtInfo;
};

/** Automatic device refresh setting. */
struct DeviceAutoRefreshConfig : IInboundData
{
    MESSAGE(DeviceAutoRefreshConfig, "deviceAutoRefreshConfig")

    std::int32_t refreshTime = 3;
};

/** The reply with the refresh setting. */
struct DeviceAutoRefreshConfigData : IReturnData
{
    MESSAGE_FIELDS(DeviceAutoRefreshConfigData)

    DeviceAutoRefreshConfig deviceAutoRefreshConfig;
};

/** Upgrade mode and time window of a device. */
struct DeviceUpgradeConfig : IInboundData
{
    MESSAGE(DeviceUpgradeConfig, "deviceUpgradeConfig")

    std::int32_t mode = 0;
    std::string beginTime;
    std::string endTime;
};

/** The reply with the upgrade mode and time window of a device. */
struct DeviceUpgradeConfigData : IReturnData
{
    MESSAGE_FIELDS(DeviceUpgradeConfigData)

    DeviceUpgradeConfig deviceUpgradeConfig;
};

} // namespace protocol
