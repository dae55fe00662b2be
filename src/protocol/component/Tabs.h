#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

/** Shows or hides a tab. */
struct TabSwitchRequestData : ILPCData
{
    MESSAGE(TabSwitchRequestData, "tabSwitch")

    std::string frameID;
    std::string pluginID;
    bool visible = false;
};

/** Tells that the tab of an app was removed. */
struct AppTabRemovedRequestData : ILPCData
{
    MESSAGE(AppTabRemovedRequestData, "appTabRemoved")

    std::string id;
};

/** The frame and the plug-in that a tab belongs to. */
struct TabAddress : ILPCData
{
    std::string FrameID;
    std::string PluginID;

protected:
    void fields(Fields& f) override;
};

LEAF(CloseOpenTabData, "CloseOpenTab", TabAddress)
LEAF(ShowTIPWndRequestData, "ShowTipWidget", TabAddress)

} // namespace protocol
