// 100 MB from a device's web interface beside libcurl's bare transfer to a file, and many small downloads in a queue.

#include "host/lib/Sorvik/media/VideoWriter.h"
#include "host/world/LocalData.h"
#include "host/world/World.h"
#include "playwindow/controller/Download/RecordDownloader.h"
#include "playwindow/logical/Download/DownloadThreadPool.h"
#include "playwindow/logical/PlayWindowContext.h"
#include "tests/download/HttpServer.h"

#include <Ostrel/LocalDataManager.h>

#include <QApplication>
#include <QDir>
#include <QFile>
#include <QTemporaryDir>

#include <curl/curl.h>

#include <algorithm>
#include <chrono>
#include <cstdio>

extern "C" {
#include <libavutil/frame.h>
}

using namespace VexaPlayWindow;

namespace
{

using Clock = std::chrono::steady_clock;

double secondsSince(Clock::time_point start)
{
    return std::chrono::duration<double>(Clock::now() - start).count();
}

double median(std::vector<double> values)
{
    const auto middle = values.begin() + std::ptrdiff_t(values.size() / 2);
    std::ranges::nth_element(values, middle);
    return *middle;
}

double residentMegabytes()
{
    QFile status("/proc/self/statm");
    if (!status.open(QIODevice::ReadOnly)) return 0;
    return status.readAll().split(' ')[1].toDouble() * 4096 / 1e6;
}

/** A short film that is followed by as many bytes as are missing, which players skip. */
std::string filmOfSize(const QString& folder, std::uint32_t size)
{
    const auto frame = Sorvik::makeFrame();
    frame->width = 320;
    frame->height = 180;
    frame->format = AV_PIX_FMT_BGR0;
    av_frame_get_buffer(frame.get(), 0);
    const QString path = folder + "/film.mp4";
    const auto writer = Sorvik::VideoWriter::create(path.toStdString(), {320, 180}, 0);
    for (int picture = 0; picture < 5; ++picture) writer->add(frame, picture * 40);
    QFile file(path);
    if (!writer->finish() || !file.open(QIODevice::ReadOnly)) std::abort();
    std::string film = file.readAll().toStdString();
    const std::uint32_t rest = size - std::uint32_t(film.size());
    for (const int shift : {24, 16, 8, 0}) film += char(rest >> shift);
    film += "free";
    film.resize(size);
    return film;
}

double bareTransfer(const std::string& url, const std::string& path)
{
    const auto start = Clock::now();
    std::FILE* file = std::fopen(path.c_str(), "wb");
    CURL* curl = curl_easy_init();
    curl_easy_setopt(curl, CURLOPT_URL, url.c_str());
    curl_easy_setopt(curl, CURLOPT_NOPROXY, "*");
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, file);
    if (curl_easy_perform(curl) != CURLE_OK) std::abort();
    curl_easy_cleanup(curl);
    std::fclose(file);
    return secondsSince(start);
}

double download(const vexacore::ICamera& camera)
{
    CRecordDownloader downloader;
    const auto start = Clock::now();
    if (!downloader.SetRecordDownloadParam(&camera, "rtsp://x/Streaming/1", 0, 60, "download.mp4", {}) ||
        !downloader.StartDownload())
        std::abort();
    while (downloader.IsDownload()) std::this_thread::sleep_for(std::chrono::microseconds(100));
    downloader.EndThread();
    const double seconds = secondsSince(start);
    if (downloader.GetDownloadProgress() != 100) std::abort();
    QFile::remove(QString::fromStdString(downloader.GetDownloadFilePath()));
    return seconds;
}

void compareTransfers(const QString& folder)
{
    constexpr std::uint32_t size = 100'000'000;
    HttpReply reply;
    reply.body = filmOfSize(folder, size);
    HttpServer server(std::move(reply));

    world::CameraSettings settings;
    settings.id = "bench-camera";
    settings.areaId = world::World::instance().areas().front().id;
    settings.device.iAccessType = vexacore::CameraDeviceData::Direct;
    settings.device.strAddress = "127.0.0.1";
    const auto camera = world::World::instance().addCamera(settings);
    auto ports = camera->device().ports();
    ports.struHttp.wInternalPort = std::uint16_t(server.port());
    camera->device().setPorts(ports);

    const std::string url = "http://127.0.0.1:" + std::to_string(server.port()) + "/";
    const std::string bareFile = folder.toStdString() + "/bare";
    std::vector<double> bare, own, ratio;
    for (int round = 0; round < 15; ++round) {
        bare.push_back(bareTransfer(url, bareFile));
        QFile::remove(QString::fromStdString(bareFile));
        own.push_back(download(*camera));
        ratio.push_back(own.back() / bare.back());
    }
    std::printf("100 MB over HTTP, medians of 15: libcurl alone %.0f ms, checked download %.0f ms, %.2f "
                "times as long\n",
                median(bare) * 1000, median(own) * 1000, median(ratio));
}

/** Is done as soon as it has begun. */
class SmallTask : public CBaseDownloadTask
{
public:
    explicit SmallTask(std::atomic<int>& runs) : CBaseDownloadTask(DownloadOrder()), runs(runs) {}

    std::atomic<int> starts = 0;

private:
    bool isSilent() const override { return true; }
    bool beginDownload() override
    {
        ++starts;
        ++runs;
        Davrel::CDownloaderObserver::Param done;
        done.eventType = DownloadCompleted;
        hear(DownloadNews(CPlaybackDownloadEvent(done)));
        return true;
    }
    void endDownload(bool) override {}

    std::atomic<int>& runs;
};

void queueSmallTasks()
{
    constexpr int count = 1000;
    CDownloadThreadPool pool;
    pool.Start(16);
    std::string memory;
    std::vector<double> times;
    int lost = 0;
    int twice = 0;
    for (int round = 0; round < 100; ++round) {
        std::atomic<int> runs = 0;
        std::vector<QSharedPointer<SmallTask>> tasks;
        for (int i = 0; i < count; ++i) tasks.push_back(CBaseDownloadTask::make<SmallTask>(runs));
        const auto start = Clock::now();
        for (const auto& task : tasks) pool.AddTask(task);
        while (runs < count && secondsSince(start) < 10) std::this_thread::yield();
        times.push_back(secondsSince(start));
        for (const auto& task : tasks) {
            lost += task->starts == 0;
            twice += task->starts > 1;
        }
        tasks.clear();
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        QCoreApplication::sendPostedEvents();
        if (round % 20 == 19) memory += ' ' + std::to_string(int(residentMegabytes()));
    }
    std::printf(
        "100 times 1,000 small downloads: %.1f ms for each 1,000, %d lost, %d run twice; memory after "
        "every 20th"
        " time, in MB:%s\n",
        median(times) * 1000, lost, twice, memory.c_str());
}

} // namespace

int main(int argc, char** argv)
{
    const QTemporaryDir home;
    qputenv("HOME", home.path().toUtf8());
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication application(argc, argv);

    ostrel::CLocalDataManagerDelegate localData;
    auto* config = static_cast<world::VideoConfig*>(localData.GetVideoSystemConfig());
    auto video = config->settings();
    video.downloadPath = home.path().toStdString();
    config->set(video);
    CPlayWindowContext::Instance().SetLocalDataManager(&localData);

    compareTransfers(home.path());
    queueSmallTasks();
}
