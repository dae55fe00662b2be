/*
 * Checks the modes in which the mouse marks something on the picture: frames that become camera
 * commands, digital zoom that sends none, and linkage between cameras. A panel button or menu
 * entry switches a mode on, mouse events go straight to the pane's surface, and head() records the
 * commands that result. Reading them with told() also empties the record, so a check sees only
 * what came since the last reading. The last test drives COnScreenPtzController alone and reads
 * the zoomed part from its signal.
 */
#include "SteeringTest.h"

#include "playwindow/controller/PTZ/PTZCommands.h"
#include "playwindow/controller/PTZ/UnsentStops.h"
#include "playwindow/ui/LiveView/PaneFeature.h"
#include "playwindow/ui/Overlay/OnScreenPtzController.h"

#include <QMenu>

using namespace testing;

namespace
{

/** The picture measures 400 by 300 pixels. */
class MarkOnVideo : public SteeringTest
{
protected:
    MarkOnVideo()
    {
        auto& device = site().camera("cam-101")->device();
        auto able = device.ability();
        able.personTracking = true;
        device.setAbility(able);
        pane->SetDisplayRatio(VexaPlayWindow::FillPane);
        // Two pixels more than the picture each way. With FillPane the picture takes up the rest,
        // so positions in the tests are fractions of 400 and 300.
        pane->resize(402, 302);
        panel.ShowFunctionArea(true);
        show(pane, "cam-101");
        pane->Select();
        told();
    }

    // Hides the inherited choose(), which takes a menu entry; tests that need that one write
    // SteeringTest::choose. The commands that switching caused are dropped at the end.
    void choose(const char* button)
    {
        panel.findChild<QAbstractButton*>(button)->click();
        ASSERT_TRUE(waitFor([&] { return isOn(button); }));
        told();
    }
    // Works in picture pixels, where the inherited drag() takes hundredths, and leaves the button
    // held: the frame is sent only on release().
    void drag(QPoint from, QPoint to)
    {
        QTest::mousePress(pane->GetSurface(), Qt::LeftButton, {}, from);
        QMouseEvent move(QEvent::MouseMove, to, Qt::NoButton, Qt::LeftButton, {});
        QApplication::sendEvent(pane->GetSurface(), &move);
    }
    void release(QPoint at) { QTest::mouseRelease(pane->GetSurface(), Qt::LeftButton, {}, at); }
    bool shows(QPoint at, QRgb colour) const
    {
        const QImage picture = pane->GetSurface()->shownFrame();
        return !picture.isNull() && picture.pixel(at) == colour;
    }
    // Succeeds only if this is the one command that has come, and empties the record, so a second
    // call needs a new command.
    bool takes(const std::string& command) const
    {
        return waitFor([&] { return !head().commands().empty(); }) && told() == Commands{command};
    }

    static constexpr QRgb frameColour = qRgb(172, 168, 168);
};

} // namespace

TEST_F(MarkOnVideo, EachModeSendsTheFrameInItsOwnMeasure)
{
    // The drag from (10, 20) to (110, 220) on 400 by 300 pixels gives the fractions 0.025, 0.0667,
    // 0.275 and 0.733. The Regional commands carry them in thousandths, cut off: 25 66 275 733.
    // SelZoomIn counts to 255: 10 * 255 / 400 = 6.4 becomes 6, and 220 * 255 / 300 is 187.
    // ManualPersonTrack measures upwards from the bottom, so 0.0667 becomes 0.9333.
    const struct
    {
        const char* button;
        const char* command;
        bool movesHead;
    } modes[] = {
        {"m_pBtn3D", "SelZoomIn 6 17 70 187", true},
        {"m_pBtnManualTrack", "ManualTrack 0.025 0.0666667 0.275 0.733333 0", true},
        {"m_pBtnRegionalExposure", "RegionalExposure 25 66 275 733", false},
        {"m_pBtnRegionalFocus", "RegionalFocus 25 66 275 733", false},
        {"m_pBtnManualPersonTrack", "ManualPersonTrack 0.025 0.933333 0.275 0.266667", true},
    };
    const char* before = nullptr;
    const auto missed = VexaPlayWindow::UnsentStops::of("cam-101");
    for (const auto& [button, command, movesHead] : modes) {
        SCOPED_TRACE(button);
        choose(button);
        EXPECT_FALSE(before && isOn(before));
        before = button;
        drag({10, 20}, {110, 220});
        EXPECT_TRUE(waitFor([&] { return shows({60, 20}, frameColour) && shows({110, 100}, frameColour); }));
        look(button);
        // This stop returns false, so it stays until a command drops it. Only commands that move
        // the head may do so; the last round must also clear what the two Regional rounds left
        // behind.
        missed->add(VexaPlayWindow::HeadMovement, {}, [](auto&, auto&) { return false; });
        release({110, 220});
        EXPECT_TRUE(takes(command));
        EXPECT_TRUE(waitFor([&, moves = movesHead] { return missed->isEmpty() == moves; }))
            << "an old stop would end this movement";
        EXPECT_TRUE(waitFor([&] { return !shows({60, 20}, frameColour); }));
        // Nobody pressed first.
        release({200, 200});
        EXPECT_TRUE(told().empty());
    }
}

TEST_F(MarkOnVideo, AFrameEndsWhereThePictureDoes)
{
    choose("m_pBtnManualTrack");
    // The start is the middle, 0.5 0.5. The end is held to the last pixel, so x = 900 becomes 399
    // / 400 = 0.9975 and y = -50 becomes 0.
    drag({200, 150}, {900, -50});
    release({900, -50});
    EXPECT_TRUE(takes("ManualTrack 0.5 0.5 0.9975 0 0"));
}

TEST_F(MarkOnVideo, AnotherButtonDropsTheFrame)
{
    for (const char* mode : {"m_pBtn3D", "m_pBtnManualTrack", "m_pBtnRegionalFocus"}) {
        SCOPED_TRACE(mode);
        choose(mode);
        drag({10, 20}, {110, 220});
        EXPECT_TRUE(waitFor([&] { return shows({60, 20}, frameColour); }));
        QTest::mousePress(pane->GetSurface(), Qt::RightButton, {}, {110, 220});
        EXPECT_TRUE(waitFor([&] { return !shows({60, 20}, frameColour); }));
        release({110, 220});
        EXPECT_TRUE(told().empty());
    }
}

TEST_F(MarkOnVideo, AModeComesBackOnlyAfterTheStreamHasStopped)
{
    choose("m_pBtn3D");
    drag({10, 20}, {110, 220});
    // Stopping drops the unfinished frame but only suspends the mode, which returns with the
    // picture.
    pane->StopLiveView();
    release({110, 220});
    EXPECT_TRUE(told().empty());
    show(pane, "cam-101");
    EXPECT_TRUE(waitFor([&] { return isOn("m_pBtn3D"); }));

    // Each pane has a mode of its own, and the panel shows that of the pane it follows.
    show(other, "cam-102");
    other->Select();
    EXPECT_FALSE(isOn("m_pBtn3D"));
    choose("m_pBtnManualTrack");
    pane->Select();
    EXPECT_TRUE(isOn("m_pBtn3D"));

    // Closing the panel gives up the mode, whether it is on, as here, or waits for its stream, as
    // further down.
    panel.close();
    EXPECT_FALSE(isOn("m_pBtn3D"));
    pane->StopLiveView();
    show(pane, "cam-101");
    EXPECT_FALSE(isOn("m_pBtn3D"));

    choose("m_pBtn3D");
    pane->StopLiveView();
    panel.close();
    show(pane, "cam-101");
    EXPECT_FALSE(isOn("m_pBtn3D")) << "without the panel there would be no way out";
}

TEST_F(MarkOnVideo, DigitalZoomShowsAPartAndEndsWithItsMode)
{
    const auto picture = [&] {
        return pane->GetSurface()->shownFrame().convertToFormat(QImage::Format_RGB32);
    };
    // Mean grey difference per pixel. Every fourth pixel of every fourth row is read, so 400 by
    // 300 gives 7500 samples, and the factor 16 makes up for the 120000. Both images need the same
    // size.
    const auto difference = [](const QImage& a, const QImage& b) {
        qint64 sum = 0;
        for (int y = 0; y < a.height(); y += 4)
            for (int x = 0; x < a.width(); x += 4)
                sum += std::abs(qGray(a.pixel(x, y)) - qGray(b.pixel(x, y)));
        return sum * 16 / (a.width() * a.height());
    };
    const QImage whole = picture();
    SteeringTest::choose(pane, Action::DigitalZoom);
    const QImage part = whole.copy(100, 75, 100, 75).scaled(whole.size(), {}, Qt::SmoothTransformation);
    const auto showsPart = [&] { return difference(picture(), part) < difference(picture(), whole) / 2; };
    const auto showsWhole = [&] { return difference(picture(), whole) < difference(picture(), part) / 2; };
    // Leaving the mode has to come last, since the drag of a following round still needs it.
    const std::function<void()> waysBack[] = {
        [&] {
            for (int turn = 0; turn < 150; ++turn) wheel(pane, -120);
        },
        [&] { SteeringTest::choose(pane, Action::DigitalZoom); },
    };
    for (const auto& goBack : waysBack) {
        drag({100, 75}, {200, 150});
        release({200, 150});
        EXPECT_TRUE(waitFor(showsPart));
        look("zoom");
        goBack();
        EXPECT_TRUE(waitFor(showsWhole));
    }
    EXPECT_TRUE(told().empty());
}

class LinkedCameras : public SteeringTest
{
protected:
    LinkedCameras() : SteeringTest({Action::BallLinkage}) {}
};

TEST_F(LinkedCameras, MarkPlacesUntilTheUserSteersHimself)
{
    head().change(&world::HeadState::linkage, true);
    pane->Select();
    // Each camera is asked, not just the first one.
    for (const char* camera : {"cam-102", "cam-101"}) {
        show(pane, camera);
        // Set before the menu opens, since a menu with an event loop of its own holds the test
        // until it is closed.
        QTimer::singleShot(300, pane, [] {
            if (QWidget* menu = QApplication::activePopupWidget()) menu->close();
        });
        pane->OnShowMenu({200, 100});
    }
    told();
    EXPECT_TRUE(waitFor([&] {
        press(pane, 50, 50);
        release(pane, 50, 50);
        return !head().commands().empty();
    }));
    // A click sends a point: the command ends in 1, where that of a drawn frame ends in 0.
    EXPECT_THAT(told(), ElementsAre(AllOf(StartsWith("ManualTrack 0.5 "), EndsWith(" 1"))));

    const QMenu* ways = pane->GetMenu()->GetAction(Action::BallLinkage)->menu()->actions().first()->menu();
    QAction* const manual = ways->actions().first();
    for (const Action steering : {Action::PtzControl, Action::DigitalZoom}) {
        EXPECT_TRUE(manual->isChecked());
        // Choosing the entry suspends the linkage; choosing it again leaves the mode and restores
        // it.
        choose(pane, steering);
        EXPECT_FALSE(head().state().linkage);
        EXPECT_FALSE(manual->isChecked());
        choose(pane, steering);
        EXPECT_TRUE(head().state().linkage);
        told();
        manual->trigger();
        EXPECT_TRUE(waitFor([&] { return head().commands().size() == 2; }));
        EXPECT_THAT(told(), ElementsAre("SetLinkageStatus off", "SetLinkageStatus on"));
    }
    // Who isn't linked isn't linked by steering.
    pane->OnLiveViewActionTriggered(Action::BallLinkage);
    head().change(&world::HeadState::linkage, false);
    choose(pane, Action::PtzControl);
    choose(pane, Action::PtzControl);
    EXPECT_FALSE(head().state().linkage);
}

TEST(DigitalZoom, KeepsThePointUnderTheMouseAndReachesTheWholePictureAgain)
{
    // picture is declared after its parent and so destroyed first. The other way round, the window
    // would delete an object on the stack.
    QWidget window, picture(&window);
    picture.resize(400, 300);
    COnScreenPtzController modes(&window, &picture, nullptr);
    QRectF part;
    QObject::connect(&modes, &COnScreenPtzController::SignalEZoomCtrl,
                     [&](float left, float top, float right, float bottom) {
                         part = QRectF(QPointF(left, top), QPointF(right, bottom));
                     });
    modes.Enter(COnScreenPtzController::ZoomDigitally);
    for (int i = 0; i < 1000; ++i) modes.ZoomAt({100, 225}, true);
    EXPECT_GE(part.width() * 400, 4);
    EXPECT_NEAR(part.height() * 300, 4, 0.1);
    // (100, 225) lies at 0.25 and 0.75 of the picture, and that point must keep its place within
    // the part however small this gets.
    EXPECT_NEAR(part.left() + part.width() / 4, 0.25, 1e-6);
    EXPECT_NEAR(part.top() + part.height() * 3 / 4, 0.75, 1e-6);
    // The signal tells of the whole picture by 1, 1, 0, 0. That makes a rectangle of negative
    // size, so it is only compared.
    const QRectF whole(QPointF(1, 1), QPointF(0, 0));
    for (int i = 0; i < 1000; ++i) modes.ZoomAt({390, 10}, false);
    EXPECT_EQ(part, whole);

    // However small the frame, something can still be seen, and it lies within the picture.
    const auto drag = [&](QPoint from, QPoint to) {
        modes.OnMouse({QEvent::MouseButtonPress, from, Qt::LeftButton});
        modes.OnMouse({QEvent::MouseButtonRelease, to, Qt::LeftButton});
    };
    // One pixel wide but 99 high, so it counts as a frame. It grows to 4 pixels, and as 398 + 4
    // would pass the edge at 400, it has to move left.
    drag({398, 200}, {399, 299});
    EXPECT_NEAR(part.width() * 400, 4, 1e-3);
    EXPECT_LE(part.right(), 1);
    drag({200, 200}, {100, 250});
    EXPECT_EQ(part, whole);
    // Zooms in again, so that the short slide after it has something to undo.
    drag({200, 200}, {300, 250});
    drag({200, 200}, {202, 203});
    EXPECT_EQ(part, whole) << "after a click that slid a little";
}
