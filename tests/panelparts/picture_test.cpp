#include "Kavrix/logic/PictureFile.h"
#include "Kavrix/logic/TrafficSavePicMgr.h"
#include "Waiting.h"

#include <Keel/Util.h>

#include <QDir>
#include <QSignalSpy>
#include <QTemporaryDir>
#include <QTest>
#include <gmock/gmock.h>

using namespace Kavrix;
using testing::ElementsAre;

namespace
{

class PictureSaving : public testing::Test
{
protected:
    PictureSaving()
    {
        saver->SetSavePath(folder.path());
        saver->SetEnabled(true);
    }

    std::shared_ptr<SavedPicture> save(const QString& name, const std::string& bytes,
                                       const QString& dir = "gate")
    {
        auto picture = std::make_shared<protocol::PicBinary>();
        picture->bytes = bytes;
        auto saved = std::make_shared<SavedPicture>();
        saver->AddTask({dir, name, picture, saved});
        return saved;
    }

    /** Ends the saver, which must finish its work first. */
    void finish() { saver.reset(); }

    QByteArray content(const QString& path) const
    {
        QFile file(folder.filePath(path));
        return file.open(QIODevice::ReadOnly) ? file.readAll() : "unreadable";
    }

    QTemporaryDir folder;
    std::unique_ptr<TrafficSavePicMgr> saver = std::make_unique<TrafficSavePicMgr>();
};

TEST_F(PictureSaving, NumbersTakenNamesAndTellsEachCardItsOwnFile)
{
    const std::string bytes("jpeg\0bytes", 10);
    const auto first = save("car", bytes);
    const auto second = save("car", "second");
    const auto third = save("car", "third");
    finish();
    EXPECT_EQ(content("gate/car.jpg"), QByteArray::fromStdString(bytes));
    EXPECT_EQ(first->path(), folder.filePath("gate/car.jpg"));
    EXPECT_EQ(second->path(), folder.filePath("gate/car_1.jpg"));
    EXPECT_EQ(content("gate/car_2.jpg"), "third");
    EXPECT_EQ(third->path(), folder.filePath("gate/car_2.jpg"));
}

TEST_F(PictureSaving, SharesAFolderWithAnotherPanelAndWithWhatAKilledOneLeft)
{
    QDir(folder.path()).mkdir("gate");
    QFile left(folder.filePath("gate/car.jpg.part"));
    ASSERT_TRUE(left.open(QIODevice::WriteOnly) && left.write("half") == 4);
    left.close();

    std::map<std::string, std::shared_ptr<SavedPicture>> pictures;
    auto other = std::make_unique<TrafficSavePicMgr>();
    other->SetSavePath(folder.path());
    other->SetEnabled(true);
    for (int i = 0; i < 200; ++i) {
        pictures["own " + std::to_string(i)] = save("car", "own " + std::to_string(i));
        saver.swap(other);
    }
    other.reset();
    finish();
    for (const auto& [bytes, saved] : pictures) {
        QFile file(saved->path());
        ASSERT_TRUE(file.open(QIODevice::ReadOnly)) << bytes;
        EXPECT_EQ(file.readAll().toStdString(), bytes);
    }
    EXPECT_EQ(content("gate/car.jpg.part"), "half");
}

TEST_F(PictureSaving, FinishesABurstLargerThanItsQueue)
{
    for (int i = 0; i < 1000; ++i) save(QString::number(i), "x");
    finish();
    EXPECT_EQ(QDir(folder.filePath("gate")).count() - 2, 1000u);
}

TEST_F(PictureSaving, WritesNothingWithoutBytesNameFolderOrSwitch)
{
    save("empty", "");
    save("", "nameless");
    saver->SetEnabled(false);
    save("off", "x");
    finish();
    EXPECT_THAT(QDir(folder.path()).entryList(QDir::AllEntries | QDir::NoDotAndDotDot), ElementsAre());
}

TEST_F(PictureSaving, ReportsAFullDriveOncePerPicture)
{
    Keel::DiskDriveUtil::SimulateFreeSpace((2ull << 30) - 1);
    QSignalSpy spy(saver.get(), &TrafficSavePicMgr::signalSpaceNotEnough);
    save("a", "x");
    save("b", "x");
    EXPECT_TRUE(waitFor([&] { return spy.count() == 2; }));
    Keel::DiskDriveUtil::SimulateFreeSpace(std::nullopt);
    save("c", "x");
    finish();
    EXPECT_EQ(QDir(folder.filePath("gate")).entryList(QDir::Files), QStringList("c.jpg"));
}

TEST_F(PictureSaving, TellsOnceThatAFolderTakesNoPictures)
{
    QSignalSpy refused(saver.get(), &TrafficSavePicMgr::signalFolderRefused);
    const auto saveIn = [&](const QString& path) {
        QFile(folder.filePath("file")).open(QIODevice::WriteOnly);
        saver->SetSavePath(folder.filePath(path));
        for (const char* name : {"a", "b", "c"}) save(name, "x");
        return QTest::qWaitFor([&] { return refused.count() > 0; }, 500);
    };
    EXPECT_TRUE(saveIn("file/below"));
    EXPECT_EQ(refused.takeFirst(), QVariantList{folder.filePath("file/below")});
    EXPECT_FALSE(saveIn("good"));
    EXPECT_TRUE(saveIn("file/below"));
}

TEST_F(PictureSaving, TellsAgainWhenTheFolderFailsAfterAPictureWasSaved)
{
    QSignalSpy refused(saver.get(), &TrafficSavePicMgr::signalFolderRefused);
    QSignalSpy saved(saver.get(), &TrafficSavePicMgr::signalPictureSaved);
    const QString place = folder.filePath("drive");
    saver->SetSavePath(place);
    for (int time = 1; time <= 2; ++time) {
        // A file in its place, as a drive that was taken away leaves a folder that takes nothing.
        ASSERT_TRUE(QFile(place).open(QIODevice::WriteOnly));
        save("lost", "x");
        EXPECT_TRUE(waitFor([&] { return refused.count() == time; })) << time;
        ASSERT_TRUE(QFile::remove(place));
        save("kept", "x");
        ASSERT_TRUE(waitFor([&] { return saved.count() == time; }));
        ASSERT_TRUE(QDir(place).removeRecursively());
    }

    // The news of a picture in a folder that the user has left since are none. That of the next one comes behind it.
    save("late", "x");
    while (!QFile::exists(place + "/gate/late.jpg")) QThread::msleep(1);
    saver->SetSavePath(place + "/gate/late.jpg");
    save("lost", "x");
    ASSERT_TRUE(waitFor([&] { return refused.count() == 3; }));
    EXPECT_EQ(saved.count(), 2);
}

TEST_F(PictureSaving, MakesAnyTextAFileName)
{
    const QString nasty = QStringLiteral("../a\\b:c*d?e\"f<g>h|i\n");
    const QString longName = QString(400, QChar(0x8ECA)) + "_20240101080000__AB123_612";
    save(nasty, "nasty");
    save(longName, "long", QString(300, 'd'));
    save(longName, "long too", QString(300, 'd'));
    finish();
    EXPECT_EQ(content("gate/.._a_b_c_d_e_f_g_h_i_.jpg"), "nasty");
    const QDir longFolder(folder.filePath(QDir(folder.path()).entryList({"d*"}, QDir::Dirs).value(0)));
    const QStringList files = longFolder.entryList(QDir::Files);
    ASSERT_EQ(files.size(), 2);
    EXPECT_TRUE(files[0].contains("_20240101080000__AB123_612"));
}

} // namespace
