#pragma once

#include <cstdint>
#include <string>

namespace vexacore
{
class ILocalFile;
}

/** Remembers over the client's end which recordings it began, so that none is forgotten after a crash or a power cut.
 *  The client lists a recording some time after its end, when it has been converted. Callable from any thread. */
namespace Salvik::unfinished
{

/** With its begin, in milliseconds since 1970, also that the archive is still to keep it. The last call counts. */
void begin(const std::string& cameraId, const std::string& path, std::int64_t toBeKept = -1);
/** Both names count from now on, as the client may end before or after it renames the file. */
void addName(const std::string& path, const std::string& newPath);
/** A file that is of no use once the client has ended. */
void addTemporary(const std::string& path);
/** Enters what clients that run no more left without an entry in the list of files, as far as it can be played, keeps
 *  what the archive lacks of it, and removes their temporary files. */
void listLeftovers(vexacore::ILocalFile& files);

} // namespace Salvik::unfinished
