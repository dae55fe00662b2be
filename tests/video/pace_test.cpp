/*
 * Tests the two clocks that decide when a picture is due. Pace turns stream times into moments for
 * showing pictures, and StreamClock works out when they should have arrived. Both are fed made-up
 * times, so nothing here has to wait. The calls in a test build on one another, because a clock
 * judges a time by those before it.
 */
#include "host/lib/Salvik/Pace.h"
#include "host/lib/Sorvik/media/StreamClock.h"

#include <gtest/gtest.h>

using Salvik::Pace;
using namespace std::chrono_literals;

TEST(Pace, WaitsForASlowSourceButNotForAJump)
{
    Pace pace(false);
    pace.timeOf(0);
    // Nobody knows yet whether that is a jump.
    const auto second = pace.timeOf(3);
    EXPECT_LE(second, Pace::Clock::now());
    const auto third = pace.timeOf(6.2);
    EXPECT_EQ(std::chrono::round<std::chrono::milliseconds>(third - second), 3200ms);
    EXPECT_LT(pace.timeOf(3600), third);
}

TEST(StreamClock, FollowsTheStreamThroughStallsJumpsAndDrift)
{
    auto clock = std::make_unique<Sorvik::StreamClock>();
    // arrive() returns a shift; added to the camera's own time it gives the time that arrivalOf()
    // understands, even after the camera's time has jumped.
    const auto arrive = [&](double time, double now) {
        return clock->arrivalOf(time + clock->arrive(time, now));
    };
    EXPECT_DOUBLE_EQ(arrive(5, 1002), 1002) << "what was there before anybody looked";
    EXPECT_DOUBLE_EQ(arrive(7, 1002), 1002);
    EXPECT_DOUBLE_EQ(clock->arrivalOf(5), 1000);
    // Time 7 arrived at 1002, so 8 belongs to 1003, although it came in at 1008.
    EXPECT_DOUBLE_EQ(arrive(8, 1008), 1003) << "held back by the network";
    EXPECT_DOUBLE_EQ(arrive(13, 1008), 1008);
    EXPECT_DOUBLE_EQ(arrive(0, 1010), 1010) << "the camera has started anew";
    EXPECT_DOUBLE_EQ(arrive(3600, 1011), 1011) << "the camera has set its clock";
    EXPECT_DOUBLE_EQ(arrive(3601, 1012), 1012);
    const auto latest = [&](double pace) {
        double late = 0;
        // At a pace of 1.001 an uncorrected clock would end up 9999 * 0.001, about 10 seconds,
        // behind; at 1.04 it would be about 400.
        for (int second = 1; second < 10'000; ++second)
            late = std::max(late, 1012 + second * pace - arrive(3601 + second, 1012 + second * pace));
        return late;
    };
    EXPECT_LT(latest(1.001), 0.2) << "the camera's clock is slow";
    clock = std::make_unique<Sorvik::StreamClock>();
    EXPECT_LT(latest(1.04), 0.2) << "the camera counts 25 pictures a second and sends 24";

    Sorvik::StreamClock timeless;
    for (const double now : {1000, 1001, 1005}) {
        const double shift = timeless.arrive(0, now);
        EXPECT_DOUBLE_EQ(timeless.arrivalOf(shift), now) << "the camera tells no times";
    }
}
