#include "DeviceList.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void DeviceList::fields(Fields& f)
{
    f("guidList", guidList)("password", password, RecordedAs("Password"))("filepath", filepath);
}

void DeviceResult::fields(Fields& f)
{
    f("alias", alias)("guid", guid)("deviceCategory", deviceCategory)("code", code);
}

void DeviceResultListData::fields(Fields& f) { f("deviceResultList", deviceResultList); }

void PortListData::fields(Fields& f) { f("portList", portList); }

void RelativeChannel::fields(Fields& f) { f("RelativeChannelStatus", RelativeChannelStatus); }

void DeviceResponseData::fields(Fields& f) { f("deviceResponse", deviceResponse); }

} // namespace protocol
