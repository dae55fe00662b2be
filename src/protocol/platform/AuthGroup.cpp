#include "AuthGroup.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ValidPeriodCfg::fields(Fields& f) { f("enable", enable)("beginTime", beginTime)("endTime", endTime); }

void GroupCombination::fields(Fields& f)
{
    f("enable", enable)("memberNum", memberNum)("sequenceNo", sequenceNo)("groupNo", groupNo);
}

void AuthGroupCfg::fields(Fields& f)
{
    f("id", id)("enable", enable)("enableOfflineVerifyMode", enableOfflineVerifyMode);
    f("templateNo", templateNo, OmitEmpty)("GroupCombinationList", GroupCombinationList);
}

} // namespace protocol
