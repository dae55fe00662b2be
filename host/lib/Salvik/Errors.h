#pragma once

#include <Keel/Error.h>

/** What a preview leaves in Keel::Error when it refuses something, or tells its observers. */
namespace Salvik::errors
{

using Keel::Error::cannotWrite;
using Keel::Error::diskFull;
constexpr Keel::Error::ErrorCode noCamera{2, 202};
constexpr Keel::Error::ErrorCode notPlaying{4, 1601};
constexpr Keel::Error::ErrorCode noWindow{4, 1602};
constexpr Keel::Error::ErrorCode noSpeaker{4, 1605};
constexpr Keel::Error::ErrorCode nothingHeard{4, 1606};
constexpr Keel::Error::ErrorCode nothingSeen{4, 1625};
constexpr Keel::Error::ErrorCode wrongPassword{50, 1};
constexpr Keel::Error::ErrorCode noConnection{50, 7};
constexpr Keel::Error::ErrorCode notSupported{50, 23};
constexpr Keel::Error::ErrorCode keyNeeded{65, 104};

/** For operations that answer true or false. */
inline bool refuse(const Keel::Error::ErrorCode& reason)
{
    Keel::Error::SetLastError(reason);
    return false;
}

} // namespace Salvik::errors
