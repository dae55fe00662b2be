#include "Passage.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void InOunt::fields(Fields& f) { f("inMode", inMode)("outMode", outMode); }

void InOuntModeList::fields(Fields& f) { f("InOuntMode", InOuntMode); }

void Mod::fields(Fields& f) { f("workMode", workMode)("InOuntModeList", InOuntModeList); }

void ModeCfgList::fields(Fields& f) { f("ModeCfg", ModeCfg); }

void PersonnelChannelCfg::fields(Fields& f) { f("ModeCfgList", ModeCfgList); }

} // namespace protocol
