#pragma once

#include <QDateTime>

#include <chrono>

namespace Salvik
{

/** The steady clock's zero, in milliseconds since 1970. It only changes when the computer's clock is set, and when the
 *  computer slept meanwhile. */
inline std::int64_t steadyClockZero()
{
    using namespace std::chrono;
    while (true) {
        const auto before = steady_clock::now();
        const std::int64_t now = QDateTime::currentMSecsSinceEpoch();
        // On a busy computer, much time may pass between two looks at its clocks.
        if (steady_clock::now() - before < milliseconds(1))
            return now - duration_cast<milliseconds>(before.time_since_epoch()).count();
    }
}

} // namespace Salvik
