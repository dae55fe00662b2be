#pragma once

#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>

namespace VexaPlayWindow
{

/** Calls one function again and again on a thread of its own, the first time after one interval. */
class CPeriodicTimer
{
public:
    ~CPeriodicTimer() { Expire(); }

    /** While the timer runs, interval and callback stay as they are. */
    void StartTimer(int intervalMs, std::function<void()> callback);
    /** Returns when the callback runs no more. Not for the callback itself. */
    void Expire();
    /** Only asks for it, as the callback may, too. */
    void ExpireAsync();

private:
    void run(int intervalMs, const std::function<void()>& callback);

    /** Held by whoever starts or joins the thread. */
    std::mutex ownership;
    std::thread thread;

    std::mutex mutex;
    std::condition_variable changed;
    bool stopping = false;
};

} // namespace VexaPlayWindow
