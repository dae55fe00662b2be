#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Room address: period, building, unit, floor and room numbers. */
struct RoomNo : IInboundData
{
    MESSAGE(RoomNo, "roomNo")

    std::int32_t period = 0;
    std::int32_t buildingNo = 0;
    std::int32_t unitNo = 0;
    std::int32_t floorNo = 0;
    std::int32_t roomNo = 0;
};

/** Intercom control request for a room. */
struct IntercomControl : IInboundData
{
    MESSAGE(IntercomControl, "intercomControl")

    std::int32_t controlMode = 0;
    std::int32_t cmdType = 0;
    std::string sessionID;
    RoomNo roomNo;
};

/** Arming status of an intercom. */
struct IntercomStatusRsp : IReturnData
{
    MESSAGE_FIELDS(IntercomStatusRsp)

    std::string armStatus;
};

/** The reply with the intercom status. */
struct IntercomStatusRspData : IReturnData
{
    MESSAGE_FIELDS(IntercomStatusRspData)

    protocol::IntercomStatusRsp IntercomStatusRsp;
};

} // namespace protocol
