#pragma once

#include <atomic>
#include <string>

namespace Sorvik
{

/** Copies a video with its sound into an AVI file without decoding them. False when it fails or is cancelled. */
bool copyToAvi(const std::string& source, const std::string& target, std::atomic<int>& percent,
               const std::atomic<bool>& cancelled);

} // namespace Sorvik
