#pragma once

#include <chrono>
#include <cmath>
#include <utility>

namespace Salvik
{

/** Tells when the pictures of a source are to be shown, so that they follow each other as they were taken. */
class Pace
{
public:
    using Clock = std::chrono::steady_clock;

    /** Streams of the web come in portions. They are shown a little later than they could be, and so evenly. */
    explicit Pace(bool fromWeb) : start(Clock::now() + std::chrono::milliseconds(fromWeb ? 200 : 0)) {}

    /** Seconds from the first picture. A source that has fallen behind goes on from where it is. So does one whose times
     *  have jumped ahead: its last picture would stand still and pass for live. A source that sends a picture every few
     *  seconds jumps each time by about as much; for that one waits. */
    Clock::time_point timeOf(double due)
    {
        using namespace std::chrono_literals;
        const double before = std::exchange(distance, due - std::exchange(last, due));
        const bool regular = std::abs(distance - before) < before / 2;
        const std::chrono::duration<double> longest(regular ? 1 + distance : 1);
        const auto time =
            start + std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(due));
        const auto wait = time - Clock::now();
        if (-400ms <= wait && wait <= longest) return time;
        start -= wait;
        return time - wait;
    }

private:
    Clock::time_point start;
    double last = 0;
    /** Between the last two pictures. */
    double distance = 0;
};

} // namespace Salvik
