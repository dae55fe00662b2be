/*
 * Keeps the rights refused to the user, the full-disk flag and the operation log under a single
 * mutex, which each method holds for its whole body. A right is granted unless a refusal is
 * stored.
 */
#include "Session.h"

namespace world
{

void Session::refuse(int right, const std::string& cameraId)
{
    std::lock_guard lock(mutex);
    refused.emplace(right, cameraId);
}

void Session::refuseFunction(int kind, int right)
{
    std::lock_guard lock(mutex);
    refusedFunctions.emplace(kind, right);
}

void Session::allowEverything()
{
    std::lock_guard lock(mutex);
    // Leaves the disk flag and the log alone, unlike clear().
    refused.clear();
    refusedFunctions.clear();
}

bool Session::allows(int right, const std::string& cameraId) const
{
    std::lock_guard lock(mutex);
    // An empty id in the set stands for all cameras, so after refuse(3) the call allows(3, "x")
    // gives false.
    return !refused.contains({right, {}}) && !refused.contains({right, cameraId});
}

bool Session::allowsFunction(int kind, int right) const
{
    std::lock_guard lock(mutex);
    return !refusedFunctions.contains({kind, right});
}

void Session::setDiskFull(bool isFull)
{
    std::lock_guard lock(mutex);
    full = isFull;
}

bool Session::diskFull() const
{
    std::lock_guard lock(mutex);
    return full;
}

void Session::log(Operation operation)
{
    std::lock_guard lock(mutex);
    // Enough to look back at a shift, and no more memory after a month.
    constexpr std::size_t most = 10'000;
    done.push_back(std::move(operation));
    if (done.size() > most) done.pop_front();
}

std::vector<Operation> Session::operations() const
{
    std::lock_guard lock(mutex);
    return {done.begin(), done.end()};
}

void Session::clear()
{
    std::lock_guard lock(mutex);
    refused.clear();
    refusedFunctions.clear();
    full = false;
    done.clear();
}

} // namespace world
