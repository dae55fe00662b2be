#include <Keel/Task.h>

#include <Keel/Log.h>

namespace Keel
{

CThreadPoolDevCfg::CThreadPoolDevCfg()
{
    constexpr int threadCount = 4;
    for (int i = 0; i < threadCount; ++i) threads.emplace_back(&CThreadPoolDevCfg::work, this);
}

CThreadPoolDevCfg::~CThreadPoolDevCfg()
{
    {
        std::lock_guard lock(mutex);
        ending = true;
    }
    changed.notify_all();
    for (std::thread& thread : threads) thread.join();
}

void CThreadPoolDevCfg::PostTask(CTask* task)
{
    if (!task) return;
    {
        std::lock_guard lock(mutex);
        waiting.emplace_back(task);
    }
    changed.notify_one();
}

void CThreadPoolDevCfg::work()
{
    std::unique_lock lock(mutex);
    while (true) {
        changed.wait(lock, [this] { return ending || !waiting.empty(); });
        if (ending) return;
        std::unique_ptr<CTask> task = std::move(waiting.front());
        waiting.pop_front();
        lock.unlock();
        try {
            task->Run();
        } catch (const std::exception& error) {
            KEEL_LOG(Error, std::string("A device task failed: ") + error.what());
        }
        task.reset();
        lock.lock();
    }
}

} // namespace Keel
