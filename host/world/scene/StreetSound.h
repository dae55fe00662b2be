#pragma once

#include "Vehicle.h"

#include <array>
#include <cstdint>
#include <vector>

namespace world
{

/** What a camera's microphone hears of its street: tyres and engines, louder the nearer they are. */
class StreetSound
{
public:
    explicit StreetSound(int sampleRate) : sampleRate(sampleRate) {}

    /** The sound goes on from the last call to the traffic as it is now. */
    std::vector<std::int16_t> next(const std::vector<Vehicle>& traffic, const Place& microphone, int samples);

private:
    static constexpr int kinds = 5;
    /** How loud each kind of engine is, and at last all tyres together. */
    using Levels = std::array<float, kinds + 1>;

    const int sampleRate;
    Levels levels{};
    std::int64_t played = 0;
    unsigned noise = 1;
    float tyres = 0;
};

} // namespace world
