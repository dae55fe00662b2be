#include "DownloadList.h"

#include <Halvine/DownloadComm.h>
#include <Halvine/InformationMgr.h>
#include <Halvine/SystemStatusMonitor.h>
#include <Keel/Log.h>
#include <Keel/StringUtil.h>
#include <VexaGUIToolkit/Dialog.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QCoreApplication>
#include <QWidget>

namespace VexaPlayWindow
{

namespace
{

using Halvine::DownloadComm;
using Keel::StringUtil::FormatString;

Halvine::CInformationMgr& information()
{
    return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
}

protocol::ProgressD entryOf(CBaseDownloadTask& task, const char* updateType)
{
    protocol::ProgressD entry = task.getProgressData();
    entry.updateType = updateType;
    return entry;
}

} // namespace

DownloadList::DownloadList(QObject* parent) : QObject(parent), parentWidget(qobject_cast<QWidget*>(parent))
{
    constexpr int threads = 16;
    qRegisterMetaType<std::string>("std::string");
    qRegisterMetaType<protocol::ProgressD>("protocol::ProgressD");
    qRegisterMetaType<DownloadState>("VexaPlayWindow::DownloadState");
    pool.Start(threads);
    connect(&DownloadComm::Instance(), &DownloadComm::operateDownload, this,
            &DownloadList::onDownloadOperate);
    // The list may outlive the application, but its tasks need an event loop to end.
    connect(qApp, &QCoreApplication::aboutToQuit, this, &DownloadList::close);
}

DownloadList::~DownloadList() { close(); }

void DownloadList::close()
{
    closed = true;
    timer.Expire();
    pool.Stop();
    std::map<std::string, Task> released;
    const std::lock_guard lock(mutex);
    released.swap(tasks);
}

bool DownloadList::checkRecordSpace()
{
    if (Halvine::CSystemStatusMonitor::IsRecordSapceEnough()) return true;
    showFailure(QCoreApplication::translate("CPlaybackString", "NoEnoughHDDSpace"));
    return false;
}

bool DownloadList::add(const std::vector<Task>& added, int reportInterval)
{
    if (closed) return false;
    protocol::ShowDownloadProgressRequestData request;
    for (const Task& task : added)
        if (!task->isSilent()) request.progressDList.push_back(entryOf(*task, "add"));
    if (!request.progressDList.empty() && !DownloadComm::DownloadProgress(request)) {
        KEEL_LOG(Info, "DownloadTask isLimit");
        return false;
    }
    for (const Task& task : added) {
        listenTo(*task);
        {
            const std::lock_guard lock(mutex);
            tasks[task->order.guid] = task;
        }
        pool.AddTask(task);
    }
    if (!added.empty()) startTimer(reportInterval);
    return true;
}

void DownloadList::listenTo(const CBaseDownloadTask& task) const
{
    // Queued, since tasks tell from the threads of their downloaders, and the answer may be a dialog.
    const auto listen = [&](auto signal, auto slot) {
        connect(&task, signal, this, slot, Qt::QueuedConnection);
    };
    listen(&CBaseDownloadTask::signalShowInfoAtScreenRightBottom,
           &DownloadList::onShowInfoAtScreenRightBottom);
    listen(&CBaseDownloadTask::signalShowInfoAtScreenRightBottomForFolder,
           &DownloadList::onShowInfoAtScreenRightBottomForFolder);
    listen(&CBaseDownloadTask::failureTold, &DownloadList::showFailure);
    listen(&CBaseDownloadTask::SignalNeedClosePlayback, &DownloadList::OnNeedClosePlayback);
    listen(&CBaseDownloadTask::signalChangeFile, &DownloadList::onSignalChangeFile);
}

std::vector<DownloadList::Task> DownloadList::all() const
{
    const std::lock_guard lock(mutex);
    std::vector<Task> list;
    for (const auto& [guid, task] : tasks) list.push_back(task);
    return list;
}

void DownloadList::startTimer(int interval)
{
    timer.StartTimer(interval, [this] { onCheckTimeOut(); });
}

void DownloadList::onCheckTimeOut()
{
    if (!Halvine::CSystemStatusMonitor::IsRecordSapceEnough()) {
        timer.ExpireAsync(); // the user is told once
        QMetaObject::invokeMethod(this, &DownloadList::stopForLackOfSpace, Qt::QueuedConnection);
    }
    protocol::ShowDownloadProgressRequestData request;
    std::vector<Task> reported;
    bool silent = false;
    for (const Task& task : all()) {
        const bool ended = task->isStopped();
        if (ended && !task->takeCompletion()) continue;
        const protocol::ProgressD entry = entryOf(*task, "update");
        KEEL_LOG(Warn, FormatString("onCheckTimeOut iProgress: %d", entry.progress));
        emit signalDownloadProgressStatus(entry);
        silent = silent || task->isSilent();
        if (ended || task->isSilent()) continue;
        request.progressDList.push_back(entry);
        reported.push_back(task);
    }
    if (silent && reported.empty()) return;
    if (!reported.empty()) request.WaitDownloadNum = int(pool.GetWaitingTaskCount());
    DownloadComm::DownloadProgress(request);
    for (const Task& task : reported) task->repeatEnd();
}

void DownloadList::stopForLackOfSpace()
{
    checkRecordSpace();
    stopAllTasks();
}

void DownloadList::stopAllTasks()
{
    const auto stopped = all();
    // The queue is emptied first: a worker that comes free would begin the next one.
    for (const Task& task : stopped) pool.RemoveTask(task);
    for (const Task& task : stopped) task->stop();
    timer.ExpireAsync();
}

void DownloadList::onDownloadOperate(const protocol::OperateDownloadRequestData& request)
{
    KEEL_LOG(Info, "DownloadInterface::onDownloadOperate=======");
    for (const protocol::Operation& operation : request.operationList) {
        Task task;
        {
            const std::lock_guard lock(mutex);
            const auto found = tasks.find(operation.guid);
            if (found == tasks.end()) continue;
            task = found->second;
        }
        operate(task, operation.operationType);
    }
}

void DownloadList::operate(const Task& task, const std::string& operation)
{
    if (operation == "pause") {
        KEEL_LOG(
            Info,
            FormatString("DownloadInterface::onDownloadOperate=======struOperation.strOperationType[pause], "
                         "struOperation.strGuid[%s]",
                         task->order.guid.c_str()));
        pool.RemoveTask(task);
        task->stop();
    } else if (operation == "continue" && task->resume()) {
        task->report("update"); // before a worker can report how it ended
        pool.AddTaskToFront(task);
        startTimer(usualInterval);
    } else if (operation == "delete") {
        pool.RemoveTask(task);
        task->remove();
        task->report("update");
        const std::lock_guard lock(mutex);
        tasks.erase(task->order.guid);
        if (tasks.empty()) timer.ExpireAsync();
    }
}

void DownloadList::onShowInfoAtScreenRightBottom(const QString& strInfo, bool bShow)
{
    information().ShowInformationAtScreenRightBottom(strInfo, parentWidget, bShow);
}

void DownloadList::showFailure(const QString& text)
{
    information().ShowFailureAtScreenRightBottom(text, parentWidget);
}

void DownloadList::onSignalChangeFile(DownloadState enumState, const std::string& strFileName)
{
    emit signalChangeFile(enumState, strFileName);
    KEEL_LOG(Info, "DownloadInterface::onSignalChangeFile  signalChangeFile[" + strFileName + "]");
}

void DownloadList::onShowInfoAtScreenRightBottomForFolder(const QString& strPicFilePath)
{
    constexpr int pictures = 2;
    information().ShowExportInfoAtScreenRightBottom(strPicFilePath, parentWidget, pictures);
}

void DownloadList::OnNeedClosePlayback(const std::string& strName)
{
    VexaGUIToolkit::CWarningDlg::ConfirmMessageInfo(tr("Hint"),
                                                    tr("DownloadMayHaveFailedDueToTheMaximumNumberOfDeviceFet"
                                                       "chChannelsPleaseCloseItClickTheCorrespondingPlayback"
                                                       "WindowAgainAfterDownloading")
                                                        .arg(QString::fromStdString(strName)),
                                                    tr("Confirm"), parentWidget);
}

} // namespace VexaPlayWindow
