/*
 * Tests voice talks from the controller down to the device, and up to the pane object that shows
 * errors to its user. A talk is judged by what the device heard, what the room's microphone picks
 * up, the signals collected in states and the operations logged in the session. Starting and
 * ending go on partly in the background, so the tests mostly wait for a condition; where they
 * check at once, the result has to be there already. The controller singleton is destroyed after
 * each test, and TalkOver runs its tests once for each of three access types.
 */
#include "Microphone.h"
#include "Waiting.h"
#include "host/lib/Salvik/VoiceInput.h"
#include "host/world/World.h"
#include "playwindow/controller/CameraVoiceTalk/CameraVoiceTalkController.h"
#include "playwindow/controller/CameraVoiceTalk/PaneVoiceTalk.h"
#include "playwindow/controller/CameraVoiceTalk/VoiceIntercom.h"
#include "playwindow/controller/CameraVoiceTalk/VometVoiceTalkMgr.h"

#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Singleton.h>
#include <VexaGUIToolkit/Theme.h>

#include <QApplication>
#include <QSignalSpy>
#include <QTest>
#include <gmock/gmock.h>

using namespace testing;
using namespace VexaPlayWindow;
using Device = vexacore::CameraDeviceData;
using Kind = PaneVoiceTalk::Kind;

namespace
{

/** The user at the microphone: he says what a test lets him say. */
class Voice
{
public:
    Voice()
    {
        // The factory captures the shared pointer by value, so the line lives on in it and in the
        // inputs it has made, even when this object is gone.
        Salvik::setVoiceInputs(
            [line = line](Salvik::VoiceHearer hear) { return std::make_unique<Input>(line, hear); });
    }
    ~Voice() { Salvik::setVoiceInputs(nullptr); }

    void say(const Sorvik::Samples& samples)
    {
        // The lock is held through the whole round, so no input can be destroyed on another thread
        // while its hearer is called. A hearer mustn't open or close an input on this thread,
        // because the mutex isn't recursive.
        std::lock_guard lock(line->mutex);
        for (const Input* input : line->inputs) input->hear(samples);
    }
    bool isOpen()
    {
        std::lock_guard lock(line->mutex);
        return !line->inputs.empty();
    }
    // Counts openings and not open inputs: closing one doesn't lower the number, so a microphone
    // opened briefly and late still shows.
    int timesOpened()
    {
        std::lock_guard lock(line->mutex);
        return line->opened;
    }

private:
    struct Input;
    /** A talk with a device that hangs may end after the test. */
    struct Line
    {
        std::mutex mutex;
        // Inputs enter and leave by themselves in their constructor and destructor, so these plain
        // pointers are valid as long as the mutex is held.
        std::vector<const Input*> inputs;
        int opened = 0;
    };
    struct Input : Salvik::VoiceInput
    {
        Input(std::shared_ptr<Line> own, Salvik::VoiceHearer hear)
            : line(std::move(own)), hear(std::move(hear))
        {
            std::lock_guard lock(line->mutex);
            line->inputs.push_back(this);
            ++line->opened;
        }
        ~Input() override
        {
            // The guard lets go at the end of this body, before the member line is destroyed. That
            // order matters when this input is the last owner, for the mutex goes with the line.
            std::lock_guard lock(line->mutex);
            std::erase(line->inputs, this);
        }
        const std::shared_ptr<Line> line;
        const Salvik::VoiceHearer hear;
    };

    const std::shared_ptr<Line> line = std::make_shared<Line>();
};

class Talk : public Test
{
protected:
    static void SetUpTestSuite() { VexaGUIToolkit::installTranslations(*qApp); }

    Talk()
    {
        // The information manager is shared by the whole program, so messages left from an earlier
        // test would be counted in this one.
        information().CloseAll();
        for (const char* id : {"cam-101", "cam-102"}) {
            world::DeviceAbility ability;
            ability.audioInputs = {3};
            site.camera(id)->device().setAbility(ability);
        }
        // Builds one slot for each of the three signals. As the kind is part of the word, a single
        // list shows their order, for example "cam-101 device+" before "cam-101 ip-".
        const auto note = [this](const char* kind) {
            return [this, kind](const std::string& id, bool on) {
                states.push_back(id + kind + (on ? "+" : "-"));
            };
        };
        using Talks = CCameraVoiceTalkController;
        QObject::connect(talks, &Talks::SignalCameraVoiceTalkStateChanged, note(" device"));
        QObject::connect(talks, &Talks::SignalIPCameraVoiceTalkStateChanged, note(" ip"));
        QObject::connect(talks, &Talks::SignalAnalogChannelVoiceTalkStateChanged, note(" analog"));
    }
    // Runs while the members still exist: the connected slots write to states, and a talk left
    // open is ended before voice and room go.
    ~Talk() override { CCameraVoiceTalkController::DestroyInstance(); }

    static Halvine::CInformationMgr& information()
    {
        return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
    }
    static void reachOver(world::Camera& camera, int access)
    {
        camera.change([&](auto& settings) { settings.device.iAccessType = access; });
    }
    bool start(const std::shared_ptr<world::Camera>& with, bool toDevice = true)
    {
        // Waits for the device and the microphone only. The signal and the log entry may come
        // later, so tests that need them wait for them separately. An open microphone of another
        // talk would satisfy its half of the condition.
        return talks->StartVoiceTalk(with.get(), "session", toDevice) &&
               waitFor([&] { return with->device().talk() && voice.isOpen(); });
    }
    bool isSilent() { return !first->device().talk() && !second->device().talk() && !voice.isOpen(); }
    /** The talks in the user's log: "+cam-101" for a start, "-cam-101" for an end. */
    std::vector<std::string> logged() const
    {
        std::vector<std::string> lines;
        for (const auto& entry : site.session.operations())
            if (entry.type == 400 || entry.type == 401)
                lines.push_back((entry.type == 400 ? "+" : "-") + entry.elementId);
        return lines;
    }

    world::World& site = world::World::instance();
    Microphone room;
    Voice voice;
    // The world is reset before the first camera is fetched, as part of this initialiser.
    std::shared_ptr<world::Camera> first = (site.reset(), site.camera("cam-101"));
    std::shared_ptr<world::Camera> second = site.camera("cam-102");
    std::vector<std::string> states;
    // Declared last, so the controller is fetched once the microphones and the reset world are in
    // place. It dangles after DestroyInstance.
    CCameraVoiceTalkController* talks = CCameraVoiceTalkController::Instance();
};

class TalkOver : public Talk, public WithParamInterface<int>
{
};

} // namespace

TEST_P(TalkOver, BothHearEachOtherUntilTheEnd)
{
    reachOver(*first, GetParam());
    ASSERT_TRUE(start(first));
    // The hearers run on this thread, so the device must hold exactly these 480 samples as soon as
    // say returns.
    voice.say(Sorvik::Samples(480, 9000));
    EXPECT_EQ(first->device().heard(), Sorvik::Samples(480, 9000));
    EXPECT_TRUE(waitFor([&] { return loudness(room.take()) > 50; })) << "the street before the camera";
    EXPECT_TRUE(waitFor([&] { return !logged().empty(); }));
    EXPECT_TRUE(talks->IsTalkingWith(first.get(), true));
    EXPECT_FALSE(talks->IsTalkingWith(first.get(), false));

    // The second camera has no talk, and stopping it mustn't touch the one with the first.
    talks->StopVoiceTalk(second.get());
    EXPECT_TRUE(talks->IsVoiceTalking());
    talks->StopVoiceTalk(first.get());
    EXPECT_FALSE(talks->IsVoiceTalking());
    // One signal tells of the start. The end is told for the three kinds, device, ip and analog,
    // although just one of them was running, which makes four.
    ASSERT_TRUE(waitFor([&] { return states.size() == 4; }));
    EXPECT_TRUE(isSilent());
    EXPECT_TRUE(waitFor([&] {
        // The first take throws away what was played so far; after 200 ms the second must find
        // nothing new.
        room.take();
        QTest::qWait(200);
        return room.take().empty();
    })) << "the street is heard no more";
    EXPECT_THAT(states, ElementsAre("cam-101 device+", "cam-101 device-", "cam-101 ip-", "cam-101 analog-"));
    EXPECT_THAT(logged(), ElementsAre("+cam-101", "-cam-101"));
}

TEST_P(TalkOver, EveryWayOutEndsIt)
{
    reachOver(*first, GetParam());
    const std::function<void()> waysOut[] = {
        [&] { talks->StopAllVoiceTalk(); },
        [&] { talks->StopVoiceTalkByUserID(first->GetLoginHandle(0), true); },
        [&] {
            // The device is told to refuse the stop, and still both sides must fall silent.
            first->device().failNext({SDK_DEV_NETWORK_FAIL_CONNECT, world::PushRequest::StopTalk});
            talks->StopVoiceTalk(first.get());
        },
        [&] {
            // While the start is still under way.
            talks->StopAllVoiceTalk();
            talks->StartVoiceTalk(first.get(), "session", true);
            talks->StopAllVoiceTalk();
        },
        [&] { CCameraVoiceTalkController::DestroyInstance(); },
    };
    // The pointer difference in the messages is the index of the way, counted from 0. Each round
    // needs the silence that the one before waited for, or start could take an old talk for its
    // own.
    for (const auto& wayOut : waysOut) {
        ASSERT_TRUE(start(first));
        ASSERT_TRUE(waitFor([&] { return !states.empty(); }));
        wayOut();
        EXPECT_TRUE(waitFor([&] { return isSilent(); })) << "way " << &wayOut - waysOut;
        // After the last way there is no controller and no more signals to count. That way has to
        // stay last, because talks then points to a destroyed object that start would use.
        if (CCameraVoiceTalkController::Existing()) {
            // A whole talk gives four signals. The way that starts a second one may end with four
            // or eight, depending on whether that talk was announced before it was stopped.
            EXPECT_TRUE(waitFor([&] { return states.size() % 4 == 0; })) << "way " << &wayOut - waysOut;
        }
        states.clear();
    }
}

INSTANTIATE_TEST_SUITE_P(Voice, TalkOver,
                         Values(Device::Direct, Device::ConsumerCloud, Device::PushProtocol));

TEST_F(Talk, AnotherDeviceTakesOverAndEachIsLoggedAsItself)
{
    ASSERT_TRUE(start(first));
    ASSERT_TRUE(waitFor([&] { return logged().size() == 1; }));
    // There is no stop in between: starting the second talk must end the first. That adds two log
    // lines to the one before, an end and a start.
    ASSERT_TRUE(start(second, false));
    ASSERT_TRUE(waitFor([&] { return logged().size() == 3; }));
    EXPECT_FALSE(first->device().talk());
    EXPECT_THAT(logged(), ElementsAre("+cam-101", "-cam-101", "+cam-102"));
    // The last operation but one is the end of the first talk, which must carry its own device
    // name although the second was already on its way.
    EXPECT_EQ(site.session.operations().end()[-2].deviceName, first->GetDeviceData().strDeviceName);
    EXPECT_EQ(states.back(), "cam-102 ip+");
}

TEST_F(Talk, ADeviceThatNeverAnswersIsLeftAloneAndHungUpOn)
{
    QSignalSpy failed(talks, &CCameraVoiceTalkController::SignalVoiceTalkFailed);
    first->device().hold(true);
    // Returns true although the device is silent, since the talk is merely under way then. The
    // failure comes later as a signal.
    ASSERT_TRUE(talks->StartVoiceTalk(first.get(), {}, true));
    ASSERT_TRUE(waitFor([&] { return !failed.isEmpty(); }));
    EXPECT_TRUE(failed[0][0].toString().contains("[50-7]"));
    EXPECT_FALSE(talks->IsVoiceTalking());
    ASSERT_TRUE(start(second));
    EXPECT_TRUE(waitFor([&] { return !states.empty(); }));
    first->device().hold(false);
    // The second talk opened the microphone first, so a count of 2 means the late answer of the
    // first device was taken up. It must be closed again without a word in states.
    EXPECT_TRUE(waitFor([&] { return voice.timesOpened() == 2 && !first->device().talk(); }))
        << "it was late";
    EXPECT_TRUE(second->device().talk());
    EXPECT_TRUE(waitFor([&] { return !states.empty(); }));
    EXPECT_THAT(states, ElementsAre("cam-102 device+"));
}

TEST_F(Talk, IsOverForTheUserWhenItsDeviceHangsAndLastsWhenItDoesNot)
{
    reachOver(*first, Device::PushProtocol);
    // A second controller beside the singleton. Its signals aren't connected, so states tells of
    // the first camera alone.
    CCameraVoiceTalkController other;
    ASSERT_TRUE(other.StartVoiceTalk(second.get(), {}, true));
    ASSERT_TRUE(waitFor([&] { return second->device().talk().has_value(); }));
    ASSERT_TRUE(start(first) && waitFor([&] { return !states.empty(); }));
    // From here on the device doesn't answer, not even to the stop, and the four signals have to
    // come without it.
    first->device().hold(true);
    talks->StopAllVoiceTalk();
    EXPECT_TRUE(waitFor([&] { return states.size() == 4; })) << "its pane still shows the talk";
    EXPECT_TRUE(other.IsTalkingWith(second.get(), true))
        << "it is older than the patience with the first one";
    first->device().hold(false);
    other.StopAllVoiceTalk();
    EXPECT_TRUE(waitFor([&] { return isSilent(); }));
}

TEST_F(Talk, ADeviceThatNeverAnswersDoesNotKeepTheProgramFromEnding)
{
    first->device().hold(true);
    ASSERT_TRUE(talks->StartVoiceTalk(first.get(), {}, true));
    CCameraVoiceTalkController::DestroyInstance();
    // The controller is gone before any microphone was opened. Once the device is let go, the
    // abandoned start runs on, opens one and has to close it by itself.
    EXPECT_EQ(voice.timesOpened(), 0);
    first->device().hold(false);
    EXPECT_TRUE(waitFor([&] { return voice.timesOpened() == 1 && isSilent(); }));
}

TEST_F(Talk, CamerasOfOneDeviceShareItsTalk)
{
    // The same serial number makes both cameras belong to one device.
    second->change([&](auto& settings) { settings.device.strSerialNo = first->GetDeviceID(); });
    ASSERT_TRUE(start(first));
    ASSERT_TRUE(waitFor([&] { return logged().size() == 1; }));
    ASSERT_TRUE(talks->StartVoiceTalk(second.get(), {}, true));
    // The talk is handed over by the time StartVoiceTalk returns. Only the device kind is told to
    // have ended, not all three as after a stop, because the device's talk itself goes on.
    EXPECT_THAT(states, ElementsAre("cam-101 device+", "cam-101 device-", "cam-102 device+"));
    EXPECT_TRUE(first->device().talk()) << "it was not interrupted";
    talks->StopVoiceTalk(second.get());
    EXPECT_TRUE(waitFor([&] { return isSilent(); }));
    EXPECT_THAT(logged(), ElementsAre("+cam-101", "-cam-101", "+cam-102", "-cam-102"));
}

TEST_F(Talk, TheCloudMayEndIt)
{
    reachOver(*first, Device::ConsumerCloud);
    ASSERT_TRUE(start(first));
    ASSERT_TRUE(waitFor([&] { return logged().size() == 1; }));
    talks->OnVoiceStatusNotify(2, 5);
    // Lets queued events run first, so that a wrong ending would show in the check below.
    QCoreApplication::processEvents();
    EXPECT_TRUE(talks->IsVoiceTalking()) << "a status with an error ends nothing";
    talks->OnVoiceStatusNotify(2, 0);
    ASSERT_TRUE(waitFor([&] { return !talks->IsVoiceTalking() && isSilent(); }));
    EXPECT_EQ(states.size(), 4u);
    EXPECT_THAT(logged(), ElementsAre("+cam-101", "-cam-101"));
}

TEST_F(Talk, RunsOnTheChannelThatWasChosen)
{
    first->change([](auto& settings) {
        // A talk with the camera counts its channel from the first talk channel: 35 - 33 + 2 = 4,
        // as the second case expects. A talk with the device takes the voice channel as it is,
        // which gives 2 in the first case.
        settings.channelNo = 35;
        settings.device.iFirstIpChannel = 33;
        settings.device.iFirstIpTalkChannel = 2;
    });
    const struct
    {
        bool toDevice;
        int voiceChannel;
        std::pair<int, bool> audioChannel;
        int expected;
    } cases[] = {{true, 2, {-1, false}, 2},
                 {false, 2, {-1, false}, 4},
                 {true, 1, {7, true}, 7},
                 {true, 1, {-1, true}, -1}};
    for (const auto& c : cases) {
        talks->SetVoiceChannel(c.voiceChannel);
        talks->SetAudioChannel(c.audioChannel.first, c.audioChannel.second);
        ASSERT_TRUE(start(first, c.toDevice));
        EXPECT_EQ(first->device().talk(), c.expected);
        talks->StopAllVoiceTalk();
        // Without this wait the next start could be satisfied by the talk that is just ending.
        ASSERT_TRUE(waitFor([&] { return isSilent(); }));
    }
}

TEST_F(Talk, APushTalkThatFailsHalfwayLeavesNothingOpen)
{
    using enum world::PushRequest;
    reachOver(*first, Device::PushProtocol);
    QSignalSpy failed(talks, &CCameraVoiceTalkController::SignalVoiceTalkFailed);
    // Lets the talk fail at each of the four requests in turn, so what the earlier ones opened has
    // to be closed again.
    for (const auto step : {OpenStream, StartTalk, Listen, Speak}) {
        failed.clear();
        first->device().failNext({SDK_DEV_NETWORK_FAIL_CONNECT, step});
        ASSERT_TRUE(talks->StartVoiceTalk(first.get(), {}, true));
        ASSERT_TRUE(waitFor([&] { return failed.size() == 1; })) << step;
        EXPECT_TRUE(failed[0][0].toString().contains("[50-7]")) << step;
        // No wait here: by the time the failure is signalled, the talk must be gone and everything
        // closed.
        EXPECT_FALSE(talks->IsVoiceTalking()) << step;
        EXPECT_TRUE(isSilent()) << step;
    }
    EXPECT_TRUE(states.empty());
    EXPECT_TRUE(logged().empty());
}

TEST_F(Talk, APushTalkMayGoWhileItsDeviceSpeaks)
{
    // A speaker that spends 100 ms on each block, long enough for the manager to be destroyed in
    // the middle of one.
    struct Slow : Salvik::Speaker
    {
        explicit Slow(std::atomic<int>& playing) : playing(playing) {}
        void play(const Sorvik::Samples&) override
        {
            ++playing;
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
            --playing;
        }
        std::atomic<int>& playing;
    };
    std::atomic<int> playing = 0;
    Salvik::setSpeakers([&] { return std::make_unique<Slow>(playing); });
    auto manager = std::make_unique<CVometVoiceTalkMgr>();
    ASSERT_TRUE(manager->Init());
    ASSERT_TRUE(manager->startVoiceTalk("cam-101"));
    ASSERT_TRUE(waitFor([&] { return playing == 1; }));
    first->device().failNext({SDK_DEV_NETWORK_FAIL_CONNECT, world::PushRequest::StopTalk});
    manager.reset();
    // Zero right after the reset means that the destructor waited for the block being played. It
    // has to, because the speaker refers to a local variable of this test.
    EXPECT_EQ(playing, 0);
    EXPECT_TRUE(isSilent());
    unsigned char block[2] = {};
    EXPECT_EQ(CVometVoiceTalkMgr::VoiceDataPlayBack(block, sizeof block, 1), -1)
        << "nobody behind the number";
}

TEST_F(Talk, AHostHearsTheDeviceItselfAndAsksWithWhomItTalks)
{
    // Static, so that the callback can reach it without a capture and still convert to a plain
    // function pointer. It is set to 0 apart, as it outlives a single run of the test.
    static std::atomic<int> blocks;
    blocks = 0;
    CVometVoiceTalkMgr manager;
    const auto count = [](unsigned char*, unsigned long, unsigned long) { return ++blocks, 1; };
    // Refused before Init and startVoiceTalk; the same call succeeds after them.
    EXPECT_FALSE(manager.setVoiceCallBack(count));
    ASSERT_TRUE(manager.Init() && manager.startVoiceTalk("cam-101"));
    ASSERT_TRUE(manager.setVoiceCallBack(count));
    EXPECT_TRUE(waitFor([&] { return blocks > 1; }));
    // Empties the room first, so the loudness below comes from the block given to playVoice. That
    // block has 160 samples of two bytes each, hence 320.
    room.take();
    std::vector<std::int16_t> block(160, 9000);
    EXPECT_EQ(manager.playVoice(reinterpret_cast<unsigned char*>(block.data()), 320), 1);
    EXPECT_TRUE(waitFor([&] { return loudness(room.take()) > 50; }));
    ASSERT_TRUE(manager.setVoiceCallBack(nullptr));
    EXPECT_TRUE(waitFor([&] { return loudness(room.take()) > 50; })) << "it is played again";

    first->device().failNext({SDK_DEV_NETWORK_FAIL_CONNECT, world::PushRequest::StopTalk});
    // A refused stop closes the microphone at once but leaves the talk marked as running, so that
    // the stop can be tried again.
    EXPECT_FALSE(manager.stopVoiceTalk());
    EXPECT_TRUE(manager.IsTalking());
    EXPECT_FALSE(voice.isOpen()) << "who has hung up isn't listened to";
    ASSERT_TRUE(manager.stopVoiceTalk());

    CVoiceIntercom intercom;
    reachOver(*first, Device::PushProtocol);
    reachOver(*second, Device::ConsumerCloud);
    ASSERT_TRUE(intercom.StartVoice(first->GetLoginHandle(0), first.get(), "session", true));
    // Joining the two texts shows that exactly one is set: the camera's id for a push talk, the
    // session for a cloud talk. Starting the second talk has to clear what the first one set.
    EXPECT_EQ(intercom.GetVometCameraLogText() + intercom.GetRuvexSession(), "cam-101");
    ASSERT_TRUE(intercom.StartVoice(second->GetLoginHandle(0), second.get(), "session", true));
    EXPECT_EQ(intercom.GetVometCameraLogText() + intercom.GetRuvexSession(), "session");
    intercom.StopVoice();
    EXPECT_EQ(intercom.GetVometCameraLogText() + intercom.GetRuvexSession(), "");
}

TEST_F(Talk, APaneAsksForTheRightAndTellsItsUserWhatWentWrong)
{
    QWidget window;
    PaneVoiceTalk pane(UserMessages(&window, "LivePane"));
    PaneVoiceTalk other(UserMessages(&window, "LivePane"));
    std::vector<std::pair<Kind, bool>> changes;
    QObject::connect(&pane, &PaneVoiceTalk::changed,
                     [&](Kind kind, bool talking) { changes.emplace_back(kind, talking); });
    pane.setCamera(first.get(), "session");
    other.setCamera(first.get(), "session");

    for (const Kind kind : {Kind::Device, Kind::Camera, Kind::AnalogChannel}) {
        // With the right refused, toggle must start nothing. Once it is granted, the same call
        // starts the talk and the next one ends it.
        site.session.refuse(9, "cam-101");
        pane.toggle(kind);
        EXPECT_FALSE(talks->IsVoiceTalking());
        site.session.allowEverything();
        pane.toggle(kind);
        ASSERT_TRUE(waitFor([&] { return !changes.empty(); }));
        EXPECT_EQ(changes.back(), std::pair(kind, true));
        pane.toggle(kind);
        // One change for the start and three for the end, one for each kind.
        ASSERT_TRUE(waitFor([&] { return isSilent() && changes.size() == 4; }));
        changes.clear();
    }

    information().CloseAll();
    first->device().failNext({SDK_DEV_VOICE_BUSY, SDK_DEV_START_VOICE});
    pane.toggle(Kind::Device);
    ASSERT_TRUE(waitFor([&] { return !information().ShownErrors().empty(); }));
    EXPECT_EQ(information().ShownErrors().size(), 1) << "the other pane's user asked for nothing";
    EXPECT_TRUE(information().ShownErrors().join(' ').contains("another talk"));

    // An empty ability takes away the audio input that the fixture gave the device.
    first->device().setAbility({});
    information().CloseAll();
    pane.toggle(Kind::AnalogChannel);
    ASSERT_TRUE(waitFor([&] { return !information().ShownErrors().empty(); }));
    EXPECT_TRUE(information().ShownErrors().join(' ').contains("does not support"));
}

TEST_F(Talk, APaneThatTurnsToAnotherCameraHangsUp)
{
    QWidget window;
    PaneVoiceTalk pane(UserMessages(&window, "LivePane"));
    pane.setCamera(first.get(), "session");
    // The camera is changed before the talk can be up, and the short wait below gives a late
    // answer time to arrive.
    pane.toggle(Kind::AnalogChannel);
    pane.setCamera(second.get());
    QTest::qWait(50);
    EXPECT_FALSE(talks->IsVoiceTalking()) << "the first camera's answer came too late";
    pane.toggle(Kind::Device);
    ASSERT_TRUE(waitFor([&] { return second->device().talk().has_value(); }));
    // Taking the camera away without a new one has to hang up as well.
    pane.setCamera(nullptr);
    EXPECT_TRUE(waitFor([&] { return isSilent(); }));
}
