#pragma once

#include <functional>
#include <string>

namespace VexaPlayWindow
{

/**
 * Makes an AVI file of a recording, beside it and under its name, and deletes the recording once the new file plays.
 * Returns the new path; the old one when there is nothing to do, it fails, stands still or isn't wanted any more. The
 * header is that of the stream.
 */
std::string replaceByAvi(const std::string& recording, const std::string& header,
                         const std::function<bool()>& wanted);

} // namespace VexaPlayWindow
