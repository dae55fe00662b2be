/*
 * Runs device tasks on threads that are added as needed. PostTask queues a task, and the threads
 * take the oldest one in Work::run. Finish lets the queue run empty, waits up to patience for all
 * threads together and detaches them if that isn't enough.
 */
#include <Keel/Task.h>

#include <Keel/Log.h>

#include <condition_variable>
#include <deque>
#include <mutex>
#include <utility>

namespace Keel
{

// Each thread holds a share of this, so one that Finish detached can still use it after the pool
// is gone. The mutex guards the queue and the counts.
struct CThreadPoolDevCfg::Work
{
    std::mutex mutex;
    std::condition_variable changed;
    std::deque<std::unique_ptr<CTask>> waiting;
    std::size_t idle = 0;
    std::size_t running = 0;
    bool ending = false;

    void run();
};

CThreadPoolDevCfg::CThreadPoolDevCfg(std::chrono::milliseconds patience)
    : patience(patience), work(std::make_shared<Work>())
{
}

void CThreadPoolDevCfg::Finish()
{
    std::unique_lock lock(work->mutex);
    auto ended = std::exchange(threads, {});
    // Nobody waits twice for a device that hangs.
    if (ended.empty()) return;
    work->ending = true;
    work->changed.notify_all();
    const bool finished = work->changed.wait_for(lock, patience, [this] { return work->running == 0; });
    lock.unlock();
    if (!finished) KEEL_LOG(Warn, "Some devices don't answer and are left alone");
    for (std::thread& thread : ended) finished ? thread.join() : thread.detach();
}

void CThreadPoolDevCfg::PostTask(CTask* task)
{
    // More than the devices that hang at the same time, fewer than a computer can bear.
    constexpr std::size_t mostThreads = 256;
    if (!task) return;
    std::lock_guard lock(work->mutex);
    work->waiting.emplace_back(task);
    // A woken thread stays in idle until it holds the lock, so the queue's length matters: with 1
    // idle thread and 2 tasks waiting, another thread starts.
    if (work->waiting.size() > work->idle && threads.size() < mostThreads) {
        threads.emplace_back([work = work] { work->run(); });
        ++work->running;
    }
    work->changed.notify_one();
}

void CThreadPoolDevCfg::Work::run()
{
    std::unique_lock lock(mutex);
    while (true) {
        ++idle;
        changed.wait(lock, [this] { return ending || !waiting.empty(); });
        --idle;
        // Ending alone doesn't stop a thread; tasks still queued are run first.
        if (waiting.empty()) break;
        std::unique_ptr<CTask> task = std::move(waiting.front());
        waiting.pop_front();
        lock.unlock();
        try {
            task->Run();
        } catch (const std::exception& error) {
            KEEL_LOG(Error, std::string("A device task failed: ") + error.what());
        }
        // Destroyed before the lock is taken again, so a slow destructor doesn't hold up the other
        // threads.
        task.reset();
        lock.lock();
    }
    --running;
    changed.notify_all();
}

} // namespace Keel
