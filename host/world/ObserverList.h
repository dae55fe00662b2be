#pragma once

#include <algorithm>
#include <condition_variable>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

namespace world
{

/** Observers that may come and go on any thread while they are being told something. Once remove() has returned, no
 *  call into the observer runs any more, save one that it was itself called from. */
template <class Observer>
class ObserverList
{
public:
    void add(Observer* observer)
    {
        std::lock_guard lock(mutex);
        if (observer && !find(observer)) entries.push_back(std::make_shared<Entry>(Entry{observer, {}}));
    }

    void remove(Observer* observer)
    {
        std::unique_lock lock(mutex);
        const auto entry = find(observer);
        if (!entry) return;
        std::erase(entries, entry);
        entry->observer = nullptr;
        idle.wait(lock, [&] {
            return std::ranges::all_of(entry->callers,
                                       [](auto id) { return id == std::this_thread::get_id(); });
        });
    }

    /** Calls every observer with no lock held. */
    template <class Call>
    void notify(Call call)
    {
        std::unique_lock lock(mutex);
        const auto all = entries;
        for (const auto& entry : all) {
            Observer* observer = entry->observer;
            if (!observer) continue;
            entry->callers.push_back(std::this_thread::get_id());
            lock.unlock();
            call(*observer);
            lock.lock();
            entry->callers.erase(std::ranges::find(entry->callers, std::this_thread::get_id()));
            idle.notify_all();
        }
    }

private:
    struct Entry
    {
        Observer* observer;
        std::vector<std::thread::id> callers;
    };

    std::shared_ptr<Entry> find(Observer* observer) const
    {
        const auto found = std::ranges::find(entries, observer, &Entry::observer);
        return found == entries.end() ? nullptr : *found;
    }

    std::mutex mutex;
    std::condition_variable idle;
    std::vector<std::shared_ptr<Entry>> entries;
};

} // namespace world
