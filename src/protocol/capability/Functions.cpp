#include "Functions.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void LocalController::fields(Fields& f)
{
    f("isSupportLocalControllerManage", isSupportLocalControllerManage);
    f("isSupportLocalControllerControl", isSupportLocalControllerControl);
}

void EmployeeNoInfoCap::fields(Fields& f)
{
    f("employeeNo", employeeNo)("characterType", characterType)("isSupportCompress", isSupportCompress);
}

void AccessControl::fields(Fields& f)
{
    f("isSupportWiegandCfg", isSupportWiegandCfg)("isSupportModuleStatus", isSupportModuleStatus);
    f("isSupportSNAPConfig", isSupportSNAPConfig)("LocalController", LocalController);
    f("isSupportUSBManage", isSupportUSBManage)("isSupportLadderControlRelay", isSupportLadderControlRelay);
    f("isSupportIdentityTerminal", isSupportIdentityTerminal);
    f("isSupportDepartmentParam", isSupportDepartmentParam)("isSupportSchedulePlan", isSupportSchedulePlan);
    f("isSupportAttendanceRule", isSupportAttendanceRule)("isSupportOrdinaryClass", isSupportOrdinaryClass);
    f("isSupportWorkingClass", isSupportWorkingClass);
    f("isSupportAttendanceHolidayGroup", isSupportAttendanceHolidayGroup);
    f("isSupportAttendanceHolidayPlan", isSupportAttendanceHolidayPlan);
    f("isSupportWiegandRuleCfg", isSupportWiegandRuleCfg);
    f("isSupportM1CardEncryptCfg", isSupportM1CardEncryptCfg)("isSupportDeployInfo", isSupportDeployInfo);
    f("isSupportSubmarineBack", isSupportSubmarineBack);
    f("isSupportSubmarineBackHostInfo", isSupportSubmarineBackHostInfo);
    f("isSupportStartReaderInfo", isSupportStartReaderInfo);
    f("isSupportSubmarineBackReader", isSupportSubmarineBackReader);
    f("isSupportServerDevice", isSupportServerDevice);
    f("isSupportReaderAcrossHost", isSupportReaderAcrossHost);
    f("isSupportClearCardRecord", isSupportClearCardRecord);
    f("isSupportSubmarineBackMode", isSupportSubmarineBackMode);
    f("isSupportClearSubmarineBack", isSupportClearSubmarineBack);
    f("isSupportRemoteControlDoor", isSupportRemoteControlDoor)("isSupportUserInfo", isSupportUserInfo);
    f("EmployeeNoInfo", EmployeeNoInfo)("isSupportCardInfo", isSupportCardInfo);
    f("isSupportFDLib", isSupportFDLib)("isSupportUserInfoDetailDelete", isSupportUserInfoDetailDelete);
    f("isSupportAuthCodeInfo", isSupportAuthCodeInfo)("isSupportFingerPrintCfg", isSupportFingerPrintCfg);
    f("isSupportFingerPrintDelete", isSupportFingerPrintDelete);
    f("isSupportCaptureFingerPrint", isSupportCaptureFingerPrint);
    f("isSupportDoorStatusWeekPlanCfg", isSupportDoorStatusWeekPlanCfg);
    f("isSupportVerifyWeekPlanCfg", isSupportVerifyWeekPlanCfg);
    f("isSupportCardRightWeekPlanCfg", isSupportCardRightWeekPlanCfg);
    f("isSupportChannelControllerCfg", isSupportChannelControllerCfg);
    f("isSupportDoorStatusHolidayPlanCfg", isSupportDoorStatusHolidayPlanCfg);
    f("isSupportVerifyHolidayPlanCfg", isSupportVerifyHolidayPlanCfg);
    f("isSupportCardRightHolidayPlanCfg", isSupportCardRightHolidayPlanCfg);
    f("isSupportDoorStatusHolidayGroupCfg", isSupportDoorStatusHolidayGroupCfg);
    f("isSupportVerifyHolidayGroupCfg", isSupportVerifyHolidayGroupCfg);
    f("isSupportUserRightHolidayGroupCfg", isSupportUserRightHolidayGroupCfg);
    f("isSupportDoorStatusPlanTemplate", isSupportDoorStatusPlanTemplate);
    f("isSupportVerifyPlanTemplate", isSupportVerifyPlanTemplate);
    f("isSupportUserRightPlanTemplate", isSupportUserRightPlanTemplate);
    f("isSupportDoorStatusPlan", isSupportDoorStatusPlan);
    f("isSupportCardReaderPlan", isSupportCardReaderPlan)("isSupportClearPlansCfg", isSupportClearPlansCfg);
    f("isSupportRemoteControlBuzzer", isSupportRemoteControlBuzzer);
    f("isSupportEventCardLinkageCfg", isSupportEventCardLinkageCfg);
    f("isSupportClearEventCardLinkageCfg", isSupportClearEventCardLinkageCfg);
    f("isSupportAcsEvent", isSupportAcsEvent)("isSupportAcsEventTotalNum", isSupportAcsEventTotalNum);
    f("isSupportEventOptimizationCfg", isSupportEventOptimizationCfg);
    f("isSupportAcsWorkStatus", isSupportAcsWorkStatus)("isSupportDoorCfg", isSupportDoorCfg);
    f("isSupportCardReaderCfg", isSupportCardReaderCfg)("isSupportAcsCfg", isSupportAcsCfg);
    f("isSupportGroupCfg", isSupportGroupCfg)("isSupportClearGroupCfg", isSupportClearGroupCfg);
    f("isSupportMultiCardCfg", isSupportMultiCardCfg);
    f("isSupportMultiDoorInterLockCfg", isSupportMultiDoorInterLockCfg);
    f("isSupportAntiSneakCfg", isSupportAntiSneakCfg);
    f("isSupportCardReaderAntiSneakCfg", isSupportCardReaderAntiSneakCfg);
    f("isSupportClearAntiSneakCfg", isSupportClearAntiSneakCfg);
    f("isSupportClearAntiSneak", isSupportClearAntiSneak);
    f("isSupportSmsRelativeParam", isSupportSmsRelativeParam);
    f("isSupportPhoneDoorRightCfg", isSupportPhoneDoorRightCfg)("isSupportOSDPStatus", isSupportOSDPStatus);
    f("isSupportOSDPModify", isSupportOSDPModify)("isSupportCaptureFace", isSupportCaptureFace);
    f("isSupportCaptureInfraredFace", isSupportCaptureInfraredFace);
    f("isSupportFaceRecognizeMode", isSupportFaceRecognizeMode);
    f("isSupportAttendanceStatusModeCfg", isSupportAttendanceStatusModeCfg);
    f("isSupportAttendanceStatusRuleCfg", isSupportAttendanceStatusRuleCfg);
    f("isSupportCaptureIrisData", isSupportCaptureIrisData)("isSupportIrisInfo", isSupportIrisInfo);
    f("isSupportIrisCfg", isSupportIrisCfg)("isSupportCaptureVP", isSupportCaptureVP);
    f("isSupportVoiceprintInfo", isSupportVoiceprintInfo);
    f("isSupportVoiceprintRecognitionParam", isSupportVoiceprintRecognitionParam);
    f("isSupportCustomPersonnelType", isSupportCustomPersonnelType);
    f("isSupportCollectPPAndPV", isSupportCollectPPAndPV)("isSupportAddPPAndPV", isSupportAddPPAndPV);
    f("isSupportPPAndPVRecognitionParams", isSupportPPAndPVRecognitionParams);
}

} // namespace protocol
