#include "WorkStatus.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void AcsWorkStatus::fields(Fields& f)
{
    f("doorLockStatus", doorLockStatus)("doorStatus", doorStatus)("magneticStatus", magneticStatus);
    f("caseStatus", caseStatus)("batteryVoltage", batteryVoltage)("batteryLowVoltage", batteryLowVoltage);
    f("powerSupplyStatus", powerSupplyStatus)("multiDoorInterlockStatus", multiDoorInterlockStatus);
    f("antiSneakStatus", antiSneakStatus)("hostAntiDismantleStatus", hostAntiDismantleStatus);
    f("indicatorLightStatus", indicatorLightStatus)("cardReaderOnlineStatus", cardReaderOnlineStatus);
    f("cardReaderAntiDismantleStatus", cardReaderAntiDismantleStatus);
    f("cardReaderVerifyMode", cardReaderVerifyMode)("setupAlarmStatus", setupAlarmStatus);
    f("alarmInStatus", alarmInStatus)("alarmOutStatus", alarmOutStatus)("cardNum", cardNum);
    f("fireAlarmStatus", fireAlarmStatus)("batteryChargeStatus", batteryChargeStatus);
    f("masterChannelControllerStatus", masterChannelControllerStatus);
    f("slaveChannelControllerStatus", slaveChannelControllerStatus);
    f("antiSneakServerStatus", antiSneakServerStatus);
}

} // namespace protocol
