/*
 * Finds out what a camera can do, from the client's cache or from the device. Tracking and the
 * head's functions are two separate requests, so one may come from the cache while the other is
 * asked for or fails. An answer from the device, "not supported" included, goes into the cache;
 * other failures don't, and for tracking and head they are listed for the user. The eagle eye
 * question takes the same path by itself.
 */
#include "CameraAbilities.h"

#include "PTZBinding.h"

#include <Keel/Log.h>
#include <Keel/StringUtil.h>

namespace VexaPlayWindow
{

namespace
{

using Morvant::EventAbility;
using Morvant::PTZAbility;

/** "Not supported" is an answer like any other. What failed otherwise may succeed next time. */
bool isAnswer(bool succeeded, std::uint32_t error) { return succeeded || Morvant::isNotSupported(error); }

bool readCachedTracking(const PTZBinding& camera, CameraAbilities& abilities)
{
    return EventAbility::GetTrackAbility(abilities.track, camera.device.strSerialNo, camera.device.strVersion,
                                         camera.channel);
}

bool readCachedHead(const PTZBinding& camera, CameraAbilities& abilities)
{
    const auto read = [&](auto function, auto& record) {
        return function(record, camera.device.strSerialNo, camera.device.strVersion, camera.channel);
    };
    // All four are read before they are judged. Joining the calls with && would stop at the first
    // gap and leave the later records unfilled although the cache has them.
    const bool found[] = {read(PTZAbility::GetPresetAbility, abilities.preset),
                          read(PTZAbility::GetPatrolAbility, abilities.patrol),
                          read(PTZAbility::GetPatternAbility, abilities.pattern),
                          read(PTZAbility::GetRemoveWiperStatusAbility, abilities.removeWiper)};
    return found[0] && found[1] && found[2] && found[3];
}

void askForTracking(const PTZBinding& camera, AbilityAnswer& answer)
{
    EventAbility ability;
    std::uint32_t error = 0;
    const bool done = EventAbility::GetEventAbility(ability, error, camera.login(), camera.channel);
    // Notes the failure and leaves, so neither the abilities nor the cache is touched.
    if (!isAnswer(done, error)) return answer.failures.push_back({"FailedToGetTheEventCapability", error});
    answer.abilities.track = ability.struTrack;
    EventAbility::SaveTrackAbility(ability.struTrack, camera.device.strSerialNo, camera.device.strVersion,
                                   camera.channel);
}

void askForHead(const PTZBinding& camera, AbilityAnswer& answer)
{
    PTZAbility ability;
    std::uint32_t error = 0;
    const bool done = PTZAbility::GetPTZAbility(ability, error, camera.login(), camera.channel);
    if (!isAnswer(done, error)) return answer.failures.push_back({"FailedToGetThePTZCapability", error});
    // Puts each record in the answer and in the cache, so that the two agree.
    const auto keep = [&](auto save, const auto& record, auto& place) {
        place = record;
        save(record, camera.device.strSerialNo, camera.device.strVersion, camera.channel);
    };
    keep(PTZAbility::SavePresetAbility, ability.struPreset, answer.abilities.preset);
    keep(PTZAbility::SavePatrolAbility, ability.struPatrol, answer.abilities.patrol);
    keep(PTZAbility::SavePatternAbility, ability.struPattern, answer.abilities.pattern);
    keep(PTZAbility::SaveRemoveWiperStatusAbility, ability.struRemoveWiper, answer.abilities.removeWiper);
    // Only the head decides this; a tracking failure shows in failures alone.
    answer.isKnown = true;
}

} // namespace

bool ReadCachedAbilities(const PTZBinding& camera, CameraAbilities& abilities)
{
    // Read on its own line so that a missing tracking record doesn't keep the head's records from
    // being read.
    const bool tracking = readCachedTracking(camera, abilities);
    return readCachedHead(camera, abilities) && tracking;
}

AbilityAnswer AskForAbilities(const PTZBinding& camera, bool useCache)
{
    AbilityAnswer answer;
    // A login of -1 means there is no session to ask through.
    const bool reachable = camera.login() != -1;
    // The cache is tried even for a device that can't be reached, which then keeps whatever was
    // found.
    if (!(useCache && readCachedTracking(camera, answer.abilities)) && reachable)
        askForTracking(camera, answer);
    // Three records out of four don't count as known: the device is asked, and its answer replaces
    // all four.
    answer.isKnown = useCache && readCachedHead(camera, answer.abilities);
    if (!answer.isKnown && reachable) askForHead(camera, answer);
    return answer;
}

std::optional<bool> AskForEagleEye(const PTZBinding& camera)
{
    using Morvant::ChannelInfoAbility;
    ChannelInfoAbility ability;
    const auto& device = camera.device;
    // Needs no login, so a device that is offline can still be answered for.
    if (ChannelInfoAbility::GetChannelInfoAbilityInCache(ability, device.strSerialNo, device.strVersion))
        return ability.bEagleEye;
    if (camera.login() == -1) return {};
    using Keel::StringUtil::FormatString;
    KEEL_LOG(Info, FormatString("start GetChannelInfoAbility for m_bIsEagle,SN:%s, Version:%s,channel:%d",
                                device.strSerialNo.c_str(), device.strVersion.c_str(), camera.channel));
    std::uint32_t error = 0;
    const bool done =
        ChannelInfoAbility::GetChannelInfoAbility(ability, error, camera.login(), camera.channel, {});
    KEEL_LOG(Info, FormatString("end GetChannelInfoAbility m_bIsEagle:%d", ability.bEagleEye));
    // Empty and not false, so that the caller can tell a missing answer from a no.
    if (!isAnswer(done, error)) return {};
    ChannelInfoAbility::SaveChannelInfoAbility(ability, device.strSerialNo, device.strVersion);
    return ability.bEagleEye;
}

} // namespace VexaPlayWindow
