#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

namespace world
{

/** Does one piece of work after the other, on a thread that starts with the first one. */
class WorkQueue
{
public:
    WorkQueue() = default;
    /** Does what is still waiting first. */
    ~WorkQueue();

    void then(std::function<void()> work);
    /** Returns when all that was waiting is done; at once when the queue's own work asks for it. */
    void wait();

private:
    void run();

    std::mutex mutex;
    std::condition_variable changed;
    std::deque<std::function<void()>> waiting;
    bool working = false;
    bool ending = false;
    std::thread thread;
};

} // namespace world
