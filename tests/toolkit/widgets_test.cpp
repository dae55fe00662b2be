/*
 * Tests single widgets while they are shown: pictures that are decoded in the background, a wait
 * dialog, menus, lists and tooltips. Mouse events are sent to the widgets directly, with positions
 * worked out from the widgets' own geometry. Where a result comes later, a test polls for it with
 * a time limit; where nothing may come, it lets the whole limit pass. The cursor, the double-click
 * interval and the tooltip are shared by the application, so a test that changes the last two puts
 * them back.
 */
#include "Waiting.h"

#include <Cavrel/PictureWidget.h>
#include <VexaGUIToolkit/ItemView.h>
#include <VexaGUIToolkit/Menu.h>
#include <VexaGUIToolkit/ToolTip.h>
#include <VexaGUIToolkit/WaitDialog.h>

#include <QApplication>
#include <QBuffer>
#include <QImage>
#include <QLineEdit>
#include <QMouseEvent>
#include <QScreen>
#include <QSignalSpy>
#include <QTest>
#include <QTextDocument>
#include <QTextDocumentFragment>

#include <gtest/gtest.h>

#include <future>

namespace
{

TEST(PictureWidget, ShowsTheLastPictureAtItsOwnProportions)
{
    const auto encoded = [](Qt::GlobalColor color) {
        QImage image(1600, 900, QImage::Format_RGB32);
        image.fill(color);
        QBuffer buffer;
        image.save(&buffer, "JPG");
        return std::make_shared<const std::string>(buffer.data().toStdString());
    };
    cavrel::CPictureWidget widget;
    widget.resize(200, 200);
    widget.SetShowImgOnResize(false);
    widget.show();
    widget.ShowPictureByBuffer(encoded(Qt::red));
    widget.repaint(); // starts decoding the first picture, which must not win over the second
    widget.ShowPictureByBuffer(encoded(Qt::blue));
    ASSERT_TRUE(waitFor([&] { return !widget.Picture().isNull(); }));
    // The width is what limits the size: 200 * 900 / 1600 = 112.5, which gives 112 rows.
    EXPECT_EQ(widget.Picture().size(), QSize(200, 112));
    // JPEG loses a little of the colour, so the blue isn't compared with exactly 255.
    EXPECT_GT(qBlue(widget.Picture().pixel(50, 50)), 200);
    // What can't be decoded has to take the blue picture away too, or an old picture would pass
    // for the new one.
    widget.ShowPictureByBuffer("no picture");
    QTest::qWait(50);
    EXPECT_TRUE(widget.Picture().isNull());
}

/** A photograph whose scans after the first stand behind its end, so that a decoder would still get through them. */
std::string withManyPasses()
{
    QImage image(16, 16, QImage::Format_RGB32);
    image.fill(Qt::red);
    QBuffer buffer;
    image.save(&buffer, "JPG");
    // FF DA is the marker with which a scan begins in JPEG. The thousand markers add only 2000
    // bytes to the file.
    return (buffer.data() + QByteArray("\xff\xda").repeated(1000)).toStdString();
}

TEST(PictureWidget, ShowsNeitherDrawingsNorPicturesThatTakeAllMemoryOrTime)
{
    // With one bit for a pixel this takes 18 MB here, and far less as a PNG of one colour. Decoded
    // to four bytes for a pixel it would take 12,000 * 12,000 * 4 = 576 MB.
    QImage huge(12'000, 12'000, QImage::Format_Mono);
    huge.fill(1);
    QBuffer buffer;
    ASSERT_TRUE(huge.save(&buffer, "PNG"));
    const std::string pictures[] = {
        buffer.data().toStdString(),
        R"(<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><rect width="9" height="9"/></svg>)",
        // A drawing of letters. It tells its size only when it is read.
        "/* XPM */ static char* x[] = { \"2 1 1 1\", \". c #ff0000\", \"..\" };", withManyPasses()};
    for (const std::string& picture : pictures) {
        // A new widget for each picture, so that nothing shown before can be mistaken for it.
        cavrel::CPictureWidget widget;
        widget.resize(200, 200);
        widget.show();
        widget.ShowPictureByBuffer(picture);
        // False means that no picture appeared within 700 ms. Passing therefore takes the full
        // time for each of the four.
        EXPECT_FALSE(QTest::qWaitFor([&] { return !widget.Picture().isNull(); }, 700))
            << picture.substr(0, 9);
    }
}

TEST(WaitDialog, NobodyWaitsForADeviceOnceTheWindowIsGone)
{
    auto* const window = new QWidget;
    // The timer fires once an event loop runs, which is while the dialog is waiting. It also owns
    // the deletion of the window; nothing else frees it.
    QTimer::singleShot(0, window, [window] { delete window; });
    std::promise<void> answer;
    // Gives true only after five seconds without an answer. The answer is set after
    // RunWithWaitDialog() has returned, so a false result there can't come from this function. The
    // shared future keeps its state alive for a thread that is still waiting.
    const auto ask = [answered = answer.get_future().share()] {
        return answered.wait_for(std::chrono::seconds(5)) == std::future_status::timeout;
    };
    EXPECT_FALSE(VexaGUIToolkit::CWaitWatcher::RunWithWaitDialog(ask, window, ""));
    answer.set_value();
}

// A menu with an entry and a submenu, opened at the place of the cursor. The tests send the
// release of the right button that opened it, and vary how far and how late that comes.
class Menu : public testing::Test
{
protected:
    Menu()
    {
        menu.addAction("Stop");
        streams.addAction("Main stream");
        holder = menu.addMenu(&streams);
        QCursor::setPos(200, 200);
        menu.popup({200, 200});
    }
    ~Menu() override { QApplication::setDoubleClickInterval(interval); }

    // As in Qt's own events, a move names no button and carries the pressed ones in "held", while
    // a release no longer has its button among them.
    static void send(QWidget& to, QEvent::Type type, const QPoint& place, Qt::MouseButtons held = {})
    {
        const auto button = type == QEvent::MouseMove ? Qt::NoButton : Qt::RightButton;
        QMouseEvent event(type, place, to.mapToGlobal(place), button, held, {});
        QApplication::sendEvent(&to, &event);
    }
    static QPoint firstEntry(const QMenu& shown)
    {
        return shown.actionGeometry(shown.actions().first()).center();
    }
    /** The button that opened the menu is let go over the first entry, that far to the right and down. */
    void letGo(QMenu& shown, int way)
    {
        const QPoint entry = firstEntry(shown);
        // Moves the menu instead of the pointer: the middle of the entry comes to stand at (200 +
        // way, 200 + way) on the screen. With 8, the button is let go at (208, 208), while the
        // menu was opened at (200, 200).
        shown.move(QPoint(200 + way, 200 + way) - entry);
        for (int step = 0; step < 10; ++step) send(shown, QEvent::MouseMove, entry, Qt::RightButton);
        send(shown, QEvent::MouseButtonRelease, entry);
    }

    // Read before a test can change it, for the destructor to restore.
    const int interval = QApplication::doubleClickInterval();
    VexaGUIToolkit::CMenu menu, streams;
    QAction* holder = nullptr;
    // Has to stay below the menu, which must exist when the spy connects to it.
    QSignalSpy chosen{&menu, &QMenu::triggered};
};

TEST_F(Menu, TheClickThatOpensItMaySlide)
{
    // An hour, so that however slowly the test runs, the release counts as a quick one. Even 100
    // pixels of way then choose nothing.
    QApplication::setDoubleClickInterval(3'600'000);
    letGo(menu, 100);
    EXPECT_EQ(chosen.size(), 0) << "in a hurry";
    EXPECT_TRUE(menu.isVisible());
    send(menu, QEvent::MouseButtonPress, firstEntry(menu), Qt::RightButton);
    send(menu, QEvent::MouseButtonRelease, firstEntry(menu));
    EXPECT_EQ(chosen.size(), 1) << "a click of its own counts at once";
}

TEST_F(Menu, WhoHoldsTheButtonAndMovesOnChoosesWithIt)
{
    // With no interval at all, the five milliseconds below are enough to make the release a late
    // one.
    QApplication::setDoubleClickInterval(0);
    QTest::qSleep(5);
    letGo(menu, 8);
    EXPECT_EQ(chosen.size(), 0) << "a slow click";
    menu.setActiveAction(holder);
    ASSERT_TRUE(streams.isVisible());
    // Late and far away, so this one counts. The entry belongs to the submenu, but QMenu passes
    // triggered() on to the menu above, where the spy listens.
    letGo(streams, 100);
    EXPECT_EQ(chosen.size(), 1);
}

TEST_F(Menu, ADoubleClickOpensIt)
{
    // What is left of a double click whose first press opened the menu, once beside the menu and
    // once over an entry. Neither may close it or choose.
    for (const QPoint& place : {QPoint(-5, -5), firstEntry(menu)}) {
        send(menu, QEvent::MouseButtonRelease, place);
        send(menu, QEvent::MouseButtonDblClick, place, Qt::RightButton);
        send(menu, QEvent::MouseButtonRelease, place);
        EXPECT_TRUE(menu.isVisible());
    }
    EXPECT_EQ(chosen.size(), 0);
}

TEST(ItemView, ADoubleClickOnDeleteDeletesOneRow)
{
    QStandardItemModel model;
    for (const char* name : {"first", "second", "third"}) model.appendRow(new QStandardItem(name));
    VexaGUIToolkit::CTreeView list;
    list.setModel(&model);
    list.show();
    // Deletes at once, so the next row moves up under the pointer while a double click is still
    // going on.
    QObject::connect(&list, &VexaGUIToolkit::CTreeView::SignalClicked, &model,
                     [&](const QModelIndex& index) { model.removeRow(index.row()); });
    const QPoint place = list.visualRect(model.index(0, 0)).center();
    const auto click = [&] { QTest::mouseClick(list.viewport(), Qt::LeftButton, {}, place); };
    click();
    QTest::mouseDClick(list.viewport(), Qt::LeftButton, {}, place);
    QTest::mouseRelease(list.viewport(), Qt::LeftButton, {}, place);
    // One of three rows is gone after the click and the double click together. The click that
    // follows stands alone and has to delete again, which leaves one.
    EXPECT_EQ(model.rowCount(), 2);
    click();
    EXPECT_EQ(model.rowCount(), 1);
}

TEST(TreeView, TellsAClickOnThePixmapFromOneOnTheText)
{
    QStandardItemModel model;
    auto* item = new QStandardItem("Camera");
    item->setData(QPixmap(16, 16), VexaGUIToolkit::RightPixmapRole);
    model.appendRow(item);
    VexaGUIToolkit::CTreeView tree;
    tree.setModel(&model);
    tree.show();
    QList<int> parts;
    QObject::connect(&tree, &VexaGUIToolkit::CTreeView::SignalClicked, &tree,
                     [&](const QModelIndex&, VexaGUIToolkit::CItemDataRole part) { parts << part; });
    const QRect row = tree.visualRect(item->index());
    QTest::mouseClick(tree.viewport(), Qt::LeftButton, {}, row.center());
    QTest::mouseClick(tree.viewport(), Qt::LeftButton, {},
                      VexaGUIToolkit::CTreeView::RightPixmapRect(row).center());
    EXPECT_EQ(parts, (QList<int>{VexaGUIToolkit::DisplayTextRole, VexaGUIToolkit::RightPixmapRole}));
}

TEST(ToolTip, ATextFromOutsideReadsAsItIsAndLoadsNothing)
{
    for (const QString text :
         {"Smith & Sons", "<img src='file:///dev/zero'>", "a < b", "<b>Gate</b> & \"co\""}) {
        // As Qt shows it.
        const QString tip = VexaGUIToolkit::PlainTip(text);
        // Qt reads a tip as HTML if it looks like it and shows it as it is otherwise. The check
        // takes the same way, so PlainTip() may escape a text or leave it, as long as the reader
        // sees the original.
        EXPECT_EQ(Qt::mightBeRichText(tip) ? QTextDocumentFragment::fromHtml(tip).toPlainText() : tip, text);
    }
}

TEST(ToolTip, AHintStandsAboveTheFieldThatItSpeaksOf)
{
    QWidget window;
    window.setGeometry(100, 200, 300, 200);
    QLineEdit field(&window);
    field.move(20, 100);
    window.show();
    // The class of Qt's tip is private, so it is found by its name. Without a visible tip the
    // rectangle is empty and its bottom is -1, which makes the gap about 300 and fails
    // standsAbove().
    const auto tip = [] {
        for (const QWidget* each : QApplication::topLevelWidgets())
            if (each->isVisible() && each->inherits("QTipLabel")) return QRect(each->pos(), each->size());
        return QRect();
    };
    const auto standsAbove = [&] {
        const int gap = field.mapToGlobal({}).y() - tip().bottom();
        return gap > 0 && gap < 10;
    };
    VexaGUIToolkit::CToolTip::ShowAbove(field, "Enter a name.");
    EXPECT_TRUE(standsAbove());

    // The hint stays whole where its field leaves the screen.
    const int end = window.screen()->geometry().right();
    // The field now begins about 20 pixels before the edge of the screen, too near for the whole
    // hint. It has to move to the left until its last column is that of the screen.
    window.move(end - 40, 200);
    VexaGUIToolkit::CToolTip::ShowAbove(field, "Enter a name.");
    EXPECT_EQ(tip().right(), end);
    window.move(100, 200);

    // Qt takes it away when the button is released that has brought it.
    QTest::mousePress(window.windowHandle(), Qt::LeftButton, {}, {10, 10});
    // Shown between press and release, as a button's handler would do it. The hint must still
    // stand, or stand again, after the release.
    VexaGUIToolkit::CToolTip::ShowAbove(field, "Enter another name.");
    QTest::mouseRelease(window.windowHandle(), Qt::LeftButton, {}, {10, 10});
    QCoreApplication::processEvents();
    EXPECT_TRUE(standsAbove());
    VexaGUIToolkit::CToolTip::HideText();
}

} // namespace
