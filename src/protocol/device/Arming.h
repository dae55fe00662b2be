#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Arming state of one device. */
struct DeviceGuardState : IReturnData
{
    MESSAGE_FIELDS(DeviceGuardState)

    std::string guid;
    std::string name;
    std::int32_t deviceCategory = 0;
    bool autoGuard = false;
    bool guard = false;
    std::string code;
};

/** The reply with the arming states. */
struct DeviceGuardStateListData : IReturnData
{
    MESSAGE_FIELDS(DeviceGuardStateListData)

    std::vector<DeviceGuardState> deviceGuardStateList;
};

/** Arming order for one device. */
struct Guard : IInboundData
{
    MESSAGE(Guard, "guard")

    std::string deviceGuid;
    bool autoGuard = false;
};

/** Request carrying arming orders. */
struct DeviceGuard : IInboundData
{
    MESSAGE(DeviceGuard, "deviceGuard")

    std::vector<Guard> guardList;
};

/** Outcome of the arming order for one device. */
struct GuardResult : IReturnData
{
    MESSAGE_FIELDS(GuardResult)

    std::string deviceGuid;
    bool guard = false;
    std::string errorCode;
};

/** The reply with the arming outcomes. */
struct GuardResultListData : IReturnData
{
    MESSAGE_FIELDS(GuardResultListData)

    std::vector<GuardResult> guardResultList;
};

} // namespace protocol
