#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** How a device lets others in: its authentication modes and which services are on. */
struct DeviceSecurityConfig : IInboundData
{
    MESSAGE(DeviceSecurityConfig, "deviceSecurityConfigReq")

    std::int32_t commMode = 0;
    std::int32_t webAuthen = 0;
    std::int32_t rtspAuthen = 0;
    bool telnetServerEnabled = false;
    bool sshServerEnabled = false;
    bool loginLockEnabled = false;
    bool streamEncryption = false;
    bool antiAttack = false;
};

/** The clock of a device. */
struct DeviceTimeConfig : IInboundData
{
    MESSAGE(DeviceTimeConfig, "deviceTimeConfigReq")

    std::int32_t year = 0;
    std::int32_t month = 0;
    std::int32_t day = 0;
    std::int32_t hour = 0;
    std::int32_t minute = 0;
    std::int32_t second = 0;
};

/** Which entries of a device's log to look for. */
struct DeviceLogQueryCondition : IInboundData
{
    MESSAGE(DeviceLogQueryCondition, "deviceLogQueryCondition")

    std::int32_t queryMode = 0;
    std::int32_t majorType = 0;
    std::int32_t minorType = 0;
    std::int32_t startTime = 0;
    std::int32_t endTime = 0;
};

/** One entry of a device's log. */
struct DeviceLogQueryResult : IReturnData
{
    MESSAGE_FIELDS(DeviceLogQueryResult)

    std::int32_t logTime = 0;
    std::int32_t majorType = 0;
    std::int32_t minorType = 0;
    std::string panelUser;
    std::string netUser;
    std::string remoteAddress;
    std::string logDetails;
};

/** The reply that carries one log entry. */
struct DeviceLogQueryResultData : IReturnData
{
    MESSAGE_FIELDS(DeviceLogQueryResultData)

    DeviceLogQueryResult deviceLogQueryResult;
};

} // namespace protocol
