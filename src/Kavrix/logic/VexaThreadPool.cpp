#include "VexaThreadPool.h"

#include <Keel/StringUtil.h>

#include <iostream>
#include <utility>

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
    for (int i = 0; i < threads; ++i) workers.emplace_back(&CvexaThreadPool::ThreadRun, this);
}

CvexaThreadPool::~CvexaThreadPool() { Stop(); }

void CvexaThreadPool::AddTask(std::unique_ptr<CvexaThreadPoolTask> task)
{
    std::unique_lock lock(mutex);
    WaitWhileFull(lock);
    if (stopping) return;
    tasks.push_back(std::move(task));
    notEmpty.notify_one();
}

void CvexaThreadPool::Stop()
{
    std::call_once(stopOnce, [this] {
        {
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
    for (Tasks taken = TakeAllTasks(); !taken.empty(); taken = TakeAllTasks()) {
        for (auto& task : taken) {
            task->run();
            task.reset();
        }
    }
}

/** Nothing but a stopped pool gives an empty list. */
CvexaThreadPool::Tasks CvexaThreadPool::TakeAllTasks()
{
    std::unique_lock lock(mutex);
    while (!stopping && tasks.empty()) {
        printWaiting("empty,waiting，thread id: ");
        notEmpty.wait(lock);
    }
    notFull.notify_all();
    return std::exchange(tasks, {});
}

void CvexaThreadPool::WaitWhileFull(std::unique_lock<std::mutex>& lock)
{
    while (!stopping && tasks.size() >= maxWaitingTasks) {
        printWaiting("full, waiting，thread id: ");
        notFull.wait(lock);
    }
}

} // namespace norvane
