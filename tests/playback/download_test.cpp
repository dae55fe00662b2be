/*
 * Tests of the downloads that save what a camera's device has recorded. Recordings with numbered
 * pictures go into the archive, a downloader saves a span of them in the temporary folder, and the
 * test reads the result back and compares numbers, files and events. The work goes on beside the
 * test's thread, so the tests wait for its end before they compare. Besides whole spans they cover
 * stops and failures, going on with an interrupted download, joining the sound of a microphone,
 * files with nothing but sound, pictures, and the videos of tasks.
 */
#include "AnalysisTask.h"
#include "AudioInput.h"
#include "Microphone.h"
#include "PlaybackTest.h"

#include "host/lib/Davrel/downloading/Recombination.h"
#include "host/lib/Sorvik/media/FilmCopy.h"
#include "host/lib/Sorvik/media/Remuxer.h"

#include <Davrel/Downloader.h>
#include <Keel/Error.h>

using namespace testing;
using Keel::Error::ErrorCode;

namespace
{

struct DownloadJournal : Journal<Davrel::CDownloaderObserver, Davrel::CDownloaderObserver::Param>
{
    void UpdateDownloadState(const Davrel::CDownloaderObserver::Param& param) override { write(param); }
    /** Without the progress in between. */
    std::vector<int> turns() const
    {
        // How often progress is told depends on the speed of the machine, so exact lists of events
        // can be compared only without it.
        auto list = events();
        std::erase(list, Davrel::DownloadProgress);
        return list;
    }
};

/** A user who stops the download at that moment. */
class StopAt : Davrel::CDownloaderObserver
{
public:
    StopAt(Davrel::CBaseDownloader& downloader, int event) : downloader(downloader), event(event)
    {
        downloader.RegisterObserver(this);
    }
    // In the tests the downloader outlives this object and would otherwise go on telling an
    // observer that is gone.
    ~StopAt() override { downloader.SyncUnregisterObserver(this); }

private:
    void UpdateDownloadState(const Param& param) override
    {
        // This is called from within the notice itself, so the stop falls on exactly this event.
        // From the test's thread it would come at some later moment.
        if (param.eventType == event) downloader.StopDownload(false, 4, 0);
    }

    Davrel::CBaseDownloader& downloader;
    const int event;
};

// The fixture with a downloader that saves MP4 films of its camera. The journal hears of this one
// downloader; tests that make others have to watch those by themselves.
class Downloads : public Playback
{
protected:
    Downloads()
    {
        downloader.RegisterObserver(&told);
        downloader.SetParams(camera, false, vexacore::IVideoSystemConfig::Mp4, &localData, false);
    }
    ~Downloads() override { downloader.SyncUnregisterObserver(&told); }

    // Offers two adjoining files, from 0 to 4 and from 4 to 600 seconds, and asks for a span of
    // them. A span from 0 to 8 thus crosses a border between files. Both file objects end with
    // this call, while the download still goes on. The journal is not cleared here, so a test that
    // starts twice does that itself.
    bool start(Davrel::CBaseDownloader& by, int from, int to, const std::string& name = "saved",
               const vexacore::IAudioInput* sound = nullptr)
    {
        Davrel::CDVRContinuousFile first(1, "", 1, begin, begin + 4, 0),
            second(2, "", 1, begin + 4, begin + 600, 0);
        return by.StartDownloadByTime({&first, &second}, begin + from, begin + to, name, sound, {});
    }
    /** Begins at the first of these files and ends at that second. */
    bool fetch(const std::vector<world::Span>& spans, int to)
    {
        // Otherwise finish() could take the end of an earlier download for the end of this one.
        told.clear();
        const bool started = withFiles(spans, [&](const auto& files) {
            return downloader.StartDownloadByTime(files, begin, begin + to, "saved", nullptr, {});
        });
        return started && finish();
    }
    bool finish()
    {
        // The end is told a moment after the downloader is free again.
        const auto hasToldEnd = [this] {
            // After a start or a finished file more is to come, so neither is an end. The other
            // events pass, even the one that says that the joining of sound has begun; that is why
            // IsDownload() is asked as well.
            const auto turns = told.turns();
            return !turns.empty() && turns.back() != Davrel::DownloadStarted &&
                   turns.back() != Davrel::DownloadFileFinished;
        };
        return waitFor([&] { return !downloader.IsDownload() && hasToldEnd(); });
    }
    std::string path(const char* name) const { return folder.filePath(name).toStdString(); }

    /** A picture every second or two, and a tone 300 ms after the begin of each second. */
    void recordTones(const std::string& id, int seconds, int distance)
    {
        const auto film = path("tones.mp4");
        const auto writer = Sorvik::VideoWriter::create(film, {320, 180}, 0, true);
        for (int time = 0; time <= seconds * 1000; time += distance) {
            // The sound given with a picture is that of the time since the picture before, so the
            // first picture has none.
            Sorvik::Samples sound(std::size_t(time ? distance * samplesAMs : 0));
            for (std::size_t i = 0; i < sound.size(); ++i) {
                // The sample's place in the whole film. With a picture every 2000 ms, the sound
                // given at 4000 ms starts at sample 2000 * samplesAMs. The remainder by the sample
                // rate is then the place within its second, whatever the distance of the pictures.
                const auto place = (time - distance) * samplesAMs + int(i);
                const int ms = place % Sorvik::sampleRate / samplesAMs;
                const bool isHeard = toneAt <= ms && ms < toneAt + toneMs;
                sound[i] = isHeard ? std::int16_t(8000 * std::sin(place * 0.13)) : 0;
            }
            writer->addWhole(numbered::picture(time / distance, {320, 180}), time, sound);
        }
        ASSERT_TRUE(writer->finish());
        world::Archive::instance().keep(id, film, {begin * 1000, (begin + seconds) * 1000});
        QFile::remove(QString::fromStdString(film));
    }
    /** The milliseconds of a file at which tones begin. */
    static std::vector<int> tonesOf(const std::string& file)
    {
        AVFormatContext* container = nullptr;
        EXPECT_EQ(avformat_open_input(&container, file.c_str(), nullptr, nullptr), 0);
        EXPECT_GE(avformat_find_stream_info(container, nullptr), 0);
        const int track = av_find_best_stream(container, AVMEDIA_TYPE_AUDIO, -1, -1, nullptr, 0);
        const auto reader = Sorvik::SoundReader::open(*container->streams[track]);
        AVPacket* packet = av_packet_alloc();
        // The packet is emptied after every round, also when it belongs to the pictures and is
        // passed over.
        for (; av_read_frame(container, packet) == 0; av_packet_unref(packet))
            if (packet->stream_index == track) reader->decode(*packet);
        av_packet_free(&packet);
        avformat_close_input(&container);
        const auto sound = reader->take(reader->decodedUntil());
        std::vector<int> begins;
        // A tone swings through zero, so quiet samples lie within it, too. A loud sample counts as
        // a new begin only if the last loud one is more than 100 ms away: after a tone from 300 to
        // 500 ms, the next begin is found at 1300. The start value of last lies a whole tone
        // before the film, so that a tone right at its begin would count.
        for (int i = 0, last = -toneMs * samplesAMs; i < int(sound.size()); ++i) {
            if (std::abs(sound[std::size_t(i)]) < 1000) continue;
            if (i - last > toneMs * samplesAMs / 2) begins.push_back(i / samplesAMs);
            last = i;
        }
        return begins;
    }
    // The tone is heard from 300 up to, but not including, 500 ms of a second.
    static constexpr int samplesAMs = Sorvik::sampleRate / 1000, toneAt = 300, toneMs = 200;

    DownloadJournal told;
    Davrel::CDownloaderCamera downloader;
};

} // namespace

TEST_F(Downloads, CopyEveryPictureOfTheSpanIntoOneFile)
{
    // A hundred pictures at 40 ms fill four seconds, so the second recording begins where the
    // first one ends, and the span from 0 to 8 needs both.
    record(0, 0, 100);
    record(4, 100, 100);
    ASSERT_TRUE(start(downloader, 0, 8));
    EXPECT_TRUE(downloader.IsDownload());
    ASSERT_TRUE(finish());
    EXPECT_THAT(told.turns(), ElementsAre(Davrel::DownloadStarted, Davrel::DownloadFileFinished,
                                          Davrel::DownloadCompleted));
    EXPECT_EQ(downloader.GetTotalDownloadPos(), 100u);
    EXPECT_EQ(numbered::readFilm(path("saved.mp4")), numbers(0, 199));
    // The pattern would also find a half file or a second copy with the same beginning of its
    // name.
    EXPECT_EQ(files("saved*"), QStringList("saved.mp4"));
    const auto file = told.last(Davrel::DownloadFileFinished);
    EXPECT_EQ(file.filePath, path("saved.mp4"));
    EXPECT_EQ(file.begTime, begin);
    EXPECT_EQ(file.endTime, begin + 8);
}

TEST_F(Downloads, TakeNoMoreThanTheSpan)
{
    record(0, 0, 200);
    ASSERT_TRUE(start(downloader, 3, 5));
    ASSERT_TRUE(finish());
    // At 25 pictures a second, second 3 begins with number 75 and second 5 with number 125, which
    // is no longer part of the span.
    EXPECT_EQ(numbered::readFilm(path("saved.mp4")), numbers(75, 124));
    EXPECT_EQ(told.last(Davrel::DownloadFileFinished).begTime, begin + 3);
}

TEST_F(Downloads, ReachRecordingsThatEndBetweenWholeSeconds)
{
    takeDrawnPastAway();
    // 55 pictures last 2.2 seconds, so the recordings reach from 0.3 to 2.5 and from 10.3 to 12.5
    // seconds. The files below are given in whole seconds, and what is missing at their ends must
    // not count as a failure.
    record(0.3, 0, 55);
    record(10.3, 55, 55);
    ASSERT_TRUE(fetch({{0, 3}, {10, 13}}, 13));
    EXPECT_EQ(told.count(Davrel::DownloadCompleted), 1);
    ASSERT_EQ(files("saved*"), QStringList({"saved.mp4", "saved_1.mp4"}));
    EXPECT_EQ(numbered::readFilm(path("saved.mp4")), numbers(0, 54));
    EXPECT_EQ(numbered::readFilm(path("saved_1.mp4")), numbers(55, 109));

    // Now there is nothing at all for the second file, which is a failure and not just a short
    // end.
    QFile::remove(recordedFiles().back().filePath());
    ASSERT_TRUE(fetch({{0, 3}, {10, 13}}, 13));
    EXPECT_EQ(told.last(Davrel::DownloadFailed).errorCode, 1626);
}

TEST_F(Downloads, TakeAPictureEveryFewSecondsForAWholeRecording)
{
    takeDrawnPastAway();
    // The pictures stand at 0, 3, 6 and 9 seconds. The span up to 9 leaves out the last one, so it
    // ends three seconds after its newest picture and still has to count as complete.
    record(0, 0, 4, {320, 180}, 3000);
    // The span ends right before the next picture.
    ASSERT_TRUE(fetch({{0, 10}}, 9));
    EXPECT_EQ(told.count(Davrel::DownloadCompleted), 1);
    EXPECT_EQ(numbered::readFilm(path("saved.mp4")), numbers(0, 2));

    // Here the last picture stood until right before a next one.
    const auto film = path("recorded.mp4");
    numbered::film(film, 0, 4, {320, 180}, 3000);
    // The last picture comes at second 29, and the recording is said to reach to 31.9. With
    // record() it would end 40 ms after that picture.
    world::Archive::instance().keep(camera->GetElementID(), film,
                                    {(begin + 20) * 1000, (begin + 20) * 1000 + 11'900});
    ASSERT_TRUE(fetch({{20, 32}}, 32));
    EXPECT_EQ(told.count(Davrel::DownloadCompleted), 1);
}

TEST_F(Downloads, LeaveNothingBehindWhenTheyAreStopped)
{
    // Long enough that the download is still running when the test tries to start it again and
    // then stops it.
    ASSERT_TRUE(start(downloader, 0, 500));
    ASSERT_TRUE(waitFor([this] { return told.count(Davrel::DownloadProgress) > 0; }));
    EXPECT_FALSE(start(downloader, 0, 4));
    downloader.StopDownload(false, 4, 0);
    // Nothing is waited for here: once the stop returns, the downloader has to be free, the end
    // told and the half file gone.
    EXPECT_FALSE(downloader.IsDownload());
    EXPECT_EQ(told.turns().back(), Davrel::DownloadStopped);
    EXPECT_EQ(files("saved*"), QStringList());

    // The same downloader has to work again after a stop, and the name is free for it.
    record(0, 0, 100);
    EXPECT_TRUE(start(downloader, 0, 4));
    ASSERT_TRUE(waitFor([this] { return told.count(Davrel::DownloadCompleted) > 0; }));
    EXPECT_EQ(files("saved*"), QStringList("saved.mp4"));
}

TEST_F(Downloads, NeverShareOrReplaceAFile)
{
    record(0, 0, 100);
    Davrel::CDownloaderCamera other;
    other.SetParams(camera, false, vexacore::IVideoSystemConfig::Mp4, &localData, false);
    // Both want the same name at the same time. Which of them gets it does not matter, since both
    // save the same pictures.
    ASSERT_TRUE(start(downloader, 0, 4) && start(other, 0, 4));
    ASSERT_TRUE(finish() && waitFor([&] { return !other.IsDownload(); }));
    ASSERT_EQ(files("saved*"), QStringList({"saved.mp4", "saved_1.mp4"}));
    for (const char* name : {"saved.mp4", "saved_1.mp4"})
        EXPECT_EQ(numbered::readFilm(path(name)), numbers(0, 99)) << name;
}

TEST_F(Downloads, TellWhyTheyFailAndKeepNoHalfFile)
{
    const auto truncate = [this] {
        // The last file by name is the recording from second 4 on. The first half of the span can
        // still be read when the trouble is met, and yet nothing of it may stay.
        const auto film = recordedFiles().back();
        QFile(film.filePath()).resize(film.size() / 4);
    };
    const auto change = [](auto edit) { world::World::instance().camera("cam-101")->change(edit); };
    const struct
    {
        const char* name;
        std::function<void()> trouble;
        ErrorCode error;
    } cases[] = {
        {"a damaged film", truncate, {54, 16}},
        {"a full disk", [] { world::World::instance().session.setDiskFull(true); }, {4, 112}},
        {"no device", [&] { change([](auto& settings) { settings.online = false; }); }, {50, 7}},
        {"no camera", [] { world::World::instance().removeCamera("cam-101"); }, {2, 202}},
    };
    for (const auto& [name, trouble, error] : cases) {
        // The troubles change the world itself, so each case begins with a new one. The recordings
        // have to be made after that and before the trouble.
        world::World::instance().reset();
        told.clear();
        record(0, 0, 100);
        record(4, 100, 100);
        trouble();
        // The start itself succeeds in spite of the trouble; the reason is told later as an event,
        // with the module and the code of the error.
        ASSERT_TRUE(start(downloader, 0, 8)) << name;
        ASSERT_TRUE(finish()) << name;
        const auto end = told.last(Davrel::DownloadFailed);
        EXPECT_EQ((ErrorCode{end.errorModule, end.errorCode}), error) << name;
        EXPECT_EQ(files("saved*"), QStringList()) << name;
    }
}

TEST_F(Downloads, NoticeTroubleAmidALongFilm)
{
    auto& site = world::World::instance();
    downloader.SetDownloadSpeed(20);
    const std::pair<std::function<void()>, ErrorCode> cases[] = {
        {[&] { site.camera("cam-101")->setOnline(false); }, {50, 7}},
        {[&] { site.session.setDiskFull(true); }, {4, 112}},
    };
    for (const auto& [trouble, error] : cases) {
        site.reset();
        told.clear();
        record(0, 0, 1000);
        ASSERT_TRUE(start(downloader, 0, 40));
        // Progress told twice shows that the film is already on its way, so the trouble meets a
        // running download and not its start.
        ASSERT_TRUE(waitFor([this] { return told.count(Davrel::DownloadProgress) > 1; }));
        trouble();
        ASSERT_TRUE(finish());
        const auto end = told.last(Davrel::DownloadFailed);
        EXPECT_EQ((ErrorCode{end.errorModule, end.errorCode}), error);
        EXPECT_EQ(files("saved*"), QStringList());
    }
}

TEST_F(Downloads, AndReplaysMendAFilmOfThePastThatWasDamagedOnTheDisk)
{
    const auto damage = [this] {
        const std::atomic<bool> never = false;
        // Asking for the film makes sure that it is on the disk before it is cut down to 100
        // bytes, which are no film any more. The second call needs the film that the download has
        // mended.
        const auto film = world::Archive::instance().film("cam-101", begin * 1000, never);
        return film && QFile::resize(QString::fromStdString(film->path), 100);
    };
    ASSERT_TRUE(damage() && start(downloader, 0, 2) && finish());
    EXPECT_EQ(told.turns().back(), Davrel::DownloadCompleted);
    ASSERT_TRUE(damage() && load({{0, 4}}) && play());
    ASSERT_TRUE(waitFor([this] { return !player.IsPlaybacking(); }));
    // That the playback stops is not enough, as it could do so for an error; it has to tell that
    // it came to its end.
    EXPECT_TRUE(waitForEvent(Davrel::PlaybackEnded));
}

TEST_F(Downloads, BecomeWhatTheUserWants)
{
    record(0, 0, 100);
    const AudioInput input("microphone", "cam-101");
    const std::atomic<bool> never = false;

    downloader.SetParams(camera, false, vexacore::IVideoSystemConfig::Avi, &localData, false);
    ASSERT_TRUE(start(downloader, 0, 4) && finish());
    EXPECT_EQ(files("saved*"), QStringList("saved.avi"));
    EXPECT_EQ(numbered::readFilm(path("saved.avi")), numbers(0, 99));

    Davrel::CDownloaderAudio sound;
    ASSERT_TRUE(sound.SetAudioDownloadParams(&input));
    // The journal does not hear of this downloader, so finish() would not do here.
    ASSERT_TRUE(start(sound, 1, 3, "heard") && waitFor([&] { return !sound.IsDownload(); }));
    EXPECT_EQ(files("heard*"), QStringList("heard.m4a"));
    EXPECT_GT(QFileInfo(folder.filePath("heard.m4a")).size(), 10'000);
    // The file has no pictures, so it must not open as a video.
    EXPECT_EQ(Sorvik::VideoReader::open(path("heard.m4a"), never), nullptr);
}

TEST_F(Downloads, TakeTheSoundOfAMicrophoneInsteadOfTheCameras)
{
    record(0, 0, 100);
    // The other camera's street is much quieter than the hum in the recording.
    const AudioInput input("microphone", "cam-102");
    ASSERT_TRUE(start(downloader, 0, 4, "saved", &input));
    ASSERT_TRUE(finish());
    // The film is finished and the download complete before the sound is joined, so a failure of
    // the joining cannot cost the film.
    EXPECT_THAT(told.turns(),
                ElementsAre(Davrel::DownloadStarted, Davrel::DownloadFileFinished, Davrel::DownloadCompleted,
                            Davrel::RecombinationStarted, Davrel::RecombinationFinished));
    const std::atomic<bool> never = false;
    const auto reader = Sorvik::VideoReader::open(path("saved.mp4"), never);
    ASSERT_TRUE(reader && reader->hasSound());
    int count = 0;
    while (reader->read()) ++count;
    EXPECT_EQ(count, 100);
    const auto sound = reader->takeSound(4);
    EXPECT_NEAR(double(sound.size()), 4. * Sorvik::sampleRate, Sorvik::sampleRate / 10.);
    // The camera's hum has samples of 4000. A loudness below that shows that the hum is gone, and
    // one above 50 that something else took its place.
    EXPECT_GT(loudness(sound), 50);
    EXPECT_LT(loudness(sound), 4000);
    EXPECT_EQ(files("saved*"), QStringList("saved.mp4"));
}

TEST_F(Downloads, KeepTheSoundOfSlowCamerasInTime)
{
    takeDrawnPastAway();
    // The microphone's recording has a picture every 500 ms and serves both rounds below, while
    // the camera's is made anew for each distance.
    recordTones("cam-102", 12, 500);
    const AudioInput input("microphone", "cam-102");
    for (const int distance : {1000, 2000}) {
        recordTones("cam-101", 12, distance);
        const struct
        {
            const char* suffix;
            int format;
            const vexacore::IAudioInput* sound;
        } cases[] = {{"mp4", vexacore::IVideoSystemConfig::Mp4, nullptr},
                     {"avi", vexacore::IVideoSystemConfig::Avi, nullptr},
                     {"mp4", vexacore::IVideoSystemConfig::Mp4, &input},
                     {"avi", vexacore::IVideoSystemConfig::Avi, &input},
                     {"m4a", 0, nullptr}};
        for (const auto& [suffix, format, sound] : cases) {
            SCOPED_TRACE(testing::Message() << suffix << ' ' << distance << (sound ? " joined" : ""));
            downloader.SetParams(camera, false, format, &localData, false);
            const AudioInput own("microphone", "cam-101");
            // This turns the same downloader to sound alone, for which the format given before
            // does not count.
            if (suffix == std::string("m4a")) downloader.SetAudioDownloadParams(&own);
            told.clear();
            ASSERT_TRUE(start(downloader, 0, 9, "saved", sound) && finish());
            const auto saved = told.last(Davrel::DownloadFileFinished).filePath;
            QFile file(QString::fromStdString(saved));
            ASSERT_TRUE(file.open(QIODevice::ReadOnly));
            // An AVI file begins with the letters RIFF, while MP4 and M4A files do not.
            EXPECT_EQ(file.read(4) == "RIFF", suffix == std::string("avi")) << "whatever its name says";
            const auto tones = tonesOf(saved);
            EXPECT_EQ(tones.size(), 9u);
            // Nine seconds have tones at 300, 1300 and so on up to 8300 ms. If the sound drifted
            // against the time, the remainders of the later ones would move away from 300.
            for (const int tone : tones) EXPECT_NEAR(tone % 1000, toneAt, 40);
            // The next case uses the same name and has to find it free.
            for (const QString& file : files("saved*")) QFile::remove(folder.filePath(file));
        }
        // This is the camera's own recording, since recordedFiles() looks at cam-101 alone. The
        // next round records the same seconds with another distance.
        QFile::remove(recordedFiles().back().filePath());
    }
}

TEST_F(Downloads, KeepTheirOwnSoundWhenTheMicrophoneRecordedNothing)
{
    record(0, 0, 200);
    // One was never on, and the other one was silent all the time.
    for (const char* id : {"cam-102", "cam-103"})
        world::World::instance().camera(id)->change([](auto& settings) { settings.source = "film.mp4"; });
    const auto silent = path("silent.mp4");
    // The film gets a sound track, but no sound is ever given with its pictures.
    const auto writer = Sorvik::VideoWriter::create(silent, {320, 180}, 0, true);
    for (int i = 0; i < 200; ++i) writer->addWhole(numbered::picture(i, {320, 180}), i * 40);
    ASSERT_TRUE(writer->finish());
    world::Archive::instance().keep("cam-103", silent, {begin * 1000, begin * 1000 + 8000});

    for (const char* id : {"cam-102", "cam-103"}) {
        const AudioInput input("microphone", id);
        told.clear();
        ASSERT_TRUE(start(downloader, 0, 8, "saved", &input) && finish()) << id;
        // The download has ended well by then, and the failure concerns just the joining.
        EXPECT_EQ(told.turns().back(), Davrel::RecombinationFailed) << id;
        EXPECT_EQ(told.last(Davrel::RecombinationFailed).errorCode, 1626) << id;
        const std::atomic<bool> never = false;
        // The path comes from the news, as the second round may save under another name than the
        // first.
        const auto film = Sorvik::VideoReader::open(told.last(Davrel::DownloadFileFinished).filePath, never);
        ASSERT_TRUE(film);
        while (film->read()) {
        }
        // The hum of the camera's recording has to be in the film still, since nothing could
        // replace it.
        EXPECT_GT(loudness(film->takeSound(8)), 1000) << id;
    }
}

TEST_F(Downloads, KeepTheirFilmWhenTheyAreStoppedWhileTheirSoundIsJoined)
{
    record(0, 0, 100);
    const AudioInput input("microphone", "cam-102");
    // The film is complete at this moment. A stop now ends the joining, which is told as its
    // failure and not as a stopped download, and the film stays with all its pictures.
    const StopAt stop(downloader, Davrel::RecombinationStarted);
    ASSERT_TRUE(start(downloader, 0, 4, "saved", &input) && finish());
    EXPECT_EQ(told.turns().back(), Davrel::RecombinationFailed);
    EXPECT_EQ(files("saved*"), QStringList("saved.mp4"));
    EXPECT_EQ(numbered::readFilm(path("saved.mp4")), numbers(0, 99));
}

TEST_F(Downloads, GoOnAfterWhatIsFinishedAlready)
{
    takeDrawnPastAway();
    record(0, 0, 100);
    record(10, 100, 100);
    const AudioInput input("microphone", "cam-102");
    // Six seconds lie between the two files, so they are saved as two films and one can be
    // finished without the other.
    Davrel::CDVRContinuousFile first(1, "", 1, begin, begin + 4, 0),
        second(2, "", 1, begin + 10, begin + 14, 0);
    const auto startBoth = [&] {
        told.clear();
        return downloader.StartDownloadByTime({&first, &second}, begin, begin + 14, "saved", &input, {}) &&
               finish();
    };
    Davrel::CPictureDownloader pictures;
    Davrel::PictureDownloadParam wanted;
    wanted.saveFolder = path("pictures");
    // One picture lies in each recording: second 1 in the first, second 11 in the second. The id
    // is made of the camera and the time in seconds.
    for (const int at : {1, 11}) wanted.pictures.emplace_back("cam-101@" + std::to_string(begin + at), 0);
    const auto savePictures = [&] {
        return pictures.StartDownload(wanted) && waitFor([&] { return !pictures.IsDownload(); });
    };
    AnalysisTask task(world::World::instance().camera("cam-101"));
    Davrel::CTaskVideoDownloader tasks;
    ASSERT_TRUE(tasks.SetParams(&task));
    const auto fetchTask = [&] {
        return tasks.StartDownloadByTime({&first, &second}, begin, begin + 14, "task") &&
               waitFor([&] { return !tasks.IsDownload(); });
    };
    const auto savedPictures = [this] {
        return QDir(folder.filePath("pictures")).entryList(QDir::Files).size();
    };

    const QString film = recordedFiles().back().filePath();
    const QString spare = folder.filePath("spare.mp4");
    // With the later recording cut to 1000 bytes, all three downloads can finish their first half
    // and fail at the second. The spare copy has a name that none of the patterns below finds.
    ASSERT_TRUE(QFile::copy(film, spare) && QFile::resize(film, 1000));
    ASSERT_TRUE(startBoth() && savePictures() && fetchTask());
    EXPECT_EQ(told.turns().back(), Davrel::DownloadFailed);
    EXPECT_EQ(files("saved*"), QStringList("saved.mp4"));
    EXPECT_EQ(savedPictures(), 1);
    EXPECT_EQ(files("task*").size(), 1);

    // QFile::copy does not replace a file, so the damaged one has to go first.
    ASSERT_TRUE(QFile::remove(film) && QFile::copy(spare, film));
    // The same requests again, now with both recordings whole: just what is missing may be
    // fetched, under the next free name.
    ASSERT_TRUE(startBoth() && savePictures() && fetchTask());
    EXPECT_EQ(files("saved*"), QStringList({"saved.mp4", "saved_1.mp4"}));
    EXPECT_EQ(numbered::readFilm(path("saved_1.mp4")), numbers(100, 199));
    EXPECT_EQ(told.count(Davrel::DownloadFileFinished), 1);
    // The first run failed before it came to the sound, so the film saved then is joined now,
    // together with the new one.
    EXPECT_EQ(told.count(Davrel::RecombinationFinished), 2) << "the first file needs its sound, too";
    for (const auto& news : told.all())
        if (news.eventType == Davrel::DownloadProgress) {
            // The division gives 28: the first 4 of the 14 seconds are done already, and progress
            // must not fall back behind them.
            EXPECT_GE(news.progress, 100 * 4 / 14);
        }
    EXPECT_EQ(savedPictures(), 2);
    EXPECT_EQ(files("task*").size(), 2);

    // What was complete is wanted once more.
    ASSERT_TRUE(startBoth() && savePictures() && fetchTask());
    EXPECT_EQ(files("saved*").size(), 4);
    EXPECT_EQ(savedPictures(), 4);
    EXPECT_EQ(files("task*").size(), 4);
}

TEST_F(Downloads, GoOnAfterAPause)
{
    takeDrawnPastAway();
    record(0, 0, 100);
    record(10, 100, 100);
    const auto fetchBoth = [this] {
        return withFiles({{0, 4}, {10, 14}}, [this](const auto& files) {
            return downloader.StartDownloadByTime(files, begin, begin + 14, "saved", nullptr, {});
        });
    };
    {
        // The block ends this observer before the next start; otherwise it would stop that run at
        // its finished file, too.
        const StopAt pause(downloader, Davrel::DownloadFileFinished);
        ASSERT_TRUE(fetchBoth() && finish());
    }
    EXPECT_EQ(told.turns().back(), Davrel::DownloadStopped);
    EXPECT_EQ(files("saved*"), QStringList("saved.mp4"));

    told.clear();
    ASSERT_TRUE(fetchBoth() && finish());
    EXPECT_EQ(told.turns().back(), Davrel::DownloadCompleted);
    EXPECT_EQ(files("saved*"), QStringList({"saved.mp4", "saved_1.mp4"}));
    EXPECT_EQ(numbered::readFilm(path("saved_1.mp4")), numbers(100, 199));

    // The run before loaded just the second file, but its size has to include the first. The run
    // that follows is a full one again, so both sizes must agree.
    const auto size = downloader.GetTotalFileSize();
    ASSERT_TRUE(fetchBoth() && finish());
    EXPECT_EQ(downloader.GetTotalFileSize(), size) << "as large as without a pause";
}

TEST_F(Downloads, KeepAVideoThatCannotBeReadWholeAsItIs)
{
    const auto film = path("film.mp4");
    numbered::film(film, 0, 1000);
    // An MP4 file with its index at the end could not even be opened once that end is cut off.
    // With the index in front it opens, and the trouble shows only while it is read.
    putIndexFirst(film);
    QFile file(QString::fromStdString(film));
    ASSERT_TRUE(file.resize(file.size() / 2));
    const auto size = file.size();
    std::vector<int> events;
    Davrel::DownloadRun run([&](const auto& report) { events.push_back(report.event); },
                            std::make_shared<std::atomic<unsigned>>(0));
    // Called directly, without a downloader. The span fits the whole film, 1000 pictures at 40 ms,
    // of which half the bytes are gone.
    Davrel::recombine(run, {{{begin * 1000, begin * 1000 + 40'000}, film}}, "cam-102");
    EXPECT_THAT(events, ElementsAre(Davrel::RecombinationStarted, Davrel::RecombinationFailed));
    // The film must neither be replaced by a shorter one nor get a helper file beside it.
    EXPECT_EQ(file.size(), size);
    EXPECT_EQ(files("film*"), QStringList("film.mp4"));
}

TEST_F(Downloads, LeaveOutRecordingsWithoutSound)
{
    const AudioInput input("microphone", "cam-101");
    ASSERT_TRUE(downloader.SetAudioDownloadParams(&input));
    // Silence comes in two kinds: a film without a sound track, and one whose track holds no
    // sound. Both have to be treated alike.
    for (const bool emptyTrack : {false, true}) {
        world::World::instance().reset();
        // This has to follow the reset, which brings the camera back with its usual settings.
        takeDrawnPastAway();
        told.clear();
        const auto silent = path("silent.mp4");
        const auto writer = Sorvik::VideoWriter::create(silent, {320, 180}, 0, emptyTrack);
        for (int i = 0; i < 100; ++i) writer->addWhole(numbered::picture(i, {320, 180}), i * 40);
        ASSERT_TRUE(writer->finish());
        world::Archive::instance().keep("cam-101", silent, {begin * 1000, begin * 1000 + 4000});

        // The silent recording is all there is up to second 4, so nothing can be saved and the
        // download fails.
        ASSERT_TRUE(start(downloader, 0, 4, "heard") && finish());
        const auto end = told.last(Davrel::DownloadFailed);
        EXPECT_EQ((ErrorCode{end.errorModule, end.errorCode}), (ErrorCode{4, 1626})) << emptyTrack;
        EXPECT_EQ(files("heard*"), QStringList());

        // Now a recording with a hum follows the silent one. The silent part is left out, so the
        // saved file begins at second 4 although the span begins at 0.
        record(4, 0, 100);
        told.clear();
        ASSERT_TRUE(start(downloader, 0, 8, "heard") && finish());
        EXPECT_EQ(told.turns().back(), Davrel::DownloadCompleted);
        ASSERT_EQ(files("heard*"), QStringList("heard.m4a")) << emptyTrack;
        EXPECT_EQ(told.last(Davrel::DownloadFileFinished).begTime, begin + 4);
        QFile::remove(folder.filePath("heard.m4a"));
    }
}

TEST_F(Downloads, CallAFullDriveByItsName)
{
    // Every write to this device fails for want of space.
    const std::string full = "/dev/full";
    const auto film = makeFilm(folder.path(), regularTimes(25));
    const std::pair<const char*, std::function<bool()>> cases[] = {
        {"copy", [&] { return Sorvik::FilmCopy::create(full, nullptr, 0, true) != nullptr; }},
        {"new film",
         [&] {
             const auto writer = Sorvik::VideoWriter::create(full, {320, 180}, 0);
             if (!writer) return false;
             writer->addWhole(numbered::picture(0, {320, 180}), 0);
             return writer->finish();
         }},
        {"AVI file",
         [&] {
             std::atomic<int> percent = 0;
             return Sorvik::copyToAvi(film, full, percent, false);
         }},
        {"picture",
         [&] {
             QFile file(QString::fromStdString(full));
             // QFile gathers what is written, so the write itself can succeed; the flush is what
             // reaches the device and fails.
             const bool written = file.open(QIODevice::WriteOnly) && file.write("x") == 1 && file.flush();
             Keel::Error::SetLastError(Keel::Error::writeFailure(file));
             return written;
         }},
    };
    for (const auto& [name, write] : cases) {
        // An error left by the case before would otherwise pass for the one of this case.
        Keel::Error::SetLastError({});
        EXPECT_FALSE(write()) << name;
        EXPECT_EQ(Keel::Error::GetLastError(), (ErrorCode{4, 112})) << name;
    }
}

TEST_F(Downloads, SavePicturesAndTheVideoOfTasks)
{
    struct PictureJournal
        : Journal<Davrel::CPictureDownloaderObserver, Davrel::CPictureDownloaderObserver::Param>
    {
        void UpdatePictureDownloadState(const Param& param) override { write(param); }
    } pictures;
    struct TaskJournal : Journal<Davrel::CTaskDownloaderObserver, Davrel::CTaskDownloaderObserver::Param>
    {
        void UpdateTaskDownloadState(const Param& param) override { write(param); }
    } tasks;
    record(0, 0, 100);

    Davrel::CPictureDownloader pictureLoader;
    pictureLoader.RegisterObserver(&pictures);
    Davrel::PictureDownloadParam param;
    param.saveFolder = path("pictures");
    param.info = camera->GetLogInfo();
    for (const int second : {1, 3})
        param.pictures.emplace_back("cam-101@" + std::to_string(begin + second), 0);
    ASSERT_TRUE(pictureLoader.StartDownload(param));
    ASSERT_TRUE(waitFor([&] { return pictures.count(Davrel::DownloadCompleted) > 0; }));
    std::vector<int> saved;
    for (const auto& file : QDir(folder.filePath("pictures")).entryInfoList(QDir::Files))
        saved.push_back(numbered::read(QImage(file.filePath()).convertToFormat(QImage::Format_RGB32)));
    // At 40 ms a picture, second 1 shows number 25 and second 3 number 75. QDir lists by name, so
    // the order here also needs names that sort by time.
    EXPECT_THAT(saved, ElementsAre(25, 75));

    AnalysisTask task(world::World::instance().camera("cam-101"));
    Davrel::CTaskVideoDownloader taskLoader;
    taskLoader.RegisterObserver(&tasks);
    Davrel::CPlaybackFile file(1, "", 1, begin, begin + 60, 0);
    // Without a task the start is refused; the same call succeeds after SetParams.
    EXPECT_FALSE(taskLoader.StartDownloadByTime({&file}, begin, begin + 4, "task"));
    ASSERT_TRUE(taskLoader.SetParams(&task));
    ASSERT_TRUE(taskLoader.StartDownloadByTime({&file}, begin, begin + 4, "task"));
    ASSERT_TRUE(waitFor([&] { return tasks.count(Davrel::DownloadCompleted) > 0; }));
    EXPECT_EQ(tasks.last(Davrel::DownloadFileFinished).info.strTaskName, "Queue length");
    // The file lasts 60 seconds, but the span takes four, which are the hundred recorded pictures.
    EXPECT_EQ(numbered::readFilm(path("task.mp4")), numbers(0, 99));
}
