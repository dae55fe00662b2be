#include "ZeltoAlert.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void AlertInfoRegion::fields(Fields& f) { f("rect", rect)("polygon", polygon); }

void AlertInfoTarget::fields(Fields& f)
{
    f("id", id)("type", type)("confidence", confidence)("relatedId", relatedId);
    f("relatedmodelID", relatedmodelID)("region", region);
}

void AlertInfoRuleInfo::fields(Fields& f)
{
    f("ruleID", ruleID)("triggerType", triggerType)("movDir", movDir)("region", region);
}

void BaseIdInfo::fields(Fields& f) { f("baseId", baseId); }

void AlertInfoUniteInfo::fields(Fields& f)
{
    f("ruleID", ruleID)("triggerType", triggerType)("baseIdInfo", baseIdInfo, Append);
}

void AlertsInfo::fields(Fields& f) { f("target", target)("ruleInfo", ruleInfo)("uniteInfo", uniteInfo); }

} // namespace protocol
