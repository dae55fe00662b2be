/*
 * Carries out the kinds of download task. A searched task first collects its recordings through
 * startSearch, then beginDownload gives them to the controller, and the controller's signals come
 * back as calls such as fileFinished and failed. These calls run on the thread that notifies,
 * while the progress may be asked for from another, so the camera pointer is atomic and the paths
 * of a converted film are under a mutex. The concrete tasks end their controller in their own
 * destructors, before their other members go.
 */
#include "DownloadTasks.h"

#include "playwindow/logical/PlayWindowContext.h"
#include "playwindow/logical/UserMessages.h"
#include "playwindow/logical/media/AviConversion.h"

#include <Keel/Log.h>
#include <Keel/StringUtil.h>
#include <Keel/Util.h>
#include <Vexacore/LocalData.h>

#include <QDateTime>
#include <QFile>

namespace VexaPlayWindow
{

namespace
{

using Keel::Error::ErrorCode;
using Keel::StringUtil::FormatString;

// Asks for the setting at each call, so a change counts from the next download or conversion.
// Without settings the format is Mp4.
int recordFormat()
{
    const vexacore::IVideoSystemConfig* settings = CPlayWindowContext::Instance().GetVideoSystemConfig();
    return settings ? settings->GetRecordFileFormat() : vexacore::IVideoSystemConfig::Mp4;
}

/** The device doesn't support something: then a free channel wouldn't help. */
bool isUnsupported(const ErrorCode& error)
{
    constexpr std::int32_t notSupported = 23;
    // Only the second part of the error is compared, so the number counts whatever the first part
    // says.
    return error.second == notSupported;
}

} // namespace

// ControlledTask picks the overload by its controller's type at compile time. Camera and audio
// controllers both end up here through their common base.
void describe(const CBaseDownloadController& download, protocol::ProgressD& entry)
{
    entry.progress = int(download.GetTotalDownloadPos());
    entry.fileSize = std::int64_t(download.GetTotalFileSize());
    entry.filePath = download.GetLastDownloadFilePath();
}

void describe(const CPictureDownloadController& download, protocol::ProgressD& entry)
{
    entry.progress = int(download.GetTotalDownloadPos());
}

void describe(const CTaskVideoDownloadController& download, protocol::ProgressD& entry)
{
    entry.progress = int(download.GetTotalDownloadPos());
    entry.fileSize = std::int64_t(download.GetFileSize());
    entry.filePath = download.GetDownloadPath();
}

// Sets no file size; DownloadRecordTask fills in the one that came with the order.
void describe(const CRecordDownloader& download, protocol::ProgressD& entry)
{
    entry.progress = download.GetDownloadProgress();
    entry.filePath = download.GetDownloadFilePath();
}

bool coversTime(const FoundRecordings& found, const DownloadOrder& order, std::int64_t lastBegin,
                QWidget* window)
{
    const auto& files = found.files;
    // Looks only at the end of the last file and the begin of the first, which relies on the files
    // being in order of time. For an order from 100 to 200, a recording that ends at 100 doesn't
    // count. One that begins at 200 counts if the last begin is 200, but not for a task video,
    // where it is 199.
    if (!files.empty() && order.begin < files.back()->GetFileEndTime() &&
        lastBegin >= files.front()->GetFileBegTime())
        return true;
    const UserMessages user(window, "VexaPlayWindow::DownloadTask");
    // A failed search is shown with its error; a search that simply found nothing gets a plain
    // note.
    if (found.error.second)
        user.error(QString::fromStdString(order.name), "SearchingTheFileFailed", found.error);
    else
        user.noteFailure(user.text("NoFilesForDownloading"));
    return false;
}

CameraDownloadTask::CameraDownloadTask(vexacore::ICamera* camera, DownloadOrder order)
    : SearchedTask(std::move(order), &CBaseDownloadController::SignalPlaybackDownloadEvent),
      camera(camera),
      watched(camera)
{
    // Cloud notices for this task's searcher go on to the controller's downloader, so the
    // controller has to outlive the listener.
    cloud.emplace(searcher, controller->cloudPlay());
    if (watched) watched->AddObserver(this);
}

// The order matters. UpdateElementState reaches the controller through endDownload, and the
// listener's function holds a pointer to it, so both are cut off before the controller is
// destroyed.
void CameraDownloadTask::release()
{
    if (watched) watched->RemoveObserver(this);
    cloud.reset();
    controller.reset();
}

void CameraDownloadTask::UpdateElementState(const Param& param)
{
    // Compares with watched, because camera is already null if a removal has been handled before.
    if (param.state != Param::Removed || !watched || param.elementId != watched->GetElementID()) return;
    // Cleared before the download is ended, so that a start which comes later finds no camera and
    // fails instead of using one that has left.
    camera = nullptr;
    endDownload(true);
}

bool CameraDownloadTask::startSearch()
{
    Davrel::SearchCameraRecordFilesParam search;
    search.element = camera;
    search.begin = order.begin;
    search.end = order.end;
    return searcher.SearchRecordFiles(search);
}

// The record format is read here, so the download takes the setting that holds when it begins, not
// when it was ordered.
bool CameraDownloadTask::setParams(bool option, bool withAudio)
{
    return controller->SetParams(camera, option, recordFormat(),
                                 CPlayWindowContext::Instance().GetLocalDataManager(), withAudio);
}

DownloadTask::DownloadTask(vexacore::ICamera* camera, DownloadOrder order, bool option, std::string text)
    : CameraDownloadTask(camera, std::move(order)), option(option), text(std::move(text))
{
}

bool DownloadTask::beginDownload()
{
    if (!setParams(option, false)) return false;
    std::string session;
    // The session comes from the searcher that found the files and has to reach the downloader
    // before the start.
    searcher.GetRuvexSession(session);
    controller->setRuvexSession(session);
    return controller->StartDownloadByTime(files, order.begin, order.end, order.name, nullptr, text);
}

DownloadWithAudioTask::DownloadWithAudioTask(vexacore::ICamera* camera, DownloadOrder order,
                                             SoundtrackOptions options)
    : CameraDownloadTask(camera, std::move(order)), options(std::move(options))
{
}

bool DownloadWithAudioTask::hasDownloadFiles(QWidget* window)
{
    // With a target this returns true without a search or a message, and files stays empty until
    // findTarget fills it.
    return !options.target.empty() || CameraDownloadTask::hasDownloadFiles(window);
}

bool DownloadWithAudioTask::beginDownload()
{
    if (!setParams(options.option, options.withAudio)) return false;
    // Asks for a session for the ordered span, where DownloadTask takes over the one of its
    // searcher.
    controller->ReAllocSession(camera, order.begin, order.end);
    // Must precede the start, because it replaces files with the recordings that show the target.
    if (!options.target.empty() && !findTarget()) return false;
    return controller->StartDownloadByTime(files, order.begin, order.end, order.name, options.sound, {});
}

bool DownloadWithAudioTask::findTarget()
{
    using namespace Keel::TimeUtil;
    // Reads the atomic once. The camera may leave during this method, and a second read after the
    // null check could give null.
    vexacore::ICamera* const searched = camera;
    if (!searched) return false;
    Davrel::SearchTargetRecordFilesParam search;
    search.camera = searched;
    search.searchId = TimeT2StrDatetime(QDateTime::currentSecsSinceEpoch());
    search.condition = {searched->GetChannelNo(), {options.target}};
    search.times = {{TimeT2LocalTimeStrISO(order.begin), TimeT2LocalTimeStrISO(order.end)}};
    // Goes by isRunning, whereas the search in hasDownloadFiles goes by isStopped, since that one
    // runs before the task is added to the list.
    const FoundRecordings found = findRecordings(
        targetSearcher, [&] { return targetSearcher.SearchRecordFilesTarget(search); },
        [this] { return isRunning(); });
    // These files belong to targetSearcher, not to searcher, so it has to live as long as the
    // download uses them.
    files = found.files;
    // An error is left as the last error for whoever handles the failed begin. An empty result
    // without an error fails the task with a text of its own.
    if (found.error.second)
        Keel::Error::SetLastError(found.error);
    else if (files.empty())
        fail(nameOf({}) + CBaseDownloadTask::text("NoFileFound"));
    // Files alone decide: if the search found some and also reported an error, the download still
    // goes ahead.
    return !files.empty();
}

// Narrows the general answer: an error that counts as a channel limit there is turned down here if
// its code is 23.
bool DownloadWithAudioTask::isChannelLimit(const ErrorCode& error) const
{
    return CameraDownloadTask::isChannelLimit(error) && !isUnsupported(error);
}

DownloadAudioTask::DownloadAudioTask(vexacore::IAudioInput* input, DownloadOrder order)
    : SearchedTask(std::move(order), &CBaseDownloadController::SignalPlaybackDownloadEvent), input(input)
{
}

bool DownloadAudioTask::startSearch() { return searcher.SearchRecordFiles({input, order.begin, order.end}); }

bool DownloadAudioTask::beginDownload()
{
    // The start is skipped if the input isn't accepted.
    return controller->SetAudioDownloadParams(input) &&
           controller->StartDownloadByTime(files, order.begin, order.end, order.name);
}

// Stands in for the inherited handling and doesn't call it; the message and the report below are
// all that happens for a finished audio file.
void DownloadAudioTask::fileFinished(const DownloadNews& news)
{
    emit signalShowInfoAtScreenRightBottom(QString::fromStdString(news.filePath), true);
    report("finishAFile");
}

bool DownloadAudioTask::isChannelLimit(const ErrorCode& error) const
{
    return CBaseDownloadTask::isChannelLimit(error) && !isUnsupported(error);
}

TaskVideoDownloadTask::TaskVideoDownloadTask(vexacore::ITask* task, DownloadOrder order)
    : SearchedTask(std::move(order), &CTaskVideoDownloadController::SignalPlaybackDownloadState), task(task)
{
    // These are members of the base class, so they can't be set in the initializer list.
    logCategory = 4;
    logElementType = vexacore::IElement::Task;
}

bool TaskVideoDownloadTask::startSearch()
{
    Davrel::SearchTaskRecordFilesParam search;
    search.element = task;
    search.begin = order.begin;
    search.end = order.end;
    return searcher.SearchRecordFiles(search);
}

bool TaskVideoDownloadTask::beginDownload()
{
    return controller->SetParams(task) &&
           controller->StartDownloadByTime(files, order.begin, order.end, order.name);
}

protocol::ProgressD TaskVideoDownloadTask::getProgressData()
{
    protocol::ProgressD entry = SearchedTask::getProgressData();
    const std::lock_guard lock(mutex);
    // Only the latest conversion is remembered. After "a.mp4" has become "a.avi", the entry shows
    // "a.avi" until the downloader names its next film. Before the first conversion both paths are
    // empty, so an empty path stays empty.
    if (entry.filePath == converted.film) entry.filePath = converted.avi;
    return entry;
}

void TaskVideoDownloadTask::fileFinished(const DownloadNews& news)
{
    // The downloader's thread waits here, so that it tells the end of the download after the last conversion.
    const std::optional<std::string> avi = convert(news.filePath);
    DownloadNews kept = news;
    if (avi) kept.filePath = *avi;
    SearchedTask::fileFinished(kept);
    // The film goes last, after the news with the AVI path has been handled, and only if there is
    // an AVI file. If the conversion yields nothing, the film stays and is reported under its own
    // path.
    if (avi) QFile::remove(QString::fromStdString(news.filePath));
}

std::optional<std::string> TaskVideoDownloadTask::convert(const std::string& film)
{
    if (recordFormat() != vexacore::IVideoSystemConfig::Avi) return {};
    std::string header(40, '\0');
    // Cuts the buffer to the length that getHeader returns: with 24, the conversion gets 24 of the
    // 40 bytes.
    header.resize(std::size_t(controller->getHeader(header.data(), int(header.size()))));
    // The conversion is given isRunning as well, so it can learn that the task has ended.
    const std::optional<QString> avi =
        AviConversion(QString::fromStdString(film), header).run([this] { return isRunning(); });
    if (!avi) return {};
    // Locked only after the conversion, so that a request for progress doesn't have to wait for
    // it. The returned path is copied before the lock is released.
    const std::lock_guard lock(mutex);
    converted = {film, avi->toStdString()};
    return converted.avi;
}

DownloadPicTask::DownloadPicTask(Davrel::PictureDownloadParam pictures, DownloadOrder order)
    : ControlledTask(std::move(order), &CPictureDownloadController::SignalPlaybackDownloadEvent),
      pictures(std::move(pictures))
{
}

protocol::ProgressD DownloadPicTask::getProgressData()
{
    protocol::ProgressD entry = ControlledTask::getProgressData();
    // The controller knows no path for pictures, so the entry names the target folder with a
    // closing slash.
    entry.filePath = pictures.saveFolder + "/";
    return entry;
}

// Replaces the inherited handling: it writes the log entry itself and announces the folder instead
// of a single file.
void DownloadPicTask::fileFinished(const DownloadNews& news)
{
    logFinished(news, news.savePath);
    emit signalShowInfoAtScreenRightBottomForFolder(QString::fromStdString(news.savePath) + '/');
}

DownloadRecordTask::DownloadRecordTask(const vexacore::ICamera* camera, std::string recording,
                                       DownloadOrder order, std::int64_t fileSize,
                                       RecordDownloadTaskOtherParam options)
    : ControlledTask(std::move(order), &CRecordDownloader::signalUpdateDownloadState),
      camera(camera),
      recording(std::move(recording)),
      fileSize(fileSize),
      options(std::move(options))
{
}

protocol::ProgressD DownloadRecordTask::getProgressData()
{
    constexpr unsigned indexes = 100001;
    protocol::ProgressD entry = ControlledTask::getProgressData();
    // Counts the entries handed out, from 0 to 100000, and then starts at 0 again, as 100001 %
    // 100001 is 0. The counter is atomic, so two threads asking at once get different numbers.
    entry.notifyIndex = int(notifyIndex++ % indexes);
    entry.fileSize = fileSize;
    return entry;
}

bool DownloadRecordTask::beginDownload()
{
    KEEL_LOG(Info, "[log2.0]DownloadRecordTask::start " + order.guid);
    // The download starts only if the parameters are accepted.
    return controller->SetRecordDownloadParam(camera, recording, order.begin, order.end, order.name,
                                              options.requestBody) &&
           controller->StartDownload();
}

void DownloadRecordTask::endDownload(bool elementGone)
{
    // Logged before the stop, so that it shows whether a download was still running.
    KEEL_LOG(Info, FormatString("[log2.0]DownloadInterface::onDownloadOperate DownloadRecordTask::stop %s "
                                "m_pDownloader != nullptr[1] m_pDownloader->IsDownload()[%d]",
                                order.guid.c_str(), controller->IsDownload()));
    // Passes 14 as the error module, where the other tasks pass 4.
    controller->StopDownload(elementGone, 14, 0);
}

void DownloadRecordTask::fileFinished(const DownloadNews& news)
{
    ControlledTask::fileFinished(news);
    KEEL_LOG(Info, "DownloadRecordTask::onUpdateDownload signalChangeFile 111[" + news.filePath + "]");
    // Sent after the inherited handling, once for each finished file. This task does nothing on
    // completed, so this is where its listeners hear of the success.
    emit signalChangeFile(DownloadFileFinished, news.filePath);
}

void DownloadRecordTask::failed(const DownloadNews& news)
{
    ControlledTask::failed(news);
    // The counterpart for a failure, with the same signal and the path that the news carries.
    emit signalChangeFile(DownloadFailed, news.filePath);
}

} // namespace VexaPlayWindow
