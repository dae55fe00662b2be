#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Command for the listed relays. */
struct RelayControl : IInboundData
{
    MESSAGE(RelayControl, "relayControl")

    std::string cmd;
    std::vector<std::int32_t> noList;

    bool Validate(std::string& error) const override;
};

/** Result of the command for one relay. */
struct RelayControlResult : IReturnData
{
    MESSAGE_FIELDS(RelayControlResult)

    std::int32_t no = 0;
    std::string code;
};

/** The results of a relay command, one for each relay. */
struct RelayControlRsp : IReturnData
{
    MESSAGE_FIELDS(RelayControlRsp)

    std::vector<RelayControlResult> relayControlResultList;
};

/** The relay command reply. */
struct RelayControlRspData : IReturnData
{
    MESSAGE_FIELDS(RelayControlRspData)

    RelayControlRsp relayControlRsp;
};

/** Asks for the status of the listed relays. */
struct RelayStatusReq : IInboundData
{
    MESSAGE(RelayStatusReq, "relayStatusReq")

    std::vector<std::int32_t> noList;
};

/** Status of one relay. */
struct RelayStatus : IReturnData
{
    MESSAGE_FIELDS(RelayStatus)

    std::int32_t no = 0;
    std::string name;
    std::string status;
    std::string linkageStatus;
};

/** The status of the relays asked about. */
struct RelayStatusRsp : IReturnData
{
    MESSAGE_FIELDS(RelayStatusRsp)

    std::vector<RelayStatus> relayStatusList;
};

/** The relay status reply. */
struct RelayStatusRspData : IReturnData
{
    MESSAGE_FIELDS(RelayStatusRspData)

    RelayStatusRsp relayStatusRsp;
};

} // namespace protocol
