/*
 * Answers the SDK's calls from the devices of the world. Calls that take a login go through
 * sdk::ask, which runs the work only after its checks and keeps a failure for the calling thread.
 * Zero means success there, so most calls turn it round into 1 for done and 0 for failed, while
 * the two that open something return a handle or -1. Open streams and talks stay in their maps
 * until they are stopped by handle.
 */
#include "Request.h"

#include "../Salvik/TalkLine.h"
#include "ThermometryStream.h"
#include "host/world/World.h"

#include <cstring>

namespace
{

// Each thread has its own, so the error must be asked for on the thread whose call failed. A later
// success doesn't clear it. A model code of -1 means that there is none.
thread_local world::Failure lastError{SDK_DEV_NOERROR, 0, -1};

std::mutex streamMutex;
std::map<int, std::unique_ptr<sdk::ThermometryStream>> streams;
std::mutex talkMutex;
std::map<int, std::unique_ptr<Salvik::TalkLine>> talks;

// Takes the channel from the first bytes of the condition, whatever follows them. A missing or too
// short condition gives channel 0. The bytes are copied because the buffer need not be aligned for
// an int.
int channelOf(const void* condition, std::uint32_t size)
{
    int channel = 0;
    if (condition && size >= sizeof channel) std::memcpy(&channel, condition, sizeof channel);
    return channel;
}

} // namespace

// The first check that fails decides the error, and the work is then not run. The work returns 0
// for success; any other value is kept as the last error together with the command.
std::uint32_t sdk::ask(int login, std::uint32_t command,
                       const std::function<std::uint32_t(world::Device&)>& work)
{
    const auto fail = [&](std::uint32_t error, int modelCode = -1) {
        lastError = {error, command, modelCode};
        return error;
    };
    const auto camera = login < 0 ? nullptr : world::World::instance().cameraOfLogin(login);
    if (!camera) return fail(SDK_DEV_USER_NOT_LOGGED_IN);
    // The wait comes before the look at the connection, so a camera that goes offline in the
    // meantime is refused.
    camera->device().waitWhileHeld();
    if (!camera->IsOnline()) return fail(SDK_DEV_NETWORK_FAIL_CONNECT);
    if (const auto ordered = camera->device().takeFailure(command))
        return fail(ordered->error, ordered->modelCode);
    const std::uint32_t error = work(camera->device());
    return error ? fail(error) : error;
}

int SDK_DEV_GetDVRConfig(int login, std::uint32_t command, int channel, void* record, std::uint32_t size,
                         std::uint32_t* returned)
{
    const bool done =
        !sdk::ask(login, command, [&](auto& device) { return device.read(command, channel, record, size); });
    // The size is reported only after a success, and it is the full size asked for.
    if (done && returned) *returned = size;
    return done;
}

int SDK_DEV_SetDVRConfig(int login, std::uint32_t command, int channel, void* record, std::uint32_t size)
{
    return !sdk::ask(login, command,
                     [&](auto& device) { return device.write(command, channel, record, size); });
}

int SDK_DEV_GetSTDConfig(int login, std::uint32_t command, SDK_DEV_STD_CONFIG* request)
{
    // Without a request the answer is 0 and ask is not called, so the last error stays what it
    // was.
    return request && !sdk::ask(login, command, [&](auto& device) {
               return device.read(command, channelOf(request->lpCondBuffer, request->dwCondSize),
                                  request->lpOutBuffer, request->dwOutSize);
           });
}

int SDK_DEV_SetSTDConfig(int login, std::uint32_t command, SDK_DEV_STD_CONFIG* request)
{
    return request && !sdk::ask(login, command, [&](auto& device) {
               return device.write(command, channelOf(request->lpCondBuffer, request->dwCondSize),
                                   request->lpInBuffer, request->dwInSize);
           });
}

int SDK_DEV_GetDeviceConfig(int login, std::uint32_t command, std::uint32_t, void* condition,
                            std::uint32_t conditionSize, std::uint32_t*, void* record, std::uint32_t size)
{
    return !sdk::ask(login, command, [&](auto& device) {
        return device.read(command, channelOf(condition, conditionSize), record, size);
    });
}

int SDK_DEV_STDControl(int login, std::uint32_t command, SDK_DEV_STD_CONTROL* control)
{
    return control && !sdk::ask(login, command, [&](auto& device) -> std::uint32_t {
               // Refusals in here pass through ask as well, so SDK_DEV_GetLastError tells of them.
               if (command != SDK_DEV_DEL_MANUAL_THERMOMETRY) return SDK_DEV_NOSUPPORT;
               SDK_DEV_THERMOMETRY_COND condition;
               // The size must match exactly before the copy, so a shorter buffer is not read past
               // its end.
               if (!control->lpCondBuffer || control->dwCondSize != sizeof condition)
                   return SDK_DEV_PARAMETER_ERROR;
               std::memcpy(&condition, control->lpCondBuffer, sizeof condition);
               return device.removeThermometryRule(condition.dwRuleID);
           });
}

int SDK_DEV_StartRemoteConfig(int login, std::uint32_t command, void* condition, std::uint32_t size,
                              SDK_DEV_RemoteConfigCallback callback, void* user)
{
    // The work only checks the command and the arguments. The stream is made after that, so a
    // refused start leaves nothing behind.
    const auto error = sdk::ask(login, command, [&](auto&) -> std::uint32_t {
        if (command != SDK_DEV_GET_MANUAL_THERMOMETRY) return SDK_DEV_NOSUPPORT;
        return condition && size == sizeof(SDK_DEV_THERMOMETRY_COND) && callback ? SDK_DEV_NOERROR
                                                                                 : SDK_DEV_PARAMETER_ERROR;
    });
    if (error) return -1;
    std::lock_guard lock(streamMutex);
    static int lastHandle = 0;
    // Handles count up from 0, which keeps -1 free for failure. The counter is guarded by the same
    // lock as the map.
    const int handle = lastHandle++;
    streams[handle] = std::make_unique<sdk::ThermometryStream>(login, callback, user);
    return handle;
}

// Takes the stream out of the map under the lock but destroys it after the lock is released, so
// other calls needn't wait for its end. An unknown handle, or one stopped before, gives 0.
int SDK_DEV_StopRemoteConfig(int handle)
{
    std::unique_ptr<sdk::ThermometryStream> stream;
    {
        std::lock_guard lock(streamMutex);
        if (auto node = streams.extract(handle)) stream = std::move(node.mapped());
    }
    return stream != nullptr;
}

int SDK_DEV_GetUpnpNatState(int login, SDK_DEV_UPNP_NAT_STATE* state)
{
    return state && !sdk::ask(login, 0, [&](auto& device) {
               *state = device.ports();
               return SDK_DEV_NOERROR;
           });
}

int SDK_DEV_StartVoiceCom_V30(int login, std::uint32_t channel, int, SDK_DEV_VoiceDataCallback callback,
                              void* user)
{
    const auto camera = world::World::instance().cameraOfLogin(login);
    const auto start = [&](auto& device) { return device.openTalk(int(channel)); };
    if (sdk::ask(login, SDK_DEV_START_VOICE, start)) return -1;
    // Atomic because it is counted outside the lock, unlike the handles of the streams.
    static std::atomic<int> lastHandle = 0;
    const int handle = lastHandle++;
    // Passes the sound on as bytes, so 160 samples are reported as 320. The handle is fixed before
    // the line is made, so the callback can be given it even before the map holds the line.
    const auto pass = [=](Sorvik::Samples samples) {
        if (callback)
            callback(handle, reinterpret_cast<char*>(samples.data()),
                     std::uint32_t(samples.size() * sizeof(std::int16_t)), 1, user);
    };
    auto line = std::make_unique<Salvik::TalkLine>(camera, pass);
    std::lock_guard lock(talkMutex);
    talks[handle] = std::move(line);
    return handle;
}

// Works like SDK_DEV_StopRemoteConfig: the line is destroyed once the lock is free.
int SDK_DEV_StopVoiceCom(int handle)
{
    std::unique_ptr<Salvik::TalkLine> line;
    {
        std::lock_guard lock(talkMutex);
        if (auto node = talks.extract(handle)) line = std::move(node.mapped());
    }
    return line != nullptr;
}

int SDK_DEV_AlarmHostAssistantControl(int login, std::uint32_t kind, std::uint32_t, std::uint32_t on)
{
    // The kind also serves as the command, so a failure ordered for it is found and is kept under
    // that number.
    return !sdk::ask(login, kind, [&](auto& device) { return device.switchOutput(kind, on); });
}

int SDK_DEV_SDKChannelToORAPI(int, int channel, int)
{
    // Devices count their network channels from 33 on; their web interface counts them from 1.
    return channel > 32 ? channel - 32 : channel;
}

std::uint32_t SDK_DEV_GetLastError() { return lastError.error; }

// Writes the model code only if the last failure had one, so the caller should set a value of its
// own first. The answer is 1 either way.
int SDK_DEV_GetLastErrorModelCode(int* modelCode, int*)
{
    if (modelCode && lastError.modelCode != -1) *modelCode = lastError.modelCode;
    return 1;
}
