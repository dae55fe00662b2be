#include "Group.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void MultiCard::fields(Fields& f)
{
    f("swipeIntervalTimeout", swipeIntervalTimeout)("remoteOpenDoor", remoteOpenDoor);
    f("maxMultiCardGroupNum", maxMultiCardGroupNum)("maxGroupCombinationNum", maxGroupCombinationNum);
    f("offlineVerifyMode", offlineVerifyMode)("maxGroupMember", maxGroupMember);
}

void DateTimeAccuracy::fields(Fields& f)
{
    f("year", year)("month", month)("day", day)("hour", hour)("minute", minute)("second", second);
}

void ValidCfg::fields(Fields& f) { f("TimeAccuracy", TimeAccuracy)("timeType", timeType); }

void PersonGroup::fields(Fields& f) { f("ValidCfg", ValidCfg)("groupName", groupName); }

} // namespace protocol
