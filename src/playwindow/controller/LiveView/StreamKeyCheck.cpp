/*
 * Asks a device whether it accepts a stream key by sending a fresh challenge and a digest of
 * challenge and key. Whatever fails before the device has judged the key gives Unknown.
 */
#include "StreamKeyCheck.h"

#include <JqNetSDK/JqNetSDK.h>
#include <Keel/Util.h>
#include <Morvant/Abilities.h>
#include <Salvik/Salvik.h>

namespace VexaPlayWindow
{

StreamKeyVerdict CheckStreamKey(int loginHandle, const std::string& key)
{
    constexpr std::size_t challengeLength = 32;
    constexpr int keyRefused = 1111;

    std::uint32_t status = 0;
    Morvant::NetworkCap ability;
    if (!Morvant::ConfigCapXML::GetCheckInfoCfg(ability, status, loginHandle) || !ability.supportsCheckInfo)
        return StreamKeyVerdict::Unknown;
    Morvant::CheckInfoCfg check;
    check.challenge = Keel::GuidUtil::CreateGuid();
    if (!Salvik::SHAEncrypt(check.digest, check.challenge.substr(0, challengeLength) + key, 1))
        return StreamKeyVerdict::Unknown;
    Morvant::ResponseStatus answer;
    if (Morvant::ConfigCapXML::SetCheckInfoCfg(check, answer, status, loginHandle))
        return StreamKeyVerdict::Accepted;
    // Read straight after the failed call, since a later SDK call could replace the error. Other
    // errors say nothing about the key.
    return SDK_DEV_GetLastError() == keyRefused ? StreamKeyVerdict::Rejected : StreamKeyVerdict::Unknown;
}

} // namespace VexaPlayWindow
