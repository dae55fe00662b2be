/*
 * Fetches one recording at a time into a temporary file and gives the file its final name after it
 * has arrived whole and the player has opened it. SetRecordDownloadParam reserves the file and
 * builds the request, StartDownload starts the thread, and Run fetches, finishes the file and
 * reports by signal. The thread reads the request without the mutex, so the methods that change it
 * end the thread first. The atomic downloading flag settles whether Run or the stopping caller
 * reports the end.
 */
#include "RecordDownloader.h"

#include "RecordRequest.h"
#include "playwindow/logical/PlayWindowContext.h"

#include <Keel/Error.h>
#include <Keel/Log.h>
#include <Keel/StringUtil.h>
#include <Keel/Util.h>
#include <Sorvik/PlayLocalFile.h>
#include <Vexacore/Camera.h>
#include <Vexacore/LocalData.h>

#include <QDir>
#include <QFileInfo>

namespace VexaPlayWindow
{

namespace
{

using Keel::StringUtil::FormatString;

constexpr Keel::Error::ErrorCode stillRunning{4, 2};

/** Whether a name that came from outside stays in its folder. */
bool staysInFolder(const std::string& name)
{
    // Backslashes count as separators, too: "a\..\b" has the part ".." and is refused, while
    // "a..b" is a single part and passes.
    const QStringList parts = QString::fromStdString(name).replace('\\', '/').split('/');
    return !parts.contains("..");
}

/** Without a number for 0. */
std::string nameWithTimes(const std::string& camera, std::int64_t begin, std::int64_t end, int number)
{
    using Keel::TimeUtil::TimeT2StrShortDatetime;
    // Number 2 makes the name end in "-2.mp4", number 0 just in ".mp4".
    return Keel::StringUtil::FileNamePart(camera) + TimeT2StrShortDatetime(begin) + "-" +
           TimeT2StrShortDatetime(end) + (number ? "-" + std::to_string(number) : "") + ".mp4";
}

/** Ends with a separator. */
std::string folderOf(const vexacore::IVideoSystemConfig& settings)
{
    const std::string folder = settings.GetDownloadPath();
    return folder.ends_with('/') ? folder : folder + '/';
}

/** A reply may end before the film that it carries. */
bool isWhole(const std::string& path, const std::string& streamKey)
{
    // The player also follows lists that name other films.
    if (!Sorvik::CPlayLocalFile::IsWholeFilm(path)) return false;
    // The film counts as received when the player can open it with the stream key.
    Sorvik::CPlayLocalFile player;
    const bool plays = player.StartPlay(path, 0, streamKey);
    player.StopPlay();
    return plays;
}

/** One that tells nothing about the recording. */
CPlaybackDownloadEvent plainEvent(DownloadState state)
{
    Davrel::CDownloaderObserver::Param param;
    param.eventType = state;
    return CPlaybackDownloadEvent(param);
}

} // namespace

CRecordDownloader::~CRecordDownloader()
{
    // Cleared before the thread ends, so that Run finds false in its exchange and leaves without a
    // signal. The stopping flag makes the progress callback return 1 and ends the retries.
    downloading = false;
    stopping = true;
    EndThread();
}

bool CRecordDownloader::SetRecordDownloadParam(const vexacore::ICamera* camera, const std::string& recording,
                                               std::int64_t begin, std::int64_t end,
                                               const std::string& fileName, const std::string& body)
{
    if (!camera) return false;
    {
        const std::lock_guard lock(mutex);
        if (downloading) {
            KEEL_LOG(Info, "CRecordDownloader::IsDownload");
            Keel::Error::SetLastError(stillRunning);
            return false;
        }
        file.reset(); // it may have the very name that is wanted
    }
    // Stands outside the lock because Run takes the same mutex on its way out. It is needed
    // although downloading is false: Run clears the flag before it sends its last signals.
    EndThread();
    const vexacore::IVideoSystemConfig* settings = CPlayWindowContext::Instance().GetVideoSystemConfig();
    if (!settings || !staysInFolder(fileName)) {
        Keel::Error::SetLastError(Keel::Error::cannotWrite);
        return false;
    }
    const std::string folder = folderOf(*settings);
    const std::string name = camera->GetElementName();
    // The file name may contain subfolders, which must exist before the file is created in them.
    QDir().mkpath(QFileInfo(QString::fromStdString(folder + fileName)).path());
    const std::string wanted = Keel::StringUtil::ShortenFileName(fileName);
    // An empty name means the folder itself, which is taken.
    auto place = Keel::UnfinishedFile::create([&](int attempt) {
        // Attempt 0 takes the wanted name, subfolders included. Later ones lie directly in the
        // download folder and carry the attempt's number, so attempt 1 ends in "-1.mp4".
        return folder + (attempt == 0 ? wanted : nameWithTimes(name, begin, end, attempt));
    });
    if (!place) return false;

    const vexacore::CameraDeviceData device = camera->GetDeviceData();
    auto next = recordRequest(device.strAddress, devicePorts(*camera), recording, body);
    next.strUserName = device.strUserName;
    next.strPassword = device.strPassword;
    next.strFilePath = place->temporaryPath();
    // The callback gets this object back as a bare pointer, so the object must outlive the
    // transfer.
    next.pProgressUser = this;
    next.pProgress = &CRecordDownloader::recvProgressFunc;

    // Taken after the device has been asked for its ports, so that GetDownloadFilePath needn't
    // wait for the network.
    const std::lock_guard lock(mutex);
    request = std::move(next);
    streamKey = device.strStreamKey;
    cameraName = name;
    recordingInfo = {};
    recordingInfo.info = camera->GetLogInfo();
    // Observers are told the final path, while the request writes to the temporary one.
    recordingInfo.filePath = place->path();
    recordingInfo.begTime = begin;
    recordingInfo.endTime = end;
    file = std::move(place);
    progress = 0;
    return true;
}

void CRecordDownloader::UpdateDownloadFilePath()
{
    const vexacore::IVideoSystemConfig* settings = CPlayWindowContext::Instance().GetVideoSystemConfig();
    if (downloading || !settings) return;
    EndThread();
    const std::lock_guard lock(mutex);
    if (!file) return;
    file.reset(); // it may have the very name that is wanted
    // Here attempt 0 already uses the camera and the times, without a number.
    file = Keel::UnfinishedFile::create([&](int attempt) {
        return folderOf(*settings) +
               nameWithTimes(cameraName, recordingInfo.begTime, recordingInfo.endTime, attempt);
    });
    // Without a new file both paths become empty, and StartDownload returns false.
    recordingInfo.filePath = file ? file->path() : std::string();
    request.strFilePath = file ? file->temporaryPath() : std::string();
}

void CRecordDownloader::ReleaseDownload()
{
    // Must come before the lock: StopDownload reports under the same mutex, which isn't recursive.
    // Afterwards the thread no longer reads the request that is cleared below.
    ResetDownload();
    const std::lock_guard lock(mutex);
    file.reset();
    recordingInfo = {};
    request = {};
    cameraName.clear();
    streamKey.clear();
}

bool CRecordDownloader::StartDownload()
{
    {
        const std::lock_guard lock(mutex);
        // Testing and setting in one step lets one of two simultaneous callers through. Without a
        // file the flag stays untouched. Run takes the file away, so each download has to be
        // prepared anew.
        if (!file || downloading.exchange(true)) return false;
        stopping = false;
    }
    // Both signals go out before the thread begins, so they precede whatever Run reports.
    emit signalUpdateDownloadState(plainEvent(DownloadProgress));
    emit signalUpdateDownloadState(plainEvent(DownloadStarted));
    BeginThread(0);
    return true;
}

void CRecordDownloader::StopDownload(bool, int errorModule, int errorCode)
{
    // Whoever finds true here has the right to report. If Run was faster, its result stands and
    // this call merely ends the thread.
    const bool running = downloading.exchange(false);
    if (running) stopping = true;
    EndThread();
    KEEL_LOG(Info, "CRecordDownloader::StopDownload end the Thread");
    if (!running) return;
    // The caller's module and code become the last error; the event itself carries noErrorModule.
    Keel::Error::SetLastError({errorModule, errorCode});
    report(DownloadStoppedByUser);
}

std::string CRecordDownloader::GetDownloadFilePath() const
{
    const std::lock_guard lock(mutex);
    return recordingInfo.filePath;
}

std::uint64_t CRecordDownloader::recvProgressFunc(void* user, double total, double now, double, double)
{
    const auto downloader = static_cast<CRecordDownloader*>(user);
    if (!downloader || downloader->stopping) return 1;
    constexpr int receivedButNotKept = 99;
    // With 50 of 200 bytes this gives 25; with 200 of 200 it stays at 99 until Run has finished
    // the file and sets 100. A total of 0, an unknown length, leaves the progress as it was.
    if (total > 0) downloader->progress = std::min(int(now * 100 / total), receivedButNotKept);
    return 0;
}

bool CRecordDownloader::Run()
{
    KEEL_LOG(Error, "[log2.0]CRecordDownloader:Run start");
    bool fetched = false;
    // At most three tries, logged as 3, 2 and 1. A stop request prevents the next one.
    for (int retry = 3; retry > 0 && !fetched && !stopping; --retry) {
        KEEL_LOG(Error, FormatString("[log2.0]CRecordDownloader:libcurlRequest start[retry:%d]", retry));
        fetched = fetch();
    }
    std::unique_ptr<Keel::UnfinishedFile> result;
    {
        const std::lock_guard lock(mutex);
        result = std::move(file);
    }
    // Whoever clears the flag tells how the download ended: this thread, or the one that stops it.
    if (!downloading.exchange(false)) return false;
    // A film that has arrived but can't be given its name is reported as failed.
    if (fetched && result->finish()) {
        KEEL_LOG(Error, "[log2.0]CRecordDownloader:Run:download success");
        progress = 100;
        report(DownloadFileFinished);
        emit signalUpdateDownloadState(plainEvent(DownloadCompleted));
        return false;
    }
    // Read before the log and the file's release, so that neither can replace the reason of the
    // failure.
    const Keel::Error::ErrorCode error = Keel::Error::GetLastError();
    KEEL_LOG(Error, "[log2.0]CRecordDownloader:Run:download failed[retry:0]");
    result.reset();
    report(DownloadFailed, error);
    return false;
}

bool CRecordDownloader::fetch()
{
    // A reply that arrives but doesn't play counts as a failed try, so Run asks again.
    return Keel::libcurlUtil::libcurlRequest(request) && isWhole(request.strFilePath, streamKey);
}

void CRecordDownloader::report(DownloadState state, const Keel::Error::ErrorCode& error)
{
    Davrel::CDownloaderObserver::Param param;
    {
        const std::lock_guard lock(mutex);
        // Copied under the lock and sent without it, so that a directly connected slot may call
        // GetDownloadFilePath without a deadlock.
        param = recordingInfo;
    }
    param.eventType = state;
    param.progress = progress;
    param.errorModule = error.first;
    param.errorCode = error.second;
    emit signalUpdateDownloadState(CPlaybackDownloadEvent(param));
}

} // namespace VexaPlayWindow
