#include "Security.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void GoodsInfo::fields(Fields& f)
{
    f("TargetID", TargetID)("DangerousGoodsType", DangerousGoodsType)("Confidence", Confidence);
    f("rect", rect);
}

void StatusInfo::fields(Fields& f) { f("Status", Status)("StatusType", StatusType); }

void SecurityCheckStatus::fields(Fields& f) { f("StatusInfo", StatusInfo); }

void SecurityCheckInfo::fields(Fields& f)
{
    f("time", time)("DeviceGuid", DeviceGuid)("channelID", channelID);
    f("DangerousGoodsNum", DangerousGoodsNum)("securityCheckingId", securityCheckingId);
    f("resultSecurityCheckingId", resultSecurityCheckingId)("visualAngleType", visualAngleType);
    f("SecurityCheckStatus", SecurityCheckStatus)("GoodsInfo", GoodsInfo)("faceUUIDList", faceUUIDList);
    f("visiblePackageIDList", visiblePackageIDList);
}

void MetalDetection::fields(Fields& f)
{
    f("time", time)("DeviceGuid", DeviceGuid)("MetalDetectionNum", MetalDetectionNum);
}

void SecurityPeopleDetection::fields(Fields& f)
{
    f("time", time)("DeviceGuid", DeviceGuid)("EnterNum", EnterNum)("LeaveNum", LeaveNum);
}

void VisiblePackageEventInfo::fields(Fields& f)
{
    f("time", time)("DeviceGuid", DeviceGuid)("channelID", channelID)("visiblePackageID", visiblePackageID);
}

void SecurityFaceCaptureInfo::fields(Fields& f) { f("uid", uid); }

void FaceCaptureXUUIDInfo::fields(Fields& f) { f("xUid", xUid); }

void SecurityFaceCapture::fields(Fields& f)
{
    f("time", time)("channelID", channelID)("DeviceGuid", DeviceGuid)("faceCaptureList", faceCaptureList);
    f("faceCaptureXUidList", faceCaptureXUidList);
}

} // namespace protocol
