/*
 * Plays cameras in a live view pane and checks that the pane's menu and the shared voice talk
 * controller agree on who is being talked with. A talk is started by triggering a menu entry. It
 * is then ended from another side: the view stops, the camera's turn passes, an error event
 * reaches the pane or the device goes offline. The fixture supplies silent microphones for its
 * whole life, and site() gives the cameras whose settings the tests change along the way.
 */
#include "host/lib/Salvik/VoiceInput.h"
#include "pane/PaneTest.h"
#include "playwindow/controller/CameraVoiceTalk/CameraVoiceTalkController.h"
#include "playwindow/controller/LiveView/PreviewCycleWrapper.h"

namespace
{

using Type = CLiveViewMenuMgr::LiveViewActionType;

// Adds nothing to the base, so a talk can open its microphone and no sound ever comes from it.
struct Silence : Salvik::VoiceInput
{
};

class PaneTalk : public PaneTest
{
protected:
    PaneTalk() : PaneTest({Type::TwoWayAudio, Type::IpVoiceTalk})
    {
        Salvik::setVoiceInputs([](auto&&...) { return std::make_unique<Silence>(); });
    }
    ~PaneTalk() override
    {
        // The pane is deleted while the factory from the constructor is still set, so a talk that
        // ends with it never meets a cleared factory. The exchange leaves the pointer null for
        // whoever looks at it later.
        delete std::exchange(pane, nullptr);
        Salvik::setVoiceInputs(nullptr);
    }

    void choose(Type type)
    {
        QAction* entry = pane->GetMenu()->GetAction(type);
        // The entry may become enabled some time after the camera plays. On failure the assertion
        // leaves just this helper, and the calling test runs on.
        ASSERT_TRUE(waitFor([&] { return entry->isEnabled(); }));
        entry->trigger();
    }
    static bool isTalkingWith(const std::string& id)
    {
        // The last argument picks the kind of talk: one started towards the device isn't found
        // when asking with false.
        return CCameraVoiceTalkController::Instance()->IsTalkingWith(site().camera(id).get(), true);
    }
    QString talkText() const { return pane->GetMenu()->GetAction(Type::TwoWayAudio)->text(); }
    void talk()
    {
        // The change of text is taken as the sign that the talk is on. Comparing with the text
        // before keeps the tests free of its wording.
        const QString start = talkText();
        choose(Type::TwoWayAudio);
        ASSERT_TRUE(waitFor([&] { return talkText() != start; }));
    }
};

TEST_F(PaneTalk, ATalkFromTheMenuShowsInThePaneAndEndsWithTheLiveView)
{
    ASSERT_TRUE(play("cam-201"));
    const QString start = talkText();
    talk();
    EXPECT_TRUE(isTalkingWith("cam-201"));

    // Nothing here asks the controller to stop, so the end must follow from the view alone.
    pane->StopLiveView();
    EXPECT_TRUE(waitFor([&] { return !isTalkingWith("cam-201"); }));
    EXPECT_EQ(talkText(), start);
}

/** The owner isn't asked when a camera's turn is over, its stream fails or the site loses it. */
TEST_F(PaneTalk, NothingGoesOnWithACameraThatHasLeftByItself)
{
    CLiveViewController& liveView = *pane->GetLiveViewController();
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"turn",
         [&] {
             // A cycle time of 1 lets the turn pass to cam-101 soon; 3600 then keeps cam-101 in
             // place during the checks.
             liveView.CycleWrapper()->SetCycleTime(1);
             ASSERT_TRUE(waitFor([&] { return pane->GetPreviewCamera() == site().camera("cam-101").get(); }));
             liveView.CycleWrapper()->SetCycleTime(3600);
         }},
        {"other stream",
         [&] {
             // Stream type 1 is the fallback set in the loop below, so reaching it shows that the
             // pane has changed streams. The fault is cleared afterwards so that it doesn't last
             // into the next round.
             site().camera("cam-201")->change([](auto& settings) { settings.streamFault = {50, 23}; });
             ASSERT_TRUE(
                 waitFor([&] { return site().camera("cam-201")->GetStreamSetting().iStreamType == 1; }));
             site().camera("cam-201")->change([](auto& settings) { settings.streamFault = {}; });
         }},
        {"removed", [&] { pane->RemoveCamera("cam-201"); }},
    };
    for (const auto& [way, leave] : ways) {
        SCOPED_TRACE(way);
        // Replaces the stream settings as a whole, since the round before may have left the camera
        // on its fallback.
        site().camera("cam-201")->change(
            [](auto& settings) { settings.stream = {.iFallbackStreamType = 1}; });
        // This compares pointers, not text: way is the array element's own pointer, so it matches
        // in the first round alone.
        if (way == ways[0].first)
            ASSERT_TRUE(liveView.StartCycle({"cam-201", "cam-101"}, {0, 0}, 3600));
        else
            ASSERT_TRUE(pane->StartLiveView("cam-201", 0));
        const QString start = talkText();
        talk();
        choose(Type::DigitalZoom);
        EXPECT_TRUE(pane->GetMenu()->GetActionState(Type::DigitalZoom));

        leave();
        // There is no wait here: when leave returns, the talk must be over already.
        EXPECT_FALSE(isTalkingWith("cam-201"));
        EXPECT_EQ(talkText(), start);
        EXPECT_FALSE(pane->GetMenu()->GetActionState(Type::DigitalZoom));
        // A pane that still previews must switch the zoom on with a single trigger. Had it stayed
        // on behind a menu that shows it off, this trigger would switch it off.
        if (!pane->IsPreview()) continue;
        choose(Type::DigitalZoom);
        EXPECT_TRUE(pane->GetMenu()->GetActionState(Type::DigitalZoom)) << "it was still on";
    }
}

TEST_F(PaneTalk, ATalkThatFailsWhileItRunsIsOver)
{
    using Event = VexaPlayWindow::CLiveViewEvent;
    auto& talks = *CCameraVoiceTalkController::Instance();
    ASSERT_TRUE(play("cam-201"));
    talk();
    pane->OnUpdateLiveViewState({Event::TwoWayAudioError, "cam-101", {}, 50, 11});
    EXPECT_TRUE(isTalkingWith("cam-201")) << "another camera's talk has failed";
    pane->OnUpdateLiveViewState({Event::StreamException, "cam-201", {}, 50, 7});
    EXPECT_TRUE(isTalkingWith("cam-201")) << "its voice has a way of its own";
    pane->OnUpdateLiveViewState({Event::TwoWayAudioError, "cam-201", {}, 50, 11});
    EXPECT_FALSE(isTalkingWith("cam-201"));

    // With this access type the same StreamException that left the talk alone above has to end it.
    site().camera("cam-201")->change(
        [](auto& settings) { settings.device.iAccessType = vexacore::CameraDeviceData::ConsumerCloud; });
    ASSERT_TRUE(play("cam-201"));
    talk();
    pane->OnUpdateLiveViewState({Event::StreamException, "cam-201", {}, 50, 7});
    EXPECT_FALSE(isTalkingWith("cam-201")) << "its voice came with the stream";

    // With the view stopped, the last talk is started at the controller and not through the menu.
    // The status event handed to the pane must end it all the same.
    pane->StopLiveView();
    QSignalSpy states(&talks, &CCameraVoiceTalkController::SignalCameraVoiceTalkStateChanged);
    ASSERT_TRUE(talks.StartVoiceTalk(site().camera("cam-201").get(), "session", true));
    ASSERT_TRUE(waitFor([&] { return !states.isEmpty() && states.last()[1].toBool(); }));
    pane->OnUpdateLiveViewState({Event::VoiceTalkStatus, "cam-201", {}, 4, 0});
    EXPECT_TRUE(waitFor([] { return !isTalkingWith("cam-201"); })) << "the cloud has ended it";
}

TEST_F(PaneTalk, ATalkEndsWhenItsDeviceGoesOffLine)
{
    const auto camera = site().camera("cam-201");
    // Gives one camera what both talk entries need, so the loop can try the two ways on it.
    camera->change([](auto& settings) {
        settings.device.iFirstIpTalkChannel = 1;
        settings.channel.iChannelType = vexacore::CameraChannelData::Ip;
    });
    for (const Type way : {Type::TwoWayAudio, Type::IpVoiceTalk}) {
        camera->setOnline(true);
        ASSERT_TRUE(play("cam-201"));
        choose(way);
        // Waits for the device's own side of the talk, or it might go offline before there is a
        // talk to end.
        ASSERT_TRUE(waitFor([&] { return camera->device().talk().has_value(); }));
        camera->setOnline(false);
        EXPECT_TRUE(waitFor([&] { return !camera->device().talk(); })) << "the microphone is still open";
        EXPECT_FALSE(CCameraVoiceTalkController::Instance()->IsVoiceTalking());
    }
}

TEST_F(PaneTalk, TheTalkButtonKnowsTheChannelsOfItsCamera)
{
    site().camera("cam-201")->change([](auto& settings) { settings.device.iAudioChannelCount = 2; });
    // The same entry serves both cameras, so the submenu it gets for two audio channels has to be
    // taken off again for cam-101.
    const QAction* const entry = pane->GetMenu()->GetAction(Type::TwoWayAudio);
    ASSERT_TRUE(play("cam-201"));
    EXPECT_TRUE(entry->menu());
    ASSERT_TRUE(play("cam-101"));
    EXPECT_FALSE(entry->menu());
}

TEST_F(PaneTalk, EachCameraInTurnIsSpokenTo)
{
    site().camera("cam-203")->change([](auto& settings) { settings.device.iAudioChannelCount = 1; });
    world::DeviceAbility speaking;
    speaking.audioInputs = {1};
    site().camera("cam-203")->device().setAbility(speaking);
    CLiveViewController& liveView = *pane->GetLiveViewController();
    // With a cycle time of 3600 the turns change through NextCycle and not by themselves during
    // the test.
    ASSERT_TRUE(liveView.StartCycle({"cam-201", "cam-203"}, {0, 0}, 3600));
    liveView.CycleWrapper()->NextCycle();
    EXPECT_EQ(titleText().toStdString(), site().camera("cam-203")->GetElementName());
    talk();
    EXPECT_TRUE(isTalkingWith("cam-203"));

    // Now cam-203 is alone in the cycle and NextCycle leads from it back to itself, which mustn't
    // count as leaving.
    liveView.RemoveCamera("cam-201");
    liveView.CycleWrapper()->NextCycle();
    EXPECT_TRUE(isTalkingWith("cam-203")) << "nobody else has a turn";
}

} // namespace
