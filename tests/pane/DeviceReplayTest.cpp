/*
 * Plays a door device's own recordings in the pane, first until they are stopped and then until a
 * live view replaces them.
 */
#include "PaneTest.h"

#include <Vexacore/Camera.h>

TEST_F(PaneTest, ADoorsOwnRecordingsGiveWayToALiveView)
{
    const std::int64_t now = QDateTime::currentSecsSinceEpoch();
    const auto door = site().camera("cam-102");
    EXPECT_FALSE(pane->StartAccessDevicePlaybackByTime(nullptr, now - 600, now - 300));
    ASSERT_TRUE(pane->StartAccessDevicePlaybackByTime(door.get(), now - 600, now - 300));
    EXPECT_TRUE(waitFor([&] { return showsPicture(); }));
    pane->StopAccessDevicePlayback();
    EXPECT_TRUE(waitFor([&] { return isDark(); }));

    ASSERT_TRUE(pane->StartAccessDevicePlaybackByTime(door.get(), now - 600, now - 300));
    ASSERT_TRUE(play("cam-101"));
    EXPECT_EQ(pane->Content().toolBar(), PaneToolBar::LiveView);
    // The frame must still change after the switch, which a picture left over from the recording
    // would not.
    const QImage before = surface()->shownFrame();
    EXPECT_TRUE(waitFor([&] { return surface()->shownFrame() != before; }));
}
