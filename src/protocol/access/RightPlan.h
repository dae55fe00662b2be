#pragma once

#include "protocol/access/InterfaceLeaves.h"
#include "protocol/access/Leaves.h"

namespace protocol
{

LEAF(PlanTemplateNo, "planTemplateNo", AttributeRangeLeaf)

/** What a device accepts for the plans that tell when doors open to a person. */
struct RightPlan : IInboundData
{
    MESSAGE(RightPlan, "RightPlan")

    std::int32_t maxSize = 0;
    DoorNoCap doorNo;
    std::int32_t maxPlanTemplate = 0;
    PlanTemplateNo planTemplateNo;
};

/** The same as its person interface tells it. */
struct RightPlanCapPer : IInboundData
{
    MESSAGE(RightPlanCapPer, "RightPlan")

    std::int32_t maxSize = 0;
    DoorNoCapPer doorNo;
    std::int32_t maxPlanTemplate = 0;
    PlanTemplateNoCapPer planTemplateNo;
};

/** What a device accepts for a span of time. */
struct TimeSegmentCap : IInboundData
{
    MESSAGE(TimeSegmentCap, "TimeSegment")

    std::string beginTime;
    std::string endTime;
    std::string validUnit;
};

/** What a device accepts for the week plan of a person's rights. */
struct UserRightWeekPlanAbility : IInboundData
{
    MESSAGE(UserRightWeekPlanAbility, "UserRightWeekPlanCfg")

    bool authenticationTimesEnabled = false;
    TimeSegmentCap TimeSegment;
};

} // namespace protocol
