#include "Records.h"
#include "protocol/alarm/Audio.h"
#include "protocol/alarm/Comparison.h"
#include "protocol/alarm/Environment.h"
#include "protocol/alarm/FaceContrast.h"
#include "protocol/alarm/Gas.h"
#include "protocol/alarm/IntelAlarm.h"
#include "protocol/alarm/PeopleCounting.h"
#include "protocol/alarm/Picture.h"
#include "protocol/alarm/Security.h"
#include "protocol/alarm/Target.h"
#include "protocol/alarm/Vehicle.h"
#include "protocol/alarm/ZeltoAlarm.h"
#include "protocol/alarm/ZeltoAlert.h"
#include "protocol/alarm/ZeltoEvent.h"
#include "protocol/alarm/ZeltoStatistic.h"
#include "protocol/alarm/ZeltoTarget.h"

namespace protocol
{

RECORDS(ZeltoKwsWuw, ZeltoAudioInfo, ZeltoDotMatrixInfo, CmpResultRegion, CmpResultTarget, CmpLibInfo,
        CmpCustomInfo, CmpInfo, CmpResult, WaterQualityAlarm, WaterQualityDataUpload,
        WaterQualityDetectionInfo, WaterLevelInfo, WaterLevelDetectionInfo, VegetationDetectionInfo,
        ExtendInfo, IntelAlarmPeopleInfo, IntelAlarmFaceContrastInfo, IntelVCASmartAlarm,
        DangerousGasRealTimeData, GPSInfo, AlarmRegionList, GasIntensityException, GasExceptionInfo,
        DevLinkCamera, LFPDAlarmInfo, IntelAlarmInfoStruct, DirectionCount, GenderCount, AgeGroupCount,
        GenderAgeGroupCount, CameraGroupPeopleCount, PictureRect, AlarmRegionPoint, AlarmPictureInfo,
        GoodsInfo, StatusInfo, SecurityCheckStatus, SecurityCheckInfo, MetalDetection,
        SecurityPeopleDetection, VisiblePackageEventInfo, SecurityFaceCaptureInfo, FaceCaptureXUUIDInfo,
        SecurityFaceCapture, IntelAlarmFaceInfo, IntelAlarmHumanInfo, IntelAlarmNonMotorInfo,
        IntelAlarmMEFInfo, IntelAlarmVehicleInfo, AlarmPolygonPoint, ZeltoFaceAttribute, ZeltoCmpResultInfo,
        ZeltoCmpResult, ZeltoStateInfo, ZeltoTargetInfo, ZeltoRuleInfo, ZeltoAlarmInfo, AlertInfoRegion,
        AlertInfoTarget, AlertInfoRuleInfo, BaseIdInfo, AlertInfoUniteInfo, AlertsInfo, ZeltoEvent,
        ZeltoworksInfo, StatInfoRegionCount, StatInfopdcCount, StatInfoStatParam, StatInfo, TargetObj,
        TargetClassify, TargetOCRClassify, TargetFaceCmpCustomInfo, TargetFaceCmpInfo, TargetFaceCmp,
        AIFaceAttribute, TargetProp, ZeltoTarget)

} // namespace protocol
