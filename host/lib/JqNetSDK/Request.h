#pragma once

#include "host/world/Device.h"

#include <functional>

namespace sdk
{

/** Runs a request against the device of a login, unless the device is away or was told to fail. The work returns the
 *  device's error number. Whatever goes wrong is kept as the thread's last error; the result is that number. */
std::uint32_t ask(int login, std::uint32_t command, const std::function<std::uint32_t(world::Device&)>& work);

} // namespace sdk
