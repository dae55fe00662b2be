#pragma once

#include <deque>
#include <mutex>

namespace Sorvik
{

/** Sets the times of a live stream beside the computer's clock. What the network held back keeps the time at which it
 *  would have come: those pictures tell how the clocks go that came soonest after their time. Some cameras' clocks are
 *  slow or fast: they go on counting 25 pictures a second while they send fewer. All times are in seconds. */
class StreamClock
{
public:
    /** A picture of that time has just come. Gives by how much the stream's times are to be moved from it on, so that
     *  they go on where the stream has set its clock, or tells no times. */
    double arrive(double time, double now)
    {
        /** Pictures that come together may be seconds apart. */
        constexpr double furthestAhead = 10;
        constexpr double furthestBack = 1;
        std::lock_guard lock(mutex);
        const double step = time + shift - last.time;
        const double passed = now - last.arrival;
        if (!soonest.empty() && (step < -furthestBack || step > passed + furthestAhead))
            shift = start.time + (now - start.arrival) / pace - time;
        else if (!soonest.empty() && step == 0)
            shift += passed;
        const Picture picture{time + shift, now};
        if (soonest.empty() || picture.time > soonest.back().time) compare(picture);
        last = picture;
        return shift;
    }

    /** Any thread may ask. */
    bool isSet() const
    {
        std::lock_guard lock(mutex);
        return !soonest.empty();
    }
    /** When a picture of that time, moved as told, would have come without delay. */
    double arrivalOf(double time) const
    {
        std::lock_guard lock(mutex);
        return expected(time);
    }

private:
    struct Picture
    {
        double time;
        double arrival;
    };
    /** Seconds of the computer's clock for each of the stream's. */
    static double paceOf(const Picture& from, const Picture& to)
    {
        return (to.arrival - from.arrival) / (to.time - from.time);
    }
    double expected(double time) const { return start.arrival + (time - start.time) * pace; }

    /** Drawn as arrival over time, the soonest pictures are the corners of a line that runs below all others. Its piece
     *  amid the last 40 seconds counts: what the network holds back now has no part in it yet. */
    void compare(const Picture& picture)
    {
        constexpr double window = 40;
        constexpr double longestDelay = 8;
        constexpr double leastPace = 0.75;
        constexpr double tolerated = 0.3;
        // When one comes too soon, those before it were late themselves, or the stream has set its clock.
        if (!soonest.empty() && expected(picture.time) > picture.arrival + tolerated) soonest.clear();
        while (soonest.size() > 1 &&
               paceOf(soonest.end()[-2], soonest.back()) >= paceOf(soonest.back(), picture))
            soonest.pop_back();
        soonest.push_back(picture);
        while (soonest.size() > 1 &&
               (soonest[1].arrival < picture.arrival - window || paceOf(soonest[0], soonest[1]) < leastPace))
            soonest.pop_front();
        start = soonest.front();
        pace = 1;
        // Too early to tell a slow clock from a slow network.
        const bool isNew = last.time - start.time < 1 && last.arrival - start.arrival < longestDelay;
        if (isNew || soonest.size() == 1) return;
        auto end = soonest.begin() + 1;
        while (end->time < (soonest.front().time + picture.time) / 2) ++end;
        start = end[-1];
        pace = paceOf(start, *end);
    }

    mutable std::mutex mutex;
    double shift = 0;
    Picture last{};
    std::deque<Picture> soonest;
    /** The piece of the line that counts. */
    Picture start{};
    double pace = 1;
};

} // namespace Sorvik
