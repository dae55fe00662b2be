/*
 * Tests what the preview leaves on disk: snapshots, recordings, and the AVI files converted from
 * them. Recordings are made from the running preview and then read back, so their lengths are
 * compared with measured time or with the times the pictures were given. Other tests skip the
 * preview and write films directly, with awkward timing or cut in the middle. RecordFileFinished
 * is the signal to wait for before a recording is opened, as the file is not complete when
 * StopRecord() returns.
 */
#include "VideoTest.h"

#include "host/lib/Sorvik/media/FilmCopy.h"
#include "host/lib/Sorvik/media/VideoReader.h"

#include <Sorvik/FormatConverter.h>
#include <Sorvik/PlayLocalFile.h>

#include <QDateTime>
#include <QElapsedTimer>
#include <QImageReader>

using namespace Salvik;
using testing::ElementsAre;

namespace
{

// Returns -1 unless the file opens and yields at least one picture; a header that merely states a
// length is not enough.
double durationOf(const std::string& path)
{
    const std::atomic<bool> never = false;
    const auto reader = Sorvik::VideoReader::open(path, never);
    return reader && reader->read() ? reader->duration() : -1;
}

// Keeps the recording events in their order and drops the rest, which may come in between. This
// relies on their values lying together, from RecordStarted to RecordDiskFull.
std::vector<int> recordEvents(const Listener& listener)
{
    auto events = listener.events();
    std::erase_if(events, [](int event) { return event < RecordStarted || event > RecordDiskFull; });
    return events;
}

} // namespace

TEST_F(VideoTest, SnapshotIsAJpegOfTheWholePicture)
{
    play();
    ASSERT_TRUE(preview.Snapshot());
    const auto first = preview.GetLastSnapshotPath();
    QImageReader reader(QString::fromStdString(first));
    EXPECT_EQ(reader.format(), "jpeg");
    EXPECT_EQ(reader.read().size(), QSize(1920, 1080));
    ASSERT_TRUE(preview.Snapshot());
    // Both snapshots may fall into the same second, and still the second must not overwrite the
    // first.
    EXPECT_NE(preview.GetLastSnapshotPath(), first);
}

TEST_F(VideoTest, SnapshotBearsTheTimeOfItsPicture)
{
    // Three pictures a minute apart: the second is shown at once as a jump, while the third is a
    // minute away. The preview thus stands still on the second.
    const auto film = makeFilm(folder.path(), regularTimes(3, 60'000));
    camera->change([&](auto& settings) { settings.source = film; });
    play();
    // A jump isn't waited for, but the same one again is.
    ASSERT_TRUE(waitFor([&] { return surface.videoScreen()->counts().presented == 2; }));
    const auto seen = QDateTime::currentDateTime().toString("yyyyMMddhhmmss");
    // Carries the clock into another second. A snapshot named after the moment it is taken would
    // then bear a later time than the one seen.
    QTest::qWait(1100);
    ASSERT_TRUE(preview.Snapshot());
    const auto name = QFileInfo(QString::fromStdString(preview.GetLastSnapshotPath())).fileName();
    // Times written from year down to second sort as text just as they do as times.
    EXPECT_LE(name.section('_', 1, 1), seen);
}

TEST_F(VideoTest, RecordingHasTheRightTimesAndBecomesAnAvi)
{
    play();
    const auto began = QDateTime::currentSecsSinceEpoch();
    // The second new picture comes when the first has been recorded.
    const auto passTwoPictures = [this] {
        for (int i = 0; i < 2; ++i)
            ASSERT_TRUE(
                waitFor([this, before = surface.shownFrame()] { return surface.shownFrame() != before; }));
    };
    // The exact moments at which recording begins and ends are unknown, so two timers enclose
    // them. One runs from before StartRecord() until after StopRecord() and gives the most; the
    // other covers only the stretch surely recorded and gives the least.
    QElapsedTimer whole, sure;
    whole.start();
    ASSERT_TRUE(preview.StartRecord());
    passTwoPictures();
    sure.start();
    QTest::qWait(2500);
    const double least = double(sure.elapsed()) / 1000;
    passTwoPictures();
    preview.StopRecord();
    const double most = double(whole.elapsed()) / 1000;
    EXPECT_FALSE(preview.IsRecord());
    ASSERT_TRUE(waitForEvent(RecordFileFinished));
    EXPECT_THAT(recordEvents(listener), ElementsAre(RecordStarted, RecordStopped, RecordFileFinished));

    const auto path = listener.last(RecordFileFinished).text;
    EXPECT_EQ(QFileInfo(QString::fromStdString(path)).fileName(), "Bridge Road_01.mp4");
    const double length = durationOf(path);
    EXPECT_GT(length, least - 0.1);
    EXPECT_LT(length, most + 0.5) << "the last picture lasts, too";
    Sorvik::CPlayLocalFile file;
    ASSERT_TRUE(file.StartPlay(path, 0, {}));
    EXPECT_NEAR(file.GetBegTime(), began, 1);
    EXPECT_NEAR(file.GetEndTime() - file.GetBegTime(), length, 1.5) << "in whole seconds";
    const auto cover = folder.filePath("cover.jpg");
    EXPECT_TRUE(file.SnapshotByCBFunc(cover.toStdString(), Sorvik::SnapshotType::Jpeg));
    EXPECT_FALSE(QImage(cover).isNull());

    Sorvik::CAVIConverter converter;
    converter.setConvertParam(path, path + ".avi");
    ASSERT_TRUE(converter.startConvert(false));
    EXPECT_NEAR(durationOf(path + ".avi"), length, 0.1);
}

TEST_F(VideoTest, AviKeepsTimeHoweverThePicturesCome)
{
    auto burst = regularTimes(50);
    // Puts ten pictures at 1 to 10 milliseconds, right behind the one at 0, as if a stalled stream
    // had caught up.
    for (int late = 1; late <= 10; ++late) burst.insert(burst.begin() + late, late);
    auto slowAtFirst = regularTimes(20, 3000);
    // Twenty pictures 3 seconds apart are followed, from the 60th second, by 900 that are 17
    // milliseconds apart. No single frame rate fits both parts.
    for (const int time : regularTimes(900, 17)) slowAtFirst.push_back(60'000 + time);
    for (const auto& times : {burst, slowAtFirst}) {
        const auto film = makeFilm(folder.path(), times);
        Sorvik::CAVIConverter converter;
        converter.setConvertParam(film, film + ".avi");
        ASSERT_TRUE(converter.startConvert(false));
        // The number of pictures names the failing case: 60 for the burst, 920 for the slow
        // beginning.
        EXPECT_NEAR(durationOf(film + ".avi"), durationOf(film), 0.05) << times.size();
    }
}

TEST_F(VideoTest, BrokenStreamLeavesAWholeFileAndRecordingGoesOn)
{
    const auto passPictures = [this] {
        const int before = surface.videoScreen()->counts().presented;
        ASSERT_TRUE(waitFor([&] { return surface.videoScreen()->counts().presented > before + 15; }));
    };
    play();
    ASSERT_TRUE(preview.StartRecord());
    passPictures();
    camera->setOnline(false);
    ASSERT_TRUE(waitForEvent(RecordFileFinished));
    EXPECT_GT(durationOf(listener.last(RecordFileFinished).text), 0.3);
    // The broken stream ends the file but not the recording, which goes on in a new file once
    // pictures return.
    EXPECT_TRUE(preview.IsRecord());

    camera->setOnline(true);
    ASSERT_TRUE(waitForEvent(FirstPicture, 2));
    passPictures();
    preview.StopPreview();
    ASSERT_TRUE(waitForEvent(PreviewStopped));
    // Hence one RecordStarted stands against two finished files, and the second file is finished
    // only after RecordStopped.
    EXPECT_THAT(recordEvents(listener),
                ElementsAre(RecordStarted, RecordFileFinished, RecordStopped, RecordFileFinished));
    EXPECT_GT(durationOf(listener.last(RecordFileFinished).text), 0.2);
}

TEST_F(VideoTest, FullDiskEndsTheRecordingAndKeepsItsFile)
{
    auto& session = world::World::instance().session;
    play();
    session.setDiskFull(true);
    // This refusal leaves no event behind; the list below begins with the RecordStarted of the
    // second attempt.
    EXPECT_FALSE(preview.StartRecord());
    session.setDiskFull(false);
    ASSERT_TRUE(preview.StartRecord());
    QTest::qWait(300);
    session.setDiskFull(true);
    ASSERT_TRUE(waitForEvent(RecordFileFinished));
    EXPECT_THAT(recordEvents(listener),
                ElementsAre(RecordStarted, RecordDiskFull, RecordStopped, RecordFileFinished));
    EXPECT_GT(durationOf(listener.last(RecordFileFinished).text), 0);
    EXPECT_TRUE(preview.IsPreview());
}

TEST_F(VideoTest, DamagedFileIsRefused)
{
    QFile file(folder.filePath("damaged.mp4"));
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    file.write("no video at all");
    file.close();
    const auto path = file.fileName().toStdString();
    EXPECT_FALSE(Sorvik::CPlayLocalFile().StartPlay(path, 0, {}));
    EXPECT_EQ(Keel::Error::GetLastError(), (Keel::Error::ErrorCode{54, 16}));
    Sorvik::CAVIConverter converter;
    converter.setConvertParam(path, path + ".avi");
    EXPECT_FALSE(converter.startConvert(false));
    // A failed conversion must not leave a file that looks like a result.
    EXPECT_FALSE(QFile::exists(file.fileName() + ".avi"));
}

TEST_F(VideoTest, HalfAFilmDoesNotPassForAnAvi)
{
    const auto film = makeFilm(folder.path(), regularTimes(60, 1000));
    // With the index at the front, cutting off the end leaves it whole. The file then opens as
    // usual and the loss shows only when its pictures are read.
    putIndexFirst(film);
    Sorvik::CAVIConverter converter;
    converter.setConvertParam(film, film + ".avi");
    EXPECT_TRUE(converter.startConvert(false));
    EXPECT_NEAR(durationOf(film + ".avi"), 60, 1);
    // Otherwise the check at the end would find the AVI of the successful conversion.
    QFile::remove(QString::fromStdString(film + ".avi"));

    QFile file(QString::fromStdString(film));
    ASSERT_TRUE(file.resize(file.size() / 2));
    EXPECT_NEAR(durationOf(film), 60, 1) << "it still claims its whole length";
    EXPECT_FALSE(converter.startConvert(false));
    EXPECT_FALSE(QFile::exists(QString::fromStdString(film + ".avi")));
}

TEST_F(VideoTest, WhatIsCutShortKeepsAllButItsLastSeconds)
{
    constexpr int seconds = 60;
    const auto cut = folder.filePath("cut.mp4").toStdString();
    // Copies a file that is still being written, which is what would be left if the program died
    // at this moment. The length is the time of the last packet that can be read from the first
    // stream, as the header of an unfinished file need not know it.
    const auto lengthWhenCut = [&cut](const std::string& path) {
        QFile::remove(QString::fromStdString(cut));
        EXPECT_TRUE(QFile::copy(QString::fromStdString(path), QString::fromStdString(cut)));
        AVFormatContext* file = nullptr;
        if (avformat_open_input(&file, cut.c_str(), nullptr, nullptr) < 0) return 0.;
        double length = 0;
        AVPacket* packet = av_packet_alloc();
        for (; av_read_frame(file, packet) >= 0; av_packet_unref(packet))
            if (packet->stream_index == 0) length = double(packet->pts) * av_q2d(file->streams[0]->time_base);
        av_packet_free(&packet);
        avformat_close_input(&file);
        return length;
    };

    const auto sound = folder.filePath("sound.m4a").toStdString();
    // Is not finished before the check, so the copy has to be readable without an ending.
    const auto voice = Sorvik::FilmCopy::create(sound, nullptr, 0, true, true);
    for (int i = 1; i <= seconds; ++i)
        EXPECT_TRUE(voice->add(Sorvik::Samples(Sorvik::sampleRate, 1000), i * 1000));
    EXPECT_GT(lengthWhenCut(sound), seconds - 3);

    // The quietest picture there is, and so few of them that key pictures are rare.
    const struct
    {
        int step;
        /** Of a microphone that is never heard. */
        bool hasSoundTrack;
        // How many seconds at the end may be lost. With a sound track that gets no samples, more
        // is allowed.
        int missing;
    } cases[] = {{40, false, 3}, {1000, false, 3}, {40, true, 8}};
    for (const auto& [step, hasSoundTrack, missing] : cases) {
        const auto path = folder.filePath("still.mp4").toStdString();
        const auto writer = Sorvik::VideoWriter::create(path, {320, 180}, 0, hasSoundTrack);
        const auto picture = drawFrame({320, 180}, [](QPainter&) {});
        // At 40 milliseconds this makes 1500 pictures, at 1000 only 60; both fill the same minute.
        for (const int time : regularTimes(seconds * 1000 / step, step)) writer->addWhole(picture, time);
        // Each attempt takes a new copy, so data that reaches the disk a little later still
        // counts. This must come before finish(), which would complete the file.
        EXPECT_TRUE(waitFor([&] { return lengthWhenCut(path) > seconds - missing; })) << step;
        EXPECT_TRUE(writer->finish());
        EXPECT_NEAR(durationOf(path), seconds, 1);
    }
}
