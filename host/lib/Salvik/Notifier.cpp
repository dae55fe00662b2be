/*
 * Runs queued work in order on one thread of its own, so that whoever tells something doesn't wait
 * for the observers.
 */
#include "Notifier.h"

namespace Salvik
{

Notifier::Notifier() : thread([this] { run(); }) {}

Notifier::~Notifier()
{
    {
        std::lock_guard lock(mutex);
        ending = true;
        changed.notify_one();
    }
    thread.join();
}

void Notifier::tell(CPreviewObserver::Param param)
{
    then([this, param = std::move(param)] { tellNow(param); });
}

void Notifier::then(std::function<void()> work)
{
    std::lock_guard lock(mutex);
    waiting.push_back(std::move(work));
    changed.notify_one();
}

void Notifier::tellNow(const CPreviewObserver::Param& param)
{
    observers.notify([&](CPreviewObserver& observer) { observer.UpdatePreviewState(param); });
}

void Notifier::run()
{
    std::unique_lock lock(mutex);
    for (;;) {
        changed.wait(lock, [this] { return ending || !waiting.empty(); });
        // Ending alone doesn't stop the thread: what is still queued runs first.
        if (waiting.empty()) return;
        const auto work = std::move(waiting.front());
        waiting.pop_front();
        // Work runs without the lock, so that it may queue more itself.
        lock.unlock();
        work();
        lock.lock();
    }
}

} // namespace Salvik
