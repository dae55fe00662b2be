#include "PeriodicTimer.h"

#include <chrono>

namespace VexaPlayWindow
{

void CPeriodicTimer::StartTimer(int intervalMs, std::function<void()> callback)
{
    if (!callback) return;
    const std::lock_guard owner(ownership);
    {
        const std::lock_guard lock(mutex);
        if (thread.joinable() && !stopping) return;
    }
    if (thread.joinable()) thread.join();
    stopping = false;
    thread = std::thread([this, intervalMs, callback = std::move(callback)] { run(intervalMs, callback); });
}

void CPeriodicTimer::Expire()
{
    const std::lock_guard owner(ownership);
    ExpireAsync();
    if (thread.joinable()) thread.join();
}

void CPeriodicTimer::ExpireAsync()
{
    const std::lock_guard lock(mutex);
    stopping = true;
    changed.notify_all();
}

void CPeriodicTimer::run(int intervalMs, const std::function<void()>& callback)
{
    std::unique_lock lock(mutex);
    while (!changed.wait_for(lock, std::chrono::milliseconds(intervalMs), [this] { return stopping; })) {
        lock.unlock();
        callback();
        lock.lock();
    }
}

} // namespace VexaPlayWindow
