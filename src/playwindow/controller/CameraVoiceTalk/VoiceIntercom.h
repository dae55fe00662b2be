#pragma once

#include <Vexacore/Records.h>

#include <QObject>

#include <condition_variable>
#include <memory>
#include <mutex>

namespace RuvexOpenSDKComm
{
class CRuvexOpenSDKPreview;
}
namespace vexacore
{
class ICamera;
}

namespace VexaPlayWindow
{

class CVometVoiceTalkMgr;

/**
 * Starts and stops two-way sound with a camera's device over the way on which the device is reached: the device
 * library, the consumer cloud or the push protocol. One talk at a time. Starts and stops wait for the device; they may
 * run on any thread, one after the other, and the signals come from there.
 */
class CVoiceIntercom : public QObject
{
    Q_OBJECT

public:
    explicit CVoiceIntercom(QObject* parent = nullptr);
    /** Ends the talk. */
    ~CVoiceIntercom() override;

    /** The session is that of the camera's live view, for the consumer cloud. "To the device" means a channel of the
        device, otherwise the camera itself is spoken to. After a failure the last error tells why. */
    bool StartVoice(int login, const vexacore::ICamera* camera, const std::string& session,
                    bool voiceToDevice);
    void StopVoice(bool exception = false);
    /** Only when the talk runs under this login. */
    void StopVoiceOfUser(int login, bool exception);

    /** What live view hears of the cloud's voice stream. Callable while a start or stop runs. */
    void OnVoiceStatus(int type, int code);

    /** With whom the intercom talks: the session of a talk over the cloud, and the camera's id in the log for one over the
        push protocol. Empty for other talks and without one. */
    std::string GetRuvexSession() const;
    std::string GetVometCameraLogText() const;

    /** For the next start: the flag makes it a talk on this channel, whatever the number. */
    void SetAudioChannel(int channel, bool use);
    /** The device's channel for talks to the device. */
    void SetVoiceChannel(int channel) { voiceChannel = channel; }

signals:
    void SignalVoiceStarted(vexacore::UserID userID, bool bVoiceToDevice);
    void SignalVoiceStopped(vexacore::UserID userID, bool bException);
    void SignalAnalogChannelVoiceStarted(vexacore::UserID userID);

private:
    enum class Path
    {
        None,
        Device,
        Cloud,
        Push
    };
    struct Talk
    {
        Path path = Path::None;
        vexacore::UserID user = -1;
        /** Of the device library. */
        int handle = -1;
        /** Of the cloud. */
        std::string session = {};
        /** Of a camera behind the push protocol. */
        std::string logText = {};
        /** The cloud said so before it was asked. */
        bool over = false;
    };

    bool startDevice(int login, const vexacore::ICamera& camera, bool voiceToDevice);
    bool startCloud(int login, const vexacore::ICamera& camera, const std::string& session);
    bool startPush(int login, const vexacore::ICamera& camera);
    void stopCloud(const std::string& session);
    int channelFor(const vexacore::ICamera& camera, bool voiceToDevice) const;
    void setTalk(Talk next);

    int audioChannel = -1;
    bool useAudioChannel = false;
    int voiceChannel = 1;
    std::unique_ptr<RuvexOpenSDKComm::CRuvexOpenSDKPreview> cloud;
    std::unique_ptr<CVometVoiceTalkMgr> push;

    mutable std::mutex mutex;
    std::condition_variable statusCame;
    bool hasStatus = false;
    Talk talk;
};

} // namespace VexaPlayWindow
