#include "Terminal.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void IDBlackListCond::fields(Fields& f) { f("blackListNum", blackListNum); }

void IDBlackListStatus::fields(Fields& f) { f("IDNum", IDNum)("status", status); }

void IDBlackListParam::fields(Fields& f)
{
    f("IDBlackListCond", IDBlackListCond)("blackListValid", blackListValid);
    f("IDBlackListStatus", IDBlackListStatus);
}

void RightControllerAudio::fields(Fields& f) { f("audioID", audioID); }

void VerificationCode::fields(Fields& f)
{
    f("verificationCodeType", verificationCodeType)("verificationCodeModify", verificationCodeModify);
}

void GateTimeCfg::fields(Fields& f)
{
    f("holdOnALarmTime", holdOnALarmTime)("holdOnGateOpenTime", holdOnGateOpenTime);
    f("postponeIntrusionAlarmTime", postponeIntrusionAlarmTime);
    f("noLaneAccessTimeLimitTime", noLaneAccessTimeLimitTime)("safetyZoneStayTime", safetyZoneStayTime);
    f("IRTriggerTimeoutTime", IRTriggerTimeoutTime);
}

void ScreenDisplayCfg::fields(Fields& f)
{
    f("FontSize", FontSize)("rowSpacing", rowSpacing)("columnSpacing", columnSpacing);
    f("firstRowPosition", firstRowPosition)("degree", degree)("screenType", screenType);
}

void PersonStatisticsCfg::fields(Fields& f)
{
    f("enableStatistics", enableStatistics)("enableOfflineStatistics", enableOfflineStatistics);
    f("countSignalStatisticalStandard", countSignalStatisticalStandard);
}

void PlatformVerifyCfg::fields(Fields& f)
{
    f("doorNo", doorNo)("resultType", resultType)("screenDisplay", screenDisplay);
}

} // namespace protocol
