#pragma once

#include "Motion.h"

#include <JqNetSDK/JqNetSDK.h>
#include <Salvik/PTZCtrlStream.h>

#include <chrono>
#include <functional>
#include <map>
#include <mutex>
#include <string>

namespace world
{

/** What a head has switched on, and what runs on it. Numbers are 0 when there is none. */
struct HeadState
{
    bool light = false;
    bool wiper = false;
    bool autoPan = false;
    bool menuOpen = false;
    bool lensHeater = false;
    bool panTiltHeater = false;
    bool linkage = false;
    bool faceCapture = false;
    bool sameFieldOfView = false;
    /** 1 far or open, -1 near or close, 0 still. */
    int focusing = 0;
    int iris = 0;
    int patrol = 0;
    int pattern = 0;
    int recording = 0;
    int parkSeconds = 0;
};

/** The simulated pan-tilt head of one camera. It moves with time and keeps what it was taught. Commands
 *  give the device library's error number, 0 when done. Callable from any thread. */
class Head
{
public:
    using Error = std::uint32_t;

    explicit Head(const PtzPosition& rest) : home(rest), motion(rest) {}

    PtzPosition position() const;
    /** Where it looked then, in milliseconds since 1970; before it was there, where it rests. */
    PtzPosition positionAt(std::int64_t ms) const;
    void place(const PtzPosition& position);
    /** Whether anything turns, zooms, focuses or opens. */
    bool isMoving() const;
    HeadState state() const;
    /** Lets time pass for this head, so that nobody has to wait for it. */
    void advance(double seconds);

    /** Each request is announced here first, as text: "Control 21 start 4". Gives the error that was
     *  ordered for it. */
    Error receive(const std::string& request, bool command);
    /** All commands so far, also those that failed; no questions. */
    std::vector<std::string> commands() const;
    /** How often a question was asked. */
    int timesAsked(const std::string& question) const;
    void forgetCommands();
    /** Lets the next request fail that begins like this; several calls line up. */
    void failNext(const std::string& request, Error error = SDK_DEV_NETWORK_FAIL_CONNECT);

    Error control(unsigned code, bool stop, int speed);
    Error joystick(const tagKB3DPTZCONTROL& movement, bool stop);
    Error preset(unsigned code, unsigned number);
    /** A new preset gets the next free number. */
    Error cloudPreset(unsigned code, unsigned& number);
    Error patrol(unsigned code, int number, int point, int value);
    /** Number 0 means the first pattern, or the running one. */
    Error pattern(unsigned code, int number);
    Error fill(const SDK_DEV_POINT_FRAME& frame);
    Error follow(float left, float top, float right, float bottom);
    Error patrolAllPresets(bool on);
    Error park(bool on, int seconds);
    Error focusOnce();
    Error resetLens();
    void change(bool HeadState::*what, bool on);

    std::map<int, PtzPosition> presets() const;
    std::string presetName(int number) const;
    void setPresetName(int number, const std::string& name);
    SDK_DEV_CRUISEPOINT_V50 patrolPath(int number) const;
    void setPatrolPath(int number, const SDK_DEV_CRUISEPOINT_V50& path);

    /** The seconds for which it is still locked. */
    int lockTime() const;
    void lock(int seconds);

    std::map<unsigned, Salvik::FishEyePresetInfo> fishEyePresets() const;
    void setFishEyePreset(const Salvik::FishEyePresetInfo& preset);
    bool removeFishEyePreset(unsigned index);
    using FishEyePath = std::map<unsigned, Salvik::FishEyeCruisePoint>;
    std::map<unsigned, FishEyePath> fishEyePaths() const;
    void changeFishEyePath(unsigned path, const std::function<void(FishEyePath&)>& edit);

private:
    enum class Doing
    {
        Steered,
        AutoPan,
        OnItsWay
    };
    struct Pattern
    {
        PtzPosition start;
        std::vector<Motion::Leg> way;
    };

    double now() const;
    void begin(Doing next);
    void steer(const PtzPosition& rate);
    void goTo(const PtzPosition& target);
    Error runPatrol(int number);
    Error runPattern(int number);
    void keepRecording();

    mutable std::mutex mutex;
    std::vector<std::string> received;
    std::map<std::string, int> questions;
    std::vector<std::pair<std::string, Error>> failures;
    const PtzPosition home;
    Motion motion;
    Doing doing = Doing::Steered;
    HeadState current;
    double ahead = 0;
    double lockedUntil = 0;
    std::map<int, PtzPosition> places;
    std::map<int, std::string> names;
    std::map<int, SDK_DEV_CRUISEPOINT_V50> paths;
    std::map<int, Pattern> patterns;
    std::map<unsigned, Salvik::FishEyePresetInfo> views;
    std::map<unsigned, FishEyePath> viewPaths;
};

} // namespace world
