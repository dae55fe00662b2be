#include <Morvant/RecordingAbilities.h>

#include "Ask.h"

namespace Morvant
{

bool RecordAbility::GetRecordAbility(RecordAbility& ability, std::uint32_t& status, int login)
{
    return ask(status, login, [&](auto&, const auto& device) {
        ability.supportsTags = device.recording.tags;
        ability.supportsTranscoding = device.recording.transcoding;
        ability.supportsLineCrossingSearch = device.recording.lineCrossingSearch;
        ability.supportsIntrusionSearch = device.recording.intrusionSearch;
        if (device.recording.transcoding)
            ability.convertResolutions = {{1, "CIF", {0, 5, 9, 14}, true, {10, 14, 16}},
                                          {3, "4CIF", {0, 5, 9, 14}, true, {14, 16, 19}},
                                          {19, "HD720p", {0, 9, 14}, false, {}, 256, 4096, 1024}};
        return true;
    });
}

bool PrivacyAbility::GetRecordPrivacyAbility(PrivacyAbility& ability, std::uint32_t& status, int login)
{
    return ask(status, login, [&](auto&, const auto& device) {
        ability.supportsRecordPrivacy = device.recording.privacy;
        return true;
    });
}

bool UserRemotePermission::GetUserRemotePermissionAbility(UserRemotePermission& permission,
                                                          std::uint32_t& status, int login,
                                                          const std::string&)
{
    return ask(status, login, [&](auto&, const auto& device) {
        permission.channels = {{1, {true, device.recording.privacyRight}}};
        return true;
    });
}

bool ChannelInputAbility::GetChannelInputAbility(ChannelInputAbility& ability, std::uint32_t& status,
                                                 int login, int)
{
    return ask(status, login, [&](auto&, const auto& device) {
        ability.inputTypes = device.recording.inputTypes;
        return true;
    });
}

bool FishEyeAbility::GetFishEyeAbility(FishEyeAbility& ability, std::uint32_t& status, int login, int)
{
    return ask(status, login,
               [&](auto&, const auto& device) { return ability.supported = device.recording.fisheye; });
}

} // namespace Morvant
