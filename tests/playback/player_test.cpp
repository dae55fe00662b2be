/*
 * Checks how the player moves through recordings: forwards, backwards, by jumps and single steps,
 * at other speeds, and when something goes wrong. Each picture bears its number, and at 25 a
 * second this also tells its moment. A test records pictures, loads spans of whole seconds, starts
 * the player and waits for events in the journal; shown() then gives the numbers that were drawn,
 * in their order. Journal and shown() go on over several playbacks until they are cleared, so
 * later waits name how often an event must have come.
 */
#include "PlaybackTest.h"

using namespace testing;
using Keel::Error::ErrorCode;

TEST_F(Playback, ShowsEveryPictureOnceFromFileToFile)
{
    record(0, 0, 50);
    // Goes on at second 2 with number 50, so the numbers run through both files without a break.
    record(2, 50, 50);
    ASSERT_TRUE(load({{0, 2}, {2, 4}}));
    // Loading alone does not count as playing.
    EXPECT_FALSE(player.IsPlaybacking());
    ASSERT_TRUE(player.StartSequencePlayback({}, true));
    EXPECT_TRUE(player.IsPlaybacking());
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackEnded));
    EXPECT_EQ(shown(), numbers(0, 99));
    // The full list also proves that the change of file is told once and that nothing else is.
    EXPECT_THAT(journal.events(),
                ElementsAre(Davrel::PlaybackOpening, Davrel::PlaybackStarted, Davrel::PlaybackSizeChanged,
                            Davrel::PlaybackNextFile, Davrel::PlaybackEnded));
    EXPECT_TRUE(journal.last(Davrel::PlaybackEnded).result);
    EXPECT_FALSE(player.IsPlaybacking());
}

TEST_F(Playback, RunsBackwardsPictureByPicture)
{
    record(0.6, 0, 60);
    record(60, 75, 50);
    ASSERT_TRUE(load({{1, 2}, {60, 62}}));
    // The largest 32-bit number lies after every recording, so the replay begins with the last
    // picture.
    ASSERT_TRUE(playInReverse(4294967295));
    EXPECT_TRUE(player.IsReversePlaybacking());
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackEnded));
    // The recording begins at 0.6, so second 1 falls on picture 10 and second 2 on picture 35,
    // which no longer belongs to the file. Backwards, that leaves 34 down to 10.
    auto expected = numbers(124, 75);
    // The first file is a part of its recording, and nobody waits for the minute in between.
    for (const int number : numbers(34, 10)) expected.push_back(number);
    EXPECT_EQ(shown(), expected);
    EXPECT_TRUE(journal.last(Davrel::PlaybackEnded).flag);
}

TEST_F(Playback, ReachesTheEndAndTheNextRecordingBetweenWholeSeconds)
{
    takeDrawnPastAway();
    // 55 pictures last 2.2 seconds, from 0.3 to 2.5; the other recording reaches from 10.3 to
    // 12.5. The spans loaded are wider on both sides, and still no picture may be missing at
    // either edge.
    record(0.3, 0, 55);
    record(10.3, 55, 55);
    ASSERT_TRUE(load({{0, 3}, {10, 13}}));
    for (const bool reverse : {false, true}) {
        journal.clear();
        forgetShown();
        ASSERT_TRUE(reverse ? playInReverse(4294967295) : play());
        ASSERT_TRUE(waitForEvent(Davrel::PlaybackEnded));
        EXPECT_EQ(shown(), reverse ? numbers(109, 0) : numbers(0, 109));
    }

    // Where a whole recording is gone, the replay doesn't pass over it in silence.
    QFile::remove(recordedFiles().front().filePath());
    for (const bool reverse : {false, true}) {
        journal.clear();
        ASSERT_TRUE(reverse ? playInReverse(4294967295) : play());
        ASSERT_TRUE(waitForEvent(Davrel::PlaybackFailed));
        EXPECT_EQ(journal.last(Davrel::PlaybackFailed).errorCode, 1626);
    }
}

TEST_F(Playback, OfADevicesSpanPlaysWhatWasRecorded)
{
    Davrel::CAccessDevicePlaybackCamera device;
    const auto start = [&](std::int64_t from, std::int64_t to) {
        return device.startPlaybackForAccessDeviceByTime(camera, begin + from, begin + to, surface.winId());
    };
    // Somebody is at the door: the device still records what belongs to the span.
    const auto now = QDateTime::currentSecsSinceEpoch() - begin;
    // Nothing has been recorded yet of a span that lies wholly in the future.
    EXPECT_FALSE(start(now + 60, now + 120));
    // At the start there are two seconds and at most a part of the third. More than 75 pictures
    // can be reached only with what is recorded while the replay runs.
    constexpr int recordedSoFar = 3 * 25;
    ASSERT_TRUE(start(now - 2, now + 60));
    // A busy machine draws each film for a while.
    for (const int count : {0, 25, 50, recordedSoFar})
        ASSERT_TRUE(waitFor([&] { return surface.videoScreen()->counts().presented > count; }));

    takeDrawnPastAway();
    record(5, 0, 50);
    record(20, 50, 50);
    // The recordings cover 5 to 7 and 20 to 22, so this span holds nothing.
    EXPECT_FALSE(start(8, 19));
    // Each begins or ends between the recordings, and holds one of them whole and half of the other.
    for (const auto& [from, to] : {std::pair{0, 21}, {6, 30}}) {
        // The screen's counter goes on over playbacks, so only the difference counts. From 0 to 21
        // there are 50 pictures of the first recording and 25 of the second, from 6 to 30 it is 25
        // and 50.
        const int before = surface.videoScreen()->counts().presented;
        ASSERT_TRUE(start(from, to));
        EXPECT_TRUE(waitFor([&] { return !surface.isLive(); }));
        EXPECT_NEAR(surface.videoScreen()->counts().presented - before, 75, 20);
    }
}

TEST_F(Playback, GoesToThePictureOfAMomentInBothDirections)
{
    record(0, 0, 250);
    record(10, 250, 250);
    // Between 20 and 30 lies a gap, which is needed for the click further down.
    ASSERT_TRUE(load({{0, 10}, {10, 20}, {30, 40}}));
    for (const bool reverse : {false, true}) {
        journal.clear();
        ASSERT_TRUE(reverse ? playInReverse(begin + 20) : play());
        // A jump within the file is told as PlaybackRunning, one into another as PlaybackNextFile.
        // Just the first case depends on the direction: backwards, the replay starts in the second
        // file, so second 7 lies in the other one.
        const struct
        {
            int second;
            int event;
        } cases[] = {{7, reverse ? Davrel::PlaybackNextFile : Davrel::PlaybackRunning},
                     {3, Davrel::PlaybackRunning},
                     {15, Davrel::PlaybackNextFile},
                     {12, Davrel::PlaybackRunning},
                     {5, Davrel::PlaybackNextFile}};
        // The last that is told of a start.
        ASSERT_TRUE(waitForEvent(Davrel::PlaybackSizeChanged));
        for (const auto& [second, event] : cases) {
            journal.clear();
            ASSERT_TRUE(player.SetPlaybackTime(begin + second, false, false));
            // Exactly this one event may come, so a second one or a wrong kind fails as well.
            ASSERT_TRUE(waitFor([&] { return journal.events() == std::vector{event}; })) << second;
            const auto pictures = shown();
            // Second 7 is picture 175, second 15 is picture 375. Others may be drawn around it,
            // since the playback goes on.
            EXPECT_THAT(pictures, Contains(second * 25)) << second << ' ' << reverse;
            EXPECT_NEAR(player.GetOSDTime(), begin + second, 1);
        }
        // A click into a gap changes nothing.
        EXPECT_FALSE(player.SetPlaybackTime(begin + 25, false, false));
        EXPECT_TRUE(player.IsPlaybacking());
        // After the refused jump, fresh pictures have to prove that the playback really goes on.
        forgetShown();
        EXPECT_TRUE(waitFor([this] { return shownCount() > 2; }));
    }
}

TEST_F(Playback, ShowsNothingButTheWantedPicture)
{
    // So no second begins with a key picture.
    record(-0.4, 0, 260);
    ASSERT_TRUE(load({{0, 10}}));
    for (const bool reverse : {false, true}) {
        journal.clear();
        ASSERT_TRUE(reverse ? playInReverse(begin + 8) : play());
        ASSERT_TRUE(waitForEvent(Davrel::PlaybackStarted));
        const int halted = halt();
        for (const int second : {7, 3, 4}) {
            // The recording begins 0.4 seconds early, which is ten pictures, so second 7 is
            // picture 185.
            const int wanted = 10 + second * 25;
            forgetShown();
            ASSERT_TRUE(player.SDKFrame(begin + second));
            EXPECT_TRUE(waitFor([=, this] { return std::ranges::count(shown(), wanted) > 0; }));
            // Time for pictures that should not come, such as those decoded on the way to the
            // wanted one.
            QTest::qWait(100);
            // The picture that stood may be drawn once more before it.
            EXPECT_THAT(shown(), AnyOf(ElementsAre(wanted), ElementsAre(halted, wanted))) << reverse;
        }
    }
}

TEST_F(Playback, ShowsAsManyPicturesASecondAsTheUserWants)
{
    constexpr int twoASecond = 6;
    record(0, 0, 50);
    ASSERT_TRUE(load({{0, 2}}));
    ASSERT_TRUE(player.StartSequencePlayback(
        {.startTime = begin, .transcoded = true, .frameRate = twoASecond}, true));
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackEnded));
    // Two a second means 500 ms between pictures, counted from the last one shown. The first at or
    // after 500 ms is 13, at 520; from there it is 26, at 1040, and then 39. Steps counted from
    // the beginning would give 25 and 38 instead.
    EXPECT_THAT(shown(), ElementsAre(0, 13, 26, 39));
}

TEST_F(Playback, ShowsSlowRecordingsAtTheirPace)
{
    takeDrawnPastAway();
    constexpr int distance = 3000;
    record(0, 0, 4, {320, 180}, distance);
    ASSERT_TRUE(load({{0, 10}}));
    for (const bool reverse : {false, true}) {
        journal.clear();
        forgetShown();
        // Speed 2 is four times as fast, so pictures 3 seconds apart follow each other after 750
        // ms.
        ASSERT_TRUE((reverse ? playInReverse(4294967295) : play()) && player.SetSpeedTo(2, true));
        QElapsedTimer timer;
        timer.start();
        ASSERT_TRUE(waitForEvent(Davrel::PlaybackEnded));
        EXPECT_EQ(shown(), reverse ? numbers(3, 0) : numbers(0, 3));
        // The three distances take 2250 ms. Two of them are asked for, since the timer starts a
        // little after the playback.
        EXPECT_GT(timer.elapsed(), 2 * distance / 4) << "nobody can see what flies by";
    }
}

TEST_F(Playback, StepsAndSeeksAtAFewPicturesASecond)
{
    constexpr int oneInFourSeconds = 3;
    record(0, 0, 500);
    ASSERT_TRUE(load({{0, 20}}));
    ASSERT_TRUE(player.StartSequencePlayback(
        {.startTime = begin, .transcoded = true, .frameRate = oneInFourSeconds}, true));
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackStarted) && player.Frame());
    ASSERT_TRUE(waitFor([this] { return shownCount() == 2; }));
    // A step follows the chosen rate, too: four seconds after picture 0 comes picture 100.
    EXPECT_EQ(shown().back(), 100);
    ASSERT_TRUE(player.SDKFrame(begin + 6));
    ASSERT_TRUE(waitFor([this] { return shownCount() == 3; }));
    // A jump does not. Second 6 is picture 150, although that is only two seconds after the last
    // one shown.
    EXPECT_EQ(shown().back(), 150);
}

TEST_F(Playback, StepsOnePictureInEachDirection)
{
    record(0, 0, 250);
    ASSERT_TRUE(load({{0, 10}}));
    ASSERT_TRUE(play(4));
    // Frame() returns before the picture is drawn, so the number is read only once it has changed.
    const auto step = [this] {
        const int before = shown().back();
        EXPECT_TRUE(player.Frame());
        EXPECT_TRUE(player.IsFrame());
        EXPECT_TRUE(waitFor([=, this] { return shown().back() != before; }));
        return shown().back();
    };
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackStarted));
    const int first = halt();
    EXPECT_EQ(step(), first + 1);
    EXPECT_EQ(step(), first + 2);

    forgetShown();
    ASSERT_TRUE(playInReverse(player.GetOSDTime()));
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackStarted, 2));
    // The replay turns round at the picture that stands. If the halt was at 103, the steps led to
    // 105, and 104 comes first, although the time passed in counts whole seconds.
    EXPECT_EQ(shown().front(), first + 1);
    const int back = halt();
    EXPECT_EQ(step(), back - 1);
    EXPECT_EQ(step(), back - 2);
    EXPECT_TRUE(player.Normal());
    EXPECT_FALSE(player.IsFrame());
    // Normal() ends the stepping, and the playback runs on in the direction it had, here
    // backwards.
    EXPECT_TRUE(waitFor([=, this] { return shown().back() < back - 5; }));

    // A step also halts what plays: after the picture that is on its way, and one more.
    EXPECT_TRUE(player.Frame());
    const int count = shownCount();
    QTest::qWait(300);
    EXPECT_LE(shownCount(), count + 2);
}

TEST_F(Playback, KeepsItsPaceAtEverySpeed)
{
    record(0, 0, 1500);
    ASSERT_TRUE(load({{0, 60}}));
    ASSERT_TRUE(play());
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackStarted));
    EXPECT_TRUE(player.Slow());
    EXPECT_EQ(player.GetPlaybackSpeed(), -1);
    for (const int speed : {-2, 0, 2, 3}) {
        ASSERT_TRUE(player.SetSpeedTo(speed, true));
        // Two more pictures have to be drawn after the change, so that the old speed doesn't enter
        // the measurement.
        ASSERT_TRUE(waitFor([=, this, before = shownCount()] { return shownCount() > before + 1; }));
        const int before = shown().back();
        QElapsedTimer timer;
        timer.start();
        QTest::qWait(1000);
        // At 40 ms a picture, a second holds 25. Each step of speed doubles or halves that: 200
        // pictures at speed 3, about 6 at -2.
        const double expected = timer.elapsed() / 40. * std::exp2(speed);
        // A picture of fast playback may lie a little behind.
        EXPECT_NEAR(shown().back() - before, expected, 3 + expected / 5) << speed;
    }
    EXPECT_TRUE(player.SetSpeedTo(9, true));
    // Speeds above 4 are held at 4.
    EXPECT_EQ(player.GetPlaybackSpeed(), 4);
    // One change by Slow(), four in the loop and the last one make six.
    EXPECT_TRUE(waitForEvent(Davrel::PlaybackSpeedChanged, 6));
}

TEST_F(Playback, SlowsDownForTheStretchesThatMatter)
{
    record(0, 0, 1750);
    ASSERT_TRUE(load({{0, 70}}));
    // Second 50 to 51 is the stretch that matters: pictures 1250 to 1274.
    ASSERT_TRUE(withFiles({{50, 51}}, [this](const auto& list) { return player.SetSmartPlayControl(list); }));
    ASSERT_TRUE(player.SetSmartPlayControlMode(true));
    ASSERT_TRUE(load({{0, 70}})) << "more of the same camera, for which all that holds";
    // The first speed is for what lies outside the stretches, the second, half as fast as normal,
    // for what lies within.
    ASSERT_TRUE(play() && player.SetSmartPlayControlSpeed(9, -1));
    // A picture that stood still for as long as the part before it takes at half speed would come too late.
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackEnded));
    const auto shownOf = [pictures = shown()](int first, int last) {
        return std::ranges::count_if(pictures, [=](int number) { return first <= number && number <= last; });
    };
    // Fast playback leaves pictures out, so fewer than one in three may be drawn here. The
    // pictures right at the edges, 1250 and 1275, are not counted on either side.
    EXPECT_LT(shownOf(0, 1249), 1250 / 3);
    EXPECT_EQ(shownOf(1251, 1274), 24) << "each picture within";
    EXPECT_LT(shownOf(1276, 1749), 475 / 3);

    // A camera that is played later has nothing to do with them.
    const auto other = world::World::instance().camera("cam-102");
    // Only the loading of another camera in between makes the player forget the stretches. Then
    // the first one is loaded again.
    const auto first = std::exchange(camera, other.get());
    ASSERT_TRUE(load({{0, 70}}));
    camera = first;
    ASSERT_TRUE(load({{0, 70}}));
    forgetShown();
    ASSERT_TRUE(play(49) && waitFor([this] { return shownCount() > 10; }));
    // Playback begins at picture 1225. At normal speed, the eleventh drawn is about 1235; with
    // fewer than one in three drawn, it would lie beyond 1250.
    EXPECT_LT(shown()[10], 1225 + 25) << "at normal speed";
}

TEST_F(Playback, PausesAndGoesOnWithTheNextPicture)
{
    record(0, 0, 250);
    ASSERT_TRUE(load({{0, 10}}));
    // Nothing is playing yet, so there is nothing to resume.
    EXPECT_FALSE(player.Pause(false));
    ASSERT_TRUE(play(4) && waitForEvent(Davrel::PlaybackStarted));
    EXPECT_TRUE(player.Pause(false));
    // Resuming what is not paused succeeds, but no event is told.
    EXPECT_EQ(journal.count(Davrel::PlaybackResumed), 0);
    const int last = halt();
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackPaused));
    QTest::qWait(200);
    EXPECT_EQ(shown().back(), last);
    EXPECT_FALSE(player.StartClips());

    // What the operator looks at closely while it stands still.
    ASSERT_TRUE(player.SetDisplayRegion(0, 0, 0.5f, 1));
    // With only its left half in view, the standing picture is drawn again and its number reads
    // differently.
    ASSERT_TRUE(waitFor([=, this] { return shown().back() != last; }));
    ASSERT_TRUE(player.SetDisplayRegion(-1, -1, -1, -1));
    // The negative values bring back the whole picture, still the same one.
    ASSERT_TRUE(waitFor([=, this] { return shown().back() == last; }));
    forgetShown();
    ASSERT_TRUE(player.Pause(false));
    ASSERT_TRUE(waitFor([this] { return shownCount() > 0; }));
    // The pause neither skips nor repeats a picture.
    EXPECT_EQ(shown().front(), last + 1);

    ASSERT_TRUE(player.Pause(true) && player.SetPlaybackTime(begin + 2, false, false));
    EXPECT_FALSE(player.IsPause()) << "who goes elsewhere wants to see what happens there";
}

TEST_F(Playback, ForgetsTheZoomWithTheNextFileAndAStop)
{
    record(0, 0, 50);
    // Numbers begin at 0 again in the second file.
    record(2, 0, 50);
    ASSERT_TRUE(load({{0, 2}, {2, 4}}));
    ASSERT_TRUE(play() && waitForEvent(Davrel::PlaybackStarted));
    ASSERT_TRUE(player.SetDisplayRegion(0.5f, 0, 1, 1));
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackEnded));
    const auto pictures = shown();
    // With only the right half in view, the numbers cannot be read correctly. This proves that the
    // zoom was in effect in the first file.
    EXPECT_NE(pictures[40], 40);
    // The last 50 pictures are the whole second file, and each reads correctly again.
    EXPECT_EQ(std::vector(pictures.end() - 50, pictures.end()), numbers(0, 49));

    ASSERT_TRUE(play() && waitForEvent(Davrel::PlaybackStarted, 2));
    ASSERT_TRUE(player.SetDisplayRegion(0.5f, 0, 1, 1));
    player.StopPlayback(false, 4, 0, false);
    // What was drawn with the zoom has to be forgotten, or it would mix with the pictures of the
    // next start.
    forgetShown();
    ASSERT_TRUE(play(1) && waitForEvent(Davrel::PlaybackStarted, 3));
    // What was being drawn during the stop may still come before it.
    EXPECT_THAT(shown(), Contains(25)) << "nor is it kept over a stop";

    // The journal is cleared only after the stop, so that the count of starts begins anew below.
    player.StopPlayback(false, 4, 0, false);
    journal.clear();
    ASSERT_TRUE(play(2) && waitForEvent(Davrel::PlaybackStarted));
    ASSERT_TRUE(player.SetDisplayRegion(0.5f, 0, 1, 1));
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackEnded));
    forgetShown();
    ASSERT_TRUE(play(1) && waitForEvent(Davrel::PlaybackStarted, 2));
    EXPECT_THAT(shown(), Contains(25)) << "or over the end";
}

TEST_F(Playback, TellsWhyItDoesNotPlay)
{
    // Also clears the error, so that a later check cannot pass on one left from before.
    const auto lastError = [] {
        const auto error = Keel::Error::GetLastError();
        Keel::Error::SetLastError({});
        return error;
    };
    EXPECT_FALSE(player.SetParams(surface.winId(), camera, {}));
    EXPECT_EQ(lastError(), (ErrorCode{4, 1626}));
    ASSERT_TRUE(load({{0, 10}}));
    // Second 20 lies outside the ten seconds that are loaded.
    EXPECT_FALSE(play(20));
    EXPECT_EQ(lastError(), (ErrorCode{4, 1626}));
    EXPECT_FALSE(player.OpenSound() || player.Snapshot() || player.StartClips());

    const auto site = world::World::instance().camera("cam-101");
    const auto truncate = [this] {
        const auto film = recordedFiles().back();
        QFile(film.filePath()).resize(film.size() / 4);
    };
    // The troubles add up, so their order counts: the last film is first cut to a quarter, then
    // removed, and at last the device goes. The film before it stays whole.
    const struct
    {
        const char* name;
        std::function<void()> trouble;
        ErrorCode error;
    } cases[] = {
        {"a damaged film", truncate, {54, 16}},
        {"a film that is gone", [this] { QFile::remove(recordedFiles().back().filePath()); }, {4, 1626}},
        {"no device", [&] { site->setOnline(false); }, {50, 7}},
    };
    takeDrawnPastAway();
    record(0, 0, 25);
    record(1, 25, 100);
    for (const auto& [name, trouble, error] : cases) {
        journal.clear();
        trouble();
        ASSERT_TRUE(play()) << name;
        ASSERT_TRUE(waitForEvent(Davrel::PlaybackFailed)) << name;
        const auto end = journal.last(Davrel::PlaybackFailed);
        EXPECT_EQ((ErrorCode{end.errorModule, end.errorCode}), error) << name;
        EXPECT_FALSE(player.IsPlaybacking()) << name;
    }
    // With the device back, the first film lets the playback start, so that this time the device
    // is lost on the way.
    site->setOnline(true);
    journal.clear();
    ASSERT_TRUE(play());
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackStarted));
    site->setOnline(false);
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackFailed));
}

TEST_F(Playback, WaitsForTheKeyOfAnEncryptedRecording)
{
    const auto site = world::World::instance().camera("cam-101");
    record(0, 0, 100);
    world::DeviceAbility encrypting;
    encrypting.streamKey = "Lantern7";
    site->device().setAbility(encrypting);
    ASSERT_TRUE(load({{0, 4}}) && play());
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackKeyRequired));
    // While it waits for the key, the playback counts as running, but draws nothing.
    EXPECT_TRUE(player.IsPlaybacking());
    EXPECT_EQ(shownCount(), 0);
    // Saving the key is enough: the waiting playback starts without another call of play(), and
    // the key is not asked for again.
    site->SaveStreamKey("Lantern7");
    EXPECT_TRUE(waitForEvent(Davrel::PlaybackStarted));
    EXPECT_EQ(journal.count(Davrel::PlaybackKeyRequired), 1);
}
