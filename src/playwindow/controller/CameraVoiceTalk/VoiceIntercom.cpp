#include "VoiceIntercom.h"

#include "VometVoiceTalkMgr.h"
#include "playwindow/logical/DeviceConfig.h"

#include <Keel/Log.h>
#include <Keel/StringUtil.h>
#include <RuvexOpenSDKComm/RuvexOpenSDKPreview.h>
#include <Vexacore/Camera.h>

namespace VexaPlayWindow
{

namespace
{

/** The client plays what the device says; nobody here needs the data. */
void ignoreVoice(int, char*, std::uint32_t, std::uint8_t, void*) {}

} // namespace

CVoiceIntercom::CVoiceIntercom(QObject* parent) : QObject(parent)
{
    qRegisterMetaType<vexacore::UserID>("vexacore::UserID");
}

CVoiceIntercom::~CVoiceIntercom() { StopVoice(); }

void CVoiceIntercom::SetAudioChannel(int channel, bool use)
{
    audioChannel = channel;
    useAudioChannel = use;
}

bool CVoiceIntercom::StartVoice(int login, const vexacore::ICamera* camera, const std::string& session,
                                bool voiceToDevice)
{
    if (!camera) return false;
    const int access = camera->GetDeviceData().iAccessType;
    if (access != vexacore::CameraDeviceData::ConsumerCloud &&
        access != vexacore::CameraDeviceData::PushProtocol)
        return startDevice(login, *camera, voiceToDevice);

    const bool started = access == vexacore::CameraDeviceData::ConsumerCloud
                             ? startCloud(login, *camera, session)
                             : startPush(login, *camera);
    if (started) emit SignalVoiceStarted(login, voiceToDevice);
    return started;
}

bool CVoiceIntercom::startDevice(int login, const vexacore::ICamera& camera, bool voiceToDevice)
{
    if (login == -1) return false;
    StopVoice();
    const int channel = channelFor(camera, voiceToDevice);
    constexpr int clearVoice = 1;
    const int handle =
        SDK_DEV_StartVoiceCom_V30(login, std::uint32_t(channel), clearVoice, ignoreVoice, this);
    if (handle == -1) {
        const auto error = noteDeviceError("SDK_DEV_StartVoiceCom_V30");
        KEEL_LOG(Error, Keel::StringUtil::FormatString(
                            "SDK_DEV_StartVoiceCom_V30 error:%d %d,userID:%d, noVoiceChannel:%d", error.first,
                            error.second, login, channel));
        return false;
    }
    setTalk({Path::Device, login, handle});
    if (useAudioChannel)
        emit SignalAnalogChannelVoiceStarted(login);
    else
        emit SignalVoiceStarted(login, voiceToDevice);
    return true;
}

int CVoiceIntercom::channelFor(const vexacore::ICamera& camera, bool voiceToDevice) const
{
    if (useAudioChannel) return audioChannel;
    if (voiceToDevice) return voiceChannel;
    const vexacore::CameraDeviceData device = camera.GetDeviceData();
    const bool hasOwn =
        device.iFirstIpTalkChannel && camera.GetChannelData().iChannelType == vexacore::CameraChannelData::Ip;
    return hasOwn ? camera.GetChannelNo() - device.iFirstIpChannel + device.iFirstIpTalkChannel : 0;
}

bool CVoiceIntercom::startCloud(int login, const vexacore::ICamera& camera, const std::string& session)
{
    if (session.empty()) return false;
    StopVoice();
    if (!cloud) cloud = std::make_unique<RuvexOpenSDKComm::CRuvexOpenSDKPreview>();
    if (!cloud->StartVoiceTalk(session, camera.GetDeviceData().strSerialNo, camera.GetChannelNo()))
        return false;
    setTalk({Path::Cloud, login, -1, session});
    return true;
}

bool CVoiceIntercom::startPush(int login, const vexacore::ICamera& camera)
{
    KEEL_LOG(Info, "Vomet start Voice!");
    StopVoice();
    if (!push) push = std::make_unique<CVometVoiceTalkMgr>();
    // A computer that can't play the device's voice can still speak to it.
    push->Init();
    if (!push->startVoiceTalk(camera.GetResourceId())) {
        push->stopVoiceTalk();
        return false;
    }
    setTalk({Path::Push, login, -1, {}, camera.GetLogInfo().strCameraId});
    return true;
}

void CVoiceIntercom::StopVoice(bool exception)
{
    switch (talk.path) {
    case Path::None:
        return;
    case Path::Device:
        SDK_DEV_StopVoiceCom(talk.handle);
        break;
    case Path::Cloud:
        stopCloud(talk.session);
        break;
    case Path::Push:
        // Nobody may be listened to after he hung up: what the platform doesn't end, ends with the manager.
        if (!push->stopVoiceTalk()) push.reset();
        break;
    }
    Talk ended;
    {
        std::lock_guard lock(mutex);
        std::swap(ended, talk);
    }
    if (!ended.over) emit SignalVoiceStopped(ended.user, exception);
}

void CVoiceIntercom::stopCloud(const std::string& session)
{
    {
        std::lock_guard lock(mutex);
        hasStatus = false;
    }
    if (!cloud->StopVoiceTalk(session)) return;
    std::unique_lock lock(mutex);
    statusCame.wait_for(lock, std::chrono::seconds(1), [this] { return hasStatus || talk.over; });
}

void CVoiceIntercom::StopVoiceOfUser(int login, bool exception)
{
    if (talk.user == login) StopVoice(exception);
}

void CVoiceIntercom::OnVoiceStatus(int type, int code)
{
    constexpr int voiceStream = 2;
    vexacore::UserID user;
    {
        std::lock_guard lock(mutex);
        hasStatus = true;
        statusCame.notify_all();
        if (type != voiceStream || code != 0 || talk.path != Path::Cloud || talk.over) return;
        talk.over = true;
        user = talk.user;
    }
    emit SignalVoiceStopped(user, false);
}

std::string CVoiceIntercom::GetRuvexSession() const
{
    std::lock_guard lock(mutex);
    return talk.session;
}

std::string CVoiceIntercom::GetVometCameraLogText() const
{
    std::lock_guard lock(mutex);
    return talk.logText;
}

void CVoiceIntercom::setTalk(Talk next)
{
    std::lock_guard lock(mutex);
    talk = std::move(next);
}

} // namespace VexaPlayWindow
