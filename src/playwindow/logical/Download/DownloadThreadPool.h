#pragma once

#include "BaseDownloadTask.h"

#include <condition_variable>
#include <list>
#include <mutex>
#include <thread>
#include <vector>

namespace VexaPlayWindow
{

/** Runs downloads, each on a worker that stays with it until it ends. Those beyond the number of workers wait in
 *  their order. Callable from any thread but the workers' own. */
class CDownloadThreadPool
{
public:
    using Task = QSharedPointer<CBaseDownloadTask>;

    ~CDownloadThreadPool() { Stop(); }

    void Start(int threads);
    /** A pool that has stopped takes no more tasks. */
    void AddTask(Task task) { add(std::move(task), false); }
    void AddTaskToFront(Task task) { add(std::move(task), true); }
    /** Has no effect on a task that runs already. */
    void RemoveTask(const Task& task);
    std::size_t GetWaitingTaskCount() const;
    /** Drops the waiting tasks, stops the running ones and returns when the workers have ended. */
    void Stop();

private:
    void add(Task task, bool first);
    void WorkerLoop();
    /** The next task that no worker holds; null when the pool stops. */
    Task take();
    void release(const Task& task);

    mutable std::mutex mutex;
    std::condition_variable changed;
    std::list<Task> waiting;
    std::vector<Task> held;
    bool stopping = false;
    std::vector<std::thread> workers;
};

} // namespace VexaPlayWindow
