#include "AudioPlayController.h"

#include "playwindow/controller/LiveView/LiveViewControllerPlugin.h"
#include "playwindow/logical/ShownElement.h"

#include <Vexacore/AudioInput.h>

using VexaPlayWindow::Operation;
using VexaPlayWindow::ShownElement;

namespace
{

constexpr Keel::Error::ErrorCode noSuchInput{2, 403};
constexpr float fullVolume = 65535;

} // namespace

AudioPlayController::AudioPlayController(QWidget* window, CLiveViewControllerPlugin* plugin)
    : QObject(window), messages(window, "QObject"), plugin(plugin)
{
    qRegisterMetaType<Param>("Salvik::CAudioPreviewObserver::Param");
    preview.RegisterObserver(this);
}

AudioPlayController::~AudioPlayController()
{
    StopAudioPreview();
    preview.AsyncUnregisterObserver(this);
}

bool AudioPlayController::StartAudioPreview(const std::string& elementId, LevelCallback callback, void* user)
{
    if (!plugin) return false;
    auto* input = dynamic_cast<vexacore::IAudioInput*>(plugin->FindElement(elementId));
    if (!input) {
        emit signalShowErrorInfo(noSuchInput.first, noSuchInput.second);
        return false;
    }
    StopAudioPreview();
    const QPointer<AudioPlayController> self = this;
    if (!messages.allows(Halvine::CPermissionManager::LiveView, elementId) || !self) return false;
    preview.SetParam(input);
    preview.RegistDBCallback(callback, user);
    const ShownElement element(*input);
    if (!preview.StartAudioPreview()) {
        messages.error(element.displayName(), "LiveViewFailed");
        return false;
    }
    element.log(Operation::LiveViewStarted);
    return true;
}

void AudioPlayController::StopAudioPreview()
{
    const vexacore::IAudioInput* input = GetAudioInput();
    if (!input) return;
    preview.StopAudioRecord();
    preview.StopAudioPreview();
    ShownElement(*input).log(Operation::LiveViewStopped);
    preview.SetParam(nullptr);
}

vexacore::IAudioInput* AudioPlayController::GetAudioInput() const
{
    return IsAudioPreview() ? preview.GetIAudioInput() : nullptr;
}

quint16 AudioPlayController::GetVolume() const { return quint16(preview.GetVolume() * fullVolume); }

bool AudioPlayController::SetVolume(quint16 volume) { return preview.SetVolume(float(volume) / fullVolume); }

bool AudioPlayController::StartAudioRecord()
{
    const vexacore::IAudioInput* input = GetAudioInput();
    if (!input) return false;
    if (IsAudioRecord()) return true;
    const QPointer<AudioPlayController> self = this;
    const ShownElement element(*input);
    if (!messages.allows(Halvine::CPermissionManager::Record, element.id) || !self) return false;
    if (preview.StartAudioRecord()) return true;
    messages.error(element.displayName(), "Vexa-Core_Client.e7e0b9c281c347538a038eb9eee7591e.msg");
    return false;
}

void AudioPlayController::StopAudioRecord()
{
    if (IsAudioRecord()) preview.StopAudioRecord();
}
