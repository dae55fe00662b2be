#pragma once

#include <JqNetSDK/JqNetSDK.h>

#include <condition_variable>
#include <memory>
#include <mutex>
#include <thread>

namespace sdk
{

/** Hands a device's thermometry rules to a callback, once a second and on a thread of its own. */
class ThermometryStream
{
public:
    ThermometryStream(int login, SDK_DEV_RemoteConfigCallback callback, void* user);
    /** Waits for a running callback, unless it is called from that callback. */
    ~ThermometryStream();

private:
    struct State
    {
        std::mutex mutex;
        std::condition_variable changed;
        bool stopped = false;
    };

    std::shared_ptr<State> state = std::make_shared<State>();
    std::thread thread;
};

} // namespace sdk
