#pragma once

#include "protocol/access/Leaves.h"

namespace protocol
{

LEAF(IntervalTime, "intervalTime", RangeLeaf)
LEAF(SnapWaitTime, "snapWaitTime", RangeLeaf)
LEAF(SnapTimes, "snapTimes", RangeLeaf)
LEAF(RelatedDriveWay, "relatedDriveWay", RangeLeaf)
LEAF(PicSize, "picSize", OptionLeaf)

/** One of the resolutions to choose from. */
struct ResolutionE : IInboundData
{
    MESSAGE(ResolutionE, "ResolutionE")

    std::string resolutionName;
    std::int32_t index = 0;
};

/** What a device accepts for a picture taken by hand. */
struct ManualCapture : IInboundData
{
    MESSAGE(ManualCapture, "ManualCapture")

    std::vector<ResolutionE> ResolutionEntry;
    PicQuality picQuality;
};

/** Whether and how a channel takes pictures. */
struct JpegCaptureAbility : IInboundData
{
    MESSAGE(JpegCaptureAbility, "JpegCaptureAbility")

    bool isSupportSnapshot = false;
    std::string channelNO;
    protocol::ManualCapture ManualCapture;
};

/** How many intervals there are between pictures, and their range. */
struct IntervalTimeList : IInboundData
{
    MESSAGE(IntervalTimeList, "IntervalTimeList")

    std::int32_t size = 0;
    IntervalTime intervalTime;
};

/** The sizes and qualities of a picture. */
struct JpegParam : IInboundData
{
    MESSAGE(JpegParam, "JpegParam")

    PicSize picSize;
    PicQuality picQuality;
};

/** What a device accepts for pictures in a row. */
struct ContinuousShootCfg : IInboundData
{
    MESSAGE(ContinuousShootCfg, "ContinuousShootCfg")

    Enabled enabled;
    RelatedDriveWay relatedDriveWay;
    SnapTimes snapTimes;
    SnapWaitTime snapWaitTime;
    protocol::IntervalTimeList IntervalTimeList;
    protocol::JpegParam JpegParam;
};

} // namespace protocol
