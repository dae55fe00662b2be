#include "GetDeviceRecordStateManager.h"

#include "playwindow/logical/PlayWindowContext.h"

#include <Brenlow/DeviceManager.h>
#include <JqNetSDK/JqNetSDK.h>
#include <Vexacore/LocalData.h>

namespace VexaPlayWindow
{

namespace
{

/** Nothing recorded while the device can't be asked. */
bool readWorkState(const std::string& deviceId, SDK_DEV_WORK_STATE& state)
{
    SDK_DEV_WORK_STATE_COND condition = {};
    condition.dwSize = sizeof condition;
    std::uint32_t status = 0;
    const int login = brenlow::CDeviceUserIDManager::getDeviceUserID(deviceId);
    return login != -1 && SDK_DEV_GetDeviceConfig(login, SDK_DEV_GET_WORK_STATE, 0, &condition,
                                                  sizeof condition, &status, &state, sizeof state);
}

} // namespace

CGetDeviceRecordStateManager::CGetDeviceRecordStateManager(QObject* parent) : QObject(parent)
{
    poll.setInterval(5000);
    poll.setSingleShot(true);
    connect(&poll, &QTimer::timeout, this, &CGetDeviceRecordStateManager::onTimeUpdate);
    poll.start();
}

void CGetDeviceRecordStateManager::AddChannel(int channel, const std::string& deviceId)
{
    if (channel >= 1 && !deviceId.empty()) ++channels[{deviceId, channel}].users;
}

void CGetDeviceRecordStateManager::RemoveChannel(int channel, const std::string& deviceId)
{
    const auto found = channels.find({deviceId, channel});
    if (found != channels.end() && --found->second.users < 1) channels.erase(found);
}

bool CGetDeviceRecordStateManager::GetRecordState(int channel, const std::string& deviceId) const
{
    const auto found = channels.find({deviceId, channel});
    return found != channels.end() && found->second.recording;
}

void CGetDeviceRecordStateManager::onTimeUpdate()
{
    const auto* config = CPlayWindowContext::Instance().GetVideoSystemConfig();
    if (channels.empty() || !config) {
        poll.start();
        return;
    }
    States states;
    for (const auto& [key, channel] : channels) states[key] = false;
    show(config->IsDeviceRecordStateShown());
    if (!shown) {
        merge(states);
        return;
    }
    tasks.run(
        [states = std::move(states)]() mutable {
            const auto state = std::make_unique<SDK_DEV_WORK_STATE>();
            std::string device;
            bool known = false;
            for (auto& [key, recording] : states) {
                if (key.first != device) known = readWorkState(device = key.first, *state);
                recording = known && key.second <= SDK_DEV_WORK_STATE::maxChannels &&
                            state->struChan[key.second - 1].byRecord == 1;
            }
            return std::move(states);
        },
        [this](const States& states) { merge(states); });
}

void CGetDeviceRecordStateManager::show(bool next)
{
    if (std::exchange(shown, next) != next) emit signalCameraShowChange(next);
}

void CGetDeviceRecordStateManager::merge(const States& states)
{
    States changes;
    for (const auto& [key, recording] : states) {
        const auto channel = channels.find(key);
        if (channel != channels.end() && std::exchange(channel->second.recording, recording) != recording)
            changes[key] = recording;
    }
    // A pane that hears of a change may register and remove channels.
    for (const auto& [key, recording] : changes)
        emit signalDeviceRecordStateChange(recording, key.second, key.first);
    poll.start();
}

} // namespace VexaPlayWindow
