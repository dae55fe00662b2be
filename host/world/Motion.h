#pragma once

#include <cstddef>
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

/** The way of a head through time: legs of even speed, one after the other. Times are in seconds. */
class Motion
{
public:
    struct Leg
    {
        /** What changes each second. */
        PtzPosition rate;
        double seconds;
    };

    explicit Motion(const PtzPosition& start = {}) : start(start) {}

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
    Moment momentAt(double time) const;

    PtzPosition start;
    double since = 0;
    std::vector<Leg> legs;
    std::optional<std::size_t> repeatFrom;
};

} // namespace world
