#pragma once

#include <JqNetSDK/JqNetSDK.h>
#include <Morvant/PTZAbilities.h>

#include <condition_variable>
#include <map>
#include <mutex>
#include <optional>
#include <set>
#include <string>
#include <vector>

namespace world
{

/** What a simulated device can do with its recordings. */
struct RecordingAbility
{
    bool tags = false;
    bool transcoding = false;
    bool motionSearch = false;
    bool lineCrossingSearch = false;
    bool intrusionSearch = false;
    bool privacy = false;
    /** Its user may see faces and plates. */
    bool privacyRight = false;
    bool fisheye = false;
    std::vector<std::string> inputTypes;
};

/** What a simulated device can do. */
struct DeviceAbility
{
    bool tracking = false;
    /** The key that its stream is encrypted with; empty for a clear stream. */
    std::string streamKey = {};
    std::vector<int> audioInputs = {};
    /** "online" or "offline" for each lock of an intercom device. */
    std::vector<std::string> locks = {};
    std::vector<std::string> doorCommands = {};
    bool networkApplications = false;
    RecordingAbility recording = {};

    /** What its head can do. */
    Morvant::PTZAbility ptz = [] {
        Morvant::PTZAbility usual;
        usual.struPreset.bSupport = true;
        usual.struPattern.bSupport = true;
        usual.struPattern.iMinPatternNo = 1;
        usual.struPattern.iMaxPatternNo = 4;
        return usual;
    }();
    /** Operations of the head that it refuses, by their names: "SetSynchronizeFOV". */
    std::vector<std::string> lacks = {};
    /** Whether a joystick moves all axes at once: as the device answers, and as its channel does. */
    bool joystick = false;
    bool channelJoystick = false;
    bool eagleEye = false;
    bool personTracking = false;
    /** Its web interface hands over all patrols at once. */
    bool patrolList = false;
    /** How far its clock is behind the client's. */
    int secondsBehind = 0;
};

struct AlarmOutput
{
    static constexpr int electricLock = 1;
    static constexpr int alarmLamp = 4;

    int number;
    std::string name;
    bool on = false;
};

/** A request that is to fail: command 0 stands for whichever comes next. */
struct Failure
{
    std::uint32_t error = SDK_DEV_NETWORK_FAIL_CONNECT;
    std::uint32_t command = 0;
    int modelCode = -1;
};

/** The steps of a talk over the push protocol, as the commands of failures. */
enum PushRequest : std::uint32_t
{
    OpenStream = 100'001,
    StartTalk,
    Listen,
    Speak,
    StopTalk
};

/** The device behind one simulated camera, as the device library speaks to it. It keeps its configuration
 *  records as they were written. Callable from any thread. */
class Device
{
public:
    explicit Device(DeviceAbility ability);

    DeviceAbility ability() const;
    void setAbility(DeviceAbility ability);

    /** Lets the next request of that kind fail; several calls line up. */
    void failNext(const Failure& failure);
    /** The failure that a request meets, if one was ordered. */
    std::optional<Failure> takeFailure(std::uint32_t command);

    /** While it holds, requests wait for their answers. Those of the GUI thread don't: it is the one that
     *  lets go. */
    void hold(bool on);
    void waitWhileHeld();

    /** These give the library's error number, 0 on success. */
    std::uint32_t read(std::uint32_t command, int channel, void* record, std::uint32_t size);
    std::uint32_t write(std::uint32_t command, int channel, const void* record, std::uint32_t size);
    /** By the output's number. */
    std::uint32_t switchOutput(std::uint32_t number, bool on);
    /** "start" or "stop". */
    std::uint32_t warnAloud(const std::string& action);
    std::uint32_t warnByLight(const std::string& action);
    /** Gives a lock of an intercom device its command; locks count from 0. */
    std::uint32_t controlLock(int lock, const std::string& command);
    /** Two-way sound with the client's user. A device talks with one at a time, and only when it has an
     *  audio input. */
    std::uint32_t openTalk(int channel);
    void closeTalk();
    /** What the user says. */
    void hear(const std::vector<std::int16_t>& samples);
    /** Whether the device itself records a channel; channels count from 1. */
    void setRecording(int channel, bool on);
    std::uint32_t silence(const std::string& action);
    /** Needs a device with an audio input. */
    std::uint32_t setAudioDetection(std::uint32_t channel, bool on);

    /** The ports of its web interface and of its streams, with what a router before it makes of them. */
    SDK_DEV_UPNP_NAT_STATE ports() const;
    void setPorts(const SDK_DEV_UPNP_NAT_STATE& ports);

    std::uint32_t addThermometryPoint(float x, float y);
    std::uint32_t removeThermometryRule(std::uint32_t rule);
    std::vector<SDK_KIT_MANUAL_THERMOMETRY> thermometryRules() const;

    std::vector<AlarmOutput> outputs() const;
    /** Cameras announce it: use Camera::changeOutputs. */
    void setOutputs(std::vector<AlarmOutput> outputs);
    bool isWarningAloud() const;
    bool isWarningByLight() const;
    int silencedAlarms() const;
    /** The channel that talks. */
    std::optional<int> talk() const;
    /** What the device heard of the user in the last second of a talk. */
    std::vector<std::int16_t> heard() const;
    /** The channels that raise an alarm on unusual sound. */
    std::set<std::uint32_t> audioDetection() const;
    /** The last command of a lock; empty before the first one. */
    std::string lockCommand(int lock) const;

private:
    using Record = std::vector<std::uint8_t>;

    /** Under the lock. */
    bool isOn(int output) const;

    mutable std::mutex mutex;
    DeviceAbility abilities;
    std::vector<Failure> failures;
    bool held = false;
    std::condition_variable letGo;
    std::map<std::pair<std::uint32_t, int>, Record> records;
    std::vector<SDK_KIT_MANUAL_THERMOMETRY> rules;
    std::vector<AlarmOutput> alarmOutputs = {{AlarmOutput::electricLock, "Electric lock"},
                                             {AlarmOutput::alarmLamp, "Alarm lamp"}};
    bool warningAloud = false;
    bool warningByLight = false;
    int silenced = 0;
    std::set<std::uint32_t> audioChannels;
    std::optional<int> talkChannel;
    std::vector<std::int16_t> voice;
    std::map<int, std::string> lockCommands;
    std::set<int> recordedChannels;
    SDK_DEV_UPNP_NAT_STATE routerPorts{{0, 80, 0, 0, {}}, {0, 554, 0, 0, {}}, {}};
};

} // namespace world
