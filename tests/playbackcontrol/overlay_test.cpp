/*
 * Sends mouse and wheel events to a plain widget that a digital zoom or a search rule is attached
 * to, and checks the regions, shapes and polygons that come back. Positions go in as pixels of a
 * 400 by 300 widget and come out as fractions of the picture. Signal spies collect what the
 * delegates emit, so a test has to empty them before it counts again.
 */
#include "playwindow/ui/Overlay/DigitalZoomDelegate.h"
#include "playwindow/ui/Overlay/RuleSearchDelegate.h"

#include <QCoreApplication>
#include <QSignalSpy>
#include <QTest>
#include <QToolButton>
#include <QWheelEvent>
#include <gmock/gmock.h>

#include <cmath>

using namespace testing;
using namespace VexaPlayWindow;

namespace
{

// The video lies in the upper left of a larger pane, which leaves room beside it for the rule's
// button. With 400 by 300 pixels the point (100, 75) is a quarter of the picture both ways.
class Overlay : public Test
{
protected:
    Overlay()
    {
        pane.resize(600, 400);
        video.resize(400, 300);
        pane.show();
    }
    void drag(const QPoint& from, const QPoint& to)
    {
        QTest::mousePress(&video, Qt::LeftButton, {}, from);
        // QTest moves the mouse without its button.
        QMouseEvent move(QEvent::MouseMove, to, Qt::NoButton, Qt::LeftButton, {});
        QCoreApplication::sendEvent(&video, &move);
        QTest::mouseRelease(&video, Qt::LeftButton, {}, to);
    }
    void turnWheel(const QPoint& at, int delta)
    {
        QWheelEvent wheel(at, video.mapToGlobal(at), {}, {0, delta}, Qt::NoButton, {}, Qt::NoScrollPhase,
                          false);
        QCoreApplication::sendEvent(&video, &wheel);
    }

    QWidget pane;
    QWidget video{&pane};
};

class Zoom : public Overlay
{
protected:
    Zoom() { zoom.Attach(&video); }
    /** The region that was asked for last; empty when none was. */
    QRectF region()
    {
        if (regions.isEmpty()) return {};
        // Takes the newest region and drops the older ones, so that a later count() tells only of
        // what was emitted since.
        const QVariantList sides = regions.takeLast();
        regions.clear();
        return {QPointF(sides[0].toDouble(), sides[1].toDouble()),
                QPointF(sides[2].toDouble(), sides[3].toDouble())};
    }
    const QRectF whole{QPointF(-1, -1), QPointF(-1, -1)};
    CDigitalZoomDelegate zoom;
    QSignalSpy regions{&zoom, &CDigitalZoomDelegate::SignalDigitalZoomRegion};
};

} // namespace

TEST_F(Zoom, FramesPartsOfWhatIsShown)
{
    // 100 of 400 and 75 of 300 give 0.25, 300 and 225 give 0.75: half the picture each way.
    drag({100, 75}, {300, 225});
    EXPECT_EQ(region(), QRectF(0.25, 0.25, 0.5, 0.5));
    // Measured within the region already shown: 200 of 400 is the middle of 0.25 to 0.75, hence
    // 0.5. The end lies outside the widget and is held at 0.75, which leaves a size of 0.25.
    drag({200, 150}, {500, 500});
    EXPECT_EQ(region(), QRectF(0.5, 0.5, 0.25, 0.25)) << "never beyond what was shown";
    drag({100, 100}, {110, 110});
    EXPECT_EQ(regions.count(), 0) << "too small to make out";
    // A drag that ends to the left of its start asks for the whole picture instead of a part.
    drag({100, 100}, {90, 150});
    EXPECT_EQ(region(), whole);
    drag({100, 75}, {300, 225});
    EXPECT_EQ(region(), QRectF(0.25, 0.25, 0.5, 0.5)) << "starts from the whole picture again";
    zoom.Detach();
    EXPECT_EQ(region(), whole);
}

TEST_F(Zoom, AnotherButtonGivesTheFrameUp)
{
    QSignalSpy drawn(&zoom, &CDigitalZoomDelegate::SignalDrawDigitalZoom);
    const auto move = [&](const QPoint& to) {
        QMouseEvent event(QEvent::MouseMove, to, Qt::NoButton, Qt::LeftButton, {});
        QCoreApplication::sendEvent(&video, &event);
    };
    QTest::mousePress(&video, Qt::LeftButton, {}, {100, 75});
    move({200, 150});
    QMouseEvent press(QEvent::MouseButtonPress, {200, 150}, Qt::RightButton, Qt::LeftButton | Qt::RightButton,
                      {});
    QCoreApplication::sendEvent(&video, &press);
    move({300, 225});
    ASSERT_EQ(drawn.count(), 2);
    // The last drawing has no shapes: the right button wiped the frame, and the move after it
    // doesn't bring it back.
    EXPECT_TRUE(drawn.last()[0].value<QVector<Sorvik::Sharp>>().isEmpty());
    QTest::mouseRelease(&video, Qt::LeftButton, {}, {300, 225});
    EXPECT_EQ(regions.count(), 0);
}

TEST_F(Zoom, TheWheelKeepsThePointUnderThePointer)
{
    turnWheel({200, 150}, -120);
    EXPECT_EQ(regions.count(), 0) << "there is nothing to zoom out of";
    for (int notch = 0; notch < 10; ++notch) turnWheel({200, 150}, 120);
    // Each notch shrinks the sides to 49/50, so ten of them leave about 0.817.
    const double size = std::pow(49.0 / 50, 10);
    const QRectF zoomed = region();
    EXPECT_NEAR(zoomed.width(), size, 1e-5);
    EXPECT_NEAR(zoomed.center().x(), 0.5, 1e-5);
    // Twenty notches out after ten in: the surplus must not make the region larger than the
    // picture.
    for (int notch = 0; notch < 20; ++notch) turnWheel({200, 150}, -120);
    EXPECT_EQ(region(), QRectF(0, 0, 1, 1));
    // Without a limit 500 notches would leave far less than one pixel of the 400.
    for (int notch = 0; notch < 500; ++notch) turnWheel({0, 0}, 120);
    EXPECT_GT(region().width() * video.width(), 32);
}

TEST_F(Zoom, ForgetsAWindowThatIsGone)
{
    auto* const gone = new QWidget(&pane);
    gone->resize(video.size());
    zoom.Attach(gone);
    QTest::mousePress(gone, Qt::LeftButton, {}, {100, 75});
    QTest::mouseRelease(gone, Qt::LeftButton, {}, {300, 225});
    // The window is deleted while it is zoomed and a button is down, so both states must go with
    // it.
    QTest::mousePress(gone, Qt::LeftButton, {}, {100, 75});
    delete gone;
    regions.clear();
    zoom.Attach(&video);
    QTest::mouseRelease(&video, Qt::LeftButton, {}, {300, 225});
    EXPECT_EQ(regions.count(), 0) << "the button was pressed in the other one";
    drag({100, 75}, {300, 225});
    EXPECT_EQ(region(), QRectF(0.25, 0.25, 0.5, 0.5)) << "starts from the whole picture";
}

TEST_F(Overlay, ASearchRuleIsMovedWithinThePicture)
{
    CRuleSearchDelegate rule;
    QSignalSpy drawn(&rule, &CRuleSearchDelegate::SignalDrawDigitalZoom);
    ASSERT_TRUE(rule.Attach(&video));
    const auto shapes = drawn.last()[0].value<QVector<Sorvik::Sharp>>();
    // A new rule covers the middle half of the picture. Its corners start at the upper left and go
    // down first, and the button stands five pixels to the right of the lower right one.
    EXPECT_THAT(shapes[0].points,
                ElementsAre(QPoint(100, 75), QPoint(100, 225), QPoint(300, 225), QPoint(300, 75)));
    EXPECT_EQ(pane.findChild<QToolButton*>()->pos(), QPoint(305, 225));

    // Three and two pixels beside the corner still take hold of it, and the negative height is
    // held at 0.
    drag({103, 77}, {0, -50});
    EXPECT_EQ(rule.GetRulePolygon()[0], QPointF(0, 0)) << "a corner";
    // Taken in its middle, the rule moves as a whole. It reached from 0 to 0.75, so only 0.25 is
    // left to go, and its size stays.
    drag({200, 150}, {5000, 150});
    EXPECT_EQ(rule.GetRulePolygon().boundingRect(), QRectF(0.25, 0, 0.75, 0.75))
        << "all of it, up to the edge";
    EXPECT_LE(pane.findChild<QToolButton*>()->geometry().right(), 400);

    rule.Detach();
    EXPECT_TRUE(rule.GetRulePolygon().isEmpty());
    rule.SetRuleType(CRuleSearchDelegate::Line);
    rule.Attach(&video);
    // Forty of 400 pixels are 0.1, which takes the first point from 0.25 to 0.35.
    drag({200, 153}, {240, 153});
    EXPECT_NEAR(rule.GetRulePolygon()[0].x(), 0.35, 1e-9) << "held at the line";
    drag({200, 20}, {240, 20});
    EXPECT_NEAR(rule.GetRulePolygon()[0].x(), 0.35, 1e-9) << "the mouse holds nothing";
}

TEST_F(Overlay, ASearchRuleBeginsAnewInAnotherWindow)
{
    CRuleSearchDelegate rule;
    auto* const first = new QWidget(&pane);
    rule.Attach(first);
    delete first;
    rule.Attach(&video);
    EXPECT_EQ(rule.GetRulePolygon().size(), 4);

    QWidget otherPane, otherVideo(&otherPane);
    rule.Attach(&otherVideo);
    EXPECT_TRUE(otherPane.findChild<QToolButton*>()) << "the search goes along";
}
