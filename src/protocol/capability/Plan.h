#pragma once

#include "protocol/access/Leaves.h"

namespace protocol
{

/** How finely a time of day can be set. */
struct TimeAccuracy : IInboundData
{
    MESSAGE(TimeAccuracy, "TimeAccuracy")

    std::string hour;
    std::string minute;
    std::string second;
};

LEAF(TemplateNo, "templateNo", RangeLeaf)
LEAF(TemplateName, "templateName", RangeLeaf)

/** The numbers and names of plan templates. */
struct PlanTemplate : IInboundData
{
    MESSAGE(PlanTemplate, "PlanTemplate")

    TemplateNo templateNo;
    TemplateName templateName;
};

LEAF(HolidayGroupNo, "holidayGroupNo", RangeLeaf)
LEAF(HolidayGroupName, "holidayGroupName", RangeLeaf)

/** The numbers and names of holiday groups. */
struct HolidayGroup : IInboundData
{
    MESSAGE(HolidayGroup, "HolidayGroup")

    HolidayGroupNo holidayGroupNo;
    HolidayGroupName holidayGroupName;
};

LEAF(HolidayPlanNo, "holidayPlanNo", RangeLeaf)

/** What a plan for holidays accepts. */
struct HolidayPlan : IInboundData
{
    MESSAGE(HolidayPlan, "HolidayPlan")

    HolidayPlanNo holidayPlanNo;
    std::string maxDaySegment;
    Status status;
    protocol::TimeAccuracy TimeAccuracy;
};

LEAF(WeekPlanNo, "weekPlanNo", RangeLeaf)
LEAF(VerifyType, "verifyType", OptionLeaf)

/** What a plan for a week accepts. */
struct WeekPlan : IInboundData
{
    MESSAGE(WeekPlan, "WeekPlan")

    WeekPlanNo weekPlanNo;
    std::string maxDaySegment;
    Status status;
    VerifyType verifyType;
    protocol::TimeAccuracy TimeAccuracy;
    std::string purePwdVerifyEnable;
};

/** What a device accepts for a kind of plan, from its weeks to its templates. */
struct PlanCapability : IInboundData
{
    protocol::WeekPlan WeekPlan;
    protocol::HolidayPlan HolidayPlan;
    protocol::HolidayGroup HolidayGroup;
    protocol::PlanTemplate PlanTemplate;

protected:
    void fields(Fields& f) override;
};

LEAF(CardRightPlan, "CardRightPlan", PlanCapability)
LEAF(CardReaderVerifyTypePlan, "CardReaderVerifyTypePlan", PlanCapability)
LEAF(DoorStatusPlan, "DoorStatusPlan", PlanCapability)

} // namespace protocol
