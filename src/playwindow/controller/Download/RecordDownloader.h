#pragma once

#include "playwindow/events/PlaybackEvents.h"

#include <Keel/Error.h>
#include <Keel/LibcurlUtil.h>
#include <Keel/Thread.h>
#include <Keel/UnfinishedFile.h>

#include <QObject>

#include <atomic>
#include <memory>
#include <mutex>

namespace vexacore
{
class ICamera;
}

namespace VexaPlayWindow
{

/**
 * Fetches a recording over the web interface of its device into the client's download folder, on a thread of its own.
 * The file gets its name once it is complete and can be played. One download at a time; it may be prepared and started
 * again after each end. Callable from any thread.
 */
class CRecordDownloader : public QObject, public Keel::CSingleBaseThreadNoAssert
{
    Q_OBJECT

public:
    CRecordDownloader() = default;
    /** Ends a running download without a word. */
    ~CRecordDownloader() override;

    /** Chooses and keeps the file's name. Refused while a download runs. The body, when there is one, takes the
     *  place of the recording's address. */
    bool SetRecordDownloadParam(const vexacore::ICamera* camera, const std::string& recording,
                                std::int64_t begin, std::int64_t end, const std::string& fileName,
                                const std::string& body);
    /** Names a prepared download anew, after its camera and its times. */
    void UpdateDownloadFilePath();
    /** False when nothing is prepared. */
    bool StartDownload();
    void StopDownload(bool removed, int errorModule, int errorCode);
    void ResetDownload() { StopDownload(true, 14, 0); }
    /** Forgets what was prepared, too. */
    void ReleaseDownload();

    bool IsDownload() const { return downloading; }
    /** Percent; 100 only for a complete file. */
    int GetDownloadProgress() const { return progress; }
    std::string GetDownloadFilePath() const;

signals:
    /** On the thread on which it happened. */
    void signalUpdateDownloadState(const VexaPlayWindow::CPlaybackDownloadEvent& eventDownload);

private:
    static std::uint64_t recvProgressFunc(void* downloader, double total, double now, double, double);

    bool Run() override;
    bool fetch();
    void report(DownloadState state,
                const Keel::Error::ErrorCode& error = {PlayWindowEvent::noErrorModule, 0});

    std::atomic<bool> downloading = false;
    std::atomic<bool> stopping = false;
    std::atomic<int> progress = 0;

    /** Guards what tells about the download; the thread works on its own request and file without it. */
    mutable std::mutex mutex;
    Davrel::CDownloaderObserver::Param recordingInfo;
    Keel::libcurlUtil::libcurlRequestParam request;
    std::string cameraName;
    std::string streamKey;
    std::unique_ptr<Keel::UnfinishedFile> file;
};

} // namespace VexaPlayWindow
