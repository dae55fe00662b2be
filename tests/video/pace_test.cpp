#include "host/lib/Salvik/Pace.h"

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
