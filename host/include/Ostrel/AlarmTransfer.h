#pragma once

#include "protocol/alarm/IntelAlarm.h"

#include <Vexacore/Records.h>

#include <QObject>

namespace ostrel
{

/** One intelligent alarm as the client relays it. Texts are UTF-8. */
struct IntelAlarmEventInfo
{
    std::string alarmId;
    std::string deviceName;
    /** The code of the camera's element. */
    std::string cameraCode;
    std::int32_t eventCode = 0;
    std::int32_t eventType = 0;
    /** Seconds since 1970. */
    std::int64_t alarmTime = 0;
    std::string areaName;
    std::vector<std::string> areaPath;
    std::string sourceName;
    std::vector<std::string> linkedCameras;
    protocol::IntelAlarmInfoStruct intelAlarm;
    protocol::ZeltoAlarmInfo openPlatform;
};

/** The object behind an alarm signal. It lives until every receiver's slot has run. */
class IAlarmObject
{
public:
    virtual ~IAlarmObject() = default;
    virtual void CopyTo(IntelAlarmEventInfo& info) const = 0;
};

/** Relays the client's alarms to the panels. Reached through Keel::CSingleton. */
class AlarmTransfer : public QObject
{
    Q_OBJECT
signals:
    /** Emitted on the GUI thread; the argument is an IAlarmObject*. */
    void signalAlarmEventInfo(void* alarm);
    /** An alarm of the camera with this code has begun or ended. Emitted on the GUI thread, and taken by play windows as
     *  it is. */
    void signalAlarmState(const vexacore::StrGUID& cameraCode, const std::string& alarmId,
                          vexacore::Alarm::AlarmType type, bool begins, const QString& name);
};

} // namespace ostrel
