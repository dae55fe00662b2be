#include "ReadAhead.h"

extern "C" {
#include <libavcodec/packet.h>
}

namespace Sorvik
{

Packet makePacket()
{
    return {av_packet_alloc(), [](AVPacket* packet) { av_packet_free(&packet); }};
}

void ReadAhead::work(const std::stop_token& ending)
{
    /** Some ten seconds. What a slow computer doesn't get through stays in the network's buffers. */
    constexpr std::size_t mostAhead = 1000;
    for (int result = 0; result >= 0;) {
        auto packet = makePacket();
        result = reader(packet.get());
        std::unique_lock lock(mutex);
        if (!changed.wait(lock, ending, [this] { return arrivals.size() < mostAhead; })) return;
        arrivals.push_back({std::move(packet), result, Clock::now()});
        changed.notify_all();
    }
}

int ReadAhead::read(Packet& packet)
{
    std::unique_lock lock(mutex);
    changed.wait(lock, [this] { return !arrivals.empty(); });
    const auto next = arrivals.front();
    // The end stays for those who ask again.
    if (next.result >= 0) arrivals.pop_front();
    changed.notify_all();
    lastDelay = Clock::now() - next.time;
    packet = next.packet;
    return next.result;
}

} // namespace Sorvik
