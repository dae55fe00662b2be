#include "AudioStreamPlayWnd.h"

#include "AudioRecordTimer.h"
#include "AudioWaveWidget.h"
#include "playwindow/controller/Audio/AudioPlayController.h"

#include <Halvine/ErrorInfoMgr.h>

#include <QHBoxLayout>

namespace VexaPlayWindow
{

AudioStreamPlayWnd::AudioStreamPlayWnd(QWidget* pane, CLiveViewControllerPlugin* plugin)
    : QWidget(pane),
      messages(pane, "VexaPlayWindow::AudioStreamPlayWnd"),
      wave(new CAudioWaveWidget(this)),
      timer(new AudioRecordTimer(this)),
      controller(std::make_unique<AudioPlayController>(this, plugin))
{
    auto* row = new QHBoxLayout(this);
    row->setContentsMargins({});
    row->addWidget(wave);
    connect(this, &AudioStreamPlayWnd::signalInsertDBPoint, wave, &CAudioWaveWidget::onDbCallBack);
    connect(controller.get(), &AudioPlayController::signalUpdatePreviewStat, this,
            &AudioStreamPlayWnd::onUpdatePreviewStat);
    connect(timer, &AudioRecordTimer::timeout, controller.get(), &AudioPlayController::StopAudioRecord);
}

AudioStreamPlayWnd::~AudioStreamPlayWnd() = default;

void AudioStreamPlayWnd::takeLevel(float* level, void* window)
{
    if (level && window) emit static_cast<AudioStreamPlayWnd*>(window)->signalInsertDBPoint(*level);
}

bool AudioStreamPlayWnd::StartAudioPreview(const std::string& elementId)
{
    soundOn = true;
    controller->SetVolume(volume);
    return controller->StartAudioPreview(elementId, takeLevel, this);
}

void AudioStreamPlayWnd::StopAudioPreview() { controller->StopAudioPreview(); }

bool AudioStreamPlayWnd::IsAudioPreview() const { return controller->IsAudioPreview(); }

vexacore::IAudioInput* AudioStreamPlayWnd::GetAudioInput() const { return controller->GetAudioInput(); }

bool AudioStreamPlayWnd::OpenSound()
{
    soundOn = true;
    const bool done = controller->SetVolume(volume);
    if (done) emit signalAudioPlayStatChanged({Salvik::AudioSoundOn});
    return done;
}

void AudioStreamPlayWnd::CloseSound()
{
    soundOn = false;
    controller->SetVolume(0);
    emit signalAudioPlayStatChanged({Salvik::AudioSoundOff});
}

void AudioStreamPlayWnd::SetVolume(quint16 next)
{
    volume = next;
    controller->SetVolume(next);
}

quint16 AudioStreamPlayWnd::GetVolume() const { return controller->GetVolume(); }

bool AudioStreamPlayWnd::IsAudioRecording() const { return controller->IsAudioRecord(); }

bool AudioStreamPlayWnd::ToggleAudioRecord()
{
    if (IsAudioRecording()) {
        controller->StopAudioRecord();
        timer->Stop();
        return false;
    }
    const QPointer<AudioStreamPlayWnd> self = this;
    if (!controller->StartAudioRecord() || !self) return false;
    placeTimer();
    timer->Start();
    return true;
}

void AudioStreamPlayWnd::onUpdatePreviewStat(const Notice& notice)
{
    if (!IsAudioRecording()) timer->Stop();
    switch (notice.state) {
    case Salvik::AudioStopped:
        wave->ClearWave();
        break;
    case Salvik::AudioRecordFinished:
        if (notice.errorCode)
            showFailure(notice, "RecordingFailed");
        else
            messages.noteFile(QString::fromStdString(notice.filePath));
        break;
    case Salvik::AudioDiskFull:
        messages.noteFailure(messages.text("InsufficientHDDSpaceForFiles"));
        break;
    case Salvik::AudioBroken:
        showFailure(notice, "Reconnecting");
        break;
    case Salvik::AudioNotObtained:
        showFailure(notice, "ConnectingFailed");
        break;
    case Salvik::AudioNotPlayed:
        // Its wave still shows and it can be recorded, so nothing may lie over it.
        messages.noteFailure(
            messages.text("PlayError") + ": " +
            Halvine::CErrorInfoMgr::GetErrorInfoByCode(notice.errorModule, notice.errorCode));
        break;
    default:
        break;
    }
    emit signalAudioPlayStatChanged(notice);
}

void AudioStreamPlayWnd::showFailure(const Notice& notice, const char* what) const
{
    messages.error({}, what, {notice.errorModule, notice.errorCode});
}

void AudioStreamPlayWnd::resizeEvent(QResizeEvent* event)
{
    QWidget::resizeEvent(event);
    placeTimer();
}

void AudioStreamPlayWnd::placeTimer()
{
    timer->move(width() - 10 - timer->width(), height() - 50 - timer->height());
    timer->raise();
}

} // namespace VexaPlayWindow
