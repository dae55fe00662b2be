#pragma once

#include "ObserverList.h"

#include <memory>
#include <mutex>

namespace world
{

/** A function with its user's data, as libraries take them. It may be replaced on any thread while it runs. */
template <class Function>
class Callback
{
public:
    ~Callback() { set(nullptr, nullptr); }

    /** When it returns, the function before this one no longer runs. */
    void set(Function function, void* user)
    {
        auto call = function ? std::make_unique<Call>(Call{function, user}) : nullptr;
        if (call) calls.add(call.get());
        {
            std::lock_guard lock(mutex);
            current.swap(call);
        }
        if (call) calls.remove(call.get());
    }
    bool isSet() const
    {
        std::lock_guard lock(mutex);
        return current != nullptr;
    }
    /** The user's data come last. */
    template <class... Arguments>
    void operator()(Arguments... arguments)
    {
        calls.notify([&](Call& call) { call.function(arguments..., call.user); });
    }

private:
    struct Call
    {
        Function function;
        void* user;
    };

    mutable std::mutex mutex;
    std::unique_ptr<Call> current;
    ObserverList<Call> calls;
};

} // namespace world
