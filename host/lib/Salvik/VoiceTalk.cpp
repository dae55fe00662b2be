/*
 * Runs voice talks with cameras through numbered streams. StartGetVoiceTalkStream opens a stream,
 * StartVoiceTalk and SetVoiceTalkCallBack work on its number, and StopVoiceTalk closes it. A table
 * for the whole process leads from the number to the camera, so that a capture can find it without
 * the control that opened it; each control keeps for itself whether its streams talk and their
 * sound. CVoicePlay stands apart and plays the samples that it is handed.
 */
#include <Salvik/VoiceTalk.h>

#include "../JqNetSDK/Request.h"
#include "CameraSound.h"
#include "VoiceInput.h"
#include "host/world/World.h"

#include <cstring>

namespace Salvik
{
namespace
{

/** The cameras behind the streams that are open, for captures, which know only a handle. */
class OpenStreams
{
public:
    int add(std::shared_ptr<world::Camera> camera)
    {
        std::lock_guard lock(mutex);
        // Numbers start at 1 and aren't given out again, so a closed stream's number finds no
        // camera.
        cameras[++last] = std::move(camera);
        return last;
    }
    void remove(int stream)
    {
        std::lock_guard lock(mutex);
        cameras.erase(stream);
    }
    // The caller shares the camera and can go on using it after the stream is removed.
    std::shared_ptr<world::Camera> cameraOf(int stream) const
    {
        std::lock_guard lock(mutex);
        const auto found = cameras.find(stream);
        return found == cameras.end() ? nullptr : found->second;
    }

private:
    mutable std::mutex mutex;
    std::map<int, std::shared_ptr<world::Camera>> cameras;
    int last = 0;
};

OpenStreams& openStreams()
{
    static OpenStreams streams;
    return streams;
}

bool ask(
    const std::shared_ptr<world::Camera>& camera, std::uint32_t request,
    const std::function<std::uint32_t(world::Device&)>& work = [](auto&) { return SDK_DEV_NOERROR; })
{
    // A null camera, as for an unknown stream, ends here as a channel error and work isn't called.
    const std::uint32_t error = camera ? sdk::ask(camera->login(), request, work) : SDK_DEV_CHANNEL_ERROR;
    if (error) Keel::Error::SetLastError({50, int(error)});
    return !error;
}

} // namespace

struct CEStreamCtrl::Streams
{
    struct Stream
    {
        bool talking = false;
        std::unique_ptr<CameraSound> sound;
    };

    bool end(int number)
    {
        const auto stream = open.find(number);
        if (stream == open.end()) return false;
        stream->second.sound.reset();
        // The camera is looked up in the shared table, so this has to come before the stream is
        // removed there.
        if (stream->second.talking) openStreams().cameraOf(number)->device().closeTalk();
        open.erase(stream);
        openStreams().remove(number);
        return true;
    }

    std::map<int, Stream> open;
};

CEStreamCtrl::CEStreamCtrl() : streams(std::make_unique<Streams>()) {}

// Each end erases its entry, so the loop takes the first one anew instead of keeping an iterator.
CEStreamCtrl::~CEStreamCtrl()
{
    while (!streams->open.empty()) streams->end(streams->open.begin()->first);
}

bool CEStreamCtrl::InitVoiceTalkServe() { return true; }

int CEStreamCtrl::StartGetVoiceTalkStream(const std::string& resourceId)
{
    const auto camera = world::World::instance().camera(resourceId);
    if (!ask(camera, world::PushRequest::OpenStream)) return -1;
    const int stream = openStreams().add(camera);
    // Makes the entry without which end wouldn't know the stream.
    streams->open[stream];
    return stream;
}

bool CEStreamCtrl::StartVoiceTalk(int stream)
{
    const auto camera = openStreams().cameraOf(stream);
    const bool started = ask(camera, world::PushRequest::StartTalk,
                             [&](auto& device) { return device.openTalk(camera->GetChannelNo()); });
    if (started) streams->open[stream].talking = true;
    return started;
}

bool CEStreamCtrl::SetVoiceTalkCallBack(int stream, VoiceCallBack callback, void* user)
{
    const auto camera = openStreams().cameraOf(stream);
    if (!ask(camera, world::PushRequest::Listen)) return false;
    const unsigned long value = std::uint32_t(reinterpret_cast<std::uintptr_t>(user));
    // A second call replaces the earlier sound. The callback gets its length in bytes: 160 samples
    // are 320.
    streams->open[stream].sound =
        std::make_unique<CameraSound>(camera->GetElementID(), [callback, value](Sorvik::Samples samples) {
            callback(reinterpret_cast<unsigned char*>(samples.data()), samples.size() * sizeof(std::int16_t),
                     value);
        });
    return true;
}

int CEStreamCtrl::GetVoiceTalkCallBackHandle(int stream)
{
    // The handle is the stream's own number, which startCaptureVoice looks up again.
    return ask(openStreams().cameraOf(stream), world::PushRequest::Speak) ? stream : -1;
}

bool CEStreamCtrl::StopVoiceTalk(int stream)
{
    const auto camera = openStreams().cameraOf(stream);
    if (!camera) return false;
    camera->device().waitWhileHeld();
    // After a failure the stream stays open and its talk goes on, so the caller can stop it again.
    // False also comes back for a stream that another control opened.
    return !camera->device().takeFailure(world::PushRequest::StopTalk) && streams->end(stream);
}

CVoiceCapture::CVoiceCapture() = default;

CVoiceCapture::~CVoiceCapture() = default;

bool CVoiceCapture::startCaptureVoice(int handle)
{
    const auto camera = openStreams().cameraOf(handle);
    if (!camera) return false;
    // The hearer holds the camera, which thus lives as long as the capture even if the stream is
    // closed first.
    voice = openVoiceInput([camera](const auto& samples) { camera->device().hear(samples); });
    return voice != nullptr;
}

// Deleting the input ends the capture; false means that none was running.
bool CVoiceCapture::stopCaptureVoice() { return std::exchange(voice, nullptr) != nullptr; }

struct CVoicePlay::Output
{
    std::mutex mutex;
    std::unique_ptr<Speaker> speaker;
};

CVoicePlay::CVoicePlay() : output(std::make_unique<Output>()) {}

CVoicePlay::~CVoicePlay() = default;

bool CVoicePlay::initPlayHandle()
{
    // Opened before locking, so that a slow device doesn't hold up processVoiceData.
    auto speaker = openTalkSpeaker();
    std::lock_guard lock(output->mutex);
    output->speaker = std::move(speaker);
    return true;
}

int CVoicePlay::processVoiceData(const unsigned char* data, unsigned long length)
{
    // Length is in bytes; an odd last one is left out.
    Sorvik::Samples samples(length / sizeof(std::int16_t));
    std::memcpy(samples.data(), data, samples.size() * sizeof(std::int16_t));
    std::lock_guard lock(output->mutex);
    // Data may still arrive before initPlayHandle or after stopPlayVoice; it is refused with 0.
    if (!output->speaker) return 0;
    output->speaker->play(samples);
    return 1;
}

void CVoicePlay::stopPlayVoice()
{
    std::unique_lock lock(output->mutex);
    // Declared after the lock, the speaker is destroyed before it. Without the explicit unlock,
    // the mutex would be held all through that.
    const auto speaker = std::exchange(output->speaker, nullptr);
    // The device takes a moment to stop; a stream doesn't wait for it.
    lock.unlock();
}

} // namespace Salvik
