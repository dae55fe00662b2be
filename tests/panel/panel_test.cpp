/*
 * Uses the loaded panel from end to end: cameras fill panes, alarms are listed and saved, the
 * camera tree is searched and dragged from, and settings are changed. The first test calls the
 * library's functions by themselves; the others get a fresh site, settings file and panel from
 * their fixture. They act by clicks, keys and raised alarms and judge by titles, row counts, saved
 * files and stored settings. Some need a certain platform and skip themselves elsewhere.
 */
#include "LoadedPanel.h"

#include <Cavrel/ClientConfigManager.h>
#include <Cavrel/Widgets.h>
#include <Halvine/InformationMgr.h>
#include <Keel/Util.h>
#include <Ostrel/AlarmTransfer.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QAbstractButton>
#include <QComboBox>
#include <QDialog>
#include <QDrag>
#include <QElapsedTimer>
#include <QFile>
#include <QFileDialog>
#include <QLabel>
#include <QLineEdit>
#include <QMimeData>
#include <QMouseEvent>
#include <QProcess>
#include <QScreen>
#include <QTest>
#include <QTimer>

namespace
{

// Tests open cameras by these names but raise alarms by id: the bridge is cam-101, the market
// cam-201 and the junction cam-102.
const char* const bridge = "Harbour Bridge Northbound";
const char* const market = "Market Square East";
const char* const junction = "Mill Lane Junction";
const char* const slipRoad = "A4 Junction 12 Slip Road";

QStringList notes()
{
    return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance().ShownNotes();
}

// Stands first, before the library has made an interface.
TEST(Entry, GivesAPanelOnlyAfterItsInterfaceAndRemakesADeletedOne)
{
    QLibrary library(PANEL_LIBRARY);
    const auto getInterface =
        reinterpret_cast<ostrel::IAIInterface* (*)()>(library.resolve("getAIInterface"));
    const auto getWidget = reinterpret_cast<ostrel::IAIWidget* (*)(QWidget*)>(library.resolve("getAIWidget"));
    ASSERT_TRUE(getInterface && getWidget) << library.errorString().toStdString();
    EXPECT_EQ(getWidget(nullptr), nullptr);
    static ostrel::IAIInterface* const panel = getInterface();
    EXPECT_EQ(panel->getObjectName(), "m_PelnarBtn");
    EXPECT_EQ(panel->getAIDllName(), "Kavrix");
    EXPECT_FALSE(QIcon(panel->getAIIconUrl()).pixmap(32).isNull());

    auto parent = std::make_unique<QWidget>();
    QWidget other;
    // There is one panel at a time. While it lives, both functions return it and pass over the new
    // parent; once its parent has taken it along, the next call makes another under the parent
    // given then.
    ostrel::IAIWidget* first = getWidget(parent.get());
    EXPECT_EQ(panel->getAIWidget(&other), first);
    EXPECT_EQ(getWidget(&other)->parentWidget(), parent.get());
    parent.reset();
    // The second panel goes with this widget at the end of the test, so the fixtures start without
    // one.
    EXPECT_EQ(getWidget(&other)->parentWidget(), &other);
}

// Bridge goes to the left pane and market to the right. The right one then stays in turn, so
// junction replaces market and not bridge.
TEST_F(LoadedPanel, CamerasFillThePanesInTurn)
{
    EXPECT_FALSE(find<QLabel>("emptyHint").text().isEmpty());
    doubleClickCamera(bridge);
    EXPECT_TRUE(shows(bridge, ""));
    doubleClickCamera(market);
    doubleClickCamera(junction);
    EXPECT_TRUE(shows(bridge, junction));
    click("btnOnePic");
    qApp->processEvents();
    EXPECT_TRUE(find("framePreviewRight").isHidden());
    EXPECT_GT(find("framePreviewLeft").width(), find("widBottBar").width() * 0.98);
    // With a single pane left, each camera takes the place of the one before.
    doubleClickCamera(market);
    doubleClickCamera(junction);
    EXPECT_TRUE(shows(junction, ""));
}

// Only one of four alarms counts: the first comes before its camera is shown, the third is of a
// camera in no pane, and the last has category 3 where 2 is listed.
TEST_F(LoadedPanel, ListsAndSavesOnlyAlarmsOfTheShownCameras)
{
    raise("cam-101");
    EXPECT_EQ(listedAlarms(), 0);
    doubleClickCamera(bridge);
    raise("cam-101");
    raise("cam-201");
    raise("cam-101", 3);
    EXPECT_EQ(listedAlarms(), 1);
    ASSERT_TRUE(waitFor([&] { return savedPictures().size() == 1; }));
    EXPECT_TRUE(savedPictures()[0].startsWith(QString(bridge) + '_'));
}

// What is listed already stays when its pane goes, but its camera adds no more. The count goes 1,
// 1, 2.
TEST_F(LoadedPanel, ListsNothingMoreOfThePaneThatIsTakenAway)
{
    doubleClickCamera(bridge);
    doubleClickCamera(market);
    raise("cam-201");
    EXPECT_EQ(listedAlarms(), 1);
    click("btnOnePic");
    raise("cam-201");
    EXPECT_EQ(listedAlarms(), 1);
    raise("cam-101");
    EXPECT_EQ(listedAlarms(), 2);
}

TEST_F(LoadedPanel, ALonePaneShowsTheOnlyCameraThatIsOpen)
{
    doubleClickCamera(bridge);
    doubleClickCamera(market);
    find("framePreviewLeft").findChild<QAbstractButton*>("m_pCloseBtn")->click();
    ASSERT_TRUE(shows("", market));
    // A simulated click reaches only the widget it is sent to, so the one that really lies under
    // this point is looked up. The click selects the right pane.
    QTest::mouseClick(find("framePreviewRight").childAt(50, 50), Qt::LeftButton);
    click("btnOnePic");
    // The right pane goes away, so its camera has to move over to the left one, and its alarms
    // must still be listed there.
    EXPECT_TRUE(shows(market, ""));
    raise("cam-201");
    EXPECT_EQ(listedAlarms(), 1);
}

// Unlike raise(), the loop handles no events in between, so the three alarms reach the panel as
// one burst. They come oldest first, and the one of 12:00:02 has to end up on top.
TEST_F(LoadedPanel, ListsTheNewestOfABurstOnTop)
{
    doubleClickCamera(bridge);
    protocol::IntelAlarmVehicleInfo vehicle;
    vehicle.AlarmType = 2;
    const QDateTime first({2024, 5, 17}, {12, 0});
    for (int second = 0; second < 3; ++second)
        site.raiseTrafficAlarm("cam-101", 100405, vehicle, first.addSecs(second).toSecsSinceEpoch());
    EXPECT_EQ(listedAlarms(), 3);
    EXPECT_EQ(topCard("labelSelectContent"), "12:00:02");
}

// New alarms are held back while the pointer moves over the cards, but not for ever. The test goes
// through four states: no card yet, held back, let through in spite of the moves, and let through
// after a rest.
TEST_F(LoadedPanel, CardsStayForAWhileUnderAHandThatMoves)
{
    const QWidget& cards = *find<QTableView>("tableViewAlarm").viewport();
    int alarms = 0;
    int place = 30;
    // A busy machine may take so long that the hand seems to rest.
    constexpr int shortRest = 500;
    QElapsedTimer sinceMove;
    sinceMove.start();
    bool hasRested = false;
    const auto move = [&] {
        // restart() returns the milliseconds since the last move. One gap above 500 is remembered
        // to the end, because the panel may have taken it for a rest.
        hasRested |= sinceMove.restart() > shortRest;
        // The exclusive or switches between 31 and 30, so each call really moves the pointer by
        // one pixel.
        QTest::mouseMove(window->windowHandle(), cards.mapTo(window.get(), {place ^= 1, 30}));
    };
    // Counts each alarm that it raises, listed or not. True thus means that none is held back:
    // after the third one, the list must have three rows.
    const auto isNextListed = [&] {
        raise("cam-101");
        return listedAlarms() == ++alarms;
    };
    doubleClickCamera(bridge);
    move();
    EXPECT_TRUE(isNextListed()) << "there was no card yet";
    // Goes on until an alarm is held back for the first time; the waiting time is measured from
    // there.
    EXPECT_TRUE(waitFor([&] {
        move();
        return !isNextListed();
    }));
    QElapsedTimer wait;
    wait.start();
    EXPECT_TRUE(waitFor([&] {
        move();
        return isNextListed();
    })) << "however long it moves, and however many come";
    // The cards must have stood still for at least two seconds, unless a gap between moves let
    // them go early.
    EXPECT_TRUE(wait.hasExpired(2000) || hasRested);

    // How long those waited doesn't count for the next one.
    move();
    EXPECT_TRUE(!isNextListed() || sinceMove.hasExpired(shortRest));

    constexpr int longEnoughToRest = 1000;
    QTest::qWait(longEnoughToRest);
    // After the rest, all that was held back is listed together with the new alarm.
    EXPECT_TRUE(isNextListed());
}

// A click on a card may be the first half of a double click, so the list stands still for as long
// as a second click could come. The test stretches and shrinks that time by the interval of the
// application.
TEST_F(LoadedPanel, ADoubleClickFindsTheCardThatItHitAndNoPictureWaitsForIt)
{
    const auto pressTopCard = [this] {
        auto& list = *find<QTableView>("tableViewAlarm").viewport();
        QTest::mouseClick(list.childAt(30, 30), Qt::LeftButton);
    };
    const int interval = QApplication::doubleClickInterval();
    doubleClickCamera(bridge);
    raise("cam-101");
    EXPECT_EQ(listedAlarms(), 1);
    QApplication::setDoubleClickInterval(60'000);
    pressTopCard();
    // With the first one, this makes 102 alarms. All their pictures are saved at once, while the
    // list still has its single row.
    for (int i = 0; i < 101; ++i) raise("cam-101");
    EXPECT_TRUE(waitFor([this] { return savedPictures().size() == 102; }));
    EXPECT_EQ(listedAlarms(), 1);
    QApplication::setDoubleClickInterval(1);
    pressTopCard();
    // At an interval of 1 ms the list moves on at once. It then has 100 rows for 102 alarms, so
    // the two that are too many have been dropped.
    EXPECT_TRUE(waitFor([this] { return listedAlarms() == 100; }));

    // What still waits when the panel is closed doesn't turn up when it is opened again.
    QApplication::setDoubleClickInterval(60'000);
    pressTopCard();
    // The interval holds for the whole application, so later tests need the old one back. The
    // click before has already begun its wait of a minute.
    QApplication::setDoubleClickInterval(interval);
    raise("cam-101");
    panel->onCloseBtnClicked();
    panel->readState();
    raise("cam-101");
    // Neither the 100 old rows nor the alarm that was waiting is left, only the one raised after
    // the panel read its state again.
    EXPECT_EQ(listedAlarms(), 1);
}

TEST_F(LoadedPanel, FilesPicturesUnderTheNameThatACameraHasNow)
{
    doubleClickCamera(bridge);
    // An alarm of another camera comes while the code is being changed.
    site.camera("cam-101")->change([](world::CameraSettings& settings) { settings.code.clear(); });
    // Comes at the moment when cam-101 has no code. The next alarm must find that camera under its
    // new code all the same.
    site.raiseTrafficAlarm("cam-201", 100405, protocol::IntelAlarmVehicleInfo(), 0);
    site.camera("cam-101")->change([](world::CameraSettings& settings) {
        settings.code = "new code";
        settings.device.strDeviceName = "New Bridge";
    });
    raise("cam-101");
    EXPECT_EQ(listedAlarms(), 1);
    ASSERT_TRUE(waitFor([this] { return savedPictures().size() == 1; }));
    EXPECT_TRUE(savedPictures()[0].startsWith("New Bridge_")) << savedPictures()[0].toStdString();
}

TEST_F(LoadedPanel, LetsTheUserTypeTheKeyOfTheCameraThatHeChose)
{
    const char* const encrypted = "A4 Rest Area Entrance";
    // Goes by the widget that has the focus, so it holds only while typed keys really go to the
    // key field.
    const auto typesKey = [] {
        const QWidget* field = QApplication::focusWidget();
        return field && field->objectName() == "m_pLineEditStreamKey";
    };
    click("btnOnePic");
    doubleClickCamera(encrypted);
    EXPECT_TRUE(waitFor(typesKey));
    // Who sees no picture chooses the camera again.
    doubleClickCamera(encrypted);
    // There is no wait here: the field must have the keyboard as soon as the double click is
    // handled.
    EXPECT_TRUE(typesKey());
    // In other rows, the keyboard belongs to the list.
    QTest::mouseClick(tree().viewport(), Qt::LeftButton, {}, tree().visualRect(rowOf(bridge)).center());
    EXPECT_FALSE(typesKey());
}

// Both panes are idle, so an alarm that names no camera mustn't be taken for one of a pane that
// has none. Event code and type are those that are listed otherwise.
TEST_F(LoadedPanel, IgnoresAlarmsWithoutACamera)
{
    ostrel::IntelAlarmEventInfo alarm;
    alarm.eventCode = 100405;
    alarm.intelAlarm.IntelAlarmVehicleInfoList.emplace_back().AlarmType = 2;
    site.raiseAlarm(alarm);
    QTest::qWait(20);
    EXPECT_EQ(listedAlarms(), 0);
}

TEST_F(LoadedPanel, TellsOfAFullDriveOnceInElevenPictures)
{
    doubleClickCamera(bridge);
    // With no space left, each picture fails to be saved. The simulated value outlives the
    // fixture, so the test puts the real one back at its end.
    Keel::DiskDriveUtil::SimulateFreeSpace(0);
    // Closes the older notes first, so that only a note about these pictures counts. A result of
    // false takes the full 500 ms.
    const auto tellsWithin = [this](int pictures) {
        VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance().CloseAll();
        for (int i = 0; i < pictures; ++i) raise("cam-101");
        return QTest::qWaitFor([] { return !notes().isEmpty(); }, 500);
    };
    // The first failure is told, the second to the eleventh are not, and the twelfth is told
    // again.
    EXPECT_TRUE(tellsWithin(1));
    EXPECT_FALSE(tellsWithin(10));
    EXPECT_TRUE(tellsWithin(1));
    EXPECT_TRUE(savedPictures().isEmpty());

    // A picture that was saved ends the row.
    Keel::DiskDriveUtil::SimulateFreeSpace(std::nullopt);
    raise("cam-101");
    EXPECT_TRUE(waitFor([this] { return !savedPictures().isEmpty(); }));
    Keel::DiskDriveUtil::SimulateFreeSpace(0);
    // This is the first failure after a success, so it is told at once instead of after ten more.
    EXPECT_TRUE(tellsWithin(1));
    Keel::DiskDriveUtil::SimulateFreeSpace(std::nullopt);
}

TEST_F(LoadedPanel, RemembersItsCamerasOverARestart)
{
    doubleClickCamera(bridge);
    doubleClickCamera(market);
    restart();
    EXPECT_TRUE(shows(bridge, market));
    // Putting it away twice, or without ever having read its state, must not lose them.
    panel->saveState();
    panel->saveState();
    // The setting has one id for each pane, with a comma between them. An idle pane leaves its
    // place empty, so a bare comma means that both are idle.
    EXPECT_EQ(setting(9), "cam-101,cam-201");
    panel->onCloseBtnClicked();
    EXPECT_EQ(setting(9), "cam-101,cam-201");
    EXPECT_EQ(setting(1), "2");
}

TEST_F(LoadedPanel, TheListMarksACameraAsLongAsAPaneShowsIt)
{
    const auto mark = [this](const char* camera) {
        // Turned into an image of 16 pixels, because marks can be compared by their pixels but
        // icons can't.
        return rowOf(camera).data(Qt::DecorationRole).value<QIcon>().pixmap(16).toImage();
    };
    const auto close = [this](const char* pane) {
        find(pane).findChild<QAbstractButton*>("m_pCloseBtn")->click();
        // The stream tells of its end a little later.
        QTest::qWait(300);
    };
    // The market is online and in no pane, so its mark serves as the plain one.
    const QImage idle = mark(market);
    site.camera("cam-102")->setOnline(false);
    EXPECT_TRUE(waitFor([&] { return mark(junction) != idle; }));

    doubleClickCamera(bridge);
    // Puts the same camera into the second pane, too. Closing one of them must leave the mark, and
    // only closing the other takes it away.
    doubleClickCamera(bridge);
    ASSERT_TRUE(shows(bridge, bridge));
    EXPECT_TRUE(waitFor([&] { return mark(bridge) != idle; }));
    close("widgetPreview1");
    EXPECT_NE(mark(bridge), idle);
    close("widgetPreview2");
    EXPECT_TRUE(waitFor([&] { return mark(bridge) == idle; }));
    // What the user closed stays closed.
    restart();
    EXPECT_TRUE(shows("", ""));
}

TEST_F(LoadedPanel, KeepsAStoredCameraThatTheSiteDoesNotKnowYet)
{
    panel->saveState();
    // Keeps restart() from saving, which would write the idle panes over the list that is stored
    // next.
    panel = nullptr;
    setSetting(9, "late,cam-201");
    restart();
    EXPECT_TRUE(shows("", market));
    // This time the panel is saved, with a left pane that is idle because the site doesn't know
    // "late". The id has to be written back and not an empty place.
    restart();
    EXPECT_EQ(setting(9), "late,cam-201");
}

// Both cameras belong to area-north. Unlike an id that the site doesn't know yet, they are
// forgotten for good, so the stored list ends as a bare comma.
TEST_F(LoadedPanel, LetsGoOfEveryCameraOfARemovedArea)
{
    doubleClickCamera(bridge);
    doubleClickCamera(junction);
    site.removeArea("area-north");
    qApp->processEvents();
    EXPECT_TRUE(shows("", ""));
    panel->saveState();
    EXPECT_EQ(setting(9), ",");
}

TEST_F(LoadedPanel, ADragTakesTheCameraThatWasPressed)
{
    if (qApp->platformName() != "offscreen") GTEST_SKIP() << "a real drag waits for the pointer";
    tree().expandAll();
    QWidget& rows = *tree().viewport();
    const QPoint place = tree().visualRect(rowOf(market)).center();
    const auto dragged = [&](Qt::MouseButton button) {
        // One pixel is too little for a drag and 40 are enough, so the drag starts only some way
        // from the place that was pressed.
        for (const int way : {1, 40}) {
            QMouseEvent move(QEvent::MouseMove, place + QPoint(way, 0), Qt::NoButton, button, {});
            QCoreApplication::sendEvent(&rows, &move);
        }
        // The tree is the parent of the drag. Owning it here deletes it at the end of each call,
        // so the next call can't find an old one.
        const std::unique_ptr<QDrag> drag(tree().findChild<QDrag*>());
        QTest::mouseRelease(&rows, button, {}, place);
        return drag ? drag->mimeData()->property("CameraGUID").toString().toStdString() : "none";
    };
    for (const auto button : {Qt::RightButton, Qt::LeftButton}) {
        QTest::mousePress(&rows, button, {}, place);
        EXPECT_EQ(dragged(button), "cam-201") << button;
    }

    QTest::mouseClick(&rows, Qt::LeftButton, {}, place);
    // A second press that moves on is a drag and not a double click, so the camera goes along and
    // no pane opens it.
    QMouseEvent secondPress(QEvent::MouseButtonDblClick, place, Qt::LeftButton, Qt::LeftButton, {});
    QCoreApplication::sendEvent(&rows, &secondPress);
    EXPECT_EQ(dragged(Qt::LeftButton), "cam-201");
    EXPECT_TRUE(shows("", "")) << "the selected pane took it as well";

    QTest::mousePress(&rows, Qt::LeftButton, {}, place);
    // Moves the current row away from the pressed one. The drag must still take the camera under
    // the press.
    QTest::keyClick(&tree(), Qt::Key_Down);
    EXPECT_EQ(dragged(Qt::LeftButton), "cam-201");
}

// Each turn sends a click and then a double click, and the two together must turn the area over
// just once.
TEST_F(LoadedPanel, ADoubleClickFoldsAnAreaAndOpensIt)
{
    tree().expandAll();
    const QModelIndex area = rowOf(bridge).parent();
    for (const bool open : {false, true}) {
        doubleClickRow(area);
        EXPECT_EQ(tree().isExpanded(area), open);
    }
}

TEST_F(LoadedPanel, ADoubleClickOpensACameraUnlessADragWasMeant)
{
    tree().expandAll();
    QWidget& rows = *tree().viewport();
    /** The second time at the lower edge of the row. */
    const auto pressTwice = [&](const char* camera) {
        const QRect row = tree().visualRect(rowOf(camera));
        // Four pixels above the end of the row. The second press comes four lower, on the last
        // line of the row, so a move by one more pixel is already outside.
        const QPoint place(row.center().x(), row.bottom() - 4);
        QTest::mouseClick(&rows, Qt::LeftButton, {}, place);
        QTest::mouseDClick(&rows, Qt::LeftButton, {}, place + QPoint(4, 4));
        return place + QPoint(4, 4);
    };
    // The way lists how far right of the second press the pointer goes before it is let go. The
    // last text is the title expected in the left pane, where an empty one means that nothing was
    // opened.
    const struct
    {
        const char* hand;
        const char* camera;
        std::vector<int> way;
        const char* opened;
    } cases[] = {
        {"drags a camera that is offline", "Quarry Tunnel Exit", {1, 40, 80}, ""},
        {"drags on a busy machine, which tells all moves as one", market, {80}, ""},
        {"shakes over the edge of the row", market, {1, 5}, market},
    };
    for (const auto& [hand, camera, way, opened] : cases) {
        const QPoint place = pressTwice(camera);
        for (const int x : way) {
            QMouseEvent move(QEvent::MouseMove, place + QPoint(x, 1), Qt::NoButton, Qt::LeftButton, {});
            QCoreApplication::sendEvent(&rows, &move);
        }
        QTest::mouseRelease(&rows, Qt::LeftButton, {}, place + QPoint(way.back(), 1));
        EXPECT_TRUE(shows(opened, "")) << hand;
    }

    // A window that opens takes the release away. A single click opens nothing then.
    QTest::mouseClick(&rows, Qt::LeftButton, {}, pressTwice(bridge));
    EXPECT_TRUE(shows(market, ""));
}

// Needs a display whose pointer xdotool can move, because the offscreen platform has no drags.
TEST_F(LoadedPanel, TakesACameraDraggedOntoAPane)
{
    if (qApp->platformName() != "xcb") GTEST_SKIP() << "runs as panel_x11";
    // The camera list starts put away, and this brings it out.
    click("m_pBtnShrink");
    tree().expandAll();
    QTest::qWait(300);
    const QPoint from = tree().viewport()->mapToGlobal(tree().visualRect(rowOf(junction)).center());
    const QWidget& pane = find("widgetPreview2");
    const QPoint to = pane.mapToGlobal(pane.rect().center());

    QStringList steps;
    auto moveTo = [&](const QPoint& point) {
        steps << "mousemove" << QString::number(point.x()) << QString::number(point.y()) << "sleep"
              << "0.2";
    };
    moveTo(from);
    steps << "mousedown"
          << "1";
    // A short step starts the drag. The next ones go half way, close to the target and onto it,
    // with a rest after each in which the panel can follow.
    for (const QPoint& point : {from + QPoint(20, 5), (from + to) / 2, to - QPoint(9, 9), to}) moveTo(point);
    steps << "mouseup"
          << "1";
    // Another process moves the pointer, so this one is free to handle the drag while shows()
    // waits.
    QProcess pointer;
    pointer.start("xdotool", steps);
    EXPECT_TRUE(shows("", junction));
    pointer.waitForFinished();
}

TEST_F(LoadedPanel, SearchShowsTheCamerasThatMatch)
{
    QTest::keyClicks(find("pLocationViewWidget").findChild<QLineEdit*>(), "market");
    EXPECT_TRUE(waitFor([&] { return !rowOf(bridge).isValid(); }));
    EXPECT_TRUE(rowOf(market).isValid());
    EXPECT_TRUE(rowOf(market).data(Qt::ForegroundRole).isValid());

    // A copied line brings its end along.
    find("pLocationViewWidget").findChild<QLineEdit*>()->setText("Market\tSquare East\n");
    // The tab has to count as a blank and the line end as nothing.
    EXPECT_TRUE(rowOf(market).isValid());
}

// At first only the area of market is open. A search opens the areas of its matches, and the end
// of the search folds them again, except for one in which a row was chosen meanwhile.
TEST_F(LoadedPanel, ShowsTheTreeAsItWasOnceTheSearchIsOver)
{
    tree().expand(rowOf(market).parent());
    auto& words = *find("pLocationViewWidget").findChild<QLineEdit*>();
    words.setText("road");
    EXPECT_TRUE(tree().isExpanded(rowOf(slipRoad).parent()));
    words.clear();
    EXPECT_FALSE(tree().isExpanded(rowOf(slipRoad).parent()));
    words.setText("bridge");
    tree().setCurrentIndex(rowOf(bridge));
    words.clear();
    EXPECT_TRUE(tree().isExpanded(rowOf(market).parent()));
    EXPECT_TRUE(tree().isExpanded(rowOf(bridge).parent()));
    EXPECT_FALSE(tree().isExpanded(rowOf(slipRoad).parent()));
}

TEST_F(LoadedPanel, SearchFindsACameraThatComesLater)
{
    QTest::keyClicks(find("pLocationViewWidget").findChild<QLineEdit*>(), "crane");
    // Areas without a match go, too, so the list is empty.
    EXPECT_EQ(tree().model()->rowCount(), 0);
    for (const char* name : {"Quay Crane", "Quay Gate"}) {
        world::CameraSettings camera;
        camera.id = camera.name = name;
        camera.areaId = "area-north";
        site.addCamera(camera);
    }
    qApp->processEvents();
    // The running search is applied to new cameras as well: the match appears in an opened area,
    // and the other camera doesn't appear.
    EXPECT_TRUE(tree().isExpanded(rowOf("Quay Crane").parent()));
    EXPECT_FALSE(rowOf("Quay Gate").isValid());
    EXPECT_FALSE(rowOf(bridge).isValid());
}

TEST_F(LoadedPanel, ADoubleClickOnAPlaySymbolFillsOnePane)
{
    click("m_pBtnShrink");
    tree().expandAll();
    // The click and the double click both hit the symbol, and each could open the camera. It must
    // not end up in both panes.
    const QPoint symbol =
        VexaGUIToolkit::CTreeView::RightPixmapRect(tree().visualRect(rowOf(bridge))).center();
    QTest::mouseClick(tree().viewport(), Qt::LeftButton, {}, symbol);
    QTest::mouseDClick(tree().viewport(), Qt::LeftButton, {}, symbol);
    EXPECT_TRUE(shows(bridge, ""));
}

TEST_F(LoadedPanel, SaysWhenAFilterLeavesNoAlarm)
{
    const auto& cover = *panel->findChild<cavrel::AiNoDataWidget*>();
    EXPECT_TRUE(cover.isVisible());
    doubleClickCamera(bridge);
    raise("cam-101");
    EXPECT_FALSE(cover.isVisible());
    click("btnAID");
    EXPECT_TRUE(cover.isVisible());
    // No new alarm is raised, so the row that comes back is the one that the filter had only
    // hidden.
    click("btnAllAlarm");
    EXPECT_FALSE(cover.isVisible());
}

TEST_F(LoadedPanel, ListsAnAreaThatArrivesWithItsCameras)
{
    // Without a parent index, rowCount() counts the top rows, which are the areas.
    const int areas = tree().model()->rowCount();
    site.addArea("area-new", "New Quay");
    world::CameraSettings crane;
    crane.id = "cam-new";
    crane.name = "Quay Crane";
    crane.areaId = "area-new";
    site.addCamera(crane);
    qApp->processEvents();
    EXPECT_EQ(tree().model()->rowCount(), areas + 1);
    doubleClickCamera("Quay Crane");
    EXPECT_TRUE(shows("Quay Crane", ""));
    EXPECT_TRUE(rowOf(bridge).isValid());
    site.removeArea("area-new");
    qApp->processEvents();
    EXPECT_EQ(tree().model()->rowCount(), areas);
}

TEST_F(LoadedPanel, FoldsTheCameraListAway)
{
    auto& list = find("GroupTreeWidget");
    // At the start only the columns up to 25 are in sight. One click brings the list out to its
    // full width at 1.
    EXPECT_EQ(list.geometry().right(), 25);
    click("m_pBtnShrink");
    EXPECT_EQ(list.x(), 1);
    EXPECT_TRUE(find("m_pBtnShrink").property("bShrinkIn") == false);
}

// Opens the settings dialog of a fresh panel, so each test can use its boxes at once.
class Settings : public LoadedPanel
{
protected:
    Settings() { panel->onConfigBtnClicked(); }

    bool isChecked(const char* name) { return find<QAbstractButton>(name).isChecked(); }
    QString text(const char* label) { return find<QLabel>(label).text(); }
    void chooseType(int type)
    {
        auto& types = find<QComboBox>("comboBox");
        // The entry is found by the data stored with it and not by its position. For a type that
        // isn't there the index is -1, which selects none.
        types.setCurrentIndex(types.findData(type));
    }
    void chooseFolder(const QString& path)
    {
        // The click below returns only when the dialog is closed. What answers the dialog is
        // therefore queued before and runs while it is open.
        QTimer::singleShot(0, [path] {
            auto* dialog = qobject_cast<QFileDialog*>(QApplication::activeModalWidget());
            dialog->findChild<QLineEdit*>()->setText(path);
            // QFileDialog keeps its own done() protected, so the one of its base class is called
            // by name.
            dialog->QDialog::done(QDialog::Accepted);
        });
        click("btnOpenFile");
    }
};

// Three of six rows are in use, so three of the four clicks find room and the last, on
// ckCrossLine, is refused. Cancel drops the choice.
TEST_F(Settings, AllowSixRowsACard)
{
    EXPECT_EQ(text("labelTFSNum"), "(3/6)");
    for (const char* box : {"ckSceneNameTFS", "ckPlateTypeTFS", "ckPlateColorTFS", "ckCrossLine"}) click(box);
    EXPECT_EQ(text("labelTFSNum"), "(6/6)");
    EXPECT_FALSE(isChecked("ckCrossLine"));
    click("btnCancel");
    panel->onConfigBtnClicked();
    EXPECT_EQ(text("labelTFSNum"), "(3/6)");
    EXPECT_FALSE(isChecked("ckPlateTypeTFS"));
}

TEST_F(Settings, AreWrittenAndTakeEffect)
{
    doubleClickCamera(bridge);
    raise("cam-101");
    chooseType(1);
    click("ckLaneNoAID");
    click("ckEvtTypeTFS");
    click("checkBoxSavePic");
    click("btnSave");
    EXPECT_TRUE(find("TrafficSetupWnd").isHidden());
    EXPECT_EQ(notes().size(), 1) << notes().join("; ").toStdString();
    // Another type empties the list. A change of boxes alone leaves it as it is.
    EXPECT_EQ(listedAlarms(), 0);
    // Setting 5 is a sum with one bit for each box. It was 7, and without ckEvtTypeTFS 7 - 2 = 5
    // is left. Setting 6 was empty and now has the 8 of ckLaneNoAID.
    EXPECT_EQ(QStringList({setting(2), setting(4), setting(5), setting(6)}),
              QStringList({"false", "1", "5", "8"}));
    raise("cam-101", 2);
    raise("cam-101", 3);
    EXPECT_EQ(listedAlarms(), 1);
}

TEST_F(Settings, OfAnotherPanelStayUnlessTheyAreChangedHere)
{
    // A second manager on the same file acts as another panel that writes in the meantime. Only
    // setting 5 is changed here, so 2 and 6 must keep what the other one wrote.
    cavrel::CClientConfigManager other;
    other.SetFilePath(folder.filePath("client.json"));
    EXPECT_TRUE(other.SaveConfigXml(2, "false", true) && other.SaveConfigXml(6, "5", true));
    click("ckEvtTypeTFS");
    click("btnSave");
    panel->saveState();
    EXPECT_EQ(QStringList({setting(2), setting(5), setting(6)}), QStringList({"false", "5", "5"}));
}

TEST_F(Settings, HaveTheKeyboardAtOnce)
{
    if (qApp->platformName() != "xcb") GTEST_SKIP() << "runs as panel_x11";
    EXPECT_TRUE(QTest::qWaitForWindowActive(&find("TrafficSetupWnd")));
}

TEST_F(Settings, DecideAboutTheNextPicture)
{
    doubleClickCamera(bridge);
    QDir().mkdir(folder.filePath("new"));
    chooseFolder(folder.filePath("new"));
    click("btnSave");
    raise("cam-101");
    EXPECT_TRUE(waitFor([&] { return savedPictures("new").size() == 1; }));
    EXPECT_TRUE(savedPictures().isEmpty());

    // Turns saving off on the first call and on again on the second. The alarm between them
    // mustn't leave a picture.
    const auto switchSaving = [&] {
        panel->onConfigBtnClicked();
        click("checkBoxSavePic");
        click("btnSave");
    };
    switchSaving();
    raise("cam-101");
    switchSaving();
    // Pictures are saved in turn: with this one there, the one before it would be there, too.
    raise("cam-101");
    EXPECT_TRUE(waitFor([&] { return savedPictures("new").size() >= 2; }));
    // The wait above also ends with three pictures, so the exact number is looked at afterwards.
    EXPECT_EQ(savedPictures("new").size(), 2);
}

TEST_F(Settings, AreSavedWithTheEnterKey)
{
    chooseType(3);
    // The key goes to the dialog as a whole and not to its button, and must save all the same.
    QTest::keyClick(&find("TrafficSetupWnd"), Qt::Key_Return);
    EXPECT_EQ(setting(4), "3");
}

TEST_F(Settings, StayAsTheyWereWhenTheyCannotBeWritten)
{
    doubleClickCamera(bridge);
    raise("cam-101");
    QFile::remove(folder.filePath("client.json"));
    // A folder in the place of the file makes every attempt to write it fail, whatever rights the
    // user of the machine has.
    QDir().mkdir(folder.filePath("client.json"));
    chooseType(1);
    click("checkBoxSavePic");
    click("btnSave");
    EXPECT_FALSE(find("TrafficSetupWnd").isHidden());
    EXPECT_EQ(notes().size(), 1) << notes().join("; ").toStdString();
    click("btnCancel");
    QDir().rmdir(folder.filePath("client.json"));

    // The second alarm is listed and its picture saved, so the old type and the old choice about
    // saving are still in force.
    raise("cam-101");
    EXPECT_EQ(listedAlarms(), 2);
    EXPECT_TRUE(waitFor([&] { return savedPictures().size() == 2; }));
    panel->saveState(); // writes the file again
    // Setting 4 is still empty: the values that couldn't be written mustn't linger and reach the
    // file with a later save.
    EXPECT_EQ(QStringList({setting(2), setting(4)}), QStringList({"true", ""}));
}

TEST_F(Settings, ChangeTheCardsOfLaterAlarmsOnly)
{
    doubleClickCamera(bridge);
    for (int i = 0; i < 8; ++i) raise("cam-101");
    EXPECT_EQ(listedAlarms(), 8);
    // Setting 5 starts with three rows. Without time and event type, the plate becomes the first
    // row of a new card.
    for (const char* box : {"ckTimeTFS", "ckEvtTypeTFS"}) click(box);
    click("btnSave");
    raise("cam-101");
    EXPECT_EQ(listedAlarms(), 9);
    EXPECT_EQ(topCard("labelSelectTitle"), "LicensePlate");
    // Eight older cards make the list long enough to scroll, so one of them comes to the top. It
    // still begins with the time.
    find<QTableView>("tableViewAlarm").scrollToBottom();
    EXPECT_EQ(topCard("labelSelectTitle"), "AlarmTime");
}

TEST_F(Settings, StayOnTheScreenWhenTheyGrow)
{
    auto& dialog = find("TrafficSetupWnd");
    const QRect screen = dialog.screen()->availableGeometry();
    chooseType(1);
    // Puts the lower edge of the dialog just above the end of the screen, so any growth downwards
    // would leave it.
    dialog.move(20, screen.bottom() - dialog.height());
    chooseType(2);
    EXPECT_TRUE(screen.contains(dialog.geometry()));
    // The dialog could fit while its button is cut off, so the button is checked by its own place
    // on the screen.
    const QWidget& save = find("btnSave");
    EXPECT_TRUE(screen.contains(QRect(save.mapToGlobal({}), save.size())));
}

TEST_F(Settings, ReturnToTheirPlaceAfterAnotherTypeWasGivenUp)
{
    if (qApp->platformName() != "xcb") GTEST_SKIP() << "runs as panel_x11";
    auto& dialog = find("TrafficSetupWnd");
    chooseType(1);
    click("btnSave");
    panel->onConfigBtnClicked();
    const QRect place = dialog.geometry();
    chooseType(0);
    // The window manager applies a new size a little later, so sizes and places are waited for and
    // not just compared.
    EXPECT_TRUE(waitFor([&] { return dialog.height() > place.height(); }));
    QTest::keyClick(&dialog, Qt::Key_Escape);
    panel->onConfigBtnClicked();
    EXPECT_TRUE(waitFor([&] { return dialog.geometry() == place; }));
}

TEST_F(Settings, OpenAsHighAsTheirTypeNeedsAlsoAfterALowerScreen)
{
    auto& dialog = find("TrafficSetupWnd");
    const int height = dialog.height();
    click("btnCancel");
    // Stands in for a low screen that has squeezed the dialog. This sets the largest height, too,
    // so opening must raise that limit again.
    dialog.setFixedHeight(height / 2);
    panel->onConfigBtnClicked();
    EXPECT_EQ(dialog.maximumHeight(), height);
}

TEST_F(Settings, TakeAFolderOnlyWithRoomAndLeaveItsFilesAlone)
{
    const QString before = find<QLineEdit>("lineEditPath").text();
    QDir().mkdir(folder.filePath("new"));
    QFile own(folder.filePath("new/1.txt"));
    ASSERT_TRUE(own.open(QIODevice::WriteOnly) && own.write("mine") == 4);
    own.close();

    // Three times 2 to the power of 29 is 1.5 GiB, which is too little: the path stays as it was
    // and one note tells of it.
    Keel::DiskDriveUtil::SimulateFreeSpace(3ull << 29);
    chooseFolder(folder.filePath("new"));
    Keel::DiskDriveUtil::SimulateFreeSpace(std::nullopt);
    EXPECT_EQ(find<QLineEdit>("lineEditPath").text(), before);
    EXPECT_EQ(notes().size(), 1) << notes().join("; ").toStdString();

    chooseFolder(folder.filePath("new"));
    EXPECT_EQ(find<QLineEdit>("lineEditPath").text(), folder.filePath("new"));
    // Taking the folder must leave nothing of the panel's own in it, and the user's file must keep
    // its four bytes.
    EXPECT_EQ(QDir(folder.filePath("new")).entryList(QDir::Files), QStringList("1.txt"));
    EXPECT_EQ(own.size(), 4);
}

} // namespace
