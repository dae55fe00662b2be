#include "AcsAbility.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void AcsAbility::fields(Fields& f)
{
    f("channelControllerNo", channelControllerNo)("doorNo", doorNo)("simulateDoorNo", simulateDoorNo);
    f("cardReaderNo", cardReaderNo)("listCardReaderNo", listCardReaderNo)("caseSensorNo", caseSensorNo);
    f("gateOpenDirectionNum", gateOpenDirectionNum)("DoorStatusPlan", DoorStatusPlan);
    f("CardReaderVerifyTypePlan", CardReaderVerifyTypePlan)("CardRightPlan", CardRightPlan)("Door", Door);
    f("Group", Group)("MultiCard", MultiCard)("Card", Card)("AntiSneak", AntiSneak);
    f("MultiDoorInterlock", MultiDoorInterlock)("AcsWorkStatus", AcsWorkStatus)("CaseSensor", CaseSensor);
    f("CardReaderCfg", CardReaderCfg)("AcsUpgrade", AcsUpgrade)("clearAcsParam", clearAcsParam);
    f("MultiHostAntiSneak", MultiHostAntiSneak)("AcsHostCfg", AcsHostCfg)("EventLinkage", EventLinkage);
    f("FingerPrint", FingerPrint)("DelFingerPrint", DelFingerPrint)("SMS", SMS);
    f("RealteUserInfo", RealteUserInfo)("ContinuousShootCfg", ContinuousShootCfg)("PictureCfg", PictureCfg);
    f("ExternalDevCfg", ExternalDevCfg)("PersonnelChannelCfg", PersonnelChannelCfg);
    f("PlatformVerifyCfg", PlatformVerifyCfg)("PersonStatisticsCfg", PersonStatisticsCfg);
    f("ScreenDisplayCfg", ScreenDisplayCfg)("GateTimeCfg", GateTimeCfg)("sequenceNo", sequenceNo);
    f("VerificationCode", VerificationCode)("CaptureFingerPrint", CaptureFingerPrint);
    f("LocalControllerStatus", LocalControllerStatus)("searchLocalController", searchLocalController);
    f("showDeviceType", showDeviceType)("FaceParam", FaceParam)("CaptureFace", CaptureFace);
    f("isSupportGetRegisterInfo", isSupportGetRegisterInfo);
    f("isSupportGetDeviceEvent", isSupportGetDeviceEvent)("isSupportDeployType", isSupportDeployType);
    f("UploadRightControllerAudio", UploadRightControllerAudio);
    f("DownloadRightControllerAudio", DownloadRightControllerAudio);
    f("BlackListPictureParam", BlackListPictureParam)("IDBlackListParam", IDBlackListParam);
    f("CheckFacePicture", CheckFacePicture)("UserRightWeekPlanCfg", UserRightWeekPlanCfg);
    f("isThroughDoorElevator", isThroughDoorElevator, TextFlag);
    f("isDoorSecurityModule", isDoorSecurityModule, TextFlag);
}

void CommonAcsAbility::fields(Fields& f)
{
    f("channelControllerNo", channelControllerNo)("doorNo", doorNo)("simulateDoorNo", simulateDoorNo);
    f("cardReaderNo", cardReaderNo)("listCardReaderNo", listCardReaderNo)("caseSensorNo", caseSensorNo);
    f("FloorRes", FloorRes)("alarmInNum", alarmInNum)("alarmOutNum", alarmOutNum);
    f("DoorStatusPlan", DoorStatusPlan)("CardReaderVerifyTypePlan", CardReaderVerifyTypePlan);
    f("CardRightPlan", CardRightPlan)("Door", Door)("Group", Group)("MultiCard", MultiCard)("Card", Card);
    f("AntiSneak", AntiSneak)("MultiDoorInterlock", MultiDoorInterlock)("AcsWorkStatus", AcsWorkStatus);
    f("CaseSensor", CaseSensor)("CardReaderCfg", CardReaderCfg)("AcsUpgrade", AcsUpgrade);
    f("clearAcsParam", clearAcsParam)("MultiHostAntiSneak", MultiHostAntiSneak)("AcsHostCfg", AcsHostCfg);
    f("EventLinkage", EventLinkage)("FingerPrint", FingerPrint)("DelFingerPrint", DelFingerPrint);
    f("SMS", SMS)("RealteUserInfo", RealteUserInfo)("ContinuousShootCfg", ContinuousShootCfg);
    f("sequenceNo", sequenceNo)("CaptureFingerPrint", CaptureFingerPrint)("showDeviceType", showDeviceType);
    f("FaceParam", FaceParam)("CaptureFace", CaptureFace);
    f("isSupportGetRegisterInfo", isSupportGetRegisterInfo);
    f("isSupportGetDeviceEvent", isSupportGetDeviceEvent)("BlackListPictureParam", BlackListPictureParam);
    f("SupportedFunc", SupportedFunc)("CheckFacePicture", CheckFacePicture);
    f("ExternalDevCfg", ExternalDevCfg)("isSupportUserInfo", isSupportUserInfo);
    f("isSupportChannelControllerCfg", isSupportChannelControllerCfg);
    f("isSupportCustomPersonnelType", isSupportCustomPersonnelType);
    f("isSupportDoorSecurityModule", isSupportDoorSecurityModule);
    f("UserRightWeekPlanCfg", UserRightWeekPlanCfg);
}

} // namespace protocol
