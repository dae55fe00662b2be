#include "ZeltoStatistic.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void StatInfoRegionCount::fields(Fields& f)
{
    f("targetNum", targetNum)("densityLevel", densityLevel)("densityRatio", densityRatio);
}

void StatInfopdcCount::fields(Fields& f) { f("leaveNum", leaveNum)("enterNum", enterNum); }

void StatInfoStatParam::fields(Fields& f) { f("regionCount", regionCount)("pdcCount", pdcCount); }

void StatInfo::fields(Fields& f) { f("ruleID", ruleID)("statType", statType)("statParam", statParam); }

} // namespace protocol
