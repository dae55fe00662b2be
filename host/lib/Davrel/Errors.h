#pragma once

#include "../Salvik/Errors.h"

/** What the playback library leaves in Keel::Error when it refuses something, or tells its observers. */
namespace Davrel::errors
{

using Salvik::errors::cannotWrite;
using Salvik::errors::diskFull;
using Salvik::errors::keyNeeded;
using Salvik::errors::noCamera;
using Salvik::errors::noSpeaker;
using Salvik::errors::notPlaying;
using Salvik::errors::notSupported;
using Salvik::errors::noWindow;
using Salvik::errors::refuse;
constexpr Keel::Error::ErrorCode none{4, 0};
constexpr Keel::Error::ErrorCode nothingRecorded{4, 1626};
constexpr Keel::Error::ErrorCode sameTag{4, 1627};
constexpr Keel::Error::ErrorCode busy{4, 2};
constexpr Keel::Error::ErrorCode cannotPlay{54, 16};

} // namespace Davrel::errors
