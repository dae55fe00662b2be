#pragma once

#include "playwindow/logical/UserMessages.h"

#include <Salvik/AudioPreview.h>

class AudioPlayController;
class CLiveViewControllerPlugin;

namespace vexacore
{
class IAudioInput;
}

namespace VexaPlayWindow
{

class AudioRecordTimer;
class CAudioWaveWidget;

/** What a pane shows of an audio input, which has no picture: a wave of its sound. Plays and records it. */
class AudioStreamPlayWnd : public QWidget
{
    Q_OBJECT

public:
    using Notice = Salvik::CAudioPreviewObserver::Param;

    AudioStreamPlayWnd(QWidget* pane, CLiveViewControllerPlugin* plugin);
    ~AudioStreamPlayWnd() override;

    bool StartAudioPreview(const std::string& elementId);
    void StopAudioPreview();
    bool IsAudioPreview() const;
    /** Null while nothing plays. */
    vexacore::IAudioInput* GetAudioInput() const;

    bool IsSoundOpened() const { return IsAudioPreview() && soundOn; }
    bool IsSoundWanted() const { return soundOn; }
    bool OpenSound();
    void CloseSound();
    /** Holds also when the sound is switched on again. */
    void SetVolume(quint16 volume);
    quint16 GetVolume() const;

    bool IsAudioRecording() const;
    /** True when a recording runs afterwards. */
    bool ToggleAudioRecord();

signals:
    /** Every notice of the preview, and the two of this window: sound on, sound off. */
    void signalAudioPlayStatChanged(const Salvik::CAudioPreviewObserver::Param& param);
    void signalInsertDBPoint(float level);

protected:
    void resizeEvent(QResizeEvent* event) override;

private:
    static void takeLevel(float* level, void* window);
    void onUpdatePreviewStat(const Notice& notice);
    void showFailure(const Notice& notice, const char* what) const;
    void placeTimer();

    const UserMessages messages;
    CAudioWaveWidget* const wave;
    AudioRecordTimer* const timer;
    /** Goes first, since the preview speaks to the wave until its end. */
    std::unique_ptr<AudioPlayController> controller;
    quint16 volume = 32767;
    bool soundOn = true;
};

} // namespace VexaPlayWindow
