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
    return QDateTime::currentMSecsSinceEpoch() -
           duration_cast<milliseconds>(steady_clock::now().time_since_epoch()).count();
}

} // namespace Salvik
