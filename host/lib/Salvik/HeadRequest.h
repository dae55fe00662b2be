#pragma once

#include "Errors.h"
#include "host/world/World.h"

#include <algorithm>
#include <sstream>

namespace Salvik
{

/** A request to a camera's head as the head notes it down: its name and its arguments. */
class HeadRequest
{
public:
    enum Kind
    {
        Command,
        Question
    };

    template <class... Arguments>
    explicit HeadRequest(Kind kind, const std::string& name, const Arguments&... arguments)
        : kind(kind), name(name)
    {
        std::ostringstream out;
        out << name;
        ((out << ' ' << arguments), ...);
        text = out.str();
    }

    /** For a device behind the consumer cloud, with the session of its live view where the request has
     *  one. */
    HeadRequest& throughCloud(const std::string& liveSession = {})
    {
        session = liveSession;
        viaCloud = true;
        return *this;
    }

    /** Gives the device's error number, 0 when done. It is also the thread's last error then. */
    template <class Work>
    std::uint32_t run(const std::string& cameraId, Work work) const
    {
        const auto camera = world::World::instance().camera(cameraId);
        if (!camera) {
            Keel::Error::SetLastError(errors::noCamera);
            return SDK_DEV_CHANNEL_ERROR;
        }
        const std::uint32_t error = ask(*camera, work);
        if (error) Keel::Error::SetLastError({50, static_cast<std::int32_t>(error)});
        return error;
    }

private:
    template <class Work>
    std::uint32_t ask(world::Camera& camera, Work& work) const
    {
        if (!camera.IsOnline()) return SDK_DEV_NETWORK_FAIL_CONNECT;
        const bool hasLogin = camera.GetLoginHandle(0) >= 0;
        const bool foreignSession = !session.empty() && !session.starts_with(camera.GetElementID() + '/');
        if (hasLogin == viaCloud || foreignSession) return SDK_DEV_USER_NOT_LOGGED_IN;
        const std::uint32_t ordered = camera.head().receive(text, kind == Command);
        camera.device().waitWhileHeld();
        if (!camera.IsOnline()) return SDK_DEV_NETWORK_FAIL_CONNECT;
        if (ordered) return ordered;
        const auto lacks = camera.device().ability().lacks;
        if (std::ranges::find(lacks, name) != lacks.end()) return SDK_DEV_NOSUPPORT;
        return work(camera.head());
    }

    Kind kind;
    std::string name;
    std::string text;
    std::string session;
    bool viaCloud = false;
};

using enum HeadRequest::Kind;

} // namespace Salvik
