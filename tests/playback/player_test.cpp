#include "PlaybackTest.h"

using namespace testing;
using Keel::Error::ErrorCode;

TEST_F(Playback, ShowsEveryPictureOnceFromFileToFile)
{
    record(0, 0, 50);
    record(2, 50, 50);
    ASSERT_TRUE(load({{0, 2}, {2, 4}}));
    EXPECT_FALSE(player.IsPlaybacking());
    ASSERT_TRUE(player.StartSequencePlayback({}, true));
    EXPECT_TRUE(player.IsPlaybacking());
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackEnded));
    EXPECT_EQ(shown(), numbers(0, 99));
    EXPECT_THAT(journal.events(),
                ElementsAre(Davrel::PlaybackOpening, Davrel::PlaybackStarted, Davrel::PlaybackSizeChanged,
                            Davrel::PlaybackNextFile, Davrel::PlaybackEnded));
    EXPECT_TRUE(journal.last(Davrel::PlaybackEnded).result);
    EXPECT_FALSE(player.IsPlaybacking());
}

TEST_F(Playback, RunsBackwardsPictureByPicture)
{
    record(0, 0, 60);
    record(3, 75, 50);
    ASSERT_TRUE(load({{0, 2}, {3, 5}}));
    ASSERT_TRUE(playInReverse(4294967295));
    EXPECT_TRUE(player.IsReversePlaybacking());
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackEnded));
    auto expected = numbers(124, 75);
    // The first file ends before its recording does.
    for (const int number : numbers(49, 0)) expected.push_back(number);
    EXPECT_EQ(shown(), expected);
    EXPECT_TRUE(journal.last(Davrel::PlaybackEnded).flag);
}
