#pragma once

#include "protocol/access/Leaves.h"

namespace protocol
{

LEAF(ModifyParamType, "modifyParamType", OptionLeaf)
LEAF(CardValidUnit, "cardValidUnit", OptionLeaf)
LEAF(SwipeNum, "swipeNum", RangeLeaf)
LEAF(CardPassword, "cardPassword", RangeLeaf)
LEAF(OnlyPasswdOpen, "onlyPasswdOpen", OptionLeaf)
LEAF(DepartmentNo, "departmentNo", RangeLeaf)
LEAF(SchedulePlanNo, "schedulePlanNo", RangeLeaf)
LEAF(SchedulePlanType, "schedulePlanType", OptionLeaf)

/** What a device accepts for each setting of a card. */
struct Card : IInboundData
{
    MESSAGE(Card, "Card")

    CardNo cardNo;
    ModifyParamType modifyParamType;
    std::string cardValid;
    std::string timeRangeBegin;
    std::string timeRangeEnd;
    CardValidUnit cardValidUnit;
    CardType cardType;
    std::string doorRight;
    std::string leaderCard;
    SwipeNum swipeNum;
    std::string maxBelongGroup;
    CardPassword cardPassword;
    std::string swipeTime;
    OnlyPasswdOpen onlyPasswdOpen;
    EmployeeNoCap employeeNo;
    NameRange name;
    DepartmentNo departmentNo;
    SchedulePlanNo schedulePlanNo;
    SchedulePlanType schedulePlanType;
    bool isSupportCardModify = false;
};

} // namespace protocol
