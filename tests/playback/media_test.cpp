/*
 * Checks what a playback yields besides moving pictures: snapshots, clips with their sound and
 * times, and the temperatures of a thermal camera. A test records numbered pictures, plays them,
 * waits for an event in the journal and reads the numbers back from the files that were made, so
 * that a lost or doubled picture shows. Trouble is brought in from outside, such as a full disk or
 * a device that is gone. For a disk that hangs, a write() defined here shares a mutex with the
 * test that holds it.
 */
#include "Microphone.h"
#include "PlaybackTest.h"
#include "SmallFiles.h"
#include "host/lib/Davrel/playing/Clip.h"

#include <Davrel/Downloader.h>
#include <Keel/Error.h>
#include <Sorvik/PlayLocalFile.h>

#include <future>

#include <sys/stat.h>
#include <sys/syscall.h>
#include <unistd.h>

using namespace testing;
using Keel::Error::ErrorCode;

namespace
{

/** While a test holds it, the disk takes nothing from other threads. */
std::mutex disk;

} // namespace

/** Stands before that of the C library. */
extern "C" ssize_t write(int file, const void* data, std::size_t size)
{
    // The main thread, where gettid() equals getpid(), passes even while it holds the mutex, which
    // it could not lock twice. Pipes and sockets pass as well. The guard lives no longer than the
    // if, so the mutex is a gate before the write, and the writes themselves may overlap.
    struct stat about = {};
    if (gettid() != getpid() && fstat(file, &about) == 0 && S_ISREG(about.st_mode))
        const std::lock_guard wait(disk);
    // A plain call of write() would end up in this very function again. The failure still reaches
    // the caller in the usual way, as -1 with errno set.
    return syscall(SYS_write, file, data, size);
}

TEST_F(Playback, TakesPicturesOfWhatIsShown)
{
    // Pictures number 0 to 249, at 25 a second: the ten seconds that are loaded below.
    record(0, 0, 250);
    // The slashes must not end up as folders in the file's name. In UTF-8, the part before the x's
    // takes 21 bytes and the whole name 81, so it has to be cut to fit the 64 bytes checked below.
    world::World::instance().camera("cam-101")->change(
        [](auto& settings) { settings.name = "Überführung/Süd \\ " + std::string(60, 'x'); });
    ASSERT_TRUE(load({{0, 10}}));
    ASSERT_TRUE(play() && waitForEvent(Davrel::PlaybackStarted));
    // Both snapshots are compared with one number, so the playback has to stand still before the
    // first of them.
    const int last = halt();
    ASSERT_TRUE(player.Snapshot() && player.SnapshowByType(Sorvik::SnapshotType::Bmp));
    for (const char* pattern : {"*.jpg", "*.bmp"}) {
        ASSERT_EQ(files(pattern).size(), 1) << pattern;
        EXPECT_LE(files(pattern)[0].toUtf8().size(), 64);
        const QImage picture(folder.filePath(files(pattern)[0]));
        EXPECT_EQ(numbered::read(picture), last);
        const QDateTime time = QDateTime::fromSecsSinceEpoch(player.GetOSDTime());
        EXPECT_TRUE(files(pattern)[0].contains(time.toString("_yyyyMMddhhmmss"))) << "not when it was taken";
    }
    // The BMP was taken after the JPEG, so its path is the one that is remembered.
    EXPECT_EQ(player.GetLastSnapshotPath(), folder.filePath(files("*.bmp")[0]).toStdString());

    world::World::instance().session.setDiskFull(true);
    EXPECT_FALSE(player.Snapshot());
    EXPECT_EQ(Keel::Error::GetLastError(), (ErrorCode{4, 112}));
}

// Three ways of writing a picture have to fail here: from a film played from disk, from the player
// and by download. None may leave a file behind, not even a part of one.
TEST_F(Playback, KeepsNoTornPicture)
{
    record(0, 0, 100);
    ASSERT_TRUE(load({{0, 4}}));
    ASSERT_TRUE(play() && waitForEvent(Davrel::PlaybackStarted) && player.Pause(true));
    Davrel::CPictureDownloader download;
    Davrel::PictureDownloadParam wanted;
    wanted.saveFolder = folder.path().toStdString();
    wanted.pictures.emplace_back("cam-101@" + std::to_string(begin + 1), 0);
    const auto film = recordedFiles().back().filePath().toStdString();
    Sorvik::CPlayLocalFile recording;
    // The film is opened and the player already paused before the limit below begins, so what
    // fails afterwards is the writing of the pictures.
    ASSERT_TRUE(recording.StartPlay(film, 0, {}));
    const SmallFiles small(1000);
    EXPECT_FALSE(recording.SnapshotByCBFunc(folder.filePath("cover.jpg").toStdString(), {}));
    EXPECT_FALSE(player.Snapshot());
    EXPECT_EQ(Keel::Error::GetLastError(), (ErrorCode{4, 1604}));
    // The download also ends when its picture fails. Its position, which stays below 100, tells
    // that apart from success.
    ASSERT_TRUE(download.StartDownload(wanted) && waitFor([&] { return !download.IsDownload(); }));
    EXPECT_LT(download.GetTotalDownloadPos(), 100u);
    EXPECT_EQ(files("*"), QStringList());
}

TEST_F(Playback, TellsWhenAClipCannotBeWritten)
{
    // Longer than the test waits: the user hears of it at once, not at the end.
    record(0, 0, 500, {320, 180}, 200);
    // The 500 pictures lie 200 ms apart, which makes the 100 seconds that are loaded.
    ASSERT_TRUE(load({{0, 100}}) && play() && waitForEvent(Davrel::PlaybackStarted) && player.StartClips());
    {
        // The limit begins after StartClips() has succeeded, so the failure has to come from a
        // clip that is already running.
        const SmallFiles small(1000);
        // The result can be ignored: the count below fails without the event, and also if it is
        // told twice.
        waitForEvent(Davrel::ClipFailed);
    }
    ASSERT_EQ(journal.count(Davrel::ClipFailed), 1);
    const auto failure = journal.last(Davrel::ClipFailed);
    EXPECT_EQ((ErrorCode{failure.errorModule, failure.errorCode}), (ErrorCode{4, 1604}));
}

TEST_F(Playback, AClipThatFallsBehindHasEveryPictureAllTheSame)
{
    // One a second, so that the clip's times tell which was the last.
    std::vector<Davrel::Picture> pictures;
    for (int number = 0; number < 200; ++number)
        pictures.push_back({numbered::picture(number, {320, 180}), number * 1000, 0, 0, {}});
    // The clip is driven directly here, without a player, so that the test sets the pace at which
    // pictures arrive.
    Davrel::PlaybackNotifier notifier;
    notifier.add(&journal);
    Davrel::Clip clip(notifier);
    ASSERT_TRUE(clip.start({}, "clip", pictures[0]));
    std::atomic<int> shown = 0;
    std::thread replay([&] {
        // Faster than they can be encoded.
        for (const auto& picture : pictures) clip.add(picture, false), ++shown;
    });
    // An ASSERT would leave the test with the thread still joinable, and its destructor would then
    // end the program.
    EXPECT_TRUE(waitFor([&] { return shown > 30; }));
    // The stop falls in the middle of the replay, so the thread goes on calling add() on a clip
    // that has been stopped.
    clip.stop();
    replay.join();
    // The clip's file is made on after stop(), so the journal can be asked only when this returns.
    clip.wait();
    const auto saved = journal.last(Davrel::ClipSaved).file;
    EXPECT_GT(saved.endTime, 30);
    // The end time lies one second after the last picture: with an end of 41, the film holds
    // pictures 0 to 40. Picture 0 went both to start() and to add(), but may be there just once.
    EXPECT_EQ(numbered::readFilm(saved.filePath), numbers(0, int(saved.endTime) - 1));
}

TEST_F(Playback, AClipCanBeStoppedWhileItsDiskHangs)
{
    Davrel::PlaybackNotifier notifier;
    Davrel::Clip clip(notifier);
    const auto frame = numbered::picture(0, {320, 180});
    ASSERT_TRUE(clip.start({}, "clip", {frame, 0, 0, 0, {}}));
    // Taken only after the start, which may write to the file itself. From here on, other threads
    // wait in write() above.
    std::unique_lock hangs(disk);
    std::atomic<int> shown = 0;
    auto replay = std::async(std::launch::async, [&] {
        while (clip.isRunning()) clip.add({frame, shown++ * 1000, 0, 0, {}}, false);
    });
    EXPECT_TRUE(waitFor([&] { return shown > 12; }));
    QTest::qWait(100); // by now it waits for the file
    // Runs in a thread of its own, so that a stop that hangs fails the test instead of blocking
    // it.
    auto stop = std::async(std::launch::async, [&] { clip.stop(); });
    const auto ends = [](const auto& work) {
        return waitFor([&] { return work.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
    };
    EXPECT_TRUE(ends(stop));
    EXPECT_TRUE(ends(replay)) << "it goes on without the clip";
    // The futures wait for their threads when they are destroyed, and that happens before the
    // lock's own destructor. Without this line, a thread still stuck in write() would never get
    // free.
    hangs.unlock();
}

TEST_F(Playback, MakesAWholeFileOfAClipHoweverThePlaybackEnds)
{
    record(0, 0, 100);
    // Each way to end a clip runs in turn. The full disk comes last, as it is lifted only after
    // the loop, while the camera is brought back after every turn.
    const struct
    {
        const char* name;
        std::function<void()> end;
    } cases[] = {
        {"stopped clip", [this] { player.StopClips(); }},
        {"stopped playback", [this] { player.StopPlayback(false, 4, 0, false); }},
        {"end of the recording", [this] { waitForEvent(Davrel::PlaybackEnded); }},
        {"device gone", [] { world::World::instance().camera("cam-101")->setOnline(false); }},
        {"full disk", [] { world::World::instance().session.setDiskFull(true); }},
    };
    auto& config = world::LocalData::instance().video;
    auto video = config.settings();
    for (const auto& [name, end] : cases) {
        journal.clear();
        // Every other one becomes an AVI file.
        const bool avi = video.recordFormat == vexacore::IVideoSystemConfig::Mp4;
        video.recordFormat = avi ? vexacore::IVideoSystemConfig::Avi : vexacore::IVideoSystemConfig::Mp4;
        config.set(video);
        ASSERT_TRUE(load({{0, 4}}));
        ASSERT_TRUE(play() && waitForEvent(Davrel::PlaybackStarted)) << name;
        // Two fresh pictures have to be drawn first, so that shown().back() is one of this turn.
        forgetShown();
        ASSERT_TRUE(waitFor([this] { return shownCount() > 1; }));
        // The pictures go on while the clip's file is made.
        const int shownBefore = shown().back();
        ASSERT_TRUE(player.StartClips()) << name;
        // Together with the number before, this brackets the start. With 12 before and 14 after,
        // the film has to begin at 15 or earlier, and its cover lies between 12 and the film's
        // first picture.
        const int shownAfter = shown().back();
        EXPECT_TRUE(player.IsClips());
        // More than ten further pictures are drawn, but just nine are asked of the film, as the
        // last ones may not have reached it when the end comes.
        ASSERT_TRUE(waitFor([this, before = shownCount()] { return shownCount() > before + 10; }));
        end();
        ASSERT_TRUE(waitForEvent(Davrel::ClipSaved)) << name;
        // The comparison yields 1 for the full disk and 0 for the others. Even there, ClipSaved
        // has to come, for the part that was written.
        EXPECT_EQ(journal.count(Davrel::ClipFailed), name == std::string("full disk")) << name;
        EXPECT_FALSE(player.IsClips());
        const auto clip = journal.last(Davrel::ClipSaved).file;
        const auto pictures = numbered::readFilm(clip.filePath);
        ASSERT_GT(pictures.size(), 8u) << name;
        EXPECT_EQ(pictures, numbers(pictures.front(), pictures.back())) << name;
        EXPECT_EQ(clip.begTime, begin);
        EXPECT_LE(pictures.front(), shownAfter + 1) << name;
        const QImage cover(QString::fromStdString(clip.savePath));
        ASSERT_FALSE(cover.isNull()) << name;
        EXPECT_THAT(numbered::read(cover), AllOf(Ge(shownBefore), Le(pictures.front()))) << name;
        EXPECT_EQ(files("*.avi").size(), avi);
        // For an AVI file this waits until no MP4 file is left; for an MP4 file, until there is
        // exactly one.
        EXPECT_TRUE(waitFor([&] { return files("*.mp4").size() == !avi; })) << name;
        // The counts of files above hold only if every turn begins with an empty folder.
        for (const QString& file : files("*.*")) QFile::remove(folder.filePath(file));
        world::World::instance().camera("cam-101")->setOnline(true);
    }
    world::World::instance().session.setDiskFull(false);
}

TEST_F(Playback, AClipGoesStraightOnWhereThePlaybackJumps)
{
    record(0, 0, 1500);
    ASSERT_TRUE(load({{0, 60}}) && play() && waitForEvent(Davrel::PlaybackStarted));
    ASSERT_TRUE(player.StartClips());
    ASSERT_TRUE(waitFor([this, before = shownCount()] { return shownCount() > before + 1; }));
    // Jumps from the first second or so to the fiftieth while the clip is running.
    ASSERT_TRUE(player.SetPlaybackTime(begin + 50, false, false));
    ASSERT_TRUE(waitForEvent(Davrel::PlaybackRunning));
    player.StopClips();
    ASSERT_TRUE(waitForEvent(Davrel::ClipSaved));
    const std::atomic<bool> never = false;
    const auto clip = Sorvik::VideoReader::open(journal.last(Davrel::ClipSaved).file.filePath, never);
    ASSERT_TRUE(clip);
    // Ends as the time of the last picture. If the jump were part of the clip, this would be about
    // 50 seconds instead of less than 10.
    double length = 0;
    while (const auto frame = clip->read()) length = clip->secondsOf(frame);
    EXPECT_LT(length, 10);
}

TEST_F(Playback, AClipLastsAsLongAsItsPictures)
{
    takeDrawnPastAway();
    constexpr int distance = 4000;
    // Six pictures at 0, 4, 8 and so on up to 20 seconds, so the last one lies within the 21 that
    // are loaded.
    record(0, 0, 6, {320, 180}, distance);
    ASSERT_TRUE(load({{0, 21}}) && play() && waitForEvent(Davrel::PlaybackStarted));
    // Speed 4 means sixteen times as fast. The clip is not stopped but ends with the playback, and
    // its times must still be those of the recording: picture 3 comes 12 seconds after picture 0.
    ASSERT_TRUE(player.StartClips() && player.SetSpeedTo(4, true) && waitForEvent(Davrel::ClipSaved));
    const std::atomic<bool> never = false;
    const auto clip = Sorvik::VideoReader::open(journal.last(Davrel::ClipSaved).file.filePath, never);
    ASSERT_TRUE(clip);
    int first = -1;
    while (const auto frame = clip->read()) {
        const int number = numbered::read(Sorvik::toImage(frame));
        if (first < 0) first = number;
        EXPECT_NEAR(clip->secondsOf(frame) * 1000, (number - first) * distance, 1);
    }
    EXPECT_LE(first, 1);
}

TEST_F(Playback, AConversionHoldsNoNotificationUp)
{
    /** Pauses as soon as the clip has been stopped. */
    struct Pausing : Davrel::CPlaybackObserver
    {
        explicit Pausing(Davrel::CPlaybackCamera& player) : player(player) { player.RegisterObserver(this); }
        ~Pausing() override { player.AsyncUnregisterObserver(this); }
        void NotifyPlayback(const Param& param) override
        {
            if (param.eventType != Davrel::ClipStopped) return;
            // By then, the work on the clip is waiting, too.
            QThread::msleep(100);
            // Called from within a notification, so the player must not hold anything there that
            // Pause() needs.
            player.Pause(true);
        }
        Davrel::CPlaybackCamera& player;
    } pausing(player);
    auto video = world::LocalData::instance().video.settings();
    // An AVI clip has to be converted after its stop, and that is the long work which must not
    // delay other events.
    video.recordFormat = vexacore::IVideoSystemConfig::Avi;
    world::LocalData::instance().video.set(video);
    record(0, 0, 100);
    ASSERT_TRUE(load({{0, 4}}) && play() && waitForEvent(Davrel::PlaybackStarted) && player.StartClips());
    ASSERT_TRUE(waitFor([this] { return shownCount() > 10; }));
    journal.clear();
    player.StopClips();
    ASSERT_TRUE(waitForEvent(Davrel::ClipSaved));
    // The pause is asked for only after the clip's work is waiting, yet it has to be told before
    // the clip is saved.
    EXPECT_THAT(journal.events(),
                ElementsAre(Davrel::ClipStopped, Davrel::PlaybackPaused, Davrel::ClipSaved));
}

TEST_F(Playback, AClipThatAKillCutsShortIsListed)
{
    record(0, 0, 1500);
    ASSERT_TRUE(load({{0, 60}}) && play() && waitForEvent(Davrel::PlaybackStarted));
    ASSERT_TRUE(player.StartClips());
    const std::string clip = folder.filePath(files("*.mp4").value(0)).toStdString();
    Sorvik::CPlayLocalFile film;
    // The clip is still being written. That it can be opened already is what makes it worth
    // listing after a kill.
    ASSERT_TRUE(waitFor([&] { return film.StartPlay(clip, 0, {}); }));

    // The next start finds this program's note where one that was killed would have left it.
    const QDir client(qEnvironmentVariable("PANEL_DATA"));
    QFile note(client.filePath(client.entryList({"unfinished-recordings-*"}).value(0)));
    ASSERT_TRUE(note.copy(client.filePath("unfinished-recordings.txt")));
    // With this program's own note emptied, the copy is the one that still names the clip.
    ASSERT_TRUE(note.resize(0));
    Salvik::InitSalvik(nullptr, &localData);
    EXPECT_EQ(localData.GetLocalFile()->GetFileInfo(clip).elementName, camera->GetElementName());
}

TEST_F(Playback, ReportsAClipThatEndsWithItsPane)
{
    record(0, 0, 100);
    auto pane = std::make_unique<Davrel::CPlaybackCamera>();
    PlaybackJournal heard;
    pane->RegisterObserver(&heard);
    Davrel::CPlaybackFile file(0, "", 1, begin, begin + 4, 0);
    ASSERT_TRUE(pane->SetParams(surface.winId(), camera, {&file}) && pane->StartSequencePlayback({}, true));
    // StartClips() is tried again until it succeeds, as the first tries may come too early.
    ASSERT_TRUE(waitFor([&] { return heard.count(Davrel::PlaybackStarted) && pane->StartClips(); }));
    QTest::qWait(300);
    pane->StopPlayback(false, 4, 0, false);
    // Nothing waits for the clip after this, so it must have been reported by now. The observer
    // also has to be gone before heard is destroyed, which happens before the pane goes.
    pane->AsyncUnregisterObserver(&heard);
    EXPECT_EQ(heard.count(Davrel::ClipSaved), 1);
    EXPECT_EQ(heard.events().back(), Davrel::PlaybackStopped);

    const std::atomic<bool> never = false;
    const auto clip = Sorvik::VideoReader::open(heard.last(Davrel::ClipSaved).file.filePath, never);
    ASSERT_TRUE(clip && clip->hasSound());
    // Reads through all pictures, so that the sound of the whole clip can be taken afterwards.
    while (clip->read()) {
    }
    EXPECT_GT(Sorvik::levelOf(clip->takeSound(4)), 20);
}

TEST_F(Playback, IsHeardAtNormalSpeedOnly)
{
    record(0, 0, 250);
    Microphone microphone;
    std::atomic<float> level = 0;
    player.RegisterAudioDBCBFun([](float now, void* user) { *static_cast<std::atomic<float>*>(user) = now; },
                                &level);
    ASSERT_TRUE(load({{0, 10}}) && play() && waitForEvent(Davrel::PlaybackStarted));
    player.SetVolume(0xffff);
    ASSERT_TRUE(player.OpenSound());
    Sorvik::Samples heard;
    // Collects until there is more than one second of sound.
    ASSERT_TRUE(waitFor([&] {
        const auto more = microphone.take();
        heard.insert(heard.end(), more.begin(), more.end());
        return heard.size() > Sorvik::sampleRate;
    }));
    // The hum is a constant of 4000.
    EXPECT_GT(level, 30);
    player.SetSpeedTo(1, true);
    QTest::qWait(200);
    // Throws away what was still on its way when the speed changed. Only what comes in the next
    // 200 ms counts.
    microphone.take();
    QTest::qWait(200);
    EXPECT_TRUE(microphone.take().empty());
    // The callback writes to level, which ends with this test.
    player.RegisterAudioDBCBFun(nullptr, nullptr);
    player.StopPlayback(false, 4, 0, false);
    player.AsyncUnregisterObserver(&journal);
    EXPECT_EQ(journal.count(Davrel::PlaybackSoundClosed), 1);
}

TEST_F(Playback, MeasuresTemperaturesOfThermalCameras)
{
    EXPECT_FALSE(load({{0, 10}}) && player.OpenShowRegion());
    camera = world::World::instance().camera("cam-302").get();
    ASSERT_TRUE(load({{0, 10}}) && player.OpenShowRegion());
    std::atomic<int> length = 0;
    player.ReisterPlaybackThermometricDataFun(
        0,
        [](int, const Davrel::AdditionDataInfo* data, void* user) {
            *static_cast<std::atomic<int>*>(user) = data->length;
        },
        &length);
    ASSERT_TRUE(play());
    EXPECT_TRUE(waitFor([&] { return length == 8540; }));
    // As above, the callback must be gone before length is.
    player.ReisterPlaybackThermometricDataFun(0, nullptr, nullptr);
    Sorvik::TemperatureData data;
    ASSERT_TRUE(player.GetTemperatureData(data, 320, 180, 0.5f, 0.5f));
    EXPECT_FLOAT_EQ(data.current, 25);
}
