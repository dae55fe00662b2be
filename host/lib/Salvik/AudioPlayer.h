#pragma once

#include "../Sorvik/media/FilmCopy.h"
#include "CameraSound.h"
#include "Sound.h"
#include "host/world/Notifier.h"

#include <Salvik/AudioPreview.h>

namespace Salvik
{

/** What stands behind an audio preview: plays, measures and records what a camera's microphone hears. */
class AudioPlayer
{
public:
    ~AudioPlayer() { stop(); }

    struct Source
    {
        std::string elementId;
        std::string cameraId;
        std::string name;
    };
    void setSource(Source next);

    bool start();
    void stop();
    bool isPlaying() const { return stream != nullptr; }

    bool startRecord();
    void stopRecord();
    bool isRecording() const;

    world::Notifier<CAudioPreviewObserver, &CAudioPreviewObserver::UpdateAudioPreviewState> notifier;
    CAudioPreview::DBCallback levelCallback = nullptr;
    void* levelUser = nullptr;
    Sound output;
    float volume = 0.5F;

private:
    using Clock = std::chrono::steady_clock;

    struct Recording
    {
        std::string path;
        std::unique_ptr<Sorvik::FilmCopy> file;
        Clock::time_point began;
        Clock::time_point spaceChecked;
        bool hasSound = false;
    };

    /** These run on the stream's thread. */
    void hear(const Sorvik::Samples& samples);
    void report(const Keel::Error::ErrorCode& state);
    void record(const Sorvik::Samples& samples);

    void tell(int state, const Keel::Error::ErrorCode& error = {4, 0}, const std::string& path = {});
    /** Under the lock. */
    void finish();

    Source source;
    std::unique_ptr<CameraSound> stream;
    bool everHeard = false;
    mutable std::mutex mutex;
    std::optional<Recording> recording;
};

} // namespace Salvik
