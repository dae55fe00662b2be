#pragma once

#include "protocol/access/Leaves.h"

namespace protocol
{

LEAF(SequenceNo, "sequenceNo", RangeLeaf)
LEAF(ShowDeviceType, "showDeviceType", OptionLeaf)
LEAF(IsSupportDeployType, "isSupportDeployType", RangeLeaf)
LEAF(IsSupportGetRegisterInfo, "isSupportGetRegisterInfo", TextLeaf)
LEAF(IsSupportGetDeviceEvent, "isSupportGetDeviceEvent", OptionLeaf)

LEAF(IDNum, "IDNum", RangeLeaf)
LEAF(BlackListNum, "blackListNum", RangeLeaf)
LEAF(BlackListValid, "blackListValid", OptionLeaf)

/** How many persons a blacklist of identity cards may hold. */
struct IDBlackListCond : IInboundData
{
    MESSAGE(IDBlackListCond, "IDBlackListCond")

    BlackListNum blackListNum;
};

/** What a terminal tells of a blacklist entry. */
struct IDBlackListStatus : IInboundData
{
    MESSAGE(IDBlackListStatus, "IDBlackListStatus")

    protocol::IDNum IDNum;
    Status status;
};

/** The blacklist of identity cards. */
struct IDBlackListParam : IInboundData
{
    MESSAGE(IDBlackListParam, "IDBlackListParam")

    protocol::IDBlackListCond IDBlackListCond;
    BlackListValid blackListValid;
    protocol::IDBlackListStatus IDBlackListStatus;
};

LEAF(AudioID, "audioID", RangeLeaf)

/** Which sounds of a right controller can be transferred. */
struct RightControllerAudio : IInboundData
{
    AudioID audioID;

protected:
    void fields(Fields& f) override;
};

LEAF(DownloadRightControllerAudio, "DownloadRightControllerAudio", RightControllerAudio)
LEAF(UploadRightControllerAudio, "UploadRightControllerAudio", RightControllerAudio)

LEAF(VerificationCodeType, "verificationCodeType", OptionAndTextLeaf)

/** The verification code of a terminal. */
struct VerificationCode : IInboundData
{
    MESSAGE(VerificationCode, "VerificationCode")

    VerificationCodeType verificationCodeType;
    std::string verificationCodeModify;
};

LEAF(HoldOnALarmTime, "holdOnALarmTime", RangeLeaf)
LEAF(HoldOnGateOpenTime, "holdOnGateOpenTime", RangeLeaf)
LEAF(PostponeIntrusionAlarmTime, "postponeIntrusionAlarmTime", RangeLeaf)
LEAF(NoLaneAccessTimeLimitTime, "noLaneAccessTimeLimitTime", RangeLeaf)
LEAF(SafetyZoneStayTime, "safetyZoneStayTime", RangeLeaf)
LEAF(IRTriggerTimeoutTime, "IRTriggerTimeoutTime", RangeLeaf)

/** The timing of a gate. */
struct GateTimeCfg : IInboundData
{
    MESSAGE(GateTimeCfg, "GateTimeCfg")

    HoldOnALarmTime holdOnALarmTime;
    HoldOnGateOpenTime holdOnGateOpenTime;
    PostponeIntrusionAlarmTime postponeIntrusionAlarmTime;
    NoLaneAccessTimeLimitTime noLaneAccessTimeLimitTime;
    SafetyZoneStayTime safetyZoneStayTime;
    protocol::IRTriggerTimeoutTime IRTriggerTimeoutTime;
};

LEAF(FontSize, "FontSize", RangeLeaf)
LEAF(RowSpacing, "rowSpacing", RangeLeaf)
LEAF(ColumnSpacing, "columnSpacing", RangeLeaf)
LEAF(FirstRowPosition, "firstRowPosition", OptionLeaf)
LEAF(Degree, "degree", OptionLeaf)
LEAF(ScreenType, "screenType", OptionLeaf)

/** The layout of a terminal's screen. */
struct ScreenDisplayCfg : IInboundData
{
    MESSAGE(ScreenDisplayCfg, "ScreenDisplayCfg")

    protocol::FontSize FontSize;
    RowSpacing rowSpacing;
    ColumnSpacing columnSpacing;
    FirstRowPosition firstRowPosition;
    Degree degree;
    ScreenType screenType;
};

LEAF(EnableStatistics, "enableStatistics", OptionLeaf)
LEAF(EnableOfflineStatistics, "enableOfflineStatistics", OptionLeaf)
LEAF(CountSignalStatisticalStandard, "countSignalStatisticalStandard", OptionLeaf)

/** The counting of persons. */
struct PersonStatisticsCfg : IInboundData
{
    MESSAGE(PersonStatisticsCfg, "PersonStatisticsCfg")

    EnableStatistics enableStatistics;
    EnableOfflineStatistics enableOfflineStatistics;
    CountSignalStatisticalStandard countSignalStatisticalStandard;
};

LEAF(ResultType, "resultType", OptionLeaf)
LEAF(ScreenDisplay, "screenDisplay", RangeLeaf)

/** The verification by the platform. */
struct PlatformVerifyCfg : IInboundData
{
    MESSAGE(PlatformVerifyCfg, "PlatformVerifyCfg")

    DoorNoCap doorNo;
    ResultType resultType;
    ScreenDisplay screenDisplay;
};

} // namespace protocol
