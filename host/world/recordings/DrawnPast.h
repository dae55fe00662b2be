#pragma once

#include "Archive.h"

namespace world
{

/** Writes a film of the camera's street as it saw it then, with its sound. False when it can't be written or was
 *  cancelled. */
bool drawPast(const std::string& camera, const Span& ms, const std::string& path,
              const std::atomic<bool>& cancelled);

} // namespace world
