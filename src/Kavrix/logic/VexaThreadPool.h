#pragma once

#include <condition_variable>
#include <deque>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

namespace norvane
{

/** One piece of work for the pool, which deletes it after running it. */
class CvexaThreadPoolTask
{
public:
    virtual ~CvexaThreadPoolTask() = default;
    virtual void run() = 0;
};

/** Worker threads with a short queue. Tasks start in the order in which they were added. */
class CvexaThreadPool
{
public:
    explicit CvexaThreadPool(int threads);
    ~CvexaThreadPool();

    /** Waits while 100 tasks are waiting. A stopped pool drops the task. */
    void AddTask(std::unique_ptr<CvexaThreadPoolTask> task);
    /** Finishes the waiting tasks and ends the threads. */
    void Stop();

private:
    void ThreadRun();
    std::unique_ptr<CvexaThreadPoolTask> TakeTask();
    void WaitWhileFull(std::unique_lock<std::mutex>& lock);

    std::mutex mutex;
    std::condition_variable notEmpty;
    std::condition_variable notFull;
    std::deque<std::unique_ptr<CvexaThreadPoolTask>> tasks;
    bool stopping = false;
    std::once_flag stopOnce;
    std::vector<std::thread> workers;
};

} // namespace norvane
