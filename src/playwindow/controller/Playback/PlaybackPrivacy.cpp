/*
 * Takes the login, channel and user name from a camera once, then asks the device about that
 * user's rights on each call of ask.
 */
#include "PlaybackPrivacy.h"

#include <JqNetSDK/JqNetSDK.h>
#include <Keel/Log.h>
#include <Morvant/RecordingAbilities.h>
#include <Vexacore/Camera.h>

namespace VexaPlayWindow
{

PrivacyQuestion::PrivacyQuestion(const vexacore::ICamera& camera)
    : login(camera.GetLoginHandle(0)),
      channel(camera.GetChannelNo()),
      user(camera.GetDeviceData().strUserName)
{
}

bool PrivacyQuestion::ask() const
{
    std::uint32_t status = 0;
    Morvant::UserRemotePermission permission;
    if (!Morvant::UserRemotePermission::GetUserRemotePermissionAbility(permission, status, login, user))
        return false;
    // The map goes by the converted channel number, not by the camera's own. A channel that isn't
    // in it allows nothing.
    const auto rights = permission.channels.find(SDK_DEV_SDKChannelToORAPI(login, channel, 1));
    if (rights != permission.channels.end()) return rights->second.playback && rights->second.privacy;
    KEEL_LOG(Error, "UserRemotePermission::GetUserRemotePermissionAbility find noORAPIChannel Failed.");
    return false;
}

} // namespace VexaPlayWindow
