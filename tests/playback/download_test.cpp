#include "PlaybackTest.h"

#include <Davrel/Downloader.h>
#include <Keel/Error.h>
#include <Vexacore/AudioInput.h>

#include <condition_variable>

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
        auto list = events();
        std::erase(list, Davrel::DownloadProgress);
        return list;
    }
};

class Downloads : public Playback
{
protected:
    Downloads()
    {
        downloader.RegisterObserver(&told);
        downloader.SetParams(camera, false, vexacore::IVideoSystemConfig::Mp4, &localData, false);
    }
    ~Downloads() override { downloader.SyncUnregisterObserver(&told); }

    bool start(Davrel::CBaseDownloader& by, int from, int to, const std::string& name = "saved",
               const vexacore::IAudioInput* sound = nullptr)
    {
        Davrel::CDVRContinuousFile first(1, "", 1, begin, begin + 4, 0),
            second(2, "", 1, begin + 4, begin + 600, 0);
        return by.StartDownloadByTime({&first, &second}, begin + from, begin + to, name, sound, {});
    }
    bool finish()
    {
        return waitFor([this] { return !downloader.IsDownload() && !told.turns().empty(); }, 60'000);
    }
    std::string path(const char* name) const { return folder.filePath(name).toStdString(); }

    DownloadJournal told;
    Davrel::CDownloaderCamera downloader;
};

} // namespace

TEST_F(Downloads, CopyEveryPictureOfTheSpanIntoOneFile)
{
    record(0, 0, 100);
    record(4, 100, 100);
    ASSERT_TRUE(start(downloader, 0, 8));
    EXPECT_TRUE(downloader.IsDownload());
    ASSERT_TRUE(finish());
    EXPECT_THAT(told.turns(), ElementsAre(Davrel::DownloadStarted, Davrel::DownloadFileFinished,
                                          Davrel::DownloadCompleted));
    EXPECT_EQ(downloader.GetTotalDownloadPos(), 100u);
    EXPECT_EQ(numbered::readFilm(path("saved.mp4")), numbers(0, 199));
    EXPECT_EQ(files("saved*"), QStringList("saved.mp4"));
    const auto file = told.last(Davrel::DownloadFileFinished);
    EXPECT_EQ(file.filePath, path("saved.mp4"));
    EXPECT_EQ(file.begTime, begin);
    EXPECT_EQ(file.endTime, begin + 8);
}
