#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** How one channel of a device is doing. */
struct ChanStatus : IInboundData
{
    MESSAGE(ChanStatus, "ChanStatus")

    std::int32_t chanNo = 0;
    std::string name;
    std::int32_t enable = -1;
    bool online = false;
    bool record = false;
    std::int32_t recordStatus = 0;
    bool signal = false;
    std::int32_t linkNum = 0;
    std::int32_t bitRate = 0;
};

/** How the channels of a device are doing. */
struct ChanStatusList : IInboundData
{
    MESSAGE(ChanStatusList, "ChanStatusList")

    std::vector<protocol::ChanStatus> ChanStatus;
};

} // namespace protocol
