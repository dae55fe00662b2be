/*
 * Tests of the archive that holds a device's recordings and the films of its past. One fills it
 * with files of pretended size and looks which of them stay; the other puts a file under the final
 * name while the film is still being made in a second thread.
 */
#include "PlaybackTest.h"

#include <future>

using namespace testing;

TEST_F(Playback, TheArchiveKeepsTheNewestRecordingAndWhatTheUserHasAnyway)
{
    auto& archive = world::Archive::instance();
    const auto second = [this](int each) { return (begin + 100 * each) * 1000; };
    // They take no room on the disk, but they say that they do.
    const auto keep = [&](int each, std::int64_t megabytes) {
        QFile file(folder.filePath(QString("%1.mp4").arg(each)));
        ASSERT_TRUE(file.open(QIODevice::WriteOnly) && file.resize(megabytes << 20));
        ASSERT_TRUE(
            file.setFileTime(QDateTime::currentDateTime().addSecs(each), QFile::FileModificationTime));
        archive.keep("cam-101", file.fileName().toStdString(), {second(each), second(each) + 1000});
    };
    for (const int each : {1, 2, 3}) keep(each, 600);
    EXPECT_EQ(recordedFiles().size(), 3);

    // While the folder has the first three as well, all of them stay. Without these copies, 4 and
    // 5 displace them: two recordings are left, and 4 is one of them in spite of its 2000 MB.
    for (const QString& file : files("*.mp4")) QFile::remove(folder.filePath(file));
    keep(4, 2000);
    QFile::remove(folder.filePath("4.mp4"));
    keep(5, 1);
    const auto kept = recordedFiles();
    ASSERT_EQ(kept.size(), 2);
    EXPECT_TRUE(kept.front().fileName().contains(QString::number(second(4)))) << "the newest of its own";
}

TEST_F(Playback, AnotherProgramMayDrawTheSameMinute)
{
    const std::atomic<bool> never = false;
    auto film = std::async(std::launch::async,
                           [&] { return world::Archive::instance().film("cam-101", begin * 1000, never); });
    const QDir place(qEnvironmentVariable("PANEL_DATA") + "/recordings/cam-101");
    const auto unfinished = [&] { return place.entryList({"past_*.part"}); };
    ASSERT_TRUE(waitFor([&] { return !unfinished().isEmpty(); }));
    // What stands before ".mp4" in the name of the unfinished file is also the beginning of the
    // final name, which is taken here first.
    QFile other(place.filePath(unfinished().front().section(".mp4", 0, 0) + ".mp4"));
    ASSERT_TRUE(other.open(QIODevice::WriteOnly) && other.write("x") == 1);
    other.close();
    const auto drawn = film.get();
    ASSERT_TRUE(drawn);
    EXPECT_EQ(drawn->path, other.fileName().toStdString());
    EXPECT_TRUE(unfinished().isEmpty());
    EXPECT_TRUE(other.remove());
}
