#pragma once

#include "host/world/ObserverList.h"

#include <Salvik/PreviewObserver.h>

#include <deque>
#include <functional>

namespace Salvik
{

/** Tells a preview's observers what happens, one after the other, on a thread of its own. */
class Notifier
{
public:
    Notifier();
    /** Does what is still waiting first. */
    ~Notifier();

    void add(CPreviewObserver* observer) { observers.add(observer); }
    void remove(CPreviewObserver* observer) { observers.remove(observer); }

    void tell(CPreviewObserver::Param param);
    /** Work whose outcome has its place among the notifications. It may call tellNow(). */
    void then(std::function<void()> work);
    void tellNow(const CPreviewObserver::Param& param);

private:
    void run();

    world::ObserverList<CPreviewObserver> observers;
    std::mutex mutex;
    std::condition_variable changed;
    std::deque<std::function<void()>> waiting;
    bool ending = false;
    std::thread thread;
};

} // namespace Salvik
