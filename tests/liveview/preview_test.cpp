/*
 * Plays, switches, interrupts and cycles the simulated cameras in one pane, and compares what the
 * controller reports with what the user sees and what the log holds. Faults are set on the camera
 * or its device, and the tests then wait until the matching event has been heard. In the log, 200
 * stands for a start and 201 for a stop. The later tests switch a device's alarms, and the last
 * one feeds the fault filter by hand, without a pane.
 */
#include "LiveViewFixture.h"

#include "playwindow/controller/AudioDetection/AlarmAudioDection.h"
#include "playwindow/controller/LiveView/PreviewCycleWrapper.h"
#include "playwindow/controller/LiveView/StreamFaultFilter.h"

#include <Halvine/PermissionManager.h>
#include <Vexacore/Camera.h>

#include <QSignalSpy>
#include <QThread>

using namespace testing;

TEST_F(LiveView, StopsOneCameraBeforeItStartsTheNext)
{
    ASSERT_TRUE(play("cam-101"));
    EXPECT_TRUE(menu.GetAction(Entry::Recording)->isEnabled());
    ASSERT_TRUE(play("cam-102"));

    // Gives the position of the first such event. One that was not heard gives end(), which is
    // before nothing, so a check whose left event is missing fails.
    const auto place = [this](const Heard& event) { return std::find(heard.begin(), heard.end(), event); };
    EXPECT_LT(place({"cam-101", Event::Started}), place({"cam-101", Event::FirstPicture}));
    EXPECT_LT(place({"cam-101", Event::Stopped}), place({"cam-102", Event::Started}));
    EXPECT_EQ(controller->GetPreviewCamera(), camera("cam-102").get());
    // The first camera's end must not switch off what the second one offers.
    EXPECT_TRUE(menu.GetAction(Entry::Recording)->isEnabled());

    controller->StopPreview();
    ASSERT_TRUE(waitForState(Event::Stopped, "cam-102"));
    EXPECT_EQ(controller->GetPreviewCamera(), nullptr);
    EXPECT_FALSE(menu.GetAction(Entry::Recording)->isEnabled());
    EXPECT_THAT(operations(), ElementsAre(200, 201, 200, 201));
}

TEST_F(LiveView, TakesNoPictureOfTheLastCameraForOneOfTheNext)
{
    ASSERT_TRUE(controller->StartPreview("cam-101", 0));
    // Its first picture is reported while the user is choosing another camera.
    int width = 0;
    int height = 0;
    // Waits up to 5 seconds for a picture with msleep() and not with waitFor(), because the event
    // loop must not run: the report of the first picture has to stay in the queue. The further 100
    // ms leave time for it to get there.
    for (int i = 0; i < 500 && !controller->Preview()->GetPictureSize(width, height); ++i)
        QThread::msleep(10);
    QThread::msleep(100);
    ASSERT_TRUE(controller->StartPreview("cam-104", 0)); // offline
    // Set up before the event loop runs again. The wait below then delivers the old camera's first
    // picture, which is heard but must not count as a success of cam-104.
    QSignalSpy succeeded(&*controller, &CLiveViewController::signalPlaySucceed);
    ASSERT_TRUE(waitForState(Event::StreamNotObtained, "cam-104"));
    EXPECT_TRUE(hasHeard(Event::FirstPicture, "cam-101"));
    ASSERT_EQ(succeeded.size(), 1);
    EXPECT_FALSE(succeeded[0][0].toBool());
}

TEST_F(LiveView, RefusesAnElementThatIsNoCamera)
{
    QSignalSpy refused(&*controller, &CLiveViewController::SignalShowErrorInfo);
    EXPECT_FALSE(controller->StartPreview("area-north", 0));
    ASSERT_EQ(refused.size(), 1);
    EXPECT_EQ(refused[0], (QVariantList{2, 202}));
}

TEST_F(LiveView, TellsOnceOfAnInterruptionAndOfItsEnd)
{
    ASSERT_TRUE(play());
    camera("cam-101")->setOnline(false);
    ASSERT_TRUE(waitForState(Event::StreamException));
    EXPECT_TRUE(controller->IsReconnecting());
    EXPECT_TRUE(controller->Preview()->IsPreview());
    EXPECT_TRUE(isShown(information().ShownErrors(), text("FailedToGetStreamStartReconnection")));
    EXPECT_FALSE(isShown(information().ShownNotes(), text("Reconnected")));
    // The last picture would bear the time of the outage.
    EXPECT_FALSE(controller->Capture());

    camera("cam-101")->setOnline(true);
    ASSERT_TRUE(waitForState(Event::Reconnected));
    EXPECT_FALSE(controller->IsReconnecting());
    EXPECT_TRUE(isShown(information().ShownNotes(), text("Reconnected")));
    // The client goes on trying while the camera is offline, yet the failed tries must not be
    // reported as further interruptions.
    EXPECT_EQ(std::count(heard.begin(), heard.end(), Heard{"cam-101", Event::StreamException}), 1);
}

TEST_F(LiveView, FallsBackToAnotherStreamWhenTheDeviceCannotSendThisOne)
{
    using Device = vexacore::CameraDeviceData;
    struct Case
    {
        bool automatic;
        int access;
        int fallback;
    };
    // The fallback is stream 1 in each case, but for a camera reached through the consumer cloud
    // without automatic change the controller reports it as 10.
    for (const auto& [automatic, access, fallback] : {Case{false, Device::Direct, 1},
                                                      {true, Device::Direct, 1},
                                                      {false, Device::ConsumerCloud, 10},
                                                      {true, Device::ConsumerCloud, 1}}) {
        SCOPED_TRACE(testing::Message() << automatic << " over " << access);
        world::World::instance().session.clear();
        // The whole stream record is replaced, which also drops the stream type 1 that the round
        // before left behind. Otherwise the wait for that type below would end at once.
        camera("cam-101")->change([&](world::CameraSettings& settings) {
            settings.device.iAccessType = access;
            settings.stream = {.iFallbackStreamType = 1, .bAutoChangeStreamType = automatic};
        });
        ASSERT_TRUE(play());
        EXPECT_EQ(controller->GetLastStreamTypeOfRealStream(), 0);
        camera("cam-101")->change([](world::CameraSettings& settings) { settings.streamFault = {50, 23}; });
        ASSERT_TRUE(waitFor([&] { return camera("cam-101")->GetStreamSetting().iStreamType == 1; }));
        // The other stream fails too: that is no reason to start over and over.
        QTest::qWait(300);
        // One start, one stop and one start with the other stream. A controller that fell back
        // again on the second fault would have added more within the 300 ms.
        EXPECT_THAT(operations(), ElementsAre(200, 201, 200));
        camera("cam-101")->change([](world::CameraSettings& settings) { settings.streamFault = {}; });
        heard.clear();
        ASSERT_TRUE(waitForState(Event::FirstPicture));
        EXPECT_EQ(controller->GetLastStreamTypeOfRealStream(), fallback);
        controller->StopPreview();
        ASSERT_TRUE(waitForState(Event::Stopped));
        heard.clear();
    }
}

TEST_F(LiveView, ReportsWhatKeepsACameraFromShowing)
{
    ASSERT_TRUE(controller->StartPreview("cam-104", 0)); // offline
    ASSERT_TRUE(waitForState(Event::StreamNotObtained, "cam-104"));
    EXPECT_TRUE(isShown(information().ShownErrors(), text("FailedToGetStreamStartReconnection")));

    world::DeviceAbility locked;
    // The device encrypts with one key and the client holds another, so the stream arrives but
    // cannot be shown.
    locked.streamKey = "right";
    camera("cam-102")->device().setAbility(locked);
    camera("cam-102")->change(
        [](world::CameraSettings& settings) { settings.device.strStreamKey = "wrong"; });
    ASSERT_TRUE(controller->StartPreview("cam-102", 0));
    ASSERT_TRUE(waitForState(Event::WrongStreamKey, "cam-102"));
    EXPECT_TRUE(controller->IsStreamKeyRejected(camera("cam-102").get()));
    // A rejected key belongs to its camera: the pane must still show another one afterwards.
    ASSERT_TRUE(play("cam-101"));
}

TEST_F(LiveView, CyclesThroughCamerasAndLeavesOutThoseThatAreGone)
{
    ASSERT_TRUE(play("cam-101"));
    // Two cameras with one stream type, and then an interval of 0: both calls are refused before
    // anything changes, so the running preview goes on.
    EXPECT_FALSE(controller->StartCycle({"cam-101", "cam-102"}, {0}, 5));
    EXPECT_FALSE(controller->StartCycle({"cam-101"}, {0}, 0));
    EXPECT_TRUE(controller->Preview()->IsPreview());

    heard.clear();
    ASSERT_TRUE(controller->StartCycle({"cam-102", "gone", "cam-103"}, {0, 0, 0}, 1));
    ASSERT_TRUE(waitForState(Event::FirstPicture, "cam-102"));
    ASSERT_TRUE(waitForState(Event::FirstPicture, "cam-103"));

    QSignalSpy states(&*controller, &CLiveViewController::SignalUpdateCycleState);
    EXPECT_TRUE(controller->PauseCycle());
    QSignalSpy turns(controller->CycleWrapper(), &VexaPlayWindow::CPreviewCycleWrapper::turned);
    // Longer than the interval of 1 second, so a cycle that was not paused would have turned by
    // now. PauseCycle() is a switch, and the next call lets the cycle go on.
    QTest::qWait(1500);
    EXPECT_EQ(turns.size(), 0) << "a paused cycle stays with its camera";
    EXPECT_TRUE(controller->PauseCycle());
    ASSERT_EQ(states.size(), 2);
    EXPECT_EQ(states[0][0].value<CLiveViewController::CycleState>(), CLiveViewController::CyclePaused);
    EXPECT_EQ(states[1][0].value<CLiveViewController::CycleState>(), CLiveViewController::CycleStarted);

    // The site no longer knows the cameras when the pane hears of it.
    world::World::instance().removeCamera("cam-102");
    controller->RemoveCamera("cam-102");
    // One camera that exists is left in the cycle, which is enough to go on. Removing that one
    // ends both the cycle and the preview.
    EXPECT_TRUE(controller->CycleWrapper()->IsCycle());
    world::World::instance().removeCamera("cam-103");
    controller->RemoveCamera("cam-103");
    EXPECT_FALSE(controller->CycleWrapper()->IsCycle());
    EXPECT_FALSE(controller->Preview()->IsPreview());
}

TEST_F(LiveView, ATurnOffersItsMenuAlsoToACameraThatIsAlreadyOnShow)
{
    // With an interval of 3600 no turn comes by itself during the test. The cycle stands at
    // cam-101 while cam-102 is shown out of turn, so NextCycle() arrives at a camera that is
    // already playing. The menu has to be enabled all the same, without relying on a new first
    // picture.
    ASSERT_TRUE(controller->StartCycle({"cam-101", "cam-102"}, {0, 0}, 3600));
    ASSERT_TRUE(waitForState(Event::FirstPicture, "cam-101"));
    controller->PreviewCycleCamera("cam-102", 0);
    ASSERT_TRUE(waitForState(Event::FirstPicture, "cam-102"));
    ASSERT_TRUE(controller->CycleWrapper()->NextCycle());
    ASSERT_EQ(controller->GetPreviewCamera(), camera("cam-102").get());
    EXPECT_TRUE(waitFor([&] { return menu.GetAction(Entry::Recording)->isEnabled(); }));
}

TEST_F(LiveView, ACycleGoesOnOverACameraThatCannotSendItsStream)
{
    camera("cam-102")->change([](world::CameraSettings& settings) {
        settings.streamFault = {50, 23};
        settings.stream = {.iFallbackStreamType = 1};
    });
    ASSERT_TRUE(controller->StartCycle({"cam-102", "cam-103"}, {0, 0}, 1));
    ASSERT_TRUE(waitForState(Event::StreamNotObtained, "cam-102"));
    EXPECT_TRUE(waitForState(Event::FirstPicture, "cam-103"));
    EXPECT_TRUE(controller->CycleWrapper()->IsCycle());
}

TEST_F(LiveView, RemovesAShownCameraThatTheSiteNoLongerHolds)
{
    ASSERT_TRUE(play());
    // The pane shows another camera, so this call must change nothing.
    controller->RemoveCamera("cam-102");
    EXPECT_TRUE(controller->Preview()->IsPreview());
    world::World::instance().removeCamera("cam-101");
    controller->RemoveCamera("cam-101");
    EXPECT_FALSE(controller->Preview()->IsPreview());
}

TEST_F(LiveView, SilencesAnAlarmWithoutWaitingForTheDevice)
{
    ASSERT_TRUE(play());
    world::Device& device = camera("cam-101")->device();
    // The device answers nothing from here on, and only this thread can release it. A
    // DetectorSilence() that waited for the answer would keep the test from getting that far. The
    // controller is destroyed before the release, so the request must not depend on it either.
    device.hold(true);
    controller->DetectorSilence();
    controller.reset();
    device.hold(false);
    EXPECT_TRUE(waitFor([&] { return device.silencedAlarms() == 1; }));
}

TEST_F(LiveView, SwitchesTheAlarmOnUnusualSoundOver)
{
    world::Device& device = camera("cam-101")->device();
    EXPECT_FALSE(controller->AudioDetection(false, 1));
    EXPECT_FALSE(controller->IsAudioDetection());
    ASSERT_TRUE(play());
    EXPECT_FALSE(controller->IsAudioDetection());

    const int login = camera("cam-101")->GetLoginHandle(0);
    EXPECT_FALSE(CAlarmAudioDection::Instance()->IsAlarmForAudioDetection(login));
    // The first argument is the state to leave: false switches the alarm on, true switches it off.
    // The second is the channel. IsAudioDetection() speaks of channel 1 alone, whereas the alarm
    // for the login counts as soon as channel 2 is on.
    EXPECT_TRUE(controller->AudioDetection(false, 2));
    EXPECT_THAT(device.audioDetection(), ElementsAre(2));
    EXPECT_TRUE(CAlarmAudioDection::Instance()->IsAlarmForAudioDetection(login));
    EXPECT_FALSE(controller->IsAudioDetection()) << "the first channel is still off";
    EXPECT_TRUE(controller->AudioDetection(false, 1));
    EXPECT_TRUE(controller->IsAudioDetection());

    // A query that fails reads as off although channel 1 is on. A switch that fails returns false
    // and leaves both channels as they were.
    device.failNext({.error = SDK_DEV_NETWORK_FAIL_CONNECT});
    EXPECT_FALSE(controller->IsAudioDetection());
    device.failNext({.error = SDK_DEV_NETWORK_FAIL_CONNECT});
    EXPECT_FALSE(controller->AudioDetection(true, 1));
    EXPECT_THAT(device.audioDetection(), ElementsAre(1, 2));

    EXPECT_TRUE(controller->AudioDetection(true, 1));
    EXPECT_FALSE(controller->IsAudioDetection());
    EXPECT_THAT(device.audioDetection(), ElementsAre(2));
}

TEST_F(LiveView, ADeviceWithoutAMicrophoneRefusesTheAlarmOnUnusualSound)
{
    ASSERT_TRUE(play("cam-102"));
    EXPECT_FALSE(controller->AudioDetection(false, 1));
    EXPECT_FALSE(controller->IsAudioDetection());
}

TEST(StreamFaultFilter, HoldsBackWhatTheUserHasReadAlready)
{
    using Event = VexaPlayWindow::CLiveViewEvent;
    VexaPlayWindow::StreamFaultFilter filter;
    // One filter takes the steps in order, so each result rests on those before it. A repeated 7
    // is held back, as is code 0, while 8 is new and passes. After 9 the 8 is still held back, so
    // the filter remembers more than the last code. The first Reconnected follows a fault, the
    // second does not. A code told by StreamNotObtained also counts as read, and after Stopped the
    // same 8 passes again.
    const struct
    {
        int state;
        Keel::Error::ErrorCode error;
        bool pass;
        bool afterFault;
    } steps[] = {
        {Event::StreamException, {50, 7}, true, false},
        {Event::StreamException, {50, 7}, false, true},
        {Event::StreamException, {50, 0}, false, true},
        {Event::StreamException, {50, 8}, true, true},
        {Event::StreamNotObtained, {50, 9}, true, true},
        {Event::StreamException, {50, 8}, false, true},
        {Event::Reconnected, {4, 0}, true, true},
        {Event::Reconnected, {4, 0}, true, false},
        {Event::StreamNotObtained, {50, 8}, true, false},
        {Event::StreamException, {50, 8}, false, true},
        {Event::Stopped, {4, 0}, true, true},
        {Event::StreamException, {50, 8}, true, false},
    };
    for (const auto& step : steps) {
        const auto verdict = filter.check(step.state, step.error);
        // The difference of the two addresses is the step's index, which names the failing row.
        EXPECT_EQ(verdict.pass, step.pass) << &step - steps;
        EXPECT_EQ(verdict.afterFault, step.afterFault) << &step - steps;
    }
}
