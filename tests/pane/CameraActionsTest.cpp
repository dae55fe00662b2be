/*
 * Triggers entries of the pane's menu and checks the effect where it shows: in the colours of the
 * picture, the text and check marks of the entries, the camera's stored settings and the simulated
 * device. The constructor starts the camera analyst, so a test begins with it playing; several
 * then call start() for another. Orders to a device are answered later, so tests wait for a result
 * and use hold() or failNext() to steer when and how it comes.
 */
#include "EarlierOrder.h"
#include "PaneTest.h"

#include "playwindow/menus/StreamTypes.h"

#include <Vexacore/Camera.h>

#include <QDialog>
#include <QMenu>
#include <QTimer>

using Type = CLiveViewMenuMgr::LiveViewActionType;

/** What the pane's menu does with the camera, as its picture, its device and the client's records show it. */
class CameraActions : public PaneTest
{
protected:
    // This one looks for fire, exhaust gas and vehicles, and hides a part of its picture.
    static constexpr const char* analyst = "cam-302";

    CameraActions()
        : PaneTest({Type::StreamType, Type::AutoTracking, Type::FireSource, Type::ShieldedArea,
                    Type::ExhaustInfo, Type::SmartRule, Type::CancelAlarm, Type::CameraStatus,
                    Type::SyncTime})
    {
        start(analyst);
    }

    void start(const char* id)
    {
        ASSERT_TRUE(play(id));
        // The entry may be enabled later than play() returns, and a trigger on a disabled action
        // would do nothing.
        ASSERT_TRUE(waitFor([this] { return pane->GetMenu()->GetAction(Type::ShieldedArea)->isEnabled(); }));
    }
    QAction* entry(Type type) const { return pane->GetMenu()->GetAction(type); }
    bool shows(QRgb colour) const { return holds(surface()->shownFrame(), colour); }
    // Read from the camera, not from the pane, so it shows what a choice really stored.
    static vexacore::StreamSetting stream() { return site().camera(analyst)->GetStreamSetting(); }
};

TEST_F(CameraActions, WhatTheCameraFindsIsShownAndHidden)
{
    const auto isMasked = [&] { return shows(qRgb(150, 160, 170)); };
    const QString offer = entry(Type::ShieldedArea)->text();
    entry(Type::ShieldedArea)->trigger();
    EXPECT_NE(entry(Type::ShieldedArea)->text(), offer);
    EXPECT_TRUE(waitFor(isMasked));
    entry(Type::ShieldedArea)->trigger();
    EXPECT_EQ(entry(Type::ShieldedArea)->text(), offer);
    EXPECT_TRUE(waitFor([&] { return !isMasked(); }));
    look("analysis");
}

TEST_F(CameraActions, ARefusalIsToldOfItsCameraWhateverThePaneShows)
{
    const auto camera = site().camera("cam-101");
    const std::string device = VexaPlayWindow::CameraDevice::deviceIdOf(*camera);
    start("cam-101");
    ASSERT_TRUE(waitFor([&] { return entry(Type::AutoTracking)->isVisible(); }));
    // Keeps the device busy, so both orders below are still waiting when the pane moves on to
    // cam-201.
    auto earlier = std::make_unique<EarlierOrder>(device);
    camera->device().failNext({.command = SDK_DEV_SET_TRACK});
    // Two orders: the refusal set above meets the first, and the second is carried out.
    for (int i = 0; i < 2; ++i) entry(Type::AutoTracking)->trigger();
    start("cam-201");
    const QString offer = entry(Type::AutoTracking)->text();
    EXPECT_TRUE(information().ShownErrors().isEmpty()) << "the device has an earlier order";
    earlier.reset();
    VexaPlayWindow::DeviceTasks().finish(device, [] { return true; });
    ASSERT_TRUE(waitFor([] { return !information().ShownErrors().isEmpty(); }));
    EXPECT_EQ(entry(Type::AutoTracking)->text(), offer) << "that camera took the second order, not this one";
    // The error must name the camera of the order, cam-101, although the pane shows cam-201.
    EXPECT_TRUE(
        information().ShownErrors().first().contains(QString::fromStdString(camera->GetElementName())));
}

TEST_F(CameraActions, FiresAreShownUntilTheUserHidesThem)
{
    const auto burns = [&] { return shows(qRgb(255, 160, 40)) || shows(qRgb(255, 60, 40)); };
    // Both colours must show at first; afterwards burns() is true for either one, so hiding counts
    // only when both are gone.
    EXPECT_TRUE(waitFor([&] { return shows(qRgb(255, 160, 40)) && shows(qRgb(255, 60, 40)); }));
    for (QAction* item : entry(Type::FireSource)->menu()->actions()) item->trigger();
    EXPECT_TRUE(waitFor([&] { return !burns(); }));
    site().camera(analyst)->change([](auto& settings) { settings.streamFault = {50, 7}; });
    ASSERT_TRUE(waitFor([&] { return !tip().isEmpty(); }));
    bool returned = false;
    // Connected before the fault is lifted, so the first picture cannot slip by.
    QObject::connect(pane, &LivePane::SignalUpdateLiveViewState, &window, [&](const auto& event) {
        returned |= event.GetState() == VexaPlayWindow::CLiveViewEvent::FirstPicture;
    });
    site().camera(analyst)->change([](auto& settings) { settings.streamFault = {}; });
    ASSERT_TRUE(waitFor([&] { return returned; }));
    // Once a later wish is seen, the picture is what the pane asked for when the stream came back.
    entry(Type::ShieldedArea)->trigger();
    ASSERT_TRUE(waitFor([&] { return shows(qRgb(150, 160, 170)); }));
    EXPECT_FALSE(burns()) << "the same stream goes on";
    // Hiding lasts through an interruption, but a stop and a new start show the fires again.
    pane->StopLiveView();
    start(analyst);
    EXPECT_TRUE(waitFor(burns));
}

TEST_F(CameraActions, AnotherCameraStartsWithThePlainPicture)
{
    const QString offer = entry(Type::ShieldedArea)->text();
    entry(Type::ShieldedArea)->trigger();
    ASSERT_TRUE(waitFor([&] { return shows(qRgb(150, 160, 170)); }));
    pane->StopLiveView();
    start(analyst);
    EXPECT_EQ(entry(Type::ShieldedArea)->text(), offer);
    EXPECT_FALSE(shows(qRgb(150, 160, 170)));
}

TEST_F(CameraActions, WhatACameraCantShowIsNotShownAsOn)
{
    start("cam-101");
    const QString offer = entry(Type::ShieldedArea)->text();
    entry(Type::ShieldedArea)->trigger();
    // The entry could be triggered, but with nothing to show for this camera its text must not
    // turn to the opposite.
    EXPECT_EQ(entry(Type::ShieldedArea)->text(), offer);
    QAction* const fire = entry(Type::FireSource)->menu()->actions().first();
    fire->trigger();
    EXPECT_FALSE(fire->isChecked());
}

TEST_F(CameraActions, TrackingIsSwitchedWithoutWaitingForTheDevice)
{
    start("cam-102");
    // An entry that must stay away gives nothing to wait for, so the test allows 100 ms for it to
    // appear.
    QTest::qWait(100);
    EXPECT_FALSE(entry(Type::AutoTracking)->isVisible()) << "it can't follow anything";
    start("cam-101");
    ASSERT_TRUE(waitFor([&] { return entry(Type::AutoTracking)->isVisible(); }));
    const QString offer = entry(Type::AutoTracking)->text();
    const auto offersStart = [&] { return entry(Type::AutoTracking)->text() == offer; };
    world::Device& device = site().camera("cam-101")->device();
    // While the device is held it cannot answer; trigger() must return all the same, with the text
    // unchanged.
    device.hold(true);
    entry(Type::AutoTracking)->trigger();
    EXPECT_TRUE(offersStart());
    device.hold(false);
    EXPECT_TRUE(waitFor([&] { return !offersStart(); }));

    device.failNext({.error = SDK_DEV_NOSUPPORT, .command = SDK_DEV_SET_TRACK});
    entry(Type::AutoTracking)->trigger();
    EXPECT_TRUE(waitFor([] { return !information().ShownErrors().isEmpty(); }));
    // The refused order changes nothing: tracking is still on, and the next trigger ends it.
    EXPECT_FALSE(offersStart());
    entry(Type::AutoTracking)->trigger();
    EXPECT_TRUE(waitFor(offersStart));
}

TEST_F(CameraActions, ACameraThatSeesTooLittleTracksOnceTheUserAgrees)
{
    start("cam-101");
    ASSERT_TRUE(waitFor([&] { return entry(Type::AutoTracking)->isVisible(); }));
    const QString offer = entry(Type::AutoTracking)->text();
    for (const bool agrees : {false, true}) {
        site().camera("cam-101")->device().failNext(
            {.error = SDK_DEV_ZOOM_TOO_HIGH, .command = SDK_DEV_SET_TRACK});
        entry(Type::AutoTracking)->trigger();
        QDialog* question = nullptr;
        QTimer answer;
        // The question may run an event loop of its own, so a timer looks for it. Once question is
        // set, later ticks leave it alone, and the dialog is answered once.
        QObject::connect(&answer, &QTimer::timeout, [&] {
            if (!question && (question = qobject_cast<QDialog*>(QApplication::activeModalWidget())))
                agrees ? question->accept() : question->reject();
        });
        answer.start(1);
        ASSERT_TRUE(waitFor([&] { return question != nullptr; }));
        // After a refusal the text should stay as it was, so the check below would pass at once;
        // the pause gives a wrong change time to show.
        if (!agrees) QTest::qWait(100);
        EXPECT_TRUE(waitFor([&] { return (entry(Type::AutoTracking)->text() != offer) == agrees; }));
    }
}

TEST_F(CameraActions, EachStreamIsChosenByItsEntry)
{
    const QList<QAction*> items = entry(Type::StreamType)->menu()->actions();
    const auto types = StreamType::all();
    // The items follow the order of StreamType::all(), with the automatic choice as an extra one
    // at the end.
    for (std::size_t i = 0; i < types.size(); ++i) {
        items[int(i)]->trigger();
        EXPECT_EQ(stream().iStreamType, types[i].stream);
        EXPECT_FALSE(stream().bAutoChangeStreamType);
        EXPECT_TRUE(items[int(i)]->isChecked());
    }
    // The automatic choice is switched on by its entry, and off again.
    items.last()->trigger();
    EXPECT_TRUE(stream().bAutoChangeStreamType);
    EXPECT_TRUE(items.last()->isChecked());
    items.last()->trigger();
    EXPECT_FALSE(stream().bAutoChangeStreamType);
    EXPECT_EQ(stream().iStreamType, 0);
    EXPECT_TRUE(items.first()->isChecked());
}

TEST_F(CameraActions, TheAlarmOfTheDeviceIsCancelled)
{
    entry(Type::CancelAlarm)->trigger();
    EXPECT_TRUE(waitFor([] { return site().camera(analyst)->device().silencedAlarms() == 1; }));
}

TEST_F(CameraActions, TheOwnerIsAskedOnlyForWhatItCanDo)
{
    std::string asked;
    // CameraStatus has a receiver for its signal here and is shown; SyncTime has none connected
    // here and stays hidden.
    QObject::connect(pane, &LivePane::SignalShowStreamState, [&](const std::string& id) { asked = id; });
    // The menu would wait for the user.
    QTimer::singleShot(0, pane, [] {
        if (QWidget* menu = QApplication::activePopupWidget()) menu->close();
    });
    // Blocks until the popup closes, so the timer that closes it has to be set up first.
    pane->OnShowMenu({50, 50});
    EXPECT_TRUE(entry(Type::CameraStatus)->isVisible());
    EXPECT_FALSE(entry(Type::SyncTime)->isVisible());
    entry(Type::CameraStatus)->trigger();
    EXPECT_EQ(asked, analyst);
}

TEST_F(CameraActions, TheTaskPaneLeavesTheLastEntriesToItsSister)
{
    // Both types were passed to the constructor, yet this pane has no action for them.
    EXPECT_FALSE(entry(Type::ExhaustInfo));
    EXPECT_FALSE(entry(Type::SmartRule));
}
