#pragma once

#include "protocol/alarm/FaceContrast.h"
#include "protocol/alarm/PeopleCounting.h"
#include "protocol/alarm/Security.h"
#include "protocol/alarm/Target.h"
#include "protocol/alarm/Vehicle.h"
#include "protocol/alarm/ZeltoAlarm.h"
#include "protocol/alarm/ZeltoEvent.h"

namespace protocol
{

/** The cameras linked to an alarm. */
struct DevLinkCamera : IInboundData
{
    MESSAGE(DevLinkCamera, "DevLinkCamera")

    std::vector<std::string> CameraGuidList;
    std::int32_t FireScanWaitMode = 0;
};

/** The LFPD alarm data. */
struct LFPDAlarmInfo : IInboundData
{
    MESSAGE(LFPDAlarmInfo, "LFPD")

    std::string time;
    std::int32_t totalMatches = 0;
    std::string LFPDFacelibDataIndex;
};

/** Everything that one intelligent alarm reports. */
struct IntelAlarmInfoStruct : IInboundData
{
    MESSAGE(IntelAlarmInfoStruct, "IntelAlarmInfoStruct")

    std::string LinkageUid;
    IntelAlarmFaceContrastInfo FaceContrast;
    IntelVCASmartAlarm VCASmart;
    ZeltoworksInfo Zeltoworks;
    ZeltoAlarmInfo ZeltoworksEx;
    protocol::DevLinkCamera DevLinkCamera;
    LFPDAlarmInfo LFPD;
    CameraGroupPeopleCount CameraGroupPeopleCounting;
    protocol::SecurityCheckInfo SecurityCheckInfo;
    protocol::MetalDetection MetalDetection;
    protocol::SecurityPeopleDetection SecurityPeopleDetection;
    VisiblePackageEventInfo visiblePackageEvent;
    SecurityFaceCapture faceCapture;
    std::vector<IntelAlarmFaceInfo> IntelAlarmFaceInfoList;
    std::vector<IntelAlarmHumanInfo> IntelAlarmHumanInfoList;
    std::vector<IntelAlarmNonMotorInfo> IntelAlarmNonMotorInfoList;
    std::vector<IntelAlarmVehicleInfo> IntelAlarmVehicleInfoList;
    std::vector<IntelAlarmMEFInfo> IntelAlarmMEFInfoList;
};

} // namespace protocol
