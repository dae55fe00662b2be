#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <vector>

namespace Sorvik
{

/** Sound on its way through the client: one channel, as a camera has one microphone. */
using Samples = std::vector<std::int16_t>;
constexpr int sampleRate = 48'000;

/** Whether nothing was recorded. Encoding may change it by one. */
inline bool isSilent(const Samples& samples)
{
    return std::ranges::all_of(samples, [](int sample) { return std::abs(sample) <= 1; });
}

/** How loud it is, from 0 to 90. The root keeps quiet sounds visible beside loud ones. */
inline float levelOf(const Samples& samples)
{
    double power = 0;
    for (const double sample : samples) power += sample * sample;
    return samples.empty() ? 0 : float(90 * std::sqrt(std::sqrt(power / double(samples.size())) / 32768));
}

} // namespace Sorvik
