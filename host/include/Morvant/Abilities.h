#pragma once

#include <cstdint>
#include <string>
#include <vector>

/** An element of a device's answer in XML, as libxml2 has read it. */
struct _xmlNode;

/** What devices can do and how they are set up, as records. Every reading and writing operation returns whether it
 *  succeeded; on failure the status holds the device's error number. */
namespace Morvant
{

/** The device answers that it doesn't know what was asked for. */
inline constexpr std::uint32_t statusNotSupported = 23;

struct Track
{
    Track() = default;
    explicit Track(const _xmlNode* element);

    bool bTrackEnable = false;
};

/** What a channel can detect. The tracking part is kept for a device's serial number, version and channel. */
struct EventAbility
{
    explicit EventAbility(const std::string& xml = {});

    Track struTrack;

    static bool GetEventAbility(EventAbility& ability, std::uint32_t& status, int login, int channel);
    static bool GetTrackAbility(Track& track, const std::string& serial, const std::string& version,
                                int channel);
    static void SaveTrackAbility(const Track& track, const std::string& serial, const std::string& version,
                                 int channel);
};

/** The video input of a channel with the audio inputs that belong to it. */
struct CSingleVideoInputChannelNode
{
    std::vector<int> audioInputs;

    static bool GetSingleVideoInputCfg(CSingleVideoInputChannelNode& node, std::uint32_t& status, int login,
                                       int channel);
};

/** State of an intercom device's locks: "online" or "offline" for each. */
struct IntercomDeviceWorkStatus
{
    explicit IntercomDeviceWorkStatus(const std::string& = {}) {}

    std::vector<std::string> lockStatus;

    static bool GetIntercomDeviceWorkStatus(IntercomDeviceWorkStatus& state, std::uint32_t& status, int login,
                                            int index);
};

struct IntercomDeviceWorkStatusAbility
{
    explicit IntercomDeviceWorkStatusAbility(const std::string& = {}) {}

    bool supportsLocks = false;

    static bool GetIntercomDeviceWorkStatusAbility(IntercomDeviceWorkStatusAbility& ability,
                                                   std::uint32_t& status, int login, int index);
};

/** The door commands that an intercom device knows; they count only when all three flags are set. */
struct IntercomDeviceIpViewAbility
{
    explicit IntercomDeviceIpViewAbility(const std::string& = {}) {}

    bool supportsView = false;
    bool supportsControl = false;
    bool supportsCommands = false;
    std::vector<std::string> commands;

    static bool GetIntercomDeviceIpViewAbility(IntercomDeviceIpViewAbility& ability, std::uint32_t& status,
                                               int login, int index);
};

/** Whether programs can be installed on the device over the network, and managed there. */
struct NetAppAbility
{
    explicit NetAppAbility(const std::string& = {}) {}

    bool supportsApplications = false;
    bool supportsManagement = false;

    static bool GetNetAppAbility(NetAppAbility& ability, int login, const std::string& text);
};

struct JsonStatus
{
    int statusCode = 0;
    std::string statusString;
};

struct DetectorSilenceCap
{
    explicit DetectorSilenceCap(const std::string& = {}) {}
};

/** What ends the alarm that a detector sounds. */
struct DetectorSilence
{
    std::string action;
};

/** One point of the picture, in fractions, whose temperature is wanted. */
struct ManualClickThermometry
{
    float x = 0;
    float y = 0;
};

/** Whether a channel raises an alarm when its sound is out of the ordinary. */
struct CAudioDectionCfg
{
    explicit CAudioDectionCfg(const std::string& = {}) {}

    bool enabled = false;
};

/** The same for a channel, or for any channel of the device. */
struct AlarmForAudioDection
{
    static constexpr std::uint32_t wholeDevice = 0;

    explicit AlarmForAudioDection(const std::string& = {}) {}

    bool supported = false;
    bool enabled = false;

    static bool GetAlarmForAudioDection(AlarmForAudioDection& alarm, std::uint32_t& status, int login,
                                        std::uint32_t channel);
};

/** A command for the device's own siren or light: "start" or "stop". */
struct setAudioAlarmConfig
{
    explicit setAudioAlarmConfig(const std::string& = {}) {}

    std::string action;
    std::int32_t sound = 0;
    std::int32_t times = 0;
};
struct setLightAlarmConfig
{
    explicit setLightAlarmConfig(const std::string& = {}) {}

    std::string action;
    std::int32_t light = 0;
    std::int32_t times = 0;
};

/** The corners of the frame around a person, in fractions of the picture that count from below. */
struct ManualPersonArmingTrack
{
    explicit ManualPersonArmingTrack(const std::string& = {}) {}

    float startX = 0;
    float startY = 0;
    float endX = 0;
    float endY = 0;
};

struct JsonConfigApp
{
    static bool SetAudioAlarmInfo(const setAudioAlarmConfig& command, std::uint32_t& status, int login);
    static bool SetLightAlarmConfig(const setLightAlarmConfig& command, std::uint32_t& status, int login);
    static bool GetAudioDectioinCfg(CAudioDectionCfg& config, std::uint32_t& status, int login,
                                    std::uint32_t channel);
    /** The configuration holds the new setting when the device has taken it. */
    static bool SetAudioDectioinCfg(CAudioDectionCfg& config, std::uint32_t& status, int login, bool enable,
                                    std::uint32_t channel);
    static bool GetDetectorSilenceCap(DetectorSilenceCap& ability, std::uint32_t& status, int login);
    /** Channel -1 means the whole device. */
    static bool SetDetectorSilence(JsonStatus& answer, const DetectorSilence& silence, std::uint32_t& status,
                                   int login, int index, int channel);
    static bool SetMaunalClickThermomtry(JsonStatus& answer, const ManualClickThermometry& point,
                                         std::uint32_t& status, int login, int channel);
    static bool setManualPersonTrack(const ManualPersonArmingTrack& person, std::uint32_t& status, int login,
                                     int channel);
};

struct NetworkCap
{
    explicit NetworkCap(const std::string& = {}) {}

    bool supportsCheckInfo = false;
};

/** Proof that the client knows the stream key, without sending it: the digest of the challenge's first 32 characters
 *  and the key. */
struct CheckInfoCfg
{
    std::string challenge;
    std::string digest;
};

struct ResponseStatus
{
    int statusCode = 0;
    std::string statusString;
};

struct LockPTZXML;
struct ManualPersonTrackCap;

struct ConfigCapXML
{
    static bool GetLockPTZXML(LockPTZXML& lock, std::uint32_t& status, int login, int channel);
    static bool SetManualRangingXML(bool on, std::uint32_t& status, int login, int channel);
    static bool getManualPersonTrackCap(ManualPersonTrackCap& ability, std::uint32_t& status, int login);

    static bool GetCheckInfoCfg(NetworkCap& ability, std::uint32_t& status, int login);
    /** Fails with the device library's error 1111 when the device refuses the key. */
    static bool SetCheckInfoCfg(const CheckInfoCfg& check, ResponseStatus& answer, std::uint32_t& status,
                                int login);
};

} // namespace Morvant
