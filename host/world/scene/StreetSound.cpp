/*
 * Mixes a block of samples from dulled noise for the tyres and a two-tone wave for each kind of
 * engine. Each call works out new levels from the vehicles' distances and glides to them from the
 * last ones. Levels, wave positions and noise carry over, so one object must serve one unbroken
 * sound.
 */
#include "StreetSound.h"

#include <algorithm>
#include <cmath>

namespace world
{
namespace
{

/** Turns a second of the engines, in the order of VehicleKind. */
constexpr std::array<float, 5> pitches{88, 97, 74, 47, 56};
/** The town is never quite silent. */
constexpr float farTraffic = 0.15f;

} // namespace

std::vector<std::int16_t> StreetSound::next(const std::vector<Vehicle>& traffic, const Place& microphone,
                                            int samples)
{
    Levels target{};
    target[kinds] = farTraffic;
    for (const auto& vehicle : traffic) {
        const auto away = vehicle.foot - microphone;
        // Halves at 10 metres: 1 / (1 + 100 / 100) = 0.5. Right at the microphone it is 1.
        const float level = 1 / (1 + dot(away, away) / 100);
        target[std::size_t(vehicle.kind)] += level;
        target[kinds] += level;
    }

    std::vector<std::int16_t> sound(std::size_t(samples), 0);
    const auto add = [&](std::size_t part, float volume, const auto& wave) {
        const float step = (target[part] - levels[part]) / float(samples);
        float level = levels[part];
        for (auto& sample : sound) {
            level += step;
            sample = std::int16_t(std::clamp(sample + volume * level * wave(), -32767.f, 32767.f));
        }
    };
    add(kinds, 9000, [this] {
        noise = noise * 1664525u + 1013904223u;
        // The upper 24 bits become a value from -1 to 1; going only 8% of the way to it dulls the
        // noise.
        return tyres += 0.08f * (float(noise >> 8) / (1 << 23) - 1 - tyres);
    });
    for (std::size_t kind = 0; kind < kinds; ++kind) {
        // A turn holds a strong beat and a weaker one.
        double turns = double(played) * pitches[kind] / sampleRate;
        add(kind, 500, [&] {
            turns += double(pitches[kind]) / sampleRate;
            const float angle = float(turns - std::floor(turns)) * 6.2831853f;
            return std::sin(angle) + 0.5f * std::sin(2 * angle);
        });
    }
    // Only now, since each part above glides from the old levels.
    levels = target;
    played += samples;
    return sound;
}

} // namespace world
