#pragma once

#include <Keel/Singleton.h>
#include <Vexacore/Records.h>

#include <QString>
#include <QVariant>

#include <map>

namespace vexacore
{
class ICamera;
}

namespace VexaPlayWindow
{

/** An alarm and the name under which it is shown. */
struct AlarmParam
{
    vexacore::Alarm::AlarmType type = vexacore::Alarm::AlarmType(3);
    QString text;
};

/** Remembers which cameras are in alarm, so that a pane that turns to a camera needn't wait for its next alarm. GUI
 *  thread only. */
class CStreamPlayWindowAlarmListener : public Keel::CSingleton<CStreamPlayWindowAlarmListener>
{
public:
    using AlarmType = vexacore::Alarm::AlarmType;

    static bool IsIgnoredAlarmType(int type);
    static bool IsShownAlarmType(AlarmType type) { return !IsIgnoredAlarmType(type); }

    /** Alarms of one kind come and go as one: the last begin gives type and text, and any end ends them. */
    void SetAlarmState(const std::string& cameraCode, AlarmType type, bool start, const QString& text);
    /** Fills in the AlarmParams of the alarms that windows show when they open a camera; there may be none. False only
     *  without a camera. */
    bool IsCameraInAlarm(const vexacore::ICamera* camera, QVariantList& alarms) const;
    bool IsCameraInAlarmOfType(const vexacore::ICamera* camera, AlarmType type) const;

private:
    friend class Keel::CSingleton<CStreamPlayWindowAlarmListener>;
    CStreamPlayWindowAlarmListener() = default;

    using Key = std::pair<int, std::string>;
    /** By kind, then by the camera's code. */
    std::map<Key, AlarmParam> running;
};

} // namespace VexaPlayWindow

Q_DECLARE_METATYPE(VexaPlayWindow::AlarmParam)
