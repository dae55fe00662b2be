/*
 * Tests the client's services on the local machine: saved settings, the list of recorded files,
 * video settings, error texts, free space and the device thread pool. The ClientFolder tests point
 * PANEL_DATA at a temporary folder of their own, and the objects built in them read and write
 * there. A restart is played by building another object on the same folder, which knows just what
 * reached the disk.
 */
#include "SmallFiles.h"
#include "host/world/LocalData.h"
#include "host/world/World.h"

#include <Cavrel/ClientConfigManager.h>
#include <Halvine/ErrorInfoMgr.h>
#include <Halvine/LocalLogManager.h>
#include <Keel/Error.h>
#include <Keel/Task.h>
#include <Keel/Util.h>

#include <QDir>
#include <QFile>
#include <QTemporaryDir>
#include <gmock/gmock.h>

#include <future>

using namespace testing;

namespace
{

class ClientFolder : public Test
{
protected:
    // Runs after the fixture's members are built but before the test body, so objects that need
    // the folder belong in the body and not among the members.
    void SetUp() override { qputenv("PANEL_DATA", folder.path().toUtf8()); }
    void TearDown() override { qunsetenv("PANEL_DATA"); }

    QTemporaryDir folder;
};

} // namespace

TEST_F(ClientFolder, KeepsSettingsOverARestart)
{
    {
        cavrel::CClientConfigManager config;
        EXPECT_EQ(config.GetClientConfig(3), "");
        EXPECT_TRUE(config.SaveConfigXml(3, "old", true));
        // The umlaut and the quotes have to survive being written to the file and read back.
        EXPECT_TRUE(config.SaveConfigXml(3, "/home/Müller/Bilder \"neu\"", false));
        EXPECT_TRUE(config.SaveConfigXml(9, "a,b", true));
    }
    EXPECT_EQ(cavrel::CClientConfigManager().GetClientConfig(3), "/home/Müller/Bilder \"neu\"");
    cavrel::CClientConfigManager unwritable;
    // No file can be created under /proc, whatever rights the user has.
    unwritable.SetFilePath("/proc/no/client.json");
    EXPECT_FALSE(unwritable.SaveConfigXml(1, "2", true));
}

TEST_F(ClientFolder, KeepsWhatTwoClientsSaveAtOnce)
{
    // Many rounds give the two saves a chance to collide. Saving the round's number shows a lost
    // write: in round 7, a key that still reads 6 was overwritten with an old copy.
    for (int round = 0; round < 50; ++round) {
        const auto save = [round](int key) {
            cavrel::CClientConfigManager().SaveConfigXml(key, std::to_string(round), true);
        };
        const auto other = std::async(std::launch::async, save, 2);
        save(9);
        other.wait();
        const cavrel::CClientConfigManager config;
        ASSERT_EQ(config.GetClientConfig(2) + ' ' + config.GetClientConfig(9),
                  std::to_string(round) + ' ' + std::to_string(round));
    }
}

TEST_F(ClientFolder, KeepsTheOldSettingsWhenTheDriveIsFull)
{
    cavrel::CClientConfigManager config;
    ASSERT_TRUE(config.SaveConfigXml(3, "old", true));
    {
        // While this object lives the save has to fail, and it must do so before the old file is
        // harmed. The block ends it before the settings are read again.
        const SmallFiles small(10);
        EXPECT_FALSE(config.SaveConfigXml(3, "new", true));
    }
    EXPECT_EQ(cavrel::CClientConfigManager().GetClientConfig(3), "old");
}

TEST_F(ClientFolder, PutsSettingsAsideThatMakeNoSense)
{
    // The first text is cut off in the middle; the second is proper JSON, but an array instead of
    // an object.
    for (const char* content : {R"({"9": "cam-101)", R"(["cam-101"])"}) {
        QFile broken(folder.filePath("client.json"));
        ASSERT_TRUE(broken.open(QIODevice::WriteOnly) && broken.write(content) > 0);
        broken.close();
        EXPECT_TRUE(cavrel::CClientConfigManager().SaveConfigXml(1, "2", true));
        const QStringList copies = QDir(folder.path()).entryList({"client.json.unreadable-[0-9]*-[0-9]*"});
        ASSERT_EQ(copies.size(), 1) << content;
        QFile copy(folder.filePath(copies[0]));
        ASSERT_TRUE(copy.open(QIODevice::ReadOnly));
        EXPECT_EQ(copy.readAll(), content);
        // Removed so that the next round finds a single copy again.
        EXPECT_TRUE(copy.remove());
    }
}

TEST_F(ClientFolder, ListsFilesThatStillExist)
{
    const std::string kept = folder.filePath("kept.mp4").toStdString();
    const std::string lost = folder.filePath("lost.jpg").toStdString();
    QFile file(QString::fromStdString(kept));
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    file.write("video");
    file.close();
    {
        world::LocalFiles files;
        vexacore::ElementLogInfo info;
        info.strCameraName = "Bridge";
        files.AddPictureFile("cam", info, "lost.jpg", lost, 100);
        QFile list(folder.filePath("files.jsonl"));
        ASSERT_TRUE(list.open(QIODevice::Append));
        // Half an entry without a line end, as a killed client leaves it. The entry added next
        // must stay readable all the same.
        list.write("{\"a client that was killed");
        list.close();
        EXPECT_NE(files.AddRecordFile("cam", info, "kept.mp4", kept, "cover.jpg", 300, 100, 200), "");
        EXPECT_EQ(files.GetFileInfo(lost).createTime, 100);
    }
    const world::LocalFiles files;
    // The object that added the picture still knew it, but a new one leaves it out because the
    // file was never made.
    EXPECT_EQ(files.GetFileInfo(lost).createTime, -1);
    const auto found = files.GetFileInfo(kept);
    EXPECT_EQ(found.elementName, "Bridge");
    // The length of "video": no size was passed in, so it comes from the file itself.
    EXPECT_EQ(found.size, 5);
    EXPECT_EQ(found.beginTime, 100);
    EXPECT_EQ(found.endTime, 200);
}

TEST_F(ClientFolder, TellsWhichVideoSettingChanged)
{
    // Built before the config that is given its address, so it also outlives it.
    struct Recorder : vexacore::IVideoSystemConfigObserver
    {
        void OnVideoSystemConfigChanged(const vexacore::ConfigChange& change) override
        {
            codes.push_back(change.code);
        }
        std::vector<int> codes;
    } recorder;
    world::VideoConfig config;
    config.AddObserver(&recorder);
    QFile file(folder.filePath("video.json"));
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    file.write(R"({"showToolBar": false, "recordFormat": 1})");
    file.close();
    // The file was written after the config was built, so it is read that brings the change, and
    // the observer has been called when it returns. Two settings are in the file, yet a single
    // code is told.
    config.read();
    EXPECT_THAT(recorder.codes, ElementsAre(1));
    EXPECT_EQ(config.GetRecordFormat(), vexacore::IVideoSystemConfig::Avi);
}

TEST(Services, ErrorsHaveTextAndNoErrorHasNone)
{
    EXPECT_EQ(Halvine::CErrorInfoMgr::GetErrorInfoByCode(4, 0), "");
    Keel::Error::SetLastError({50, 7});
    EXPECT_THAT(Halvine::CErrorInfoMgr::GetErrorInfo().toStdString(), HasSubstr("offline"));
    // A code without a text of its own still gives a message that holds its numbers.
    EXPECT_THAT(Halvine::CErrorInfoMgr::GetErrorInfoByCode(33, 44).toStdString(), HasSubstr("33-44"));
}

TEST(Services, FreeSpaceIsMeasuredForFoldersYetToCome)
{
    std::uint64_t total = 0;
    std::uint64_t free = 0;
    // The folder doesn't exist, so the space has to be measured on the drive where it would be
    // made. Zero means success; an empty path gives something else.
    EXPECT_EQ(Keel::DiskDriveUtil::GetLocalDriveSpace("/tmp/not/yet/there", total, free), 0);
    EXPECT_GT(free, 0u);
    EXPECT_GE(total, free);
    EXPECT_NE(Keel::DiskDriveUtil::GetLocalDriveSpace("", total, free), 0);
}

TEST(Services, DeviceTasksRunOnceAndAreDeleted)
{
    struct Task : Keel::CTask
    {
        explicit Task(std::promise<int>& done) : done(done) {}
        // Reports from the destructor, so one number proves both things: a task run twice would
        // give 2, and one never deleted would leave the test waiting.
        ~Task() override { done.set_value(runs); }
        void Run() override { ++runs; }
        std::promise<int>& done;
        int runs = 0;
    };
    // Declared before the pool, so the promise outlives it and the task can still set it while the
    // pool closes.
    std::promise<int> done;
    Keel::CThreadPoolDevCfg pool;
    pool.PostTask(new Task(done));
    EXPECT_EQ(done.get_future().get(), 1);
}
