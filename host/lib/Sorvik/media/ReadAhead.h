#pragma once

#include <chrono>
#include <condition_variable>
#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <thread>

struct AVPacket;

namespace Sorvik
{

using Packet = std::shared_ptr<AVPacket>;

Packet makePacket();

/** Takes the packets of a live stream as soon as they come, on a thread of its own. So it knows how long each has
 *  waited; in the network's buffers nobody could tell. */
class ReadAhead
{
public:
    using Clock = std::chrono::steady_clock;
    /** Reads one packet as av_read_frame does. It must return early once this is to be deleted. */
    using Reader = std::function<int(AVPacket*)>;

    explicit ReadAhead(Reader reader) : reader(std::move(reader)) {}

    /** Waits for the next packet, and gives what its reader gave. */
    int read(Packet& packet);
    /** How long the last packet lay here. */
    std::chrono::duration<double> delay() const { return lastDelay; }

private:
    struct Arrival
    {
        Packet packet;
        int result;
        Clock::time_point time;
    };
    void work(const std::stop_token& ending);

    const Reader reader;
    std::chrono::duration<double> lastDelay{};
    std::mutex mutex;
    std::condition_variable_any changed;
    std::deque<Arrival> arrivals;
    std::jthread thread{[this](const std::stop_token& ending) { work(ending); }};
};

} // namespace Sorvik
