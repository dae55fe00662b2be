#pragma once

#include <cstdint>
#include <string>

namespace Keel::TimeUtil
{

/** Local time as digits without separators, fit for file names: 20240131235959. */
std::string TimeT2StrShortDatetime(std::int64_t seconds);

} // namespace Keel::TimeUtil
