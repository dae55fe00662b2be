#include "PaneVoiceTalk.h"

#include "CameraVoiceTalkController.h"

#include <Morvant/Abilities.h>
#include <Vexacore/Camera.h>

namespace VexaPlayWindow
{

namespace
{

CCameraVoiceTalkController& talks() { return *CCameraVoiceTalkController::Instance(); }

} // namespace

PaneVoiceTalk::PaneVoiceTalk(const UserMessages& messages) : messages(messages)
{
    using Talks = CCameraVoiceTalkController;
    const auto pass = [this](Kind kind) {
        return [this, kind](const std::string& id, bool talking) {
            if (camera && id == cameraId) emit changed(kind, talking);
        };
    };
    connect(&talks(), &Talks::SignalCameraVoiceTalkStateChanged, this, pass(Kind::Device));
    connect(&talks(), &Talks::SignalIPCameraVoiceTalkStateChanged, this, pass(Kind::Camera));
    connect(&talks(), &Talks::SignalAnalogChannelVoiceTalkStateChanged, this, pass(Kind::AnalogChannel));
    connect(&talks(), &Talks::SignalVoiceTalkFailed, this, &PaneVoiceTalk::showFailure);
}

void PaneVoiceTalk::setCamera(const vexacore::ICamera* next, const std::string& nextSession)
{
    if (camera != next) stop();
    camera = next;
    cameraId = next ? next->GetElementID() : std::string();
    session = nextSession;
}

void PaneVoiceTalk::stop()
{
    tasks.forget();
    asked = false;
    talks().StopVoiceTalk(camera);
}

void PaneVoiceTalk::breakOff()
{
    if (talks().IsTalkingWith(camera, true) || talks().IsTalkingWith(camera, false)) stop();
}

void PaneVoiceTalk::toggle(Kind kind, int channel)
{
    if (!camera) return;
    const bool toDevice = kind != Kind::Camera;
    if (talks().IsTalkingWith(camera, toDevice)) {
        stop();
        return;
    }
    stop();
    const QPointer<PaneVoiceTalk> self = this;
    const bool allowed = messages.allows(Halvine::CPermissionManager::TwoWayAudio, cameraId);
    if (!self || !allowed || !camera) return;
    if (kind == Kind::AnalogChannel) {
        startAnalog();
        return;
    }
    talks().SetAudioChannel(-1, false);
    if (toDevice) talks().SetVoiceChannel(channel);
    start(toDevice);
}

void PaneVoiceTalk::start(bool toDevice)
{
    asked = true;
    talks().StartVoiceTalk(camera, session, toDevice);
}

void PaneVoiceTalk::showFailure()
{
    const bool isOurs =
        asked && (talks().IsTalkingWith(camera, true) || talks().IsTalkingWith(camera, false));
    if (!isOurs) return;
    asked = false;
    messages.error(QString::fromStdString(camera->GetElementName()), "FailedToEnableVoiceTalk");
}

/** Only the device knows which of its audio inputs belongs to the camera. */
void PaneVoiceTalk::startAnalog()
{
    using Input = Morvant::CSingleVideoInputChannelNode;
    tasks.run(
        [login = camera->GetLoginHandle(0), channel = camera->GetChannelData().iDeviceChannelNo] {
            Input input;
            std::uint32_t error = 0;
            Input::GetSingleVideoInputCfg(input, error, login, channel);
            if (input.audioInputs.empty())
                Keel::Error::SetLastError({50, int(error ? error : Morvant::statusNotSupported)});
            return input.audioInputs;
        },
        [this](const std::vector<int>& inputs) { startAnalogOn(inputs); });
}

void PaneVoiceTalk::startAnalogOn(const std::vector<int>& audioInputs)
{
    if (audioInputs.empty()) {
        messages.error(QString::fromStdString(camera->GetElementName()), "DeviceNotSupportediDbsFCJu");
        return;
    }
    talks().SetAudioChannel(audioInputs.front(), true);
    start(true);
}

} // namespace VexaPlayWindow
