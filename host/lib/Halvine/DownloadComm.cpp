#include <Halvine/DownloadComm.h>

#include "../Tessly/Wire.h"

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
    return accepted;
}

bool DownloadComm::take(const protocol::ShowDownloadProgressRequestData& report)
{
    const std::lock_guard lock(mutex);
    bool accepted = true;
    for (const protocol::ProgressD& task : report.progressDList) {
        const bool known = latest.contains(task.guid);
        const bool added = !known && task.updateType == "add";
        if (added) removed.erase(task.guid);
        // A removed task may still report its end.
        if (removed.contains(task.guid)) continue;
        const auto running = std::count_if(latest.begin(), latest.end(),
                                           [](const auto& entry) { return isRunning(entry.second); });
        if (added && static_cast<std::size_t>(running) >= limit)
            accepted = false;
        else
            latest.insert_or_assign(task.guid, task);
    }
    return accepted;
}

std::vector<protocol::ProgressD> DownloadComm::tasks() const
{
    const std::lock_guard lock(mutex);
    std::vector<protocol::ProgressD> list;
    for (const auto& [guid, task] : latest) list.push_back(task);
    return list;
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
        latest.erase(guid);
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
