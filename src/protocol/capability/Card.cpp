#include "Card.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void Card::fields(Fields& f)
{
    f("cardNo", cardNo)("modifyParamType", modifyParamType)("cardValid", cardValid);
    f("timeRangeBegin", timeRangeBegin)("timeRangeEnd", timeRangeEnd)("cardValidUnit", cardValidUnit);
    f("cardType", cardType)("doorRight", doorRight)("leaderCard", leaderCard)("swipeNum", swipeNum);
    f("maxBelongGroup", maxBelongGroup)("cardPassword", cardPassword)("swipeTime", swipeTime);
    f("onlyPasswdOpen", onlyPasswdOpen)("employeeNo", employeeNo)("name", name);
    f("departmentNo", departmentNo)("schedulePlanNo", schedulePlanNo)("schedulePlanType", schedulePlanType);
    f("isSupportCardModify", isSupportCardModify, TextFlagAsText);
}

} // namespace protocol
