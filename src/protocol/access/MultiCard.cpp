#include "MultiCard.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void MultiCardCfg::fields(Fields& f)
{
    f("enable", enable)("swipeIntervalTimeout", swipeIntervalTimeout)("GroupCfgList", GroupCfgList);
}

void MultiAuthGroupCfg::fields(Fields& f)
{
    f("enable", enable)("ValidPeriodCfg", ValidPeriodCfg)("groupName", groupName);
}

} // namespace protocol
