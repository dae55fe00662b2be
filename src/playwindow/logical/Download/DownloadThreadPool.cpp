#include "DownloadThreadPool.h"

#include <algorithm>
#include <chrono>
#include <utility>

namespace VexaPlayWindow
{

namespace
{

constexpr std::chrono::milliseconds pollInterval(50);

/** Stays with a task as long as it downloads. */
void run(CBaseDownloadTask& task)
{
    constexpr int complete = 100;
    task.start();
    while (task.isRunning() && task.getProgressData().progress != complete)
        std::this_thread::sleep_for(pollInterval);
}

} // namespace

void CDownloadThreadPool::Start(int threads)
{
    if (threads < 1) return;
    const std::lock_guard lock(mutex);
    stopping = false;
    for (int i = 0; i < threads; ++i) workers.emplace_back(&CDownloadThreadPool::WorkerLoop, this);
}

void CDownloadThreadPool::add(Task task, bool first)
{
    if (!task) return;
    const std::lock_guard lock(mutex);
    if (stopping) return;
    waiting.insert(first ? waiting.begin() : waiting.end(), std::move(task));
    changed.notify_one();
}

void CDownloadThreadPool::RemoveTask(const Task& task)
{
    const std::lock_guard lock(mutex);
    waiting.remove(task);
}

std::size_t CDownloadThreadPool::GetWaitingTaskCount() const
{
    const std::lock_guard lock(mutex);
    return waiting.size();
}

void CDownloadThreadPool::Stop()
{
    std::list<Task> dropped;
    std::vector<Task> running;
    std::vector<std::thread> ending;
    {
        const std::lock_guard lock(mutex);
        stopping = true;
        dropped.swap(waiting);
        running = held;
        ending.swap(workers);
        changed.notify_all();
    }
    for (const Task& task : running) task->stop();
    for (std::thread& worker : ending) worker.join();
}

CDownloadThreadPool::Task CDownloadThreadPool::take()
{
    std::unique_lock lock(mutex);
    while (!stopping) {
        // A task that goes on right after a pause may still be held by its former worker.
        const auto next = std::find_if(waiting.begin(), waiting.end(), [this](const Task& task) {
            return std::find(held.begin(), held.end(), task) == held.end();
        });
        if (next != waiting.end()) {
            Task task = std::move(*next);
            waiting.erase(next);
            held.push_back(task);
            return task;
        }
        changed.wait(lock);
    }
    return {};
}

void CDownloadThreadPool::release(const Task& task)
{
    const std::lock_guard lock(mutex);
    held.erase(std::find(held.begin(), held.end(), task));
    changed.notify_one();
}

void CDownloadThreadPool::WorkerLoop()
{
    while (const Task task = take()) {
        const bool again = task->needRequeue();
        if (!again) run(*task);
        release(task);
        if (!again) continue;
        AddTask(task);
        std::this_thread::sleep_for(pollInterval);
    }
}

} // namespace VexaPlayWindow
