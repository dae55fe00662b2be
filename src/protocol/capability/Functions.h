#pragma once

#include "protocol/access/Leaves.h"

namespace protocol
{

/** Which functions of local controllers a device offers. */
struct LocalController : IInboundData
{
    MESSAGE(LocalController, "LocalController")

    std::string isSupportLocalControllerManage;
    std::string isSupportLocalControllerControl;
};

LEAF(CharacterType, "characterType", OptionLeaf)

/** How the numbers of persons may look. */
struct EmployeeNoInfoCap : IInboundData
{
    MESSAGE(EmployeeNoInfoCap, "EmployeeNoInfo")

    EmployeeNoCap employeeNo;
    CharacterType characterType;
    std::string isSupportCompress;
};

/** Which access-control functions a device offers. Each answer is the text that the device sent. */
struct AccessControl : IInboundData
{
    MESSAGE(AccessControl, "AccessControl")

    std::string isSupportWiegandCfg;
    std::string isSupportModuleStatus;
    std::string isSupportSNAPConfig;
    protocol::LocalController LocalController;
    std::string isSupportUSBManage;
    std::vector<std::string> isSupportLadderControlRelay;
    std::string isSupportIdentityTerminal;
    std::string isSupportDepartmentParam;
    std::string isSupportSchedulePlan;
    std::string isSupportAttendanceRule;
    std::string isSupportOrdinaryClass;
    std::string isSupportWorkingClass;
    std::string isSupportAttendanceHolidayGroup;
    std::string isSupportAttendanceHolidayPlan;
    std::string isSupportWiegandRuleCfg;
    std::string isSupportM1CardEncryptCfg;
    std::string isSupportDeployInfo;
    std::string isSupportSubmarineBack;
    std::string isSupportSubmarineBackHostInfo;
    std::string isSupportStartReaderInfo;
    std::string isSupportSubmarineBackReader;
    std::string isSupportServerDevice;
    std::string isSupportReaderAcrossHost;
    std::string isSupportClearCardRecord;
    std::string isSupportSubmarineBackMode;
    std::string isSupportClearSubmarineBack;
    std::string isSupportRemoteControlDoor;
    std::string isSupportUserInfo;
    EmployeeNoInfoCap EmployeeNoInfo;
    std::string isSupportCardInfo;
    std::string isSupportFDLib;
    std::string isSupportUserInfoDetailDelete;
    std::string isSupportAuthCodeInfo;
    std::string isSupportFingerPrintCfg;
    std::string isSupportFingerPrintDelete;
    std::string isSupportCaptureFingerPrint;
    std::string isSupportDoorStatusWeekPlanCfg;
    std::string isSupportVerifyWeekPlanCfg;
    std::string isSupportCardRightWeekPlanCfg;
    std::string isSupportChannelControllerCfg;
    std::string isSupportDoorStatusHolidayPlanCfg;
    std::string isSupportVerifyHolidayPlanCfg;
    std::string isSupportCardRightHolidayPlanCfg;
    std::string isSupportDoorStatusHolidayGroupCfg;
    std::string isSupportVerifyHolidayGroupCfg;
    std::string isSupportUserRightHolidayGroupCfg;
    std::string isSupportDoorStatusPlanTemplate;
    std::string isSupportVerifyPlanTemplate;
    std::string isSupportUserRightPlanTemplate;
    std::string isSupportDoorStatusPlan;
    std::string isSupportCardReaderPlan;
    std::string isSupportClearPlansCfg;
    std::string isSupportRemoteControlBuzzer;
    std::string isSupportEventCardLinkageCfg;
    std::string isSupportClearEventCardLinkageCfg;
    std::string isSupportAcsEvent;
    std::string isSupportAcsEventTotalNum;
    std::string isSupportEventOptimizationCfg;
    std::string isSupportAcsWorkStatus;
    std::string isSupportDoorCfg;
    std::string isSupportCardReaderCfg;
    std::string isSupportAcsCfg;
    std::string isSupportGroupCfg;
    std::string isSupportClearGroupCfg;
    std::string isSupportMultiCardCfg;
    std::string isSupportMultiDoorInterLockCfg;
    std::string isSupportAntiSneakCfg;
    std::string isSupportCardReaderAntiSneakCfg;
    std::string isSupportClearAntiSneakCfg;
    std::string isSupportClearAntiSneak;
    std::string isSupportSmsRelativeParam;
    std::string isSupportPhoneDoorRightCfg;
    std::string isSupportOSDPStatus;
    std::string isSupportOSDPModify;
    std::string isSupportCaptureFace;
    std::string isSupportCaptureInfraredFace;
    std::string isSupportFaceRecognizeMode;
    std::string isSupportAttendanceStatusModeCfg;
    std::string isSupportAttendanceStatusRuleCfg;
    std::string isSupportCaptureIrisData;
    std::string isSupportIrisInfo;
    std::string isSupportIrisCfg;
    std::string isSupportCaptureVP;
    std::string isSupportVoiceprintInfo;
    std::string isSupportVoiceprintRecognitionParam;
    std::string isSupportCustomPersonnelType;
    std::string isSupportCollectPPAndPV;
    std::string isSupportAddPPAndPV;
    std::string isSupportPPAndPVRecognitionParams;
};

} // namespace protocol
