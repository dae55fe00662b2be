#include "AudioPlayer.h"

#include <Vexacore/AudioInput.h>

#include <cmath>

namespace Salvik
{

CAudioPreview::CAudioPreview() : player(std::make_unique<AudioPlayer>()) {}

CAudioPreview::~CAudioPreview() = default;

void CAudioPreview::RegisterObserver(CAudioPreviewObserver* observer) { player->notifier.add(observer); }

void CAudioPreview::AsyncUnregisterObserver(CAudioPreviewObserver* observer)
{
    player->notifier.remove(observer);
}

void CAudioPreview::RegistDBCallback(DBCallback callback, void* user)
{
    player->levelCallback = callback;
    player->levelUser = user;
}

bool CAudioPreview::StartAudioPreview() { return player->start(); }

void CAudioPreview::StopAudioPreview() { player->stop(); }

bool CAudioPreview::IsAudioPreview() const { return player->isPlaying(); }

bool CAudioPreview::StartAudioRecord() { return player->startRecord(); }

void CAudioPreview::StopAudioRecord() { player->stopRecord(); }

bool CAudioPreview::IsAudioRecord() const { return player->isRecording(); }

bool CAudioPreview::SetVolume(float volume)
{
    player->volume = std::clamp(volume, 0.F, 1.F);
    player->output.volume = int(std::lround(player->volume * Sound::fullVolume));
    return true;
}

float CAudioPreview::GetVolume() const { return player->volume; }

void PreviewIAudio::SetParam(vexacore::IAudioInput* next)
{
    input = next;
    if (input)
        player->setSource({input->GetElementID(), input->GetCameraID(), input->GetElementName()});
    else
        player->setSource({});
}

} // namespace Salvik
