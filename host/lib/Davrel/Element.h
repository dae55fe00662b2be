#pragma once

#include <Davrel/Playback.h>
#include <Vexacore/AudioInput.h>

namespace Davrel
{

/** The camera whose recordings hold an element's pictures or sound. */
std::string recordingCamera(const vexacore::IElement& element);
vexacore::ElementLogInfo logInfo(const vexacore::IElement& element);
TaskRecordFileInfo taskInfo(const vexacore::IElement& element);

} // namespace Davrel
