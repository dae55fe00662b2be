#include "Wipers.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ChannlGuid::fields(Fields& f) { f("guid", guid)("deviceGuid", deviceGuid); }

void WiperReq::fields(Fields& f) { f("channlGuidList", channlGuidList)("enable", enable); }

void WiperControlResult::fields(Fields& f) { f("guid", guid)("deviceGuid", deviceGuid)("code", code); }

void WiperControlResultListData::fields(Fields& f) { f("wiperControlResultList", wiperControlResultList); }

} // namespace protocol
