#include "Plan.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void TimeAccuracy::fields(Fields& f) { f("hour", hour)("minute", minute)("second", second); }

void PlanTemplate::fields(Fields& f) { f("templateNo", templateNo)("templateName", templateName); }

void HolidayGroup::fields(Fields& f)
{
    f("holidayGroupNo", holidayGroupNo)("holidayGroupName", holidayGroupName);
}

void HolidayPlan::fields(Fields& f)
{
    f("holidayPlanNo", holidayPlanNo)("maxDaySegment", maxDaySegment)("status", status);
    f("TimeAccuracy", TimeAccuracy);
}

void WeekPlan::fields(Fields& f)
{
    f("weekPlanNo", weekPlanNo)("maxDaySegment", maxDaySegment)("status", status)("verifyType", verifyType);
    f("purePwdVerifyEnable", purePwdVerifyEnable)("TimeAccuracy", TimeAccuracy);
}

void PlanCapability::fields(Fields& f)
{
    f("WeekPlan", WeekPlan)("HolidayPlan", HolidayPlan)("HolidayGroup", HolidayGroup);
    f("PlanTemplate", PlanTemplate);
}

} // namespace protocol
