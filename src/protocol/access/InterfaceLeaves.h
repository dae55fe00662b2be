#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

LEAF(EmployeeNoCapPer, "employeeNo", AttributeRangeLeaf)
LEAF(CardNoCapPer, "cardNo", AttributeRangeLeaf)
LEAF(MaxResultsCapPer, "maxResults", AttributeRangeLeaf)
LEAF(NameCapPer, "name", AttributeRangeLeaf)
LEAF(BelongGroupCapPer, "belongGroup", AttributeRangeLeaf)
LEAF(BeginTimeCapPer, "beginTime", AttributeRangeLeaf)
LEAF(EndTimeCapPer, "endTime", AttributeRangeLeaf)
LEAF(PlanTemplateNoCapPer, "planTemplateNo", AttributeRangeLeaf)
LEAF(DoorNoCapPer, "doorNo", AttributeRangeLeaf)
LEAF(FloorNumberCapPer, "floorNumber", AttributeRangeLeaf)
LEAF(RoomNumberCapPer, "roomNumber", AttributeRangeLeaf)
LEAF(MaxOpenDoorTimeCapPer, "maxOpenDoorTime", AttributeRangeLeaf)
LEAF(DoorRightCapPer, "doorRight", AttributeRangeLeaf)
LEAF(PasswordCapPer, "password", AttributeRangeLeaf)
LEAF(SupportFunctionCapPer, "supportFunction", AttributeOptionLeaf)
LEAF(UserTypeCapPer, "userType", AttributeOptionLeaf)
LEAF(TimeTypeCapPer, "timeType", AttributeOptionLeaf)
LEAF(UserVerifyModeCapPer, "userVerifyMode", AttributeOptionLeaf)

/** For each way to verify a person, whether it can be the only one. */
struct OnlyVerify : IInboundData
{
    MESSAGE(OnlyVerify, "onlyVerify")

    std::vector<bool> opt;
};

/** How many persons a list holds, and the range of their numbers. */
struct EmployeeNoListCapPer : IInboundData
{
    MESSAGE(EmployeeNoListCapPer, "EmployeeNoList")

    std::int32_t maxSize = 0;
    EmployeeNoCapPer employeeNo;
};

/** How many cards a list holds, and the range of their numbers. */
struct CardNoListCapPer : IInboundData
{
    MESSAGE(CardNoListCapPer, "CardNoList")

    std::int32_t maxSize = 0;
    CardNoCapPer cardNo;
};

} // namespace protocol
