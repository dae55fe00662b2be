#pragma once

#include <cstdint>
#include <string>

struct AVFormatContext;
struct AVStream;

namespace Sorvik
{

/** Whether reading ended because the film did, not at an error or where the film was cut off. Takes the last result of
 *  reading, and where the pictures ended in the unit of their stream. */
bool wasReadWhole(const AVFormatContext& film, const AVStream& pictures, int result, std::int64_t end);

/** Whether a file holds a film, not a single picture, that can be read up to the end that it states. */
bool isWholeFilm(const std::string& path);

} // namespace Sorvik
