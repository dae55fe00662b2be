/*
 * Checks which entries of the live view menu are hidden or greyed for different kinds of camera.
 * Each row of a table alters a plain camera, LiveViewMenuState applies it to the one shared menu,
 * and the visible and enabled entries are compared with the row. The order of the rows matters
 * little to the expectations, but every row after the first also tests that the previous camera's
 * changes are undone.
 */
#include "playwindow/controller/LiveView/LiveViewMenuState.h"

#include <gmock/gmock.h>

#include <set>

using Entry = CLiveViewMenuMgr::LiveViewActionType;
using VexaPlayWindow::LiveViewMenuState;

namespace
{

/** A kind of camera, and what its menu leaves out or shows greyed. */
struct Kind
{
    const char* name;
    // Runs after the common values are set, so it names only what differs from a directly reached
    // camera.
    std::function<void(vexacore::CameraDeviceData&, vexacore::CameraChannelData&, vexacore::StreamSetting&)>
        make;
    // Sets two abilities at once. Without them, "plain" loses entries 39 and 40.
    bool canDoAll;
    std::set<int> hidden;
    // Holds only entries that are visible. A hidden one belongs in the set above, whatever its
    // enabled state.
    std::set<int> greyed = {};
};

const Kind kinds[] = {
    {"plain", [](auto&, auto&, auto&) {}, false, {39, 40}},
    {"with all abilities", [](auto&, auto&, auto&) {}, true, {}},
    {"consumer cloud",
     [](auto& device, auto&, auto&) { device.iAccessType = vexacore::CameraDeviceData::ConsumerCloud; },
     true,
     {19, 22}},
    {"intercom",
     [](auto& device, auto&, auto&) { device.iDeviceCategory = 102; },
     true,
     {10, 11, 23, 24, 37, 41, 56, 57, 60}},
    {"behind the gateway",
     [](auto& device, auto&, auto&) {
         device.iDeviceTypeCode = vexacore::CameraDeviceData::ReachedThroughGateway;
     },
     true,
     {10, 11, 13, 14, 18, 22, 23, 24, 37, 41, 56, 57}},
    {"not to be recorded",
     [](auto& device, auto&, auto& stream) {
         device.iDeviceTypeNumber = 31;
         stream.iStreamKind = 8;
     },
     true,
     {9}},
    {"composite channel",
     [](auto&, auto& channel, auto&) { channel.iChannelType = vexacore::CameraChannelData::Zero; },
     true,
     {},
     {10, 12, 14, 18, 19}},
};

} // namespace

// One menu serves all cameras of a pane in turn, so that each must also take back what the one before it hid.
TEST(LiveViewMenu, OffersWhatEachKindOfCameraCanDo)
{
    const std::set<int> watched = {9, 10, 11, 12, 13, 14, 18, 19, 22, 23, 24, 37, 39, 40, 41, 56, 57, 60};
    // Greying is compared for these entries alone. Another entry that is disabled passes
    // unnoticed, so a new one to be checked must be added here.
    const std::set<int> limited = {9, 10, 11, 12, 14, 18, 19};
    QWidget window;
    CLiveViewMenuMgr menu(&window);
    QList<Entry> entries;
    for (int number : watched) entries << Entry(number);
    menu.CreateMenu(entries);
    LiveViewMenuState state(&menu);

    for (const Kind& kind : kinds) {
        vexacore::CameraDeviceData device;
        device.iAccessType = vexacore::CameraDeviceData::Direct;
        vexacore::CameraChannelData channel;
        channel.iChannelType = vexacore::CameraChannelData::Ip;
        vexacore::StreamSetting stream;
        vexacore::CameraAbility ability;
        ability.bManualThermometry = ability.bAlarmCancel = kind.canDoAll;
        kind.make(device, channel, stream);
        // Stops before each start, as happens when a pane changes its camera.
        state.stopped();
        state.running(VexaPlayWindow::MenuCamera{channel, device, stream, ability}, false, false);

        std::set<int> hidden, greyed;
        for (int number : watched) {
            const QAction* entry = menu.GetAction(Entry(number));
            if (!entry->isVisible())
                hidden.insert(number);
            else if (!entry->isEnabled() && limited.contains(number))
                greyed.insert(number);
        }
        EXPECT_EQ(hidden, kind.hidden) << kind.name;
        EXPECT_EQ(greyed, kind.greyed) << kind.name;
    }
}
