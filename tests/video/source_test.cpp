#include "VideoTest.h"
#include "download/HttpServer.h"
#include "host/lib/Sorvik/media/VideoReader.h"
#include "host/world/ClientFolder.h"

#include <Sorvik/PlayLocalFile.h>

#include <QElapsedTimer>
#include <QPainter>

#include <sys/stat.h>

using namespace Salvik;

namespace
{

std::string contentOf(const std::string& path)
{
    QFile file(QString::fromStdString(path));
    EXPECT_TRUE(file.open(QIODevice::ReadOnly));
    return file.readAll().toStdString();
}

} // namespace

class SourceTest : public VideoTest
{
protected:
    void playFrom(const std::string& address)
    {
        camera->change([&](auto& settings) { settings.source = address; });
        play();
    }
    int shown() const { return surface.videoScreen()->counts().presented; }
    bool goesOn(int pictures)
    {
        const int before = shown();
        return waitFor([&] { return shown() >= before + pictures; });
    }
};

TEST_F(SourceTest, AFilmWhoseTimesJumpAheadPlaysOn)
{
    auto times = regularTimes(50);
    for (std::size_t i = 10; i < times.size(); ++i) times[i] += 3'600'000;
    playFrom(makeFilm(folder.path(), times));
    EXPECT_TRUE(goesOn(40));
}

TEST_F(SourceTest, AFilmFromTheWebKeepsItsPaceAndStartsAgain)
{
    HttpServer server({.body = contentOf(makeFilm(folder.path(), regularTimes(50)))});
    playFrom("http://127.0.0.1:" + std::to_string(server.port()) + "/film.mp4");
    QElapsedTimer clock;
    clock.start();
    ASSERT_TRUE(goesOn(75));
    EXPECT_NEAR(clock.elapsed(), 3000, 700);
    EXPECT_EQ(listener.count(StreamBroken), 0);
    EXPECT_EQ(listener.count(FirstPicture), 1);
}

TEST_F(SourceTest, ASinglePictureStaysOn)
{
    const QString path = folder.filePath("notice.jpg");
    QImage picture(320, 180, QImage::Format_RGB32);
    picture.fill(Qt::darkGreen);
    ASSERT_TRUE(picture.save(path));
    playFrom(path.toStdString());
    EXPECT_TRUE(goesOn(30));
    EXPECT_EQ(listener.count(FirstPicture), 1);
    EXPECT_EQ(listener.count(StreamBroken), 0);
}

TEST_F(SourceTest, ASourceThatNeverAnswersHoldsNobodyUp)
{
    const std::string pipe = folder.filePath("silent").toStdString();
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    camera->change([&](auto& settings) { settings.source = pipe; });
    ASSERT_TRUE(preview.StartPreview(surface.winId(), 100, 0, false));
    QTest::qWait(200);
    preview.StopPreview();
    EXPECT_TRUE(waitForEvent(PreviewStopped));
}

TEST_F(SourceTest, LongNamesAreCutAtWholeCharacters)
{
    camera->change([](auto& settings) { settings.name = QString(90, QChar(0x8DEF)).toStdString(); });
    play();
    ASSERT_TRUE(preview.Snapshot());
    ASSERT_TRUE(preview.StartRecord());
    const QString name = QFileInfo(QString::fromStdString(preview.GetLastSnapshotPath())).fileName();
    EXPECT_TRUE(name.startsWith(QString(60, QChar(0x8DEF)) + '_')) << name.toStdString();
    // The client adds two times and a number.
    EXPECT_LT(name.toUtf8().size(), 255 - 40);
}

TEST_F(SourceTest, ARecordingThatIsCutShortPlaysAndIsListed)
{
    play();
    ASSERT_TRUE(preview.StartRecord());
    QTest::qWait(3500);
    // What the drive holds when the power fails now.
    const QString path = QDir(folder.path()).entryInfoList({"*.mp4"}).value(0).filePath();
    const QString left = folder.filePath("left.mp4");
    ASSERT_TRUE(QFile::copy(path, left));
    preview.StopRecord();
    ASSERT_TRUE(waitForEvent(RecordFileFinished));

    Sorvik::CPlayLocalFile film;
    ASSERT_TRUE(film.StartPlay(left.toStdString(), 0, {}));
    EXPECT_GE(film.GetEndTime() - film.GetBegTime(), 2);

    const QString list = world::clientFolder() + "/unfinished-recordings.txt";
    QFile begun(list);
    ASSERT_TRUE(begun.open(QIODevice::Append));
    begun.write(("\ntest-camera\t" + left).toUtf8());
    begun.close();
    Salvik::InitSalvik(nullptr, &localData);
    auto& files = *localData.GetLocalFile();
    EXPECT_EQ(files.GetFileInfo(left.toStdString()).path, left.toStdString());
    // Nobody has listed the other one either, as when the client is killed while it converts it.
    EXPECT_EQ(files.GetFileInfo(path.toStdString()).path, path.toStdString());
    EXPECT_FALSE(QFile::exists(list));
}
