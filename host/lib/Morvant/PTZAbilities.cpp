#include <Morvant/PTZAbilities.h>

#include "Ask.h"
#include "Cache.h"
#include "host/world/AbilityAnswer.h"
#include "host/world/World.h"

namespace Morvant
{
namespace
{

/** One store for each kind of record. The tag tells apart records of the same type. */
template <class Record, int tag = 0>
Cache<Record>& kept()
{
    static Cache<Record> cache;
    return cache;
}

enum Joystick
{
    OfDevice = 1,
    OfChannel = 2
};

template <class Work>
std::uint32_t askHead(int login, const std::string& request, bool command, Work work)
{
    return sdk::ask(login, capabilityRequest, [&](auto&) -> std::uint32_t {
        const auto camera = world::World::instance().cameraOfLogin(login);
        if (!camera) return SDK_DEV_USER_NOT_LOGGED_IN;
        if (const auto ordered = camera->head().receive(request, command)) return ordered;
        work(camera->head());
        return SDK_DEV_NOERROR;
    });
}

} // namespace

bool PTZAbility::GetPTZAbility(PTZAbility& ability, std::uint32_t& status, int login, int)
{
    return ask(status, login, [&](auto&, const world::DeviceAbility& device) {
        ability = PTZAbility(world::headAnswer(device));
        return true;
    });
}

bool PTZAbility::GetPresetAbility(Preset& preset, const Text& serial, const Text& version, int channel)
{
    return kept<Preset>().get(preset, serial, version, channel);
}

bool PTZAbility::GetPatrolAbility(Patrol& patrol, const Text& serial, const Text& version, int channel)
{
    return kept<Patrol>().get(patrol, serial, version, channel);
}

bool PTZAbility::GetPatternAbility(Pattern& pattern, const Text& serial, const Text& version, int channel)
{
    return kept<Pattern>().get(pattern, serial, version, channel);
}

bool PTZAbility::GetRemoveWiperStatusAbility(OptElement<Text>& states, const Text& serial,
                                             const Text& version, int channel)
{
    return kept<OptElement<Text>>().get(states, serial, version, channel);
}

void PTZAbility::SavePresetAbility(const Preset& preset, const Text& serial, const Text& version, int channel)
{
    kept<Preset>().save(preset, serial, version, channel);
}

void PTZAbility::SavePatrolAbility(const Patrol& patrol, const Text& serial, const Text& version, int channel)
{
    kept<Patrol>().save(patrol, serial, version, channel);
}

void PTZAbility::SavePatternAbility(const Pattern& pattern, const Text& serial, const Text& version,
                                    int channel)
{
    kept<Pattern>().save(pattern, serial, version, channel);
}

void PTZAbility::SaveRemoveWiperStatusAbility(const OptElement<Text>& states, const Text& serial,
                                              const Text& version, int channel)
{
    kept<OptElement<Text>>().save(states, serial, version, channel);
}

bool ChannelInfoAbility::GetChannelInfoAbility(ChannelInfoAbility& ability, std::uint32_t& status, int login,
                                               int, const std::string&)
{
    return ask(status, login, [&](auto&, const world::DeviceAbility& device) {
        ability.bEagleEye = device.eagleEye;
        return true;
    });
}

bool ChannelInfoAbility::GetChannelInfoAbilityInCache(ChannelInfoAbility& ability, const std::string& serial,
                                                      const std::string& version)
{
    return kept<ChannelInfoAbility>().get(ability, serial, version);
}

void ChannelInfoAbility::SaveChannelInfoAbility(const ChannelInfoAbility& ability, const std::string& serial,
                                                const std::string& version)
{
    kept<ChannelInfoAbility>().save(ability, serial, version);
}

bool BasicCapability::GetBasicCapability(BasicCapability& ability, std::uint32_t& status, int login)
{
    return ask(status, login, [&](auto&, const world::DeviceAbility& device) {
        ability.bSupport3DPTZ = device.joystick;
        ability.bSupportMotionSearch = device.recording.motionSearch;
        return true;
    });
}

bool BasicCapability::GetIsSupper3DPTZAbility(bool& supported, const std::string& serial,
                                              const std::string& version)
{
    return kept<bool, OfDevice>().get(supported, serial, version);
}

void BasicCapability::SaveIsSupper3DPTZAbility(bool supported, const std::string& serial,
                                               const std::string& version)
{
    kept<bool, OfDevice>().save(supported, serial, version);
}

bool DynChannelAbility::GetDynChannelAbility(DynChannelAbility& ability, std::uint32_t& status, int login,
                                             int)
{
    return ask(status, login, [&](auto&, const world::DeviceAbility& device) {
        ability.bSupport3DPTZ = device.channelJoystick;
        return true;
    });
}

bool DynChannelAbility::GetIsSupper3DPTZAbilityWithChannel(bool& supported, const std::string& serial,
                                                           const std::string& version, int channel)
{
    return kept<bool, OfChannel>().get(supported, serial, version, channel);
}

void DynChannelAbility::SaveIsSupper3DPTZAbilityWithChannel(bool supported, const std::string& serial,
                                                            const std::string& version, int channel)
{
    kept<bool, OfChannel>().save(supported, serial, version, channel);
}

bool DeviceCap::GetDeviceCapability(DeviceCap& ability, std::uint32_t& status, int login)
{
    return ask(status, login, [&](auto&, const world::DeviceAbility& device) {
        ability.bSupportPatrolList = device.patrolList;
        return true;
    });
}

bool ConfigCapXML::GetLockPTZXML(LockPTZXML& lock, std::uint32_t& status, int login, int)
{
    status = askHead(login, "GetLockPTZXML", false, [&](auto& head) { lock.iLockTime = head.lockTime(); });
    return !status;
}

bool ConfigCapXML::SetManualRangingXML(bool on, std::uint32_t& status, int login, int)
{
    status = askHead(login, on ? "SetManualRanging on" : "SetManualRanging off", true, [](auto&) {});
    return !status;
}

bool ConfigCapXML::getManualPersonTrackCap(ManualPersonTrackCap& ability, std::uint32_t& status, int login)
{
    return ask(status, login, [&](auto&, const world::DeviceAbility& device) {
        ability.bSupport = device.personTracking;
        return true;
    });
}

bool JsonConfigApp::setManualPersonTrack(const ManualPersonArmingTrack& person, std::uint32_t& status,
                                         int login, int)
{
    std::ostringstream request;
    request << "ManualPersonTrack " << person.startX << ' ' << person.startY << ' ' << person.endX << ' '
            << person.endY;
    status = askHead(login, request.str(), true, [&](auto& head) {
        head.follow(person.startX, 1 - person.startY, person.endX, 1 - person.endY);
    });
    return !status;
}

} // namespace Morvant
