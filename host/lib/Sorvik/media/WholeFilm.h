#pragma once

#include <string>

namespace Sorvik
{

/** Whether a file holds a film, not a single picture, that can be read up to the end that it states. */
bool isWholeFilm(const std::string& path);

} // namespace Sorvik
