#pragma once

#include <cstdint>
#include <string>

namespace Sorvik
{

/** Where a video file lies and which time it shows, in seconds since 1970. Texts are UTF-8. */
struct VideoFileInfo
{
    std::string filePath;
    std::string savePath;
    std::int64_t begTime = -1;
    std::int64_t endTime = -1;
};

} // namespace Sorvik
