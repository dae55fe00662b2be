#pragma once

#include <condition_variable>
#include <deque>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

namespace Keel
{

/** One piece of work for a pool thread. */
class CTask
{
public:
    virtual ~CTask() = default;
    virtual void Run() = 0;
};

/** The threads that wait for devices, so that the GUI thread needn't. Several tasks run at the same time, in no
 *  fixed order. On destruction the running ones are finished and those that still wait are dropped. */
class CThreadPoolDevCfg
{
public:
    CThreadPoolDevCfg();
    ~CThreadPoolDevCfg();
    CThreadPoolDevCfg(const CThreadPoolDevCfg&) = delete;
    CThreadPoolDevCfg& operator=(const CThreadPoolDevCfg&) = delete;

    /** Takes the task over and deletes it once it has run. */
    void PostTask(CTask* task);

private:
    void work();

    std::mutex mutex;
    std::condition_variable changed;
    std::deque<std::unique_ptr<CTask>> waiting;
    bool ending = false;
    std::vector<std::thread> threads;
};

} // namespace Keel
