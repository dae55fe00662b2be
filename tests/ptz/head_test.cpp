#include "PtzTest.h"

#include "host/world/scene/VideoFeed.h"

#include <Keel/Error.h>

#include <QDateTime>

using namespace testing;

namespace
{

class Head : public PtzTest
{
protected:
    Head()
    {
        stream.SetStream(bridge.get());
        head.place({0, 0, 1});
    }

    /** Teaches a preset without a trip there. */
    void teach(unsigned number, const world::PtzPosition& place)
    {
        const world::PtzPosition before = head.position();
        head.place(place);
        ASSERT_TRUE(stream.Preset(8, number));
        head.place(before);
    }
    void expectAt(const world::PtzPosition& place, const char* when) const
    {
        const world::PtzPosition now = head.position();
        EXPECT_NEAR(now.pan, place.pan, 0.5) << when;
        EXPECT_NEAR(now.tilt, place.tilt, 0.5) << when;
        EXPECT_NEAR(now.zoom, place.zoom, 0.1) << when;
    }

    Salvik::CPTZCtrlStream stream;
    world::Head& head = bridge->head();
};

} // namespace

TEST_F(Head, TurnsWhileACommandRunsAndStandsStillAfterTheStop)
{
    ASSERT_TRUE(stream.Control(26, false, 4));
    ASSERT_TRUE(stream.Control(11, false, 4));
    head.advance(1);
    const auto moving = world::feedOf("cam-101");
    EXPECT_GT(moving->pan, 5) << "the live picture turns with it";
    EXPECT_GT(moving->tilt, 5);
    EXPECT_GT(moving->zoom, 1.5);

    ASSERT_TRUE(stream.Control(21, true, 4)) << "the stop of any direction";
    EXPECT_TRUE(head.isMoving()) << "it still zooms";
    ASSERT_TRUE(stream.Control(11, true, 4));
    const world::PtzPosition stopped = head.position();
    head.advance(60);
    EXPECT_EQ(head.position(), stopped);
    EXPECT_FALSE(head.isMoving());
}

TEST_F(Head, RemembersWhereItLooked)
{
    const auto secondsAgo = [&](int seconds) {
        return head.positionAt(QDateTime::currentMSecsSinceEpoch() - seconds * 1000);
    };
    const world::PtzPosition before = head.position();
    ASSERT_TRUE(stream.Control(24, false, 4));
    head.advance(2);
    ASSERT_TRUE(stream.Control(24, true, 4));
    const world::PtzPosition meanwhile = head.position();
    head.advance(3600);
    ASSERT_TRUE(stream.Control(21, false, 4));
    head.advance(2);
    ASSERT_TRUE(stream.Control(21, true, 4));
    EXPECT_NE(meanwhile, before);
    EXPECT_NE(head.position(), meanwhile);
    EXPECT_EQ(secondsAgo(1800), meanwhile);
    EXPECT_EQ(secondsAgo(24 * 3600), before);
}

TEST_F(Head, PatrolVisitsItsPresetsInOrderAgainAndAgain)
{
    teach(3, {60, 0, 1});
    teach(7, {0, -30, 2});
    SDK_DEV_CRUISEPOINT_V50 path{};
    path.dwSize = sizeof path;
    path.struPoint[0] = {3, 20, 30, 1, {}};
    path.struPoint[2] = {7, 10, 30, 1, {}};
    ASSERT_TRUE(stream.setCruise(path, 2));
    EXPECT_FALSE(stream.Cruise(37, 1, 0, 0, false)) << "an empty patrol";
    ASSERT_TRUE(stream.Cruise(37, 2, 0, 0, false));

    // One second to the first preset, 20 there, two to the next, 10 there and two back.
    head.advance(1.1);
    for (int round = 0; round < 2; ++round) {
        head.advance(10);
        expectAt({60, 0, 1}, "first stop");
        head.advance(17);
        expectAt({0, -30, 2}, "second stop");
        head.advance(7);
    }
    ASSERT_TRUE(stream.Control(21, true, 4));
    EXPECT_EQ(head.state().patrol, 2) << "a late stop of a button doesn't end the patrol";
    ASSERT_TRUE(stream.Cruise(38, 2, 0, 0, false));
    EXPECT_FALSE(head.isMoving());
}

TEST_F(Head, PatternRepeatsWhatWasRecorded)
{
    ASSERT_TRUE(stream.TrackEx(34, 2));
    ASSERT_TRUE(stream.Control(24, false, 4));
    head.advance(2);
    ASSERT_TRUE(stream.Control(24, true, 4));
    head.advance(3);
    ASSERT_TRUE(stream.TrackEx(35, 2));
    ASSERT_TRUE(stream.TrackEx(36, 2));
    // 40 degrees back at 60 a second, then the recorded way.
    head.advance(0.67 + 1);
    expectAt({20, 0, 1}, "on its way");
    head.advance(2);
    expectAt({40, 0, 1}, "resting");
    head.advance(2 + 0.67 + 1);
    expectAt({20, 0, 1}, "second time");
}

TEST_F(Head, TellsWhyItRefuses)
{
    const auto refused = [&](Keel::Error::ErrorCode why) {
        const bool done = stream.FocusOnePush();
        return !done && Keel::Error::GetLastError() == why;
    };
    head.failNext("FocusOnePush", 3001);
    EXPECT_TRUE(refused({50, 3001}));
    world::DeviceAbility ability = bridge->device().ability();
    ability.lacks = {"FocusOnePush"};
    bridge->device().setAbility(ability);
    EXPECT_TRUE(refused({50, 23}));
    bridge->setOnline(false);
    EXPECT_TRUE(refused({50, 7}));
    stream.SetStream(cloud.get());
    EXPECT_TRUE(refused({50, 47})) << "a cloud device has no login";
    EXPECT_TRUE(stream.Control("cam-cloud/1", 21, false, 1));
    EXPECT_FALSE(stream.Control("cam-101/1", 21, false, 1)) << "another camera's session";
}
