#include "AlarmAudioDection.h"

#include "playwindow/controller/CameraVoiceTalk/CameraVoiceTalkController.h"

#include <Keel/Log.h>
#include <Keel/StringUtil.h>
#include <Morvant/Abilities.h>
#include <Vexacore/Camera.h>

#include <QDebug>

using Keel::StringUtil::FormatString;

namespace
{

bool switchDetection(const vexacore::ICamera* camera, std::uint32_t channel, bool on)
{
    if (!camera) return false;
    Morvant::CAudioDectionCfg config;
    std::uint32_t error = 0;
    if (!Morvant::JsonConfigApp::SetAudioDectioinCfg(config, error, camera->GetLoginHandle(0), on, channel)) {
        KEEL_LOG(Error, FormatString("SetAudioDectionCfg, Erroe:%d ", error));
        return false;
    }
    qDebug() << "SetAudioDectionCfg Success!";
    return true;
}

} // namespace

CAlarmAudioDection::CAlarmAudioDection(QObject* parent) : QObject(parent) {}

bool CAlarmAudioDection::IsAudioDetection(const vexacore::ICamera* camera) const
{
    if (!camera) return false;
    Morvant::CAudioDectionCfg config;
    std::uint32_t error = 0;
    if (Morvant::JsonConfigApp::GetAudioDectioinCfg(config, error, camera->GetLoginHandle(0), channel))
        return config.enabled;
    KEEL_LOG(Error, FormatString("GetAudioDectionCfg, Erroe:%d ", error));
    return false;
}

bool CAlarmAudioDection::StartAudioDection(const vexacore::ICamera* camera, QWidget*, std::uint32_t target,
                                           bool)
{
    return switchDetection(camera, target, true);
}

bool CAlarmAudioDection::StopAudioDection(const vexacore::ICamera* camera, std::uint32_t target)
{
    return switchDetection(camera, target, false);
}

bool CAlarmAudioDection::IsAlarmForAudioDetection(std::int32_t login) const
{
    using Alarm = Morvant::AlarmForAudioDection;
    Alarm alarm;
    std::uint32_t error = 0;
    return Alarm::GetAlarmForAudioDection(alarm, error, login, Alarm::wholeDevice) && alarm.enabled;
}

bool CAlarmAudioDection::StartVoiceTalk(const vexacore::ICamera* camera, bool voiceToDevice) const
{
    return CCameraVoiceTalkController::Instance()->StartVoiceTalk(camera, {}, voiceToDevice);
}
