/*
 * Opens the whole window on the cameras of world::World and drives it through its camera list, key
 * field and menu. Which cameras are online is set before the window is made, because that decides
 * what it shows at first. The cameras belong to a singleton, so each test sets the online state it
 * needs instead of relying on what an earlier one left.
 */
#include "Waiting.h"
#include "host/app/SinglePane.h"
#include "host/world/World.h"
#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/menus/LiveViewMenuMgr.h"
#include "playwindow/ui/LiveView/LivePane.h"

#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QLabel>
#include <QLineEdit>
#include <QMouseEvent>
#include <QTest>
#include <QTreeWidget>

#include <gtest/gtest.h>

TEST(SinglePane, TellsHowToGetACameraAndLetsTheUserTypeItsKeyAtOnce)
{
    // Otherwise it begins with the first camera that can be shown.
    for (const auto& camera : world::World::instance().cameras())
        camera->change([](world::CameraSettings& settings) { settings.online = false; });
    SinglePane window;
    window.show();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&window));
    const auto* const hint = window.findChild<QLabel*>("emptyHint");
    ASSERT_TRUE(hint);
    EXPECT_TRUE(hint->isVisible());
    EXPECT_FALSE(hint->text().isEmpty());

    // It comes online only now, so the window had nothing to begin with and the hint was due.
    const auto encrypted = world::World::instance().camera("cam-303");
    encrypted->change([](world::CameraSettings& settings) { settings.online = true; });
    auto& cameras = *window.findChild<QTreeWidget*>();
    cameras.setFocus();
    const QString name = QString::fromStdString(encrypted->GetElementName());
    cameras.setCurrentItem(cameras.findItems(name, Qt::MatchRecursive).front());
    const auto typesKey = [&] { return window.focusWidget()->objectName() == "m_pLineEditStreamKey"; };
    EXPECT_TRUE(waitFor(typesKey));
    EXPECT_EQ(cameras.currentItem()->toolTip(0), name) << "the list may have cut it";

    const QRect row = cameras.visualItemRect(cameras.currentItem());
    const QPoint place = row.center();
    const QPoint rowAbove = place - QPoint(0, row.height());
    QTest::mousePress(cameras.viewport(), Qt::LeftButton, {}, place);
    // Built by hand to carry the held left button. The move and the release both lie one row
    // higher, yet the choice must stay on the row that was pressed.
    QMouseEvent slide(QEvent::MouseMove, rowAbove, Qt::NoButton, Qt::LeftButton, {});
    QCoreApplication::sendEvent(cameras.viewport(), &slide);
    QTest::mouseRelease(cameras.viewport(), Qt::LeftButton, {}, rowAbove);
    EXPECT_EQ(cameras.currentItem()->text(0), name) << "after a click that slid";

    // The key was asked for between the two presses of a double click.
    QTest::mouseClick(cameras.viewport(), Qt::LeftButton, {}, place);
    EXPECT_TRUE(typesKey());
    // Takes the focus from the key field again, so that the check below passes only if the double
    // click itself brings it back.
    cameras.setFocus();
    QTest::mouseDClick(cameras.viewport(), Qt::LeftButton, {}, place);
    ASSERT_TRUE(typesKey());

    auto& key = static_cast<QLineEdit&>(*window.focusWidget());
    QTest::keyClicks(&key, "Wrong4Key\r");
    EXPECT_TRUE(waitFor([&] { return key.text().isEmpty(); })) << "the next one would be typed behind it";
}

TEST(SinglePane, AnotherStreamWaitsForTheEndOfARecording)
{
    for (const auto& camera : world::World::instance().cameras())
        camera->change([](world::CameraSettings& settings) { settings.online = true; });
    SinglePane window;
    window.show();
    const auto& pane = *window.findChild<LivePane*>();
    CLiveViewController& live = *pane.GetLiveViewController();
    // The menu numbers this entry 6, while the controller reports the stream it leads to as type
    // 1.
    const auto chooseSubStream = [&] { emit pane.GetMenu()->siganlStreamTyperActionTriggered(6); };
    ASSERT_TRUE(waitFor([&] { return live.StartRecord(); }));
    chooseSubStream();
    EXPECT_TRUE(live.IsRecord());
    const auto& notes = VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
    EXPECT_TRUE(notes.ShownNotes().contains("SavingCompleted;GetTheStreamAgainToTakeEffect"));
    live.StopRecording();
    // Chosen a second time, so the test leaves open whether the choice made during the recording
    // is remembered.
    chooseSubStream();
    EXPECT_TRUE(waitFor([&] { return live.GetLastStreamTypeOfRealStream() == 1; }));
}
