/*
 * Repeats Run() on a thread of its own until it returns false or EndThread sets the flag, which is
 * looked at between two calls.
 */
#include <Keel/Thread.h>

namespace Keel
{

CSingleBaseThreadNoAssert::~CSingleBaseThreadNoAssert() { EndThread(); }

void CSingleBaseThreadNoAssert::BeginThread(int)
{
    EndThread();
    std::lock_guard lock(mutex);
    ending = false;
    thread = std::thread([this] {
        while (Run() && !ending) {
        }
    });
}

void CSingleBaseThreadNoAssert::EndThread()
{
    ending = true;
    std::thread ended;
    {
        std::lock_guard lock(mutex);
        // Inside Run() a thread can't join itself, so here only the flag ends the loop.
        if (thread.get_id() == std::this_thread::get_id()) return;
        ended.swap(thread);
    }
    if (ended.joinable()) ended.join();
}

} // namespace Keel
