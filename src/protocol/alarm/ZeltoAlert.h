#pragma once

#include "protocol/alarm/Picture.h"

namespace protocol
{

/** A region of an alert target or rule. */
struct AlertInfoRegion : IInboundData
{
    MESSAGE(AlertInfoRegion, "AlertInfoRegion")

    PictureRect rect;
    std::vector<AlarmRegionPoint> polygon;
};

/** The target that raised the alert. */
struct AlertInfoTarget : IInboundData
{
    MESSAGE(AlertInfoTarget, "AlertInfoTarget")

    std::int32_t id = 0;
    std::int32_t type = 0;
    std::int32_t confidence = 0;
    std::int32_t relatedId = -1;
    std::string relatedmodelID;
    AlertInfoRegion region;
};

/** The rule that fired. */
struct AlertInfoRuleInfo : IInboundData
{
    MESSAGE(AlertInfoRuleInfo, "AlertInfoRuleInfo")

    std::int32_t ruleID = -1;
    std::int32_t triggerType = 0;
    std::int32_t movDir = 0;
    AlertInfoRegion region;
};

/** One base id of the united-alert information. */
struct BaseIdInfo : IInboundData
{
    MESSAGE(BaseIdInfo, "BaseIdInfo")

    std::int32_t baseId = 0;
};

/** The united-alert information. */
struct AlertInfoUniteInfo : IInboundData
{
    MESSAGE(AlertInfoUniteInfo, "AlertInfoUniteInfo")

    std::int32_t ruleID = -1;
    std::int32_t triggerType = 0;
    std::vector<BaseIdInfo> baseIdInfo;
};

/** One alert of an open-platform event. */
struct AlertsInfo : IInboundData
{
    MESSAGE(AlertsInfo, "AlertsInfo")

    AlertInfoTarget target;
    AlertInfoRuleInfo ruleInfo;
    AlertInfoUniteInfo uniteInfo;
};

} // namespace protocol
