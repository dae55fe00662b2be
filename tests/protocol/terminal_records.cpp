#include "Records.h"
#include "protocol/access/Leaves.h"
#include "protocol/terminal/ExternalDevice.h"
#include "protocol/terminal/Host.h"
#include "protocol/terminal/HostSwitches.h"
#include "protocol/terminal/Passage.h"
#include "protocol/terminal/ReaderSettings.h"
#include "protocol/terminal/Terminal.h"
#include "protocol/terminal/WorkStatus.h"

namespace protocol
{

RECORDS(DoorNoCap, EmployeeNoCap, Enabled, FaceQuality, Status, DevDetailType, ExternalDevCfg,
        IDCardReaderType, IDCardUpMode, CardVerifyMode, ACSDevType, DoorMode, BasemapCfg, PictureCfg,
        RealteUserInfo, FingerPrintStatus, DelFingerPrint, ReadersCfg, MultiHostAntiSneak, AcsUpgrade,
        SourWidth, SourHeight, Sequence, UseType, EnableUp, EnableDel, UserNameLen, CardReaderNo,
        CardReaderList, StatusRange, DelFingerPrintMode, OneRouteReadersNum, StartAntiSnealHost,
        AntiSnealHostNum, ClearAcsParam, AcsHostCfg, EnableRS485Backup, ShowCapPic, ShowCardNo, ShowUserInfo,
        OverlayUserInfo, VoicePrompt, UploadCapPic, SaveCapPic, InputCardNo, WifiDetect, Enable3G4G,
        QRCodeEnabled, Protocol, InOunt, InOuntModeList, Mod, ModeCfgList, PersonnelChannelCfg, OutMode,
        CardReaderCfg, CardReaderType, OkLedPolarity, ErrorLedPolarity, BuzzerLedPolarity, SwipeInterval,
        PressTimeout, MaxReadCardFailNum, OfflineCheckTime, FingerPrintCheckLevel, CardReaderChannel,
        FingerPrintImageQuality, FingerPrintContrastTimeOut, FingerPrintRecogizeInterval,
        FingerPrintMatchFastMode, FingerPrintModuleSensitive, FingerPrintModuleLightCondition,
        FaceMatchThresholdN, FaceRecogizeTimeOut, FaceRecogizeInterval, CardReaderFunction, EnvirMode,
        LiveDetLevelSet, EnableLiveDetAntiAttack, CardReaderDescription, FaceImageSensitometryl,
        LivingBodyDetect, FaceMatchThreshold1, BuzzerTime, LiveDetAntiAttackCntLimit, FaceMatch1SecurityLevel,
        FaceMatchNSecurityLevel, SupportDelFPByID, DefaultVerifyMode, FingerPrintCapacity, FingerPrintNum,
        EnableFingerPrintNum, FaceRecogizeEnable, IndependSwipeIntervals, IDBlackListCond, IDBlackListStatus,
        IDBlackListParam, VerificationCode, GateTimeCfg, ScreenDisplayCfg, PersonStatisticsCfg,
        PlatformVerifyCfg, SequenceNo, ShowDeviceType, IsSupportDeployType, IsSupportGetRegisterInfo,
        IsSupportGetDeviceEvent, IDNum, BlackListNum, BlackListValid, AudioID, DownloadRightControllerAudio,
        UploadRightControllerAudio, VerificationCodeType, HoldOnALarmTime, HoldOnGateOpenTime,
        PostponeIntrusionAlarmTime, NoLaneAccessTimeLimitTime, SafetyZoneStayTime, IRTriggerTimeoutTime,
        FontSize, RowSpacing, ColumnSpacing, FirstRowPosition, Degree, ScreenType, EnableStatistics,
        EnableOfflineStatistics, CountSignalStatisticalStandard, ResultType, ScreenDisplay, CaseSensor,
        AcsWorkStatusCap, DoorStatusCap, CardReaderVerifyMode, FireAlarmStatus, BatteryChargeStatus,
        AntiSneakServerStatus)

} // namespace protocol
