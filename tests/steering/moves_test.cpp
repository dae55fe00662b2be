/*
 * Checks how the mouse held on the picture turns the camera, and above all that the camera stops
 * when something ends the hold. A press picks the direction by its place in the picture, a drag
 * changes it and the release stops it, while the PTZ panel has to be bound to the same camera. The
 * fixture therefore shows a camera, selects its pane and switches the mode on before a test
 * presses. Tests look at told(), the commands that came, and at isMoving(), which tells whether
 * the camera still turns.
 */
#include "SteeringTest.h"

#include "playwindow/ui/LiveView/ToolBar/StreamPlayStateBarSupportTimeSlider.h"
#include "playwindow/ui/Playback/InstantPlaybackDisplayWnd.h"

#include <QTabWidget>

using namespace testing;

namespace
{

/** One pane with a camera, selected, in the mode in which the mouse steers. */
class VideoPtz : public SteeringTest
{
protected:
    VideoPtz()
    {
        // The order matters: show() waits until the menu entry is enabled, which choose()
        // requires. An ASSERT that fails in one of these helpers returns from that helper only, so
        // the constructor goes on.
        show(pane, "cam-101");
        pane->Select();
        choose(pane, Action::PtzControl);
        told();
    }
};

TEST_F(VideoPtz, APatternIsRecordedNoLongerThanItsPictureIsSeen)
{
    panel.Dispatch().StartPatternRecording(2);
    ASSERT_EQ(site().camera("cam-101")->GetPTZState()->GetMemoryCruiseNo(), 2);
    told();
    // Stopping the picture has to end the recording on both sides: the camera is told, and the
    // state kept for it is cleared. Contains() allows other commands beside this one.
    pane->StopLiveView();
    EXPECT_THAT(told(), Contains("TrackEx 35 2"));
    EXPECT_FALSE(site().camera("cam-101")->GetPTZState()->IsMemoryCruise());
}

} // namespace

TEST_F(VideoPtz, EachPartOfThePictureTurnsTheCameraItsWay)
{
    // Places in hundredths of the picture. The middle is left out, because it belongs to auto pan.
    const struct
    {
        int x, y;
        const char* code;
    } parts[] = {{10, 10, "25"}, {50, 10, "21"}, {90, 10, "26"}, {10, 50, "23"},
                 {90, 50, "24"}, {10, 90, "27"}, {50, 90, "22"}, {90, 90, "28"}};
    for (const auto& [x, y, code] : parts) {
        press(pane, x, y);
        EXPECT_THAT(told(), ElementsAre(StartsWith(std::string("Control ") + code + " start")));
        EXPECT_TRUE(head().isMoving());
        release(pane, x, y);
        EXPECT_THAT(told(), ElementsAre(HasSubstr("stop")));
        EXPECT_FALSE(head().isMoving());
    }
}

TEST_F(VideoPtz, ADragTurnsOnAndStopsBeforeAutoPan)
{
    press(pane, 90, 50);
    drag(pane, 90, 10);
    // From right to upper right the new start simply replaces the old one, without a stop between.
    EXPECT_THAT(told(), ElementsAre(StartsWith("Control 24 start"), StartsWith("Control 26 start")));
    drag(pane, 50, 50);
    // Towards the middle the turn has to be stopped first, and auto pan then goes on by itself
    // after the release.
    EXPECT_THAT(told(), ElementsAre(HasSubstr("stop"), StartsWith("Control 29 start")));
    release(pane, 50, 50);
    EXPECT_TRUE(told().empty());
    EXPECT_TRUE(head().state().autoPan);
    // The same place ends it.
    QTest::mouseClick(pane->GetSurface(), Qt::LeftButton, {}, at(pane, 50, 50));
    EXPECT_FALSE(head().state().autoPan);
}

TEST_F(VideoPtz, NoCameraKeepsMoving)
{
    // Each case runs twice, with and without the panel waiting for an answer. happens() must stop
    // the camera before it returns, as nothing waits before the check. undo() has to restore the
    // selected pane, the bound panel and the steering mode, or the next press moves nothing.
    const struct
    {
        const char* what;
        std::function<void()> happens;
        std::function<void()> undo;
    } cases[] = {
        {"hidden", [&] { pane->hide(); }, [&] { pane->show(); }},
        {"something else shown", [&] { pane->GetSurface()->hide(); }, [&] { pane->GetSurface()->show(); }},
        {"disabled", [&] { pane->setEnabled(false); }, [&] { pane->setEnabled(true); }},
        {"panel bound elsewhere", [&] { panel.SetCamera(site().camera("cam-102").get(), {}); },
         [&] { pane->Select(); }},
        {"other pane selected", [&] { other->Select(); }, [&] { pane->Select(); }},
        {"window no longer active", [&] { QApplication::setActiveWindow(&panelWindow); },
         [&] { QApplication::setActiveWindow(&window); }},
        {"mode left", [&] { choose(pane, Action::PtzControl); }, [&] { choose(pane, Action::PtzControl); }},
        {"pane no longer followed", [&] { manager.SetPlayWindows({other}); },
         [&] {
             manager.SetPlayWindows({pane, other});
             pane->Select();
         }},
        {"stream stopped", [&] { pane->StopLiveView(); },
         [&] {
             // Stopping the stream ends this mode, unlike the marking modes, which come back. The
             // entry toggles, so choosing it here has to find it off.
             show(pane, "cam-101");
             choose(pane, Action::PtzControl);
         }},
        {"other camera", [&] { pane->StartLiveView("cam-102", 100); },
         [&] {
             show(pane, "cam-101");
             choose(pane, Action::PtzControl);
         }},
        {"panel gone", [&] { manager.SetPTZControlWnd(nullptr); }, [&] { manager.SetPTZControlWnd(&panel); }},
    };
    for (const bool panelWaits : {false, true})
        for (const auto& [what, happens, undo] : cases) {
            SCOPED_TRACE(std::string(what) + (panelWaits ? ", while the panel waits" : ""));
            press(pane, 90, 50);
            if (panelWaits) panel.Control().GetPatrols(1);
            ASSERT_TRUE(head().isMoving());
            happens();
            EXPECT_FALSE(head().isMoving());
            EXPECT_FALSE(head("cam-102").isMoving());
            release(pane, 90, 50);
            undo();
            ASSERT_TRUE(waitFor([&] { return panel.isEnabled(); }));
        }
    press(pane, 90, 50);
    ASSERT_TRUE(head().isMoving());
    // Comes last, since it cannot be undone. exchange() clears the member before the delete, so
    // nothing that runs meanwhile or later finds the dangling pointer there.
    delete std::exchange(pane, nullptr);
    EXPECT_FALSE(head().isMoving());
    EXPECT_EQ(panel.Control().GetCamera(), nullptr);
}

/** The menu that another button opens takes the release of the first one. */
TEST_F(VideoPtz, OnlyTheHeldLeftButtonKeepsTheCameraMoving)
{
    QWidget* const picture = pane->GetSurface();
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"right button", [&] { QTest::mousePress(picture, Qt::RightButton, {}, at(pane, 90, 50)); }},
        {"right button beside the picture",
         [&] {
             QTest::mousePress(pane, Qt::RightButton, {}, {320, 4});
         }},
        {"move without a button",
         [&] {
             // Stands for a release that never reached the picture: the first sign of it is a move
             // with no button held.
             QMouseEvent move(QEvent::MouseMove, at(pane, 90, 10), Qt::NoButton, Qt::NoButton, {});
             QApplication::sendEvent(picture, &move);
         }},
    };
    for (const auto& [how, end] : ends) {
        SCOPED_TRACE(how);
        // No release follows in this loop, so a later round also needs the one before to have
        // ended its hold by itself.
        press(pane, 90, 50);
        ASSERT_TRUE(head().isMoving());
        end();
        EXPECT_FALSE(head().isMoving());
        QMouseEvent bare(QEvent::MouseMove, at(pane, 10, 10), Qt::NoButton, Qt::NoButton, {});
        QApplication::sendEvent(picture, &bare);
        EXPECT_FALSE(head().isMoving()) << "the bare mouse steers";
    }
}

TEST_F(VideoPtz, APaneThatHasLeftTheListDoesNotTakeThePanel)
{
    show(other, "cam-102");
    // pane still shows its camera, but the manager no longer follows it, so selecting it must
    // leave the panel with cam-102.
    manager.SetPlayWindows({other});
    other->Select();
    pane->Select();
    EXPECT_TRUE(panel.Control().IsShowing(site().camera("cam-102").get()));
}

TEST_F(VideoPtz, AnInterruptedStreamEndsTheMove)
{
    press(pane, 90, 50);
    site().camera("cam-101")->change([](auto& camera) { camera.streamFault = {4, 1}; });
    // The fault reaches the pane only after a while, hence the wait, where the checks in
    // NoCameraKeepsMoving are immediate.
    EXPECT_TRUE(waitFor([&] { return !head().isMoving(); }));
    site().camera("cam-101")->change([](auto& camera) { camera.streamFault = {}; });
    EXPECT_TRUE(
        waitFor([&] { return pane->IsLiveViewPlaying() && !pane->GetSurface()->shownFrame().isNull(); }));
    release(pane, 90, 50);
    EXPECT_TRUE(waitFor([&] { return panel.findChild<QWidget*>("m_pContentFrame")->isEnabled(); }));
}

TEST_F(VideoPtz, ACameraThatWasLostWhileItMovedStopsWhenAnyPaneShowsItAgain)
{
    press(pane, 90, 50);
    // Offline, the camera cannot be told to stop, so it keeps turning though the pane has stopped
    // and the panel is gone. The stop is kept for the camera, not for the pane: another pane that
    // shows it again is enough to deliver it.
    site().camera("cam-101")->setOnline(false);
    pane->StopLiveView();
    manager.SetPTZControlWnd(nullptr);
    EXPECT_TRUE(head().isMoving());
    site().camera("cam-101")->setOnline(true);
    ASSERT_TRUE(other->StartLiveView("cam-101", 100));
    EXPECT_TRUE(waitFor([&] { return !head().isMoving(); }));
}

TEST_F(VideoPtz, NobodySteersByAPictureThatHasStopped)
{
    site().camera("cam-101")->change([](auto& camera) { camera.streamFault = {4, 1}; });
    // The tip shows that the pane has noticed the fault. A press before that might still find a
    // running picture.
    ASSERT_TRUE(waitFor([&] { return !tip().isEmpty(); }));
    told();
    press(pane, 90, 50);
    EXPECT_TRUE(told().empty());
    release(pane, 90, 50);
    wheel(pane, 120);
    EXPECT_TRUE(told().empty());
}

TEST_F(VideoPtz, APressBesideThePictureOnlySelects)
{
    other->Select();
    QTest::mouseClick(pane, Qt::LeftButton, {}, {320, 4}); // above the picture
    EXPECT_TRUE(panel.Control().IsShowing(site().camera("cam-101").get()));
    EXPECT_TRUE(told().empty());
    hover(true);
    for (QWidget* before :
         {child("m_pTitleWidget"),
          static_cast<QWidget*>(pane->findChild<VexaPlayWindow::CStreamPlayStateBarSupportTimeSlider*>())}) {
        ASSERT_TRUE(before->isVisible());
        other->Select();
        const QPoint margin(before->width() / 2, 1);
        QTest::mousePress(before, Qt::LeftButton, {}, margin);
        // Checked before the release, because the press alone has to select.
        EXPECT_TRUE(panel.Control().IsShowing(site().camera("cam-101").get()));
        QTest::mouseRelease(before, Qt::LeftButton, {}, margin);
        EXPECT_TRUE(told().empty());
    }
}

TEST_F(VideoPtz, OnlyThePaneThatIsWorkedInReachesItsCamera)
{
    show(other, "cam-102");
    EXPECT_TRUE(panel.Control().IsShowing(site().camera("cam-101").get()));
    auto* const config = static_cast<world::VideoConfig*>(localData.GetVideoSystemConfig());
    auto settings = config->settings();
    settings.wheelZoomsCamera = true;
    config->set(settings);

    wheel(other, 120);
    EXPECT_TRUE(told().empty());
    EXPECT_THAT(told("cam-102"), ElementsAre(StartsWith("Control 11 start")));
    // A second turn waits for the first one's end.
    wheel(other, -120);
    EXPECT_TRUE(told("cam-102").empty());
    // Selecting the other pane cuts the zoom short. Left alone it ends by itself after a while, as
    // the wait further down shows.
    pane->Select();
    EXPECT_THAT(told("cam-102"), ElementsAre(StartsWith("Control 11 stop")));
    EXPECT_TRUE(told().empty());
    // Repeated, because a turn that comes while a zoom is still running is dropped.
    EXPECT_TRUE(waitFor([&] {
        wheel(other, -120);
        return !told("cam-102").empty();
    }));
    EXPECT_TRUE(waitFor([&] { return !head("cam-102").isMoving(); }));

    // The stop reaches the camera that began to zoom.
    EXPECT_TRUE(waitFor([&] {
        wheel(other, 120);
        return head("cam-102").isMoving();
    }));
    other->StartLiveView("cam-201", 100);
    EXPECT_FALSE(head("cam-102").isMoving());
    // Gives a delayed stop time to come; it must not go to the camera that is now in the pane.
    QTest::qWait(150);
    EXPECT_TRUE(told("cam-201").empty());
}

/** The first press on a pane turns the panel to its camera, which is then asked for its presets. */
TEST_F(VideoPtz, GoesOnWhileThePanelWaitsForItsLists)
{
    auto& device = site().camera("cam-102")->device();
    auto able = device.ability();
    able.ptz.struPreset.bPresetNamesAtOnce = true;
    device.setAbility(able);
    panel.ShowFunctionArea(true);
    show(other, "cam-102");
    choose(other, Action::PtzControl);
    press(other, 90, 50);
    // By now the panel has asked for its list and is enabled again, and neither may have ended the
    // move that the press began.
    ASSERT_TRUE(waitFor([&] { return head("cam-102").timesAsked("GetPresetName") && panel.isEnabled(); }));
    EXPECT_TRUE(head("cam-102").isMoving());
    release(other, 90, 50);
    EXPECT_FALSE(head("cam-102").isMoving());
}

TEST_F(VideoPtz, WithoutTheRightNothingIsSent)
{
    site().session.refuse(Halvine::CPermissionManager::Ptz, "cam-101");
    press(pane, 90, 50);
    release(pane, 90, 50);
    EXPECT_TRUE(told().empty());
    show(other, "cam-102");
    // Changing panes binds the panel anew after the refusal, and the right counts for each camera
    // by itself.
    other->Select();
    EXPECT_TRUE(panel.findChild<QWidget*>("m_pContentFrame")->isEnabled());
    pane->Select();
    EXPECT_FALSE(panel.findChild<QWidget*>("m_pContentFrame")->isEnabled());
}

TEST_F(VideoPtz, ARightThatIsTakenAwayStillLetsTheCameraStop)
{
    press(pane, 90, 50);
    ASSERT_TRUE(head().isMoving());
    // The right is needed to start a move, not to end one; otherwise the camera would keep turning
    // after the release.
    site().session.refuse(Halvine::CPermissionManager::Ptz, "cam-101");
    release(pane, 90, 50);
    EXPECT_FALSE(head().isMoving());
}

TEST_F(VideoPtz, ThePanelHidesThePatrolsOfACameraWithoutThem)
{
    const auto hasPatrols = [&] { return panel.findChild<QTabWidget*>("m_pTabWidget")->isTabVisible(2); };
    EXPECT_TRUE(hasPatrols());
    // Only cam-102 is changed, and before it is shown. The tab is hidden, not removed, so index 2
    // still means the same tab when cam-101 returns.
    site().camera("cam-102")->change([](auto& camera) { camera.ptzPanelKind = 4; });
    show(other, "cam-102");
    other->Select();
    EXPECT_FALSE(hasPatrols());
    pane->Select();
    EXPECT_TRUE(hasPatrols());
}

/** Panes that can replay their camera. */
class SteeringAndReplay : public SteeringTest
{
protected:
    SteeringAndReplay() : SteeringTest({Action::InstantPlayback}) {}
    QWidget* display() const { return pane->findChild<VexaPlayWindow::CInstantPlaybackDisplayWnd*>(); }
};

TEST_F(SteeringAndReplay, AReplayThatCoversThePictureEndsTheMove)
{
    show(pane, "cam-101");
    pane->Select();
    choose(pane, Action::PtzControl);
    // Started before the press, since the display appears only later: the move begins on the live
    // picture and has to end once the replay covers it.
    pane->OnLiveViewActionTriggered(Action::InstantPlayback, 30);
    press(pane, 90, 50);
    ASSERT_TRUE(head().isMoving());
    ASSERT_TRUE(waitFor([&] { return display()->isVisible(); }));
    EXPECT_FALSE(head().isMoving());
    told();
    // The live camera is still the one that the panel steers, but not by another picture.
    EXPECT_TRUE(panel.Control().IsShowing(site().camera("cam-101").get()));
    QTest::mouseClick(display(), Qt::LeftButton, {}, {20, 20});
    EXPECT_TRUE(told().empty());
}
