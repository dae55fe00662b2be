#pragma once

#include "Archive.h"

namespace world
{

/** When a vehicle with that number plate, or of that kind, was before the camera; in seconds since 1970. */
std::vector<Span> sightings(const std::string& camera, const std::string& target, const Span& seconds,
                            const std::atomic<bool>& cancelled);

} // namespace world
