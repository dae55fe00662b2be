/*
 * Checks the direction pad on its own, without a panel or camera. Mouse events at points counted
 * from the pad's centre go in, and the press and release signals that come out are collected in
 * order and compared as a list. Directions report a press and later exactly one release, even if
 * the mouse button never comes up over the pad. The centre works as a switch instead, so its
 * presses alternate between the two signals.
 */
#include "playwindow/ui/PTZ/PTZCloud.h"

#include <QSignalSpy>
#include <QTest>
#include <gmock/gmock.h>

#include <functional>

namespace
{

using Signals = std::vector<std::pair<char, int>>;

/** A direction pad in a window, with what it reported: 'p' and 'r' for press and release. */
class Pad : public testing::Test
{
protected:
    Pad()
    {
        window.resize(200, 200);
        pad.move(20, 20);
        window.show();
        EXPECT_TRUE(QTest::qWaitForWindowExposed(&window));
        QObject::connect(&pad, &CPTZCloud::signalPressSection, [this](int section) {
            heard.push_back({'p', section});
        });
        QObject::connect(&pad, &CPTZCloud::signalReleaseSection, [this](int section) {
            heard.push_back({'r', section});
        });
    }

    /** Points count from the pad's centre. */
    static QPoint at(int x, int y) { return {68 + x, 68 + y}; }
    void press(QPoint point) { QTest::mousePress(&pad, Qt::LeftButton, {}, point); }
    void release(QPoint point) { QTest::mouseRelease(&pad, Qt::LeftButton, {}, point); }
    // Empties the list as it reads it, so each check sees only what came since the last one.
    Signals takeHeard() { return std::exchange(heard, {}); }

    // Must stay ahead of the pad. Members are destroyed in reverse order, so the pad leaves its
    // parent in time; the other way round the window would delete an object that isn't on the
    // heap.
    QWidget window;
    CPTZCloud pad{&window};
    Signals heard;
};

TEST_F(Pad, KnowsItsSectionsByTheirPlace)
{
    // Sections count row by row from the top left, with 5 in the centre.
    const std::pair<QPoint, int> places[] = {{at(-30, -30), 1}, {at(0, -40), 2}, {at(30, -30), 3},
                                             {at(-40, 0), 4},   {at(40, 0), 6},  {at(-30, 30), 7},
                                             {at(0, 40), 8},    {at(30, 30), 9}};
    for (const auto& [place, section] : places) {
        press(place);
        release(place);
        EXPECT_EQ(takeHeard(), (Signals{{'p', section}, {'r', section}})) << section;
    }
    // Outside the ring, in the corner, and in the gap between the centre and section 8.
    for (const QPoint nowhere : {at(0, -62), at(-66, -66), at(0, 21)}) {
        press(nowhere);
        release(nowhere);
        EXPECT_EQ(takeHeard(), Signals());
    }
}

TEST_F(Pad, EveryPressIsFollowedByARelease)
{
    // The last value is the section that the release names. It is the one under the pointer if
    // that is a section, as with 6 here, and otherwise the one that was pressed.
    const std::tuple<const char*, std::function<void()>, int> ends[] = {
        {"let go outside", [&] { release(at(200, 200)); }, 2},
        {"let go on the centre", [&] { release(at(0, 0)); }, 2},
        {"let go on another section", [&] { release(at(40, 0)); }, 6},
        {"disabled", [&] { pad.setEnabled(false); }, 2},
        {"hidden", [&] { window.hide(); }, 2},
        {"window left",
         [&] {
             QEvent left(QEvent::WindowDeactivate);
             QApplication::sendEvent(&window, &left);
         },
         2},
        {"section taken away", [&] { pad.SetSectionsEnabled({2}, false); }, 2},
    };
    for (const auto& [how, end, section] : ends) {
        press(at(0, -40));
        end();
        EXPECT_EQ(takeHeard(), (Signals{{'p', 2}, {'r', section}})) << how;
        // The real mouse release comes after the press has already been ended and must not be
        // reported a second time.
        release(at(0, -40));
        EXPECT_EQ(takeHeard(), Signals()) << how;
        pad.setEnabled(true);
        pad.SetSectionsEnabled({2}, true);
        window.show();
    }
}

/** The panel says so whenever its camera's picture comes. */
TEST_F(Pad, ASectionThatStaysUsableStaysPressed)
{
    press(at(30, -30));
    pad.SetSectionsEnabled({3}, true);
    EXPECT_EQ(takeHeard(), (Signals{{'p', 3}}));
}

TEST_F(Pad, CentreSwitchesOnAndOffAndCanBeCorrected)
{
    press(at(0, 0));
    // Such a release must not stop what the click has just started.
    release(at(0, -40));
    EXPECT_EQ(takeHeard(), (Signals{{'p', 5}}));
    press(at(0, 0));
    release(at(0, 0));
    EXPECT_EQ(takeHeard(), (Signals{{'r', 5}}));

    // Takes the mark away while the press is still being reported, so the next press counts as
    // switching on again and gives 'p', not 'r'.
    QObject::connect(&pad, &CPTZCloud::signalPressSection, [this] { pad.SetSectionChecked(5, false); });
    press(at(0, 0));
    press(at(0, 0));
    EXPECT_EQ(takeHeard(), (Signals{{'p', 5}, {'p', 5}}));
}

TEST_F(Pad, DisabledSectionsStayQuietUntilTheyAreEnabled)
{
    pad.SetSectionsEnabled({1, 3, 7, 9}, false);
    press(at(30, -30));
    release(at(30, -30));
    EXPECT_EQ(takeHeard(), Signals());
    pad.SetSectionsEnabled({1, 3, 7, 9}, true);
    press(at(30, -30));
    EXPECT_EQ(takeHeard(), (Signals{{'p', 3}}));
}

} // namespace
