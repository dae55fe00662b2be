#pragma once

#include <cstdint>
#include <string>

struct AVFormatContext;
struct AVStream;

namespace Sorvik
{

/** Whether a film whose pictures could be read up to that time, in the unit of their stream, reaches the end that it
 *  states. One that states none passes. */
bool reachesItsEnd(const AVFormatContext& film, const AVStream& pictures, std::int64_t time);

/** Whether a file holds a film, not a single picture, that can be read up to the end that it states. */
bool isWholeFilm(const std::string& path);

} // namespace Sorvik
