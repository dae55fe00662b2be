#include "VoiceCapture.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void VpCaptureTaskCond::fields(Fields& f) { f("taskID", taskID); }

void VpCaptureProgressCond::fields(Fields& f)
{
    f("taskID", taskID)("VPAudioFilePathType", VPAudioFilePathType);
}

} // namespace protocol
