#pragma once

#include <string>

namespace vexacore
{
class ILocalFile;
}

/** Remembers over the client's end which recordings are being written, so that none is forgotten after a crash or a
 *  power cut. Callable from any thread. */
namespace Salvik::unfinished
{

void begin(const std::string& cameraId, const std::string& path);
void end(const std::string& path);
/** Enters what an earlier run left behind in the list of files, as far as it can be played. */
void listLeftovers(vexacore::ILocalFile& files);

} // namespace Salvik::unfinished
