#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Asks how many events there are of a kind, time, person or range of serial numbers. */
struct AcsEventTotalNumCond : IInboundData
{
    MESSAGE(AcsEventTotalNumCond, "AcsEventTotalNumCond")

    std::int32_t major_ = 0;
    std::int32_t minor_ = 0;
    std::string startTime;
    std::string endTime;
    std::string cardNo;
    std::string name;
    bool picEnable = false;
    std::int32_t beginSerialNo = 0;
    std::int32_t endSerialNo = 0;
    std::string employeeNoString;
};

/** The number of events. */
struct AcsEventTotalNum : IReturnData
{
    MESSAGE_FIELDS(AcsEventTotalNum)

    std::int32_t totalNum = 0;
};

/** The answer to AcsEventTotalNumCond. */
struct AcsEventTotalNumData : IReturnData
{
    MESSAGE_FIELDS(AcsEventTotalNumData)

    protocol::AcsEventTotalNum AcsEventTotalNum;
};

} // namespace protocol
