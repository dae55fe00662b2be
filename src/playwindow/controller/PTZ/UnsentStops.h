#pragma once

#include <Salvik/PTZCtrlStream.h>

#include <chrono>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <shared_mutex>
#include <string>
#include <vector>

namespace VexaPlayWindow
{

struct PTZBinding;

/**
 * The stops that one camera didn't get, so that it may still be moving. All panels and panes share them, because
 * whoever began a movement may be gone by the time the camera is back. Made on the GUI thread, callable from any.
 */
class UnsentStops
{
public:
    /** The session is empty for a camera that isn't reached through the consumer cloud. */
    using Stop = std::function<bool(Salvik::CPTZCtrlStream&, const std::string& session)>;

    static std::shared_ptr<UnsentStops> of(const std::string& cameraId);

    /** Keeps the stop of one kind of movement, with the session in which that began. */
    void add(int movement, const std::string& session, Stop stop);
    bool isEmpty() const;
    /** Sends all of them. The present session serves where the movement's own one is gone. True when the camera has
        refused one. */
    bool send(Salvik::CPTZCtrlStream& stream, const std::string& presentSession);

    /** Runs a command that begins this kind of movement. Once it is done, the old stop would end the wrong one.
        Without a kind the command just runs. */
    template <class Command>
    bool replace(std::optional<int> movement, Command command)
    {
        if (!movement) return command();
        // A stop that is on its way now should arrive first. With a device that hangs, nobody waits for that.
        constexpr std::chrono::milliseconds usualAnswer{300};
        const std::shared_lock order(sending, usualAnswer);
        const bool done = command();
        if (done) forget(*movement);
        return done;
    }

private:
    struct Missed
    {
        std::string session;
        Stop stop;
    };

    void forget(int movement);
    std::vector<int> movements() const;
    /** Null when a new movement has replaced it. */
    std::shared_ptr<const Missed> find(int movement) const;

    /** Held alone by a missed stop on its way, and together by the commands that begin movements. */
    std::shared_timed_mutex sending;
    mutable std::mutex mutex;
    std::map<int, std::shared_ptr<const Missed>> missed;
};

/** Sends the unsent stops of a camera that is back, in the background and without messages: now, and once a second
 *  until it has refused them ten times. While it is off line, it refuses nothing. GUI thread only. */
void SendUnsentStops(const std::shared_ptr<PTZBinding>& camera, const std::string& presentSession);
/** Keeps a stop that has just failed, and sends it again from the next second on: nobody may hold the button any more
 *  that would end the movement. Callable from any thread. */
void RepeatLater(const std::shared_ptr<PTZBinding>& camera, int movement, const std::string& session,
                 const UnsentStops::Stop& stop);

} // namespace VexaPlayWindow
