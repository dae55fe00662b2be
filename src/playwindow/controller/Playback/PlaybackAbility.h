#pragma once

#include <Morvant/RecordingAbilities.h>

namespace vexacore
{
class ICamera;
}

namespace VexaPlayWindow
{

/** What a camera's device can do with its recordings. */
struct PlaybackAbilityFlags
{
    /** The camera is reached through the consumer cloud, which plays forward only and at its own speed. */
    bool speedRestricted = false;
    bool reversePlay = false;
    bool tags = false;
    bool transcoding = false;
    bool motionSearch = false;
    bool lineCrossingSearch = false;
    bool intrusionSearch = false;
    bool recordPrivacy = false;
    bool pos = false;
    bool panoramic = false;
    bool fisheye = false;
    /** How a fisheye camera hangs: 3 on the ceiling, 2 on a wall, 1 on the ground, -1 unknown. */
    int fisheyeMountType = -1;

    /** One of the device types that some hosts treat apart. */
    bool listedDeviceType = false;
    bool secondRecordFlag = false;
    /** The sizes in which the device sends recordings smaller. */
    std::vector<Morvant::VideoResolutionEntryOfPlayConvert> convertResolutions = {};

    bool operator==(const PlaybackAbilityFlags&) const = default;
};

/** What is known without asking the device. */
PlaybackAbilityFlags knownPlaybackAbility(const vexacore::ICamera& camera);
/** Adds what the device answers, which may take as long as a device likes. What it doesn't answer it can't
 * do. */
PlaybackAbilityFlags askPlaybackAbility(PlaybackAbilityFlags known, int login, int channel);

/** The abilities of the camera that is played, as menus and tool bars ask for them. GUI thread only. */
class CPlaybackAbility
{
public:
    const PlaybackAbilityFlags& GetAbilityFlags() const { return flags; }
    void SetAbilityFlags(const PlaybackAbilityFlags& newFlags) { flags = newFlags; }
    void ResetAbility() { flags = {}; }

    bool IsPlaybackButtonsEnabled() const { return flags.reversePlay; }
    bool IsPlaybackButtonsHidden() const { return flags.speedRestricted; }
    bool IsSupportVCASearch() const
    {
        return flags.motionSearch || flags.lineCrossingSearch || flags.intrusionSearch;
    }
    bool IsListedDeviceType() const { return flags.listedDeviceType; }
    bool IsSecondRecordFlag() const { return flags.secondRecordFlag; }
    bool IsListedTypeOrSecondRecordFlag() const { return flags.listedDeviceType || flags.secondRecordFlag; }
    const auto& GetConvertResolutions() const { return flags.convertResolutions; }

private:
    PlaybackAbilityFlags flags;
};

} // namespace VexaPlayWindow
