#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Which capture task is meant. */
struct VpCaptureTaskCond : IInboundData
{
    MESSAGE(VpCaptureTaskCond, "VpCaptureTaskCond")

    std::string taskID;
};

/** Asks how far a capture task has come. */
struct VpCaptureProgressCond : IInboundData
{
    MESSAGE(VpCaptureProgressCond, "VpCaptureProgressCond")

    std::string taskID;
    std::string VPAudioFilePathType;
};

} // namespace protocol
