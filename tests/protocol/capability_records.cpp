#include "Records.h"
#include "protocol/capability/AcsAbility.h"
#include "protocol/capability/BasicDevice.h"
#include "protocol/capability/Card.h"
#include "protocol/capability/CardReader.h"
#include "protocol/capability/Door.h"
#include "protocol/capability/Fingerprint.h"
#include "protocol/capability/Functions.h"
#include "protocol/capability/Group.h"
#include "protocol/capability/Interlock.h"
#include "protocol/capability/Plan.h"

namespace protocol
{

RECORDS(ChannelControllerNo, SimulateDoorNo, CaseSensorNo, GateOpenDirectionNum, AcsAbility, CommonAcsAbility,
        LocalRs485NoCap, SemiDuplexRS485NoCap, RS485Cap, ElectroLockNoCap, HardwareCap, NeedRebootCap,
        SoftwareCap, BasicCap, ModifyParamType, CardValidUnit, SwipeNum, CardPassword, OnlyPasswdOpen,
        DepartmentNo, SchedulePlanNo, SchedulePlanType, Card, CardReaderNoCap, OkLedPolarityCap,
        ErrorLedPolarityCap, BuzzerPolarityCap, SwipeIntervalCap, PressTimeoutCap, MaxReadCardFailNumCap,
        OfflineCheckTimeCap, FingerPrintCheckLevelCap, LocalControllerIDCap, LocalControllerReaderIDCap,
        CardReaderChannelCap, FingerPrintImageQualityCap, FingerPrintContrastTimeOutCap,
        FingerPrintRecogizeIntervalCap, FingerPrintMatchFastModeCap, FingerPrintModuleSensitiveCap,
        FingerPrintModuleLightConditionCap, FaceMatchThresholdNCap, FaceQualityCap, FaceRecogizeTimeOutCap,
        FaceRecogizeIntervalCap, CardReaderFunctionCap, CardReaderDescriptionCap, FaceImageSensitometryCap,
        FaceMatchThreshold1Cap, BuzzerTimeCap, FaceMatch1SecurityLevelCap, FaceMatchNSecurityLevelCap,
        EnvirModeCap, LiveDetLevelSetCap, LiveDetAntiAttackCntLimitCap, FingerPrintCapacityCap,
        FingerPrintNumCap, DefaultVerifyModeCap, FPAlgorithmVersionCap, CardReaderVersionCap,
        FaceRecogizeEnableCap, IndependSwipeIntervalsCap, MaskFaceMatchThresholdNCap, CardReaderCfgCap,
        ContinuousVerificationTimes, ContinuousVerificationDuration, EffectiveTimeEnabled, LeaderCap,
        DoorName, MagneticMode, OpenButtonMode, OpenDuration, DisabledOpenDuration, MagneticAlarmTimeout,
        LeaderCardOpenDuration, StressPassword, SuperPassword, UnlockPassword, LadderControlDelayTime,
        LeaderCardMode, LockInputType, DoorTerminalMode, PreCloseDoorTime, DoorCap, IdCap,
        CardReaderRecvStatus, ErrorMsg, StatusList, EmployeeNoCapa, EnableCardReaderCap, FingerPrintIDCap,
        FingerTypeCap, LeaderFPCap, TotalStatus, FingerPrintCfgCap, LocalController, CharacterType,
        EmployeeNoInfoCap, AccessControl, SwipeIntervalTimeout, MultiCard, DateTimeAccuracy, ValidCfg,
        GroupName, PersonGroup, MultiDoorInterlock, AntiSneak, TimeAccuracy, TemplateNo, TemplateName,
        PlanTemplate, HolidayGroupNo, HolidayGroupName, HolidayGroup, HolidayPlanNo, HolidayPlan, WeekPlanNo,
        VerifyType, WeekPlan, CardRightPlan, CardReaderVerifyTypePlan, DoorStatusPlan)

} // namespace protocol
