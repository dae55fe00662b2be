#include "Device.h"

#include <QCoreApplication>
#include <QThread>

#include <algorithm>
#include <cstring>
#include <ctime>
#include <memory>

namespace world
{
namespace
{

struct RecordKind
{
    std::uint32_t readCommand;
    std::uint32_t writeCommand;
    std::uint32_t size;
    bool beginsWithSize;
};

constexpr RecordKind recordKinds[] = {
    {SDK_DEV_GET_FISHEYE, SDK_DEV_SET_FISHEYE, sizeof(SDK_DEV_FISHEYE_CFG), true},
    {SDK_DEV_GET_TRACK, SDK_DEV_SET_TRACK, sizeof(SDK_DEV_TRACK_CFG), true},
    {SDK_DEV_GET_ZOOM_LIMIT, SDK_DEV_SET_ZOOM_LIMIT, sizeof(SDK_DEV_ZOOM_LIMIT_CFG), false},
    {SDK_DEV_GET_ZERO_ZOOM, SDK_DEV_SET_ZERO_ZOOM, sizeof(SDK_DEV_ZERO_ZOOM_CFG), true},
    {SDK_DEV_GET_UPNP, SDK_DEV_SET_UPNP, sizeof(SDK_DEV_UPNP_CFG), true},
    {SDK_DEV_GET_THERMOMETRY_BASIC, SDK_DEV_SET_THERMOMETRY_BASIC, sizeof(SDK_DEV_THERMOMETRY_BASIC), true},
};

const RecordKind* kindOf(std::uint32_t command, std::uint32_t RecordKind::*role)
{
    const auto* kind = std::ranges::find(recordKinds, command, role);
    return kind == std::end(recordKinds) ? nullptr : kind;
}

template <class T>
std::uint32_t answer(const T& state, void* record, std::uint32_t size)
{
    if (!record || size != sizeof(T)) return SDK_DEV_PARAMETER_ERROR;
    std::memcpy(record, &state, sizeof(T));
    return SDK_DEV_NOERROR;
}

std::uint32_t startOrStop(bool& running, const std::string& action)
{
    if (action != "start" && action != "stop") return SDK_DEV_PARAMETER_ERROR;
    running = action == "start";
    return SDK_DEV_NOERROR;
}

std::unique_ptr<SDK_DEV_WORK_STATE> workState(const std::set<int>& recordedChannels)
{
    auto state = std::make_unique<SDK_DEV_WORK_STATE>();
    for (const int channel : recordedChannels) state->struChan[channel - 1].byRecord = 1;
    return state;
}

SDK_DEV_TIME deviceTime(int secondsBehind)
{
    const std::time_t now = std::time(nullptr) - secondsBehind;
    std::tm local{};
    localtime_r(&now, &local);
    const auto number = [](int value) { return static_cast<std::uint32_t>(value); };
    return {number(local.tm_year + 1900), number(local.tm_mon + 1), number(local.tm_mday),
            number(local.tm_hour),        number(local.tm_min),     number(local.tm_sec)};
}

} // namespace

Device::Device(DeviceAbility ability) : abilities(std::move(ability)) {}

DeviceAbility Device::ability() const
{
    std::lock_guard lock(mutex);
    return abilities;
}

void Device::setAbility(DeviceAbility ability)
{
    std::lock_guard lock(mutex);
    abilities = std::move(ability);
}

void Device::failNext(const Failure& failure)
{
    std::lock_guard lock(mutex);
    failures.push_back(failure);
}

std::optional<Failure> Device::takeFailure(std::uint32_t command)
{
    std::lock_guard lock(mutex);
    const auto found = std::ranges::find_if(
        failures, [&](const Failure& failure) { return !failure.command || failure.command == command; });
    if (found == failures.end()) return {};
    const Failure failure = *found;
    failures.erase(found);
    return failure;
}

void Device::hold(bool on)
{
    {
        std::lock_guard lock(mutex);
        held = on;
    }
    letGo.notify_all();
}

void Device::waitWhileHeld()
{
    const QCoreApplication* const application = QCoreApplication::instance();
    if (application && application->thread() == QThread::currentThread()) return;
    std::unique_lock lock(mutex);
    letGo.wait(lock, [this] { return !held; });
}

std::uint32_t Device::read(std::uint32_t command, int channel, void* record, std::uint32_t size)
{
    std::lock_guard lock(mutex);
    if (command == SDK_DEV_GET_TIMECFG) return answer(deviceTime(abilities.secondsBehind), record, size);
    if (command == SDK_DEV_GET_WORK_STATE) return answer(*workState(recordedChannels), record, size);
    if (command == SDK_DEV_GET_OTHER_STATUS)
        return answer(SDK_DEV_OTHER_STATUS{sizeof(SDK_DEV_OTHER_STATUS),
                                           {isOn(AlarmOutput::alarmLamp), isOn(AlarmOutput::electricLock)},
                                           {}},
                      record, size);

    const RecordKind* kind = kindOf(command, &RecordKind::readCommand);
    if (!kind) return SDK_DEV_NOSUPPORT;
    if (!record || size != kind->size) return SDK_DEV_PARAMETER_ERROR;
    Record& stored = records[{kind->readCommand, channel}];
    if (stored.empty()) {
        stored.resize(kind->size);
        if (kind->beginsWithSize) std::memcpy(stored.data(), &kind->size, sizeof kind->size);
    }
    std::memcpy(record, stored.data(), size);
    return SDK_DEV_NOERROR;
}

std::uint32_t Device::write(std::uint32_t command, int channel, const void* record, std::uint32_t size)
{
    if (command == SDK_DEV_SET_MANUAL_THERMOMETRY) {
        if (!record || size != sizeof(SDK_KIT_MANUAL_THERMOMETRY)) return SDK_DEV_PARAMETER_ERROR;
        SDK_KIT_MANUAL_THERMOMETRY rule;
        std::memcpy(&rule, record, sizeof rule);
        return rule.byEnable ? static_cast<std::uint32_t>(SDK_DEV_NOSUPPORT)
                             : removeThermometryRule(rule.byRuleID);
    }

    std::lock_guard lock(mutex);
    const RecordKind* kind = kindOf(command, &RecordKind::writeCommand);
    if (!kind) return SDK_DEV_NOSUPPORT;
    if (!record || size != kind->size) return SDK_DEV_PARAMETER_ERROR;
    const auto* bytes = static_cast<const std::uint8_t*>(record);
    records[{kind->readCommand, channel}].assign(bytes, bytes + size);
    return SDK_DEV_NOERROR;
}

SDK_DEV_UPNP_NAT_STATE Device::ports() const
{
    std::lock_guard lock(mutex);
    return routerPorts;
}

void Device::setPorts(const SDK_DEV_UPNP_NAT_STATE& ports)
{
    std::lock_guard lock(mutex);
    routerPorts = ports;
}

bool Device::isOn(int number) const
{
    const auto output = std::ranges::find(alarmOutputs, number, &AlarmOutput::number);
    return output != alarmOutputs.end() && output->on;
}

std::uint32_t Device::switchOutput(std::uint32_t number, bool on)
{
    std::lock_guard lock(mutex);
    const auto output = std::ranges::find(alarmOutputs, int(number), &AlarmOutput::number);
    if (output == alarmOutputs.end()) return SDK_DEV_NOSUPPORT;
    output->on = on;
    return SDK_DEV_NOERROR;
}

std::uint32_t Device::warnAloud(const std::string& action)
{
    std::lock_guard lock(mutex);
    return startOrStop(warningAloud, action);
}

std::uint32_t Device::warnByLight(const std::string& action)
{
    std::lock_guard lock(mutex);
    return startOrStop(warningByLight, action);
}

std::uint32_t Device::controlLock(int lock, const std::string& command)
{
    std::lock_guard guard(mutex);
    if (lock < 0 || lock >= static_cast<int>(abilities.locks.size())) return SDK_DEV_NOSUPPORT;
    if (abilities.locks[lock] != "online") return SDK_DEV_NETWORK_FAIL_CONNECT;
    lockCommands[lock] = command;
    return SDK_DEV_NOERROR;
}

std::string Device::lockCommand(int lock) const
{
    std::lock_guard guard(mutex);
    const auto found = lockCommands.find(lock);
    return found == lockCommands.end() ? std::string() : found->second;
}

std::uint32_t Device::openTalk(int channel)
{
    std::lock_guard lock(mutex);
    if (abilities.audioInputs.empty()) return SDK_DEV_NOSUPPORT;
    if (talkChannel) return SDK_DEV_VOICE_BUSY;
    talkChannel = channel;
    voice.clear();
    return SDK_DEV_NOERROR;
}

void Device::closeTalk()
{
    std::lock_guard lock(mutex);
    talkChannel.reset();
}

void Device::hear(const std::vector<std::int16_t>& samples)
{
    constexpr std::size_t second = 48'000;
    std::lock_guard lock(mutex);
    if (!talkChannel) return;
    voice.insert(voice.end(), samples.begin(), samples.end());
    if (voice.size() > second) voice.erase(voice.begin(), voice.end() - second);
}

std::optional<int> Device::talk() const
{
    std::lock_guard lock(mutex);
    return talkChannel;
}

std::vector<std::int16_t> Device::heard() const
{
    std::lock_guard lock(mutex);
    return voice;
}

void Device::setRecording(int channel, bool on)
{
    std::lock_guard lock(mutex);
    if (!on)
        recordedChannels.erase(channel);
    else if (channel >= 1 && channel <= SDK_DEV_WORK_STATE::maxChannels)
        recordedChannels.insert(channel);
}

std::uint32_t Device::silence(const std::string& action)
{
    if (action != "clearAlarm") return SDK_DEV_PARAMETER_ERROR;
    std::lock_guard lock(mutex);
    ++silenced;
    return SDK_DEV_NOERROR;
}

std::uint32_t Device::setAudioDetection(std::uint32_t channel, bool on)
{
    std::lock_guard lock(mutex);
    if (abilities.audioInputs.empty()) return SDK_DEV_NOSUPPORT;
    if (on)
        audioChannels.insert(channel);
    else
        audioChannels.erase(channel);
    return SDK_DEV_NOERROR;
}

std::set<std::uint32_t> Device::audioDetection() const
{
    std::lock_guard lock(mutex);
    return audioChannels;
}

std::uint32_t Device::addThermometryPoint(float x, float y)
{
    constexpr std::size_t mostRules = 20;
    std::lock_guard lock(mutex);
    if (rules.size() >= mostRules) return SDK_DEV_TOO_MANY_RULES;
    std::uint8_t id = 1;
    while (std::ranges::find(rules, id, &SDK_KIT_MANUAL_THERMOMETRY::byRuleID) != rules.end()) ++id;

    SDK_KIT_MANUAL_THERMOMETRY rule{};
    rule.dwSize = sizeof rule;
    rule.byRuleID = id;
    rule.byEnable = 1;
    rule.byRuleCalibType = SDK_KIT_MANUAL_THERMOMETRY::Point;
    rule.struPoint = {x, y};
    // The road below is warmer than the sky above it.
    rule.fPointTemperature = 15 + 20 * y;
    rules.push_back(rule);
    return SDK_DEV_NOERROR;
}

std::uint32_t Device::removeThermometryRule(std::uint32_t rule)
{
    std::lock_guard lock(mutex);
    return std::erase_if(rules, [&](const auto& each) { return each.byRuleID == rule; })
               ? SDK_DEV_NOERROR
               : SDK_DEV_PARAMETER_ERROR;
}

std::vector<SDK_KIT_MANUAL_THERMOMETRY> Device::thermometryRules() const
{
    std::lock_guard lock(mutex);
    return rules;
}

std::vector<AlarmOutput> Device::outputs() const
{
    std::lock_guard lock(mutex);
    return alarmOutputs;
}

void Device::setOutputs(std::vector<AlarmOutput> outputs)
{
    std::lock_guard lock(mutex);
    alarmOutputs = std::move(outputs);
}

bool Device::isWarningAloud() const
{
    std::lock_guard lock(mutex);
    return warningAloud;
}

bool Device::isWarningByLight() const
{
    std::lock_guard lock(mutex);
    return warningByLight;
}

int Device::silencedAlarms() const
{
    std::lock_guard lock(mutex);
    return silenced;
}

} // namespace world
