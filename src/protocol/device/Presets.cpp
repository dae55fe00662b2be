#include "Presets.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void PresetInfo::fields(Fields& f) { f("guid", guid)("name", name)("no", no)("cloudP2PNo", cloudP2PNo); }

void PresetInfoListData::fields(Fields& f) { f("presetInfoList", presetInfoList); }

void PresetList::fields(Fields& f) { f("guidList", guidList); }

void PresetResultListData::fields(Fields& f) { f("presetResultList", presetResultList); }

} // namespace protocol
