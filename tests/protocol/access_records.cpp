#include "Records.h"
#include "protocol/access/Capture.h"
#include "protocol/access/CaptureCapability.h"
#include "protocol/access/Card.h"
#include "protocol/access/CardCapability.h"
#include "protocol/access/CardReader.h"
#include "protocol/access/Consumption.h"
#include "protocol/access/Credentials.h"
#include "protocol/access/Device.h"
#include "protocol/access/DownloadStatus.h"
#include "protocol/access/Elevator.h"
#include "protocol/access/Event.h"
#include "protocol/access/EventCapability.h"
#include "protocol/access/EventCount.h"
#include "protocol/access/EventLinkage.h"
#include "protocol/access/FaceCapability.h"
#include "protocol/access/FingerprintCapability.h"
#include "protocol/access/InterfaceLeaves.h"
#include "protocol/access/Leaves.h"
#include "protocol/access/Lock.h"
#include "protocol/access/MultiCard.h"
#include "protocol/access/Notice.h"
#include "protocol/access/Person.h"
#include "protocol/access/PersonCapability.h"
#include "protocol/access/PhoneLinkage.h"
#include "protocol/access/PictureCapability.h"
#include "protocol/access/RightPlan.h"
#include "protocol/access/Search.h"
#include "protocol/access/SearchConditions.h"
#include "protocol/access/WorkStatus.h"

namespace protocol
{

RECORDS(Action, CardReaderCfgPer, FingerStatus, FingerPrintProgress, FingerPrintDeleteProcess,
        CardReaderStatus, CredDownloadStatus, AcsEventTotalNumCond, AcsEventTotalNum, AcsEventTotalNumData,
        CardNoInfo, UserInfoSearchCond, EmployeeNoInfo, CardInfoSearchCond, SearchFaceByPer,
        ManualCaptureParam, PictureCondition, CheckPictureCfg, CheckFaceCfg, CheckPictureStatus,
        RemoteCaptureFaceDataCond, RemoteCaptureFingerDataCond, IntervalTime, SnapWaitTime, SnapTimes,
        RelatedDriveWay, PicSize, ResolutionE, ManualCapture, JpegCaptureAbility, IntervalTimeList, JpegParam,
        ContinuousShootCfg, AcsCardCfg, CardInfoCfg, CardInfoSearch, CommonCardInfoSearchCond,
        LeaderCardCapPer, CardTypeCapPer, SupportFunction, CardNoList, CardInfoSearchCondCapPer,
        CardInfoDelCondCapPer, CardInfoCapPer, ConsumeCardInfo, CardInfoList, ConsumeFaceInfo, FaceInfoList,
        UserInfoConsumeCfg, UserInfoConsumeSearch, FingerCfg, FingerPrintConfig, FingerPrintSearch,
        FaceParamDVR, FaceParamConfig, ClearCredInfo, LoginFailedInfo, DvrDeviceInfo, DvrDeviceCfgInfo,
        DvrDeviceInfoTotal, DevTime, OutDoorUnitInfo, IntercomParamConfig, MatchNode, GetAcsCap, CallLadder,
        KeyControl, AutoKey, LadderControlRelay, FloorRes, AcsEventCond, Info, AcsEventSearch,
        FaceTemperatureEventCond, QRCodeEventCond, IDCardInfoEventCond, SearchID, SearchResultPosition,
        StartTime, BeginSerialNo, EndSerialNo, EmployeeNoString, AcsEventCondCap, AcsEvent, AcsEventData,
        SupportMode, IsSupportMainDevBuzzer, IsSupportReaderBuzzer, IsSupportCapture, IsSupportAlarmOut,
        IsSupportDoor, IsSupportRecordVideo, IsSupportAlarmOutClose, IsSupportAlarmInSetup,
        IsSupportAlarmInClose, IsSupportMainDevStopBuzzer, IsSupportReaderStopBuzzer, AudioDisplayMode,
        AudioDisplayID, ReaderCapturePic, ReaderAlarmOutIDCap, AlarmOutCapJson, AlarmOutCloseCapJson,
        MasterAlarmOutNum, SlaveAlarmOutNum, ReaderCapturePicCapJson, ReaderAlarmOutCapJson, Event,
        EventLinkage, ChanCtrlEventLinkAbility, FaceID, FaceLen, FaceDataType, CaptureProgress,
        IsSupportFacePic, IsSupportFaceTemplate1, IsSupportFaceTemplate2, FaceParam, CaptureFace,
        FingerPrintLen, FingerPrintID, FingerNo, FingerPrintQuality, FingerType, CallbackMode, RecvStatus,
        LeaderFP, PictureType, IsSupportFingerData, IsSupportFingerPicture, FingerPrint, CaptureFingerPrint,
        EmployeeNoCapPer, CardNoCapPer, MaxResultsCapPer, NameCapPer, BelongGroupCapPer, BeginTimeCapPer,
        EndTimeCapPer, PlanTemplateNoCapPer, DoorNoCapPer, FloorNumberCapPer, RoomNumberCapPer,
        MaxOpenDoorTimeCapPer, DoorRightCapPer, PasswordCapPer, SupportFunctionCapPer, UserTypeCapPer,
        TimeTypeCapPer, UserVerifyModeCapPer, OnlyVerify, EmployeeNoListCapPer, CardNoListCapPer, LockID,
        LockStatus, Node, LockStatusList, WorkStatus, RemoteControlGateway, MultiCardCfg, MultiAuthGroupCfg,
        Pic, NoticeInfo, EmployeeNo, ValidRange, Right, UserInfoCfg, UserInfoSearch, Mode, EmployeeNoList,
        UserInfoDetail, Valid, UserInfoSearchCondCapPer, UserInfoDelCondCapPer, UserInfoCapPer, OpenRight,
        CloseRight, NormalOpenRight, NormalCloseRight, ArmRight, DisarmRight, WhiteListNum, PhoneLinkageDoor,
        SMS, PictureLen, PictureValid, Sex, CheckStatus, BlackListPictureCond, BlackListPictureParam,
        CheckFacePictureAbility, PlanTemplateNo, RightPlan, RightPlanCapPer, TimeSegmentCap,
        UserRightWeekPlanAbility, AcsWorkStatus, BeginTime, CardNo, CardType, Enable, EnableCardReader,
        EndTime, MaxResults, NameRange, PicQuality, PictureNum, TimeType)

} // namespace protocol
