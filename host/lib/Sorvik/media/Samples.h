#pragma once

#include <cstdint>
#include <vector>

namespace Sorvik
{

/** Sound on its way through the client: one channel, as a camera has one microphone. */
using Samples = std::vector<std::int16_t>;
constexpr int sampleRate = 48'000;

} // namespace Sorvik
