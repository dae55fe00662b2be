#pragma once

#include <Vexacore/Element.h>

#include <memory>

namespace vexacore
{
class IAudioInput;
}

namespace Salvik
{

/** The numbers of the notifications that an audio preview sends. */
enum AudioPreviewEvent : std::int32_t
{
    AudioStarted = 0,
    AudioStopped = 1,
    AudioRecordStarted = 2,
    AudioRecordFinished = 3,
    AudioDiskFull = 5,
    AudioReconnected = 6,
    AudioBroken = 7,
    AudioNotObtained = 8,
    AudioNotPlayed = 10,
    /** The two that windows send themselves. */
    AudioSoundOn = 11,
    AudioSoundOff = 12,
};

/** Hears what happens to an audio preview, on the preview's own notification thread and in order. */
class CAudioPreviewObserver : public vexacore::IBaseObserver
{
public:
    struct Param
    {
        std::int32_t state = AudioStarted;
        std::string elementId = {};
        /** The recording, when one is finished; in UTF-8. */
        std::string filePath = {};
        std::int32_t errorModule = 4;
        std::int32_t errorCode = 0;
    };

    virtual void UpdateAudioPreviewState(const Param& param) = 0;
};

class AudioPlayer;

/** Plays sound that comes without a picture. An operation that returns false has left its reason in Keel::Error. */
class CAudioPreview
{
public:
    /** Hears how loud the sound is, from 0 to 90, on the sound's thread. */
    using DBCallback = void (*)(float* level, void* user);

    virtual ~CAudioPreview();
    CAudioPreview(const CAudioPreview&) = delete;
    CAudioPreview& operator=(const CAudioPreview&) = delete;

    void RegisterObserver(CAudioPreviewObserver* observer);
    /** When it returns, no notification reaches the observer any more. */
    void AsyncUnregisterObserver(CAudioPreviewObserver* observer);
    /** Holds from the next start on. Stopping the preview ends the calls. */
    void RegistDBCallback(DBCallback callback, void* user);

    /** A computer without a speaker plays nothing, but measures and records. */
    bool StartAudioPreview();
    /** Ends a recording too. */
    void StopAudioPreview();
    bool IsAudioPreview() const;

    /** Into the client's folder for recordings. */
    bool StartAudioRecord();
    void StopAudioRecord();
    bool IsAudioRecord() const;

    /** From 0 to 1. */
    bool SetVolume(float volume);
    float GetVolume() const;

protected:
    CAudioPreview();
    const std::unique_ptr<AudioPlayer> player;
};

/** The sound of an audio input. */
class PreviewIAudio : public CAudioPreview
{
public:
    /** Set it while nothing plays; null is none. */
    void SetParam(vexacore::IAudioInput* input);
    vexacore::IAudioInput* GetIAudioInput() const { return input; }

private:
    vexacore::IAudioInput* input = nullptr;
};

} // namespace Salvik
