/*
 * Collects what observer callbacks report, so that a test can ask later; a derived class passes
 * each report to write(). One mutex guards the list, as reports and questions may come from
 * different threads.
 */
#pragma once

#include <algorithm>
#include <mutex>
#include <vector>

/** Writes down what a library tells, whatever its observers are called. */
template <class Observer, class Param>
class Journal : public Observer
{
public:
    std::vector<Param> all() const
    {
        std::lock_guard lock(mutex);
        return told;
    }
    std::vector<int> events() const
    {
        std::vector<int> result;
        /* Goes through a copy without holding the lock, which all() must take itself. */
        for (const auto& param : all()) result.push_back(param.eventType);
        return result;
    }
    int count(int event) const
    {
        const auto list = events();
        return int(std::count(list.begin(), list.end(), event));
    }
    /** With the number -1 when there was none. */
    Param last(int event) const
    {
        Param found;
        found.eventType = -1;
        /* A later match replaces an earlier one, so the newest stays. */
        for (const auto& param : all())
            if (param.eventType == event) found = param;
        return found;
    }
    void clear()
    {
        std::lock_guard lock(mutex);
        told.clear();
    }

protected:
    void write(const Param& param)
    {
        std::lock_guard lock(mutex);
        told.push_back(param);
    }

private:
    mutable std::mutex mutex;
    std::vector<Param> told;
};
