#pragma once

#include <string>

namespace world
{

struct DeviceAbility;

/** How a simulated device tells in XML what it can detect, and what its head can do. What it doesn't know, it
 *  leaves out. */
std::string eventAnswer(const DeviceAbility& device);
std::string headAnswer(const DeviceAbility& device);

} // namespace world
