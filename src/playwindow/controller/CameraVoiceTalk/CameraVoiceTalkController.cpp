#include "CameraVoiceTalkController.h"

#include "VoiceIntercom.h"

#include <Halvine/ErrorInfoMgr.h>
#include <JqNetSDK/JqNetSDK.h>
#include <Keel/Log.h>
#include <Vexacore/Camera.h>

#include <QCoreApplication>

using VexaPlayWindow::CVoiceIntercom;
using VexaPlayWindow::Operation;

namespace
{

using namespace std::chrono_literals;

/** A device that is slow to take a call still does so by then. */
constexpr auto patience = 5s;
/** The window is gone already, and the program should follow. */
constexpr auto patienceAtTheEnd = 2s;

/** A device has one line for all its cameras; cloud and push protocol have one for each camera. */
std::string lineTo(const vexacore::ICamera& camera)
{
    using Device = vexacore::CameraDeviceData;
    const int access = camera.GetDeviceData().iAccessType;
    const bool ownLine = access == Device::ConsumerCloud || access == Device::PushProtocol;
    return ownLine ? camera.GetElementID() : camera.GetDeviceID();
}

} // namespace

CCameraVoiceTalkController::CCameraVoiceTalkController(QObject* parent) : QObject(parent)
{
    takeIntercom();
    unanswered.setSingleShot(true);
    connect(&unanswered, &QTimer::timeout, this, &CCameraVoiceTalkController::leaveDeviceAlone);
    // Nobody may be listened to once the windows are gone.
    connect(qApp, &QCoreApplication::aboutToQuit, this, &QObject::deleteLater);
}

CCameraVoiceTalkController::~CCameraVoiceTalkController() { letIntercomGo().wait_for(patienceAtTheEnd); }

void CCameraVoiceTalkController::takeIntercom()
{
    static int last = 0;
    intercomNumber = ++last;
    intercom = std::make_shared<CVoiceIntercom>();
    ear = std::make_unique<QObject>();
    connect(intercom.get(), &CVoiceIntercom::SignalVoiceStarted, ear.get(),
            [this](auto, bool voiceToDevice) { tellState(voiceToDevice, true); });
    connect(intercom.get(), &CVoiceIntercom::SignalAnalogChannelVoiceStarted, ear.get(),
            [this] { emit SignalAnalogChannelVoiceTalkStateChanged(served->element.id, true); });
    // Queued also when live view reports the end, so that it never overtakes the word of the start.
    connect(
        intercom.get(), &CVoiceIntercom::SignalVoiceStopped, ear.get(), [this] { onStopped(); },
        Qt::QueuedConnection);
}

std::future<void> CCameraVoiceTalkController::letIntercomGo()
{
    ear.reset();
    const auto gone = std::make_shared<std::promise<void>>();
    order([gone, last = std::move(intercom)]() mutable {
        last.reset();
        gone->set_value();
        return false;
    });
    work.forget();
    return gone->get_future();
}

void CCameraVoiceTalkController::leaveDeviceAlone()
{
    KEEL_LOG(Warn, "The device of " + served->element.id + " doesn't answer and is left alone");
    letIntercomGo();
    takeIntercom();
    // Nobody else will say so.
    if (stopping) onStopped();
    Keel::Error::SetLastError({50, SDK_DEV_NETWORK_FAIL_CONNECT});
    settled(false);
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
    order([intercom = intercom, talk = *served] {
        intercom->SetVoiceChannel(talk.voiceChannel);
        intercom->SetAudioChannel(talk.audioChannel, talk.useAudioChannel);
        return intercom->StartVoice(talk.user, talk.camera, talk.session, talk.voiceToDevice);
    });
}

void CCameraVoiceTalkController::stopServed()
{
    order([intercom = intercom, user = served->user, exception = exceptional] {
        intercom->StopVoiceOfUser(user, exception);
        return false;
    });
}

void CCameraVoiceTalkController::order(std::function<bool()> step)
{
    busy = true;
    unanswered.start(patience);
    work.order("intercom " + std::to_string(intercomNumber), std::move(step),
               [this](bool started) { settled(started); });
}

void CCameraVoiceTalkController::settled(bool started)
{
    busy = false;
    unanswered.stop();
    const bool isWanted = isRunning() && !stopping;
    if (started) {
        if (isWanted) wanted->element.log(Operation::VoiceTalkStarted);
    } else {
        served.reset();
        if (isWanted) {
            const int failed = wanted->number;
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
