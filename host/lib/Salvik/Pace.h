#pragma once

#include <chrono>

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
     *  have jumped ahead: its last picture would stand still and pass for live. */
    Clock::time_point timeOf(double due)
    {
        using namespace std::chrono_literals;
        const auto time =
            start + std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(due));
        const auto wait = time - Clock::now();
        if (-400ms <= wait && wait <= 1s) return time;
        start -= wait;
        return time - wait;
    }

private:
    Clock::time_point start;
};

} // namespace Salvik
