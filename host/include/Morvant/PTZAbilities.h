#pragma once

#include "Abilities.h"

#include <optional>

/** What a camera's head can do. Records that a device has answered are kept for its serial number and
 *  version, those of a channel also for its number; the operations that read them there return whether
 *  there is one.
 *
 *  Records that take an element of the device's answer are empty without one, and a value that the element
 *  lacks stays absent. */
namespace Morvant
{

/** Two ways in which devices say that they don't know what they were asked for: an answer that may be
 *  kept. Any other error only means that there is no answer yet. */
constexpr bool isNotSupported(std::uint32_t status) { return status == statusNotSupported || status == 1000; }

/** The choices that a device gives for a setting; attri holds the ones that it names apart from them. */
template <class T>
struct OptElement;

template <>
struct OptElement<std::string>
{
    OptElement() = default;
    explicit OptElement(const _xmlNode* element);

    bool present = false;
    std::vector<std::string> opt;
    std::vector<std::string> attri;
};

struct Range
{
    int min = 0;
    int max = 0;
};

struct Preset
{
    Preset() = default;
    explicit Preset(const _xmlNode* element);

    bool bSupport = false;
    std::optional<int> iMaxPresetNum;
    /** The device keeps the names and hands all of them over at once. */
    bool bPresetNamesAtOnce = false;
    /** Numbers that stand for a function. Nothing when the device doesn't list them. */
    std::optional<std::vector<int>> vecSpecialNo;
};

struct Patrol
{
    Patrol() = default;
    explicit Patrol(const _xmlNode* element);

    std::optional<int> iPatrolCount;
    std::optional<int> iMaxPointCount;
    /** Seconds at a point. */
    std::optional<Range> struDwellTime;
    std::optional<int> iDefaultDwellTime;
    std::optional<Range> struSpeed;
    std::optional<int> iDefaultSpeed;
};

struct Pattern
{
    Pattern() = default;
    explicit Pattern(const _xmlNode* element);

    bool bSupport = false;
    int iMinPatternNo = 0;
    int iMaxPatternNo = 0;
};

struct PTZAbility
{
    explicit PTZAbility(const std::string& xml = {});

    Preset struPreset;
    Patrol struPatrol;
    Pattern struPattern;
    OptElement<std::string> struRemoveWiper;

    static bool GetPTZAbility(PTZAbility& ability, std::uint32_t& status, int login, int channel);

    using Text = std::string;
    static bool GetPresetAbility(Preset& preset, const Text& serial, const Text& version, int channel);
    static bool GetPatrolAbility(Patrol& patrol, const Text& serial, const Text& version, int channel);
    static bool GetPatternAbility(Pattern& pattern, const Text& serial, const Text& version, int channel);
    static bool GetRemoveWiperStatusAbility(OptElement<Text>& states, const Text& serial, const Text& version,
                                            int channel);
    static void SavePresetAbility(const Preset& preset, const Text& serial, const Text& version, int channel);
    static void SavePatrolAbility(const Patrol& patrol, const Text& serial, const Text& version, int channel);
    static void SavePatternAbility(const Pattern& pattern, const Text& serial, const Text& version,
                                   int channel);
    static void SaveRemoveWiperStatusAbility(const OptElement<Text>& states, const Text& serial,
                                             const Text& version, int channel);
};

struct ChannelInfoAbility
{
    explicit ChannelInfoAbility(const std::string& = {}) {}

    bool bEagleEye = false;

    static bool GetChannelInfoAbility(ChannelInfoAbility& ability, std::uint32_t& status, int login,
                                      int channel, const std::string& condition);
    static bool GetChannelInfoAbilityInCache(ChannelInfoAbility& ability, const std::string& serial,
                                             const std::string& version);
    static void SaveChannelInfoAbility(const ChannelInfoAbility& ability, const std::string& serial,
                                       const std::string& version);
};

/** Whether a joystick can move all axes at once, and whether recordings can be searched for motion. */
struct BasicCapability
{
    explicit BasicCapability(const std::string& = {}) {}

    bool bSupport3DPTZ = false;
    bool bSupportMotionSearch = false;

    static bool GetBasicCapability(BasicCapability& ability, std::uint32_t& status, int login);
    static bool GetIsSupper3DPTZAbility(bool& supported, const std::string& serial,
                                        const std::string& version);
    static void SaveIsSupper3DPTZAbility(bool supported, const std::string& serial,
                                         const std::string& version);
};

/** The same for one channel, whose answer may differ. */
struct DynChannelAbility
{
    explicit DynChannelAbility(const std::string& = {}) {}

    bool bSupport3DPTZ = false;

    static bool GetDynChannelAbility(DynChannelAbility& ability, std::uint32_t& status, int login,
                                     int channel);
    static bool GetIsSupper3DPTZAbilityWithChannel(bool& supported, const std::string& serial,
                                                   const std::string& version, int channel);
    static void SaveIsSupper3DPTZAbilityWithChannel(bool supported, const std::string& serial,
                                                    const std::string& version, int channel);
};

struct DeviceCap
{
    explicit DeviceCap(const std::string& = {}) {}

    /** The device has a web interface that hands over all patrols at once. */
    bool bSupportPatrolList = false;

    static bool GetDeviceCapability(DeviceCap& ability, std::uint32_t& status, int login);
};

/** All patrols of a camera, in the order of their numbers. */
struct CPTZPatrolListCfg
{
    struct Point
    {
        int iPresetNo = 0;
        int iDwellTime = 0;
        int iSpeed = 0;
    };

    explicit CPTZPatrolListCfg(const std::string& = {}) {}

    std::vector<std::vector<Point>> vecPatrol;
};

/** For how many seconds a head is still locked; below 1 it is free. */
struct LockPTZXML
{
    explicit LockPTZXML(const std::string& = {}) {}

    int iLockTime = 0;
};

struct ManualPersonTrackCap
{
    explicit ManualPersonTrackCap(const std::string& = {}) {}

    bool bSupport = false;
};

} // namespace Morvant
