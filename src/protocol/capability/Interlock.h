#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** The limits of doors that open only while the others are shut. */
struct MultiDoorInterlock : IInboundData
{
    MESSAGE(MultiDoorInterlock, "MultiDoorInterlock")

    std::int32_t maxMultiDoorInterlockGroup = 0;
    std::int32_t maxInterlockDoorNum = 0;
    std::int32_t minDelayTime = 0;
    std::int32_t maxDelayTime = 0;
};

/** Where the watch against entering twice on one card can begin. */
struct AntiSneak : IInboundData
{
    MESSAGE(AntiSneak, "AntiSneak")

    std::string startCardReaderNo;
};

} // namespace protocol
