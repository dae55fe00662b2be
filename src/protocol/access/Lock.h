#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** The number of a lock. */
struct LockID : IInboundData
{
    MESSAGE(LockID, "lockID")

    std::int32_t min = 0;
    std::int32_t max = 0;
    std::string lockID;
};

/** The state of a lock. */
struct LockStatus : IInboundData
{
    MESSAGE(LockStatus, "lockStatus")

    std::string opt;
    std::string lockStatus;
};

/** A lock and its state. */
struct Node : IInboundData
{
    MESSAGE(Node, "node")

    LockID lockID;
    LockStatus lockStatus;
};

/** The lock whose state is told. */
struct LockStatusList : IInboundData
{
    MESSAGE(LockStatusList, "lockStatusList")

    Node node;
};

/** The state of a device with locks. */
struct WorkStatus : IInboundData
{
    MESSAGE(WorkStatus, "WorkStatus")

    LockStatusList lockStatusList;
};

/** Opens or closes a lock behind a gateway. */
struct RemoteControlGateway : IInboundData
{
    MESSAGE(RemoteControlGateway, "remoteControlGateway")

    std::int32_t command = 0;
    std::int32_t lockID = 0;
    std::int32_t lockType = 0;
    std::int32_t controlType = 0;
    std::int32_t gatewayIndex = 0;
};

} // namespace protocol
