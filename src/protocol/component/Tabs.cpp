#include "Tabs.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void TabSwitchRequestData::fields(Fields& f)
{
    f("frameID", frameID)("pluginID", pluginID)("visible", visible);
}

void AppTabRemovedRequestData::fields(Fields& f) { f("id", id); }

void TabAddress::fields(Fields& f) { f("FrameID", FrameID)("PluginID", PluginID); }

} // namespace protocol
