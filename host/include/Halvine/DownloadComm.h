#pragma once

#include "protocol/download/Progress.h"

#include <QObject>

#include <mutex>
#include <set>

namespace Halvine
{

/** The client's download list: downloads report to it from any thread, and the user's pause, continue and delete go
 *  back to them through its signal. */
class DownloadComm : public QObject
{
    Q_OBJECT

public:
    static DownloadComm& Instance();

    /** Takes over the latest state of each task. False, and nothing is taken, when the new ones are too many;
     *  the user is told so. */
    static bool DownloadProgress(const protocol::ShowDownloadProgressRequestData& report);

    /** In the order in which they were ordered. */
    std::vector<protocol::ProgressD> tasks() const;
    void setLimit(std::size_t runningTasks);

    void pause(const std::string& guid) { operate(guid, "pause"); }
    void resume(const std::string& guid) { operate(guid, "continue"); }
    /** Also takes the task off the list. */
    void remove(const std::string& guid);

signals:
    void tasksChanged();
    void operateDownload(const protocol::OperateDownloadRequestData& operations);

private:
    DownloadComm();
    bool take(const protocol::ShowDownloadProgressRequestData& report);
    void operate(const std::string& guid, const std::string& operation);
    std::vector<protocol::ProgressD>::iterator find(const std::string& guid);

    mutable std::mutex mutex;
    std::vector<protocol::ProgressD> latest;
    std::set<std::string> removed;
    std::size_t limit = 64;
};

} // namespace Halvine

Q_DECLARE_METATYPE(protocol::OperateDownloadRequestData)
