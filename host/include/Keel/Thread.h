#pragma once

#include <atomic>
#include <mutex>
#include <thread>

namespace Keel
{

/** A thread of an object's own. The object ends it in its own destructor. */
class CSingleBaseThreadNoAssert
{
public:
    virtual ~CSingleBaseThreadNoAssert();

    /** Starts the thread, once the one before has ended. The argument is always 0. */
    void BeginThread(int kind);
    /** Returns when the thread has ended; at once when the thread itself calls it. */
    void EndThread();

protected:
    /** The thread's work; it is called again as long as it answers true. */
    virtual bool Run() = 0;

private:
    std::mutex mutex;
    std::atomic<bool> ending = false;
    std::thread thread;
};

} // namespace Keel
