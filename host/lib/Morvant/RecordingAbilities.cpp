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
