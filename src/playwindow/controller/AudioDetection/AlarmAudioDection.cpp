#include "AlarmAudioDection.h"

#include "playwindow/controller/CameraVoiceTalk/CameraVoiceTalkController.h"

#include <Keel/Error.h>
#include <Keel/Log.h>
#include <Keel/StringUtil.h>
#include <Morvant/Abilities.h>
#include <Vexacore/Camera.h>

#include <QDebug>

using Keel::StringUtil::FormatString;

bool CAlarmAudioDection::Switch(std::int32_t login, std::uint32_t channel, bool on)
{
    Morvant::CAudioDectionCfg config;
    std::uint32_t error = 0;
    if (!Morvant::JsonConfigApp::SetAudioDectioinCfg(config, error, login, on, channel)) {
        KEEL_LOG(Error, FormatString("SetAudioDectionCfg, Erroe:%d ", error));
        Keel::Error::SetLastError({50, int(error)});
        return false;
    }
    qDebug() << "SetAudioDectionCfg Success!";
    return true;
}

bool CAlarmAudioDection::IsOn(std::int32_t login, std::uint32_t channel)
{
    Morvant::CAudioDectionCfg config;
    std::uint32_t error = 0;
    if (Morvant::JsonConfigApp::GetAudioDectioinCfg(config, error, login, channel)) return config.enabled;
    KEEL_LOG(Error, FormatString("GetAudioDectionCfg, Erroe:%d ", error));
    return false;
}

CAlarmAudioDection::CAlarmAudioDection(QObject* parent) : QObject(parent) {}

bool CAlarmAudioDection::IsAudioDetection(const vexacore::ICamera* camera) const
{
    return camera && IsOn(camera->GetLoginHandle(0), channel);
}

bool CAlarmAudioDection::StartAudioDection(const vexacore::ICamera* camera, QWidget*, std::uint32_t target,
                                           bool)
{
    return camera && Switch(camera->GetLoginHandle(0), target, true);
}

bool CAlarmAudioDection::StopAudioDection(const vexacore::ICamera* camera, std::uint32_t target)
{
    return camera && Switch(camera->GetLoginHandle(0), target, false);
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
