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
    // Another client that starts now leaves this recording alone.
    auto& files = *localData.GetLocalFile();
    Salvik::InitSalvik(nullptr, &localData);
    EXPECT_TRUE(files.GetFileInfo(path.toStdString()).path.empty());
    preview.StopRecord();
    ASSERT_TRUE(waitForEvent(RecordFileFinished));

    Sorvik::CPlayLocalFile film;
    ASSERT_TRUE(film.StartPlay(left.toStdString(), 0, {}));
    EXPECT_GE(film.GetEndTime() - film.GetBegTime(), 2);

    // The client is killed while it converts the recording, which has its final name, but isn't listed.
    const QString renamed = folder.filePath("renamed.mp4");
    Salvik::RecordingGetsName(path.toStdString(), renamed.toStdString());
    ASSERT_TRUE(QFile::rename(path, renamed));
    const QDir client(world::clientFolder());
    const QString note = client.filePath(client.entryList({"unfinished-recordings-*"}).value(0));
    const QString leftNote = client.filePath("unfinished-recordings.txt");
    ASSERT_TRUE(QFile::copy(note, leftNote));
    QFile begun(leftNote);
    ASSERT_TRUE(begun.open(QIODevice::Append));
    begun.write(("\ntest-camera\t" + left).toUtf8());
    begun.close();
    Salvik::InitSalvik(nullptr, &localData);
    for (const QString& kept : {left, renamed})
        EXPECT_EQ(files.GetFileInfo(kept.toStdString()).elementName, "Bridge Road") << kept.toStdString();
    EXPECT_FALSE(begun.exists());
    EXPECT_TRUE(QFile::exists(note));
}
