/*
 * Tests how PTZDispatch and the CPTZControl below it turn buttons, joystick and panel changes into
 * commands for a simulated camera. The Steering fixture starts with speed 4 and the camera bridge;
 * its helpers send one control and fetch the commands since the last look. The main concern is
 * that no camera goes on moving unattended: a stop goes to the camera and session of its start,
 * and one that fails is kept in the unsentStops of the binding and tried again. Other tests cover
 * what ends before a new movement, views that get signals instead of commands, and what is shown
 * or logged.
 */
#include "PtzTest.h"

#include "playwindow/controller/PTZ/PTZCfgManager.h"
#include "playwindow/controller/PTZ/PTZDispatch.h"

#include <QSignalSpy>

#include <atomic>
#include <mutex>

using namespace testing;
using namespace VexaPlayWindow;

namespace
{

class Steering : public PtzTest
{
protected:
    Steering()
    {
        dispatch.SetSpeed(4);
        dispatch.SetCamera(bridge.get(), {});
    }

    bool control(PtzControlType type, bool stop = false, int value = 0)
    {
        return dispatch.PtzControl(type, stop, value, -1, false, {});
    }
    // Empties the record as it reads it, so the next call returns only what was sent in between.
    // Some tests call it just for that.
    Commands sent()
    {
        const Commands commands = bridge->head().commands();
        bridge->head().forgetCommands();
        return commands;
    }

    CPTZControl layer{nullptr, false, nullptr};
    // Built on the layer, so it has to be declared after it. It is then also destroyed first,
    // while the layer still exists.
    PTZDispatch dispatch{layer};
};

using Type = PtzControlType;

} // namespace

TEST_F(Steering, SendsTheCodeOfEachType)
{
    const struct
    {
        Type type;
        const char* command;
    } cases[] = {{Type::FocusNear, "13"}, {Type::FocusFar, "14"}, {Type::ZoomIn, "11"},
                 {Type::ZoomOut, "12"},   {Type::IrisOpen, "15"}, {Type::IrisClose, "16"},
                 {Type::Up, "21"},        {Type::UpRight, "26"},  {Type::Right, "24"},
                 {Type::DownRight, "28"}, {Type::Down, "22"},     {Type::DownLeft, "27"},
                 {Type::Left, "23"},      {Type::UpLeft, "25"}};
    for (const auto& [type, code] : cases) {
        EXPECT_TRUE(control(type));
        EXPECT_TRUE(control(type, true));
        EXPECT_EQ(sent(), Commands({std::string("Control ") + code + " start 4",
                                    std::string("Control ") + code + " stop 4"}));
    }
    // Numbers that stand for no type are refused before anything reaches the camera.
    for (const int unused : {0, 23, 35}) EXPECT_FALSE(control(Type(unused)));
    EXPECT_EQ(sent(), Commands());
}

TEST_F(Steering, WhatIsHeldStopsOnItsOwnCameraWhenThePanelGoesOn)
{
    dispatch.Press(TiltUp);
    dispatch.Press(ZoomIn);
    // Two things run at once, the tilt and the zoom. Both have to end with the change of the
    // camera, without a release of their buttons.
    dispatch.SetCamera(junction.get(), {});
    EXPECT_FALSE(bridge->head().isMoving());
    dispatch.Release(TiltUp);
    // The button was pressed for the first camera and is let go over the second. That may send a
    // stop there or nothing, but no start.
    EXPECT_THAT(junction->head().commands(), Each(HasSubstr("stop")));

    dispatch.SetCamera(cloud.get(), "cam-cloud/1");
    dispatch.Press(PanLeft);
    EXPECT_TRUE(cloud->head().isMoving());
    // No session is given along with the missing camera, so the stop depends on the one remembered
    // from the start.
    dispatch.SetCamera(nullptr, {});
    EXPECT_FALSE(cloud->head().isMoving()) << "stopped with the session of its start";
    EXPECT_THAT(information().ShownErrors(), IsEmpty());
}

/** The site may be read anew and a broken preview may have come back, both with the same camera. */
TEST_F(Steering, TheSameCameraIsSteeredByItsNewObjectAndSession)
{
    auto& site = world::World::instance();
    const world::CameraSettings settings = bridge->settings();
    // The fixture still owns the old object, so both objects exist at once under the same id.
    // Comparing ids alone would leave the layer with the removed one.
    site.removeCamera("cam-101");
    const auto again = site.addCamera(settings);
    dispatch.SetCamera(again.get(), {});
    EXPECT_EQ(layer.GetCamera(), again.get());

    dispatch.SetCamera(cloud.get(), "ended/1");
    // Here the camera object stays the same and only the session changes. A check for a new camera
    // alone would skip this call and steer with the ended session.
    dispatch.SetCamera(cloud.get(), "cam-cloud/2");
    dispatch.Press(PanLeft);
    EXPECT_TRUE(cloud->head().isMoving());
}

TEST_F(Steering, NothingGoesOnMovingWithoutItsPanel)
{
    {
        CPTZControl shortLived(nullptr, false, nullptr);
        shortLived.SetCamera(bridge.get());
        shortLived.Control(PanRight, false, 3);
        EXPECT_TRUE(bridge->head().isMoving());
    }
    // Destroying the layer is enough to stop the head; nobody sent a stop or changed the camera.
    EXPECT_FALSE(bridge->head().isMoving());
}

TEST_F(Steering, AStopThatFailedIsSentAgainWithoutMoreMessages)
{
    dispatch.Press(PanRight);
    // Two stops fail, so the head is still moving right after the change, and only a later
    // repetition ends it. The user sees one message for all the attempts.
    for (int i = 0; i < 2; ++i) bridge->head().failNext("Control 24 stop");
    dispatch.SetCamera(junction.get(), {});
    EXPECT_TRUE(bridge->head().isMoving());
    EXPECT_TRUE(waitFor([&] { return !bridge->head().isMoving(); }));
    EXPECT_THAT(information().ShownErrors(), SizeIs(1));
    EXPECT_THAT(junction->head().commands(), IsEmpty());
}

TEST_F(Steering, ACameraThatIsBackFirstHearsTheStopThatItMissed)
{
    // The binding is a temporary, but its list of stops is shared with the one that the dispatch
    // makes for the same camera. That is how a stop added here is found there.
    const auto missed = PTZBinding(*cloud).unsentStops;
    std::mutex mutex;
    Commands tried;
    // The function stands for sending the stop; true means that it got through and can be
    // forgotten. It may run on another thread, hence the mutex.
    missed->add(HeadMovement, "gone", [&](auto&, const std::string& session) {
        std::lock_guard lock(mutex);
        tried.push_back(session);
        return tried.size() == 4;
    });
    dispatch.SetCamera(cloud.get(), "cam-cloud/2");
    EXPECT_TRUE(waitFor([&] { return missed->isEmpty(); }));
    // One round tries the session of the start and then the current one. The first round fails
    // with both, and the second succeeds with its second try, the fourth in all.
    EXPECT_THAT(tried, ElementsAre("gone", "cam-cloud/2", "gone", "cam-cloud/2")) << "refused once";
}

/** Its ten tries must not be used up while nobody can hear them. */
TEST_F(Steering, AMissedStopOutlastsALongOutage)
{
    const auto missed = layer.GetBinding()->unsentStops;
    std::atomic<int> tries = 0;
    // Succeeds only at the twelfth call, so it needs more than ten tries to get through.
    missed->add(HeadMovement, {}, [&](auto&, auto&) { return ++tries > 11; });
    bridge->setOnline(false);
    dispatch.SendMissedStops();
    dispatch.SetCamera(junction.get(), {});
    EXPECT_TRUE(waitFor([&] { return missed->isEmpty(); }));
}

/** The window would stand still as long as the device hangs. */
TEST_F(Steering, ANewMovementDoesNotWaitForAMissedStopThatHangs)
{
    const auto missed = layer.GetBinding()->unsentStops;
    missed->add(HeadMovement, {}, [](auto& stream, auto&) { return stream.Control(PanRight, true, 4); });
    bridge->device().hold(true);
    dispatch.SendMissedStops();
    // Makes sure that the missed stop has reached the head and hangs there before the new movement
    // starts. Started earlier, the movement might simply have come first.
    EXPECT_TRUE(waitFor([&] { return !bridge->head().commands().empty(); }));
    EXPECT_TRUE(layer.Control(PanLeft, false, 4));

    // The new movement misses its stop, too. The old one, which arrives at last, doesn't count for it.
    std::atomic<int> tries = 0;
    missed->add(HeadMovement, {}, [&](auto&, auto&) { return ++tries > 0; });
    bridge->device().hold(false);
    EXPECT_TRUE(waitFor([&] { return missed->isEmpty(); }));
    // The success of the old stop must not remove the entry added after it. Had it done so, this
    // function would not have been called at all.
    EXPECT_EQ(tries, 1);
}

TEST_F(Steering, OnlyAMovementOfTheSameKindReplacesAMissedStop)
{
    // Stores a preset, a patrol with one point and a recorded pattern, so that the movements below
    // have something to run.
    ASSERT_TRUE(layer.Preset(SetPreset, 1));
    ASSERT_TRUE(layer.Cruise(AddPatrolPoint, 3, 1, 1));
    ASSERT_TRUE(layer.TrackEx(StartRecording, 1) && layer.TrackEx(StopRecording, 1));
    const auto missed = layer.GetBinding()->unsentStops;
    const std::pair<const char*, std::function<bool()>> movements[] = {
        {"direction", [&] { return layer.Control(PanLeft, false, 4); }},
        {"auto pan", [&] { return layer.Control(PTZCode::AutoPan, false, 4); }},
        {"preset", [&] { return layer.Preset(GoToPreset, 1); }},
        {"patrol", [&] { return layer.Cruise(RunPatrol, 3); }},
        {"pattern", [&] { return layer.TrackEx(RunPattern, 1); }},
    };
    // A stop that can't succeed leaves the list only when a movement replaces it.
    const auto never = [](auto&, auto&) { return false; };
    for (const auto& [what, moves] : movements) {
        missed->add(HeadMovement, {}, never);
        // Zoom and light don't move the head, so the missed stop of the head must outlast them.
        // The same holds for a movement that fails, as the old one may still be going on.
        ASSERT_TRUE(layer.Control(ZoomIn, false, 4) && layer.Control(SwitchLight, false, 4));
        bridge->head().failNext("");
        EXPECT_FALSE(moves());
        EXPECT_FALSE(missed->isEmpty()) << what << " failed";
        EXPECT_TRUE(moves());
        EXPECT_TRUE(missed->isEmpty()) << what;
    }
}

TEST_F(Steering, RepeatsAreLeftOutButNoStartIsLost)
{
    const auto starts = [&](int speed) { return layer.Control(TiltUp, false, speed); };
    // The second start at speed 4 is reported as done without being sent. Three calls therefore
    // make two commands.
    EXPECT_TRUE(starts(4) && starts(4) && starts(5));
    EXPECT_THAT(sent(), SizeIs(2)) << "the same again is no news, another speed is";
    layer.Control(TiltUp, true, 5);
    bridge->head().failNext("Control 21 start");
    EXPECT_FALSE(starts(5));
    // A failed start isn't remembered as running. If it were, this one would pass for a repeat and
    // the camera would stand still. The stop before it clears the memory too, although the speed
    // is 5 again.
    EXPECT_TRUE(starts(5));
    EXPECT_THAT(sent(), ElementsAre("Control 21 stop 5", "Control 21 start 5", "Control 21 start 5"));
}

TEST_F(Steering, EndsWhatRunsBeforeItMovesTheCamera)
{
    ASSERT_TRUE(layer.Preset(SetPreset, 1));
    ASSERT_TRUE(layer.Cruise(AddPatrolPoint, 3, 1, 1));
    ASSERT_TRUE(dispatch.ToggleAutoPan({}));
    EXPECT_TRUE(bridge->head().state().autoPan);
    // Starting the patrol ends the auto pan by itself. The commands up to here are then dropped,
    // so that the next check sees only what the direction button causes.
    ASSERT_TRUE(dispatch.StartPatrol(3));
    EXPECT_FALSE(layer.IsAutoPanRunning());
    sent();

    EXPECT_TRUE(control(Type::Right));
    // The patrol is stopped before the movement begins, so the two don't work against each other
    // on the same head.
    EXPECT_THAT(sent(), ElementsAre("Cruise 38 3 0 0", "Control 24 start 4"));
    EXPECT_FALSE(layer.IsPatrolRunning());
    control(Type::Right, true);

    ASSERT_TRUE(dispatch.StartPatrol(3));
    sent();
    dispatch.ToggleAutoPan({});
    EXPECT_THAT(sent(), ElementsAre("Cruise 38 3 0 0", "Control 29 start 4"));
    EXPECT_FALSE(layer.IsPatrolRunning());
    // The stop fails once. The first attempt to end the auto pan leaves it marked as running, and
    // that mark is what lets the second attempt send a stop at all.
    bridge->head().failNext("Control 29 stop");
    dispatch.StopRunningActions(PTZDispatch::AutoPan);
    EXPECT_TRUE(layer.IsAutoPanRunning()) << "it still turns, so it is shown";
    dispatch.StopRunningActions(PTZDispatch::AutoPan);
    EXPECT_FALSE(layer.IsAutoPanRunning());
    EXPECT_FALSE(bridge->head().isMoving());
}

TEST_F(Steering, PatternsEndARecordingFirst)
{
    ASSERT_TRUE(dispatch.StartPatternRecording(1));
    ASSERT_TRUE(dispatch.StopPatternRecording());
    ASSERT_TRUE(dispatch.StartPatternRecording(2));
    const QSignalSpy refused(&dispatch, &PTZDispatch::PatternRefused);
    // No pattern is chosen and the value is 0, so there is nothing to run. The refusal is
    // signalled once and leaves the recording of pattern 2 going, as its stop comes only further
    // down.
    EXPECT_FALSE(control(Type::RunPattern));
    EXPECT_EQ(refused.size(), 1);
    sent();
    dispatch.SetSelectedPattern(1);
    EXPECT_TRUE(control(Type::RunSelectedPattern));
    EXPECT_THAT(sent(), ElementsAre("TrackEx 35 2", "TrackEx 36 1"));
    EXPECT_EQ(layer.GetRunningPatternNo(), 1);
    EXPECT_TRUE(dispatch.GotoPreset(34));
    // Going to a preset ends the running pattern first, as a direction button ends a patrol.
    EXPECT_THAT(sent(), ElementsAre("Track 44", "Preset 39 34"));
}

TEST_F(Steering, AFisheyeViewAndAnEagleEyeHearSignalsAndTheirStop)
{
    const QSignalSpy started(&dispatch, &PTZDispatch::SignalPTZControlStart);
    const QSignalSpy stopped(&dispatch, &PTZDispatch::SignalPTZControlStop);
    const QSignalSpy eagle(&dispatch, &PTZDispatch::SignalEagleControl);
    const QSignalSpy eagleStopped(&dispatch, &PTZDispatch::SignalEagleControlStop);
    dispatch.SetFishEye(true);
    dispatch.Press(TiltUp);
    // The button isn't released. Closing the view has to send the stop signal, since a later
    // release would no longer go to it.
    dispatch.SetFishEye(false);
    EXPECT_EQ(started.size(), 1);
    EXPECT_EQ(stopped.size(), 1) << "the fisheye view closed while the button was held";
    dispatch.SetEagleRouting(true);
    dispatch.Press(TiltUp);
    dispatch.Release(TiltUp);
    EXPECT_EQ(eagle.size(), 1);
    EXPECT_EQ(eagleStopped.size(), 1);
    const QSignalSpy scans(&dispatch, &PTZDispatch::SignalEagleAutoScanClicked);
    dispatch.OnAutoTurn();
    dispatch.OnAutoTurn();
    // One button switches the scan on and off: the first click sends the speed 4, the second 0 for
    // the end.
    EXPECT_THAT(scans, ElementsAre(QVariantList{4}, QVariantList{0}));
    // None of the steps above may reach the real camera, as the views move their own picture.
    EXPECT_EQ(sent(), Commands());
}

TEST_F(Steering, AJoystickThatStartedAMoveCanEndIt)
{
    world::DeviceAbility ability;
    ability.joystick = ability.channelJoystick = true;
    world::CameraSettings settings;
    settings.id = "joystick";
    settings.areaId = "area-north";
    settings.device.iAccessType = vexacore::CameraDeviceData::Direct;
    settings.device.strSerialNo = "joystick";
    const auto camera = world::World::instance().addCamera(settings, ability);
    dispatch.SetCamera(camera.get(), {});
    const tagKB3DPTZCONTROL right{50, 0, 0};

    // Both questions fail once. That is no answer, so it isn't kept.
    camera->device().failNext({});
    camera->device().failNext({});
    EXPECT_FALSE(dispatch.Control3DPTZ(&right, false));
    EXPECT_TRUE(dispatch.Control3DPTZ(&right, false));
    EXPECT_TRUE(camera->head().isMoving());
    EXPECT_TRUE(dispatch.Control3DPTZ(&right, true));
    EXPECT_FALSE(camera->head().isMoving());
    // Its keyboard moves the camera that way already; the lens has nothing else.
    camera->head().forgetCommands();
    EXPECT_TRUE(dispatch.PtzControl(Type::Up, false, 0, 4, true, {}));
    EXPECT_TRUE(dispatch.PtzControl(Type::FocusFar, false, 0, 4, true, {}));
    EXPECT_THAT(camera->head().commands(), ElementsAre("Control 14 start 4"));
    // Starts the head again, so that two things run when the camera is taken away, the head and
    // the lens. The two failures below hit their stops, which have to be repeated.
    dispatch.Control3DPTZ(&right, false);
    // The lens still runs, too.
    for (int i = 0; i < 2; ++i) camera->head().failNext({});
    dispatch.SetCamera(nullptr, {});
    EXPECT_TRUE(waitFor([&] { return !camera->head().isMoving(); }));
}

TEST_F(Steering, ShowsFailuresAndLogsWhatWasDone)
{
    auto& session = world::World::instance().session;
    // Operations logged before this point would spoil the count.
    session.clear();
    layer.Control(PanLeft, false, 1);
    layer.Control(PanLeft, true, 1);
    layer.Cruise(StopPatrol, 1);
    ASSERT_THAT(session.operations(), SizeIs(1)) << "the start, not the stops";
    EXPECT_EQ(session.operations()[0].type, 300);
    EXPECT_EQ(session.operations()[0].elementId, "cam-101");
    bridge->head().failNext("ResetLens", SDK_DEV_NOSUPPORT);
    EXPECT_FALSE(layer.ResetLens());
    const QString shown = information().ShownErrors().join(' ');
    // The message names the camera as well as the error, so the user can tell which one failed.
    EXPECT_TRUE(shown.contains("Harbour Bridge") && shown.contains("LensInitializationFailed"))
        << shown.toStdString();
}

TEST_F(Steering, AChannelWithoutAHeadIsNoCamera)
{
    // The fixture has already set another camera. The refused one must clear it, or the buttons
    // would go on steering the camera before.
    junction->change([](auto& settings) { settings.channel.iChannelType = 2; });
    dispatch.SetCamera(junction.get(), {});
    EXPECT_FALSE(layer.HasCamera());
    EXPECT_FALSE(control(Type::Up));
    EXPECT_TRUE(layer.GetCameraDeviceData().strSerialNo.empty()) << "not the data of the camera before";
    EXPECT_FALSE(layer.IsConsumerCloud());
}
