#include <Halvine/DownloadComm.h>

#include "../Tessly/Wire.h"

#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QCoreApplication>

#include <algorithm>

namespace Halvine
{

namespace
{

/** Tasks end with "manualStop", "autoStop" and "exceptionStop"; the later recombination of their streams does not count
 *  against the limit either. */
bool isRunning(const protocol::ProgressD& task)
{
    return task.updateType == "add" || task.updateType == "update" || task.updateType == "finishAFile";
}

void tellRefusal()
{
    VexaGUIToolkit::CUiSingleton<CInformationMgr>::Instance().ShowFailureAtScreenRightBottom(
        DownloadComm::tr("TooManyDownloads"), nullptr);
}

} // namespace

DownloadComm::DownloadComm() { qRegisterMetaType<protocol::OperateDownloadRequestData>(); }

DownloadComm& DownloadComm::Instance()
{
    static DownloadComm instance;
    return instance;
}

bool DownloadComm::DownloadProgress(const protocol::ShowDownloadProgressRequestData& report)
{
    const bool accepted = Instance().take(tsly::arrived(report));
    emit Instance().tasksChanged();
    if (!accepted) QMetaObject::invokeMethod(qApp, &tellRefusal, Qt::QueuedConnection);
    return accepted;
}

bool DownloadComm::take(const protocol::ShowDownloadProgressRequestData& report)
{
    const std::lock_guard lock(mutex);
    const auto isNew = [this](const protocol::ProgressD& task) {
        return task.updateType == "add" && find(task.guid) == latest.end();
    };
    const auto added = std::ranges::count_if(report.progressDList, isNew);
    // Tasks that are ordered together come together or not at all.
    if (added && std::size_t(std::ranges::count_if(latest, isRunning) + added) > limit) return false;
    for (const protocol::ProgressD& task : report.progressDList) {
        if (isNew(task)) removed.erase(task.guid);
        // A removed task may still report its end.
        if (removed.contains(task.guid)) continue;
        const auto known = find(task.guid);
        if (known == latest.end())
            latest.push_back(task);
        else
            *known = task;
    }
    return true;
}

std::vector<protocol::ProgressD>::iterator DownloadComm::find(const std::string& guid)
{
    return std::ranges::find(latest, guid, &protocol::ProgressD::guid);
}

std::vector<protocol::ProgressD> DownloadComm::tasks() const
{
    const std::lock_guard lock(mutex);
    return latest;
}

void DownloadComm::setLimit(std::size_t runningTasks)
{
    const std::lock_guard lock(mutex);
    limit = runningTasks;
}

void DownloadComm::remove(const std::string& guid)
{
    operate(guid, "delete");
    {
        const std::lock_guard lock(mutex);
        if (const auto known = find(guid); known != latest.end()) latest.erase(known);
        removed.insert(guid);
    }
    emit tasksChanged();
}

void DownloadComm::operate(const std::string& guid, const std::string& operation)
{
    protocol::OperateDownloadRequestData request;
    protocol::Operation& entry = request.operationList.emplace_back();
    entry.guid = guid;
    entry.operationType = operation;
    emit operateDownload(tsly::arrived(request));
}

} // namespace Halvine
