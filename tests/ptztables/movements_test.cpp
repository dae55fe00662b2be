/*
 * Checks the pattern and patrol tabs against what the camera's head holds afterwards, and the
 * dwell times that a patrol point may have. Patterns are recorded, run and cleared by clicks in
 * their table or by commands through the panel's dispatcher. Patrol tests mostly put a path on the
 * head as patrol 2, open it in the point editor, change or save it and read the path back from the
 * head. Saving and clearing wait for the camera, so settle has to come before their result is
 * checked. The dwell times are asked of the point model alone, without a panel.
 */
#include "TablesTest.h"

#include "playwindow/ui/PTZ/Patrol/PatrolPointModel.h"

#include <QComboBox>
#include <QLabel>
#include <QSignalSpy>

#include <climits>

using testing::ElementsAre;
using vexacore::CameraDeviceData;

namespace
{

class Patterns : public TablesTest
{
protected:
    PtzTable& patterns() { return table("m_pPatternView"); }
};

TEST_F(Patterns, ShowWhatRunsAndWhatIsRecorded)
{
    world::Camera& camera = addCamera("crane");
    bind(camera);
    // Qualified because in this fixture the plain name Patterns means the class, which hides the
    // page of the same name.
    open(TablesTest::Patterns);
    ASSERT_EQ(patterns().model()->rowCount(), 4);
    // Starts a recording of number 1. The Call and Clear that follow on that row must send
    // nothing, so the head still records 1.
    click(patterns(), 1, Change);
    click(patterns(), 1, Call);
    click(patterns(), 1, Clear);
    EXPECT_EQ(camera.head().state().recording, 1) << "what is being recorded can't be run or cleared";
    // Recording another number ends the first recording before the new one starts: TrackEx 35 1
    // comes ahead of TrackEx 34 2.
    click(patterns(), 2, Change);
    EXPECT_EQ(camera.head().state().recording, 2);
    EXPECT_THAT(camera.head().commands(), ElementsAre("TrackEx 34 1", "TrackEx 35 1", "TrackEx 34 2"));
    // Running number 1 also ends the recording of number 2, hence recording 0 and pattern 1.
    click(patterns(), 1, Call);
    EXPECT_EQ(camera.head().state().recording, 0);
    EXPECT_EQ(camera.head().state().pattern, 1);

    // Clearing another one changes nothing for the one that runs.
    whenAsked(true);
    click(patterns(), 2, Clear);
    EXPECT_EQ(camera.GetPTZStatus()->GetRunningPatternNo(), 1);
    // A second panel on the same camera must learn by itself that pattern 1 runs, and later that
    // it was stopped by a click in the first panel.
    CPTZControlWnd other;
    other.ShowFunctionArea(true);
    other.SetCamera(&camera, {});
    auto& same = *other.findChild<PtzTable*>("m_pPatternView");
    EXPECT_TRUE(waitFor([&] { return same.model()->rowCount() == 4; }));
    const auto toolTip = [](const PtzTable& table) {
        return table.model()
            ->index(0, PtzTableModel::OperationColumn)
            .data(VexaGUIToolkit::LeftPixmapTextRole);
    };
    EXPECT_EQ(toolTip(same), "Stop this pattern");
    // The same button stops a pattern that already runs.
    click(patterns(), 1, Call);
    EXPECT_EQ(camera.head().state().pattern, 0);
    EXPECT_EQ(toolTip(same), "Run this pattern");
}

TEST_F(Patterns, AnEmptyOneIsRefusedWithTheReason)
{
    bind(addCamera("crane"));
    open(TablesTest::Patterns);
    click(patterns(), 3, Call);
    EXPECT_THAT(information().ShownErrors().join(' ').toStdString(),
                testing::HasSubstr("Nothing is recorded under this number"));
}

TEST_F(Patterns, AreClearedTogetherAndChosenAnewForEachCamera)
{
    using VexaPlayWindow::PtzControlType;
    // Stands for a host that sends commands instead of clicking. The result tells whether the
    // command was taken.
    const auto run = [&](PtzControlType type) {
        return panel.Dispatch().PtzControl(type, false, 0, -1, false, {});
    };
    world::Camera& camera = addCamera("crane");
    bind(camera);
    open(TablesTest::Patterns);
    click(patterns(), 2, Change);
    EXPECT_FALSE(run(PtzControlType::RunPattern));
    EXPECT_EQ(information().ShownNotes().size(), 1) << "the recording has to end first";
    // A second Change on the row that records ends its recording, after which no number is being
    // recorded.
    click(patterns(), 2, Change);
    EXPECT_EQ(camera.GetPTZStatus()->GetMemoryCruiseNo(), 0);
    // Takes the pattern whose row was used last, so number 2 runs though the command doesn't name
    // it.
    EXPECT_TRUE(run(PtzControlType::RunSelectedPattern));
    EXPECT_EQ(camera.head().state().pattern, 2);

    whenAsked(true);
    panel.ClearAllPattern();
    EXPECT_EQ(camera.head().state().pattern, 0);
    EXPECT_EQ(camera.GetPTZStatus()->GetRunningPatternNo(), 0);

    world::Camera& bridge = addCamera("bridge");
    // Gives the bridge a pattern 2 of its own, sent to the head directly. The refusal below then
    // can't come from an empty pattern, only from the choice not being carried over.
    bridge.head().pattern(34, 2);
    bridge.head().pattern(35, 2);
    bind(bridge);
    EXPECT_FALSE(run(PtzControlType::RunSelectedPattern)) << "the choice was made for another camera";
    EXPECT_EQ(bridge.head().state().pattern, 0);
}

class Patrols : public TablesTest
{
protected:
    using Path = SDK_DEV_CRUISEPOINT_V50;

    PtzTable& patrols() { return table("m_pPatrolView"); }
    VexaGUIToolkit::CTableView& points()
    {
        return *panel.findChild<VexaGUIToolkit::CTableView*>("m_pPatrolEditView");
    }
    // Uses click() of the button, which does nothing while the button is disabled.
    void press(const char* button) { panel.findChild<QAbstractButton*>(button)->click(); }

    /** A camera whose second patrol goes to these presets. */
    world::Camera& withPatrol(std::initializer_list<int> presets, const world::DeviceAbility& ability = {})
    {
        world::Camera& camera = addCamera("crane", CameraDeviceData::Direct, ability);
        // Starts out as zeros, so places that aren't filled below keep preset 0, which presetsOf
        // takes as unused.
        Path path{};
        int place = 0;
        for (int number : presets) {
            camera.head().place({double(number), 0, 1});
            camera.head().preset(8, number);
            // The second value is 20 plus the last digit of the preset, 23 for 33 and 25 for 5, so
            // that neighbouring points can be told apart.
            path.struPoint[place++] = {std::uint16_t(number), std::uint16_t(20 + number % 10), 7, 1, {}};
        }
        // The head is filled before bind, so the panel finds patrol 2 already there when it first
        // asks.
        camera.head().setPatrolPath(2, path);
        bind(camera);
        open(TablesTest::Patrols);
        return camera;
    }
    static std::vector<int> presetsOf(world::Camera& camera)
    {
        std::vector<int> numbers;
        for (const Path::Point& point : camera.head().patrolPath(2).struPoint)
            if (point.wPresetNo) numbers.push_back(point.wPresetNo);
        return numbers;
    }
    // Opens the point editor of a patrol. The points are fetched first, so the editor is visible
    // only after settle. A failed ASSERT_TRUE here leaves this helper only; the test goes on.
    void edit(int number)
    {
        click(patrols(), number, Change);
        settle();
        ASSERT_TRUE(points().isVisible());
    }
};

TEST_F(Patrols, RunAndStopAndGoWithTheirPoints)
{
    world::Camera& camera = withPatrol({1, 2});
    EXPECT_TRUE(offers(patrols(), 2, Call));
    EXPECT_FALSE(offers(patrols(), 1, Call) || offers(patrols(), 1, Clear));
    // The camera refuses the run once. The panel must not take the patrol as running, and the same
    // click works the next time.
    camera.head().failNext("Cruise 37");
    click(patrols(), 2, Call);
    EXPECT_EQ(camera.GetPTZStatus()->GetRunningPatrolNo(), 0);
    click(patrols(), 2, Call);
    EXPECT_EQ(camera.head().state().patrol, 2);

    // One command of the clearing fails. The patrol must then keep its points and run on, so that
    // a second Clear can do the whole: stop the head and empty the path.
    camera.head().failNext("Cruise 33");
    whenAsked(true);
    click(patrols(), 2, Clear);
    settle();
    EXPECT_TRUE(offers(patrols(), 2, Clear)) << "its points are still there";
    EXPECT_EQ(camera.head().state().patrol, 2);
    whenAsked(true);
    click(patrols(), 2, Clear);
    settle();
    EXPECT_EQ(camera.head().state().patrol, 0);
    EXPECT_FALSE(camera.head().isMoving());
    EXPECT_THAT(presetsOf(camera), ElementsAre());
    EXPECT_FALSE(offers(patrols(), 2, Call));

    edit(2);
    // Compares the picture with and without the hint, which shows that one is drawn whatever its
    // words are.
    const QImage empty = points().grab().toImage();
    points().SetEmptyText({});
    EXPECT_NE(points().grab().toImage(), empty) << "it says that it lacks points";
}

/** Presets that stand for a function aren't offered, nor is a speed or time out of the usual range; what the camera has
 *  of them must survive an edit. */
TEST_F(Patrols, AnEditKeepsWhatItDoesNotOffer)
{
    world::Camera& camera = withPatrol({33, 5, 144, 99});
    const Path before = camera.head().patrolPath(2);
    edit(2);
    ASSERT_EQ(points().model()->rowCount(), 4);
    EXPECT_EQ(points().model()->index(0, 0).data(), "Preset 33");

    // The new point is appended as row 4 and moved up to row 3, ahead of preset 99. That is why 99
    // ends up last in the saved path.
    press("m_pAddBtn");
    press("m_pUpBtn");
    const QModelIndex added = points().currentIndex();
    EXPECT_EQ(added.row(), 3);
    points().edit(added.sibling(3, PatrolPointModel::PresetColumn));
    auto* choice = points().findChild<QComboBox*>();
    ASSERT_TRUE(choice);
    choice->setCurrentText("Preset 5");
    // Setting the text from code doesn't emit activated, which Qt sends for a user's choice, so
    // the test emits it to have the value taken.
    emit choice->activated(choice->currentIndex());
    points().edit(points().currentIndex().siblingAtColumn(PatrolPointModel::DwellColumn));
    for (auto* each : points().findChildren<QComboBox*>()) {
        // The preset editor may still be among the children, waiting for deletion. The dwell
        // editor is the one that offers 28 but no preset.
        if (each->findText("28") < 0 || each->findText("Preset 5") >= 0) continue;
        each->setCurrentText("28");
        emit each->activated(each->currentIndex());
    }
    press("m_pConfirmBtn");
    settle();
    EXPECT_FALSE(points().isVisible());
    EXPECT_EQ(camera.head().patrolPath(2).struPoint[3].wDwell, 28);
    EXPECT_THAT(presetsOf(camera), ElementsAre(33, 5, 144, 5, 99));
    const Path after = camera.head().patrolPath(2);
    EXPECT_EQ(after.struPoint[0].wDwell, before.struPoint[0].wDwell);
    // Preset 99 was at place 3 and is now at place 4; its speed 7 must have moved along with it.
    EXPECT_EQ(after.struPoint[4].bySpeed, 7);
}

TEST_F(Patrols, CanRunAsSoonAsTheyAreSaved)
{
    world::Camera& camera = withPatrol({1, 2});
    edit(4);
    press("m_pAddBtn");
    press("m_pConfirmBtn");
    settle();
    // Patrol 4 had no points until now, and the panel isn't bound anew, so its row must offer Call
    // from the save alone.
    click(patrols(), 4, Call);
    EXPECT_EQ(camera.head().state().patrol, 4);
}

TEST_F(Patrols, WithMorePointsThanUsualAreSavedAndClearedWhole)
{
    world::Camera& camera = withPatrol({1});
    Path path{};
    for (int i = 0; i < 40; ++i) path.struPoint[i] = {1, 20, 7, 1, {}};
    // Replaced after the panel was bound with one point, so the editor has to read the path again.
    // Saving what was read earlier would leave 1 point rather than 40.
    camera.head().setPatrolPath(2, path);
    edit(2);
    press("m_pConfirmBtn");
    settle();
    EXPECT_EQ(presetsOf(camera).size(), 40u);
    whenAsked(true);
    click(patrols(), 2, Clear);
    settle();
    EXPECT_THAT(presetsOf(camera), ElementsAre());
}

TEST_F(Patrols, AFailedSaveKeepsTheEditorOpen)
{
    world::Camera& camera = withPatrol({1, 2, 3});
    edit(2);
    // No row was chosen, and the first point is the one that goes: 1, 2, 3 becomes 2, 3.
    press("m_pDelBtn");
    camera.head().failNext("SetCruise");
    press("m_pConfirmBtn");
    settle();
    EXPECT_TRUE(points().isVisible());
    EXPECT_EQ(information().ShownErrors().size(), 1);
    EXPECT_THAT(presetsOf(camera), ElementsAre(1, 2, 3));
    // The edit is still in the editor, so confirming again saves it without deleting a second
    // time.
    press("m_pConfirmBtn");
    settle();
    EXPECT_THAT(presetsOf(camera), ElementsAre(2, 3));
}

TEST_F(Patrols, AreOnlyAsLongAsTheCameraAllows)
{
    world::DeviceAbility ability;
    ability.ptz.struPatrol.iMaxPointCount = 3;
    withPatrol({1, 2}, ability);
    edit(2);
    // Two points are there and three are allowed: the first press adds one, the second brings only
    // a note.
    press("m_pAddBtn");
    press("m_pAddBtn");
    EXPECT_EQ(points().model()->rowCount(), 3);
    EXPECT_EQ(information().ShownNotes().size(), 1);
    for (int i = 0; i < 3; ++i) press("m_pDelBtn");
    // With all three points deleted there is nothing to save, so the button is disabled.
    EXPECT_FALSE(panel.findChild<QAbstractButton*>("m_pConfirmBtn")->isEnabled());
}

/** The answers of a slow camera don't fill the tables of the next one, and its questions don't act there. */
TEST_F(Patrols, OfOneCameraNeverMixWithThoseOfTheNext)
{
    world::Camera& crane = withPatrol({1, 2});
    world::Camera& bridge = addCamera("bridge");
    // Both cameras get the same path, so a clearing that went to the wrong one would show.
    bridge.head().setPatrolPath(2, crane.head().patrolPath(2));
    // The panel goes over to the bridge while the question about the crane is open. Accepting it
    // then must clear neither.
    whenAsked(true, [&] { panel.SetCamera(&bridge, {}); });
    click(patrols(), 2, Clear);
    EXPECT_EQ(presetsOf(crane).size(), 2u);
    EXPECT_EQ(presetsOf(bridge).size(), 2u);

    bind(crane);
    open(TablesTest::Patrols);
    // Held answers keep the panel waiting, and therefore disabled, until the bridge is shown.
    crane.device().hold(true);
    click(patrols(), 2, Change);
    EXPECT_FALSE(panel.isEnabled());
    panel.SetCamera(&bridge, {});
    crane.device().hold(false);
    settle();
    // Nothing is supposed to happen, so there is no condition to wait for; the crane's late answer
    // just gets time to arrive.
    QTest::qWait(50);
    EXPECT_FALSE(points().isVisibleTo(&panel));
    EXPECT_EQ(points().model()->rowCount(), 0);
}

TEST_F(TablesTest, ADeviceThatPromisesTooMuchFillsNoTableWithoutEnd)
{
    world::DeviceAbility boasting;
    boasting.ptz.struPreset.iMaxPresetNum = boasting.ptz.struPatrol.iPatrolCount =
        boasting.ptz.struPattern.iMaxPatternNo = INT_MAX;
    bind(addCamera("crane", vexacore::CameraDeviceData::Direct, boasting));
    // INT_MAX is promised for all three. The tables stop at 65535 presets, 255 patterns and 255
    // patrols.
    EXPECT_EQ(table("m_pTreeViewPreset").model()->rowCount(), 65535);
    EXPECT_EQ(table("m_pPatternView").model()->rowCount(), 255);
    EXPECT_EQ(panel.MaxPatrolCount(), 255);
}

// One camera's word on dwell times and what the editor makes of it. An empty optional means that
// the camera says nothing; first and last are the ends of the list, and proposed is what a new
// point gets.
struct Offer
{
    const char* name;
    bool fishEye;
    std::optional<Morvant::Range> dwell;
    std::optional<int> dwellDefault;
    const char* first;
    const char* last;
    const char* proposed;
};

class PatrolTimes : public testing::TestWithParam<Offer>
{
};

// Without a range the list runs from 15 to 30, or from 1 in a fish eye window. A camera's range
// replaces it, but starts at 1 at least and ends at 65535 at most. Outside fish eye the proposal
// is 15 moved into the range, 20 for 20 to 60 and 10 for 1 to 10, unless the camera names its own,
// as with 40.
INSTANTIATE_TEST_SUITE_P(
    , PatrolTimes,
    testing::Values(Offer{"Usual", false, {}, {}, "15", "30", "15"},
                    Offer{"FishEye", true, {}, {}, "1", "30", "2"},
                    Offer{"FromZero", false, Morvant::Range{0, 60}, {}, "1", "60", "15"},
                    Offer{"Late", false, Morvant::Range{20, 60}, {}, "20", "60", "20"},
                    Offer{"Short", false, Morvant::Range{1, 10}, {}, "1", "10", "10"},
                    Offer{"Own", false, Morvant::Range{1, 99}, 40, "1", "99", "40"},
                    Offer{"Endless", false, Morvant::Range{1, INT_MAX}, {}, "1", "65535", "15"}),
    [](const auto& info) { return info.param.name; });

TEST_P(PatrolTimes, AreThoseThatTheCameraAllows)
{
    const Offer& offer = GetParam();
    Morvant::Patrol ability;
    ability.struDwellTime = offer.dwell;
    ability.iDefaultDwellTime = offer.dwellDefault;
    PatrolPointModel model;
    model.setAbility(ability, offer.fishEye);
    model.setPresets({{"Gate", 1}});
    model.addPoint();
    const QModelIndex dwell = model.index(0, PatrolPointModel::DwellColumn);
    const QStringList values = dwell.data(VexaGUIToolkit::EditorOptionsRole).toStringList();
    EXPECT_EQ(values.first(), offer.first);
    EXPECT_EQ(values.last(), offer.last);
    EXPECT_EQ(dwell.data(), offer.proposed);
    // The proposed speed is 30 in each case, whatever the times are.
    EXPECT_EQ(model.path().vecCruisePoint.front().iSpeed, 30);
}

} // namespace
