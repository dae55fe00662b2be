/*
 * Drives the door, lock and lamp entries of a live view pane's menu against a simulated site and
 * compares what the menu offers with what the doors and devices then report. DoorTest puts its own
 * pane in place of the inherited one; the tests start a camera, trigger entries or work the
 * linkage dialog, and read the site back through doorState(), doorOf() or a device's outputs.
 * Orders run asynchronously, so a result is mostly awaited with waitFor() before anything that
 * depends on it is compared. DoorBox needs no pane and tries the door box on a bare item model.
 */
#include "EarlierOrder.h"
#include "pane/PaneTest.h"
#include "playwindow/controller/LiveView/PreviewCycleWrapper.h"
#include "playwindow/ui/LiveView/Doors/GroupComboBox.h"
#include "playwindow/ui/LiveView/Doors/LinkageAccessPoint.h"
#include "playwindow/ui/LiveView/StreamPlayWindow.h"

#include <VexaGUIToolkit/Buttons.h>
#include <VexaGUIToolkit/ItemView.h>

#include <QMenu>
#include <QScopeGuard>
#include <QStandardItemModel>
#include <QToolTip>

using namespace testing;
using VexaPlayWindow::CLinkageAccessPoint;

namespace
{

using Type = CLiveViewMenuMgr::LiveViewActionType;

/** A pane that offers all that doors and locks have. */
class DoorTest : public PaneTest
{
protected:
    DoorTest()
    {
        // The inherited pointer is reused, since the helpers here and in the base class work on
        // it; the old pane has to go before the pointer is overwritten.
        delete pane;
        pane = new CStreamPlayWindowWithTask({Type::ElectricLock, Type::AlarmLamp, Type::LinkAccessPoint,
                                              Type::DoorActions, Type::OpenLock, Type::Locks,
                                              Type::LockOperations},
                                             {}, &cameras, nullptr, &window, true, 1, false);
        pane->resize(640, 380);
        pane->show();
    }

    // isOffered() dereferences the result, so an entry that isn't offered must still exist in the
    // menu and merely be hidden.
    QAction* action(Type type) const { return pane->GetMenu()->GetAction(type); }
    bool isOffered(Type type) const { return action(type)->isVisible(); }
    // An id that no area has gives an empty string, which differs from the states named in these
    // tests, so a mistyped id fails the comparison.
    static std::string doorState(const std::string& id)
    {
        for (const auto& area : site().areas())
            for (const auto& door : area.doors)
                if (door.id == id) return door.state;
        return {};
    }
    // Works because trigger() returns while the dialog is still open. The dialog is looked up
    // among the pane's children, and the result is null if none was opened.
    CLinkageAccessPoint* openDialog()
    {
        action(Type::LinkAccessPoint)->trigger();
        return pane->findChild<CLinkageAccessPoint*>();
    }
    // The button is found by its object name. A click doesn't mean that anything was saved: the
    // dialog may refuse and stay open, which some tests check.
    static void save(CLinkageAccessPoint* dialog)
    {
        dialog->findChild<QPushButton*>("m_pConfirmBtn")->click();
    }
    // Returns a copy. To alter a link, change the copy and hand it back with SetLinkageDoorInfo().
    static vexacore::LinkageDoorInfo doorOf(const std::string& camera)
    {
        return site().camera(camera)->GetLinkageDoorInfo();
    }
    // Writes nothing unless PANEL_SHOTS names a folder, so ordinary runs leave no pictures behind.
    // The folder must exist, as saving doesn't create it.
    static void picture(QWidget* window, const char* name)
    {
        if (qEnvironmentVariableIsSet("PANEL_SHOTS"))
            window->grab().save(qEnvironmentVariable("PANEL_SHOTS") + "/" + name + ".png");
    }
    // The notes are joined before the search, so it doesn't matter which of them holds the part or
    // how many are shown.
    bool isTold(const QString& part)
    {
        return waitFor([&] { return information().ShownNotes().join('\n').contains(part); });
    }
};

TEST_F(DoorTest, TheLinkedDoorObeysAndNoOtherOne)
{
    ASSERT_TRUE(play("cam-201"));
    // cam-201 has no linked door. Starting with it shows that the entry goes away and comes back
    // with the camera, and isn't just left visible.
    EXPECT_TRUE(waitFor([&] { return !isOffered(Type::DoorActions); }));
    ASSERT_TRUE(play("cam-203"));
    EXPECT_TRUE(isOffered(Type::DoorActions));
    action(Type::DoorAlwaysOpen)->trigger();
    EXPECT_TRUE(waitFor([&] { return doorState("door-gate") == "ALWAYSOPEN"; }));
    // Compared after the gate has opened, when the order has been carried out; before that, an
    // untouched door would prove nothing.
    EXPECT_EQ(doorState("door-control"), "CLOSE");
    EXPECT_TRUE(isTold("Car Park Gate"));
}

TEST_F(DoorTest, ADoorGetsItsOrdersInTurnAndTellsWhoseItIs)
{
    ASSERT_TRUE(play("cam-203"));
    const std::string before = doorState("door-gate");
    // As long as this object lives, the order triggered next has to wait its turn at the door's
    // device; earlier.reset() lets it through.
    auto earlier = std::make_unique<EarlierOrder>(doorOf("cam-203").strDeviceId);
    action(Type::DoorOpen)->trigger();
    ASSERT_TRUE(play("cam-201"));
    // There is no event to wait for when something must not happen, so a fixed time passes before
    // the state is compared with the one from before.
    QTest::qWait(100);
    EXPECT_EQ(doorState("door-gate"), before);
    earlier.reset();
    // cam-201 is on show by now, so the note has to begin with the name of the camera whose door
    // was meant. Once it has come, the door's state can be read without waiting.
    EXPECT_TRUE(isTold(QString::fromStdString(site().camera("cam-203")->GetElementName()) + ": "));
    EXPECT_EQ(doorState("door-gate"), "OPEN");
}

TEST_F(DoorTest, AfterLinkingAnotherDoorThatOneOpens)
{
    vexacore::LinkageDoorInfo linked = doorOf("cam-203");
    // A marker in a field that the choice of a door has nothing to do with: saving another door
    // must replace the door's id and leave this text alone.
    linked.strText8 = "kept for others";
    site().camera("cam-203")->SetLinkageDoorInfo(linked);
    ASSERT_TRUE(play("cam-203"));
    auto* dialog = openDialog();
    ASSERT_TRUE(dialog);
    auto* box = dialog->findChild<CGroupComboBox*>();
    EXPECT_EQ(box->currentText(), "Car Park Gate");
    // The sibling lies under the same area as the linked door. The assertion on its name pins down
    // the order of the rows that the rest of the test relies on.
    const QModelIndex other = box->CurrentModelIndex().siblingAtRow(1);
    ASSERT_EQ(other.data().toString(), "Control Room");
    box->SetCurrentModelIndex(other);
    save(dialog);
    EXPECT_EQ(doorOf("cam-203").strDoorId, "door-control");
    EXPECT_EQ(doorOf("cam-203").strText8, "kept for others");

    action(Type::DoorOpen)->trigger();
    EXPECT_TRUE(waitFor([] { return doorState("door-control") == "OPEN"; }));
    EXPECT_EQ(doorState("door-gate"), "CLOSE");
}

TEST_F(DoorTest, ALinkedDoorThatIsGoneGivesWayToNoOtherByItself)
{
    // The link names a door id that the site doesn't have. The box must then show nothing, because
    // showing the first door instead would link that one at the next save.
    site().camera("cam-203")->SetLinkageDoorInfo(
        {"area-centre", "", "door-removed", "", "", "", "", "", "", ""});
    ASSERT_TRUE(play("cam-203"));
    auto* dialog = openDialog();
    EXPECT_EQ(dialog->findChild<CGroupComboBox*>()->currentText(), "");
    // With linking still on and no door chosen, saving is refused: the dialog stays open and the
    // old link is kept.
    save(dialog);
    EXPECT_TRUE(dialog->isVisible());
    EXPECT_EQ(doorOf("cam-203").strDoorId, "door-removed");

    // Switching the link off is the way out. Now the save goes through without a door, and the
    // door entries vanish from the menu.
    dialog->findChild<VexaGUIToolkit::CSwitchBox*>()->setChecked(false);
    save(dialog);
    EXPECT_FALSE(doorOf("cam-203").IsLinked());
    EXPECT_FALSE(isOffered(Type::DoorActions));
}

TEST(DoorBox, WaitsForTheLinkedDoorAndTakesNoOther)
{
    using namespace VexaGUIToolkit;
    // The wanted door is matched by the id under ElementIdRole. The same id serves as the text, so
    // currentText() tells which door is chosen.
    const auto door = [](const QString& id) {
        auto* item = new QStandardItem(id);
        item->setData(id, ElementIdRole);
        return item;
    };
    QStandardItemModel doors;
    auto* area = new QStandardItem("Centre");
    doors.appendRow(area);
    CGroupComboBox box;
    box.SetLocationModel(&doors);
    // The door is wanted before it is in the model. "office" arrives first and must not be taken
    // in its place.
    box.SetWantedElement("gate");
    area->appendRow(door("office"));
    EXPECT_EQ(box.currentText(), "");
    area->appendRow(door("gate"));
    EXPECT_EQ(box.currentText(), "gate");
    // Row 1 is "gate", as "office" was appended first. The wish outlives the row, so the door is
    // chosen again when it comes back, this time at row 0.
    area->removeRow(1);
    EXPECT_EQ(box.currentText(), "") << "it may come back";
    area->insertRow(0, door("gate"));
    EXPECT_EQ(box.currentText(), "gate");

    // The arguments are the area's row and the door's row within it. The model has one area with
    // two doors, so 7 is out of range in either place and the choice must stay.
    box.SetCurrentRows(0, 7);
    box.SetCurrentRows(7, 0);
    EXPECT_EQ(box.currentText(), "gate") << "there are no such rows";
    box.SetCurrentRows(0, 1);
    EXPECT_EQ(box.currentText(), "office");
    // "office" stands at row 1 since "gate" was put before it. Unlike a wanted door that goes
    // missing, a door picked by hand is replaced by the one beside it.
    area->removeRow(1);
    EXPECT_EQ(box.currentText(), "gate") << "the user's own choice gives way to its neighbour";
}

TEST_F(DoorTest, ADoorIsChosenByKeysToo)
{
    ASSERT_TRUE(play("cam-203"));
    auto* dialog = openDialog();
    auto* box = dialog->findChild<CGroupComboBox*>();
    box->showPopup();
    auto* list = box->findChild<QTreeView*>();
    ASSERT_TRUE(waitFor([&] { return list->isVisible(); }));
    QSignalSpy pressed(box, &CGroupComboBox::SignalPressed);
    // The current index is a door, so its parent is the area. The press is reported, but the list
    // stays open for a real choice.
    emit list->clicked(list->currentIndex().parent());
    EXPECT_EQ(pressed.size(), 1);
    EXPECT_TRUE(list->isVisible()) << "an area is no choice";
    // The list starts at the linked door in row 0, so one step down reaches "Control Room".
    QTest::keyClick(list, Qt::Key_Down);
    QTest::keyClick(list, Qt::Key_Return);
    EXPECT_EQ(pressed.size(), 2);
    EXPECT_EQ(box->currentText(), "Control Room");
    EXPECT_FALSE(list->isVisible());
    // Return must end with the list; if it went on to the dialog as well, it could close that too.
    EXPECT_TRUE(dialog->isVisible());
    emit list->clicked(list->currentIndex());
    EXPECT_EQ(pressed.size(), 2) << "it is chosen already";
}

TEST_F(DoorTest, TheStandAlonePaneTriesTheLinkedDoorInTheDialog)
{
    delete pane;
    // The pane is gone, so the inherited pointer is cleared before anything else can use it.
    pane = nullptr;
    CStreamPlayWindow stream({Type::LinkAccessPoint}, {}, &cameras, nullptr, &window, false, 1);
    stream.resize(640, 380);
    stream.show();
    ASSERT_TRUE(stream.StartLiveView("cam-203", 100));
    stream.GetMenu()->GetAction(Type::LinkAccessPoint)->trigger();
    auto* dialog = stream.findChild<CLinkageAccessPoint*>();
    ASSERT_TRUE(dialog);
    picture(dialog, "door-dialog");
    // Each state differs from the one before it, so no wait can be satisfied by what the previous
    // button did. The names must match the object names letter by letter.
    const struct
    {
        const char* button;
        const char* state;
    } cases[] = {{"m_pBtnOpenDoor", "OPEN"},
                 {"m_pBtnCloseDoor", "CLOSE"},
                 {"m_pBtnAlawaysOpen", "ALWAYSOPEN"},
                 {"m_pBtnAlawaysClose", "ALWAYSCLOSE"}};
    for (const auto& [name, state] : cases) {
        QTest::mouseClick(dialog->findChild<QToolButton*>(name), Qt::LeftButton);
        EXPECT_TRUE(waitFor([state = state] { return doorState("door-gate") == state; })) << name;
    }

    // The buttons order the door that is saved as linked. With another one merely chosen they
    // would move the wrong door, so they are disabled.
    auto* box = dialog->findChild<CGroupComboBox*>();
    box->SetCurrentModelIndex(box->CurrentModelIndex().siblingAtRow(1));
    EXPECT_FALSE(dialog->findChild<QToolButton*>("m_pBtnOpenDoor")->isEnabled())
        << "that door isn't linked yet";
}

TEST_F(DoorTest, TheHintToChooseADoorLeavesTheChoiceFree)
{
    ASSERT_TRUE(play("cam-201"));
    auto* const dialog = openDialog();
    auto* const choice = dialog->findChild<QComboBox*>();
    dialog->findChild<QCheckBox*>()->setChecked(true);
    // Linking is on but nothing is chosen, which makes the save fail and brings up the hint.
    choice->setCurrentIndex(-1);
    save(dialog);
    EXPECT_TRUE(dialog->isVisible());
    const auto windows = QApplication::topLevelWidgets();
    // Qt shows tool tips in a private class, so the hint can be recognised only by its class name.
    const auto hint = std::ranges::find_if(windows, [](auto* each) { return each->inherits("QTipLabel"); });
    ASSERT_NE(hint, windows.end());
    // Both values are global coordinates: the hint must end above the top edge of the box, or it
    // would cover what the user has to click.
    EXPECT_LT((*hint)->geometry().bottom(), choice->mapToGlobal({}).y());
    QToolTip::hideText();
}

TEST_F(DoorTest, TheDialogGoesWithItsCamera)
{
    ASSERT_TRUE(play("cam-203"));
    // QPointer turns null when the dialog is destroyed, so the waits below ask for its deletion
    // and not just for its being hidden.
    const QPointer<CLinkageAccessPoint> dialog = openDialog();
    ASSERT_TRUE(dialog && dialog->isVisible());
    pane->StopLiveView();
    ASSERT_TRUE(waitFor([&] { return !dialog; }));

    CLiveViewController& liveView = *pane->GetLiveViewController();
    ASSERT_TRUE(liveView.StartCycle({"cam-203", "cam-201"}, {0, 0}, 3600));
    const QPointer<CLinkageAccessPoint> next = openDialog();
    ASSERT_TRUE(next && next->isVisible());
    liveView.CycleWrapper()->NextCycle();
    EXPECT_TRUE(waitFor([&] { return !next; })) << "it would save the door with another camera";
}

TEST_F(DoorTest, LockAndLampShowOnlyWhatTheDeviceDid)
{
    ASSERT_TRUE(play("cam-201"));
    const QString offersOpening = action(Type::ElectricLock)->text();
    auto& device = site().camera("cam-201")->device();
    // One lock command will fail. The entry must keep its text, so that the next click asks to
    // open again and doesn't ask to close a lock that never opened.
    device.failNext({.command = world::AlarmOutput::electricLock});
    action(Type::ElectricLock)->trigger();
    EXPECT_TRUE(waitFor([] { return !information().ShownFailures().isEmpty(); }));
    // The first output is read for the lock and the last one for the lamp.
    EXPECT_FALSE(device.outputs().front().on);
    EXPECT_EQ(action(Type::ElectricLock)->text(), offersOpening);
    action(Type::ElectricLock)->trigger();
    EXPECT_TRUE(waitFor([&] { return device.outputs().front().on; })) << "the second click opens, too";
    EXPECT_TRUE(waitFor([&] { return action(Type::ElectricLock)->text() != offersOpening; }));

    // Called without the entry, so no direction is given and nothing may be switched. The lamp is
    // ordered afterwards: when it is on, a lock order sent before it would have shown.
    pane->OnLiveViewActionTriggered(Type::ElectricLock);
    action(Type::AlarmLamp)->trigger();
    EXPECT_TRUE(waitFor([&] { return device.outputs().back().on; }));
    EXPECT_TRUE(device.outputs().front().on) << "nobody said which way to switch it";
    action(Type::ElectricLock)->trigger();
    EXPECT_TRUE(waitFor([&] { return !device.outputs().front().on; }));
    EXPECT_TRUE(device.outputs().back().on);
}

/** The entry still offered to close the last camera's lock, and closed the next one's instead of opening it. */
TEST_F(DoorTest, LockAndLampAreOfferedAsTheyStandAtTheCameraOnShow)
{
    ASSERT_TRUE(play("cam-203"));
    const QString offersOpening = action(Type::ElectricLock)->text();
    action(Type::ElectricLock)->trigger();
    ASSERT_TRUE(waitFor([&] { return action(Type::ElectricLock)->text() != offersOpening; }));
    ASSERT_TRUE(play("cam-201"));
    // Compared without waiting: the entry must be right as soon as the new camera is on show, for
    // the next click goes by it.
    EXPECT_EQ(action(Type::ElectricLock)->text(), offersOpening);
    action(Type::ElectricLock)->trigger();
    EXPECT_TRUE(waitFor([] { return site().camera("cam-201")->device().outputs().front().on; }));

    ASSERT_TRUE(play("cam-203"));
    EXPECT_TRUE(waitFor([&] { return action(Type::ElectricLock)->text() != offersOpening; }))
        << "it is still open";
}

/** On a slow device the second order could overtake the first, and the lock stayed open. */
TEST_F(DoorTest, ASlowDeviceIsLeftAsTheUserLastWantedIt)
{
    ASSERT_TRUE(play("cam-201"));
    const auto camera = site().camera("cam-201");
    const std::string name = camera->GetElementName();
    // An assertion can leave the test early, and the device must not stay held then.
    const auto release = qScopeGuard([&] { camera->device().hold(false); });
    camera->device().hold(true);
    action(Type::AlarmLamp)->trigger();
    // Twenty is even: if each click reverses the wish before it, starting from shut, the last wish
    // is shut again, which is how the lock must end.
    for (int i = 0; i < 20; ++i) action(Type::ElectricLock)->trigger();
    camera->device().failNext({.command = world::AlarmOutput::electricLock});

    ASSERT_TRUE(play("cam-203"));
    const QString offer = action(Type::AlarmLamp)->text();
    camera->device().hold(false);
    // The outputs below are read without a wait, so the orders of this device have to be through
    // first.
    VexaPlayWindow::DeviceTasks().finish(VexaPlayWindow::CameraDevice::deviceIdOf(*camera),
                                         [] { return true; });
    EXPECT_TRUE(waitFor([] { return !information().ShownFailures().isEmpty(); }));
    // The failure shows up while another camera is on show, so it has to name the one it belongs
    // to.
    EXPECT_THAT(information().ShownFailures().join('\n').toStdString(), StartsWith(name + ": "));
    EXPECT_FALSE(camera->device().outputs().front().on);
    EXPECT_TRUE(camera->device().outputs().back().on);
    EXPECT_EQ(action(Type::AlarmLamp)->text(), offer) << "the other camera's lamp";
}

TEST_F(DoorTest, AMenuIsForTheCameraForWhichItWasOpened)
{
    CLiveViewController& liveView = *pane->GetLiveViewController();
    ASSERT_TRUE(liveView.StartCycle({"cam-203", "cam-201"}, {0, 0}, 3600));
    QMenu* const doors = action(Type::DoorActions)->menu();
    ASSERT_TRUE(doors);
    // popup() returns at once, unlike exec(), so the stream can change while the menu is open.
    doors->popup(pane->mapToGlobal(QPoint(50, 50)));
    ASSERT_TRUE(pane->StartLiveView("cam-203", 1));
    EXPECT_TRUE(doors->isVisible()) << "another stream of the same camera";
    ASSERT_TRUE(pane->StartLiveView("cam-201", 0));
    EXPECT_FALSE(doors->isVisible());
}

TEST_F(DoorTest, AnIntercomOffersTheLocksThatItHas)
{
    struct Case
    {
        world::DeviceAbility ability;
        Type offered;
    };
    // What the device can do decides which one of three entries appears: nothing special gives
    // OpenLock, a list of locks gives Locks, and door commands give LockOperations.
    const Case cases[] = {
        {{}, Type::OpenLock},
        {{.locks = {"online", "online"}}, Type::Locks},
        {{.doorCommands = {"open", "close"}}, Type::LockOperations},
    };
    int number = 0;
    for (const auto& [ability, offered] : cases) {
        world::CameraSettings settings;
        settings.id = "station-" + std::to_string(++number);
        settings.areaId = "area-centre";
        settings.device.strSerialNo = settings.id;
        settings.device.iDeviceType = vexacore::CameraDeviceData::IntercomDoorStation;
        settings.device.iAccessType = vexacore::CameraDeviceData::Direct;
        ASSERT_TRUE(site().addCamera(settings, ability));
        // Set up before the stream starts, or the signal for the first picture could be missed.
        QSignalSpy pictures(pane, &LivePane::signalPlayResult);
        ASSERT_TRUE(play(settings.id));
        EXPECT_TRUE(waitFor([&, offered = offered] { return isOffered(offered); }));
        // With the first picture the menu learns more of the camera.
        ASSERT_TRUE(waitFor([&] { return !pictures.isEmpty(); }));
        for (const Type other : {Type::OpenLock, Type::Locks, Type::LockOperations})
            EXPECT_EQ(isOffered(other), other == offered) << number;
        if (offered != Type::Locks) continue;
        // Locks are counted from 0 at the device, so the second entry opens lock 1 and must leave
        // lock 0 without a command.
        action(Type::Lock2)->trigger();
        const world::Device& device = site().camera(settings.id)->device();
        EXPECT_TRUE(waitFor([&] { return device.lockCommand(1) == "OPEN"; }));
        EXPECT_EQ(device.lockCommand(0), "") << "the other door stays shut";
    }

    // A menu that is open when its camera's stream begins anew would change under the mouse.
    world::Device& asked = site().camera("station-3")->device();
    // The ids count up with the cases, so this is the one with door commands. While its device is
    // held no new answer comes, and the entry must stay as it was known.
    asked.hold(true);
    ASSERT_TRUE(pane->StartLiveView("station-3", 1));
    EXPECT_TRUE(isOffered(Type::LockOperations));
    asked.hold(false);

    // The last one's answer comes when another camera is on show.
    world::Device& slow = site().camera("station-2")->device();
    slow.hold(true);
    ASSERT_TRUE(play("station-2"));
    ASSERT_TRUE(play("cam-201"));
    slow.hold(false);
    // Time for the late answer to arrive. It belongs to station-2 and must not bring its locks
    // into the menu of cam-201.
    QTest::qWait(100);
    EXPECT_FALSE(isOffered(Type::Locks));
}

} // namespace
