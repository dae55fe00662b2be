#include "CaptureCapability.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ResolutionE::fields(Fields& f) { f("resolutionName", resolutionName)("index", index); }

void ManualCapture::fields(Fields& f) { f("ResolutionEntry", ResolutionEntry)("picQuality", picQuality); }

void JpegCaptureAbility::fields(Fields& f)
{
    f("isSupportSnapshot", isSupportSnapshot)("channelNO", channelNO)("ManualCapture", ManualCapture);
}

void IntervalTimeList::fields(Fields& f) { f("size", size)("intervalTime", intervalTime); }

void JpegParam::fields(Fields& f) { f("picSize", picSize)("picQuality", picQuality); }

void ContinuousShootCfg::fields(Fields& f)
{
    f("enabled", enabled)("relatedDriveWay", relatedDriveWay)("snapTimes", snapTimes);
    f("snapWaitTime", snapWaitTime)("IntervalTimeList", IntervalTimeList)("JpegParam", JpegParam);
}

} // namespace protocol
