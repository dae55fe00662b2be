#pragma once

#include <memory>
#include <string>

namespace Salvik
{
class CEStreamCtrl;
class CVoiceCapture;
class CVoicePlay;
} // namespace Salvik

namespace VexaPlayWindow
{

/** Two-way sound with a camera whose device reaches the platform over the push protocol. Calls wait for the platform;
 *  one thread at a time. */
class CVometVoiceTalkMgr
{
public:
    CVometVoiceTalkMgr();
    /** Ends a talk that still runs. */
    ~CVometVoiceTalkMgr();

    /** Before each start. Ends the last talk. False when the computer can't play what the device sends. */
    bool Init();
    bool startVoiceTalk(const std::string& resourceId);
    /** False when the platform didn't end the talk, which then still runs. */
    bool stopVoiceTalk();
    bool IsTalking() const { return talking; }

    using VoiceCallBack = int (*)(unsigned char* data, unsigned long length, unsigned long user);
    /** Gives what the device says in the running talk to somebody else, who may hand it back to playVoice(). With null
        it is played again. */
    bool setVoiceCallBack(VoiceCallBack callback);
    /** 1 when the block was played. */
    int playVoice(unsigned char* data, unsigned long length) const
    {
        return VoiceDataPlayBack(data, length, id);
    }

    /** What the device says. The platform hands the user value back with 32 bits, so it is a number and no pointer. */
    static int VoiceDataPlayBack(unsigned char* data, unsigned long length, unsigned long user);

private:
    bool openStream(const std::string& resourceId);
    bool listen();
    bool speak();
    void release();

    const unsigned id;
    std::unique_ptr<Salvik::CEStreamCtrl> control;
    std::unique_ptr<Salvik::CVoiceCapture> capture;
    /** Shared with a block that is being played while the talk ends. */
    std::shared_ptr<Salvik::CVoicePlay> player;
    int stream = -1;
    bool talking = false;
};

} // namespace VexaPlayWindow
