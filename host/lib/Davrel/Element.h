#pragma once

#include <Davrel/Playback.h>
#include <Keel/Error.h>
#include <Vexacore/AudioInput.h>

namespace Davrel
{

/** The camera whose recordings hold an element's pictures or sound. */
std::string recordingCamera(const vexacore::IElement& element);
vexacore::ElementLogInfo logInfo(const vexacore::IElement& element);
TaskRecordFileInfo taskInfo(const vexacore::IElement& element);
/** Why its recordings can't be reached; 4-0 while they can. */
Keel::Error::ErrorCode cameraProblem(const std::string& camera);
/** Whether its recordings are encrypted with a key that the client doesn't hold. */
bool isLocked(const std::string& camera);

} // namespace Davrel
