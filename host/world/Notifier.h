#pragma once

#include "ObserverList.h"
#include "WorkQueue.h"

namespace world
{

/** Tells observers what happens, one after the other, on a thread of its own. */
template <class Observer, auto operation>
class Notifier
{
public:
    using Param = typename Observer::Param;

    void add(Observer* observer) { observers.add(observer); }
    void remove(Observer* observer) { observers.remove(observer); }

    void tell(Param param)
    {
        queue.then([this, param = std::move(param)] { tellNow(param); });
    }
    /** Work whose outcome has its place among the notifications. It may call tellNow(). */
    void then(std::function<void()> work) { queue.then(std::move(work)); }
    void tellNow(const Param& param)
    {
        observers.notify([&](Observer& observer) { (observer.*operation)(param); });
    }
    /** Returns when everything so far has been told. */
    void wait() { queue.wait(); }

private:
    ObserverList<Observer> observers;
    /** Goes first, and does what is still waiting. */
    WorkQueue queue;
};

} // namespace world
