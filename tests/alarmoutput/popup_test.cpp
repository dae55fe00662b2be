/*
 * Tests the pop-up that switches a camera's alarm outputs, audible warning and warning light. The
 * tests change the camera's device or make it fail, click rows, and compare the table's text with
 * the state the device holds. States may reach the table late, so several tests wait for a row's
 * text before they go on.
 */
#include "Waiting.h"
#include "host/world/World.h"
#include "playwindow/ui/LiveView/ToolBar/AlarmIOControlWidget.h"
#include "playwindow/ui/LiveView/ToolBar/LiveViewAlarmControlModel.h"

#include <Halvine/InformationMgr.h>
#include <Keel/Singleton.h>
#include <Keel/Task.h>
#include <VexaGUIToolkit/Singleton.h>
#include <VexaGUIToolkit/TableView.h>
#include <VexaGUIToolkit/Theme.h>

#include <QApplication>
#include <QSignalSpy>
#include <QTest>
#include <QTimer>
#include <gmock/gmock.h>

using namespace testing;
using namespace VexaPlayWindow;
using Model = CLiveViewAlarmControlModel;

namespace
{

class AlarmOutputs : public Test
{
protected:
    static void SetUpTestSuite()
    {
        VexaGUIToolkit::installTranslations(*qApp);
        VexaGUIToolkit::ApplyTheme(*qApp);
    }

    // Outputs 1 and 2 share the name Siren and differ in their state, so a mix-up between
    // namesakes shows.
    AlarmOutputs()
    {
        information().CloseAll();
        camera->changeOutputs({{1, "Siren"}, {2, "Siren", true}, {3, "Barrier"}});
        popup->SetDeviceID(camera->GetDeviceID());
        popup->RefreshAlarmOutputs(true, true);
        popup->show();
    }
    // The pop-up goes first, so that it can give the thread pool no more work while that finishes.
    ~AlarmOutputs() override
    {
        popup.reset();
        // What it still asks would meet the failures of the next test.
        Keel::CSingleton<Keel::CThreadPoolDevCfg>::Instance().Finish();
    }

    static Halvine::CInformationMgr& information()
    {
        return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
    }

    VexaGUIToolkit::CTableView* view() const { return popup->findChild<VexaGUIToolkit::CTableView*>(); }
    /** Each row as "name on" or "name off". */
    std::vector<std::string> rows() const
    {
        std::vector<std::string> result;
        const QAbstractItemModel& model = *view()->model();
        for (int row = 0; row < model.rowCount(); ++row)
            result.push_back(model.index(row, Model::Name).data().toString().toStdString() +
                             (model.index(row, Model::Switch).data(Model::StateRole) == 0 ? " on" : " off"));
        return result;
    }
    void click(int row, int column = Model::Switch)
    {
        // Scrolling may move the row, so its place is taken again afterwards. The earlier one
        // serves when the new one is (0, 0), the centre of an empty rectangle.
        const QPoint place = view()->visualRect(view()->model()->index(row, column)).center();
        view()->scrollTo(view()->model()->index(row, column));
        const QPoint now = view()->visualRect(view()->model()->index(row, column)).center();
        QTest::mouseClick(view()->viewport(), Qt::LeftButton, {}, now.isNull() ? place : now);
    }
    std::vector<bool> switches() const
    {
        std::vector<bool> result;
        for (const auto& output : camera->device().outputs()) result.push_back(output.on);
        return result;
    }

    world::World& site = world::World::instance();
    // The comma runs reset() before the camera is fetched, so the camera belongs to the new world.
    // The constructor's body needs it and the pop-up ready.
    std::shared_ptr<world::Camera> camera = (site.reset(), site.camera("cam-201"));
    std::unique_ptr<CAlarmIOControlWidget> popup = std::make_unique<CAlarmIOControlWidget>();
};

} // namespace

TEST_F(AlarmOutputs, OfTwoWithOneNameTheClickedOneIsSwitched)
{
    ASSERT_TRUE(waitFor([&] { return rows()[1] == "Siren on"; }));
    EXPECT_THAT(rows(), ElementsAre("Siren off", "Siren on", "Barrier off", "Audible warning off",
                                    "Warning light off"));
    click(0, Model::Name);
    EXPECT_THAT(switches(), ElementsAre(false, true, false));
    click(1);
    EXPECT_THAT(switches(), ElementsAre(false, false, false));
    EXPECT_THAT(rows(), Contains("Siren off").Times(2));
    click(0);
    EXPECT_THAT(switches(), ElementsAre(true, false, false));
    EXPECT_EQ(rows()[0], "Siren on");
    EXPECT_EQ(rows()[1], "Siren off");
}

TEST_F(AlarmOutputs, AFailedSwitchStaysAsItWasAndSaysWhy)
{
    ASSERT_TRUE(waitFor([&] { return rows()[1] == "Siren on"; }));
    // Indexed by row: the loop visits 0, 3 and 4, so the entries for 1 and 2 are not read.
    const char* notes[] = {"offline", nullptr, nullptr, "The audible warning could not be switched",
                           "The warning light could not be switched"};
    QSignalSpy audio(popup.get(), &CAlarmIOControlWidget::signalOpenAudio);
    QSignalSpy light(popup.get(), &CAlarmIOControlWidget::signalOpenLight);
    bool barrier = false;
    for (const int row : {0, 3, 4}) {
        information().CloseAll();
        // The barrier goes on, off and on again over the three rounds. Its new text in row 2 is
        // the sign that the pop-up's fresh answer has arrived, and its last state is why output 3
        // ends as true below.
        camera->device().switchOutput(3, barrier = !barrier);
        camera->device().failNext({});
        click(row);
        EXPECT_TRUE(information().ShownNotes().join(' ').contains(notes[row])) << row;
        EXPECT_TRUE(QString::fromStdString(rows()[row]).endsWith(" off")) << row;
        // The pop-up asks how things stand now, which must not meet the next failure.
        ASSERT_TRUE(waitFor([&] { return rows()[2] == (barrier ? "Barrier on" : "Barrier off"); }));
    }
    EXPECT_THAT(switches(), ElementsAre(false, true, true));
    EXPECT_FALSE(camera->device().isWarningAloud());
    EXPECT_TRUE(audio.isEmpty() && light.isEmpty()) << "the pane would show a warning";
}

TEST_F(AlarmOutputs, BothRightsAreAskedFor)
{
    const struct
    {
        int right;
        int row;
    } cases[] = {{0, 0}, {16, 0}, {0, 3}};
    // Right 0 is needed for outputs and for the audible warning, right 16 for outputs too. Each
    // round lifts its refusal, so the next one tests a single right.
    for (const auto& c : cases) {
        site.session.refuse(c.right, camera->GetDeviceID());
        click(c.row);
        EXPECT_THAT(switches(), ElementsAre(false, true, false)) << c.right;
        EXPECT_FALSE(camera->device().isWarningAloud());
        site.session.allowEverything();
    }
    site.session.refuse(16);
    click(3);
    EXPECT_TRUE(camera->device().isWarningAloud()) << "a warning is no alarm output";
}

TEST_F(AlarmOutputs, RowsFollowTheDeviceWhileThePopUpIsOpen)
{
    camera->changeOutputs({{2, "Siren", true}, {3, "Barrier"}, {9, "Barrier"}});
    EXPECT_THAT(rows(), ElementsAre(StartsWith("Siren"), "Barrier off", "Barrier off", "Audible warning off",
                                    "Warning light off"));
    click(0);
    click(2);
    EXPECT_EQ(switches().back(), true) << "the new one, not its namesake";

    site.removeCamera("cam-201");
    EXPECT_THAT(rows(), ElementsAre("Audible warning off", "Warning light off"));
}

TEST_F(AlarmOutputs, AnOutputMayGoWhileItIsSwitched)
{
    // The timer fires once events run, which the click lets happen while its order is under way;
    // so the outputs change in the middle of it.
    QTimer::singleShot(0, [&] { camera->changeOutputs({{3, "Barrier"}}); });
    click(1);
    ASSERT_TRUE(waitFor([&] { return rows().size() == 3; }));
    EXPECT_EQ(rows()[0], "Barrier off");

    // click() uses the pop-up for the last time when it sends the mouse event, so the pop-up can
    // go inside that call.
    QTimer::singleShot(0, [&] { popup.reset(); });
    click(0);
    EXPECT_FALSE(popup);
    EXPECT_TRUE(waitFor([&] { return switches() == std::vector{true}; })) << "the order is carried out";
}

TEST_F(AlarmOutputs, AHostFindsAndRemovesRows)
{
    ASSERT_TRUE(waitFor([&] { return rows()[1] == "Siren on"; }));
    Model& model = *popup->findChild<Model*>();
    const std::string device = camera->GetDeviceID();
    const QString address = model.index(0, Model::Address).data().toString();
    // Carries no output ID, so the device, address and name are enough for a match. Once an ID is
    // set, it has to fit as well.
    DeviceInfo siren{DeviceInfo::AlarmOutput, "Siren", address, {}, device};
    EXPECT_TRUE(model.ContainsDeviceInfo(siren));
    siren.outputId = "another";
    EXPECT_FALSE(model.ContainsDeviceInfo(siren)) << "its namesakes are others";

    // One call takes away one row: the first Siren goes and the one that is on stays.
    model.RemoveDeviceInfo(device, address.toStdString(), "Siren");
    EXPECT_THAT(rows(), ElementsAre("Siren on", "Barrier off", "Audible warning off", "Warning light off"));
    // Without a name it takes the device's remaining outputs, but not the two warnings.
    model.RemoveDeviceInfo(device, address.toStdString(), {});
    EXPECT_THAT(rows(), ElementsAre("Audible warning off", "Warning light off"));
    // The device has two rows left yet is added once, behind what the list held.
    std::vector<std::string> devices{"before"};
    model.GetAllDeviceGUIDs(devices);
    EXPECT_THAT(devices, ElementsAre("before", device));
}

TEST_F(AlarmOutputs, WarningsAreRememberedForTheirDeviceOnly)
{
    QSignalSpy audio(popup.get(), &CAlarmIOControlWidget::signalOpenAudio);
    QSignalSpy light(popup.get(), &CAlarmIOControlWidget::signalOpenLight);
    click(3);
    click(4);
    EXPECT_EQ(audio.takeFirst()[0].toBool(), true);
    EXPECT_EQ(light.takeFirst()[0].toBool(), true);
    EXPECT_TRUE(camera->device().isWarningByLight());
    // Setting the same device again must not forget its warnings: the sound stays on, and the
    // light's row goes off through onHideLight().
    popup->SetDeviceID(camera->GetDeviceID());
    popup->onHideLight();
    EXPECT_THAT(rows(), IsSupersetOf({"Audible warning on", "Warning light off"}));
    click(3);
    EXPECT_EQ(audio.takeFirst()[0].toBool(), false);
    EXPECT_FALSE(camera->device().isWarningAloud());

    // Left on for cam-201, so that an audible warning shown as on for cam-202 would be a leftover.
    click(3);
    popup->SetDeviceID(site.camera("cam-202")->GetDeviceID());
    popup->RefreshAlarmOutputs(true, false);
    EXPECT_THAT(rows(), ElementsAre("Electric lock off", "Alarm lamp off", "Audible warning off"));
}
