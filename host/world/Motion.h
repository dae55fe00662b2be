#pragma once

#include <cstddef>
#include <deque>
#include <optional>
#include <vector>

namespace world
{

/** Where a camera looks: degrees to the right, degrees up, and how many times it magnifies. */
struct PtzPosition
{
    double pan = 0;
    double tilt = 0;
    double zoom = 1;

    bool operator==(const PtzPosition&) const = default;
};

/** The ways of a head through time: legs of even speed, one after the other. It remembers the ways of a week, so that it
 *  answers for any time. Times are in seconds. */
class Motion
{
public:
    struct Leg
    {
        /** What changes each second. */
        PtzPosition rate;
        double seconds;
    };

    explicit Motion(const PtzPosition& start = {}) : ways{{0, start, {}, {}}} {}

    PtzPosition at(double time) const;
    bool movesAt(double time) const;
    PtzPosition rateAt(double time) const;

    /** From here on at this rate, until the head can't go further. */
    void drive(double time, const PtzPosition& rate);
    /** Along these legs. Those from the given one on repeat, so they have to end where they began. */
    void follow(double time, std::vector<Leg> legs, std::optional<std::size_t> repeatFrom = {});
    /** What it went along since it set out. */
    std::vector<Leg> wayUntil(double time) const;

    /** The short way from one place to another. The speed is in degrees a second. */
    static Leg between(const PtzPosition& from, const PtzPosition& to, double speed);
    static Leg rest(double seconds) { return {{0, 0, 0}, seconds}; }

private:
    struct Moment
    {
        PtzPosition position;
        PtzPosition rate;
    };
    struct Way
    {
        double since;
        PtzPosition start;
        std::vector<Leg> legs;
        std::optional<std::size_t> repeatFrom;

        Moment at(double time) const;
    };
    Moment momentAt(double time) const;

    /** Never empty. The first one stands for all that was before, too. */
    std::deque<Way> ways;
};

} // namespace world
