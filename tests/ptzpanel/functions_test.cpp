/*
 * Exercises the panel's function buttons: heaters, light, wiper, one-touch cruise and parking,
 * cruise lock, face capture and the modes that work on the picture. The tests click a button,
 * answer its dialog if there is one, and compare three things: what the simulated head received or
 * now holds, how the button looks, and which notes or errors were shown. Failures are arranged
 * beforehand with failNext, and hold keeps a device from answering so that a test can act while a
 * request is still under way. Several tests change the camera in between, since an answer must
 * count only for the camera it belongs to.
 */
#include "PanelTest.h"

#include "playwindow/controller/PTZ/PTZCommands.h"
#include "playwindow/controller/PTZ/UnsentStops.h"
#include "playwindow/ui/PTZ/LightHouseConfig.h"

#include <QLineEdit>

namespace
{

TEST_F(PanelTest, HeatersAskBeforeTheyAreSwitchedOn)
{
    // Each row joins a button with the request that switches its heater, needed for failNext, and
    // the state field that is read through a member pointer.
    const std::tuple<const char*, const char*, bool world::HeadState::*> heaters[] = {
        {"m_pBtnDeicing", "SetManualDeicingStatus", &world::HeadState::lensHeater},
        {"m_pBtnPTDeicing", "SetManualPTDeicingStatus", &world::HeadState::panTiltHeater}};
    for (const auto& [button, request, state] : heaters) {
        SCOPED_TRACE(button);
        bool asked = false;
        answerWith([&](QDialog& question) {
            asked = true;
            question.reject();
        });
        click(button);
        EXPECT_TRUE(waitFor([&] { return asked; }));
        // A request sent in spite of the refusal would have reached the head by the time this
        // returns, so the check below can't pass merely by being early.
        settle();
        EXPECT_FALSE(head().state().*state);

        answerWith([](QDialog& question) { question.accept(); });
        click(button);
        // A structured binding can't be captured by a lambda in C++17, hence the copy under
        // another name.
        EXPECT_TRUE(waitFor([&, name = button] { return isOn(name); }));
        EXPECT_TRUE(head().state().*state);

        // Off without a question.
        click(button);
        EXPECT_TRUE(waitFor([&, name = button] { return !isOn(name); }));
        EXPECT_FALSE(head().state().*state);

        // The heater is off again here, so this click asks once more and is agreed to; only the
        // request itself fails. The button must then stay off and a note must appear.
        head().failNext(request, 3003);
        answerWith([](QDialog& question) { question.accept(); });
        click(button);
        EXPECT_TRUE(waitFor([&] { return !information().ShownNotes().isEmpty(); }));
        EXPECT_FALSE(isOn(button));
        // A note left open would satisfy the wait for a note in the next heater's round before
        // anything had failed there.
        information().CloseAll();
    }
}

TEST_F(PanelTest, ADoubleClickOnAHeaterAsksOnce)
{
    int asked = 0;
    // Arms itself again before it rejects, so a second question would be answered and counted too
    // instead of blocking the test. It is a named std::function because a lambda can't refer to
    // itself.
    const std::function<void(QDialog&)> refuse = [&](QDialog& question) {
        ++asked;
        answerWith(refuse);
        question.reject();
    };
    answerWith(refuse);
    click("m_pBtnDeicing");
    click("m_pBtnDeicing");
    EXPECT_TRUE(waitFor([&] { return asked > 0; }));
    settle();
    EXPECT_EQ(asked, 1);

    // The panel leaves cam-101 while this click is still being dealt with. If the guard against
    // double clicks belonged to the panel and not to the camera's request, the click after bind
    // would be swallowed and the count would stay at 1.
    click("m_pBtnDeicing");
    bind("cam-102");
    click("m_pBtnDeicing");
    EXPECT_TRUE(waitFor([&] { return asked == 2; })) << "the next camera's heater waits for nobody";
}

TEST_F(PanelTest, AClickWhileAHeaterIsSwitchedDoesNotSwitchItBack)
{
    int asked = 0;
    auto& device = site().camera("cam-101")->device();
    // Holds the device before it agrees, so the switching request stays open while the second
    // click arrives. Once the device is let go, the heater must be on and the count still 1: the
    // second click neither asked again nor switched off.
    const std::function<void(QDialog&)> agree = [&](QDialog& question) {
        ++asked;
        answerWith(agree);
        device.hold(true);
        question.accept();
    };
    answerWith(agree);
    click("m_pBtnDeicing");
    ASSERT_TRUE(waitFor([&] { return asked > 0; }));
    click("m_pBtnDeicing");
    device.hold(false);
    EXPECT_TRUE(waitFor([&] { return isOn("m_pBtnDeicing"); }));
    settle();
    EXPECT_EQ(asked, 1);
    EXPECT_TRUE(head().state().lensHeater);
}

TEST_F(PanelTest, AHeaterWithoutPowerTellsSo)
{
    head().change(&world::HeadState::lensHeater, true);
    for (const bool wasOn : {true, false}) {
        head().failNext("SetManualDeicingStatus", 3001);
        // Only switching on asks. Arming an answer in the round that switches off would leave it
        // waiting, and it would then take a later dialog.
        if (!wasOn) answerWith([](QDialog& question) { question.accept(); });
        click("m_pBtnDeicing");
        EXPECT_TRUE(waitFor([&] { return information().ShownNotes().join(' ').contains("12 V DC"); }));
        information().CloseAll();
        // Turns the heater off behind the panel's back, so the second round starts from off and
        // goes through the question.
        head().change(&world::HeadState::lensHeater, false);
    }

    // Nobody is asked about a heater whose state is unknown.
    head().failNext("GetManualDeicingStatus");
    // Expected to stay unused: the state query fails, so a note takes the place of the question.
    // The armed timer ends with the panel.
    answerWith([](QDialog& question) {
        ADD_FAILURE() << "asked";
        question.reject();
    });
    click("m_pBtnDeicing");
    EXPECT_TRUE(waitFor([&] { return !information().ShownNotes().isEmpty(); }));
}

TEST_F(PanelTest, AHostSwitchesHeatersAsTheirButtonsDo)
{
    const std::tuple<bool (CPTZControlWnd::*)(), bool world::HeadState::*, const char*, const char*>
        heaters[] = {{&CPTZControlWnd::ToggleDeicing, &world::HeadState::lensHeater, "SetManualDeicingStatus",
                      "m_pBtnDeicing"},
                     {&CPTZControlWnd::TogglePTDeicing, &world::HeadState::panTiltHeater,
                      "SetManualPTDeicingStatus", "m_pBtnPTDeicing"}};
    for (const auto& [toggle, state, command, button] : heaters) {
        SCOPED_TRACE(button);
        answerWith([](QDialog& question) { question.reject(); });
        // The result tells whether the switch was carried out, not whether the heater is on.
        // Refusing gives false, agreeing gives true, a failed switching off gives false and a
        // successful one gives true. The call returns with the outcome known, so the head can be
        // checked at once, while the button may follow later.
        EXPECT_FALSE((*panel.*toggle)());
        answerWith([](QDialog& question) { question.accept(); });
        EXPECT_TRUE((*panel.*toggle)());
        EXPECT_TRUE(head().state().*state);
        EXPECT_TRUE(waitFor([&, name = button] { return isOn(name); }));
        head().failNext(command, SDK_DEV_NETWORK_FAIL_CONNECT);
        EXPECT_FALSE((*panel.*toggle)()) << "it is still on";
        EXPECT_TRUE((*panel.*toggle)()) << "nobody is asked to switch it off";
        EXPECT_FALSE(head().state().*state);
    }
    bind(nullptr);
    EXPECT_FALSE(panel->ToggleDeicing());
}

TEST_F(PanelTest, WhatIsOnAtTheCameraIsShownWhenItIsBound)
{
    // Set before the panel is bound, so the buttons can only learn of it from what the panel asks
    // on binding.
    head("cam-102").change(&world::HeadState::lensHeater, true);
    head("cam-102").change(&world::HeadState::panTiltHeater, true);
    head("cam-102").change(&world::HeadState::faceCapture, true);
    bind("cam-102");
    for (const char* button : {"m_pBtnDeicing", "m_pBtnPTDeicing", "m_pBtnManualFaceSnap"})
        EXPECT_TRUE(waitFor([&] { return isOn(button); })) << button;
}

TEST_F(PanelTest, ASecondClickSwitchesOff)
{
    const std::tuple<const char*, const char*, const char*> functions[] = {
        {"m_pBtnLight", "Control 2 start 4", "Control 2 stop 4"},
        {"m_pBtnWiper", "Control 3 start 4", "Control 3 stop 4"},
        {"m_pBtnCurise", "OneTouchCurise on", "OneTouchCurise off"},
    };
    for (const char* id : {"cam-101", "cam-102"}) {
        bind(id);
        head(id).preset(8, 1);
        for (const auto& [button, on, off] : functions) {
            Commands expected;
            head(id).forgetCommands();
            // The whole list is compared after each click, so a doubled or stray command fails as
            // well. For the light it grows to start, stop, start. Each function is left on, and
            // cam-102 must still begin with its own start command instead of taking over the state
            // of cam-101.
            for (const char* command : {on, off, on}) {
                expected.push_back(command);
                click(button);
                EXPECT_TRUE(waitFor([&] { return head(id).commands() == expected; })) << id << ' ' << command;
            }
        }
    }
}

TEST_F(PanelTest, AnAnswerCountsOnlyForTheCameraItWasAskedFor)
{
    // Changes the camera while the question is open and then agrees. The agreement was meant for
    // cam-101, so neither head may receive a command.
    answerWith([&](QDialog& question) {
        bind("cam-102");
        question.accept();
    });
    head("cam-102").forgetCommands();
    click("m_pBtnDeicing");
    // The bind happens inside the dialog's answer, so this wait shows that the question has been
    // opened and answered before settle asks the new camera.
    EXPECT_TRUE(waitFor([&] { return panel->Control().GetCamera() == site().camera("cam-102").get(); }));
    settle();

    answerWith([&](QDialog& dialog) {
        bind("cam-101");
        dialog.accept();
    });
    click("m_pBtnLighthouse");
    settle();
    EXPECT_EQ(head("cam-101").commands(), Commands());
    EXPECT_EQ(head("cam-102").commands(), Commands());
}

TEST_F(PanelTest, ADialogOutlivesItsPanel)
{
    // Destroys the panel while its dialog is still open. Whatever runs after the dialog must cope
    // with the panel being gone and must not send the parking command.
    answerWith([&](QDialog&) { panel.reset(); });
    click("m_pBtnLighthouse");
    EXPECT_EQ(head().commands(), Commands());
}

TEST_F(PanelTest, ParksForTheTimeThatWasEntered)
{
    answerWith([](QDialog& dialog) { dialog.reject(); });
    click("m_pBtnLighthouse");
    settle();
    EXPECT_EQ(head().commands(), Commands());
    answerWith([&](QDialog& dialog) {
        auto* const seconds = dialog.findChild<QLineEdit*>("m_pLineEditTime");
        seconds->clear();
        // 3 could still become 30, but isn't a time yet.
        QTest::keyClicks(seconds, "3");
        dialog.accept();
        EXPECT_TRUE(dialog.isVisible());
        QTest::keyClicks(seconds, "09");
        // The first accept was turned down and left the 3 in place, so typing 09 makes it 309, and
        // that number has to turn up in the command.
        EXPECT_EQ(seconds->text(), "309");
        dialog.accept();
    });
    click("m_pBtnLighthouse");
    EXPECT_TRUE(waitFor([&] { return contains(head().commands(), "OneTouchLightHouse on 309"); }));
}

TEST_F(PanelTest, AMissedStopEndsNoOneTouchMovement)
{
    const auto missed = VexaPlayWindow::UnsentStops::of("cam-101");
    head().preset(8, 1);
    // Only parking asks for its time.
    answerWith([](QDialog& dialog) { dialog.accept(); });
    for (const char* button : {"m_pBtnCurise", "m_pBtnLighthouse"}) {
        // Added anew for each button, because the round before emptied the list. A stop left in it
        // could be sent later and end the movement that the button has just begun.
        missed->add(VexaPlayWindow::HeadMovement, {}, [](auto&, auto&) { return false; });
        click(button);
        EXPECT_TRUE(waitFor([&] { return missed->isEmpty(); })) << button;
    }
}

TEST_F(PanelTest, ARefusalIsToldOfItsCameraWhenThePanelHasGoneOn)
{
    const auto camera = site().camera("cam-101");
    // Held so that the refusal can't arrive before the panel has gone on to cam-102. The error
    // must then name the camera that refused, not the one now shown.
    camera->device().hold(true);
    head().failNext("OneTouchCurise on");
    click("m_pBtnCurise");
    bind("cam-102");
    camera->device().hold(false);
    ASSERT_TRUE(waitFor([] { return !information().ShownErrors().isEmpty(); }));
    EXPECT_TRUE(information().ShownErrors()[0].contains(QString::fromStdString(camera->GetElementName())));
}

TEST_F(PanelTest, TheCruiseLockShowsWhatTheHeadDoes)
{
    // Keep the pointer: the button's object name changes with its state, so looking it up by the
    // unlocked name would find nothing once it is locked.
    auto* const lock = part("m_pBtnAutomaticCruise");
    const auto isLocked = [&] { return lock->objectName() == "m_pBtnAutomaticCruiseSel"; };
    settle();
    head().failNext("SetAutomaticCruise");
    lock->click();
    EXPECT_TRUE(waitFor([&] { return !information().ShownNotes().isEmpty(); }));
    EXPECT_TRUE(information().ShownNotes().first().contains("could not be locked"));
    EXPECT_FALSE(isLocked());
    lock->click();
    EXPECT_TRUE(waitFor(isLocked));
    // It runs out by itself.
    head().advance(1000);
    EXPECT_TRUE(waitFor([&] { return !isLocked(); }));
}

TEST_F(PanelTest, FaceCaptureFollowsTheAnswers)
{
    settle();
    // Two clicks without a wait between them. The button has to end up as the head's state says,
    // however the clicks and their answers overlap.
    click("m_pBtnManualFaceSnap");
    click("m_pBtnManualFaceSnap");
    settle();
    EXPECT_TRUE(waitFor([&] { return isOn("m_pBtnManualFaceSnap"); }));
    settle();
    EXPECT_EQ(isOn("m_pBtnManualFaceSnap"), head().state().faceCapture);
    // Person tracking isn't offered while face capture is on.
    EXPECT_FALSE(part("m_pBtnManualPersonTrack")->isEnabled());
    bind("cam-102");
    EXPECT_FALSE(isOn("m_pBtnManualFaceSnap"));
}

TEST_F(PanelTest, FunctionsThatRunOnceReachTheCamera)
{
    const std::pair<const char*, const char*> functions[] = {
        {"m_pBtnKeyFocus", "FocusOnePush"},
        {"m_pBtnResetPos", "ResetLens"},
        {"m_pBtnMenu", "Control 56 start -1"},
        {"m_pBtnCurise", "OneTouchCurise on"},
        {"m_pBtnSynchronizeFOV", "SetSynchronizeFOV on"},
    };
    head().preset(8, 1);
    for (const auto& [button, command] : functions) {
        // Emptied for each button, so the operation waited for below comes from this click and not
        // from an earlier one.
        site().session.clear();
        click(button);
        EXPECT_TRUE(waitFor([&, command = command] { return contains(head().commands(), command); }))
            << command;
        EXPECT_TRUE(waitFor([&] { return !site().session.operations().empty(); })) << command;
    }
    head().failNext("ResetLens");
    click("m_pBtnResetPos");
    EXPECT_TRUE(waitFor([&] { return !information().ShownErrors().isEmpty(); }));
    EXPECT_TRUE(information().ShownErrors().join(' ').contains("lens", Qt::CaseInsensitive));
    information().CloseAll();
    head().forgetCommands();
    // The support question is answered with no, so the click must end in an error and the set
    // command must not be sent.
    head().failNext("SupportSynchronizeFOV", SDK_DEV_NOSUPPORT);
    click("m_pBtnSynchronizeFOV");
    EXPECT_TRUE(waitFor([&] { return !information().ShownErrors().isEmpty(); }));
    EXPECT_EQ(head().commands(), Commands());
    click("m_pBtnManualRanging");
    EXPECT_TRUE(waitFor([&] { return contains(head().commands(), "SetManualRanging on"); }));
}

TEST_F(PanelTest, ModesOpenWhereTheCameraAllowsThem)
{
    click("m_pBtnManualPersonTrack");
    EXPECT_TRUE(waitFor([&] { return !information().ShownNotes().isEmpty(); }));
    EXPECT_FALSE(isOn("m_pBtnManualPersonTrack"));
    // The panel isn't bound again after this change, so the button has to notice the new ability
    // by itself.
    auto ability = site().camera("cam-101")->device().ability();
    ability.personTracking = true;
    site().camera("cam-101")->device().setAbility(ability);
    const std::pair<const char*, void (CPTZControlWnd::*)(bool)> modes[] = {
        {"m_pBtn3D", &CPTZControlWnd::SignalOpen3DPos},
        {"m_pBtnManualTrack", &CPTZControlWnd::SignalOpenManualTrack},
        {"m_pBtnRegionalExposure", &CPTZControlWnd::SignalOpenRegionalExposure},
        {"m_pBtnRegionalFocus", &CPTZControlWnd::SignalOpenRegionalFocus},
        {"m_pBtnManualPersonTrack", &CPTZControlWnd::signalOpenManualPersonTrack},
    };
    for (const auto& [button, announced] : modes) {
        SCOPED_TRACE(button);
        // One signal is expected for on and one for off, in that order. Switching on may have to
        // wait for the camera, whereas switching off is checked at once.
        QSignalSpy spy(panel.get(), announced);
        click(button);
        EXPECT_TRUE(waitFor([&, name = button] { return isOn(name); }));
        click(button);
        EXPECT_FALSE(isOn(button));
        ASSERT_EQ(spy.size(), 2);
        EXPECT_TRUE(spy[0][0].toBool());
        EXPECT_FALSE(spy[1][0].toBool());
    }

    // The camera's menu takes the place of the work on the picture.
    click("m_pBtn3D");
    click("m_pBtnMenu");
    EXPECT_FALSE(isOn("m_pBtn3D"));

    // Both modes ask the camera whether it supports them before they open. A no leaves the button
    // off and is shown as an error.
    for (const auto& [button, question] : {std::pair("m_pBtnRegionalExposure", "IsSupportRegionalExposure"),
                                           std::pair("m_pBtnRegionalFocus", "IsSupportRegionalFocus")}) {
        information().CloseAll();
        head().failNext(question, SDK_DEV_NOSUPPORT);
        click(button);
        EXPECT_TRUE(waitFor([&] { return !information().ShownErrors().isEmpty(); }));
        EXPECT_FALSE(isOn(button));
    }

    site().camera("cam-102")->change([](auto& settings) {
        settings.device.iAccessType = vexacore::CameraDeviceData::ConsumerCloud;
        settings.device.iDeviceCategory = 100;
    });
    bind("cam-102", "session");
    // There is no wait after the click: for this kind of camera the refusal has to come within the
    // click itself, and just once.
    for (const char* refused : {"m_pBtn3D", "m_pBtnManualTrack", "m_pBtnRegionalExposure", "m_pBtnDeicing"}) {
        information().CloseAll();
        click(refused);
        EXPECT_EQ(information().ShownErrors().size(), 1) << refused;
        EXPECT_FALSE(isOn(refused)) << refused;
    }
}

} // namespace
