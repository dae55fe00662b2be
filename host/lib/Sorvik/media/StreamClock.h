#pragma once

#include <algorithm>
#include <atomic>
#include <limits>
#include <utility>

namespace Sorvik
{

/** Sets the times of a live stream beside the computer's clock. What the network held back keeps the time at which it
 *  would have come: those that came soonest after their time tell how the clocks differ. Only the last minute or two
 *  count, as clocks drift. All times are in seconds. */
class StreamClock
{
public:
    /** A picture of that time has just come. Gives by how much the stream's times are to be moved from it on, so that
     *  they go on where the stream has set its clock. */
    double arrive(double time, double now)
    {
        /** Pictures that come together may be seconds apart. */
        constexpr double furthestAhead = 10;
        constexpr double furthestBack = 1;
        constexpr double window = 60;
        const double step = time + shift - lastTime;
        if (isSet() && (step < -furthestBack || step > now - lastArrival + furthestAhead))
            shift = now - difference - time;
        lastTime = time + shift;
        lastArrival = now;
        if (now > windowEnd) {
            before = std::exchange(least, never);
            windowEnd = now + window;
        }
        least = std::min(least, now - lastTime);
        difference = std::min(least, before);
        return shift;
    }

    /** Any thread may ask. */
    bool isSet() const { return difference != never; }
    /** When a picture of that time, moved as told, would have come without delay. */
    double arrivalOf(double time) const { return time + difference; }

private:
    static constexpr double never = std::numeric_limits<double>::infinity();

    double shift = 0;
    double lastTime = 0;
    double lastArrival = 0;
    /** By how much the computer's clock is ahead: in this window, in the one before it, and in both. */
    double least = never;
    double before = never;
    double windowEnd = 0;
    std::atomic<double> difference = never;
};

} // namespace Sorvik
