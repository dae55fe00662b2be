/*
 * Joins two one-way paths: the device's sound goes to the speaker and the listener, the voice
 * input's samples to the device.
 */
#include "TalkLine.h"

namespace Salvik
{

TalkLine::TalkLine(std::shared_ptr<world::Camera> talker, CameraSound::Hearer listener)
    : camera(std::move(talker)),
      sound(std::make_unique<CameraSound>(camera->GetElementID(),
                                          [this, listener = std::move(listener)](const auto& samples) {
                                              speaker->play(samples);
                                              if (listener) listener(samples);
                                          })),
      voice(openVoiceInput([device = camera](const auto& samples) { device->device().hear(samples); }))
{
}

TalkLine::~TalkLine()
{
    // Both paths end before the talk is closed, as their callbacks use the speaker and the device.
    voice.reset();
    sound.reset();
    camera->device().closeTalk();
}

} // namespace Salvik
