/*
 * Checks the picture's layout, the title's text and the key page by themselves, then how a pane
 * takes presses, double clicks, drags and a mouse that leaves. A running drag blocks its caller in
 * an event loop of its own, so whatever is to happen during it is queued with a zero timer
 * beforehand, and that timer also cancels the drag. Drags and real mouse movement need the xcb
 * platform, and those cases are skipped elsewhere.
 */
#include "PaneTest.h"

#include "playwindow/ui/LiveView/LiveViewWndTitle.h"
#include "playwindow/ui/LiveView/StreamKeyConfigWindow.h"
#include "playwindow/ui/Playback/InstantPlaybackDisplayWnd.h"

#include <QDialog>
#include <QDrag>
#include <QDropEvent>
#include <QMenu>
#include <QMimeData>
#include <QStackedWidget>

using namespace testing;

TEST(VideoLayout, KeepsTheProportionsInTheMiddle)
{
    using VexaPlayWindow::FitVideo;
    // The area is what a window of 642 by 482 leaves inside a border of one pixel, and without
    // proportions the picture fills it.
    EXPECT_EQ(FitVideo({1, 1, 642 - 2, 482 - 2}, {}), QRect(1, 1, 640, 480));
    // 640 wide at 16:9 gives a height of 360. Of the 120 left over, 60 go above, so the top is 1 +
    // 60 = 61.
    EXPECT_EQ(FitVideo({1, 1, 642 - 2, 482 - 2}, {16, 9}), QRect(1, 61, 640, 360));
    // Here the height is the limit: 360 at 4:3 gives a width of 480, and half of the remaining 160
    // puts the left edge at 81.
    EXPECT_EQ(FitVideo({1, 1, 642 - 2, 362 - 2}, {4, 3}), QRect(81, 1, 480, 360));
}

TEST(WindowTitle, TellsWhatTheStreamLooksLike)
{
    struct Case
    {
        VexaPlayWindow::StreamInfo info;
        std::optional<int> kind;
        const char* text;
    };
    CLiveViewWndTitle title(nullptr);
    const auto* label = title.findChild<QLabel*>("m_pAnalyzeResultLabel");
    // The rate is given in bytes: 125 * 8 = 1000 still counts as bps, while 126 * 8 = 1008 becomes
    // 1.00kbps. Digits are cut and not rounded, as 2048 gives 2.04. A frame rate of 0 reads as 25,
    // a last value of 1 turns 4 into 1/4, and a kind puts brackets around it all.
    for (const Case& expected : {
             Case{{1920, 1080, 125, 25, 0}, {}, "1000bps, 1920*1080, 25fps"},
             Case{{1920, 1080, 126, 0, 0}, {}, "1.00kbps, 1920*1080, 25fps"},
             Case{{1920, 1080, 256, 4, 1}, {}, "2.04kbps, 1920*1080, 1/4fps"},
             Case{{1920, 1080, 256, 25, 0}, 6, "(2.04kbps, 1920*1080, 25fps)"},
         }) {
        title.SetStreamInfo(expected.info, expected.kind);
        EXPECT_EQ(label->text(), expected.text);
    }
}

TEST(StreamKeyPage, ShrinksToAButton)
{
    QWidget parent;
    VexaPlayWindow::CStreamKeyConfigWindow page(0, &parent);
    const auto* stack = page.findChild<QStackedWidget*>();
    // Either side can be too small: 250 is too narrow in spite of a height of 400, and 130 is too
    // low in spite of a width of 400.
    for (const auto& [size, index] :
         {std::pair(QSize(300, 200), 0), {QSize(250, 400), 1}, {QSize(400, 130), 1}}) {
        parent.resize(size);
        page.UpdateGeometry();
        EXPECT_EQ(page.size(), size);
        EXPECT_EQ(stack->currentIndex(), index);
    }
}

class PaneInput : public PaneTest
{
};

/** Only a real screen can drag. */
class PaneDrag : public PaneTest
{
protected:
    PaneDrag() : PaneTest({CLiveViewMenuMgr::LiveViewActionType::InstantPlayback}) {}
    void SetUp() override
    {
        // Skipping in SetUp keeps the body of the test from running.
        if (QGuiApplication::platformName() != "xcb") GTEST_SKIP();
    }
    /** Drops on the pane what is being dragged, as soon as a drag runs. */
    void dropNext(const QMimeData& data)
    {
        // Runs in the event loop of the drag that the caller starts next. The data is held by
        // reference and has to live until then.
        QTimer::singleShot(0, this->pane, [this, &data] {
            QDragEnterEvent enter({50, 50}, Qt::MoveAction, &data, Qt::LeftButton, {});
            QCoreApplication::sendEvent(pane, &enter);
            QDropEvent drop({50, 50}, Qt::MoveAction, &data, Qt::LeftButton, {});
            // A refused enter gets no drop, as in a real drag, so a source that the pane does not
            // take leaves the counts alone.
            if (enter.isAccepted()) QCoreApplication::sendEvent(pane, &drop);
            // No real button is released here, so this is what lets the drag's exec return.
            QDrag::cancel();
        });
    }
};

TEST_F(PaneDrag, TakesDropsFromNamedWidgetsAndFromOtherViews)
{
    QWidget tree, stranger;
    pane->SetDragSourceWidgets({&tree});
    int dropped = 0;
    QObject::connect(pane, &LivePane::SignalDropEvent, [&] { ++dropped; });
    QSignalSpy selected(pane, &LivePane::SignalPlayWindowSelected);
    const auto drop = [&](QWidget* source, const char* property) {
        // On the heap because the drag takes ownership of its data.
        auto* data = new QMimeData;
        data->setProperty(property, "cam-101");
        auto* drag = new QDrag(source);
        drag->setMimeData(data);
        dropNext(*data);
        drag->exec(Qt::MoveAction);
        // These are running totals, so a refused drop repeats the pair before it.
        return std::pair(dropped, selected.count());
    };
    EXPECT_EQ(drop(&tree, "CameraGUID"), std::pair(1, 1));
    EXPECT_EQ(drop(&stranger, "CameraGUID"), std::pair(1, 1));
    // A view may come from any widget but the pane itself, and its drop does not select the pane
    // as that of a camera does.
    EXPECT_EQ(drop(&stranger, "ViewID"), std::pair(2, 1));
    EXPECT_EQ(drop(pane, "ViewID"), std::pair(2, 1));
}

TEST_F(PaneDrag, ACameraIsDraggedToAnotherPane)
{
    const std::unique_ptr<CStreamPlayWindowWithTask> other(makePane());
    other->SetWindowIndex(0);
    pane->SetWindowIndex(1);
    ASSERT_TRUE(other->StartLiveView("cam-101", 100));
    QSignalSpy exchanged(pane, &LivePane::SignalExchangePlayWindow);
    const auto drag = [&] {
        QMimeData data;
        // Stands for the window index that was given to the other pane above.
        data.setProperty("CStreamPlayWindowWithTaskDragFrom", 0);
        dropNext(data);
        QTest::mousePress(other.get(), Qt::LeftButton, {}, {50, 50});
        QMouseEvent move(QEvent::MouseMove, {150, 150}, Qt::NoButton, Qt::LeftButton, {});
        QCoreApplication::sendEvent(other.get(), &move);
        // If no drag began, the queued drop runs here, while the local data still exists.
        QCoreApplication::processEvents();
        QTest::mouseRelease(other.get(), Qt::LeftButton, {}, {150, 150});
    };
    drag();
    ASSERT_EQ(exchanged.count(), 1);
    // First the index of the pane that the camera came from, then that of the pane it was dropped
    // on.
    EXPECT_EQ(exchanged.first(), QVariantList({0, 1}));
    other->SetDragOutAllowed(false);
    drag();
    EXPECT_EQ(exchanged.count(), 1);
}

TEST_F(PaneDrag, ADragThatZoomsIntoAReplayStaysThere)
{
    ASSERT_TRUE(play("cam-101"));
    pane->OnLiveViewActionTriggered(CLiveViewMenuMgr::LiveViewActionType::InstantPlayback, 30);
    auto* const display = pane->findChild<VexaPlayWindow::CInstantPlaybackDisplayWnd*>();
    ASSERT_TRUE(waitFor([&] { return display->isVisible(); }));
    const auto leaves = [&] {
        bool left = false;
        QTimer::singleShot(0, pane, [&] {
            // A drag is a child of its source, so finding one below the pane means that the
            // movement carries the camera out. Without a drag this runs in processEvents and finds
            // none.
            left = pane->findChild<QDrag*>();
            QDrag::cancel();
        });
        QTest::mousePress(display, Qt::LeftButton, {}, {50, 50});
        QMouseEvent move(QEvent::MouseMove, {150, 150}, Qt::NoButton, Qt::LeftButton, {});
        QCoreApplication::sendEvent(display, &move);
        QCoreApplication::processEvents();
        QTest::mouseRelease(display, Qt::LeftButton, {}, {150, 150});
        return left;
    };
    EXPECT_TRUE(leaves());
    // The menu that this opens gets the release.
    QTest::mousePress(display, Qt::RightButton, {}, {50, 50});
    // Picks the entry directly. From now on the same press and movement belong to the zoom.
    display->OnBasePlaybackDisplayMenu({.m_eActionType = VexaPlayWindow::PlaybackMenuParam::DigitalZoom});
    EXPECT_FALSE(leaves());
}

TEST_F(PaneDrag, APaneMayGoWhileItsCameraIsDragged)
{
    ASSERT_TRUE(play("cam-101"));
    const QPointer<CStreamPlayWindowWithTask> gone = pane;
    // Bound to the window and not to the pane, which dies in here. The exchange clears the
    // fixture's pointer before the delete, so nothing reaches the dead pane through it.
    QTimer::singleShot(0, &window, [this] {
        delete std::exchange(pane, nullptr);
        QDrag::cancel();
    });
    QTest::mousePress(surface(), Qt::LeftButton, {}, {50, 50});
    QMouseEvent move(QEvent::MouseMove, {150, 150}, Qt::NoButton, Qt::LeftButton, {});
    // Returns only after the pane is gone, so the pane's code must not touch its members once the
    // drag is over.
    QCoreApplication::sendEvent(surface(), &move);
    EXPECT_FALSE(gone);
}

TEST_F(PaneInput, ADoubleClickMayReplaceThePane)
{
    // The pane is deleted within its own signal, so its handler must not use it after emitting.
    QObject::connect(pane, &LivePane::SignalLiveViewPlayWindowDoubleClick, &window,
                     [this] { delete std::exchange(pane, nullptr); });
    QTest::mouseDClick(pane, Qt::LeftButton, {}, {50, 50});
    EXPECT_FALSE(pane);
}

TEST_F(PaneInput, APressAnywhereSelectsThePane)
{
    QSignalSpy selected(pane, &LivePane::SignalPlayWindowSelected);
    ASSERT_TRUE(play("cam-101"));
    hover(true);
    for (QWidget* place :
         {static_cast<QWidget*>(pane), static_cast<QWidget*>(surface()), child("m_pTitleWidget")})
        QTest::mouseClick(place, Qt::LeftButton);
    // One for each place: a press that got lost or was reported twice would change the sum.
    EXPECT_EQ(selected.count(), 3);
}

TEST_F(PaneInput, WhatTheMouseBringsGoesWithItAlsoBehindADialog)
{
    if (QGuiApplication::platformName() != "xcb") GTEST_SKIP() << "only a real screen moves the mouse";
    ASSERT_TRUE(play("cam-101"));
    const auto* const button = pane->GetCloseButton();
    const QPoint inside = pane->mapToGlobal({100, 100});
    QCursor::setPos(inside);
    ASSERT_TRUE(waitFor([&] { return button->isVisible(); }));
    QMenu menu(&window);
    menu.addAction("Entry");
    menu.popup(inside);
    ASSERT_TRUE(QTest::qWaitForWindowExposed(&menu));
    // Qt mostly tells the pane now that the mouse has left, but not on a busy machine.
    QEvent leave(QEvent::Leave);
    // The pointer is still over the pane, so a leave caused by the menu must not hide the button.
    QApplication::sendEvent(pane, &leave);
    EXPECT_TRUE(button->isVisible());

    // The entry opens a dialog, and the mouse leaves the pane by way of that.
    QDialog dialog(&window);
    menu.close();
    dialog.open();
    // Gives the dialog time to come up, because the pointer has to move out while the dialog
    // blocks the pane.
    QTest::qWait(200);
    QCursor::setPos(pane->mapToGlobal({pane->width() + 50, pane->height() + 50}));
    dialog.close();
    // No further movement follows, so the pane has to find out by itself that the mouse is no
    // longer there.
    EXPECT_TRUE(waitFor([&] { return !button->isVisible(); }));
}
