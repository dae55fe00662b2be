#include "VometVoiceTalkMgr.h"

#include <Keel/Log.h>
#include <Keel/StringUtil.h>
#include <Salvik/VoiceTalk.h>

#include <map>
#include <mutex>
#include <thread>

namespace VexaPlayWindow
{

namespace
{

/** The players of the talks, by the numbers that stand for them at the platform. */
class Players
{
public:
    using Player = std::shared_ptr<Salvik::CVoicePlay>;

    unsigned newId()
    {
        std::lock_guard lock(mutex);
        return ++last;
    }
    /** Null takes it out. */
    void set(unsigned id, Player player)
    {
        std::lock_guard lock(mutex);
        if (player)
            players[id] = std::move(player);
        else
            players.erase(id);
    }
    Player find(unsigned long id) const
    {
        std::lock_guard lock(mutex);
        const auto found = players.find(id);
        return found == players.end() ? nullptr : found->second;
    }

private:
    mutable std::mutex mutex;
    std::map<unsigned long, Player> players;
    unsigned last = 0;
};

Players& players()
{
    static Players all;
    return all;
}

bool fail(const char* message)
{
    KEEL_LOG(Error, message);
    return false;
}

} // namespace

CVometVoiceTalkMgr::CVometVoiceTalkMgr() : id(players().newId()) {}

CVometVoiceTalkMgr::~CVometVoiceTalkMgr() { release(); }

void CVometVoiceTalkMgr::release()
{
    if (talking) stopVoiceTalk();
    players().set(id, nullptr);
    // No block comes any more once the stream control is gone.
    control.reset();
    capture.reset();
    player.reset();
    stream = -1;
    talking = false;
}

bool CVometVoiceTalkMgr::Init()
{
    release();
    control = std::make_unique<Salvik::CEStreamCtrl>();
    capture = std::make_unique<Salvik::CVoiceCapture>();
    player = std::make_shared<Salvik::CVoicePlay>();
    players().set(id, player);
    return player->initPlayHandle();
}

bool CVometVoiceTalkMgr::startVoiceTalk(const std::string& resourceId)
{
    talking = control && openStream(resourceId) && listen() && speak();
    if (talking) KEEL_LOG(Info, "--------------Vomet Voice start Complete!!");
    return talking;
}

bool CVometVoiceTalkMgr::openStream(const std::string& resourceId)
{
    if (!control->InitVoiceTalkServe()) return fail("Vomet voice talk : init server failed");
    stream = control->StartGetVoiceTalkStream(resourceId);
    if (stream == -1) return fail("Vomet voice talk : StartGetVoiceTalkStream failed");
    if (control->StartVoiceTalk(stream)) return true;
    control->StopVoiceTalk(stream);
    return fail("Vomet voice talk : StartVoiceTalk failed");
}

bool CVometVoiceTalkMgr::listen()
{
    // The platform takes the callback only once the stream flows.
    std::this_thread::sleep_for(std::chrono::milliseconds(500));
    if (setVoiceCallBack(VoiceDataPlayBack)) return true;
    control->StopVoiceTalk(stream);
    return fail("Vomet voice talk : setVoiceCallBack failed");
}

bool CVometVoiceTalkMgr::setVoiceCallBack(VoiceCallBack callback)
{
    return control && control->SetVoiceTalkCallBack(stream, callback ? callback : VoiceDataPlayBack,
                                                    reinterpret_cast<void*>(std::uintptr_t(id)));
}

bool CVometVoiceTalkMgr::speak()
{
    const int handle = control->GetVoiceTalkCallBackHandle(stream);
    KEEL_LOG(Info, Keel::StringUtil::FormatString("Start Capture Voice, Get Handle is [%d]", handle));
    if (handle == -1) return fail("Vomet voice talk: Get Handle Error!");
    // Without a microphone the user still hears the device.
    if (!capture->startCaptureVoice(handle)) fail("capture voice failed");
    return true;
}

bool CVometVoiceTalkMgr::stopVoiceTalk()
{
    KEEL_LOG(Info, "Vomet voice talk : stopVoiceTalk");
    if (!control) return fail("Vomet voice talk :  StopVoiceTalk,  m_pEStreamCtrl = nullptr");
    // Nobody may be listened to after he hung up, also while the platform takes its time.
    capture->stopCaptureVoice();
    if (!control->StopVoiceTalk(stream)) return fail("Vomet voice talk : StopVoiceTalk failed");
    player->stopPlayVoice();
    talking = false;
    return true;
}

int CVometVoiceTalkMgr::VoiceDataPlayBack(unsigned char* data, unsigned long length, unsigned long user)
{
    const auto player = players().find(user);
    if (!player) return -1;
    const int result = player->processVoiceData(data, length);
    if (result != 1) fail("play vomet voice error");
    return result;
}

} // namespace VexaPlayWindow
