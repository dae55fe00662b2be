/*
 * Clicks the buttons and the time strip of two playback bars and checks what the running playback
 * does. The first bar works through the menu's actions and sits over the display window; the
 * second is given the player directly and needs no menu. Starting a playback takes effect later,
 * so the tests wait for a displayed time or a visible button before they click. Positions in time
 * are compared with some tolerance, because the film runs on meanwhile.
 */
#include "QuickClicks.h"
#include "playbackcontrol/PlaybackFixture.h"
#include "playwindow/ui/LiveView/ToolBar/StreamPlayStateBarSupportTimeSlider.h"
#include "playwindow/ui/LiveView/ToolBar/StreamPlayToolBar.h"
#include "playwindow/ui/Playback/InstantPlaybackDisplayWnd.h"
#include "playwindow/ui/Playback/StreamPlayBackStateBarSupportTimeSlider.h"

#include <VexaGUIToolkit/MultiTimeSlider.h>

#include <QToolButton>

/** The bar under a playback that really runs. */
class PlaybackBar : public Playback
{
protected:
    PlaybackBar()
    {
        QList<Entry> all;
        // Takes each value from BackPlay to SwitchToLiveView, so the entries of a playback must
        // stay in one unbroken run of the enum.
        for (int type = Entry::BackPlay; type <= Entry::SwitchToLiveView; ++type) all << Entry(type);
        menu.CreateMenu(all);
        pane.resize(640, 360);
        shown.resize(pane.size());
        bar.raise();
        bar.SetPlayback(shown.GetController());
        bar.SetToolBarType(PaneToolBar::Playback);
        bar.setGeometry(0, 360 - bar.GetToolBarHeight(), 640, bar.GetToolBarHeight());
        pane.show();
    }
    QToolButton* button(Entry entry) const
    {
        // A hidden button counts as missing. That is how the tests tell whether Play or Pause is
        // the one on offer.
        for (auto* button : bar.findChildren<QToolButton*>())
            if (button->isVisible() && button->toolTip() == menu.GetAction(entry)->text()) return button;
        return nullptr;
    }

    // The pane is the parent of the widgets below and must be declared before them. They are then
    // destroyed first and leave the pane's list of children; otherwise the pane would delete
    // members that it does not own.
    QWidget pane;
    Menu menu{&pane};
    VexaPlayWindow::CInstantPlaybackDisplayWnd shown{&menu, &pane};
    CLiveViewMenuMgr liveView{&pane};
    VexaPlayWindow::CStreamPlayStateBarSupportTimeSlider bar{liveView, &pane};
};

TEST_F(PlaybackBar, DrivesThePlaybackAndGoesWhereTheUserClicks)
{
    Controller& player = *shown.GetController();
    auto* const slider = bar.findChild<VexaGUIToolkit::CMultiTimeSlider*>();
    ASSERT_TRUE(shown.StartPlaybackByTime(camera().get(), past, past + hour, past + 100));
    ASSERT_TRUE(waitFor([&] { return player.GetOSDTime() > 0 && button(Entry::Pause); }));
    EXPECT_EQ(button(Entry::Play), nullptr);
    // Column 320 is the middle of the strip, 640 wide, so the time being played has to stand
    // there.
    ASSERT_TRUE(waitFor([&] { return qAbs(slider->TimeAt(320) - (past + 100)) < 5; }));
    // The picture is for looking at and is saved when PANEL_SHOTS is set; no check depends on it.
    if (qEnvironmentVariableIsSet("PANEL_SHOTS"))
        pane.grab().save(qEnvironmentVariable("PANEL_SHOTS") + "/instant-640.png");

    // The time is read before the click, for the strip moves along with the playback and column
    // 500 would soon mean another time.
    const std::int64_t wanted = slider->TimeAt(500);
    QTest::mouseClick(slider, Qt::LeftButton, {}, {500, 10});
    EXPECT_TRUE(waitFor([&] { return qAbs(player.GetOSDTime() - wanted) < 5; }));

    // Three hours back lies before the span from past to past + hour that the playback was started
    // with. A click there must still lead to that time.
    slider->SetCurrentTime(past - 3 * hour);
    const std::int64_t notSearched = slider->TimeAt(100);
    QTest::mouseClick(slider, Qt::LeftButton, {}, {100, 10});
    EXPECT_TRUE(waitFor([&] { return qAbs(player.GetOSDTime() - notSearched) < 5; }));
    const std::int64_t farAway = past - 50 * hour;
    // Here the player jumps without the strip being touched, so the strip has to move until the
    // new time lies between its two ends.
    player.GoTo(farAway);
    EXPECT_TRUE(waitFor([&] { return slider->TimeAt(0) <= farAway && farAway <= slider->TimeAt(640); }))
        << "the strip follows";
    ASSERT_TRUE(waitFor([&] { return button(Entry::Pause); }));

    QTest::mouseClick(button(Entry::Pause), Qt::LeftButton);
    EXPECT_TRUE(player.IsPause());
    ASSERT_TRUE(waitFor([&] { return button(Entry::Play); }));
    QTest::mouseClick(button(Entry::Play), Qt::LeftButton);
    EXPECT_FALSE(player.IsPause());

    // The player is paused first so that the check can tell whether the click set it going again.
    player.Pause(true);
    bar.SetToolBarType(PaneToolBar::TaskPlayback);
    QTest::mouseClick(slider, Qt::LeftButton, {}, {400, 10});
    EXPECT_TRUE(player.IsPause()) << "it stays where it is, for the click was meant for the task";
}

TEST_F(PlaybackBar, ADoubleClickPausesAndCountsTwiceForTheSpeed)
{
    const Controller& player = *shown.GetController();
    ASSERT_TRUE(shown.StartPlaybackByTime(camera().get(), past, past + hour, past + 100));
    ASSERT_TRUE(waitFor([&] { return player.GetOSDTime() > 0 && button(Entry::Pause); }));
    // Both clicks must count here, giving speed 2, where one click gives 1 in the test of the bar
    // without a menu. For Pause the second click must not undo the first.
    clickQuickly(*button(Entry::FastForward));
    EXPECT_EQ(player.GetPlaybackSpeed(), 2);
    clickQuickly(*button(Entry::Pause));
    EXPECT_TRUE(player.IsPause());
    QTest::mouseClick(button(Entry::Play), Qt::LeftButton);
    ASSERT_FALSE(player.IsPause());
    clickQuickly(*button(Entry::Pause), 3);
    EXPECT_TRUE(player.IsPause()) << "a nervous hand";
    menu.disconnect(&shown); // the film itself needn't come
    const QSignalSpy ordered(menu.GetAction(Entry::Download), &QAction::triggered);
    clickQuickly(*button(Entry::Download));
    EXPECT_EQ(ordered.size(), 1) << "the same film twice";
}

TEST_F(PlaybackBar, ItsButtonsStandInTheUsersOrder)
{
    ASSERT_TRUE(shown.StartPlaybackByTime(camera().get(), past, past + hour, past + 100));
    ASSERT_TRUE(waitFor([&] { return button(Entry::Pause); }));
    const auto order = [&](std::initializer_list<Entry> entries) {
        QList<int> places;
        // A missing button is entered as -1 and fails the check by itself; otherwise it could pass
        // as the leftmost one.
        for (const Entry entry : entries) places << (button(entry) ? button(entry)->x() : -1);
        return !places.contains(-1) && std::is_sorted(places.begin(), places.end());
    };
    EXPECT_TRUE(order({Entry::BackPlay, Entry::Pause, Entry::Stop, Entry::SlowForward, Entry::FastForward,
                       Entry::SingleFrame, Entry::Screenshot, Entry::ClipRecording, Entry::DigitalZoom,
                       Entry::Download, Entry::SwitchToLiveView}));
    vexacore::ToolbarStruct wanted;
    // Places 8 and 11 hold Screenshot and Download, so this swap puts Download before DigitalZoom
    // and Screenshot after it. The next swap moves ClipRecording from place 9 to 20, outside a
    // playback's places, and its button disappears.
    std::swap(wanted.order[8], wanted.order[11]);
    // Only eight to fourteen are places of a playback's buttons.
    std::swap(wanted.order[9], wanted.order[20]);
    bar.ToolBar().SetToolbarConfig(wanted);
    EXPECT_TRUE(order({Entry::Download, Entry::DigitalZoom, Entry::Screenshot, Entry::SwitchToLiveView}));
    EXPECT_EQ(button(Entry::ClipRecording), nullptr);
}

TEST_F(PlaybackBar, ABarOfItsOwnNeedsNoMenu)
{
    using Own = VexaPlayWindow::CStreamPlayBackStateBarSupportTimeSlider;
    Controller& player = *shown.GetController();
    Own own(&player, &pane);
    own.setGeometry(0, 250, 640, 56);
    own.show();
    const auto tool = [&](const char* text) -> QToolButton* {
        // The tooltips are translated in the bar's own context, so the search has to translate its
        // text in the same way.
        for (auto* button : own.findChildren<QToolButton*>())
            if (button->toolTip() == Own::tr(text) && button->isVisible()) return button;
        return nullptr;
    };
    EXPECT_FALSE(tool("Stop")->isEnabled());
    // The spy is set up before the start, or it could miss the signal.
    QSignalSpy started(&player, &Controller::SignalPlaybackStarted);
    ASSERT_TRUE(shown.StartPlaybackByTime(camera().get(), past, past + hour, past + 100));
    ASSERT_TRUE(waitFor([&] { return started.count() > 0 && tool("Pause"); }));
    if (qEnvironmentVariableIsSet("PANEL_SHOTS"))
        pane.grab().save(qEnvironmentVariable("PANEL_SHOTS") + "/own-640.png");
    // The first trigger turns the zoom on and must disable the single frame button; the second
    // turns it off and must enable the button again.
    for (const bool free : {false, true}) {
        menu.GetAction(Entry::DigitalZoom)->trigger();
        EXPECT_EQ(tool("SingleFrame")->isEnabled(), free) << "the mouse zooms";
    }
    QTest::mouseClick(tool("FastForward"), Qt::LeftButton);
    EXPECT_EQ(player.GetPlaybackSpeed(), 1);
    QTest::mouseClick(tool("Pause"), Qt::LeftButton);
    EXPECT_TRUE(player.IsPause());
    QTest::mouseClick(tool("PlayVideo"), Qt::LeftButton);
    EXPECT_FALSE(player.IsPause());

    const auto shows = [&] {
        // A displayed time alone is not enough: the wait also asks for the screenshot action to be
        // enabled.
        return player.GetOSDTime() > 0 && menu.GetAction(Entry::Screenshot)->isEnabled();
    };
    // Going backwards first makes the second round change direction, so the reverse state must
    // also be cleared again. Both rounds have to stay near past + 100, where the playback was.
    for (const bool backwards : {true, false}) {
        QTest::mouseClick(tool(backwards ? "SingleFrameReverse" : "SingleFrame"), Qt::LeftButton);
        ASSERT_TRUE(waitFor([&] { return player.IsFrame() && shows(); }));
        EXPECT_EQ(player.IsReversePlaybacking(), backwards);
        EXPECT_NEAR(player.GetOSDTime(), past + 100, 10);
    }

    QTest::mouseClick(tool("BackPlay"), Qt::LeftButton);
    ASSERT_TRUE(waitFor([&] { return player.IsReversePlaybacking() && player.GetOSDTime() > 0; }));
    EXPECT_NEAR(player.GetOSDTime(), past + 100, 10) << "from where it was";
    QTest::mouseClick(tool("Stop"), Qt::LeftButton);
    EXPECT_FALSE(player.IsPlaybacking());
    // After a stop the place is forgotten. Playing again begins near past and not at the past +
    // 100 of the first start, which the tolerance of 10 keeps apart.
    QTest::mouseClick(tool("PlayVideo"), Qt::LeftButton);
    ASSERT_TRUE(waitFor([&] { return player.GetOSDTime() > 0; }));
    EXPECT_NEAR(player.GetOSDTime(), past, 10) << "from the first recording's begin";

    QSignalSpy chosen(&own, &Own::SignalPlaybackTimeChanged);
    // A time set by code is not a choice of the user and must not be announced as one.
    own.SetPlaybackTimeValue(300);
    EXPECT_EQ(chosen.count(), 0);
}

TEST(PlaybackBarOfItsOwn, LeavesTheFullScreenWithoutAPlayback)
{
    using Own = VexaPlayWindow::CStreamPlayBackStateBarSupportTimeSlider;
    Own own(nullptr);
    QSignalSpy fullScreen(&own, &Own::SignalClickedFullScreen);
    // click() also works on buttons that were never shown, and does nothing on disabled ones. With
    // a null player each handler reached this way must cope, and the full screen signal must come
    // exactly once.
    for (auto* button : own.findChildren<QToolButton*>()) button->click();
    EXPECT_EQ(fullScreen.count(), 1);
}

TEST_F(PlaybackBar, ALockedBarKeepsItsButtonsAndFollowsTheTime)
{
    ASSERT_TRUE(shown.StartPlaybackByTime(camera().get(), past, past + hour, past + 100));
    ASSERT_TRUE(waitFor([&] { return button(Entry::Pause); }));
    // The lock must come before the change of type, which is then to have no effect: Pause stays,
    // although LiveView was asked for.
    bar.LockToolBarType();
    bar.SetToolBarType(PaneToolBar::LiveView);
    EXPECT_TRUE(button(Entry::Pause));
    // The jump goes 50 hours back and the check asks for 49, so the left end of the strip has an
    // hour to spare.
    shown.GetController()->GoTo(past - 50 * hour);
    const auto* const slider = bar.findChild<VexaGUIToolkit::CMultiTimeSlider*>();
    EXPECT_TRUE(waitFor([&] { return slider->isVisible() && slider->TimeAt(0) < past - 49 * hour; }));
}
