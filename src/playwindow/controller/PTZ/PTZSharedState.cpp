/*
 * Gives access to what is known of a camera's movements, light, wiper and preset names. Nothing is
 * stored in the control itself: each call goes through status() to the status object of the
 * camera. Without one, getters answer false, 0 or an empty string, and setters do nothing.
 */
#include "PTZControl.h"

namespace VexaPlayWindow
{

// Null without a binding, so every caller has to test it before use.
vexacore::IPTZStatus* CPTZControl::status() const { return binding ? GetCamera()->GetPTZStatus() : nullptr; }

bool CPTZControl::IsAutoPanRunning() const { return status() && status()->GetAutoPan(); }

bool CPTZControl::SetAutoPanState(bool on)
{
    if (status()) status()->SetAutoPan(on);
    // Tells only that there was a status object to write to.
    return status() != nullptr;
}

bool CPTZControl::IsLightOn() const { return status() && status()->GetLight(); }

void CPTZControl::SetLightState(bool on)
{
    if (status()) status()->SetLight(on);
}

bool CPTZControl::IsWiperOn() const { return status() && status()->GetWiper(); }

void CPTZControl::SetWiperState(bool on)
{
    if (status()) status()->SetWiper(on);
}

// 0 means that no pattern is being recorded, and it is also the answer without a status object.
int CPTZControl::GetRecordingPatternNo() const { return status() ? status()->GetMemoryCruiseNo() : 0; }

int CPTZControl::GetRunningPatternNo() const { return status() ? status()->GetRunningPatternNo() : 0; }

int CPTZControl::GetRunningPatrolNo() const { return status() ? status()->GetRunningPatrolNo() : 0; }

void CPTZControl::SetPatternRecordingState(bool on, int number)
{
    // Switching off stores 0 whatever the number is, so on with 3 stores 3 and off with 3 stores
    // 0.
    if (status()) status()->SetMemoryCruiseNo(on ? number : 0);
}

void CPTZControl::SetPatternRunningState(bool on, int number)
{
    if (status()) status()->SetRunningPatternNo(on ? number : 0);
}

void CPTZControl::SetPatrolRunningState(bool on, int number)
{
    if (status()) status()->SetRunningPatrolNo(on ? number : 0);
}

QString CPTZControl::GetPresetNameByNo(int number) const
{
    return status() ? QString::fromStdString(status()->GetPresetName(number)) : QString();
}

bool CPTZControl::SetPresetNameByNo(const QString& name, int number)
{
    return status() && status()->SetPresetName(name.toStdString(), number);
}

bool CPTZControl::HasRuvexPreset(const QString& name) const
{
    return status() && status()->HasCloudPreset(name.toStdString());
}

int CPTZControl::GetRuvexPresetNo(const QString& name) const
{
    return status() ? status()->GetCloudPresetNo(name.toStdString()) : 0;
}

bool CPTZControl::SetRuvexPresetInfo(const QString& name, int row, unsigned deviceNumber)
{
    return status() && status()->SetCloudPreset(name.toStdString(), row, deviceNumber);
}

} // namespace VexaPlayWindow
