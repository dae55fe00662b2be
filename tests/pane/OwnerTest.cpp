/*
 * Exercises what a program may ask of a stream pane directly: replaying recordings, adding a menu
 * entry, talking while sound detection is on, steering by joystick, reading siren and lock, and
 * showing an analysis task. The cases share a fixture that adds one camera, its simulated device
 * and a replay helper to the common pane fixture. A case sets up the device or the session's
 * rights, calls the pane, and then checks or waits for the result. Two cases hold the device's
 * answers back to slip a second request in before the reply, so there the order of hold, call and
 * release matters.
 */
#include "AnalysisTask.h"
#include "PaneTest.h"
#include "playwindow/controller/CameraVoiceTalk/CameraVoiceTalkController.h"
#include "playwindow/controller/Playback/InstantPlaybackController.h"
#include "playwindow/menus/PlaybackMenuManager.h"
#include "playwindow/ui/PTZ/PTZControlWnd.h"

#include <Halvine/DownloadComm.h>

#include <QScopeGuard>

using Rights = Halvine::CPermissionManager;
using Play = VexaPlayWindow::PlaybackMenuParam;

namespace
{

/** What a program asks of the pane that it shows, without a click of the user. */
class PaneOwner : public PaneTest
{
protected:
    // Searches the pane's children on each call, so the result is null as long as the pane has no
    // such controller.
    VexaPlayWindow::CInstantPlaybackController* player() const
    {
        return pane->findChild<VexaPlayWindow::CInstantPlaybackController*>();
    }
    bool isReplayed() const { return pane->Content().toolBar() == PaneToolBar::Playback; }
    // True only when the playback bar is shown and the player's clock has passed 0, so a caller
    // may read the time at once.
    bool replay(int seconds, std::optional<std::int64_t> before = {})
    {
        pane->StartInstantPlayback(camera.get(), seconds, before);
        return waitFor([&] { return isReplayed() && player()->GetOSDTime() > 0; });
    }

    // The reference below is taken from this camera, so this member has to be declared first.
    const std::shared_ptr<world::Camera> camera = site().camera("cam-101");
    world::Device& device = camera->device();
};

TEST_F(PaneOwner, ReplaysAlthoughTheMenuOffersNoReplay)
{
    // Shows that the replay below does not depend on an entry in the live view's menu.
    ASSERT_FALSE(pane->GetMenu()->GetAction(LivePane::ActionType::InstantPlayback));
    ASSERT_TRUE(play("cam-102"));
    ASSERT_TRUE(replay(60));
    // The pane showed cam-102 until now, so the replay also has to change the camera.
    EXPECT_EQ(pane->GetPreviewCamera(), camera.get());
    EXPECT_TRUE(pane->DoPlaybackAction(Play::SwitchToLiveView));
    EXPECT_FALSE(isReplayed());

    // Three hours are more than a replay searches by itself.
    const std::int64_t before = QDateTime::currentSecsSinceEpoch() - 3600;
    // The end stays an hour ago and only the length changes: 3 * 3600 has to start four hours ago,
    // 60 an hour and a minute ago. The short one comes second to show that the long one leaves
    // nothing behind.
    for (const int seconds : {3 * 3600, 60}) {
        ASSERT_TRUE(replay(seconds, before));
        // The clock runs on while the test waits, hence the four seconds of tolerance.
        EXPECT_NEAR(double(player()->GetOSDTime()), double(before - seconds), 4);
        EXPECT_TRUE(pane->DoPlaybackAction(Play::SwitchToLiveView));
    }

    ASSERT_TRUE(replay(60, before));
    // Made after the first start so that it counts only the restart. The clock alone would not do,
    // as it is above 0 already.
    QSignalSpy begun(player(), &VexaPlayWindow::CInstantPlaybackController::SignalPlaybackStarted);
    emit player()->signalInputStreamKey("cam-101", false);
    ASSERT_TRUE(waitFor([&] { return !begun.isEmpty() && player()->GetOSDTime() > 0; }));
    EXPECT_NEAR(double(player()->GetOSDTime()), double(before - 60), 4) << "again, with the cloud's new key";

    auto& downloads = Halvine::DownloadComm::Instance();
    pane->DownloadInstantPlaybackSpan("dashboard");
    ASSERT_TRUE(waitFor([&] { return downloads.tasks().size() == 1; }));
    EXPECT_EQ(downloads.tasks().front().component, "dashboard");
    // The list is reached through a shared instance, so the task is taken out again; a later wait
    // for exactly one task would count it too.
    downloads.remove(downloads.tasks().front().guid);
}

TEST_F(PaneOwner, KeepsThePictureWhereNothingCanBeReplayed)
{
    const auto* const shown = site().camera("cam-102").get();
    CStreamPlayWindowWithTask plain({}, {}, &cameras, nullptr, &window, false, 1, false);
    ASSERT_TRUE(plain.StartLiveView("cam-102", 100));
    plain.StartInstantPlayback(camera.get(), 60);
    EXPECT_EQ(plain.GetPreviewCamera(), shown) << "made without instant playback";

    ASSERT_TRUE(play("cam-102"));
    site().session.refuse(Rights::Playback, "cam-101");
    pane->StartInstantPlayback(camera.get(), 60);
    EXPECT_EQ(pane->GetPreviewCamera(), shown) << "the user has no right to it";
    // Gives the right back first, so that only the channel type can be the reason for the next
    // refusal.
    site().session.allowEverything();
    camera->change([](auto& settings) { settings.channel.iChannelType = vexacore::CameraChannelData::Zero; });
    pane->StartInstantPlayback(camera.get(), 60);
    EXPECT_EQ(pane->GetPreviewCamera(), shown) << "a zero channel has no recordings";
}

/** An alarm may ask for another replay while the device still thinks about the first one. */
TEST_F(PaneOwner, GetsTheLastOfSeveralWishesFromASlowDevice)
{
    ASSERT_TRUE(play("cam-101"));
    const std::int64_t alarm = QDateTime::currentSecsSinceEpoch() - 3600;
    // A failing ASSERT returns from the test at once, and the guard lets the device answer on that
    // way too.
    const auto release = qScopeGuard([&] { device.hold(false); });
    // The timer fires only when events are handled, so `meanwhile` runs while the pane's call
    // waits for the held device. The timer refers to `meanwhile`, which lives no longer than this
    // call, so the pane has to handle events before it returns.
    const auto askSlowly = [&](const std::function<void()>& meanwhile) {
        device.hold(true);
        QTimer::singleShot(0, pane, [&] {
            meanwhile();
            device.hold(false);
        });
        pane->StartInstantPlayback(camera.get(), 60);
    };
    askSlowly([&] { pane->StartInstantPlayback(camera.get(), 30, alarm); });
    ASSERT_TRUE(waitFor([&] { return isReplayed() && player()->GetOSDTime() > 0; }));
    // The first wish would start about a minute ago, the second an hour and 30 seconds ago, so the
    // time tells which one won.
    EXPECT_NEAR(double(player()->GetOSDTime()), double(alarm - 30), 4);

    const auto toLiveView = [&] { EXPECT_TRUE(pane->DoPlaybackAction(Play::SwitchToLiveView)); };
    toLiveView();
    // This time the wish that comes meanwhile is to return to the live view, and the replay still
    // under way must not start its search afterwards.
    askSlowly(toLiveView);
    EXPECT_FALSE(player()->GetSearchController()->IsSearching());
    pane->StartInstantPlayback(camera.get(), 60);
    // On a device that answers, the search is on right after the call. Without this check the
    // false results around it would prove little.
    EXPECT_TRUE(player()->GetSearchController()->IsSearching());
    toLiveView();
    EXPECT_FALSE(player()->GetSearchController()->IsSearching()) << "it would hide the live view again";
}

TEST_F(PaneOwner, HasItsOwnEntryLastInEachMenu)
{
    QAction first("first"), second("second");
    // Gives the number of menus that hold the action and the number in which it is the last entry.
    // Equal numbers mean that it is last everywhere.
    const auto menusWith = [&](QAction& action) {
        int last = 0;
        for (QWidget* menu : action.associatedWidgets()) last += menu->actions().last() == &action;
        return std::pair(action.associatedWidgets().size(), last);
    };
    pane->SetExtraAction(&first);
    EXPECT_EQ(menusWith(first), std::pair(3, 3)) << "live view, playback and the task's live view";
    // A new action replaces the one before instead of joining it, so the first has to vanish from
    // all three menus.
    pane->SetExtraAction(&second);
    EXPECT_EQ(menusWith(first), std::pair(0, 0));
    EXPECT_EQ(menusWith(second), std::pair(3, 3));
    pane->SetExtraAction(nullptr);
    EXPECT_EQ(menusWith(second), std::pair(0, 0));
}

TEST_F(PaneOwner, TalksTogetherWithTheAlarmOnUnusualSound)
{
    auto* const talks = CCameraVoiceTalkController::Instance();
    // What the device reports as switched on: nothing, or the 2 that the calls below pass.
    const std::set<std::uint32_t> off, on{2};
    // Both conditions have to hold at the same moment, so a change that is only half done does not
    // count.
    const auto becomes = [&](bool talking, const std::set<std::uint32_t>& detection) {
        return waitFor([&] {
            return talks->IsTalkingWith(camera.get(), true) == talking &&
                   device.audioDetection() == detection;
        });
    };
    ASSERT_TRUE(play("cam-101"));
    pane->VoiceTalkWithAudioDetection(2);
    EXPECT_TRUE(becomes(true, on));
    // The same call again undoes both, the talk and the detection.
    pane->VoiceTalkWithAudioDetection(2);
    EXPECT_TRUE(becomes(false, off));

    // Now the detection was on before the talk. The call switches it off and starts the talk, and
    // the next call, which finds that talk running, only shows a note.
    device.setAudioDetection(2, true);
    pane->VoiceTalkWithAudioDetection(2);
    EXPECT_TRUE(becomes(true, off)) << "the talk takes the microphone over";
    EXPECT_TRUE(information().ShownNotes().isEmpty());
    pane->VoiceTalkWithAudioDetection(2);
    EXPECT_TRUE(waitFor([&] { return information().ShownNotes().size() == 1; })) << "a talk is running";
    EXPECT_TRUE(becomes(true, off));
    talks->StopAllVoiceTalk();
    device.setAudioDetection(2, false);

    // Some for the question whether it is on, and for what else the pane may ask meanwhile.
    for (int i = 0; i < 5; ++i) device.failNext({});
    QSignalSpy failedTalks(talks, &CCameraVoiceTalkController::SignalVoiceTalkFailed);
    pane->VoiceTalkWithAudioDetection(2);
    // Waits for the error first, because the state checked next already holds before the pane has
    // done anything.
    EXPECT_TRUE(waitFor([&] { return !information().ShownErrors().isEmpty(); }));
    EXPECT_TRUE(becomes(false, off));
    EXPECT_TRUE(failedTalks.isEmpty()) << "no talk without the alarm";

    site().session.refuse(Rights::TwoWayAudio, "cam-101");
    pane->VoiceTalkWithAudioDetection(2);
    // A refusal gives no sign to wait for, so a talk started by mistake gets 100 ms to show
    // itself.
    QTest::qWait(100);
    EXPECT_TRUE(becomes(false, off));
    CCameraVoiceTalkController::DestroyInstance();
}

TEST_F(PaneOwner, TalksWithNoCameraThatCameMeanwhile)
{
    const auto* const talks = CCameraVoiceTalkController::Instance();
    const auto release = qScopeGuard([&] {
        device.hold(false);
        CCameraVoiceTalkController::DestroyInstance();
    });
    ASSERT_TRUE(play("cam-101"));
    // The held device keeps the request for cam-101 open while the pane moves on to cam-201. After
    // the release the detection still goes on, but no talk may begin with either camera.
    device.hold(true);
    pane->VoiceTalkWithAudioDetection(2);
    ASSERT_TRUE(play("cam-201"));
    device.hold(false);
    // The detection shows that the old request got through, and only from here on does waiting for
    // a wrong talk mean something.
    ASSERT_TRUE(waitFor([&] { return !device.audioDetection().empty(); }));
    QTest::qWait(100);
    EXPECT_FALSE(talks->IsVoiceTalking());
}

TEST_F(PaneOwner, SteersWithAJoystickWhatIsSeenAndAllowed)
{
    world::DeviceAbility ability = device.ability();
    ability.joystick = ability.channelJoystick = true;
    device.setAbility(ability);
    // The second argument of Control3DPTZ tells a stop (true) from a movement (false), while this
    // value stays the same.
    const tagKB3DPTZCONTROL right{50, 0, 0};
    CPTZControlWnd panel;
    ASSERT_TRUE(play("cam-101"));
    EXPECT_FALSE(pane->Control3DPTZ(&right, false)) << "no panel follows the pane";
    pane->SetPTZControlWnd(&panel);
    panel.SetCamera(camera.get(), {});

    ASSERT_TRUE(replay(60));
    EXPECT_FALSE(pane->Control3DPTZ(&right, false)) << "nobody sees where it turns";
    EXPECT_TRUE(pane->DoPlaybackAction(Play::SwitchToLiveView));
    EXPECT_TRUE(pane->Control3DPTZ(&right, false));
    EXPECT_TRUE(camera->head().isMoving());
    // The right is withdrawn while the head moves. If the stop were refused as well, the head
    // would go on turning.
    site().session.refuse(Rights::Ptz, "cam-101");
    EXPECT_TRUE(pane->Control3DPTZ(&right, true)) << "a stop needs no right";
    EXPECT_FALSE(camera->head().isMoving());
    EXPECT_FALSE(pane->Control3DPTZ(&right, false));

    // Lifts the refusal, so that the pane may steer again in the part with two panes.
    site().session.clear();
    // Shows the same camera and has the same panel, but has started no movement, so its end must
    // not stop the one that the first pane began.
    auto* const other = makePane();
    ASSERT_TRUE(other->StartLiveView("cam-101", 100));
    other->SetPTZControlWnd(&panel);
    EXPECT_TRUE(pane->Control3DPTZ(&right, false));
    delete other;
    EXPECT_TRUE(camera->head().isMoving()) << "another pane has nothing to end";
    pane->SetPTZControlWnd(nullptr);
    EXPECT_FALSE(camera->head().isMoving()) << "its stop would find no panel";
}

TEST_F(PaneOwner, LearnsOfSirenAndElectricLock)
{
    // Before each query `on` holds the opposite of the expected answer, so a call that succeeded
    // without writing it would be noticed.
    const int login = camera->GetLoginHandle(0);
    device.switchOutput(world::AlarmOutput::electricLock, true);
    bool on = true;
    EXPECT_TRUE(pane->GetOtherStatus(login, LivePane::EnumOtherStatus::Siren, on));
    EXPECT_FALSE(on);
    EXPECT_TRUE(pane->GetOtherStatus(login, LivePane::EnumOtherStatus::ElectricLock, on));
    EXPECT_TRUE(on);
    // The siren is off, so true can only be the lock's value from before, left alone by the failed
    // query.
    device.failNext({.error = SDK_DEV_NETWORK_FAIL_CONNECT});
    EXPECT_FALSE(pane->GetOtherStatus(login, LivePane::EnumOtherStatus::Siren, on));
    EXPECT_TRUE(on) << "as it was";
}

TEST_F(PaneOwner, KeepsTheCloseButtonAway)
{
    ASSERT_TRUE(play("cam-101"));
    hover(true);
    ASSERT_TRUE(pane->GetCloseButton()->isVisible());
    pane->SetCloseButtonAllowed(false);
    EXPECT_FALSE(pane->GetCloseButton()->isVisible());
    // The mouse leaves and comes again, because entering is what showed the button before.
    hover(false);
    hover(true);
    EXPECT_FALSE(pane->GetCloseButton()->isVisible());
}

// The least that a channel needs here: an id to be found by and the id of its task. The other
// texts are empty and observers are ignored.
struct AnalysisChannel : vexacore::IAnalyzeChannel
{
    std::string GetTaskID() const override { return "cam-101"; }
    int GetElementType() const override { return 0; }
    std::string GetElementKey() const override { return {}; }
    std::string GetElementLabel() const override { return {}; }
    std::string GetElementID() const override { return "channel"; }
    std::string GetElementName() const override { return {}; }
    std::string GetElementCode() const override { return {}; }
    std::string GetGroupID() const override { return {}; }
    void AddObserver(vexacore::IElementObserver*) override {}
    void RemoveObserver(vexacore::IElementObserver*) override {}
};

TEST_F(PaneOwner, ShowsATaskThroughItsAnalysisChannel)
{
    // Declared before the pane that gets its address, so it is destroyed after it.
    struct Elements : CLiveViewControllerPlugin
    {
        AnalysisTask task{world::World::instance().camera("cam-101")};
        AnalysisChannel channel;
        vexacore::IElement* FindElement(const std::string& id) override
        {
            // The channel and the task come before the cameras, so an id that a camera shares with
            // one of them does not lead to the camera.
            if (id == channel.GetElementID()) return &channel;
            if (id == task.GetElementID()) return &task;
            return world::World::instance().camera(id).get();
        }
    } elements;
    CStreamPlayWindowWithTask tasks({}, {}, &elements, nullptr, &window, false, 1, false);
    tasks.resize(640, 380);
    tasks.show();
    EXPECT_FALSE(tasks.StartTaskLiveViewByChannel("unknown"));
    ASSERT_TRUE(tasks.StartLiveView("cam-102", 100));
    ASSERT_TRUE(tasks.StartTaskLiveViewByChannel("channel"));
    // The task takes the place of cam-102, and a pane that shows a task names no preview camera.
    EXPECT_FALSE(tasks.GetPreviewCamera());
    EXPECT_TRUE(waitFor([&] { return showsPicture(); }));
    EXPECT_EQ(tasks.Content().toolBar(), PaneToolBar::TaskLiveView);
}

} // namespace
