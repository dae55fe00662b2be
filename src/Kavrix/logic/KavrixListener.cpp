/*
 * Filters the client's alarms down to those that the settings ask for. While listening is on, the
 * relay's signal brings each alarm as an untyped pointer, which is copied into a local record
 * before it is judged. The event code and the category of the first vehicle are then held against
 * the flags that SetAlarmType derived.
 */
#include "KavrixListener.h"

#include "TrafficSetupParam.h"

#include <Keel/Singleton.h>

namespace Kavrix
{

void KavrixListener::StartListen(bool start)
{
    // Connecting twice would deliver each alarm twice, so repeating the present state does
    // nothing.
    if (start == connected) return;
    connected = start;
    auto& relay = Keel::CSingleton<ostrel::AlarmTransfer>::Instance();
    if (start)
        connect(&relay, &ostrel::AlarmTransfer::signalAlarmEventInfo, this,
                &KavrixListener::OnClientAlarmEvent);
    else
        disconnect(&relay, &ostrel::AlarmTransfer::signalAlarmEventInfo, this,
                   &KavrixListener::OnClientAlarmEvent);
}

void KavrixListener::SetAlarmType(int alarmType)
{
    // ListEvidenceAndIncidents sets the first two flags and clears the third; ListRoadTraffic sets
    // the third alone.
    illegalEvidenceAccepted = alarmType == ListIllegalEvidence || alarmType == ListEvidenceAndIncidents;
    trafficIncidentAccepted = alarmType == ListTrafficIncidents || alarmType == ListEvidenceAndIncidents;
    roadTrafficAccepted = alarmType == ListRoadTraffic;
}

void KavrixListener::OnClientAlarmEvent(void* pAlarm)
{
    if (!pAlarm) return;
    ostrel::IntelAlarmEventInfo info;
    static_cast<ostrel::IAlarmObject*>(pAlarm)->CopyTo(info);
    const auto& vehicles = info.intelAlarm.IntelAlarmVehicleInfoList;
    if (!vehicles.empty() && isWanted(info.eventCode, vehicles.front().AlarmType))
        emit signalNewAlarmComing(info);
}

bool KavrixListener::isWanted(int eventCode, int category) const
{
    if (eventCode == 100501 || eventCode == 100502) return roadTrafficAccepted;
    if (eventCode < 100401 || eventCode > 100420) return false;
    // A category blocks an alarm only if it is one of these two and switched off. With
    // ListIllegalEvidence, event 100405 passes with category 2 and is refused with category 3.
    return (category != TrafficIncident || trafficIncidentAccepted) &&
           (category != IllegalEvidence || illegalEvidenceAccepted);
}

} // namespace Kavrix
