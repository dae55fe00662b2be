#pragma once

#include <memory>
#include <string>

namespace Salvik
{

class Speaker;
class VoiceInput;

/** Brings up talks with devices that reach the platform over the push protocol. Calls wait for the platform. A talk is
 *  known by the handle of its stream. */
class CEStreamCtrl
{
public:
    /** Runs on the stream's thread. The user value comes back as its lower 32 bits. */
    using VoiceCallBack = int (*)(unsigned char* data, unsigned long length, unsigned long user);

    CEStreamCtrl();
    /** Ends its talks. */
    ~CEStreamCtrl();

    bool InitVoiceTalkServe();
    /** The handle of the voice stream of a camera, which is named by its resource id; -1 when there is none. */
    int StartGetVoiceTalkStream(const std::string& resourceId);
    bool StartVoiceTalk(int stream);
    bool SetVoiceTalkCallBack(int stream, VoiceCallBack callback, void* user);
    /** What a capture needs to send the user's voice; -1 when the device takes none. */
    int GetVoiceTalkCallBackHandle(int stream);
    /** When it returns true, the callback no longer runs. */
    bool StopVoiceTalk(int stream);

private:
    struct Streams;
    const std::unique_ptr<Streams> streams;
};

/** Sends the user's voice to a talk. */
class CVoiceCapture
{
public:
    CVoiceCapture();
    ~CVoiceCapture();

    bool startCaptureVoice(int handle);
    bool stopCaptureVoice();

private:
    std::unique_ptr<VoiceInput> voice;
};

/** Plays what a talk's device sends. */
class CVoicePlay
{
public:
    CVoicePlay();
    ~CVoicePlay();

    bool initPlayHandle();
    /** 1 when the block was played. Callable from any thread. */
    int processVoiceData(const unsigned char* data, unsigned long length);
    void stopPlayVoice();

private:
    struct Output;
    const std::unique_ptr<Output> output;
};

} // namespace Salvik
