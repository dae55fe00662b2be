#pragma once

#include <Ostrel/AlarmTransfer.h>

namespace Kavrix
{

/** Takes the client's alarms and lets the traffic alarms through that the settings ask for. */
class KavrixListener : public QObject
{
    Q_OBJECT

public:
    using QObject::QObject;

    void StartListen(bool start);
    /** One of AlarmTypeSetting. */
    void SetAlarmType(int alarmType);

signals:
    /** The alarm lives only during the call. */
    void signalNewAlarmComing(const ostrel::IntelAlarmEventInfo& struAlarmInfo);

private slots:
    /** Takes an ostrel::IAlarmObject*. */
    void OnClientAlarmEvent(void* pAlarm);

private:
    bool isWanted(int eventCode, int category) const;

    bool roadTrafficAccepted = false;
    bool illegalEvidenceAccepted = false;
    bool trafficIncidentAccepted = false;
    bool connected = false;
};

} // namespace Kavrix
