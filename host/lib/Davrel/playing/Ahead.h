#pragma once

#include <atomic>
#include <functional>
#include <future>
#include <optional>

namespace Davrel
{

/** Gets ready on another thread what will be asked for soon. Belongs to one thread. */
template <class Result>
class Ahead
{
public:
    using Work = std::function<Result(const std::atomic<bool>& cancelled)>;

    ~Ahead() { drop(); }

    /** The moment names the result. */
    void prepare(std::int64_t moment, Work work)
    {
        drop();
        preparedFor = moment;
        future = std::async(std::launch::async, [this, work = std::move(work)] { return work(cancelled); });
    }
    bool isFor(std::int64_t moment) const { return future.valid() && preparedFor == moment; }
    /** Waits for what was prepared, which is cancelled when the flag is set. */
    Result take(const std::atomic<bool>& interrupted)
    {
        while (future.wait_for(std::chrono::milliseconds(5)) != std::future_status::ready)
            if (interrupted) cancelled = true;
        return future.get();
    }
    void drop()
    {
        cancelled = true;
        if (future.valid()) future.get();
        cancelled = false;
    }

private:
    std::atomic<bool> cancelled = false;
    std::int64_t preparedFor = 0;
    std::future<Result> future;
};

} // namespace Davrel
