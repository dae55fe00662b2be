#pragma once

#include <atomic>
#include <string>

namespace Sorvik
{

/** Copies a video with its sound into an AVI file without decoding them. True only when the whole film was copied and
 *  written, so that the original may go; else Keel::Error tells why not. */
bool copyToAvi(const std::string& source, const std::string& target, std::atomic<int>& percent,
               const std::atomic<bool>& cancelled);

} // namespace Sorvik
