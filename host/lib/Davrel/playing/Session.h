#pragma once

#include "../../Salvik/Presenter.h"
#include "../../Salvik/Sound.h"
#include "../Errors.h"
#include "Clip.h"
#include "Reel.h"
#include "Transcoding.h"
#include "host/world/Callback.h"

#include <algorithm>
#include <map>

namespace Davrel
{

/** What a player keeps from one playback to the next, and what its session uses meanwhile. */
struct Stage
{
    Salvik::Display display;
    Salvik::Sound sound;
    world::Callback<CBasePlayback::AudioDBFun> levels;
    world::Callback<CBasePlayback::ThermometricDataFun> thermometry;
    PlaybackNotifier notifier;
    Clip clip{notifier};
};

/** How a playback goes on. */
struct Transport
{
    bool paused = false;
    /** Only as many pictures are shown as there are steps. */
    bool stepping = false;
    int steps = 0;
    int speed = 0;
    std::optional<std::int64_t> seek;
    /** The picture that is shown is to be painted again. */
    bool redraw = false;
};

/** From a sixteenth to sixteen times as fast. */
inline int possibleSpeed(int wanted) { return std::clamp(wanted, -4, 4); }

/** Other speeds around some stretches of the recordings. */
struct SmartSpeeds
{
    bool on = false;
    int between = 0;
    int within = 0;
    /** Milliseconds since 1970. */
    std::vector<world::Span> stretches;
};

/** One run of a player: gets pictures and sound in one direction, and shows them when their time comes. */
class Session
{
public:
    struct Script
    {
        std::shared_ptr<const Playlist> list;
        /** Names the element in notifications. */
        CPlaybackObserver::Param about;
        PlaybackParam param;
        bool reverse = false;
        /** Milliseconds since 1970. */
        std::int64_t start = 0;
        int port = -1;
    };
    Session(Script script, Stage& stage, SmartSpeeds smart);
    ~Session();

    /** Returns at once. From then on, nothing more is shown or told. False when it has ended by itself before. */
    bool cancel();
    bool hasEnded() const { return ended; }
    const Script& about() const { return script; }

    Transport transport() const;
    /** The change is made with the session's clock standing still. */
    void change(const std::function<void(Transport&)>& edit);
    void setSmartSpeeds(const SmartSpeeds& speeds);
    void redraw();

    /** An empty screen takes the one of that index away. */
    void setScreen(unsigned index, std::shared_ptr<Salvik::VideoScreen> screen);
    std::optional<Picture> shown() const;
    /** Seconds since 1970; -1 before the first picture. */
    std::int64_t time() const { return shownTime < 0 ? -1 : shownTime / 1000; }

private:
    using Clock = std::chrono::steady_clock;
    struct Screen
    {
        Screen(Salvik::Display& display, std::shared_ptr<Salvik::VideoScreen> screen, int port)
            : surface(std::move(screen)), presenter(display, *surface, port)
        {
        }
        std::shared_ptr<Salvik::VideoScreen> surface;
        Salvik::Presenter presenter;
    };
    using Lock = std::unique_lock<std::mutex>;

    void run();
    /** False when the camera can't be played. */
    bool awaitKey();
    bool checkCamera();
    /** These are called with the lock held. */
    void play(Lock& lock);
    void fetch(Lock& lock);
    void jump(Lock& lock);
    void showNext(Lock& lock);
    double pace() const;
    Clock::time_point due(const Picture& picture) const;

    void present(const Sorvik::Frame& frame);
    void hear(const Picture& picture);
    void measure(std::int64_t time);
    /** True when a second of the recording is complete, so that its numbers can be told. */
    bool analyse(const Picture& picture);
    void finish(std::int32_t event, const Keel::Error::ErrorCode& error);
    void tell(std::int32_t event, const Keel::Error::ErrorCode& error = errors::none);

    const Script script;
    Stage& stage;
    std::atomic<bool> cancelled = false;
    /** Ends what the reel is waiting for. */
    std::atomic<bool> interrupted = false;
    std::atomic<bool> ended = false;
    std::atomic<std::int64_t> shownTime = -1;

    mutable std::mutex mutex;
    std::condition_variable woken;
    Transport state;
    SmartSpeeds smart;
    std::map<unsigned, std::shared_ptr<Screen>> screens;
    std::optional<Picture> current;
    /** When a moment of the recording is to be shown; the rest follows from the speed. */
    std::optional<std::pair<Clock::time_point, std::int64_t>> anchor;

    /** These belong to the session's thread. */
    std::unique_ptr<Reel> reel;
    Transcoding transcoding;
    std::optional<Picture> next;
    /** The film and the time of the picture that was read last, shown or not. */
    std::optional<std::pair<std::int64_t, std::int64_t>> read;
    bool started = false;
    bool jumped = false;
    QSize size;
    Clock::time_point cameraChecked;
    Clock::time_point presented;
    std::int64_t measured = 0;
    Salvik::StreamInfo stream;
    struct
    {
        std::int64_t since = 0;
        std::int64_t bytes = 0;
        int pictures = 0;
    } counted;

    std::thread thread;
};

} // namespace Davrel
