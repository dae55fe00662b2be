#include "GateStatus.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void GateValue::fields(Fields& f) { f("name", name)("value", value); }

void DefenceS::fields(Fields& f) { f("index", index)("ip", ip)("type", type); }

void DoorSafeS::fields(Fields& f) { f("index", index)("online", online)("desmantel", desmantel); }

void EventS::fields(Fields& f) { f("index", index)("caseIn", caseIn); }

void AlarmInputS::fields(Fields& f) { f("index", index)("setUpStatus", setUpStatus)("alarmIn", alarmIn); }

void AlarmOutputS::fields(Fields& f) { f("index", index)("AlarmOutStatus", AlarmOutStatus); }

void CardReaderS::fields(Fields& f)
{
    f("index", index)("cardNum", cardNum)("onlineStatus", onlineStatus);
    f("antiDismantleStatus", antiDismantleStatus)("verifyMode", verifyMode);
    f("netReaderOnlineStatus", netReaderOnlineStatus);
}

void HostS::fields(Fields& f) { f("name", name)("value", value); }

void DoorS::fields(Fields& f)
{
    f("index", index)("doorStatus", doorStatus)("lockStauts", lockStauts)("magnetic", magnetic);
}

void DeviceStatusResponse::fields(Fields& f)
{
    f("doorState", doorState, Unrecorded)("hostState", hostState, Unrecorded);
    f("cardReaderState", cardReaderState, Unrecorded)("alarmOutputState", alarmOutputState, Unrecorded);
    f("alarmInputState", alarmInputState, Unrecorded)("eventState", eventState, Unrecorded);
    f("doorSafeState", doorSafeState, Unrecorded)("defenceState", defenceState, Unrecorded);
    f("gateHostNumberState", gateHostNumberState, Unrecorded)("gateAllState", gateAllState, Unrecorded);
    f("gateRayState", gateRayState, Unrecorded)("gateDeviceState", gateDeviceState, Unrecorded);
    f("supportStatus", supportStatus);
}

} // namespace protocol
