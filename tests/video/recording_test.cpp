#include "VideoTest.h"

#include "host/lib/Sorvik/media/VideoReader.h"

#include <Sorvik/FormatConverter.h>
#include <Sorvik/PlayLocalFile.h>

#include <QDateTime>
#include <QImageReader>

using namespace Salvik;
using testing::ElementsAre;

namespace
{

double durationOf(const std::string& path)
{
    const std::atomic<bool> never = false;
    const auto reader = Sorvik::VideoReader::open(path, never);
    return reader && reader->read() ? reader->duration() : -1;
}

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
    EXPECT_NE(preview.GetLastSnapshotPath(), first);
}

TEST_F(VideoTest, RecordingHasTheRightTimesAndBecomesAnAvi)
{
    play();
    const auto began = QDateTime::currentSecsSinceEpoch();
    ASSERT_TRUE(preview.StartRecord());
    QTest::qWait(2500);
    preview.StopRecord();
    EXPECT_FALSE(preview.IsRecord());
    ASSERT_TRUE(waitForEvent(RecordFileFinished));
    EXPECT_THAT(recordEvents(listener), ElementsAre(RecordStarted, RecordStopped, RecordFileFinished));

    const auto path = listener.last(RecordFileFinished).text;
    EXPECT_EQ(QFileInfo(QString::fromStdString(path)).fileName(), "Bridge Road_01.mp4");
    EXPECT_NEAR(durationOf(path), 2.5, 0.25);
    Sorvik::CPlayLocalFile file;
    ASSERT_TRUE(file.StartPlay(path, 0, {}));
    EXPECT_NEAR(file.GetBegTime(), began, 1);
    EXPECT_NEAR(file.GetEndTime() - file.GetBegTime(), 2.5, 0.6);
    const auto cover = folder.filePath("cover.jpg");
    EXPECT_TRUE(file.SnapshotByCBFunc(cover.toStdString(), Sorvik::SnapshotType::Jpeg));
    EXPECT_FALSE(QImage(cover).isNull());

    Sorvik::CAVIConverter converter;
    converter.setConvertParam(path, path + ".avi");
    ASSERT_TRUE(converter.startConvert(false));
    EXPECT_NEAR(durationOf(path + ".avi"), 2.5, 0.25);
}

TEST_F(VideoTest, AviKeepsTimeAfterABurstOfLatePictures)
{
    auto times = regularTimes(50);
    for (int late = 1; late <= 10; ++late) times.insert(times.begin() + late, late);
    const auto film = makeFilm(folder.path(), times);
    Sorvik::CAVIConverter converter;
    converter.setConvertParam(film, film + ".avi");
    ASSERT_TRUE(converter.startConvert(false));
    EXPECT_NEAR(durationOf(film + ".avi"), durationOf(film), 0.05);
}

TEST_F(VideoTest, BrokenStreamLeavesAWholeFileAndRecordingGoesOn)
{
    play();
    ASSERT_TRUE(preview.StartRecord());
    QTest::qWait(600);
    camera->setOnline(false);
    ASSERT_TRUE(waitForEvent(RecordFileFinished));
    EXPECT_GT(durationOf(listener.last(RecordFileFinished).text), 0.3);
    EXPECT_TRUE(preview.IsRecord());

    camera->setOnline(true);
    ASSERT_TRUE(waitForEvent(FirstPicture, 2));
    QTest::qWait(400);
    preview.StopPreview();
    ASSERT_TRUE(waitForEvent(PreviewStopped));
    EXPECT_THAT(recordEvents(listener),
                ElementsAre(RecordStarted, RecordFileFinished, RecordStopped, RecordFileFinished));
    EXPECT_GT(durationOf(listener.last(RecordFileFinished).text), 0.2);
}

TEST_F(VideoTest, FullDiskEndsTheRecordingAndKeepsItsFile)
{
    auto& session = world::World::instance().session;
    play();
    session.setDiskFull(true);
    EXPECT_FALSE(preview.StartRecord());
    session.setDiskFull(false);
    ASSERT_TRUE(preview.StartRecord());
    QTest::qWait(300);
    session.setDiskFull(true);
    ASSERT_TRUE(waitForEvent(RecordFileFinished));
    EXPECT_THAT(recordEvents(listener),
                ElementsAre(RecordStarted, RecordDiskFull, RecordStopped, RecordFileFinished));
    EXPECT_GT(durationOf(listener.last(RecordFileFinished).text), 0.3);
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
    EXPECT_FALSE(QFile::exists(file.fileName() + ".avi"));
}

TEST_F(VideoTest, HalfAFilmDoesNotPassForAnAvi)
{
    const auto film = makeFilm(folder.path(), regularTimes(60, 1000));
    putIndexFirst(film);
    Sorvik::CAVIConverter converter;
    converter.setConvertParam(film, film + ".avi");
    EXPECT_TRUE(converter.startConvert(false));
    EXPECT_NEAR(durationOf(film + ".avi"), 60, 1);
    QFile::remove(QString::fromStdString(film + ".avi"));

    QFile file(QString::fromStdString(film));
    ASSERT_TRUE(file.resize(file.size() / 2));
    EXPECT_NEAR(durationOf(film), 60, 1) << "it still claims its whole length";
    EXPECT_FALSE(converter.startConvert(false));
    EXPECT_FALSE(QFile::exists(QString::fromStdString(film + ".avi")));
}
