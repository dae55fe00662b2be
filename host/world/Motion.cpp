/*
 * Works out where a head is at a given time from stored ways: each has a start and legs, and the
 * position follows from the seconds since. drive() and follow() append a way that starts where the
 * earlier ones have got to, and momentAt() searches them by start, so new ways have to come in
 * order of time.
 */
#include "Motion.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numeric>

namespace world
{
namespace
{

constexpr PtzPosition atRest{0, 0, 0};

PtzPosition moved(const PtzPosition& from, const PtzPosition& rate, double seconds)
{
    constexpr double lowest = -70, highest = 30, widest = 1, closest = 25;
    // Pan wraps into -180 to 180, so 170 plus 20 gives -170; tilt and zoom stop at their limits.
    return {std::remainder(from.pan + rate.pan * seconds, 360),
            std::clamp(from.tilt + rate.tilt * seconds, lowest, highest),
            std::clamp(from.zoom + rate.zoom * seconds, widest, closest)};
}

double lengthOf(const std::vector<Motion::Leg>& legs, std::size_t from)
{
    return std::accumulate(legs.begin() + std::ptrdiff_t(from), legs.end(), 0.0,
                           [](double sum, const Motion::Leg& leg) { return sum + leg.seconds; });
}

} // namespace

Motion::Moment Motion::Way::at(double time) const
{
    double left = time - since;
    PtzPosition position = start;
    const auto walk = [&](std::size_t from) -> std::optional<Moment> {
        for (std::size_t i = from; i < legs.size(); ++i) {
            if (left < legs[i].seconds) return Moment{moved(position, legs[i].rate, left), legs[i].rate};
            position = moved(position, legs[i].rate, legs[i].seconds);
            left -= legs[i].seconds;
        }
        return {};
    };
    if (const auto moment = walk(0)) return *moment;
    // The first walk has used up all legs and left the position at their end. With legs of 2, 3
    // and 5 seconds repeating from the second, second 20 leaves 10 over; modulo the round of 8
    // that is 2, so the head is 2 seconds into the second leg.
    const double round = repeatFrom ? lengthOf(legs, *repeatFrom) : 0;
    if (round <= 0) return {position, atRest};
    left = std::fmod(left, round);
    return walk(*repeatFrom).value_or(Moment{position, atRest});
}

Motion::Moment Motion::momentAt(double time) const
{
    const auto later = std::ranges::upper_bound(ways, time, {}, &Way::since);
    const Way& way = later == ways.begin() ? *later : *std::prev(later);
    return way.at(std::max(time, way.since));
}

PtzPosition Motion::at(double time) const { return momentAt(time).position; }

PtzPosition Motion::rateAt(double time) const { return momentAt(time).rate; }

bool Motion::movesAt(double time) const
{
    const Moment now = momentAt(time);
    // Looks a hundredth of a second ahead, because a head at its limit keeps a rate but stands
    // still.
    return now.position != moved(now.position, now.rate, 0.01);
}

void Motion::drive(double time, const PtzPosition& rate)
{
    follow(time, {{rate, std::numeric_limits<double>::infinity()}});
}

void Motion::follow(double time, std::vector<Leg> next, std::optional<std::size_t> repeat)
{
    constexpr double remembered = 7 * 24 * 3600;
    // The start is worked out before the new way is in. That way is never too old itself, so the
    // loop below stops in time and ways[1] exists.
    ways.push_back({time, at(time), std::move(next), repeat});
    while (ways[1].since < time - remembered) ways.pop_front();
}

std::vector<Motion::Leg> Motion::wayUntil(double time) const
{
    std::vector<Leg> way;
    double left = time - ways.back().since;
    for (const Leg& leg : ways.back().legs) {
        way.push_back({leg.rate, std::min(leg.seconds, left)});
        left -= way.back().seconds;
    }
    if (left > 0) way.push_back(rest(left));
    return way;
}

Motion::Leg Motion::between(const PtzPosition& from, const PtzPosition& to, double speed)
{
    constexpr double zoomForDegree = 0.1;
    const PtzPosition change{std::remainder(to.pan - from.pan, 360), to.tilt - from.tilt,
                             to.zoom - from.zoom};
    // The slowest axis sets the time and the others are slowed to arrive with it. At speed 10, a
    // pan of 20 and a zoom change of 3 take max(20, 30) / 10 = 3 seconds.
    const double seconds =
        std::max({std::abs(change.pan), std::abs(change.tilt), std::abs(change.zoom) / zoomForDegree}) /
        speed;
    if (seconds <= 0) return rest(0);
    return {{change.pan / seconds, change.tilt / seconds, change.zoom / seconds}, seconds};
}

} // namespace world
