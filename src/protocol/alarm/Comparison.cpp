#include "Comparison.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void CmpResultRegion::fields(Fields& f) { f("rect", rect)("polygon", polygon); }

void CmpResultTarget::fields(Fields& f) { f("modelID", modelID)("id", id)("type", type)("region", region); }

void CmpLibInfo::fields(Fields& f) { f("libThr", libThr)("libName", libName)("libIndex", libIndex); }

void CmpCustomInfo::fields(Fields& f) { f("customName", customName)("customValue", customValue); }

void CmpInfo::fields(Fields& f)
{
    f("objName", objName)("similarity", similarity)("libInfo", libInfo)("customInfo", customInfo);
}

void CmpResult::fields(Fields& f)
{
    f("target", target)("ruleID", ruleID)("status", status)("cmpInfo", cmpInfo);
}

} // namespace protocol
