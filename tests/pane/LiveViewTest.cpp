/*
 * Runs live views of simulated cameras in one pane and checks what a user would see: the picture,
 * the title, the tip, the state bar, the menu and the page for a stream key. A test typically
 * prepares the site, by a fault, a refused right or an encrypted stream, starts a view and waits
 * for the pane to follow. Much arrives later than the call that causes it, so results are awaited,
 * and a few fixed pauses leave time for late events. Errors and notes are read from information(),
 * which some tests clear with CloseAll().
 */
#include "AnalysisTask.h"
#include "PaneTest.h"

#include "playwindow/ui/LiveView/StreamKeyConfigWindow.h"

#include <Halvine/PermissionManager.h>
#include <VexaGUIToolkit/Dialog.h>

#include <QLineEdit>
#include <QTimer>

using namespace testing;
using Entry = CLiveViewMenuMgr::LiveViewActionType;

class LiveView : public PaneTest
{
protected:
    void choose(Entry type)
    {
        // An entry can be enabled later than the stream starts, and trigger() on a disabled action
        // does nothing. A failed ASSERT leaves only this helper, not the test that called it.
        QAction* action = pane->findChild<CLiveViewMenuMgr*>()->GetAction(type);
        ASSERT_TRUE(action);
        ASSERT_TRUE(waitFor([&] { return action->isEnabled(); }));
        action->trigger();
    }

    void encrypt(const std::string& id)
    {
        // Changes the device alone; the client's stored key stays as it is, so the pane has to ask
        // for the right one.
        world::DeviceAbility ability;
        ability.streamKey = "Right4Key";
        site().camera(id)->device().setAbility(ability);
    }
};

TEST_F(LiveView, ShowsAMovingPictureAndIsDarkWhenStopped)
{
    EXPECT_TRUE(isDark());
    ASSERT_TRUE(play("cam-101"));
    hover(true);
    const QImage first = look("playing");
    EXPECT_TRUE(showsPicture());
    // A later frame that differs from the first shows that the picture moves.
    EXPECT_TRUE(waitFor([&] { return look() != first; }));
    EXPECT_EQ(titleText(), "Harbour Bridge Northbound");
    EXPECT_TRUE(child("m_pTitleWidget")->isVisible());

    pane->StopLiveView();
    EXPECT_TRUE(waitFor([&] { return isDark(); }));
    look("stopped");
    EXPECT_FALSE(pane->IsPreview());
    EXPECT_FALSE(child("m_pTitleWidget")->isVisible());
}

TEST_F(LiveView, AnotherCameraTakesThePaneOver)
{
    ASSERT_TRUE(play("cam-101"));
    // Sound lights the state bar, so the test can see that the next camera starts without it.
    choose(Entry::Sound);
    ASSERT_TRUE(waitFor([&] { return child("Windows_m_pStateBar")->isVisible(); }));

    ASSERT_TRUE(play("cam-201"));
    EXPECT_EQ(titleText(), "Market Square East");
    // The old stream's end is told after the new one's start, and must not switch off what belongs to the new one.
    QTest::qWait(300);
    EXPECT_TRUE(pane->IsLiveViewPlaying());
    EXPECT_FALSE(child("Windows_m_pStateBar")->isVisible());
    // Title and close button share the width of the pane without overlap.
    EXPECT_EQ(child("m_pTitleWidget")->width(), pane->width() - pane->GetCloseButton()->width());
    EXPECT_TRUE(pane->findChild<CLiveViewMenuMgr*>()->GetAction(Entry::LiveView)->isEnabled());
}

TEST_F(LiveView, AnOfflineCameraIsAwaited)
{
    // Succeeds although the camera is offline: the pane keeps trying, and nobody starts it again
    // after the camera comes online.
    ASSERT_TRUE(pane->StartLiveView("cam-104", 100));
    ASSERT_TRUE(waitFor([&] { return !tip().isEmpty(); }));
    information().CloseAll();
    look("offline");
    // Leaves out the first letter, so Connecting and Reconnecting both match.
    EXPECT_THAT(tip().toStdString(), HasSubstr("onnecting"));
    EXPECT_FALSE(pane->IsLiveViewPlaying());

    site().camera("cam-104")->setOnline(true);
    EXPECT_TRUE(waitFor([&] { return tip().isEmpty() && showsPicture(); }));
    EXPECT_TRUE(pane->IsLiveViewPlaying());
}

TEST_F(LiveView, AStreamThatBreaksOffComesBackWithItsRecordingKept)
{
    ASSERT_TRUE(play("cam-101"));
    choose(Entry::Recording);
    ASSERT_TRUE(waitFor([&] { return child("Windows_m_pStateBar")->isVisible(); }));
    // Gives the recording something to hold before the stream breaks.
    QTest::qWait(1200);
    look("recording");

    // Created before the fault, since the break itself is what finishes the file.
    QSignalSpy finished(pane, &LivePane::SignalRecordFinishFileState);
    site().camera("cam-101")->change([](auto& settings) { settings.streamFault = {50, 7}; });
    ASSERT_TRUE(waitFor([&] { return !tip().isEmpty(); }));
    information().CloseAll();
    look("interrupted");
    EXPECT_FALSE(child("Windows_m_pStateBar")->isVisible());
    EXPECT_FALSE(showsPicture());
    EXPECT_FALSE(pane->IsLiveViewPlaying());
    // The break closes the file: one signal, and one mp4 in the folder.
    EXPECT_TRUE(waitFor([&] { return finished.count() == 1; }));
    EXPECT_EQ(QDir(folder.path(), "*.mp4", {}, QDir::Files).count(), 1u);

    site().camera("cam-101")->change([](auto& settings) { settings.streamFault = {}; });
    EXPECT_TRUE(waitFor([&] { return tip().isEmpty() && pane->IsLiveViewPlaying(); }));
    EXPECT_TRUE(child("Windows_m_pStateBar")->isVisible());
    EXPECT_THAT(information().ShownNotes(), Contains("Harbour Bridge Northbound is back"));
}

TEST_F(LiveView, ARefusedRightLeavesThePaneEmptyAndUsable)
{
    ASSERT_TRUE(play("cam-101"));
    site().session.refuse(Halvine::CPermissionManager::LiveView, "cam-201");
    EXPECT_FALSE(pane->StartLiveView("cam-201", 100));
    EXPECT_FALSE(pane->IsPreview());
    EXPECT_FALSE(tip().isEmpty());
    look("refused");
    // News of cam-101 reaches a pane that has just been refused cam-201. It must not bring back
    // the earlier title.
    pane->OnUpdateLiveViewState(
        {VexaPlayWindow::CLiveViewEvent::CameraInformationChanged, "cam-101", {}, 4, 0});
    EXPECT_FALSE(pane->StartLiveView("cam-201", 100));
    EXPECT_EQ(titleText(), "") << "it wasn't the camera before that was refused";

    EXPECT_TRUE(play("cam-101"));
    EXPECT_TRUE(tip().isEmpty());
    information().CloseAll();
    // Live view stays allowed here; only the right to capture is taken away.
    site().session.refuse(Halvine::CPermissionManager::Capture, "cam-101");
    choose(Entry::Screenshot);
    // The user does see the camera.
    EXPECT_THAT(information().ShownNotes(), ElementsAre("You have no right to do this."));
}

TEST_F(LiveView, AKeyThatNobodyCouldCheckIsAskedForAgain)
{
    encrypt("cam-102");
    site().camera("cam-102")->change([](auto& settings) { settings.device.iDeviceCategory = 5; });
    ASSERT_TRUE(pane->StartLiveView("cam-102", 100));
    auto* page = pane->findChild<VexaPlayWindow::CStreamKeyConfigWindow*>();
    QSignalSpy accepted(page, &VexaPlayWindow::CStreamKeyConfigWindow::SignalStreamKeyCorrect);
    // No check rejects a key here: each one is accepted, and a wrong one brings the page back when
    // it does not open the stream. The same wrong key is given twice, so a repeat has to be asked
    // for again as well.
    for (const char* key : {"Wrong4Key", "Wrong4Key", "Worse4Key", "Right4Key"}) {
        ASSERT_TRUE(waitFor([&] { return page->isVisible(); })) << key;
        auto* edit = page->findChild<QLineEdit*>("m_pLineEditStreamKey");
        // Typed, not set, so text left over from the last attempt would spoil the key.
        QTest::mouseClick(edit, Qt::LeftButton);
        QTest::keyClicks(edit, key);
        page->findChild<QPushButton*>("m_pBtnOK")->click();
        EXPECT_TRUE(accepted.wait()) << key;
    }
    EXPECT_TRUE(waitFor([&] { return showsPicture(); }));
}

TEST_F(LiveView, AWrongKeyIsAskedForAlsoWhenTheDeviceCannotCheckIt)
{
    encrypt("cam-102");
    site().camera("cam-102")->change([](auto& settings) { settings.device.strStreamKey = "Wrong4Key"; });
    // Enough failures in store for the checks of the key to find the device out of reach.
    for (int i = 0; i < 20; ++i) site().camera("cam-102")->device().failNext({});
    ASSERT_TRUE(pane->StartLiveView("cam-102", 100));
    auto* page = pane->findChild<VexaPlayWindow::CStreamKeyConfigWindow*>();
    ASSERT_TRUE(waitFor([&] { return page->isVisible(); }));
    auto* edit = page->findChild<QLineEdit*>();
    EXPECT_EQ(edit->text(), "") << "the next one would be typed behind it";
    // A half typed key must not carry over to cam-201, which uses the same page.
    QTest::keyClicks(edit, "Half");
    encrypt("cam-201");
    pane->StopLiveView();
    ASSERT_TRUE(pane->StartLiveView("cam-201", 100));
    ASSERT_TRUE(waitFor([&] { return page->isVisible(); }));
    EXPECT_EQ(edit->text(), "") << "what was begun for the camera before";
}

TEST_F(LiveView, AnEncryptedStreamAsksForItsKey)
{
    encrypt("cam-102");
    ASSERT_TRUE(pane->StartLiveView("cam-102", 100));
    auto* page = pane->findChild<VexaPlayWindow::CStreamKeyConfigWindow*>();
    ASSERT_TRUE(waitFor([&] { return page->isVisible(); }));
    // The page belongs to the stream: it goes with the stop and comes with the next start.
    pane->StopLiveView();
    EXPECT_FALSE(page->isVisible());
    ASSERT_TRUE(pane->StartLiveView("cam-102", 100));
    ASSERT_TRUE(waitFor([&] { return page->isVisible(); }));
    look("key");
    auto* edit = page->findChild<QLineEdit*>("m_pLineEditStreamKey");
    auto* confirm = page->findChild<QPushButton*>("m_pBtnOK");

    edit->setText("Wrong4Key");
    QTest::mouseClick(confirm, Qt::LeftButton);
    // The button is enabled again once the device has answered, and the focus goes back to the
    // field for another try.
    EXPECT_TRUE(waitFor([&] { return confirm->isEnabled(); }));
    EXPECT_TRUE(page->isVisible());
    EXPECT_EQ(window.focusWidget(), edit);
    look("key-wrong");

    // A device that takes its time doesn't hold up the window, which may be used for something else.
    site().camera("cam-102")->device().hold(true);
    // The check of this wrong key is left hanging at the held device while the stream is stopped
    // and started anew. Its late refusal must not count against the right key, which is typed
    // before the device is released.
    edit->setText("Wrong4Key");
    confirm->click();
    pane->StopLiveView();
    ASSERT_TRUE(pane->StartLiveView("cam-102", 100));
    ASSERT_TRUE(waitFor([&] { return page->isVisible(); }));
    QTest::mouseClick(edit, Qt::LeftButton);
    QTest::keyClicks(edit, "Right4Key");
    confirm->click();
    EXPECT_FALSE(confirm->isEnabled());
    site().camera("cam-102")->device().hold(false);
    EXPECT_TRUE(waitFor([&] { return !page->isVisible(); }));
    EXPECT_TRUE(waitFor([&] { return pane->IsLiveViewPlaying() && showsPicture(); }));
    look("key-right");
    EXPECT_FALSE(page->isVisible());
}

TEST_F(LiveView, ACloudCameraTakesTheKeyOfItsStream)
{
    encrypt("cam-102");
    site().camera("cam-102")->change(
        [](auto& settings) { settings.device.iAccessType = vexacore::CameraDeviceData::ConsumerCloud; });
    ASSERT_TRUE(pane->StartLiveView("cam-102", 100));
    auto* page = pane->findChild<VexaPlayWindow::CStreamKeyConfigWindow*>();
    ASSERT_TRUE(waitFor([&] { return page->isVisible(); }));
    // Waits until the button is enabled again, which marks the end of the check; without it the
    // next key could meet one that still runs.
    const auto enter = [&](const char* key) {
        page->findChild<QLineEdit*>("m_pLineEditStreamKey")->setText(key);
        page->findChild<QPushButton*>("m_pBtnOK")->click();
        EXPECT_TRUE(waitFor([&] { return page->findChild<QPushButton*>("m_pBtnOK")->isEnabled(); }));
    };
    enter("Wrong4Key");
    EXPECT_TRUE(page->isVisible());
    enter("Right4Key");
    EXPECT_TRUE(waitFor([&] { return !page->isVisible() && showsPicture(); }));
    // The key that worked is stored with the camera's device data.
    EXPECT_EQ(site().camera("cam-102")->GetDeviceData().strStreamKey, "Right4Key");
}

TEST_F(LiveView, APaneClosesWhenThePlatformTookItsChannelAway)
{
    const auto camera = site().camera("cam-102");
    cameras.task = camera.get(); // the panel's list still has it
    site().removeCamera("cam-102");
    QSignalSpy closed(pane, &LivePane::SignalPlayClosedByBtn);
    // Starting still succeeds because the list has the camera; that the channel is gone turns up
    // later and closes the pane by the same signal as the close button.
    ASSERT_TRUE(pane->StartLiveView("cam-102", 100));
    EXPECT_TRUE(waitFor([&] { return closed.count() == 1; }));
    EXPECT_FALSE(pane->IsPreview());
    EXPECT_EQ(tip(), "");
}

TEST_F(LiveView, TheCloseButtonLeavesTheRecordingMarkFree)
{
    ASSERT_TRUE(play("cam-101"));
    choose(Entry::Recording);
    const auto* marks = child("Windows_m_pStateBar");
    ASSERT_TRUE(waitFor([&] { return marks->isVisible(); }));
    hover(true);
    look("recording");
    EXPECT_TRUE(pane->GetCloseButton()->isVisible());
    EXPECT_FALSE(marks->geometry().intersects(pane->GetCloseButton()->geometry()));
    EXPECT_TRUE(pane->rect().contains(marks->geometry()));
}

TEST_F(LiveView, ACameraThatGoesOfflineNeedsNoKey)
{
    encrypt("cam-102");
    ASSERT_TRUE(pane->StartLiveView("cam-102", 100));
    auto* page = pane->findChild<VexaPlayWindow::CStreamKeyConfigWindow*>();
    ASSERT_TRUE(waitFor([&] { return page->isVisible(); }));
    site().camera("cam-102")->setOnline(false);
    // Offline, the tip replaces the page; the key is still missing, so the page returns with the
    // camera.
    EXPECT_TRUE(waitFor([&] { return !page->isVisible() && !tip().isEmpty(); }));
    site().camera("cam-102")->setOnline(true);
    EXPECT_TRUE(waitFor([&] { return page->isVisible() && tip().isEmpty(); }));
}

TEST_F(LiveView, AnEmptyPaneTellsHowToGetACameraWhileThereIsNothingElseToSee)
{
    pane->SetEmptyHint("Choose a camera");
    const auto* const hint = child<QLabel>("emptyHint");
    EXPECT_TRUE(hint->isVisible());
    // Being visible is not enough: the hint's colour has to be found in the grabbed picture.
    EXPECT_TRUE(holds(look("empty"), VexaGUIToolkit::ThemeColor("quiet").rgb()));
    ASSERT_TRUE(play("cam-101"));
    EXPECT_FALSE(hint->isVisible());
    pane->StopLiveView();
    EXPECT_TRUE(hint->isVisible());

    encrypt("cam-102");
    QSignalSpy asked(pane, &LivePane::streamKeyAsked);
    ASSERT_TRUE(pane->StartLiveView("cam-102", 100));
    EXPECT_TRUE(waitFor([&] { return asked.count() == 1; }));
    // The page for the key takes the place of the hint, though nothing plays yet.
    EXPECT_FALSE(hint->isVisible());
    pane->StopLiveView();
    EXPECT_TRUE(hint->isVisible());
    pane->OnShowErrorInfo(50, 7);
    EXPECT_FALSE(hint->isVisible()) << "beside the message";
}

TEST_F(LiveView, ASmallPaneAsksForTheKeyInAPopup)
{
    // At this size the page offers a button, and the button opens a popup that holds the field for
    // the key.
    pane->resize(240, 136);
    encrypt("cam-102");
    site().camera("cam-102")->change([](auto& settings) { settings.device.strStreamKey = "Wrong4Key"; });
    ASSERT_TRUE(pane->StartLiveView("cam-102", 100));
    auto* page = pane->findChild<VexaPlayWindow::CStreamKeyConfigWindow*>();
    ASSERT_TRUE(waitFor([&] { return page->isVisible(); }));
    page->findChild<QPushButton*>("m_pBtnStreamKey")->click();
    const QWidget* popup = QApplication::activePopupWidget();
    ASSERT_TRUE(popup);
    look("key-popup");
    EXPECT_TRUE(window.screen()->geometry().contains(popup->geometry()));
    auto* edit = popup->findChild<QLineEdit*>("m_pLineEditStreamKey");
    EXPECT_EQ(popup->focusWidget(), edit);
    QTest::mouseClick(edit, Qt::LeftButton);
    QTest::keyClicks(edit, "Right4Key");
    popup->findChild<QPushButton*>("m_pBtnOK")->click();
    EXPECT_TRUE(waitFor([&] { return !popup->isVisible() && !page->isVisible(); }));
    EXPECT_TRUE(waitFor([&] { return pane->IsLiveViewPlaying() && !surface()->shownFrame().isNull(); }));
}

TEST_F(LiveView, AFullDiskIsToldAndThePictureGoesOn)
{
    ASSERT_TRUE(play("cam-101"));
    site().session.setDiskFull(true);
    choose(Entry::Screenshot);
    EXPECT_THAT(information().ShownNotes(), SizeIs(1));
    choose(Entry::Recording);
    // The failure may come as a note or as an error, so both are counted. The note about the
    // screenshot is still there, hence more than 1.
    EXPECT_TRUE(
        waitFor([&] { return information().ShownNotes().size() + information().ShownErrors().size() > 1; }));
    EXPECT_TRUE(pane->IsLiveViewPlaying());
    EXPECT_EQ(QDir(folder.path()).entryList(QDir::Files).size(), 0);
}

TEST_F(LiveView, TheMenuOffersWhatThePaneCanDo)
{
    // OnShowMenu blocks while the menu is open, so a timer reads the entries and closes it from
    // inside. If no menu opens, the list stays empty, which is what the test expects of an idle
    // pane and of one whose camera is offline.
    const auto openMenu = [&] {
        QStringList entries;
        QTimer whileOpen;
        QObject::connect(&whileOpen, &QTimer::timeout, [&] {
            auto* menu = QApplication::activePopupWidget();
            if (!menu) return;
            look("menu");
            for (const QAction* action : menu->actions())
                if (!action->isSeparator() && action->isVisible()) entries += action->text();
            menu->close();
        });
        whileOpen.start(10);
        pane->OnShowMenu({200, 100}); // returns when the menu is closed
        return entries;
    };
    EXPECT_THAT(openMenu(), IsEmpty());
    ASSERT_TRUE(play("cam-101"));
    ASSERT_TRUE(
        waitFor([&] { return child<QLabel>("m_pAnalyzeResultLabel")->text().contains("1920*1080"); }));
    hover(true);
    EXPECT_THAT(openMenu(), SizeIs(7));
    EXPECT_EQ(site().camera("cam-101")->GetLogInfo().iSmartRuleState, -1)
        << "nobody has decided about rules that this pane can't show";
    site().camera("cam-101")->setOnline(false);
    ASSERT_TRUE(waitFor([&] { return !tip().isEmpty(); }));
    EXPECT_THAT(openMenu(), IsEmpty());
}

TEST_F(LiveView, EachWayToTakeAPictureOpensItsDialog)
{
    ASSERT_TRUE(play("cam-101"));
    for (const char* title : {"Take a picture and name it", "Print a picture", "Send a picture by e-mail"}) {
        const auto entries = pane->findChildren<QAction*>();
        const auto entry = std::ranges::find(entries, QString(title), &QAction::text);
        ASSERT_NE(entry, entries.end()) << title;
        (*entry)->trigger();
        const auto dialogs = pane->findChildren<VexaGUIToolkit::CBaseDialogWithBottom*>();
        // A dialog from an earlier round may still be a child of the pane, so the visible one is
        // sought.
        const auto open = std::ranges::find_if(dialogs, &QWidget::isVisible);
        ASSERT_NE(open, dialogs.end()) << title;
        (*open)->close();
    }
}

TEST_F(LiveView, NoSoundComesThroughTheGateway)
{
    using vexacore::CameraDeviceData;
    site().camera("cam-102")->change(
        [](auto& settings) { settings.device.iDeviceTypeCode = CameraDeviceData::ReachedThroughGateway; });
    auto* menu = pane->findChild<CLiveViewMenuMgr*>();
    // The second round uses the same menu, so the entry hidden for cam-102 has to come back for
    // cam-101.
    for (const auto& [camera, hasSound] : {std::pair("cam-102", false), {"cam-101", true}}) {
        ASSERT_TRUE(play(camera));
        EXPECT_TRUE(waitFor([&] { return menu->GetAction(Entry::Sound)->isVisible() == hasSound; }))
            << camera;
    }
}

TEST_F(LiveView, TheUserClosesThePane)
{
    QSignalSpy closed(pane, &LivePane::SignalPlayClosedByBtn);
    ASSERT_TRUE(play("cam-101"));
    hover(true);
    QTest::mouseClick(pane->GetCloseButton(), Qt::LeftButton);
    EXPECT_EQ(closed.count(), 1);
    EXPECT_FALSE(pane->IsPreview());
    EXPECT_FALSE(pane->GetCloseButton()->isVisible());

    ASSERT_TRUE(play("cam-101"));
    // The menu entry ends the view in the same way as the button, with the signal told a second
    // time.
    choose(Entry::LiveView);
    EXPECT_EQ(closed.count(), 2);
    EXPECT_FALSE(pane->IsPreview());
}

TEST_F(LiveView, ThePlayButtonContinuesAStreamThatTheHostEnded)
{
    ASSERT_TRUE(play("cam-101"));
    hover(true);
    pane->SetEmptyHint("Choose a camera");
    // This event names the camera that plays and so ends its stream; the title stays, and a button
    // to go on appears in the middle.
    pane->OnUpdateLiveViewState(
        {VexaPlayWindow::CLiveViewEvent::CameraInformationChanged, "cam-101", {}, 4, 0});
    EXPECT_FALSE(child<QLabel>("emptyHint")->isVisible()) << "behind the button";
    EXPECT_FALSE(pane->IsPreview());
    EXPECT_THAT(information().ShownNotes(), SizeIs(1));
    information().CloseAll();
    look("waiting");
    EXPECT_EQ(titleText(), "Harbour Bridge Northbound");
    // childAt() gives the topmost child at the centre, which has to be the button itself.
    auto* button = qobject_cast<QPushButton*>(pane->childAt(pane->rect().center()));
    ASSERT_TRUE(button);
    button->click();
    EXPECT_TRUE(waitFor([&] { return showsPicture(); }));
}

TEST_F(LiveView, ALateWordOfTheLastCameraLeavesTheNextOneRunning)
{
    using Event = VexaPlayWindow::CLiveViewEvent;
    ASSERT_TRUE(play("cam-101"));
    for (const int state : {Event::CameraInformationChanged, Event::RestartRequest}) {
        // Events are matched by camera: these name cam-102, so cam-101 must go on.
        pane->OnUpdateLiveViewState({state, "cam-102", {}, 4, 0});
        ASSERT_TRUE(pane->GetPreviewCamera()) << state;
        EXPECT_EQ(pane->GetPreviewCamera()->GetElementID(), "cam-101") << state;
    }
}

TEST_F(LiveView, ATaskAndACameraTakeTurns)
{
    AnalysisTask task(site().camera("cam-201"));
    cameras.task = &task;
    ASSERT_TRUE(play("cam-101"));
    ASSERT_TRUE(pane->StartTaskLiveView("cam-201"));
    // A task is shown without counting as a preview of a camera.
    EXPECT_FALSE(pane->IsPreview());
    EXPECT_TRUE(waitFor([&] { return showsPicture(); }));
    site().camera("cam-201")->setOnline(false);
    EXPECT_TRUE(waitFor([&] { return !tip().isEmpty(); }));
    pane->StopTaskLiveView();
    EXPECT_TRUE(tip().isEmpty());

    // cam-201 is still offline, so the task puts up its tip again. It must vanish when cam-101
    // takes over, and the pause lets a late message of the task arrive.
    ASSERT_TRUE(pane->StartTaskLiveView("cam-201"));
    EXPECT_TRUE(waitFor([&] { return !tip().isEmpty(); }));
    ASSERT_TRUE(play("cam-101"));
    QTest::qWait(200);
    information().CloseAll();
    EXPECT_TRUE(tip().isEmpty());
    EXPECT_TRUE(showsPicture());
    pane->StopLiveView();
    EXPECT_TRUE(waitFor([&] { return isDark(); }));
}

TEST_F(LiveView, ATaskThatHasLeftTheSiteLeavesThePaneEmptyWhenItStops)
{
    AnalysisTask task(site().camera("cam-201"));
    const auto* const strip = child("Windows_m_pStateBar");
    hover(true);
    for (const bool byCloseButton : {false, true}) {
        cameras.task = &task;
        ASSERT_TRUE(pane->StartTaskLiveView("cam-201"));
        pane->Content().openSound();
        ASSERT_TRUE(waitFor([&] { return strip->isVisible() && pane->GetCloseButton()->isVisible(); }));
        // The task leaves the list before the stop, so the pane has to clear strip and button
        // without finding it there.
        cameras.task = nullptr;
        byCloseButton ? pane->OnCloseBtnClicked() : pane->StopTaskLiveView();
        EXPECT_TRUE(waitFor([&] { return !strip->isVisible() && !pane->GetCloseButton()->isVisible(); }))
            << byCloseButton;
    }
}

TEST_F(LiveView, APaneMayGoWhileItRecords)
{
    ASSERT_TRUE(play("cam-101"));
    choose(Entry::Recording);
    choose(Entry::Sound);
    const auto recorded = [&] { return QDir(folder.path()).entryInfoList({"*.mp4"}); };
    // value(0) of an empty list is an empty QFileInfo of size 0, so the wait also works before the
    // file exists.
    ASSERT_TRUE(waitFor([&] { return recorded().value(0).size() > 0; }));
    // exchange() clears pane before the delete starts, so the member does not keep pointing at a
    // deleted object.
    delete std::exchange(pane, nullptr);
    EXPECT_TRUE(waitFor([&] { return recorded().size() == 1; })) << recorded().size();
}
