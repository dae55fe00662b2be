#pragma once

#include "host/lib/JqNetSDK/Request.h"

namespace Morvant
{

/** Capability requests have no command number of their own; an ordered failure without a number meets them. */
constexpr std::uint32_t capabilityRequest = 0;

/** The work tells whether the device knows what it was asked for. */
template <class Work>
bool ask(std::uint32_t& status, int login, Work work)
{
    status = sdk::ask(login, capabilityRequest, [&](world::Device& device) -> std::uint32_t {
        return work(device, device.ability()) ? SDK_DEV_NOERROR : SDK_DEV_NOSUPPORT;
    });
    return status == SDK_DEV_NOERROR;
}

} // namespace Morvant
