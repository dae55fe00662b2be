#pragma once

#include "protocol/device/Resources.h"

namespace protocol
{

/** The door command request. */
struct DoorControl : ResourceCommand
{
    using ResourceCommand::ResourceCommand;
    const char* GetName() const override { return "doorControl"; }
    bool Validate(std::string& error) const override;
};

/** The result for one door. */
struct DoorControlResult : ResourceResult
{
    using ResourceResult::ResourceResult;
};

/** The results of a door command, one for each door. */
struct DoorControlRsp : IReturnData
{
    MESSAGE_FIELDS(DoorControlRsp)

    std::vector<DoorControlResult> doorControlResultList;
};

/** The door command reply. */
struct DoorControlRspData : IReturnData
{
    MESSAGE_FIELDS(DoorControlRspData)

    DoorControlRsp doorControlRsp;
};

/** The resource command request. */
struct ResourceControl : IInboundData
{
    MESSAGE(ResourceControl, "ResourceControl")

    std::int32_t resourceNo = 0;
    std::string command;
    std::int32_t recvTimeOut = 0;
};

/** The range of door numbers. */
struct DoorNo : IInboundData
{
    MESSAGE(DoorNo, "doorNo")

    std::int32_t min = 0;
    std::int32_t max = 0;
};

/** The commands the device accepts. */
struct Cmd : IInboundData
{
    MESSAGE(Cmd, "cmd")

    std::string opt;
};

/** The door remote-control capability. */
struct RemoteControlDoor : IInboundData
{
    MESSAGE(RemoteControlDoor, "RemoteControlDoor")

    DoorNo doorNo;
    Cmd cmd;
};

} // namespace protocol
