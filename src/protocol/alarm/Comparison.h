#pragma once

#include "protocol/alarm/Picture.h"

namespace protocol
{

/** Where the target was seen. */
struct CmpResultRegion : IInboundData
{
    MESSAGE(CmpResultRegion, "CmpResultRegion")

    PictureRect rect;
    std::vector<AlarmRegionPoint> polygon;
};

/** The target that was compared. */
struct CmpResultTarget : IInboundData
{
    MESSAGE(CmpResultTarget, "CmpResultTarget")

    std::string modelID;
    std::int32_t id = -1;
    std::int32_t type = -1;
    CmpResultRegion region;
};

/** The library a candidate was found in. */
struct CmpLibInfo : IInboundData
{
    MESSAGE(CmpLibInfo, "CmpLibInfo")

    std::int32_t libThr = -1;
    std::string libName;
    std::string libIndex;
};

/** One custom name and value pair of a candidate. */
struct CmpCustomInfo : IInboundData
{
    MESSAGE(CmpCustomInfo, "CmpCustomInfo")

    std::string customName;
    std::string customValue;
};

/** One candidate of a comparison. */
struct CmpInfo : IInboundData
{
    MESSAGE(CmpInfo, "CmpInfo")

    std::string objName;
    std::int32_t similarity = -1;
    CmpLibInfo libInfo;
    std::vector<CmpCustomInfo> customInfo;
};

/** One comparison result. */
struct CmpResult : IInboundData
{
    MESSAGE(CmpResult, "CmpResult")

    CmpResultTarget target;
    std::int32_t ruleID = -1;
    std::int32_t status = -1;
    std::vector<CmpInfo> cmpInfo;
};

} // namespace protocol
