/*
 * Opens a fisheye view in a live pane and steers it through the PTZ panel, then checks where the
 * view looks, what the device stores and how the view ends. The fixture shows cam-101, opens the
 * view from the pane's menu and waits for its first frame. From there input goes in as mouse
 * events on the pad, as calls to the panel's dispatcher or as signals. Results are read from the
 * view's position or the device's record, and polled where they take time.
 */
#include "playwindow/controller/LiveView/CameraDevice.h"
#include "playwindow/ui/LiveView/ToolBar/StreamPlayToolBar.h"
#include "steering/SteeringTest.h"

#include <Pantavo/Pantavo.h>

#include <QAbstractItemView>
#include <QMenu>
#include <QToolButton>

#include <cstring>

using pantavo::Pantavo;
using testing::ElementsAre;

/** A fisheye view in the pane that the PTZ panel follows. */
class FisheyeView : public SteeringTest
{
protected:
    FisheyeView() : SteeringTest({Action::Fisheye})
    {
        panelWindow.resize(360, 800);
        panel.resize(360, 800);
        panel.ShowFunctionArea(true);
        panelWindow.show();
        EXPECT_TRUE(QTest::qWaitForWindowExposed(&panelWindow));
        pane->Select();
        show(pane, "cam-101");
        open();
    }

    // Call this only while no view is open: the same menu entry closes an open one, and view()
    // would then be null. ASSERT_TRUE returns from its own function, so a failure ends open() but
    // not its caller.
    void open()
    {
        choose(pane, Action::Fisheye);
        ASSERT_TRUE(view());
        ASSERT_TRUE(waitFor([this] { return !view()->shownFrame().isNull(); }));
    }
    /** The open view; null while there is none. */
    Pantavo* view() const
    {
        // A view that is only hidden does not count as open. isHidden() reads the view's own flag,
        // whether or not the pane is on screen.
        for (auto* const found : pane->findChildren<Pantavo*>())
            if (!found->isHidden()) return found;
        return nullptr;
    }
    QWidget* pad() const { return panel.findChild<QWidget*>("m_pPTZCloud"); }
    void holdRight()
    {
        // The panel takes no input while it asks for the view's presets.
        ASSERT_TRUE(waitFor([this] { return pad()->isEnabled(); }));
        QTest::mousePress(pad(), Qt::LeftButton, {}, pad()->rect().center() + QPoint(40, 0));
    }
    void letGo() { QTest::mouseRelease(pad(), Qt::LeftButton, {}, pad()->rect().center() + QPoint(40, 0)); }
    // Compares pan at two moments 120 ms apart. A view at rest gives the same float back, so an
    // exact comparison will do; a change of tilt or zoom alone goes unnoticed.
    bool moves()
    {
        const float before = view()->getPTZ().pan;
        QTest::qWait(120);
        return view()->getPTZ().pan != before;
    }
    /** How the camera hangs, as its device keeps it. */
    static int storedMount()
    {
        SDK_DEV_FISHEYE_CFG record = {};
        site().camera("cam-101")->device().read(SDK_DEV_GET_FISHEYE, 1, &record, sizeof record);
        return record.byMountType;
    }
};

TEST_F(FisheyeView, TurnsWhileAButtonIsHeldAndTheCameraStays)
{
    told();
    const QImage before = view()->shownFrame();
    look("fisheye");
    holdRight();
    EXPECT_TRUE(waitFor([this] { return view()->getPTZ().pan > 0.2; }));
    letGo();
    EXPECT_FALSE(moves());
    EXPECT_TRUE(waitFor([&] { return view()->shownFrame() != before; }));
    look("fisheye-turned");
    EXPECT_THAT(told(), ElementsAre());
}

// In each case the view is closed or loses the panel while the button is down, so the release
// comes too late for it. A turn that was still remembered would move the view shown next.
TEST_F(FisheyeView, NothingTurnsTheNextViewByItself)
{
    const struct
    {
        const char* what;
        std::function<void()> end;
    } cases[] = {
        {"closed by its menu entry", [this] { pane->OnLiveViewActionTriggered(Action::Fisheye); }},
        {"live view stopped", [this] { pane->StopLiveView(); }},
        {"another pane selected", [this] { other->Select(); }},
    };
    for (const auto& [what, end] : cases) {
        holdRight();
        end();
        // The button comes up only now.
        letGo();
        pane->Select();
        // Only what the case took away is set up again: open() would close a view that is still
        // there.
        if (!pane->GetPreviewCamera()) show(pane, "cam-101");
        if (!view()) open();
        EXPECT_FALSE(moves()) << what;
    }
}

TEST_F(FisheyeView, ThePanelKeepsItsPresetsAndCruises)
{
    view()->setPTZ({0.25F, -0.5F, 0.5F});
    emit panel.SignalSetPreset(3);
    const auto presets = head().fishEyePresets();
    ASSERT_TRUE(presets.contains(3));
    // Presets hold zoom in thousandths, so 0.5 is stored as 500.
    EXPECT_EQ(presets.at(3).wZoom, 500);

    view()->setPTZ({});
    // The view has just been put back to its default position, so the values below can only come
    // from the preset. The 1 is not the preset's number: the expected position is the one stored
    // under 3.
    panel.Dispatch().GotoPreset(1);
    EXPECT_FLOAT_EQ(view()->getPTZ().pan, 0.25F);
    EXPECT_FLOAT_EQ(view()->getPTZ().tilt, -0.5F);
    EXPECT_FLOAT_EQ(view()->getPTZ().zoom, 0.5F);

    // The first point has a pan of 0.1 and the second, the preset, one of 0.25, so pan alone tells
    // which point the patrol has reached.
    head().changeFishEyePath(0, [&](auto& points) {
        points[0] = {{0, 0.1F, 0, 400}, 1, 30};
        points[1] = {presets.at(3), 1, 30};
    });
    auto* const patrols = panel.findChild<QAbstractItemView*>("m_pPatrolView");
    ASSERT_TRUE(waitFor([&] { return patrols->model()->rowCount() > 0; }));
    patrols->setCurrentIndex(patrols->model()->index(0, 0));
    panel.Dispatch().StartPatrol(1);
    ASSERT_TRUE(view()->isCurise());
    EXPECT_FLOAT_EQ(view()->getPTZ().pan, 0.1F);
    EXPECT_TRUE(waitFor([this] { return view()->getPTZ().pan == 0.25F; }));
    // Back at 0.1 after 0.25: the patrol begins again after its last point.
    EXPECT_TRUE(waitFor([this] { return view()->getPTZ().pan == 0.1F; }));

    // The panel turns to another pane and back: the patrol still runs, so its row still offers to stop it.
    const auto isMarked = [&] {
        return patrols->model()->index(0, 0).data(Qt::ForegroundRole) == QColor(245, 37, 44);
    };
    EXPECT_TRUE(isMarked());
    show(other, "cam-102");
    other->Select();
    EXPECT_FALSE(isMarked());
    pane->Select();
    EXPECT_TRUE(waitFor(isMarked));
    panel.Dispatch().StopPatrol();
    EXPECT_FALSE(view()->isCurise());
    EXPECT_FALSE(isMarked());
}

TEST_F(FisheyeView, ScansFromSideToSide)
{
    panel.Dispatch().SetSpeed(7);
    // OnAutoTurn() is a switch: this call starts the scan and the next one ends it. Pan has to
    // pass 0.4 and then fall below 0, so the scan must have turned round.
    panel.Dispatch().OnAutoTurn();
    EXPECT_TRUE(waitFor([this] { return view()->getPTZ().pan > 0.4; }));
    EXPECT_TRUE(waitFor([this] { return view()->getPTZ().pan < 0; }));
    panel.Dispatch().OnAutoTurn();
    EXPECT_FALSE(moves());
}

TEST_F(FisheyeView, ASnapshotHoldsWhatTheViewShows)
{
    view()->setPTZ({0, 0, 0.5F});
    choose(pane, Action::Screenshot);
    const QStringList files = QDir(folder.path()).entryList({"*.jpg"});
    ASSERT_EQ(files.size(), 1);
    const QSize size = QImage(folder.filePath(files.first())).size();
    // At zoom 0.5 each side of 1920 by 1080 is divided by the square root of 8, about 2.83, which
    // gives about 679 by 382 pixels.
    EXPECT_NEAR(size.width(), 1920 / std::sqrt(8), 2);
    EXPECT_NEAR(size.height(), 1080 / std::sqrt(8), 2);
}

TEST_F(FisheyeView, TheDeviceLearnsHowTheCameraHangs)
{
    // Ceiling has to come last: its number is 0, which an empty record holds as well. After Ground
    // the record must go from 1 back to 0, so the check cannot pass without a write.
    for (const auto& [type, value] : {std::pair(pantavo::MountType::Wall, 2),
                                      {pantavo::MountType::Ground, 1},
                                      {pantavo::MountType::Ceiling, 0}}) {
        emit view()->signalMountChanged(type);
        EXPECT_TRUE(waitFor([value = value] { return storedMount() == value; })) << type;
    }
}

TEST_F(FisheyeView, TellsHowTheCameraHangsOnceItsDeviceAnswers)
{
    emit view()->signalMountChanged(pantavo::MountType::Wall);
    ASSERT_TRUE(waitFor([] { return storedMount() == 2; }));
    world::Device& device = site().camera("cam-101")->device();
    device.hold(true);
    for (int time = 0; time < 2; ++time) {
        choose(pane, Action::Fisheye);
        open();
    }
    // This answer comes too late.
    choose(pane, Action::Fisheye);
    device.hold(false);
    QTest::qWait(100);
    open();
    hover(true);
    const auto tools = pane->findChildren<QToolButton*>();
    const auto mounts =
        std::ranges::find(tools, CStreamPlayToolBar::tr("ExpandingMode"), &QToolButton::toolTip);
    ASSERT_TRUE(mounts != tools.end() && (*mounts)->isVisible());
    // The mark can be right only after the device has answered, so each try opens the menu anew
    // and closes it again. Entry 1 has to be the marked one, as the device stores a wall mount.
    EXPECT_TRUE(waitFor([&] {
        QTest::mouseClick(*mounts, Qt::LeftButton);
        auto* const menu = qobject_cast<QMenu*>(QApplication::activePopupWidget());
        const bool marked = menu && menu->actions()[1]->isChecked();
        if (menu) menu->close();
        return marked;
    }));
}

TEST_F(FisheyeView, GrowsWithItsPane)
{
    pane->resize(300, 200);
    EXPECT_EQ(view()->width(), 298);
}

// The mount type is one field of a larger record, so changing it means reading the record first.
// When that read fails, setMountType() must return false and write nothing, or the other values
// would be lost.
TEST(FisheyeMount, SettingsThatCantBeReadArentOverwritten)
{
    world::World::instance().reset();
    world::Camera& camera = *world::World::instance().camera("cam-101");
    SDK_DEV_FISHEYE_CFG record = {sizeof record, 7, 2, {9}};
    camera.device().write(SDK_DEV_SET_FISHEYE, 1, &record, sizeof record);
    camera.device().failNext({.command = SDK_DEV_GET_FISHEYE});
    EXPECT_FALSE(VexaPlayWindow::CameraDevice::setMountType(camera, pantavo::MountType::Ceiling));
    SDK_DEV_FISHEYE_CFG kept = {};
    camera.device().read(SDK_DEV_GET_FISHEYE, 1, &kept, sizeof kept);
    EXPECT_EQ(std::memcmp(&kept, &record, sizeof kept), 0);
}

TEST_F(FisheyeView, ClosesWhenTheStreamBreaksOff)
{
    const QAction* const entry = pane->GetMenu()->GetAction(Action::Fisheye);
    const QString offersToClose = entry->text();
    site().camera("cam-101")->setOnline(false);
    EXPECT_TRUE(waitFor([this] { return !view(); }));
    EXPECT_NE(entry->text(), offersToClose);
    EXPECT_FALSE(pane->GetSurface()->isHidden());
    EXPECT_FALSE(pane->isFisheyeViewShown());
}
