/*
 * Runs functions in the order of then() on one thread, with a mutex for the state and one
 * condition variable for new work, idleness and the end alike.
 */
#include "WorkQueue.h"

namespace world
{

WorkQueue::~WorkQueue()
{
    {
        std::lock_guard lock(mutex);
        ending = true;
        changed.notify_all();
    }
    if (thread.joinable()) thread.join();
}

void WorkQueue::then(std::function<void()> work)
{
    std::lock_guard lock(mutex);
    if (!thread.joinable()) thread = std::thread([this] { run(); });
    waiting.push_back(std::move(work));
    changed.notify_all();
}

void WorkQueue::wait()
{
    std::unique_lock lock(mutex);
    if (thread.get_id() == std::this_thread::get_id()) return;
    changed.wait(lock, [this] { return waiting.empty() && !working; });
}

void WorkQueue::run()
{
    std::unique_lock lock(mutex);
    for (;;) {
        changed.wait(lock, [this] { return ending || !waiting.empty(); });
        // Ending counts only once nothing waits, so the destructor lets the rest run.
        if (waiting.empty()) return;
        auto work = std::move(waiting.front());
        waiting.pop_front();
        working = true;
        lock.unlock();
        work();
        // Frees what the work captured before wait() may return, and with no lock held.
        work = nullptr;
        lock.lock();
        working = false;
        changed.notify_all();
    }
}

} // namespace world
