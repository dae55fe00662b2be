#include "DeviceSettings.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void DeviceSecurityConfig::fields(Fields& f)
{
    f("commMode", commMode)("webAuthen", webAuthen)("rtspAuthen", rtspAuthen);
    f("telnetServerEnabled", telnetServerEnabled)("sshServerEnabled", sshServerEnabled);
    f("loginLockEnabled", loginLockEnabled)("streamEncryption", streamEncryption)("antiAttack", antiAttack);
}

void DeviceTimeConfig::fields(Fields& f)
{
    f("year", year)("month", month)("day", day)("hour", hour)("minute", minute)("second", second);
}

void DeviceLogQueryCondition::fields(Fields& f)
{
    f("queryMode", queryMode)("majorType", majorType)("minorType", minorType)("startTime", startTime);
    f("endTime", endTime);
}

void DeviceLogQueryResult::fields(Fields& f)
{
    f("logTime", logTime)("majorType", majorType)("minorType", minorType)("panelUser", panelUser);
    f("netUser", netUser)("remoteAddress", remoteAddress)("logDetails", logDetails);
}

void DeviceLogQueryResultData::fields(Fields& f) { f("deviceLogQueryResult", deviceLogQueryResult); }

} // namespace protocol
