#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

/** What devices can do with the recordings that they keep. As with the other capabilities, every operation
 * returns whether it succeeded; on failure the status holds the device's error number. */
namespace Morvant
{

/** A size in which a device sends its recordings smaller, with what it offers there, in its own codes. */
struct VideoResolutionEntryOfPlayConvert
{
    int resolution = 0;
    std::string name;
    std::vector<int> frameRates;
    /** Otherwise the bit rate is any between the bounds, in Kbps. */
    bool listsBitrates = true;
    std::vector<int> bitrates;
    int lowestBitrate = 0;
    int highestBitrate = 0;
    int usualBitrate = 0;

    bool operator==(const VideoResolutionEntryOfPlayConvert&) const = default;
};

struct RecordAbility
{
    bool supportsTags = false;
    bool supportsTranscoding = false;
    bool supportsLineCrossingSearch = false;
    bool supportsIntrusionSearch = false;
    /** No simulated device has it. */
    bool secondRecordFlag = false;
    std::vector<VideoResolutionEntryOfPlayConvert> convertResolutions;

    static bool GetRecordAbility(RecordAbility& ability, std::uint32_t& status, int login);
};

/** Recordings in which faces and plates can be hidden. */
struct PrivacyAbility
{
    bool supportsRecordPrivacy = false;

    static bool GetRecordPrivacyAbility(PrivacyAbility& ability, std::uint32_t& status, int login);
};

/** What one of a device's users may do with the channels, by their numbers in the device's web interface. */
struct UserRemotePermission
{
    struct Rights
    {
        bool playback = false;
        /** To see faces and plates that are hidden from others. */
        bool privacy = false;
    };
    std::map<int, Rights> channels;

    static bool GetUserRemotePermissionAbility(UserRemotePermission& permission, std::uint32_t& status,
                                               int login, const std::string& user);
};

/** What a channel records besides video, such as "POS" for the receipts of a till. */
struct ChannelInputAbility
{
    explicit ChannelInputAbility(const std::string& = {}) {}

    std::vector<std::string> inputTypes;

    static bool GetChannelInputAbility(ChannelInputAbility& ability, std::uint32_t& status, int login,
                                       int channel);
};

struct FishEyeAbility
{
    explicit FishEyeAbility(const std::string& = {}) {}

    bool supported = false;

    static bool GetFishEyeAbility(FishEyeAbility& ability, std::uint32_t& status, int login, int channel);
};

} // namespace Morvant
