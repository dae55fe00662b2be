#include "CameraVoiceTalkController.h"

#include "VoiceIntercom.h"

#include <Halvine/ErrorInfoMgr.h>
#include <Vexacore/Camera.h>

#include <QCoreApplication>
#include <QtConcurrent>

using VexaPlayWindow::CVoiceIntercom;
using VexaPlayWindow::Operation;

namespace
{

/** A device has one line for all its cameras; cloud and push protocol have one for each camera. */
std::string lineTo(const vexacore::ICamera& camera)
{
    using Device = vexacore::CameraDeviceData;
    const int access = camera.GetDeviceData().iAccessType;
    const bool ownLine = access == Device::ConsumerCloud || access == Device::PushProtocol;
    return ownLine ? camera.GetElementID() : camera.GetDeviceID();
}

} // namespace

CCameraVoiceTalkController::CCameraVoiceTalkController(QObject* parent)
    : QObject(parent), intercom(new CVoiceIntercom(this))
{
    connect(intercom, &CVoiceIntercom::SignalVoiceStarted, this,
            [this](auto, bool voiceToDevice) { tellState(voiceToDevice, true); });
    connect(intercom, &CVoiceIntercom::SignalAnalogChannelVoiceStarted, this,
            [this] { emit SignalAnalogChannelVoiceTalkStateChanged(served->element.id, true); });
    // Queued also when live view reports the end, so that it never overtakes the word of the start.
    connect(intercom, &CVoiceIntercom::SignalVoiceStopped, this, &CCameraVoiceTalkController::onStopped,
            Qt::QueuedConnection);
    connect(&work, &QFutureWatcherBase::finished, this, &CCameraVoiceTalkController::settled);
    // Nobody may be listened to once the windows are gone.
    connect(qApp, &QCoreApplication::aboutToQuit, this, &QObject::deleteLater);
}

CCameraVoiceTalkController::~CCameraVoiceTalkController()
{
    work.waitForFinished();
    intercom->disconnect(this);
    delete intercom;
}

void CCameraVoiceTalkController::SetAudioChannel(int channel, bool use)
{
    audioChannel = channel;
    useAudioChannel = use;
}

CCameraVoiceTalkController::Talk CCameraVoiceTalkController::describe(const vexacore::ICamera& camera,
                                                                      const std::string& session,
                                                                      bool voiceToDevice)
{
    return {.camera = &camera,
            .element = VexaPlayWindow::ShownElement(camera),
            .user = camera.GetLoginHandle(0),
            .session = session,
            .line = lineTo(camera),
            .voiceToDevice = voiceToDevice,
            .voiceChannel = voiceChannel,
            .audioChannel = audioChannel,
            .useAudioChannel = useAudioChannel,
            .number = ++lastNumber};
}

bool CCameraVoiceTalkController::StartVoiceTalk(const vexacore::ICamera* camera, const std::string& session,
                                                bool voiceToDevice)
{
    if (!camera) return false;
    const Talk next = describe(*camera, session, voiceToDevice);
    const auto sameVoice = [](const Talk& talk) {
        return std::tie(talk.line, talk.voiceToDevice, talk.voiceChannel, talk.useAudioChannel);
    };
    if (isRunning() && voiceToDevice && !useAudioChannel && wanted->element.id != next.element.id &&
        sameVoice(*wanted) == sameVoice(next)) {
        handOver(next);
        return true;
    }
    end();
    wanted = next;
    settle();
    return true;
}

/** The device goes on talking; only the camera that stands for it changes. */
void CCameraVoiceTalkController::handOver(Talk next)
{
    wanted->element.log(Operation::VoiceTalkStopped);
    tellState(true, false);
    next.number = served->number;
    next.user = served->user;
    wanted = served = next;
    tellState(true, true);
    wanted->element.log(Operation::VoiceTalkStarted);
}

void CCameraVoiceTalkController::StopVoiceTalk(const vexacore::ICamera* camera)
{
    if (camera && wanted && wanted->element.id == camera->GetElementID()) end();
}

void CCameraVoiceTalkController::StopAllVoiceTalk() { end(); }

void CCameraVoiceTalkController::StopVoiceTalkByUserID(vexacore::UserID user, bool exception)
{
    if (wanted && wanted->user == user) end(exception);
}

bool CCameraVoiceTalkController::IsTalkingWith(const vexacore::ICamera* camera, bool voiceToDevice) const
{
    return camera && wanted && wanted->element.id == camera->GetElementID() &&
           wanted->voiceToDevice == voiceToDevice;
}

void CCameraVoiceTalkController::OnVoiceStatusNotify(int type, int code)
{
    intercom->OnVoiceStatus(type, code);
}

void CCameraVoiceTalkController::end(bool exception)
{
    if (isRunning()) wanted->element.log(Operation::VoiceTalkStopped);
    wanted.reset();
    exceptional = exception;
    settle();
}

void CCameraVoiceTalkController::settle()
{
    if (busy || isRunning()) return;
    stopping = served.has_value();
    if (stopping)
        stopServed();
    else if (wanted)
        startServed();
}

void CCameraVoiceTalkController::startServed()
{
    served = wanted;
    busy = true;
    work.setFuture(QtConcurrent::run([intercom = intercom, talk = *served] {
        Keel::Error::SetLastError({});
        intercom->SetVoiceChannel(talk.voiceChannel);
        intercom->SetAudioChannel(talk.audioChannel, talk.useAudioChannel);
        const bool started = intercom->StartVoice(talk.user, talk.camera, talk.session, talk.voiceToDevice);
        return Outcome{started, Keel::Error::GetLastError()};
    }));
}

void CCameraVoiceTalkController::stopServed()
{
    busy = true;
    work.setFuture(QtConcurrent::run([intercom = intercom, user = served->user, exception = exceptional] {
        intercom->StopVoiceOfUser(user, exception);
        return Outcome{};
    }));
}

void CCameraVoiceTalkController::settled()
{
    busy = false;
    const Outcome outcome = work.result();
    const bool isWanted = isRunning() && !stopping;
    if (outcome.started) {
        if (isWanted) wanted->element.log(Operation::VoiceTalkStarted);
    } else {
        served.reset();
        if (isWanted) {
            const int failed = wanted->number;
            Keel::Error::SetLastError(outcome.error);
            emit SignalVoiceTalkFailed(Halvine::CErrorInfoMgr::GetErrorInfo(), {},
                                       QObject::tr("FailedToEnableVoiceTalk"));
            if (wanted && wanted->number == failed) wanted.reset();
        }
    }
    settle();
}

void CCameraVoiceTalkController::tellState(bool voiceToDevice, bool talking)
{
    if (voiceToDevice)
        emit SignalCameraVoiceTalkStateChanged(served->element.id, talking);
    else
        emit SignalIPCameraVoiceTalkStateChanged(served->element.id, talking);
}

void CCameraVoiceTalkController::onStopped()
{
    if (!served) return;
    const std::string id = served->element.id;
    emit SignalCameraVoiceTalkStateChanged(id, false);
    emit SignalIPCameraVoiceTalkStateChanged(id, false);
    emit SignalAnalogChannelVoiceTalkStateChanged(id, false);
    // Nobody here asked for it.
    if (isRunning()) end();
}
