/*
 * Runs tasks on a fixed number of threads, fed from a queue with an upper limit. AddTask makes its
 * caller wait while the queue is full, and a worker that takes a task wakes one such caller. Stop
 * lets the workers empty the queue and then joins them. One mutex guards the queue and the stop
 * flag.
 */
#include "VexaThreadPool.h"

#include <Keel/StringUtil.h>

#include <iostream>

namespace norvane
{

namespace
{

constexpr std::size_t maxWaitingTasks = 100;

void printWaiting(const char* text)
{
    std::cout << Keel::UTF8ToLocal(text) << std::this_thread::get_id() << std::endl;
}

} // namespace

CvexaThreadPool::CvexaThreadPool(int threads)
{
    // The threads use the mutex, the conditions and the queue at once, so workers must stay the
    // last member declared.
    for (int i = 0; i < threads; ++i) workers.emplace_back(&CvexaThreadPool::ThreadRun, this);
}

CvexaThreadPool::~CvexaThreadPool() { Stop(); }

void CvexaThreadPool::AddTask(std::unique_ptr<CvexaThreadPoolTask> task)
{
    std::unique_lock lock(mutex);
    WaitWhileFull(lock);
    // The pool may have been stopped during the wait for room.
    if (stopping) return;
    tasks.push_back(std::move(task));
    notEmpty.notify_one();
}

void CvexaThreadPool::Stop()
{
    // The destructor calls Stop again after an explicit call, and a thread can't be joined twice.
    std::call_once(stopOnce, [this] {
        {
            // Under the lock, a worker can't miss the flag between its check and its wait. The
            // lock ends before the join, because the workers need it to empty the queue.
            std::lock_guard lock(mutex);
            stopping = true;
        }
        notFull.notify_all();
        notEmpty.notify_all();
        for (std::thread& worker : workers) worker.join();
    });
}

void CvexaThreadPool::ThreadRun()
{
    while (const auto task = TakeTask()) task->run();
}

/** One at a time: who waits for room then waits for a single task. Null once the pool is stopped and empty. */
std::unique_ptr<CvexaThreadPoolTask> CvexaThreadPool::TakeTask()
{
    std::unique_lock lock(mutex);
    while (!stopping && tasks.empty()) {
        printWaiting("empty,waiting，thread id: ");
        notEmpty.wait(lock);
    }
    // Tests the queue and not the flag, so tasks left after a stop are still handed out.
    if (tasks.empty()) return nullptr;
    auto task = std::move(tasks.front());
    tasks.pop_front();
    notFull.notify_one();
    return task;
}

void CvexaThreadPool::WaitWhileFull(std::unique_lock<std::mutex>& lock)
{
    while (!stopping && tasks.size() >= maxWaitingTasks) {
        printWaiting("full, waiting，thread id: ");
        notFull.wait(lock);
    }
}

} // namespace norvane
