#pragma once

#include <chrono>
#include <memory>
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

/** The threads that wait for devices, so that the GUI thread needn't. Tasks run at the same time, in no fixed order:
 *  a new thread comes whenever all others are waiting for an answer, so that no device holds up another one. */
class CThreadPoolDevCfg
{
public:
    explicit CThreadPoolDevCfg(std::chrono::milliseconds patience = std::chrono::seconds(10));
    ~CThreadPoolDevCfg() { Finish(); }
    CThreadPoolDevCfg(const CThreadPoolDevCfg&) = delete;
    CThreadPoolDevCfg& operator=(const CThreadPoolDevCfg&) = delete;

    /** Takes the task over and deletes it once it has run. */
    void PostTask(CTask* task);
    /** Returns when all tasks are finished, or after the patience: a device that never answers must not keep the program
        from ending. Its thread is then left alone. */
    void Finish();

private:
    /** Shared with the threads, which may outlive the pool. */
    struct Work;

    const std::chrono::milliseconds patience;
    const std::shared_ptr<Work> work;
    std::vector<std::thread> threads;
};

} // namespace Keel
