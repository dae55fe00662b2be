#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** The count of targets in a region with the region's density. */
struct StatInfoRegionCount : IInboundData
{
    MESSAGE(StatInfoRegionCount, "StatInfoRegionCount")

    std::int32_t targetNum = -1;
    std::int32_t densityLevel = -1;
    std::int32_t densityRatio = -1;
};

/** The numbers of targets that left and entered. */
struct StatInfopdcCount : IInboundData
{
    MESSAGE(StatInfopdcCount, "StatInfopdcCount")

    std::int32_t leaveNum = -1;
    std::int32_t enterNum = -1;
};

/** The parameters of a statistic. */
struct StatInfoStatParam : IInboundData
{
    MESSAGE(StatInfoStatParam, "StatInfoStatParam")

    StatInfoRegionCount regionCount;
    StatInfopdcCount pdcCount;
};

/** One statistic of an open-platform event. */
struct StatInfo : IInboundData
{
    MESSAGE(StatInfo, "StatInfo")

    std::int32_t ruleID = -1;
    std::int32_t statType = -1;
    StatInfoStatParam statParam;
};

} // namespace protocol
