/*
 * Tests the requests that CPTZControl and its CPTZCfgManager send to simulated cameras, and the
 * signals that bring the answers back. The Requests fixture steers one layer that starts with the
 * camera bridge; its helpers send a request, wait for the matching signal and hand over the
 * result. Many tests hold a device so that its answers stay out, change the camera or the view
 * meanwhile, and then let the device go. They check which answers still count, when the panel is
 * enabled again, and which commands reached which head, in what order.
 */
#include "EarlierOrder.h"
#include "PtzTest.h"

#include "playwindow/controller/PTZ/PTZCfgManager.h"
#include "playwindow/controller/PTZ/PTZControl.h"

#include <QSignalSpy>

using namespace testing;
using namespace VexaPlayWindow;

namespace
{

class Requests : public PtzTest
{
protected:
    Requests() { layer.SetCamera(bridge.get()); }
    // A test may end, also by a failed ASSERT, while a device is still held. Letting both go here,
    // before the members are destroyed, keeps requests from hanging on them.
    ~Requests() override
    {
        for (const auto& camera : {bridge, junction}) camera->device().hold(false);
    }

    /** The arguments behind the camera and the error, which is expected to be none. */
    template <class Result, class Signal>
    Result answer(Signal signal, const std::function<void()>& request, Keel::Error::ErrorCode expected = {})
    {
        // Stays empty until the signal comes, so an answer that equals a default Result, such as
        // an empty patrol, still counts as an answer.
        std::optional<Result> result;
        const auto connection =
            QObject::connect(&layer, signal, [&](auto* camera, auto error, const auto& got) {
                EXPECT_EQ(camera, layer.GetCamera());
                EXPECT_EQ(error, expected);
                result = got;
            });
        request();
        EXPECT_TRUE(waitFor([&] { return result.has_value(); }));
        // The lambda refers to locals of this call. Left connected, it would write to a dead
        // result at the next signal of this kind. If no answer came in time, the test has failed
        // already and a default Result goes back.
        QObject::disconnect(connection);
        return result.value_or(Result{});
    }
    CruisePathStruct readPatrol(int number)
    {
        return answer<CruisePathStruct>(&CPTZControl::signalGetDevicePatrolByNoFinish,
                                        [&] { layer.GetPatrolByNo(number); });
    }
    void savePatrol(const CruisePathStruct& path)
    {
        // The answer to a save carries the number of the saved patrol. Waiting for it means that a
        // later read finds the whole patrol written.
        EXPECT_EQ(answer<int>(&CPTZControl::signalSetDevicePatrolFinish, [&] { layer.SetPatrol(32, path); }),
                  path.iCruiseNo);
    }
    static CruisePathStruct path(int number, const std::vector<unsigned>& presets)
    {
        CruisePathStruct made{number, {}};
        for (const unsigned preset : presets) {
            CruisePointStruct point;
            point.uiPresetNo = preset;
            point.iDwellTime = 20;
            point.iSpeed = 30;
            made.vecCruisePoint.push_back(point);
        }
        return made;
    }
    static std::vector<unsigned> presetsOf(const CruisePathStruct& path)
    {
        std::vector<unsigned> presets;
        for (const auto& point : path.vecCruisePoint) presets.push_back(point.uiPresetNo);
        return presets;
    }

    /** Counts how often a signal comes. */
    template <class Signal>
    std::shared_ptr<int> count(Signal signal)
    {
        const auto times = std::make_shared<int>(0);
        // This connection outlives the call and may outlive the test body, so the lambda shares
        // the counter instead of referring to a local. A test compares the count after something
        // else has shown that the work is over.
        QObject::connect(&layer, signal, [times] { ++*times; });
        return times;
    }

    // Declared before the layer, which gets its address: it exists when the layer is built and is
    // destroyed after it.
    QWidget panel;
    CPTZControl layer{nullptr, false, &panel};
};

} // namespace

TEST_F(Requests, APatrolIsReadAsItWasSaved)
{
    for (const bool fishEye : {false, true}) {
        layer.SetFishEye(fishEye);
        savePatrol(path(2, {5, 33, 1}));
        // The second patrol is shorter than the first. If saving only wrote the new points over
        // the old ones, {7, 5} over {5, 33, 1} would read back as 7, 5, 1.
        savePatrol(path(2, {7, 5}));
        EXPECT_THAT(presetsOf(readPatrol(2)), ElementsAre(7, 5)) << fishEye;
        EXPECT_EQ(readPatrol(2).vecCruisePoint[0].iDwellTime, 20);
    }
    layer.SetFishEye(false);
    savePatrol(path(3, {0, 4}));
    EXPECT_THAT(presetsOf(readPatrol(3)), ElementsAre(0, 4)) << "a point without a preset stays";
}

TEST_F(Requests, APatrolSurvivesABrokenConnection)
{
    layer.SetFishEye(true);
    savePatrol(path(1, {1, 2, 3}));
    // The first point goes through and the second, with index 1, fails. Saving ends there with the
    // error.
    bridge->head().failNext("AddPresetToCruise 0 1");
    answer<int>(&CPTZControl::signalSetDevicePatrolFinish,
                [&] {
                    layer.SetPatrol(32, path(1, {9, 8}));
                },
                {50, 7});
    // Of {9, 8} only the 9 was written. The old points 2 and 3 are still there, because a save
    // doesn't empty the patrol before it writes.
    EXPECT_THAT(presetsOf(readPatrol(1)), ElementsAre(9, 2, 3));
}

TEST_F(Requests, AllPatrolsComeFromTheListOrOneByOne)
{
    savePatrol(path(1, {4}));
    savePatrol(path(3, {6, 7}));
    const auto all = [&](Keel::Error::ErrorCode expected = {}) {
        const auto paths = answer<std::vector<CruisePathStruct>>(
            &CPTZControl::signalGetDevicePatrolFinish, [&] { layer.GetPatrols(4); }, expected);
        std::vector<std::vector<unsigned>> presets;
        for (const CruisePathStruct& each : paths) presets.push_back(presetsOf(each));
        return presets;
    };
    // Four patrols are asked for and only 1 and 3 have points. The empty ones keep their place, so
    // the index plus one is the number of the patrol.
    const std::vector<std::vector<unsigned>> expected{{4}, {}, {6, 7}, {}};
    EXPECT_EQ(all(), expected);
    // Read one by one, the patrols end at the first failure: patrol 1 is delivered along with the
    // error, and 3 and 4 are left out although they could be read.
    bridge->head().failNext("GetCruise 2");
    EXPECT_EQ(all({50, 7}), (std::vector<std::vector<unsigned>>{{4}})) << "what was read before the failure";

    world::DeviceAbility ability = bridge->device().ability();
    // From here on the device offers all patrols in one list. The result has to be the same as
    // from the single questions.
    ability.patrolList = true;
    bridge->device().setAbility(ability);
    EXPECT_EQ(all(), expected);
    bridge->head().failNext("GetPatrolList");
    // No error is expected here, as the layer goes back to asking for the patrols one by one when
    // the list fails.
    EXPECT_EQ(all(), expected) << "a list that fails doesn't read as no patrols";
    bridge->setOnline(false);
    EXPECT_THAT(all({4, 4524}), IsEmpty());
}

TEST_F(Requests, ClearingAPatrolStaysWithItsCamera)
{
    savePatrol(path(1, {1, 2, 3}));
    layer.SetCamera(junction.get());
    savePatrol(path(1, {4, 5, 6}));
    layer.SetCamera(bridge.get());

    const auto cleared = count(&CPTZControl::signalDelDevicePatrolByNoFinish);
    bridge->device().hold(true);
    // Forgets the saves above, so that the count of 32 below belongs to the clearing alone.
    bridge->head().forgetCommands();
    layer.DeletePatrol(1, {});
    EXPECT_FALSE(panel.isEnabled());
    // The deletion has to be under way at the first camera before the panel changes to the next
    // one. Otherwise the test wouldn't show where the remaining commands go.
    ASSERT_TRUE(waitFor([&] { return bridge->head().timesAsked("GetCruise 1") == 1; }));
    layer.SetCamera(junction.get());
    EXPECT_TRUE(panel.isEnabled()) << "nobody waits for the next camera";
    bridge->device().hold(false);
    // The 32 commands arrive at the first camera although the panel has left it: the deletion is
    // carried to its end, not dropped.
    ASSERT_TRUE(waitFor([&] { return bridge->head().commands().size() == 32; }));

    EXPECT_THAT(presetsOf(readPatrol(1)), ElementsAre(4, 5, 6)) << "the next camera keeps its patrol";
    // The deletion succeeded, but the layer shows another camera by then, so no signal tells of
    // it.
    EXPECT_EQ(*cleared, 0);
    layer.SetCamera(bridge.get());
    EXPECT_THAT(presetsOf(readPatrol(1)), IsEmpty());
}

TEST_F(Requests, ThePanelWaitsForTheLastAnswer)
{
    junction->device().hold(true);
    layer.SetCamera(junction.get());
    const auto patrols = count(&CPTZControl::signalGetDevicePatrolFinish);
    const auto presets = count(&CPTZControl::signalGetDevicePresetFinish);
    layer.GetDevicePreset({}, 0);
    layer.GetPatrols(1);
    // Two requests are open and one is answered while the device is still held. The panel must
    // stay disabled until the second answer is there, so a single finished request may not enable
    // it.
    ASSERT_TRUE(waitFor([&] { return *presets == 1; })) << "these names are the client's";
    EXPECT_FALSE(panel.isEnabled());
    junction->device().hold(false);
    ASSERT_TRUE(waitFor([&] { return *patrols == 1; }));
    EXPECT_TRUE(panel.isEnabled());
}

TEST_F(Requests, QuestionsToASlowDeviceLeaveRoomForOthers)
{
    junction->device().hold(true);
    // Six rounds with two questions leave twelve of them waiting for the held device. If they took
    // up all that carries out requests, the read from the other camera below would run out of
    // time.
    for (int i = 0; i < 6; ++i) {
        layer.SetCamera(junction.get());
        layer.GetPatrolByNo(1);
        layer.Tasks().PostTask(CPTZCfgManager::Kind::GetDeicingState);
        layer.SetCamera(bridge.get());
    }
    readPatrol(1);
}

TEST_F(Requests, AnswersForTheCameraDontReachItsFisheyeView)
{
    const auto patrols = count(&CPTZControl::signalGetDevicePatrolFinish);
    const auto presets = count(&CPTZControl::signalGetAllFishEyePresetFinish);
    bridge->device().hold(true);
    layer.GetPatrols(1);
    layer.SetFishEye(true);
    layer.GetDevicePreset({}, 1);
    bridge->device().hold(false);
    // The panel is enabled once both requests are done, including the one whose answer is dropped.
    // Only then does a count of 0 for the patrols mean something.
    ASSERT_TRUE(waitFor([&] { return panel.isEnabled(); }));
    EXPECT_EQ(*patrols, 0);
    EXPECT_EQ(*presets, 1);
}

TEST_F(Requests, PresetsForPatrolsCarryTheirNames)
{
    layer.SetPresetNameByNo("Gate", 2);
    Morvant::Preset ability;
    ability.bSupport = true;
    ability.iMaxPresetNum = 50;
    // Takes the ability by reference, so the changes made further down apply to the second call.
    const auto presets = [&] {
        return answer<std::vector<PresetStruct>>(&CPTZControl::signalGetDevicePresetFinish,
                                                 [&] { layer.GetDevicePreset(ability, 0); });
    };
    const auto own = presets();
    // Of 50 presets 12 are left out. Number 2 comes before those, so it is found at index 1.
    EXPECT_THAT(own, SizeIs(38)) << "without those that stand for a function";
    EXPECT_EQ(own.at(1).strPresetName, "Gate");

    ability.bPresetNamesAtOnce = true;
    ability.iMaxPresetNum = 1000;
    const SDK_DEV_PRESET_NAME record = MakePresetName(3, "Brücke");
    ASSERT_TRUE(layer.SetPresetName(&record, 1));
    EXPECT_EQ(presets().at(2).strPresetName, "Brücke");
}

TEST(PresetName, ReadsBackAsItWasWritten)
{
    // A name holds 32 places. What is longer is cut, and only between characters: after 31 letters
    // the emoji doesn't fit into the one place left and is dropped whole instead of leaving a
    // broken half.
    const struct
    {
        QString given;
        QString kept;
    } cases[] = {
        {"Gate", "Gate"},
        {QString(32, 'x'), QString(32, 'x')},
        {QString(40, 'x'), QString(32, 'x')},
        {QString::fromUtf8("大桥北入口"), QString::fromUtf8("大桥北入口")},
        {QString(31, 'x') + QString::fromUtf8("😀"), QString(31, 'x')},
        {{}, {}},
    };
    for (const auto& [given, kept] : cases)
        EXPECT_EQ(PresetNameToQString(MakePresetName(1, given).byName), kept);
    // These two bytes are no valid UTF-8, so the reader has to take them for the local code page
    // instead.
    EXPECT_EQ(PresetNameToQString("\xC7\xC5"), QString::fromUtf8("桥")) << "the local code page";
}

TEST_F(Requests, TaskAnswersCountOnlyForTheCameraThatWasAsked)
{
    CPTZCfgManager& tasks = layer.Tasks();
    // A camera is set, so it is the numbers themselves that are refused. The last line of this
    // test shows the other reason for a refusal, a missing camera.
    EXPECT_FALSE(tasks.PostTask(-1) || tasks.PostTask(12));
    const QSignalSpy capture(&tasks, &CPTZCfgManager::signalSetManualFaceSnapFinished);
    const QSignalSpy heater(&tasks, &CPTZCfgManager::singalGetDeicingStateFinished);
    tasks.PostSetManualFaceSnapTask(true);
    ASSERT_TRUE(waitFor([&] { return capture.size() == 1; }));
    EXPECT_EQ(capture[0], (QVariantList{true, true}));

    bridge->device().hold(true);
    tasks.PostTask(CPTZCfgManager::Kind::GetDeicingState);
    layer.SetCamera(junction.get());
    // Only the second camera has its heater on. That tells the two answers apart: a late one from
    // the first camera would bring false.
    junction->head().change(&world::HeadState::lensHeater, true);
    bridge->device().hold(false);
    tasks.PostTask(CPTZCfgManager::Kind::GetDeicingState);
    ASSERT_TRUE(waitFor([&] { return heater.size() == 1; }));
    EXPECT_TRUE(heater[0][0].toBool()) << "the second camera's answer";
    layer.SetCamera(nullptr);
    EXPECT_FALSE(tasks.PostTask(CPTZCfgManager::Kind::GetDeicingState));
}

TEST_F(Requests, TheLockIsAskedForOneAtATime)
{
    CPTZCfgManager& tasks = layer.Tasks();
    const QSignalSpy times(&tasks, &CPTZCfgManager::signalLockTimeFinished);
    bridge->head().lock(100);
    // Held, the device can't answer the first question before the other two are posted. Those add
    // no question of their own, and one signal serves all three.
    bridge->device().hold(true);
    for (int i = 0; i < 3; ++i) tasks.PostLockTimeTask();
    bridge->device().hold(false);
    ASSERT_TRUE(waitFor([&] { return times.size() == 1; }));
    EXPECT_EQ(times[0][0].toInt(), 100);
    EXPECT_EQ(bridge->head().timesAsked("GetLockPTZXML"), 1);
}

TEST_F(Requests, AMenuOpensByCommandOrByPreset)
{
    std::optional<bool> opened;
    QObject::connect(&layer.Tasks(), &CPTZCfgManager::signalAsyncResultFinished, &panel,
                     [&](AsyncResult request, bool done) { opened = request == AsyncResult::Menu && done; });
    // The device doesn't know the menu command. The task then calls preset 95 instead and still
    // reports success.
    bridge->head().failNext("Control 56", SDK_DEV_NOSUPPORT);
    layer.Tasks().PostTask(CPTZCfgManager::Kind::SetMenu);
    ASSERT_TRUE(waitFor([&] { return opened.has_value(); }));
    EXPECT_TRUE(*opened);
    EXPECT_THAT(bridge->head().commands(), ElementsAre("Control 56 start -1", "Preset 39 95"));
}

TEST_F(Requests, AOneTouchPatrolEndsAlsoWhenItsFirstStopFails)
{
    ASSERT_TRUE(layer.Preset(SetPreset, 1));
    const QSignalSpy elsewhere(&layer.Tasks(), &CPTZCfgManager::signalFailedElsewhere);
    // Both orders are posted while nothing can be answered, and the panel changes to another
    // camera before the outcome is known. The failure must therefore be reported under the name of
    // the camera it belongs to.
    bridge->device().hold(true);
    layer.Tasks().PostOneTouchCuriseTask(true);
    layer.Tasks().PostOneTouchCuriseTask(false);
    layer.SetCamera(junction.get());
    bridge->head().failNext("OneTouchCurise off");
    bridge->device().hold(false);
    ASSERT_TRUE(waitFor([&] { return elsewhere.size() == 1; }));
    EXPECT_EQ(elsewhere[0][0].toString().toStdString(), bridge->GetElementName());
    EXPECT_TRUE(waitFor([&] { return bridge->head().commands().size() == 4; }));
    // The first command is the preset stored above. The failed "off" is sent once more, because
    // the patrol would otherwise go on.
    EXPECT_THAT(bridge->head().commands(),
                ElementsAre(_, "OneTouchCurise on", "OneTouchCurise off", "OneTouchCurise off"));
    EXPECT_THAT(junction->head().commands(), IsEmpty());
}

/** A camera that is linked already takes the new place only after it was let go. */
TEST_F(Requests, LinkingPassesThroughOff)
{
    layer.Tasks().PostSetBallLinkStateTask(true);
    // Linkage is switched on by the last of the two commands, so both have arrived when the state
    // shows it.
    ASSERT_TRUE(waitFor([&] { return bridge->head().state().linkage; }));
    EXPECT_THAT(bridge->head().commands(), ElementsAre("SetLinkageStatus off", "SetLinkageStatus on"));
}

TEST_F(Requests, AtOnceTheAnswerHasComeWhenTheCallReturns)
{
    using Tasks = CPTZCfgManager;
    world::DeviceAbility ability = bridge->device().ability();
    ability.personTracking = true;
    bridge->device().setAbility(ability);
    bridge->head().preset(8, 1);
    const struct
    {
        std::function<void(Tasks&)> call;
        /** What reaches the head; empty for a question. */
        std::string command;
        int answers = 1;
    } requests[] = {
        {[](auto& tasks) { tasks.GetDeicingState(); }, ""},
        {[](auto& tasks) { tasks.GetManualFaceSnapStatus(); }, ""},
        {[](auto& tasks) { tasks.ChangePTDeicing(); }, ""},
        {[](auto& tasks) { tasks.SetRegionalFocus(); }, ""},
        {[](auto& tasks) { tasks.ManualPersonTrack(); }, ""},
        {[](auto& tasks) { tasks.SetAutomaticCruise(); }, "SetAutomaticCruise"},
        {[](auto& tasks) { tasks.SetOneKeyFocus(); }, "FocusOnePush"},
        {[](auto& tasks) { tasks.OneLightHouse(true, 30); }, "OneTouchLightHouse on 30"},
        {[](auto& tasks) { tasks.SynchronizeFOV(true); }, "SetSynchronizeFOV on"},
        {[](auto& tasks) { tasks.ManualRanging(true); }, "SetManualRanging on", 0},
        {[](auto& tasks) { tasks.SetBallLinkState(false); }, "SetLinkageStatus off", 0},
        {[](auto& tasks) { tasks.PTZControl(TiltUp, false, 4); }, "Control 21 start 4"},
    };
    Tasks& tasks = layer.Tasks();
    std::vector<std::unique_ptr<QSignalSpy>> signalled;
    const QMetaObject& type = *tasks.metaObject();
    // Starting at methodOffset leaves out the signals inherited from QObject. With a spy on each
    // of the class's own signals, an unexpected extra one counts as well.
    for (int i = type.methodOffset(); i < type.methodCount(); ++i)
        if (type.method(i).methodType() == QMetaMethod::Signal)
            signalled.push_back(std::make_unique<QSignalSpy>(&tasks, type.method(i)));
    for (const auto& [call, command, answers] : requests) {
        SCOPED_TRACE(command);
        bridge->head().forgetCommands();
        for (auto& spy : signalled) spy->clear();
        call(tasks);
        // Nothing is waited for between the call and the count. A signal that came only later
        // would be missing here and fail the test.
        int heard = 0;
        for (auto& spy : signalled) heard += spy->size();
        EXPECT_EQ(heard, answers);
        EXPECT_EQ(bridge->head().commands(), command.empty() ? Commands() : Commands{command});
    }
    // The last request left the head tilting, and giving up the camera has to stop it. The call
    // after that has no camera to work with and merely has to return.
    layer.SetCamera(nullptr);
    EXPECT_TRUE(waitFor([&] { return !bridge->head().isMoving(); }));
    tasks.SetOneKeyFocus();
}

TEST_F(Requests, AMovementWaitsForNoOtherOrder)
{
    // Stays in place until the end of the test, so both the start and the stop have to get through
    // beside it.
    const EarlierOrder slow(layer.GetBinding()->deviceId);
    layer.Tasks().PostPTZControlTask(PanRight, false, 4);
    EXPECT_TRUE(waitFor([&] { return bridge->head().isMoving(); }));
    layer.Tasks().PostPTZControlTask(PanRight, true, 4);
    EXPECT_TRUE(waitFor([&] { return !bridge->head().isMoving(); }));
}

TEST_F(Requests, WhatWasPostedToMoveEndsWithItsPanel)
{
    bridge->device().hold(true);
    layer.Tasks().PostPTZControlTask(PanRight, false, 4);
    layer.SetCamera(junction.get());
    bridge->head().failNext("Control 24 stop");
    bridge->device().hold(false);
    // The three commands are the start, the stop that fails and its repetition. Nobody posted a
    // stop: changing the camera brings it about, even for a start that was still on its way.
    ASSERT_TRUE(waitFor([&] { return bridge->head().commands().size() == 3; })) << "the stop is repeated";
    EXPECT_EQ(bridge->head().commands().front(), "Control 24 start 4");
    EXPECT_TRUE(waitFor([&] { return !bridge->head().isMoving(); }));

    layer.SetCamera(cloud.get());
    layer.Tasks().PostPTZControlWithRuvexTask(PanRight, false, 4, "cam-cloud/1");
    // This call names no session and doesn't wait in a queue, yet it must not overtake the posted
    // start. Both commands have arrived when it returns.
    layer.Tasks().PTZControl(PanRight, true, 4);
    EXPECT_EQ(cloud->head().commands().size(), 2u) << "in their order, and in the session of the start";
    EXPECT_FALSE(cloud->head().isMoving());
}
