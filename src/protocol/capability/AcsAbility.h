#pragma once

#include "protocol/access/CaptureCapability.h"
#include "protocol/access/Elevator.h"
#include "protocol/access/EventLinkage.h"
#include "protocol/access/FaceCapability.h"
#include "protocol/access/FingerprintCapability.h"
#include "protocol/access/Leaves.h"
#include "protocol/access/PhoneLinkage.h"
#include "protocol/access/PictureCapability.h"
#include "protocol/access/RightPlan.h"
#include "protocol/capability/Card.h"
#include "protocol/capability/Door.h"
#include "protocol/capability/Group.h"
#include "protocol/capability/Interlock.h"
#include "protocol/capability/Plan.h"
#include "protocol/platform/SupportedFunctions.h"
#include "protocol/terminal/ExternalDevice.h"
#include "protocol/terminal/Host.h"
#include "protocol/terminal/HostSwitches.h"
#include "protocol/terminal/Passage.h"
#include "protocol/terminal/ReaderSettings.h"
#include "protocol/terminal/Terminal.h"
#include "protocol/terminal/WorkStatus.h"

namespace protocol
{

LEAF(ChannelControllerNo, "channelControllerNo", RangeLeaf)
LEAF(SimulateDoorNo, "simulateDoorNo", RangeLeaf)
LEAF(CaseSensorNo, "caseSensorNo", RangeLeaf)
LEAF(GateOpenDirectionNum, "gateOpenDirectionNum", OptionLeaf)

/** All that an access-control device accepts, area by area. */
struct AcsAbility : IInboundData
{
    MESSAGE(AcsAbility, "AcsAbility")

    ChannelControllerNo channelControllerNo;
    DoorNoCap doorNo;
    SimulateDoorNo simulateDoorNo;
    CardReaderNo cardReaderNo;
    CardReaderList listCardReaderNo;
    CaseSensorNo caseSensorNo;
    GateOpenDirectionNum gateOpenDirectionNum;
    protocol::DoorStatusPlan DoorStatusPlan;
    protocol::CardReaderVerifyTypePlan CardReaderVerifyTypePlan;
    protocol::CardRightPlan CardRightPlan;
    DoorCap Door;
    PersonGroup Group;
    protocol::MultiCard MultiCard;
    protocol::Card Card;
    protocol::AntiSneak AntiSneak;
    protocol::MultiDoorInterlock MultiDoorInterlock;
    AcsWorkStatusCap AcsWorkStatus;
    protocol::CaseSensor CaseSensor;
    protocol::CardReaderCfg CardReaderCfg;
    protocol::AcsUpgrade AcsUpgrade;
    ClearAcsParam clearAcsParam;
    protocol::MultiHostAntiSneak MultiHostAntiSneak;
    protocol::AcsHostCfg AcsHostCfg;
    protocol::EventLinkage EventLinkage;
    protocol::FingerPrint FingerPrint;
    protocol::DelFingerPrint DelFingerPrint;
    protocol::SMS SMS;
    protocol::RealteUserInfo RealteUserInfo;
    protocol::ContinuousShootCfg ContinuousShootCfg;
    protocol::PictureCfg PictureCfg;
    protocol::ExternalDevCfg ExternalDevCfg;
    protocol::PersonnelChannelCfg PersonnelChannelCfg;
    protocol::PlatformVerifyCfg PlatformVerifyCfg;
    protocol::PersonStatisticsCfg PersonStatisticsCfg;
    protocol::ScreenDisplayCfg ScreenDisplayCfg;
    protocol::GateTimeCfg GateTimeCfg;
    SequenceNo sequenceNo;
    protocol::VerificationCode VerificationCode;
    protocol::CaptureFingerPrint CaptureFingerPrint;
    std::string LocalControllerStatus;
    std::string searchLocalController;
    ShowDeviceType showDeviceType;
    protocol::FaceParam FaceParam;
    protocol::CaptureFace CaptureFace;
    IsSupportGetRegisterInfo isSupportGetRegisterInfo;
    IsSupportGetDeviceEvent isSupportGetDeviceEvent;
    IsSupportDeployType isSupportDeployType;
    protocol::UploadRightControllerAudio UploadRightControllerAudio;
    protocol::DownloadRightControllerAudio DownloadRightControllerAudio;
    protocol::BlackListPictureParam BlackListPictureParam;
    protocol::IDBlackListParam IDBlackListParam;
    CheckFacePictureAbility CheckFacePicture;
    UserRightWeekPlanAbility UserRightWeekPlanCfg;
    bool isThroughDoorElevator = false;
    bool isDoorSecurityModule = false;
};

/** The same document as devices with floors and alarm inputs tell it; it leaves out gates and their terminals. */
struct CommonAcsAbility : IInboundData
{
    MESSAGE(CommonAcsAbility, "AcsAbility")

    ChannelControllerNo channelControllerNo;
    DoorNoCap doorNo;
    SimulateDoorNo simulateDoorNo;
    CardReaderNo cardReaderNo;
    CardReaderList listCardReaderNo;
    CaseSensorNo caseSensorNo;
    protocol::FloorRes FloorRes;
    std::int32_t alarmInNum = 0;
    std::int32_t alarmOutNum = 0;
    protocol::DoorStatusPlan DoorStatusPlan;
    protocol::CardReaderVerifyTypePlan CardReaderVerifyTypePlan;
    protocol::CardRightPlan CardRightPlan;
    DoorCap Door;
    PersonGroup Group;
    protocol::MultiCard MultiCard;
    protocol::Card Card;
    protocol::AntiSneak AntiSneak;
    protocol::MultiDoorInterlock MultiDoorInterlock;
    AcsWorkStatusCap AcsWorkStatus;
    protocol::CaseSensor CaseSensor;
    protocol::CardReaderCfg CardReaderCfg;
    protocol::AcsUpgrade AcsUpgrade;
    ClearAcsParam clearAcsParam;
    protocol::MultiHostAntiSneak MultiHostAntiSneak;
    protocol::AcsHostCfg AcsHostCfg;
    protocol::EventLinkage EventLinkage;
    protocol::FingerPrint FingerPrint;
    protocol::DelFingerPrint DelFingerPrint;
    protocol::SMS SMS;
    protocol::RealteUserInfo RealteUserInfo;
    protocol::ContinuousShootCfg ContinuousShootCfg;
    SequenceNo sequenceNo;
    protocol::CaptureFingerPrint CaptureFingerPrint;
    ShowDeviceType showDeviceType;
    protocol::FaceParam FaceParam;
    protocol::CaptureFace CaptureFace;
    IsSupportGetRegisterInfo isSupportGetRegisterInfo;
    IsSupportGetDeviceEvent isSupportGetDeviceEvent;
    protocol::BlackListPictureParam BlackListPictureParam;
    protocol::SupportedFunc SupportedFunc;
    CheckFacePictureAbility CheckFacePicture;
    protocol::ExternalDevCfg ExternalDevCfg;
    bool isSupportUserInfo = false;
    bool isSupportChannelControllerCfg = false;
    bool isSupportCustomPersonnelType = false;
    bool isSupportDoorSecurityModule = false;
    UserRightWeekPlanAbility UserRightWeekPlanCfg;
};

} // namespace protocol
