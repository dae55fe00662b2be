#include "RightPlan.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void RightPlan::fields(Fields& f)
{
    f("maxSize", maxSize)("doorNo", doorNo)("maxPlanTemplate", maxPlanTemplate);
    f("planTemplateNo", planTemplateNo);
}

void RightPlanCapPer::fields(Fields& f)
{
    f("maxSize", maxSize)("doorNo", doorNo)("maxPlanTemplate", maxPlanTemplate);
    f("planTemplateNo", planTemplateNo);
}

void TimeSegmentCap::fields(Fields& f)
{
    f("beginTime", beginTime)("endTime", endTime)("validUnit", validUnit);
}

void UserRightWeekPlanAbility::fields(Fields& f)
{
    f("authenticationTimesEnabled", authenticationTimesEnabled, Unrecorded | TextFlag);
    f("TimeSegment", TimeSegment);
}

} // namespace protocol
