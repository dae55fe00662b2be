#include "IntelAlarm.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void DevLinkCamera::fields(Fields& f)
{
    f("CameraGuidList", CameraGuidList)("FireScanWaitMode", FireScanWaitMode);
}

void LFPDAlarmInfo::fields(Fields& f)
{
    f("totalMatches", totalMatches)("time", time)("LFPDFacelibDataIndex", LFPDFacelibDataIndex);
}

void IntelAlarmInfoStruct::fields(Fields& f)
{
    f("LinkageUid", LinkageUid)("FaceContrast", FaceContrast)("VCASmart", VCASmart);
    f("DevLinkCamera", DevLinkCamera)("Zeltoworks", Zeltoworks)("ZeltoworksEx", ZeltoworksEx)("LFPD", LFPD);
    f("CameraGroupPeopleCounting", CameraGroupPeopleCounting)("SecurityCheckInfo", SecurityCheckInfo);
    f("MetalDetection", MetalDetection)("SecurityPeopleDetection", SecurityPeopleDetection);
    f("visiblePackageEvent", visiblePackageEvent)("faceCapture", faceCapture);
    f("IntelAlarmFaceInfoList", IntelAlarmFaceInfoList)("IntelAlarmHumanInfoList", IntelAlarmHumanInfoList);
    f("IntelAlarmNonMotorInfoList", IntelAlarmNonMotorInfoList);
    f("IntelAlarmVehicleInfoList", IntelAlarmVehicleInfoList);
    f("IntelAlarmMEFInfoList", IntelAlarmMEFInfoList);
}

} // namespace protocol
