#pragma once

#include "playwindow/menus/LiveViewMenuMgr.h"

#include <Vexacore/Records.h>

#include <QPointer>

#include <optional>

namespace VexaPlayWindow
{

/** What the menu has to know of the camera in live view. */
struct MenuCamera
{
    const vexacore::CameraChannelData& channel;
    const vexacore::CameraDeviceData& device;
    const vexacore::StreamSetting& stream;
    vexacore::CameraAbility ability;
};

/** Offers in a pane's live-view menu what the running stream and its camera allow. Does nothing without a menu. */
class LiveViewMenuState
{
public:
    explicit LiveViewMenuState(CLiveViewMenuMgr* menu) : menu(menu) {}

    CLiveViewMenuMgr* manager() const { return menu; }

    /** Before the first stream. */
    void idle();
    void stopped();
    /** Pictures arrive. The camera is unknown when it has left the site meanwhile. */
    void running(const std::optional<MenuCamera>& camera, bool soundOpen, bool recording);

private:
    using Entry = CLiveViewMenuMgr::LiveViewActionType;

    void offerCamera(const MenuCamera& camera);
    void offerTwoWayAudio(const MenuCamera& camera);
    void limitToChannel(const MenuCamera& camera);
    void enable(std::initializer_list<Entry> entries, bool enabled = true);
    void show(std::initializer_list<Entry> entries, bool visible = true);
    void offer(std::initializer_list<Entry> entries, bool offered = true);

    QPointer<CLiveViewMenuMgr> menu;
};

} // namespace VexaPlayWindow
