/*
 * Answers queries about abilities and settings from the device behind a login. The getters give
 * ask a lambda that copies values out of the device or its ability record, and several return
 * false when the device lacks the feature. The setters go through sdk::ask, whose error number
 * becomes status, with 0 as success. Track abilities alone are also kept in a store that is filled
 * by SaveTrackAbility.
 */
#include <Morvant/Abilities.h>

#include "Ask.h"
#include "Cache.h"
#include "host/world/AbilityAnswer.h"

#include <QCryptographicHash>

#include <set>

namespace Morvant
{
namespace
{

// One store for the whole process, made on first use, so what SaveTrackAbility puts in is there
// for GetTrackAbility whatever the login.
Cache<Track>& trackStore()
{
    static Cache<Track> store;
    return store;
}

} // namespace

// The device's answer is made as XML and parsed again by EventAbility's constructor, so the caller
// gets what the parser makes of it. The track store isn't touched; saving the result is up to the
// caller.
bool EventAbility::GetEventAbility(EventAbility& ability, std::uint32_t& status, int login, int)
{
    return ask(status, login, [&](auto&, const auto& device) {
        ability = EventAbility(world::eventAnswer(device));
        return true;
    });
}

// Takes no login and asks no device: the result depends only on the store, looked up with the same
// serial, version and channel that were given on saving.
bool EventAbility::GetTrackAbility(Track& track, const std::string& serial, const std::string& version,
                                   int channel)
{
    return trackStore().get(track, serial, version, channel);
}

void EventAbility::SaveTrackAbility(const Track& track, const std::string& serial, const std::string& version,
                                    int channel)
{
    trackStore().save(track, serial, version, channel);
}

bool CSingleVideoInputChannelNode::GetSingleVideoInputCfg(CSingleVideoInputChannelNode& node,
                                                          std::uint32_t& status, int login, int)
{
    return ask(status, login, [&](auto&, const auto& device) {
        node.audioInputs = device.audioInputs;
        return true;
    });
}

// Without locks the lambda returns false, but lockStatus has then already been replaced by the
// empty list.
bool IntercomDeviceWorkStatus::GetIntercomDeviceWorkStatus(IntercomDeviceWorkStatus& state,
                                                           std::uint32_t& status, int login, int)
{
    return ask(status, login, [&](auto&, const auto& device) {
        state.lockStatus = device.locks;
        return !device.locks.empty();
    });
}

// The flag and the lambda's result are one value, so a device without locks gives false as well as
// a cleared flag.
bool IntercomDeviceWorkStatusAbility::GetIntercomDeviceWorkStatusAbility(
    IntercomDeviceWorkStatusAbility& ability, std::uint32_t& status, int login, int)
{
    return ask(status, login,
               [&](auto&, const auto& device) { return ability.supportsLocks = !device.locks.empty(); });
}

// The three flags are set together from one fact, whether the device has door commands, and so
// can't differ after an answer.
bool IntercomDeviceIpViewAbility::GetIntercomDeviceIpViewAbility(IntercomDeviceIpViewAbility& ability,
                                                                 std::uint32_t& status, int login, int)
{
    return ask(status, login, [&](auto&, const auto& device) {
        ability.commands = device.doorCommands;
        return ability.supportsView = ability.supportsControl = ability.supportsCommands =
                   !device.doorCommands.empty();
    });
}

// The caller passes no status, so the error number ends in a local and only the result tells of a
// failure.
bool NetAppAbility::GetNetAppAbility(NetAppAbility& ability, int login, const std::string&)
{
    std::uint32_t status = 0;
    return ask(status, login, [&](auto&, const auto& device) {
        ability.supportsApplications = ability.supportsManagement = device.networkApplications;
        return true;
    });
}

// For wholeDevice one channel with detection is enough. If it is on for channel 2 alone,
// wholeDevice and 2 give enabled, while 1 doesn't. Support depends on the audio inputs and not on
// whether detection is on.
bool AlarmForAudioDection::GetAlarmForAudioDection(AlarmForAudioDection& alarm, std::uint32_t& status,
                                                   int login, std::uint32_t channel)
{
    return ask(status, login, [&](const auto& device, const auto& ability) {
        const std::set<std::uint32_t> channels = device.audioDetection();
        alarm.enabled = channel == wholeDevice ? !channels.empty() : channels.contains(channel);
        return alarm.supported = !ability.audioInputs.empty();
    });
}

// wholeDevice has no special meaning here: the number is looked up as it is among the channels
// with detection.
bool JsonConfigApp::GetAudioDectioinCfg(CAudioDectionCfg& config, std::uint32_t& status, int login,
                                        std::uint32_t channel)
{
    return ask(status, login, [&](const auto& device, const auto& ability) {
        config.enabled = device.audioDetection().contains(channel);
        return !ability.audioInputs.empty();
    });
}

// config takes the new value only once the device has accepted it; after a refusal it still holds
// what the caller passed in.
bool JsonConfigApp::SetAudioDectioinCfg(CAudioDectionCfg& config, std::uint32_t& status, int login,
                                        bool enable, std::uint32_t channel)
{
    status = sdk::ask(login, capabilityRequest,
                      [&](auto& device) { return device.setAudioDetection(channel, enable); });
    if (!status) config.enabled = enable;
    return !status;
}

bool JsonConfigApp::SetAudioAlarmInfo(const setAudioAlarmConfig& command, std::uint32_t& status, int login)
{
    status =
        sdk::ask(login, capabilityRequest, [&](auto& device) { return device.warnAloud(command.action); });
    return !status;
}

bool JsonConfigApp::SetLightAlarmConfig(const setLightAlarmConfig& command, std::uint32_t& status, int login)
{
    status =
        sdk::ask(login, capabilityRequest, [&](auto& device) { return device.warnByLight(command.action); });
    return !status;
}

// The ability itself isn't filled in; the result alone carries the answer.
bool JsonConfigApp::GetDetectorSilenceCap(DetectorSilenceCap&, std::uint32_t& status, int login)
{
    return ask(status, login, [](auto&, const auto&) { return true; });
}

// The number goes to both status and statusCode, so the two agree after a failure too. The last
// two parameters have no effect.
bool JsonConfigApp::SetDetectorSilence(JsonStatus& answer, const DetectorSilence& silence,
                                       std::uint32_t& status, int login, int, int)
{
    status = sdk::ask(login, capabilityRequest, [&](auto& device) { return device.silence(silence.action); });
    answer.statusCode = static_cast<int>(status);
    return !status;
}

bool JsonConfigApp::SetMaunalClickThermomtry(JsonStatus& answer, const ManualClickThermometry& point,
                                             std::uint32_t& status, int login, int)
{
    status = sdk::ask(login, capabilityRequest,
                      [&](auto& device) { return device.addThermometryPoint(point.x, point.y); });
    answer.statusCode = static_cast<int>(status);
    return !status;
}

bool ConfigCapXML::GetCheckInfoCfg(NetworkCap& ability, std::uint32_t& status, int login)
{
    return ask(status, login, [&](auto&, const auto& device) {
        ability.supportsCheckInfo = !device.streamKey.empty();
        return true;
    });
}

// Proves knowledge of the stream key without sending it: the digest must be the SHA-256 of the
// challenge's first 32 characters followed by the key. Of a challenge of 40 characters the last 8
// are ignored; a shorter one is used whole.
bool ConfigCapXML::SetCheckInfoCfg(const CheckInfoCfg& check, ResponseStatus& answer, std::uint32_t& status,
                                   int login)
{
    status = sdk::ask(login, capabilityRequest, [&](auto& device) -> std::uint32_t {
        const std::string expected = check.challenge.substr(0, 32) + device.ability().streamKey;
        // toHex() gives lower-case digits and the comparison is exact, so a digest in capitals is
        // refused.
        const QByteArray digest =
            QCryptographicHash::hash(QByteArray::fromStdString(expected), QCryptographicHash::Sha256).toHex();
        return check.digest == digest.toStdString() ? SDK_DEV_NOERROR : SDK_DEV_STREAM_KEY_REFUSED;
    });
    answer.statusCode = static_cast<int>(status);
    return !status;
}

} // namespace Morvant
