/*
 * Describes a microphone in one fixed area; just its ID and its camera's ID differ between
 * instances.
 */
#pragma once

#include "host/world/AudioInput.h"

/** The microphone at a camera's device. */
struct AudioInput : world::AudioInput
{
    AudioInput(const std::string& inputId, const std::string& cameraId)
    {
        id = inputId;
        camera = cameraId;
        name = "Bridge microphone";
        areaId = "area-north";
        areaName = "North Ring Road";
    }
};
