#pragma once

#include "playwindow/logical/DeviceTasks.h"
#include "playwindow/logical/ShownElement.h"

#include <VexaGUIToolkit/Singleton.h>

#include <QTimer>

#include <future>
#include <optional>

namespace VexaPlayWindow
{
class CVoiceIntercom;
}

/**
 * The one talk that the user can have with a camera or its device at a time. Starts and stops return at once and run in
 * the background, one after the other; the signals tell what became of them. A device that doesn't answer is left alone
 * after some seconds, so that the next talk can begin. GUI thread only.
 */
class CCameraVoiceTalkController : public QObject,
                                   public VexaGUIToolkit::CObjectSingleton<CCameraVoiceTalkController>
{
    Q_OBJECT

public:
    explicit CCameraVoiceTalkController(QObject* parent = nullptr);
    /** Ends the talk, and waits for that, but not long. */
    ~CCameraVoiceTalkController() override;

    /** Ends another talk first. The session is that of the camera's live view. "To the device" means a channel of the
        device, otherwise the camera itself is spoken to. False without a camera. */
    bool StartVoiceTalk(const vexacore::ICamera* camera, const std::string& session, bool voiceToDevice);
    /** Only when the talk is with this camera. */
    void StopVoiceTalk(const vexacore::ICamera* camera);
    void StopAllVoiceTalk();
    /** Ends the talk when it runs under this login. */
    void StopVoiceTalkByUserID(vexacore::UserID user, bool exception);

    /** Both hold from the start's request on. */
    bool IsTalkingWith(const vexacore::ICamera* camera, bool voiceToDevice) const;
    bool IsVoiceTalking() const { return wanted.has_value(); }

    /** For the next start: the flag makes it a talk on this audio channel of the device. */
    void SetAudioChannel(int channel, bool use);
    /** The device's channel for talks to the device. */
    void SetVoiceChannel(int channel) { voiceChannel = channel; }
    /** What live view hears of the cloud's voice stream. */
    void OnVoiceStatusNotify(int type, int code);

signals:
    void SignalCameraVoiceTalkStateChanged(const std::string& strCameraGuid, bool bTalk);
    void SignalIPCameraVoiceTalkStateChanged(const std::string& strCameraGuid, bool bTalk);
    void SignalAnalogChannelVoiceTalkStateChanged(const std::string& strCameraGuid, bool bTalk);
    /** With the reason as the last error. Only now does IsTalkingWith still name the talk. */
    void SignalVoiceTalkFailed(const QString& strErrorInfo, const QString& strObjectName,
                               const QString& strUnitInfo);

private:
    struct Talk
    {
        /** Cameras stay valid after they have left the site. */
        const vexacore::ICamera* camera;
        VexaPlayWindow::ShownElement element;
        vexacore::UserID user;
        std::string session;
        /** What is talked with: two cameras with the same line share a talk to their device. */
        std::string line;
        bool voiceToDevice;
        int voiceChannel;
        int audioChannel;
        bool useAudioChannel;
        /** Tells a new talk with the same camera from the last one. */
        int number;
    };

    Talk describe(const vexacore::ICamera& camera, const std::string& session, bool voiceToDevice);
    /** The intercom has the talk that the user wants, and nothing is under way. */
    bool isRunning() const { return !busy && wanted && served && wanted->number == served->number; }
    void handOver(Talk next);
    void end(bool exception = false);
    /** Brings the intercom one step nearer to what the user wants. */
    void settle();
    void settled(bool started);
    void startServed();
    void stopServed();
    /** The step tells whether a talk has started. */
    void order(std::function<bool()> step);
    void takeIntercom();
    /** It hangs up as soon as its device answers. The result comes when it has. */
    std::future<void> letIntercomGo();
    void leaveDeviceAlone();
    void tellState(bool voiceToDevice, bool talking);
    void onStopped();

    /** Goes on by itself while its device doesn't answer. */
    std::shared_ptr<VexaPlayWindow::CVoiceIntercom> intercom;
    /** Hears the present intercom, and nothing more of one that was let go. */
    std::unique_ptr<QObject> ear;
    int intercomNumber = 0;
    int voiceChannel = 1;
    int audioChannel = -1;
    bool useAudioChannel = false;
    int lastNumber = 0;

    std::optional<Talk> wanted;
    /** What the intercom has, or is starting or stopping. */
    std::optional<Talk> served;
    bool busy = false;
    bool stopping = false;
    bool exceptional = false;
    VexaPlayWindow::DeviceTasks work;
    QTimer unanswered;
};
