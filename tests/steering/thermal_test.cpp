/*
 * Checks, against a simulated site, how mouse, wheel, touch and steering panel act on a pane: the
 * measuring points that clicks set and remove in a thermal picture, the temperature that a click
 * tells, and the turning of a panoramic view. Both fixtures build on SteeringTest, show a camera
 * in the pane and select it; the tests then choose a mode and send events. Results are read from
 * the state of camera or device, and from pixels of the shown frame, where painting may lag and
 * has to be waited for. One table test calls ruleAt directly and needs no pane.
 */
#include "SteeringTest.h"

#include "playwindow/controller/Thermometry/TemperatureText.h"
#include "playwindow/ui/Overlay/ManualRulesPainter.h"

#include <Salvik/PreviewICamera.h>

#include <QToolTip>

using namespace testing;

namespace
{

/** A thermal camera whose picture measures 400 by 300 pixels. */
class Thermal : public SteeringTest
{
protected:
    Thermal() : SteeringTest({Action::TemperatureInfo, Action::ManualThermometry})
    {
        pane->SetDisplayRatio(VexaPlayWindow::FillPane);
        // The pane is two pixels larger each way than its picture. Clicks and probes below rely on
        // this: pixel 200, 150 is exactly 0.5, 0.5 of the picture.
        pane->resize(402, 302);
        show(pane, "cam-302");
        pane->Select();
    }
    world::Device& device() { return site().camera("cam-302")->device(); }
    // The colour must match exactly. A point's mark is probed ten pixels to the right of its
    // centre, so a point at 50, 50 is looked for at 60, 50.
    bool showsRed(QPoint at) const { return pane->GetSurface()->shownFrame().pixel(at) == qRgb(213, 65, 65); }
    void click(QPoint at) { QTest::mouseClick(pane->GetSurface(), Qt::LeftButton, {}, at); }
};

} // namespace

TEST_F(Thermal, AClickSetsAPointThatShowsItsTemperature)
{
    choose(pane, Action::ManualThermometry);
    QTest::mousePress(pane->GetSurface(), Qt::LeftButton, {}, {50, 50});
    EXPECT_TRUE(waitFor([&] { return showsRed({60, 50}); }));
    QTest::mousePress(pane->GetSurface(), Qt::RightButton, {}, {50, 50});
    EXPECT_TRUE(waitFor([&] { return !showsRed({60, 50}); })) << "another button drops the point";
    QTest::mousePress(pane->GetSurface(), Qt::LeftButton, {}, {50, 50});
    // drag() and release() count in percent of the pane, unlike the pixels of mousePress. 50, 50
    // is the middle, pixel 200, 150, which puts the mark under the probe at 210, 150.
    drag(pane, 50, 50);
    EXPECT_TRUE(waitFor([&] { return showsRed({210, 150}); }));
    release(pane, 50, 50);
    // One rule, not two: the point that the right button dropped never reached the device.
    ASSERT_THAT(device().thermometryRules(), SizeIs(1));
    EXPECT_FLOAT_EQ(device().thermometryRules()[0].struPoint.fX, 0.5F);
    EXPECT_TRUE(waitFor([&] { return !showsRed({60, 50}) && showsRed({210, 150}); }));
    look("thermometry");

    // The rule keeps its place in the picture when that grows.
    pane->resize(602, 302);
    EXPECT_TRUE(waitFor([&] {
        // The new picture is 602 - 2 = 600 wide, so the rule at 0.5 moves to 300 and its probe to
        // 310. Waiting for the width keeps a frame of the old size from being judged.
        return pane->GetSurface()->shownFrame().width() >= 600 && showsRed({310, 150});
    }));

    // Another mode takes the mouse, and with it what was painted.
    choose(pane, Action::DigitalZoom);
    EXPECT_TRUE(waitFor([&] { return !showsRed({310, 150}); }));
    choose(pane, Action::ManualThermometry);
    EXPECT_TRUE(waitFor([&] { return showsRed({310, 150}); }));
    pane->StopLiveView();
    show(pane, "cam-101");
    EXPECT_FALSE(showsRed({310, 150}));
    EXPECT_FALSE(pane->GetMenu()->IsManualThermometryShown());
}

TEST_F(Thermal, AClickOnAPointTakesItAway)
{
    choose(pane, Action::ManualThermometry);
    click({100, 100});
    click({200, 150});
    ASSERT_TRUE(waitFor([&] { return showsRed({110, 100}) && showsRed({210, 150}); }));
    // The device refuses the next deletion. The point then has to stay on the device and the
    // failure has to be shown, so that the same click can simply be repeated.
    device().failNext({.command = SDK_DEV_DEL_MANUAL_THERMOMETRY});
    // Three pixels right of the point and two above it is still near enough to mean that point; a
    // click farther off would set a third one.
    click({203, 148});
    EXPECT_THAT(device().thermometryRules(), SizeIs(2));
    EXPECT_THAT(information().ShownFailures(), SizeIs(1));
    click({203, 148});
    EXPECT_THAT(device().thermometryRules(), SizeIs(1));
    EXPECT_TRUE(waitFor([&] { return showsRed({110, 100}) && !showsRed({210, 150}); }));
    click({100, 100});
    EXPECT_TRUE(waitFor([&] { return !showsRed({110, 100}); }));
}

TEST_F(Thermal, PointsComeBackWithAnInterruptedStream)
{
    choose(pane, Action::ManualThermometry);
    click({200, 150});
    ASSERT_TRUE(waitFor([&] { return showsRed({210, 150}); }));
    site().camera("cam-302")->change([](auto& camera) { camera.streamFault = {4, 1}; });
    // The tip shows that the pane has noticed the fault. Were the fault taken back earlier, the
    // stream might never have been interrupted.
    ASSERT_TRUE(waitFor([&] { return !tip().isEmpty(); }));
    site().camera("cam-302")->change([](auto& camera) { camera.streamFault = {}; });
    EXPECT_TRUE(waitFor([&] { return !pane->GetSurface()->shownFrame().isNull() && showsRed({210, 150}); }));
    EXPECT_TRUE(pane->GetMenu()->IsManualThermometryShown());
    // A second rule on the device proves that the first was kept there and that clicks still set
    // points after the interruption.
    click({100, 100});
    EXPECT_THAT(device().thermometryRules(), SizeIs(2));
}

TEST_F(Thermal, EachRuleIsDrawnInItsShapeWithItsOwnText)
{
    using Rule = SDK_KIT_MANUAL_THERMOMETRY;
    // Builds a rule as a device would report it. Corners that aren't given stay at zero, and the
    // overstated count tempts the painter to read them.
    const auto rule = [](std::uint8_t id, std::uint8_t shape, std::vector<SDK_ANA_POINT> corners) {
        Rule made{};
        made.dwSize = sizeof made;
        made.byRuleID = id;
        made.byRuleCalibType = shape;
        made.struPoint = corners.front();
        made.dwPointNum = 1000; // more than there are
        std::ranges::copy(corners, made.struRegion);
        return made;
    };
    VexaPlayWindow::VideoPainters painters(*pane->GetLiveViewController()->Preview());
    // Declared after the painters that it draws through, so it is destroyed before them.
    ManualRulesPainter drawn(painters);
    drawn.setVideoSize({400, 300});
    drawn.setRules({rule(1, Rule::Region, {{0.8F, 0.1F}, {0.9F, 0.1F}, {0.9F, 0.2F}, {0.8F, 0.2F}}),
                    rule(1, Rule::Region, {{0.1F, 0.1F}, {0.4F, 0.1F}, {0.4F, 0.4F}, {0.1F, 0.4F}}),
                    rule(2, Rule::Region, {{0.5F, 0.5F}, {0.7F, 0.5F}, {0.5F, 0.7F}}),
                    rule(3, Rule::Point, {{0.1F, 0.9F}}), rule(4, Rule::Point, {{0, 0}})});
    // Looks for the pure green of the texts within one part of the frame; a single pixel is
    // enough.
    const auto hasText = [&](const QRect& place) {
        const QImage part = pane->GetSurface()->shownFrame().copy(place);
        for (int y = 0; y < part.height(); ++y)
            for (int x = 0; x < part.width(); ++x)
                if (part.pixel(x, y) == qRgb(0, 255, 0)) return true;
        return false;
    };
    // In a picture of 400 by 300 the second rule 1 runs from 40, 30 to 160, 120, so 100, 30 lies
    // on its upper edge. Rule 2 has its left edge at x = 200, and rule 3 is a point at 40, 270,
    // probed ten pixels to the right.
    EXPECT_TRUE(waitFor([&] { return showsRed({100, 30}) && showsRed({200, 180}) && showsRed({50, 270}); }));
    look("rules");
    EXPECT_FALSE(showsRed({340, 30})) << "a later rule replaces one of the same number";
    // Rule 4 is a point at 0, 0, which must not be drawn.
    EXPECT_FALSE(showsRed({5, 0}));
    EXPECT_TRUE(hasText({160, 120, 100, 30}));
    // The text begins at the lower right of the bounding box, 0.7 * 400 = 280 and 0.7 * 300 = 210,
    // although the triangle has no corner there.
    EXPECT_TRUE(hasText({280, 210, 100, 30}));
    EXPECT_TRUE(hasText({40, 240, 100, 30})) << "above a point near the lower edge";
    EXPECT_FALSE(hasText({0, 0, 400, 110}));
}

TEST_F(Thermal, AFullDeviceTellsThatItTakesNoMorePoints)
{
    // A result of zero means that the point was taken, so the loop ends with the first refusal.
    while (!device().addThermometryPoint(0.1F, 0.1F)) {
    }
    choose(pane, Action::ManualThermometry);
    click({200, 150});
    EXPECT_THAT(information().ShownNotes().join("").toStdString(), HasSubstr("no room"));
}

TEST_F(Thermal, AClickTellsTheTemperatureWhileThatIsWanted)
{
    click({200, 150});
    EXPECT_FALSE(QToolTip::isVisible());
    choose(pane, Action::TemperatureInfo);
    click({200, 150});
    EXPECT_THAT(QToolTip::text().toStdString(), HasSubstr("25"));
    look("temperature");
    // Measuring by hand meanwhile changes nothing about the wish.
    for (int time = 0; time < 2; ++time) choose(pane, Action::ManualThermometry);
    QToolTip::hideText();
    // QToolTip hides with a short delay. Without the wait the old tip could pass for the one that
    // the next click should bring.
    ASSERT_TRUE(waitFor([] { return !QToolTip::isVisible(); }));
    click({200, 150});
    EXPECT_TRUE(waitFor([] { return QToolTip::isVisible(); }));
    choose(pane, Action::TemperatureInfo);
    EXPECT_TRUE(waitFor([] { return !QToolTip::isVisible(); }));
}

TEST_F(Thermal, AnOrdinaryCameraSaysThatItTellsNoTemperatures)
{
    show(pane, "cam-101");
    choose(pane, Action::TemperatureInfo);
    EXPECT_THAT(information().ShownErrors().join(" ").toStdString(), HasSubstr("no temperatures"));
}

TEST(TemperatureRules, AreHitWithinFivePixels)
{
    // The tolerance holds for points and lines, and for a line it is measured to its ends too: 50,
    // 86 is six pixels below the end at 50, 80. An area is hit only inside, so 101, 1 misses by
    // one pixel. A rule without corners is never hit.
    const QPolygon point(QVector<QPoint>{{50, 50}}), upright(QVector<QPoint>{{50, 20}, {50, 80}}),
        area(QRect(0, 0, 100, 100));
    const struct
    {
        QPolygon rule;
        QPoint click;
        bool hit;
    } cases[] = {
        {point, {55, 50}, true},    {point, {56, 50}, false},   {upright, {45, 50}, true},
        {upright, {44, 50}, false}, {upright, {50, 86}, false}, {area, {99, 1}, true},
        {area, {101, 1}, false},    {{}, {0, 0}, false},
    };
    for (const auto& [rule, click, hit] : cases)
        EXPECT_EQ(VexaPlayWindow::ruleAt({{7, rule}}, click).has_value(), hit);
}

/** A camera with a panoramic view. */
class EagleEye : public SteeringTest
{
protected:
    EagleEye() : SteeringTest({Action::PanoramicView})
    {
        site().camera("cam-101")->change([](auto& camera) {
            camera.ability.bEagleEye = true;
            camera.eagleEye.bEagleEye = true;
        });
        show(pane, "cam-101");
        pane->Select();
        choose(pane, Action::PanoramicView);
    }
    vexacore::EagleEyePlayBackStruct view() { return site().camera("cam-101")->GetEagleEyeParam(); }
};

TEST_F(EagleEye, MouseWheelAndPanelMoveTheView)
{
    EXPECT_TRUE(view().iOn);
    press(pane, 40, 50);
    drag(pane, 50, 50);
    release(pane, 50, 50);
    // Dragging from 40 to 50 percent covers a tenth of the width; a whole width would turn the
    // view by 8 * pi.
    EXPECT_NEAR(view().fHorizontal, 0.1 * 8 * M_PI, 0.1);
    // No button is held here, so the movement must leave the view alone.
    drag(pane, 90, 90);
    EXPECT_NEAR(view().fHorizontal, 0.1 * 8 * M_PI, 0.1);
    // The button was let go where the pane couldn't see it.
    press(pane, 40, 50);
    QMouseEvent hover(QEvent::MouseMove, at(pane, 90, 90), Qt::NoButton, Qt::NoButton, {});
    QApplication::sendEvent(pane->GetSurface(), &hover);
    EXPECT_NEAR(view().fHorizontal, 0.1 * 8 * M_PI, 0.1);
    release(pane, 90, 90);
    wheel(pane, 120);
    EXPECT_NEAR(view().fZoom, 0.3, 1e-5);
    // Two fingers that part by 120 pixels in two steps.
    auto* const screen = QTest::createTouchDevice();
    QTest::touchEvent(pane, screen).press(0, QPoint(100, 100), pane).press(1, QPoint(200, 100), pane);
    // The distance grows from 100 to 160 and then to 220. Each step may add only its own 60
    // pixels; measured from the start every time it would come to 60 + 120 = 180 and a zoom of
    // 0.15 instead of 0.1.
    QTest::touchEvent(pane, screen).move(0, QPoint(100, 100), pane).move(1, QPoint(260, 100), pane);
    QTest::touchEvent(pane, screen).move(0, QPoint(100, 100), pane).move(1, QPoint(320, 100), pane);
    EXPECT_NEAR(view().fZoom, 0.3 + 0.1, 1e-3);
    QTest::touchEvent(pane, screen).release(0, QPoint(100, 100), pane).release(1, QPoint(320, 100), pane);

    // Held on the panel, the view goes on by itself; the camera behind it stands still.
    const float before = view().fVertical;
    panel.Dispatch().Press(VexaPlayWindow::UpLeft);
    EXPECT_TRUE(waitFor([&] { return view().fVertical < before - 0.005F; }));
    panel.Dispatch().Release(VexaPlayWindow::UpLeft);
    const float after = view().fVertical;
    QTest::qWait(100);
    EXPECT_EQ(view().fVertical, after);
    EXPECT_TRUE(told().empty());
    panel.Dispatch().Press(VexaPlayWindow::UpLeft);
    // Selecting another pane has to end the movement by itself, since no Release follows.
    other->Select();
    const float left = view().fVertical;
    QTest::qWait(100);
    EXPECT_EQ(view().fVertical, left) << "nobody holds it any more";

    pane->StopLiveView();
    EXPECT_FALSE(view().iOn);
}
