#pragma once

#include "CameraSound.h"
#include "VoiceInput.h"

#include "host/world/Camera.h"

namespace Salvik
{

/** A talk between the user at this computer and a camera's device: until it is deleted, each hears the other. The
 *  device must have taken the talk before, and is told of its end here. */
class TalkLine
{
public:
    /** The listener gets the device's sound too, on the line's thread. */
    explicit TalkLine(std::shared_ptr<world::Camera> camera, CameraSound::Hearer listener = {});
    ~TalkLine();

private:
    const std::shared_ptr<world::Camera> camera;
    const std::unique_ptr<Speaker> speaker = openTalkSpeaker();
    std::unique_ptr<CameraSound> sound;
    std::unique_ptr<VoiceInput> voice;
};

} // namespace Salvik
