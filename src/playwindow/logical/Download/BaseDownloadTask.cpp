#include "BaseDownloadTask.h"

#include "playwindow/logical/PlayWindowContext.h"

#include <Halvine/DownloadComm.h>
#include <Halvine/ErrorInfoMgr.h>
#include <Halvine/LocalLogManager.h>
#include <Vexacore/LocalData.h>

#include <QCoreApplication>
#include <QDateTime>

#include <algorithm>
#include <chrono>
#include <thread>

namespace VexaPlayWindow
{

namespace
{

constexpr int complete = 100;
constexpr int downloadStarted = 804;
constexpr int downloadFinished = 805;

std::string fileName(const std::string& path) { return path.substr(path.find_last_of("/\\") + 1); }

QString errorText(const Keel::Error::ErrorCode& error)
{
    return Halvine::CErrorInfoMgr::GetErrorInfoByCode(error.first, error.second);
}

const char* endOf(CBaseDownloadTask::State state)
{
    switch (state) {
    case CBaseDownloadTask::State::Paused:
        return "manualStop";
    case CBaseDownloadTask::State::Finished:
        return "autoStop";
    case CBaseDownloadTask::State::Failed:
        return "exceptionStop";
    default:
        return nullptr;
    }
}

} // namespace

/** What one of the downloader's notifications does to the task: its new state, the report to the client's list of
 *  downloads, and what else is to be done. */
struct CBaseDownloadTask::Reaction
{
    DownloadState news;
    std::optional<State> becomes;
    const char* updateType;
    void (CBaseDownloadTask::*then)(const DownloadNews&);
};

const CBaseDownloadTask::Reaction CBaseDownloadTask::reactions[] = {
    {DownloadProgress, {}, "update", &CBaseDownloadTask::progressed},
    {DownloadStarted, {}, nullptr, &CBaseDownloadTask::started},
    {DownloadFileFinished, {}, nullptr, &CBaseDownloadTask::fileFinished},
    {DownloadStoppedByUser, State::Paused, "manualStop", nullptr},
    {DownloadCompleted, State::Finished, "autoStop", &CBaseDownloadTask::completed},
    {DownloadFailed, State::Failed, "exceptionStop", &CBaseDownloadTask::failed},
    {RecombinationStarted, {}, "startStreamRecombination", nullptr},
    {RecombinationFinished, {}, "autoStopStreamRecombination", &CBaseDownloadTask::recombined},
    {RecombinationFailed, {}, "exceptionStopStreamRecombination", &CBaseDownloadTask::recombinationFailed},
};

vexacore::ElementLogInfo DownloadNews::nameOf(const TaskRecordFileInfo& task)
{
    vexacore::ElementLogInfo name;
    name.strLogText1 = task.strText1;
    name.strLogText2 = task.strText2;
    name.strCameraId = task.strTaskId;
    name.strCameraName = task.strTaskName;
    return name;
}

bool CBaseDownloadTask::change(std::initializer_list<State> from, State to)
{
    return std::any_of(from.begin(), from.end(),
                       [&](State expected) { return state.compare_exchange_strong(expected, to); });
}

bool CBaseDownloadTask::start()
{
    if (!change({State::Queued}, State::Running)) return false;
    // What the downloader still has to tell about the time before a pause doesn't concern the new start.
    while (downloaderBusy && isRunning()) std::this_thread::sleep_for(std::chrono::milliseconds(5));
    if (!isRunning()) return false;
    downloaderBusy = true;
    Keel::Error::SetLastError({});
    const bool begun = beginDownload();
    if (!begun) downloaderBusy = false;
    if (begun && !isRunning()) endDownload(false); // paused or deleted while it began
    if (!begun && change({State::Running}, State::Failed)) {
        DownloadNews news;
        news.error = Keel::Error::GetLastError();
        failed(news);
        report("exceptionStop");
    }
    return begun;
}

void CBaseDownloadTask::fail(const QString& note)
{
    if (!change({State::Running}, State::Failed)) return;
    emit failureTold(note);
    report("exceptionStop");
}

void CBaseDownloadTask::stop()
{
    const bool waited = change({State::Queued}, State::Paused);
    if (!waited && !change({State::Running}, State::Paused)) return;
    if (!waited) endDownload(false);
    report("manualStop");
}

void CBaseDownloadTask::remove()
{
    state = State::Deleted;
    endDownload(false);
}

protocol::ProgressD CBaseDownloadTask::getProgressData()
{
    protocol::ProgressD entry;
    entry.guid = order.guid;
    entry.name = order.name;
    entry.component = order.component;
    return entry;
}

void CBaseDownloadTask::report(const char* updateType)
{
    if (isSilent()) return;
    protocol::ShowDownloadProgressRequestData request;
    request.progressDList.push_back(getProgressData());
    request.progressDList.back().updateType = updateType;
    if (state == State::Finished) request.progressDList.back().progress = complete;
    Halvine::DownloadComm::DownloadProgress(request);
}

void CBaseDownloadTask::repeatEnd()
{
    if (const char* updateType = endOf(state)) report(updateType);
}

void CBaseDownloadTask::hear(const DownloadNews& news)
{
    const auto reaction = std::find_if(std::begin(reactions), std::end(reactions),
                                       [&](const Reaction& row) { return row.news == news.state; });
    if (reaction == std::end(reactions)) return;
    if (reaction->becomes) {
        downloaderBusy = false;
        // Whoever paused or deleted the task has reported that already.
        if (!change({State::Running}, *reaction->becomes)) return;
    }
    if (reaction->updateType) report(reaction->updateType);
    if (reaction->then) (this->*reaction->then)(news);
}

void CBaseDownloadTask::log(int operation, const DownloadNews& news, const std::string& result) const
{
    Halvine::CLocalLogManager::writeOperationLog(operation, {}, logCategory, news.element.strLogText2,
                                                 news.element.strCameraName, logElementType,
                                                 news.element.strCameraId, result, {}, {});
}

void CBaseDownloadTask::logFinished(const DownloadNews& news, const std::string& result) const
{
    log(downloadFinished, news, result);
}

std::optional<std::string> CBaseDownloadTask::listFile(const DownloadNews& news,
                                                       const std::string& path) const
{
    vexacore::ILocalDataManager* manager = CPlayWindowContext::Instance().GetLocalDataManager();
    vexacore::ILocalFile* list = manager ? manager->GetLocalFile() : nullptr;
    if (!list) return {};
    return list->AddRecordFile(news.element.strCameraId, news.element, fileName(path), path, news.savePath,
                               QDateTime::currentSecsSinceEpoch(), news.begin, news.end);
}

void CBaseDownloadTask::started(const DownloadNews& news) { log(downloadStarted, news, {}); }

void CBaseDownloadTask::fileFinished(const DownloadNews& news)
{
    const std::optional<std::string> entry = listFile(news, news.filePath);
    if (!entry) return;
    logFinished(news, *entry);
    emit signalShowInfoAtScreenRightBottom(QString::fromStdString(news.filePath), true);
}

void CBaseDownloadTask::completed(const DownloadNews& news)
{
    emit signalShowInfoAtScreenRightBottom(nameOf(news) + ' ' + text("DownloadingCompleted"));
}

bool CBaseDownloadTask::isChannelLimit(const Keel::Error::ErrorCode& error) const
{
    constexpr std::int32_t deviceModule = 50;
    constexpr std::int32_t deviceModelModule = 72;
    return error.first == deviceModule || error.first == deviceModelModule;
}

void CBaseDownloadTask::failed(const DownloadNews& news)
{
    if (isChannelLimit(news.error) && !channelLimitTold.exchange(true))
        emit SignalNeedClosePlayback(nameOf(news).toStdString());
    emit failureTold(nameOf(news) + text("DownloadException") + errorText(news.error));
}

void CBaseDownloadTask::recombined(const DownloadNews& news)
{
    emit signalShowInfoAtScreenRightBottom(QString::fromStdString(news.filePath) + ' ' +
                                               text("Vexa-Core_Client.StreamRecombinationCompleted.msg"),
                                           true);
}

void CBaseDownloadTask::recombinationFailed(const DownloadNews& news)
{
    if (state == State::Deleted) return; // by the user, who knows
    emit failureTold(nameOf(news) + text("Vexa-Core_Client.StreamRecombinationException.msg") +
                     errorText(news.error));
}

QString CBaseDownloadTask::nameOf(const DownloadNews& news) const
{
    const std::string& name = news.element.strCameraName;
    return QString::fromStdString(name.empty() ? order.name : name);
}

QString CBaseDownloadTask::text(const char* key) const
{
    return QCoreApplication::translate(metaObject()->className(), key);
}

} // namespace VexaPlayWindow
