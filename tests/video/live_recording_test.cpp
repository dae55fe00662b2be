/*
 * Feeds a recording with one drawn picture at chosen times, and checks the events it sends, the
 * files it leaves and what the archive finds for a replay. The times are points of the recording's
 * own clock, often some seconds in the past, and inMs() turns them into the milliseconds of the
 * archive. The computer's clock is read through a function defined here, which can run ahead or be
 * slow. Files and events are finished in the background, so a test calls notifier.wait() or polls
 * before it looks.
 */
#include "VideoTest.h"

#include "host/lib/Salvik/Recording.h"
#include "host/lib/Salvik/WallClock.h"
#include "host/lib/Sorvik/media/VideoReader.h"
#include "host/world/ClientFolder.h"
#include "host/world/recordings/Archive.h"

#include <Keel/Util.h>

#include <sys/time.h>

using namespace std::chrono_literals;
using testing::ElementsAre;
using world::Archive;

namespace
{

std::atomic<int> secondsAhead = 0;
/** How long the next look at the clock takes. */
std::atomic<std::chrono::milliseconds> heldUp = 0ms;

} // namespace

/** Stands before that of the C library, so that tests can set the computer's clock. */
extern "C" int gettimeofday(timeval* time, void*) noexcept
{
    timespec now = {};
    // Asks through another function of the C library, so this one doesn't call itself.
    clock_gettime(CLOCK_REALTIME, &now);
    *time = {now.tv_sec + secondsAhead, now.tv_nsec / 1000};
    // The time is read before the pause, so the caller gets one that is already old. The exchange
    // lets just one call be slow.
    std::this_thread::sleep_for(heldUp.exchange(0ms));
    return 0;
}

/** Records pictures whose times are chosen. */
class LiveRecording : public VideoTest
{
protected:
    using Clock = Salvik::Recording::Clock;

    LiveRecording()
    {
        notifier.add(&listener);
        // An ASSERT can't stand in a constructor, because it returns.
        EXPECT_TRUE(recording.start(folder.path().toStdString(), "Bridge Road"));
    }
    ~LiveRecording() override
    {
        // Outlives the fixture, so it would shift the clock of the next test. Below, the listener
        // is removed only after the outstanding events have reached it.
        secondsAhead = 0;
        recording.stop();
        recording.endFile();
        notifier.wait();
        notifier.remove(&listener);
    }

    void add(Clock::time_point time) { recording.add(picture, {}, time); }
    static std::int64_t inMs(Clock::time_point time)
    {
        return Salvik::steadyClockZero() +
               std::chrono::round<std::chrono::milliseconds>(time.time_since_epoch()).count();
    }
    /** What a replay shows at a moment. */
    static std::optional<world::Film> keptAt(std::int64_t ms)
    {
        const std::atomic<bool> never = false;
        // The flag for giving up stays false. A drawn film doesn't count, since the archive can
        // make one for a time that was never recorded.
        const auto film = Archive::instance().film("test-camera", ms, never);
        return film && !film->drawn ? film : std::nullopt;
    }
    /** How many recordings a search finds. */
    static std::size_t listedFrom(Clock::time_point time)
    {
        // The division drops the milliseconds, so the search begins at or before the given time:
        // 5400 ms becomes second 5, and the search goes to 65.
        const auto second = inMs(time) / 1000;
        return Archive::instance().find("test-camera", {second, second + 60}).size();
    }
    /** When its pictures were taken, in milliseconds from a moment. */
    static std::vector<int> picturesOf(const world::Film& film, std::int64_t from)
    {
        std::vector<int> times;
        const std::atomic<bool> never = false;
        const auto reader = Sorvik::VideoReader::open(film.path, never);
        while (const auto frame = reader ? reader->read() : nullptr)
            times.push_back(int(film.start - from + std::lround(reader->secondsOf(frame) * 1000)));
        return times;
    }

    const Sorvik::Frame picture = drawFrame({320, 180}, [](QPainter&) {});
    Salvik::Notifier notifier;
    // Stays below the notifier, which it is given and which has to exist first.
    Salvik::Recording recording{notifier, "test-camera"};
};

TEST_F(LiveRecording, HasEachPictureUpToTheStopAtItsTime)
{
    // However little the last picture was late, there may be more from before the stop.
    const auto first = Clock::now() - 2s;
    for (const auto time : {0ms, 1800ms}) add(first + time);
    recording.stop();
    EXPECT_FALSE(recording.isRunning());
    // The recording began two seconds ago, so this picture is from about 100 ms before the stop
    // and still belongs in the file, although it comes after it. The next one is later than the
    // stop. It isn't kept, and the file is finished without a call of endFile().
    add(first + 1900ms);
    add(Clock::now());
    notifier.wait();
    EXPECT_THAT(listener.events(),
                ElementsAre(Salvik::RecordStarted, Salvik::RecordStopped, Salvik::RecordFileFinished));
    const auto film = keptAt(inMs(first + 1020ms));
    ASSERT_TRUE(film);
    const auto times = picturesOf(*film, inMs(first));
    constexpr int expected[] = {0, 1800, 1900};
    ASSERT_EQ(times.size(), std::size(expected));
    for (int i = 0; i < 3; ++i) EXPECT_NEAR(times[i], expected[i], 5);
}

TEST_F(LiveRecording, GoesOnInAnotherFileWhenTheClockIsSet)
{
    const auto first = Clock::now();
    add(first);
    // The pictures are a second apart while the clock jumps by an hour. One file can't tell both
    // times correctly, so a second one has to begin with the second picture.
    secondsAhead = 3600;
    add(first + 1s);
    EXPECT_TRUE(recording.isRunning());
    recording.endFile();
    notifier.wait();
    ASSERT_EQ(listener.count(Salvik::RecordFileFinished), 2);
    const auto film = keptAt(inMs(first + 1020ms));
    ASSERT_TRUE(film);
    EXPECT_NEAR(double(film->start), double(inMs(first + 1s)), 5);
}

TEST_F(LiveRecording, HasItsTimeAlsoWhenTheComputerIsBusyAsItBegins)
{
    const auto first = Clock::now();
    // Set after "first" was taken, so the delay hits the recording when it looks at the clock. The
    // 100 ms must not show up in the start of the film.
    heldUp = 100ms;
    add(first);
    recording.endFile();
    notifier.wait();
    const auto film = keptAt(inMs(first + 20ms));
    ASSERT_TRUE(film);
    EXPECT_NEAR(double(film->start), double(inMs(first)), 5);
}

TEST_F(LiveRecording, LeavesAFileForEachStart)
{
    add(Clock::now());
    recording.stop();
    // The same folder and name again, at nearly the same time: the new file must not replace the
    // first.
    ASSERT_TRUE(recording.start(folder.path().toStdString(), "Bridge Road"));
    add(Clock::now());
    recording.endFile();
    notifier.wait();
    EXPECT_EQ(listener.count(Salvik::RecordFileFinished), 2);
}

TEST_F(LiveRecording, TakesNoRoomOnAFullDriveOnceItIsDeleted)
{
    const auto first = Clock::now();
    add(first);
    recording.stop();
    recording.endFile();
    notifier.wait();
    // 2 GiB. The film survives the first makeRoom(); once its file has been removed, the second
    // has to make the archive forget it as well.
    Keel::DiskDriveUtil::SimulateFreeSpace(std::uint64_t{2} << 30);
    Archive::instance().makeRoom();
    EXPECT_TRUE(keptAt(inMs(first + 10ms)));
    EXPECT_TRUE(QFile::remove(QString::fromStdString(listener.last(Salvik::RecordFileFinished).text)));
    Archive::instance().makeRoom();
    EXPECT_FALSE(keptAt(inMs(first + 10ms)));
    // Not part of the fixture, so it has to be undone here.
    Keel::DiskDriveUtil::SimulateFreeSpace({});
}

TEST_F(LiveRecording, TellsThatItsNextFileCannotBeMade)
{
    add(Clock::now());
    recording.endFile();
    notifier.wait();
    ASSERT_TRUE(folder.remove());
    // A file at the path of the folder keeps the folder from being made again. Since endFile()
    // closed the first file, the next picture needs a new one and fails.
    QFile inItsPlace(folder.path());
    ASSERT_TRUE(inItsPlace.open(QIODevice::WriteOnly));
    add(Clock::now());
    notifier.wait();
    EXPECT_FALSE(recording.isRunning());
    EXPECT_NE(listener.last(Salvik::RecordFileFinished).errorCode, 0);
    inItsPlace.remove();
}

TEST_F(LiveRecording, TellsThatNoPictureCame)
{
    recording.stop();
    notifier.wait();
    EXPECT_EQ(listener.last(Salvik::RecordFileFinished).errorCode, 1625);
    // No picture also means no empty file left behind.
    EXPECT_TRUE(QDir(folder.path()).entryList({"*.mp4"}).isEmpty());
}

TEST_F(LiveRecording, IsShownByReplaysWhileItGoesOn)
{
    // A drawn street has a past anyway.
    camera->change([](auto& settings) { settings.source = "rtsp://10.20.1.1/live"; });
    // The pictures wait for sound that doesn't come, and reach the file late.
    recording.setSound(true);
    const auto first = Clock::now() - 25s;
    // 250 pictures at 40 ms cover the first 10 seconds. The 25 below begin at 22 seconds and end
    // before 23, so there are 12 seconds without a picture, and all lie in the past.
    for (int i = 0; i < 250; ++i) recording.addLate(picture, {}, first + i * 40ms);
    // For a while, the camera had nothing new to show.
    for (int i = 0; i < 25; ++i) recording.addLate(picture, {}, first + 22s + i * 40ms);
    ASSERT_TRUE(waitFor([&] { return keptAt(inMs(first + 8s)).has_value(); }));
    const auto film = keptAt(inMs(first + 8s));
    // Counted from the end of the span, the last picture is at 0 or later: the film promises no
    // more than its file holds.
    EXPECT_GE(picturesOf(*film, film->span.end).back(), 0);
    EXPECT_EQ(listedFrom(first), 1u);
    recording.endFile();
    notifier.wait();
    const auto whole = keptAt(inMs(first + 8s));
    ASSERT_TRUE(whole);
    // While the recording goes on, replays are given another file than the finished one, and it
    // may end earlier. A search must still list the recording once.
    EXPECT_NE(whole->path, film->path);
    EXPECT_GT(whole->span.end, film->span.end);
    EXPECT_EQ(listedFrom(first), 1u);
}

TEST_F(LiveRecording, IsListedOnceWhileTwoPanesRecord)
{
    camera->change([](auto& settings) { settings.source = "rtsp://10.20.1.1/live"; });
    const auto first = Clock::now() - 12s;
    add(first);
    Salvik::Recording other(notifier, "test-camera");
    ASSERT_TRUE(other.start(folder.path().toStdString(), "Bridge Road"));
    for (int i = 1; i < 12; ++i) other.addLate(picture, {}, first + i * 1s);
    // Tells by its start which recording is shown. They begin a second apart, so 500 ms can't
    // confuse them.
    const auto shows = [&](Clock::time_point begin) {
        const auto film = keptAt(inMs(first + 5s));
        return film && std::abs(film->start - inMs(begin)) < 500;
    };
    ASSERT_TRUE(waitFor([&] { return shows(first + 1s); }));
    // Until now this recording held one picture, and only the other one reached second 5. From
    // here both do, and the one that began earlier is to be shown.
    for (int i = 1; i < 10; ++i) recording.addLate(picture, {}, first + i * 1s);
    ASSERT_TRUE(waitFor([&] { return shows(first); }));
    EXPECT_EQ(listedFrom(first), 1u);
    other.stop();
    other.endFile();
    notifier.wait();
    EXPECT_TRUE(shows(first)) << "the other one has ended";
}

TEST_F(LiveRecording, IsKeptForReplaysAlsoWhenTheClientIsKilled)
{
    const auto first = Clock::now() - 4s;
    for (int i = 0; i < 100; ++i) {
        recording.addLate(picture, {}, first + i * 40ms);
    }
    // What the next client would find now.
    const QString path = QDir(folder.path()).entryInfoList({"*.mp4"}).value(0).filePath();
    // Something has to have reached the file before it is copied, as a killed client would leave
    // it.
    ASSERT_TRUE(waitFor([&] { return QFileInfo(path).size() > 2000; }));
    const QDir client(world::clientFolder());
    QFile note(client.filePath(client.entryList({"unfinished-recordings-*"}).value(0)));
    ASSERT_TRUE(note.open(QIODevice::ReadOnly));
    // The note has a line for each recording, with its origin, a tab and the path. The last line
    // belongs to this one.
    const QByteArray origin = note.readAll().split('\n').last().split('\t').first();
    QFile left(client.filePath("unfinished-recordings-0.txt"));
    ASSERT_TRUE(left.open(QIODevice::WriteOnly));
    // Both the origin from the note and a plain camera id have to be understood.
    for (const QByteArray& from : {origin, QByteArray("test-camera")}) {
        // The length of the note so far makes the names differ: 0 for the first copy, more for the
        // second.
        const QString copy = folder.filePath("left-" + QString::number(left.size()) + ".mp4");
        ASSERT_TRUE(QFile::copy(path, copy));
        left.write('\n' + from + '\t' + copy.toUtf8());
        left.flush();
    }
    left.close();
    // Starting again is what picks up the recordings listed in the notes.
    Salvik::InitSalvik(nullptr, &localData);
    const auto film = keptAt(inMs(first + 1s));
    ASSERT_TRUE(film);
    const auto times = picturesOf(*film, inMs(first));
    // More than a second of the four, since the end may not have been written yet.
    EXPECT_GT(times.size(), 25);
    EXPECT_NEAR(times[0], 0, 5);
    // The last picture lasts 40 ms, so the film has to end about that much after it began.
    EXPECT_NEAR(double(film->span.end - inMs(first)), times.back() + 40, 50);
}
