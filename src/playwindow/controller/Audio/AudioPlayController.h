#pragma once

#include "playwindow/logical/UserMessages.h"

#include <Salvik/AudioPreview.h>

#include <QObject>

class CLiveViewControllerPlugin;

/** The live sound of one audio input: plays it, sets its volume and records it on this computer. The window that owns
 *  the controller hears from it what becomes of that. GUI thread only. */
class AudioPlayController : public QObject, private Salvik::CAudioPreviewObserver
{
    Q_OBJECT

public:
    /** Called on the sound's thread with each level, and no longer once the preview is stopped. */
    using LevelCallback = Salvik::CAudioPreview::DBCallback;

    /** The window is the parent. Without a plug-in, which finds elements by their id, nothing starts. */
    AudioPlayController(QWidget* window, CLiveViewControllerPlugin* plugin);
    /** Ends preview and recording. */
    ~AudioPlayController() override;

    bool StartAudioPreview(const std::string& elementId, LevelCallback callback, void* user);
    void StopAudioPreview();
    bool IsAudioPreview() const { return preview.IsAudioPreview(); }
    /** Null while nothing plays. */
    vexacore::IAudioInput* GetAudioInput() const;

    quint16 GetVolume() const;
    bool SetVolume(quint16 volume);

    /** True when a recording runs afterwards. Its end is told by a notice. */
    bool StartAudioRecord();
    void StopAudioRecord();
    bool IsAudioRecord() const { return preview.IsAudioRecord(); }

signals:
    void signalShowErrorInfo(int iFirstErrorCode, int iSecondErrorCode);
    /** Emitted on the preview's thread: receivers in the GUI get a copy, queued. */
    void signalUpdatePreviewStat(const Salvik::CAudioPreviewObserver::Param& param);

private:
    void UpdateAudioPreviewState(const Param& param) override { emit signalUpdatePreviewStat(param); }

    const VexaPlayWindow::UserMessages messages;
    CLiveViewControllerPlugin* const plugin;
    Salvik::PreviewIAudio preview;
};
