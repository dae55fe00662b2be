/*
 * Checks how the client translates what comes from a device or from its own settings: zoom records
 * into flags, SDK errors into pairs of module and code, and library event numbers into the
 * client's own. The tests write a record or make the simulated device fail, then compare what the
 * client makes of it. The last two suites need no pane and call the translation directly.
 */
#include "LiveViewFixture.h"

#include "CommonMethod/SDKErrorCode/SDKErrorCode.h"
#include "playwindow/events/PlaybackEvents.h"
#include "playwindow/logical/PublicSignalManager.h"
#include "playwindow/logical/ZeroChannel.h"

#include <Vexacore/Records.h>

#include <QSignalSpy>

using namespace testing;
using namespace VexaPlayWindow;

TEST_F(LiveView, ZeroChannelZoomFollowsTheDevice)
{
    const auto zero = camera("cam-101");
    const CZeroChannelImpl channel(zero->GetLoginHandle(0), zero->GetChannelNo());
    // With status 0 both flags are true, even though zoom is 0. With status 5 clear is false and
    // zoom decides: 1 gives zoomed, 0 does not.
    const struct
    {
        std::uint8_t zoom, status;
        bool zoomed, clear;
    } cases[] = {{0, 0, true, true}, {1, 5, true, false}, {0, 5, false, false}};
    for (const auto& c : cases) {
        SDK_DEV_ZERO_ZOOM_CFG record = {sizeof record, 0.25F, 0.5F, c.zoom, c.status, {}};
        ASSERT_EQ(zero->device().write(SDK_DEV_SET_ZERO_ZOOM, zero->GetChannelNo(), &record, sizeof record),
                  0U);
        float x = 0;
        float y = 0;
        // Both flags start as the opposite of what is expected, so a call that leaves them
        // untouched fails the test.
        bool zoomed = !c.zoomed;
        bool clear = !c.clear;
        ASSERT_TRUE(channel.GetZeroState(x, y, zoomed, clear));
        EXPECT_EQ(std::tuple(x, y, zoomed, clear), std::tuple(0.25F, 0.5F, c.zoomed, c.clear));
    }

    int module = 0;
    int code = 0;
    zero->device().failNext({.error = SDK_DEV_NOSUPPORT, .command = SDK_DEV_SET_ZERO_ZOOM});
    EXPECT_FALSE(channel.SetZeroState(0, 0, true, module, code));
    EXPECT_EQ(std::pair(module, code), std::pair(50, 23));
}

TEST_F(LiveView, DeviceErrorsBecomePairs)
{
    const auto device = camera("cam-101");
    const struct
    {
        int modelCode;
        std::pair<int, int> expected;
    } cases[] = {{-1, {50, 23}}, {0x100103, {72, 0x100103}}, {0x50000A, {50, 23}}};
    // The SDK error is the same in each case, so the model code alone decides. -1 and the unknown
    // 0x50000A fall back to the pair 50 and 23 for SDK_DEV_NOSUPPORT, while the known 0x100103 is
    // passed on under module 72.
    for (const auto& [modelCode, expected] : cases) {
        device->device().failNext({.error = SDK_DEV_NOSUPPORT, .modelCode = modelCode});
        SDK_DEV_TRACK_CFG record = {};
        std::uint32_t size = 0;
        ASSERT_EQ(SDK_DEV_GetDVRConfig(device->GetLoginHandle(0), SDK_DEV_GET_TRACK, 1, &record,
                                       sizeof record, &size),
                  0);
        std::pair<int, int> error;
        comm_method::getLastSDKError(error.first, error.second, false);
        EXPECT_EQ(error, expected);
    }
}

TEST_F(LiveView, HearsOfTheClientsSettings)
{
    QSignalSpy layouts(&*controller, &CLiveViewController::SignalCustomPlayWindowToolBarChanged);
    QSignalSpy toolBars(CPublicSignalManager::Existing(),
                        &CPublicSignalManager::SignalEnablePlayWindowToolBarChanged);
    world::LocalData& client = world::LocalData::instance();
    vexacore::ToolbarStruct layout;
    std::swap(layout.order[0], layout.order[25]);
    client.toolbar.set(layout);
    ASSERT_EQ(layouts.size(), 1);
    EXPECT_EQ(layouts[0][0].value<vexacore::ToolbarStruct>().order, layout.order);

    // Starts from the settings in force, so that the tool bar's switch is the only thing that
    // changes.
    world::VideoSettings settings = client.video.settings();
    settings.showToolBar = !settings.showToolBar;
    client.video.set(settings);
    ASSERT_EQ(toolBars.size(), 1);
    EXPECT_EQ(toolBars[0][0].toBool(), settings.showToolBar);
}

TEST(SDKErrorCode, KnowsTheModelCodesWithATextOfTheirOwn)
{
    int known = 0;
    for (int code = -1; code < 0x1500000; ++code) known += comm_method::isModelErrorCode(code);
    EXPECT_EQ(known, 195);
    // The count alone would not notice one code lost and another gained, so some numbers that must
    // stay unknown are checked by themselves.
    for (const int gap : {0x50000A, 0x50000F, 0x500031, 0x50007F, 0x600006, 0x700006})
        EXPECT_FALSE(comm_method::isModelErrorCode(gap));
}

TEST(PlaybackEvents, CountInTheirOwnWay)
{
    const auto playback = [](int state) {
        Davrel::CPlaybackObserver::Param param;
        param.eventType = state;
        return CPlaybackRemoteEvent(param).GetState();
    };
    // Most of these numbers change on the way: 14 becomes 27, and 20 and 21 both become 17. 34 has
    // no counterpart and gives 0.
    EXPECT_THAT((std::vector{playback(0), playback(13), playback(14), playback(20), playback(21),
                             playback(33), playback(34)}),
                ElementsAre(0, 13, 27, 17, 17, 35, 0));

    Davrel::CSearchObserver::Param search;
    search.eventType = 4;
    EXPECT_EQ(CSearchFileEvent(search).GetSearchState(), 0);
    search.eventType = 12;
    EXPECT_EQ(CSearchFileEvent(search).GetSearchState(), 5);

    Davrel::CDownloaderObserver::Param download;
    download.eventType = 7;
    // The same 7 is kept for a recording's download but gives 0 for a picture's, so the two event
    // classes cannot share one table.
    EXPECT_EQ(CPlaybackDownloadEvent(download).GetState(), 7);
    EXPECT_EQ(CPictureDownloadEvent(download).GetState(), 0);
}
