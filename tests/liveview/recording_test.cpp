/*
 * Checks what becomes of recordings and captured pictures, from the controller's start call to the
 * file on the disk and its entry in the client's list. A test normally calls play(), then
 * StartRecord(), and waits until the file holds pictures before it stops, closes or disturbs
 * anything. SignalRecordFinishFileState marks the end, after which name, times and entry can be
 * compared. Other tests skip the recorder and hand over a finished file, or call the naming
 * functions directly. Settings, session and file list are reached through singletons, which the
 * controller and the tests share.
 */
#include "Films.h"
#include "LiveViewFixture.h"
#include "SmallFiles.h"

#include "host/lib/Salvik/Speaker.h"
#include "host/world/ClientFolder.h"
#include "playwindow/logical/media/RecordingFile.h"

#include <Halvine/PermissionManager.h>
#include <Vexacore/LocalData.h>

#include <QDateTime>
#include <QSignalSpy>
#include <QThread>

using namespace testing;
using Permissions = Halvine::CPermissionManager;

namespace
{

class Recording : public LiveView
{
protected:
    /** Whether so many files hold pictures. They are empty until then, which is long on a busy machine. */
    bool haveBegun(int recordings = 1) const
    {
        // The folder is read anew at each call, so waitFor can use this as its condition.
        const QFileInfoList all = files("*.mp4");
        return std::ranges::count_if(all, [](auto& file) { return file.size() > 0; }) >= recordings;
    }

    /** Records for a moment and waits until the file is in the list. */
    bool record(int milliseconds = 1200)
    {
        // The spy has to exist before the recording starts, or an early signal would be missed.
        // Being new, it counts this recording alone.
        QSignalSpy registered(&*controller, &CLiveViewController::SignalRecordFinishFileState);
        // One file with content is enough here, so in a folder that already holds a recording this
        // wait ends at once.
        if (!controller->StartRecord() || !waitFor([this] { return haveBegun(); })) return false;
        QTest::qWait(milliseconds);
        controller->StopRecording();
        return waitFor([&] { return !registered.isEmpty(); });
    }

    // Changes a copy of the settings and puts it back whole, so that the other video settings keep
    // their values. Tests call it before they play.
    static void wantAvi()
    {
        world::VideoConfig& config = world::LocalData::instance().video;
        world::VideoSettings avi = config.settings();
        avi.recordFormat = vexacore::IVideoSystemConfig::Avi;
        config.set(avi);
    }

    // Finds the entry by the file's full path, so the file must already have its final name.
    static vexacore::LocalFileInfo listed(const QFileInfo& file)
    {
        return world::LocalData::instance().files.GetFileInfo(file.filePath().toStdString());
    }
};

} // namespace

// Compares the name on the disk, the entry in the list and the clock of the test with each other.
TEST_F(Recording, BearsItsTimesInItsNameAndIsListedWithItsCover)
{
    ASSERT_TRUE(play());
    const std::int64_t before = QDateTime::currentSecsSinceEpoch();
    // With 1.8 seconds of recording, the difference of at least one whole second expected below
    // doesn't hang on where the seconds change.
    ASSERT_TRUE(record(1800));
    const std::int64_t after = QDateTime::currentSecsSinceEpoch();

    ASSERT_EQ(files("*.mp4").size(), 1);
    const QFileInfo file = files("*.mp4")[0];
    const vexacore::LocalFileInfo entry = listed(file);
    // Formats in local time, so a name made from UTC would not match.
    const auto stamp = [](std::int64_t time) {
        return QDateTime::fromSecsSinceEpoch(time).toString("_yyyyMMddhhmmss");
    };
    EXPECT_TRUE(file.fileName().endsWith(stamp(entry.beginTime) + stamp(entry.endTime) + "_01.mp4"))
        << file.fileName().toStdString();
    // Both limits allow a second for rounding. A recording that begins at 10.0 and lasts 1.6
    // seconds ends at 11 by the clock, but at 10 + 2 = 12 by its entry.
    EXPECT_GE(entry.beginTime, before - 1);
    EXPECT_GE(entry.endTime - entry.beginTime, 1);
    EXPECT_LE(entry.endTime, after + 1) << "the length is rounded to whole seconds";
    // QImage is null when the file is missing as well as when it can't be decoded, so this covers
    // both.
    EXPECT_FALSE(QImage(QString::fromStdString(entry.coverPath)).isNull());
    EXPECT_THAT(operations(), ElementsAre(200, 205, 206));

    // Had the client been killed before it was listed, the next one would look for it under this name.
    const QDir client(world::clientFolder());
    // Without such a note value(0) is an empty name, the path is the folder itself, and open()
    // fails instead of the test reading past the list.
    QFile note(client.filePath(client.entryList({"unfinished-recordings-*"}).value(0)));
    ASSERT_TRUE(note.open(QIODevice::ReadOnly));
    EXPECT_THAT(note.readAll().toStdString(), HasSubstr(file.filePath().toStdString()));
}

// The entry must belong to the converted file, while its times remain those of the recording.
TEST_F(Recording, BecomesAnAviFileWhenTheUserWantsThat)
{
    wantAvi();
    ASSERT_TRUE(play());
    ASSERT_TRUE(record());

    EXPECT_EQ(files("*.mp4").size(), 0);
    ASSERT_EQ(files("*.avi").size(), 1);
    // Checked against 0 first, since two missing times would also be equal.
    const std::int64_t began = listed(files("*.avi")[0]).beginTime;
    EXPECT_GT(began, 0);
    // The log tells when the recording began, not when its conversion ended.
    EXPECT_EQ(world::World::instance().session.operations()[1].time, began);
}

// Hands over a damaged film as if it had just been recorded. The conversion must fail, and the
// film must then be listed under its own format with its size unchanged.
TEST_F(Recording, StaysAsItIsWhenItCannotBecomeAnAviFile)
{
    wantAvi();
    ASSERT_TRUE(play());
    // The round that closes the pane has to be the second, because it destroys the controller that
    // the first one still needs.
    for (const bool paneCloses : {false, true}) {
        // Half a film still shows its first picture.
        const auto film = makeFilm(folder.path(), regularTimes(250));
        // Cutting the file drops its second half. With the index at the end, no picture could be
        // found any more.
        putIndexFirst(film);
        QFile half(QString::fromStdString(film));
        ASSERT_TRUE(half.resize(half.size() / 2));
        const qint64 size = half.size();

        QSignalSpy registered(&*controller, &CLiveViewController::SignalRecordFinishFileState);
        controller->SetRecordFinishFileState(Event(Event::RecordFileFinished, "cam-101", film, 4, 0));
        // Nothing waits after the reset, so the destructor itself must see the film listed before
        // it returns.
        if (paneCloses)
            controller.reset();
        else
            ASSERT_TRUE(waitFor([&] { return !registered.isEmpty(); }));
        const auto left = QDir(folder.path()).entryInfoList({"film*.*"}, QDir::Files);
        ASSERT_EQ(left.size(), 2) << "the film and its cover";
        // The list is sorted by name, which puts the film behind its cover. A leftover of the
        // conversion would have made it three files.
        const QFileInfo kept = left.last();
        EXPECT_EQ(kept.suffix(), "mp4");
        EXPECT_EQ(kept.size(), size);
        EXPECT_GT(listed(kept).beginTime, 0);
        // The next round counts the files again and must find only its own two.
        for (const QFileInfo& file : left) QFile::remove(file.filePath());
    }
}

// The entry needs the camera's name at a time when the camera is already gone from the world, so
// the name must have been kept since the start.
TEST_F(Recording, IsKeptWhenThePaneClosesOrTheCameraLeavesMeanwhile)
{
    ASSERT_TRUE(play());
    ASSERT_TRUE(controller->StartRecord());
    // A recording closed before its first picture would leave an empty file, and empty ones are
    // not kept.
    ASSERT_TRUE(waitFor([this] { return haveBegun(); }));
    world::World::instance().removeCamera("cam-101");
    controller.reset();
    ASSERT_EQ(files("*.mp4").size(), 1);
    EXPECT_EQ(listed(files("*.mp4")[0]).elementName, "Harbour Bridge Northbound");
}

// Two recordings of different cameras end up in one folder, and each must be listed under the
// camera it shows.
TEST_F(Recording, StaysWithItsCameraWhenThePaneClosesOverTheNextOne)
{
    ASSERT_TRUE(play("cam-101"));
    ASSERT_TRUE(controller->StartRecord());
    ASSERT_TRUE(waitFor([this] { return haveBegun(); }));
    // The pane hears of the first file only when it closes.
    ASSERT_TRUE(controller->StartPreview("cam-102", 0));
    // Tries for up to 3000 times 20 ms, which is a minute. msleep() doesn't run the event loop, so
    // the news of the first file stays queued, as the test needs. haveBegun(2) is asked only in a
    // round where StartRecord() says yes.
    for (int i = 0; i < 3000 && !(controller->StartRecord() && haveBegun(2)); ++i) QThread::msleep(20);
    controller.reset();
    ASSERT_EQ(files("*.mp4").size(), 2);
    // Had the first file been given to the second camera, its entry would name one camera and its
    // file name the other.
    for (const QFileInfo& file : files("*.mp4"))
        EXPECT_TRUE(file.fileName().startsWith(QString::fromStdString(listed(file).elementName)));
}

// Occupies the very name that a recording would get and then finishes that recording.
TEST_F(Recording, NeverReplacesAnotherFile)
{
    ASSERT_TRUE(play());
    ASSERT_TRUE(record());
    const QFileInfo first = files("*.mp4")[0];
    const vexacore::LocalFileInfo times = listed(first);
    const QString again = first.dir().filePath("Bridge_1.mp4");
    // The copy has the same content as the first recording, so its times lead to this name.
    const QString target = VexaPlayWindow::nameWithTimes(again, times.beginTime, times.endTime);
    ASSERT_TRUE(QFile::copy(first.filePath(), again));
    QFile other(target);
    ASSERT_TRUE(other.open(QIODevice::WriteOnly));
    other.write("mine");
    // Closing writes the four bytes out, so that the size read below is that of the whole content.
    other.close();

    const auto finished = VexaPlayWindow::finishRecording(again, {});
    ASSERT_TRUE(finished);
    EXPECT_NE(finished->path, target);
    // The copy must have moved completely, and "mine" must still be four bytes long.
    EXPECT_EQ(QFileInfo(finished->path).size(), first.size());
    EXPECT_EQ(QFileInfo(target).size(), 4);
}

// Eleven bytes of text stay on the disk because they might be worth something to the user, an
// empty file is removed. Both are handled before the call returns, so nothing waits here.
TEST_F(Recording, KeepsAnUnreadableFileUnlessItIsEmpty)
{
    for (const QByteArray content : {"not a video", ""}) {
        QFile file(folder.filePath("broken_1.mp4"));
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(content);
        file.close();
        controller->SetRecordFinishFileState(
            Event(Event::RecordFileFinished, "cam-101", file.fileName().toStdString(), 4, 0));
        EXPECT_EQ(file.exists(), !content.isEmpty());
        EXPECT_TRUE(isShown(information().ShownErrors(), text("RecordingFailed")));
    }
}

// A missing right is refused without a message from the controller, whereas a full disk or a
// missing speaker is explained to the user.
TEST_F(Recording, TellsWhyPicturesAndRecordingsAreRefused)
{
    ASSERT_TRUE(play());
    world::Session& session = world::World::instance().session;
    for (const int right : {Permissions::Capture, Permissions::Record, Permissions::Sound})
        session.refuse(right);
    EXPECT_FALSE(controller->Capture());
    EXPECT_FALSE(controller->StartRecord());
    EXPECT_FALSE(controller->OpenSound());
    EXPECT_TRUE(information().ShownErrors().isEmpty());

    session.allowEverything();
    session.setDiskFull(true);
    EXPECT_FALSE(controller->Capture());
    EXPECT_TRUE(isShown(information().ShownNotes(), text("NoEnoughHDDSpace")));
    EXPECT_FALSE(controller->StartRecord());
    EXPECT_TRUE(isShown(information().ShownErrors(), text("StartingRecordingFailed")));
    session.setDiskFull(false);
    // The function that provides speakers is shared by the whole process, so it is taken back
    // below, before other tests ask for sound.
    Salvik::setSpeakers([] { return nullptr; });
    EXPECT_FALSE(controller->OpenSound());
    EXPECT_TRUE(isShown(information().ShownErrors(), text("OpeningSoundFailed")));
    Salvik::setSpeakers(nullptr);

    EXPECT_TRUE(controller->Capture());
    // One picture only: the attempts that were refused left no file behind, and no operation in
    // the log either.
    ASSERT_EQ(files("*.jpg").size(), 1);
    EXPECT_GT(listed(files("*.jpg")[0]).size, 0);
    EXPECT_THAT(operations(), ElementsAre(200, 204));
}

// Nobody calls StopRecording() here. The recording must end by itself, tell the reason as a note
// and keep its file.
TEST_F(Recording, EndsInGoodOrderWhenTheDiskFillsUp)
{
    ASSERT_TRUE(play());
    QSignalSpy registered(&*controller, &CLiveViewController::SignalRecordFinishFileState);
    ASSERT_TRUE(controller->StartRecord());
    ASSERT_TRUE(waitFor([this] { return haveBegun(); }));
    world::World::instance().session.setDiskFull(true);
    ASSERT_TRUE(waitFor([&] { return !registered.isEmpty(); }));
    EXPECT_TRUE(isShown(information().ShownNotes(), text("InsufficientHDDSpaceForFiles")));
    EXPECT_FALSE(controller->IsRecord());
    EXPECT_EQ(files("*.mp4").size(), 1);
}

TEST_F(Recording, TellsWhenItCannotBeWrittenAnyMore)
{
    ASSERT_TRUE(play());
    QSignalSpy registered(&*controller, &CLiveViewController::SignalRecordFinishFileState);
    // A named object lives until the end of the test, so the limit covers the finishing of the
    // file too.
    const SmallFiles small(500'000);
    ASSERT_TRUE(controller->StartRecord());
    // A busy machine draws few pictures, which fill the file slowly.
    ASSERT_TRUE(waitFor([&] { return !registered.isEmpty(); }));
    EXPECT_TRUE(isShown(information().ShownErrors(), text("RecordingFailed")));
    EXPECT_FALSE(controller->IsRecord());
    EXPECT_EQ(files("*.mp4").size(), 1) << "what was written is kept";
}

TEST(RecordingName, TakesItsTimesBeforeTheNumber)
{
    // Built from local time, as the names are, so the expected text holds in any time zone.
    const std::int64_t begin = QDateTime({2026, 1, 31}, {23, 59, 58}).toSecsSinceEpoch();
    const QString times = "_20260131235958_20260131235959";
    // The times go before a trailing number, else before the extension, else at the end. The
    // underscore and the dot in the folder "a_b.c" must not be mistaken for either.
    const struct
    {
        QString path;
        QString expected;
    } cases[] = {
        {"/a_b.c/C1_01.mp4", "/a_b.c/C1" + times + "_01.mp4"},
        {"/a_b.c/C1.mp4", "/a_b.c/C1" + times + ".mp4"},
        {"/a_b.c/C1", "/a_b.c/C1" + times},
    };
    for (const auto& [path, expected] : cases)
        EXPECT_EQ(VexaPlayWindow::nameWithTimes(path, begin, begin + 1), expected);
    // The dot in the folder is no extension, so nothing is cut off.
    EXPECT_EQ(VexaPlayWindow::withExtension("/a.b/C1", ".jpg"), "/a.b/C1.jpg");
}
