/*
 * Checks how alarms and the recording state of a camera reach the badges of a live view pane. The
 * first group of tests talks to the alarm listener directly; the second drives a real pane and
 * reads the tooltips of its visible badges. Alarms are entered by a camera's element code, so they
 * can start before that camera plays or go on after the pane has left it. The listener and the
 * record state manager are shared instances, so what a test leaves in them can reach the next one.
 */
#include "pane/PaneTest.h"
#include "playwindow/controller/LiveView/GetDeviceRecordStateManager.h"
#include "playwindow/controller/LiveView/StreamPlayWindowAlarmListener.h"
#include "playwindow/ui/LiveView/Features/CameraStateFeature.h"
#include "playwindow/ui/LiveView/StateStrip/CameraStateBars.h"
#include "playwindow/ui/LiveView/StreamPlayWindow.h"
#include "playwindow/ui/LiveView/ToolBar/AlarmIOControlWidget.h"

#include <QToolButton>

using testing::ElementsAre;
using testing::IsEmpty;
using VexaPlayWindow::AlarmParam;
using Listener = VexaPlayWindow::CStreamPlayWindowAlarmListener;
using Type = vexacore::Alarm::AlarmType;

class AlarmListener : public testing::Test
{
protected:
    ~AlarmListener() override
    {
        // The listener outlives the fixture, so whatever start() began is ended here. Some tests
        // have ended an alarm already, so ending it a second time must do no harm.
        for (const int type : started) listener.SetAlarmState(code, Type(type), false, {});
    }
    void start(int type, const QString& text = {})
    {
        started.push_back(type);
        listener.SetAlarmState(code, Type(type), true, text);
    }
    void end(int type) { listener.SetAlarmState(code, Type(type), false, {}); }
    std::vector<int> listed() const
    {
        QVariantList alarms;
        // The result is true even when the list stays empty, as after the last alarm has ended. A
        // null camera is what gives false.
        EXPECT_TRUE(listener.IsCameraInAlarm(camera.get(), alarms));
        std::vector<int> types;
        for (const QVariant& alarm : alarms) types.push_back(alarm.value<AlarmParam>().type);
        return types;
    }

    // The comma operator resets the world before the camera is taken from it. The code below is
    // read from this camera, so the camera must stay declared first.
    std::shared_ptr<world::Camera> camera =
        (world::World::instance().reset(), world::World::instance().camera("cam-101"));
    const std::string code = camera->GetElementCode();
    Listener& listener = Listener::Instance();
    std::vector<int> started;
};

TEST_F(AlarmListener, KeepsOnlyWhatWindowsShow)
{
    // A plain range would not do: 100019 is ignored while 100018 and 100020 are shown, and 209514
    // is shown between the ignored 209512 and 209515.
    for (const int type :
         {-1, 1, 4, 19, 800, 100019, 100046, 100105, 100408, 101003, 101058, 209032, 209037, 209512, 209515})
        EXPECT_TRUE(Listener::IsIgnoredAlarmType(type)) << type;
    for (const int type :
         {0, 2, 3, 18, 803, 1110, 100018, 100020, 100407, 100409, 101064, 209031, 209038, 209511, 209514})
        EXPECT_TRUE(Listener::IsShownAlarmType(Type(type))) << type;
}

TEST_F(AlarmListener, ListsTheKindsInAFixedOrder)
{
    // 100550 starts first but is listed last, so the order of starting does not count. Type 18 is
    // a shown type by the test above and still has no place in this list.
    for (const int type : {100550, 3, 801, 18, 100700, 1103, 1}) start(type);
    EXPECT_THAT(listed(), ElementsAre(3, 801, 100550));
    QVariantList alarms;
    EXPECT_FALSE(listener.IsCameraInAlarm(nullptr, alarms));
    EXPECT_TRUE(alarms.isEmpty());
}

TEST_F(AlarmListener, AlarmsOfOneKindComeAndGoAsOne)
{
    // The later type takes the place of the earlier one of its kind, and the end of 100002 then
    // clears the 209501 that stood for both.
    start(100002);
    start(209501);
    EXPECT_THAT(listed(), ElementsAre(209501));
    end(100002);
    EXPECT_THAT(listed(), IsEmpty());
    start(101051);
    EXPECT_TRUE(listener.IsCameraInAlarmOfType(camera.get(), Type(101064)));
    // The added letter makes this the code of another camera, so its alarm must not be found for
    // cam-101.
    listener.SetAlarmState(QString::fromStdString(code).toUpper().toStdString() + "x", Type(3), true, {});
    EXPECT_FALSE(listener.IsCameraInAlarmOfType(camera.get(), Type(3)));
}

/** The pane that stands by itself tells how its camera stands. */
class CameraState : public PaneTest
{
protected:
    CameraState()
    {
        // The base's pane gives way to one that stands alone. The exchange leaves null in the
        // base's pointer, so nothing there can reach the deleted pane. The member declared below
        // hides the base's member of the same name.
        delete std::exchange(PaneTest::pane, nullptr);
        pane = new CStreamPlayWindow({LivePane::ActionType::AlarmOutput}, {}, &cameras, nullptr, &window,
                                     false, 1);
        pane->resize(640, 380);
        pane->show();
    }
    ~CameraState() override { delete pane; }

    bool play(const char* id)
    {
        // A refused start returns false at once. Otherwise true means that the surface holds a
        // frame, not merely that the stream was asked for.
        return pane->StartLiveView(id, 100) &&
               waitFor([&] { return !pane->findChild<Salvik::VideoSurface*>()->shownFrame().isNull(); });
    }
    void alarm(int type, bool start, const char* name = "")
    {
        // The code is that of cam-101 whatever the pane plays, so the same call also serves as an
        // alarm of a camera that is not on view.
        pane->OnUpdateAlarmState(site().camera("cam-101")->GetElementCode(), {}, Type(type), start, name);
    }
    /** The texts of the badges that are to be seen. */
    QStringList badges() const
    {
        QStringList texts;
        for (const auto* badge : pane->findChildren<CCameraStateBaseBar*>())
            if (badge->isVisible()) texts << badge->toolTip();
        return texts;
    }

    CStreamPlayWindow* pane;
};

TEST_F(CameraState, TheBadgeStaysWhileAnAlarmRuns)
{
    alarm(100001, true, "Line crossed");
    EXPECT_EQ(badges(), QStringList());
    ASSERT_TRUE(play("cam-101"));
    EXPECT_EQ(badges(), QStringList("Line crossed"));
    // Type 3 takes the badge although 100001 still runs. When type 3 ends, the older alarm comes
    // back with its own text.
    alarm(3, true, "Motion");
    EXPECT_EQ(badges(), QStringList("Motion"));
    look("badges");
    alarm(3, false);
    EXPECT_EQ(badges(), QStringList("Line crossed"));
    alarm(1, true, "Not for windows");
    EXPECT_EQ(badges(), QStringList("Line crossed"));
    ASSERT_TRUE(play("cam-102"));
    EXPECT_EQ(badges(), QStringList());
    alarm(3, true, "Another camera's");
    EXPECT_EQ(badges(), QStringList());
    alarm(3, false);
    alarm(100001, false);
}

TEST_F(CameraState, ABadgeTellsThatTheDeviceRecords)
{
    auto* const states = VexaPlayWindow::CGetDeviceRecordStateManager::Instance();
    auto* const poll = states->findChild<QTimer*>();
    const int usual = poll->interval();
    // Asking every 10 ms lets the badge change soon enough for the waits below. The manager is
    // shared, so the usual interval is put back at the end.
    poll->setInterval(10);
    ASSERT_TRUE(play("cam-101"));
    world::Device& device = site().camera("cam-101")->device();
    // The last value is true, so the device still records when the view stops and the false state
    // after that must come from the stop.
    for (const bool records : {true, false, true}) {
        device.setRecording(1, records);
        const QStringList expected = records ? QStringList("The device is recording") : QStringList();
        EXPECT_TRUE(waitFor([&] { return badges() == expected; }));
    }
    const std::string id = site().camera("cam-101")->GetDeviceID();
    EXPECT_TRUE(states->GetRecordState(1, id));
    pane->StopLiveView();
    EXPECT_EQ(badges(), QStringList());
    EXPECT_FALSE(states->GetRecordState(1, id)) << "nobody asks for it any more";
    poll->setInterval(usual);
}

TEST_F(CameraState, TheAlarmOutputsOpenBesideTheToolBar)
{
    using Outputs = VexaPlayWindow::CAlarmIOControlWidget;
    ASSERT_TRUE(play("cam-101"));
    QEvent enter(QEvent::Enter);
    QCoreApplication::sendEvent(pane, &enter);
    QAction* entry = pane->GetMenu()->GetAction(LivePane::ActionType::AlarmOutput);
    ASSERT_TRUE(entry->isVisible());
    const auto tools = pane->findChildren<QToolButton*>();
    const auto tool = std::find_if(tools.begin(), tools.end(),
                                   [&](const auto* button) { return button->toolTip() == entry->text(); });
    ASSERT_TRUE(tool != tools.end() && (*tool)->isVisible());
    QTest::mouseClick(*tool, Qt::LeftButton);
    auto* const outputs = pane->findChild<Outputs*>();
    ASSERT_TRUE(outputs && outputs->isVisible());
    // The outputs' geometry is compared in screen coordinates, so the button's place has to be
    // mapped to them first.
    const QRect bar((*tool)->mapToGlobal({}), (*tool)->size());
    EXPECT_FALSE(outputs->geometry().intersects(bar));
    emit outputs->signalOpenAudio(true);
    EXPECT_EQ(badges(), QStringList("Sound alarm"));
    emit outputs->signalOpenAudio(false);
    emit outputs->signalOpenLight(true);
    EXPECT_EQ(badges(), QStringList("Light alarm"));
    emit outputs->signalOpenLight(false);
    EXPECT_EQ(badges(), QStringList());
    QEvent leave(QEvent::Leave);
    // The cursor moves before the event is sent: the pane gets its Leave while the cursor is over
    // the outputs, and the tool bar must stay.
    QCursor::setPos(outputs->geometry().center());
    QCoreApplication::sendEvent(pane, &leave);
    EXPECT_TRUE((*tool)->isVisible()) << "the user still works with the pane";
    QEvent deactivate(QEvent::WindowDeactivate);
    QCoreApplication::sendEvent(outputs, &deactivate);
    EXPECT_TRUE(outputs->isVisible()) << "the wait for a switch had the focus for a moment";
    // Now the cursor is 50 pixels to the right of the pane and 10 above it. The outputs must close
    // at once, while the tool bar may take a while.
    QCursor::setPos(pane->mapToGlobal({pane->width() + 50, -10}));
    QCoreApplication::sendEvent(outputs, &leave);
    EXPECT_FALSE(outputs->isVisible());
    EXPECT_TRUE(waitFor([&] { return !(*tool)->isVisible(); }));
    QCoreApplication::sendEvent(pane, &enter);
    QTest::mouseClick(*tool, Qt::LeftButton);
    pane->StopLiveView();
    EXPECT_FALSE(outputs->isVisible());
}

TEST_F(CameraState, TheRowFitsIntoItsPane)
{
    CCameraStateParentBar row(pane);
    row.SetAlarmBarInfo(3, "Motion");
    row.SetBarVisible(CCameraStateParentBar::Alarm, true);
    row.SetBarVisible(CCameraStateParentBar::LightAlarm, true);
    row.SetBarVisible(CCameraStateParentBar::Recording, true);
    row.SetBarSize({640, 380});
    EXPECT_GT(row.width(), 150);
    // A pane 100 high gets squares of 24, so the row is 3 * 24 + 2 * 3 = 78 wide. At 99 high the
    // squares shrink to 15 and the row to 51, although the pane is 640 wide.
    row.SetBarSize({100, 100});
    EXPECT_EQ(row.size(), QSize(3 * 24 + 2 * 3, 24));
    row.SetBarSize({640, 99});
    EXPECT_EQ(row.size(), QSize(3 * 15 + 2 * 3, 15));
    row.HideAllBars();
    EXPECT_FALSE(row.IsAnyBarShown());
}
