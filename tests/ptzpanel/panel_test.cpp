/*
 * Checks that the panel moves its camera only while someone means it to, and that it shows what
 * fits the camera it is bound to. Moves begin by pad, button, arrow key or the host, and the tests
 * compare the exact start and stop commands the simulated head received. The later tests cover
 * speed, auto pan, several panels on one camera, cameras whose second lens is steered by the
 * window, and the abilities that are asked of a device or taken from the cache. Many checks follow
 * an action without a wait, because starts and most stops must be sent within the action itself.
 */
#include "PanelTest.h"

#include "playwindow/ui/PTZ/PTZCloud.h"
#include "playwindow/ui/PTZ/PtzTable.h"

#include <QSlider>
#include <QTabWidget>

#include <functional>

namespace
{

// The pad's centre is at 68, 68, so this lies 40 above it, in the section for up.
constexpr QPoint padUp{68, 28};

TEST_F(PanelTest, NothingThatTheOperatorDoesLeavesTheCameraMoving)
{
    const auto pressPad = [&] { QTest::mousePress(part<QWidget>("m_pPTZCloud"), Qt::LeftButton, {}, padUp); };
    const auto releasePad = [&] {
        QTest::mouseRelease(part<QWidget>("m_pPTZCloud"), Qt::LeftButton, {}, padUp);
    };
    const auto pressZoom = [&] { QTest::mousePress(part("m_pBtnFocusDistanceAdd"), Qt::LeftButton); };
    const auto releaseZoom = [&] { QTest::mouseRelease(part("m_pBtnFocusDistanceAdd"), Qt::LeftButton); };
    const auto pressArrow = [&] {
        // Arrow keys steer only while the panel has the focus, and losing it ends the move.
        panel->setFocus();
        QTest::keyPress(panel.get(), Qt::Key_Left);
    };
    const auto releaseArrow = [&] { QTest::keyRelease(panel.get(), Qt::Key_Left); };
    const std::tuple<const char*, std::function<void()>, std::function<void()>> hands[] = {
        {"pad", pressPad, releasePad},
        {"zoom", pressZoom, releaseZoom},
        {"arrow key", pressArrow, releaseArrow}};
    // Ways in which a release may be lost or come too late. Asking for the patrols makes the panel
    // wait, and it is disabled until the answer is there.
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"disabled", [&] { panel->setEnabled(false); }},
        {"the panel waits", [&] { panel->Control().GetPatrols(1); }},
        {"the right is gone", [&] { panel->EnablePanel(false); }},
        {"hidden", [&] { panel->hide(); }},
        {"window left", [&] { QApplication::setActiveWindow(nullptr); }},
        {"fisheye view", [&] { panel->SetFishEyeMode(true); }},
        {"next camera", [&] { bind("cam-102"); }},
        {"no camera", [&] { bind(nullptr); }},
    };
    // Every way to begin a move is tried with every way to end it: 3 times 8 rounds. The end
    // itself must stop the head, and the release that comes afterwards must add nothing, so the
    // count stays at one start and one stop.
    for (const auto& [hand, press, release] : hands)
        for (const auto& [how, end] : ends) {
            SCOPED_TRACE(std::string(hand) + ", " + how);
            head().forgetCommands();
            head("cam-102").forgetCommands();
            press();
            ASSERT_TRUE(head().isMoving());
            end();
            EXPECT_FALSE(head().isMoving());
            release();
            EXPECT_EQ(head().commands().size(), 2u);
            // The next camera hears nothing of a button that was pressed for the one before.
            EXPECT_EQ(head("cam-102").commands(), Commands());

            // Undoes whichever end this round used. Binding comes last, as it brings back both
            // cam-101 and the right to steer.
            panel->SetFishEyeMode(false);
            panel->setEnabled(true);
            panel->show();
            QApplication::setActiveWindow(&window);
            bind("cam-101");
        }
}

/** The host may not hear of the key's release, either. */
TEST_F(PanelTest, AMoveThatTheHostBeganOutlastsNothingButAWait)
{
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"the right is gone", [&] { panel->EnablePanel(false); }},
        {"hidden", [&] { panel->hide(); }},
        {"window left", [&] { QApplication::setActiveWindow(nullptr); }},
        {"no camera", [&] { bind(nullptr); }},
        {"disabled later",
         [&] {
             // Waits for the patrols first, so that the panel is seen to be disabled for its own
             // sake and not as part of the wait, which such a move outlasts.
             ASSERT_TRUE(waitFor([&] { return panel->isEnabled(); }));
             window.setEnabled(false);
         }},
    };
    for (const auto& [how, end] : ends) {
        SCOPED_TRACE(how);
        // With the focus here, losing it could end the move and hide a fault in the ending under
        // test.
        panel->clearFocus(); // the host has it
        panel->Dispatch().PtzControl(VexaPlayWindow::PtzControlType::Left, false, -1, -1, false, {});
        // Begins a wait while the head is moving. A move begun with the mouse would be stopped by
        // this, but one that the host began goes on.
        panel->Control().GetPatrols(1);
        ASSERT_TRUE(head().isMoving());
        end();
        EXPECT_FALSE(head().isMoving());

        window.setEnabled(true);
        panel->show();
        QApplication::setActiveWindow(&window);
        bind("cam-101");
        ASSERT_TRUE(waitFor([&] { return panel->isEnabled(); }));
    }
}

TEST_F(PanelTest, EachButtonMovesTheCameraItsOwnWayWhileItIsHeld)
{
    // Places are in the widget's own coordinates. On the pad, {68, 28} is up and sends 21, and
    // {28, 68} is left and sends 23. The point {9, 9} merely has to hit the small buttons.
    const std::tuple<const char*, QPoint, int> buttons[] = {
        {"m_pPTZCloud", {38, 38}, 25},          {"m_pPTZCloud", {68, 28}, 21},
        {"m_pPTZCloud", {98, 38}, 26},          {"m_pPTZCloud", {28, 68}, 23},
        {"m_pPTZCloud", {108, 68}, 24},         {"m_pPTZCloud", {38, 98}, 27},
        {"m_pPTZCloud", {68, 108}, 22},         {"m_pPTZCloud", {98, 98}, 28},
        {"m_pBtnFocusDistanceAdd", {9, 9}, 11}, {"m_pBtnFocusDistanceSub", {9, 9}, 12},
        {"m_pBtnFocusPointAdd", {9, 9}, 13},    {"m_pBtnFocusPointSub", {9, 9}, 14},
        {"m_pBtnApertureAdd", {9, 9}, 15},      {"m_pBtnApertureSub", {9, 9}, 16},
    };
    // Otherwise a press gives the panel the focus, and its loss would end the move as well.
    QApplication::setActiveWindow(nullptr);
    for (const auto& [button, place, code] : buttons) {
        const std::string command = "Control " + std::to_string(code);
        const Commands move{command + " start 4", command + " stop 4"};
        auto* const hand = part<QWidget>(button);
        head().forgetCommands();
        QTest::mouseClick(hand, Qt::LeftButton, {}, place);
        EXPECT_EQ(head().commands(), move) << button;

        // The same press again, now ended by the wait: the stop must already be there before the
        // mouse button is let go.
        head().forgetCommands();
        QTest::mousePress(hand, Qt::LeftButton, {}, place);
        panel->Control().GetPatrols(1);
        EXPECT_EQ(head().commands(), move) << button << " while the panel waits";
        QTest::mouseRelease(hand, Qt::LeftButton, {}, place);
        // A panel that is still disabled would ignore the next button's click.
        ASSERT_TRUE(waitFor([&] { return panel->isEnabled(); }));
    }
}

TEST_F(PanelTest, AFisheyeViewIsOfferedOnlyWhatItCanDo)
{
    const auto* const tabs = part<QTabWidget>("m_pTabWidget");
    // Fisheye first and then back, so the second round shows that what was hidden returns.
    for (const bool fishEye : {true, false}) {
        panel->SetFishEyeMode(fishEye);
        for (const char* button : {"m_pBtnFocusPointAdd", "m_pBtnFocusPointSub", "m_pBtnApertureAdd",
                                   "m_pBtnApertureSub", "m_pBtnLight"})
            EXPECT_EQ(part(button)->isVisible(), !fishEye) << button;
        EXPECT_TRUE(part("m_pBtnFocusDistanceAdd")->isVisible());
        EXPECT_EQ(tabs->isTabVisible(1), !fishEye) << "patterns";
        EXPECT_TRUE(tabs->isTabVisible(2)) << "patrols";
    }
}

TEST_F(PanelTest, ADestroyedPanelStopsItsCamera)
{
    QTest::mousePress(part<QWidget>("m_pPTZCloud"), Qt::LeftButton, {}, padUp);
    ASSERT_TRUE(head().isMoving());
    // The mouse button is still down, so the stop can only come from the panel's own destruction.
    panel.reset();
    EXPECT_FALSE(head().isMoving());
}

TEST_F(PanelTest, ArrowKeysSteerOnlyWhileTheyAreMeantForTheCamera)
{
    panel->setFocus();
    QTest::keyPress(panel.get(), Qt::Key_Up);
    // The last argument marks the event as an automatic repeat. Neither half may reach the head:
    // the release must not stop it, and the press must not start it a second time.
    QKeyEvent repeated(QEvent::KeyPress, Qt::Key_Up, {}, {}, true);
    QKeyEvent repeatedRelease(QEvent::KeyRelease, Qt::Key_Up, {}, {}, true);
    QApplication::sendEvent(panel.get(), &repeatedRelease);
    QApplication::sendEvent(panel.get(), &repeated);
    EXPECT_TRUE(head().isMoving());
    part<QWidget>("m_pSliderSpeed")->setFocus();
    EXPECT_FALSE(head().isMoving());
    EXPECT_EQ(head().commands(), (Commands{"Control 21 start 4", "Control 21 stop 4"}));

    // At its end the slider passes the key on.
    part<QSlider>("m_pSliderSpeed")->setValue(7);
    QTest::keyClick(part<QWidget>("m_pSliderSpeed"), Qt::Key_Up);
    // Now the panel has the focus but not the right to steer, so the key must do nothing and the
    // count stays at 2.
    panel->EnablePanel(false);
    panel->setFocus();
    QTest::keyClick(panel.get(), Qt::Key_Up);
    EXPECT_EQ(head().commands().size(), 2u);
}

/** As X11 repeats a held key when both halves of a repeat come apart. */
TEST_F(PanelTest, AHeldArrowKeyMovesTheCameraWithoutAStop)
{
    panel->setFocus();
    QTest::keyPress(panel.get(), Qt::Key_Left);
    for (int repeat = 0; repeat < 5; ++repeat) {
        for (const auto half : {QEvent::KeyRelease, QEvent::KeyPress}) {
            // Sent without the repeat mark, so each release looks like a real one. The panel has
            // to hold back its stop until it is clear that no press of the same key follows; after
            // five such pairs the head has still heard a single start.
            QKeyEvent event(half, Qt::Key_Left, {});
            QApplication::sendEvent(panel.get(), &event);
        }
    }
    EXPECT_EQ(head().commands(), (Commands{"Control 23 start 4"}));
    QTest::keyRelease(panel.get(), Qt::Key_Left);
    // The stop is held back for a moment after a real release as well, hence the wait.
    EXPECT_TRUE(waitFor([] { return !head().isMoving(); }));

    QTest::keyPress(panel.get(), Qt::Key_Left);
    QTest::keyRelease(panel.get(), Qt::Key_Left);
    // Up follows while the stop for Left may still be held back. As it is a different key, its own
    // start must go out at once.
    QTest::keyPress(panel.get(), Qt::Key_Up);
    EXPECT_EQ(head().commands().back(), "Control 21 start 4") << "another key is no repeat";
    QTest::keyRelease(panel.get(), Qt::Key_Up);
    part<QWidget>("m_pSliderSpeed")->setFocus();
    EXPECT_FALSE(head().isMoving()) << "who has gone elsewhere doesn't wait";

    panel->setFocus();
    // Leaves a stop for Left waiting. The press on the pad has to send it first, so the head hears
    // 23 stop and then 21 start.
    QTest::keyClick(panel.get(), Qt::Key_Left);
    head().forgetCommands();
    QTest::mousePress(part<QWidget>("m_pPTZCloud"), Qt::LeftButton, {}, padUp);
    EXPECT_EQ(head().commands(), (Commands{"Control 23 stop 4", "Control 21 start 4"}))
        << "a stop that comes later would end what the mouse began";
    QTest::mouseRelease(part<QWidget>("m_pPTZCloud"), Qt::LeftButton, {}, padUp);
}

TEST_F(PanelTest, SpeedComesFromTheSliderAndFitsTheCamera)
{
    auto* const slider = part<QSlider>("m_pSliderSpeed");
    // The last number of a command is the slider's speed, so 6 here must give "start 6".
    slider->setValue(6);
    QTest::mouseClick(part<QWidget>("m_pPTZCloud"), Qt::LeftButton, {}, padUp);
    EXPECT_EQ(head().commands().front(), "Control 21 start 6");

    site().camera("cam-102")->change(
        [](auto& settings) { settings.device.iAccessType = vexacore::CameraDeviceData::ConsumerCloud; });
    bind("cam-102", "session");
    // This kind of camera knows fewer speeds. The 6 set before no longer fits and is lowered to
    // the new maximum of 2; binding cam-101 again brings the range back to 7.
    EXPECT_EQ(slider->maximum(), 2);
    EXPECT_EQ(slider->value(), 2);
    EXPECT_EQ(panel->MaxPatrolCount(), 0);
    bind("cam-101");
    EXPECT_EQ(slider->maximum(), 7);
}

TEST_F(PanelTest, AutoPanIsShownAsTheCameraTookIt)
{
    const auto clickCentre = [&] {
        QTest::mouseClick(part<QWidget>("m_pPTZCloud"), Qt::LeftButton, {}, {68, 68});
    };
    const auto* const centre = part<CPathWithStatus>("sectionCenter");
    // The first click is refused, and the pad must drop the mark it set by itself. Otherwise the
    // second click would count as switching off, and auto pan would not start.
    head().failNext("Control 29");
    clickCentre();
    EXPECT_NE(centre->status, CPathWithStatus::Check);
    clickCentre();
    EXPECT_EQ(centre->status, CPathWithStatus::Check);
    EXPECT_TRUE(head().state().autoPan);
    // A direction ends it.
    QTest::mouseClick(part<QWidget>("m_pPTZCloud"), Qt::LeftButton, {}, padUp);
    EXPECT_NE(centre->status, CPathWithStatus::Check);
    EXPECT_FALSE(head().isMoving());
}

TEST_F(PanelTest, PanelsOfOneCameraShowTheSame)
{
    // Two panels now share cam-101 and a third has cam-102. The light belongs to the camera, not
    // to the panel that was clicked, so it must show in the second panel at once and vanish there
    // when that panel changes its camera.
    CPTZControlWnd second;
    CPTZControlWnd other;
    second.SetCamera(site().camera("cam-101").get(), {});
    other.SetCamera(site().camera("cam-102").get(), {});
    click("m_pBtnLight");
    const auto lit = [](CPTZControlWnd& panel) {
        return panel.findChild<QAbstractButton*>("m_pBtnLight")->styleSheet().contains("1px solid");
    };
    EXPECT_TRUE(lit(*panel));
    EXPECT_TRUE(lit(second));
    EXPECT_FALSE(lit(other));
    // The next camera's light is off.
    second.SetCamera(site().camera("cam-102").get(), {});
    EXPECT_FALSE(lit(second));
}

TEST_F(PanelTest, ASecondLensIsSteeredByTheWindow)
{
    // Returns how many signals went to the window and whether the head itself received a command.
    // A click on the pad should go one way or the other, not both.
    const auto pressedWays = [&](const char* id) {
        bind(id);
        // The panel must have heard about the second lens before the click, or it would steer the
        // head directly.
        settle();
        QSignalSpy toWindow(panel.get(), &CPTZControlWnd::SignalEagleControl);
        QTest::mouseClick(part<QWidget>("m_pPTZCloud"), Qt::LeftButton, {}, padUp);
        return std::pair<int, bool>(toWindow.size(), !head(id).commands().empty());
    };
    site().camera("cam-102")->change([](auto& settings) { settings.eagleEye = {true, {"7"}}; });
    EXPECT_EQ(pressedWays("cam-102"), std::pair(1, false));
    site().camera("cam-103")->change([](auto& settings) { settings.eagleEye = {true, {"1"}}; });
    EXPECT_EQ(pressedWays("cam-103"), std::pair(0, true));
    EXPECT_EQ(pressedWays("cam-102"), std::pair(1, false)) << "each camera is looked at anew";
}

TEST_F(PanelTest, AbilitiesOfTheCacheAreAskedForOnlyOnDemand)
{
    // With the last argument true, the panel doesn't query a device for abilities that the cache
    // lacks. It signals the need and goes by a default of 16 patrols until GetAbilityFromDevice is
    // called, which here brings 5.
    CPTZControlWnd cached(nullptr, false, false, true);
    QSignalSpy needed(&cached, &CPTZControlWnd::SignalNeedGetAbilityFromDevice);
    auto camera = site().camera("cam-201");
    auto ability = camera->device().ability();
    ability.ptz.struPatrol.iPatrolCount = 5;
    camera->device().setAbility(ability);

    cached.SetCamera(camera.get(), {});
    EXPECT_EQ(needed.size(), 1);
    EXPECT_EQ(cached.MaxPatrolCount(), 16);
    cached.GetAbilityFromDevice();
    EXPECT_TRUE(waitFor([&] { return cached.MaxPatrolCount() == 5; }));

    cached.SetCamera(nullptr, {});
    EXPECT_EQ(cached.MaxPatrolCount(), 16);
    cached.SetCamera(camera.get(), {});
    // The answer was kept, so binding the same camera again gives 5 at once and signals no further
    // need.
    EXPECT_EQ(needed.size(), 1);
    EXPECT_EQ(cached.MaxPatrolCount(), 5);
}

TEST_F(PanelTest, ASlowDeviceDoesNotKeepTheNextCameraWaiting)
{
    const auto slow = site().camera("cam-201");
    slow->device().hold(true);
    // Every round leaves questions behind at a device that doesn't answer. If they piled up in the
    // way of other cameras, settle would fail for cam-102 after a few rounds.
    for (int i = 0; i < 6; ++i) {
        bind("cam-201");
        bind("cam-102");
        settle();
    }
    slow->device().hold(false);
    // Once the device answers again, its own camera must be usable too; the abandoned questions
    // may not have left it stuck.
    bind("cam-201");
    settle();
}

/** A device that doesn't know a function has answered; one that fails may answer next time. */
TEST_F(PanelTest, AFailedAbilityQueryIsToldAndNotKept)
{
    const std::tuple<const char*, std::uint32_t, bool> answers[] = {
        {"cam-202", SDK_DEV_NETWORK_FAIL_CONNECT, false}, {"cam-203", SDK_DEV_NOSUPPORT, true}};
    for (const auto& [id, error, isKept] : answers) {
        SCOPED_TRACE(id);
        auto camera = site().camera(id);
        auto ability = camera->device().ability();
        // The device does have a second lens, so whether the panel finds it shows if the failed
        // answer was kept or asked for again.
        ability.eagleEye = true;
        camera->device().setAbility(ability);
        // Eagle eye, events and head.
        for (int i = 0; i < 3; ++i) camera->device().failNext({error});
        bind(id);
        // Presets are listed even though the ability queries failed.
        EXPECT_TRUE(waitFor([&] { return part<PtzTable>("m_pTreeViewPreset")->model()->rowCount() > 0; }));
        settle();
        // A lost connection is shown as an error, while a device that merely doesn't know the
        // function passes without one.
        EXPECT_EQ(information().ShownErrors().isEmpty(), isKept);
        information().CloseAll();

        CPTZControlWnd cached(nullptr, false, false, true);
        QSignalSpy needed(&cached, &CPTZControlWnd::SignalNeedGetAbilityFromDevice);
        cached.SetCamera(camera.get(), {});
        // The bool counts as 0 or 1: a kept answer needs no query, and a failed one leads to one
        // signal.
        EXPECT_EQ(needed.size(), !isKept);

        // Goes by way of cam-101 so that the camera is bound afresh, then clicks the pad. A signal
        // to the window means that the panel now knows of the second lens.
        const auto hasSecondLens = [&, id = id] {
            bind("cam-101");
            bind(id);
            settle();
            QSignalSpy toWindow(panel.get(), &CPTZControlWnd::SignalEagleControl);
            QTest::mouseClick(part<QWidget>("m_pPTZCloud"), Qt::LeftButton, {}, padUp);
            return !toWindow.isEmpty();
        };
        const auto isKnown = [device = camera->settings().device] {
            Morvant::ChannelInfoAbility known;
            return known.GetChannelInfoAbilityInCache(known, device.strSerialNo, device.strVersion);
        };
        // A kept answer has to be in the cache and go on hiding the second lens. After a lost
        // connection the arranged failures are used up, so a new binding gets the true ability and
        // finds the lens.
        EXPECT_TRUE(isKept ? waitFor(isKnown) && !hasSecondLens() : waitFor(hasSecondLens));
    }
}

} // namespace
