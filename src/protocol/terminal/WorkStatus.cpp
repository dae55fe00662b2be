#include "WorkStatus.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void CaseSensor::fields(Fields& f)
{
    f("triggerHostBuzzer", triggerHostBuzzer)("triggerCardReaderBuzzer", triggerCardReaderBuzzer);
    f("triggerAlarmOut", triggerAlarmOut)("triggerDoorOpen", triggerDoorOpen);
    f("triggerDoorClose", triggerDoorClose)("triggerAlarmOutClose", triggerAlarmOutClose);
    f("triggerAlarmInSetup", triggerAlarmInSetup)("triggerAlarmInClose", triggerAlarmInClose);
}

void AcsWorkStatusCap::fields(Fields& f)
{
    f("doorLogicalStatus", doorLogicalStatus)("doorStatus", doorStatus)("magneticStatus", magneticStatus);
    f("relayStatus", relayStatus)("caseSensorStatus", caseSensorStatus)("BatteryVoltage", BatteryVoltage);
    f("BatteryLowVoltage", BatteryLowVoltage)("PowerSupplyStatus", PowerSupplyStatus);
    f("multiDoorInterlockStatus", multiDoorInterlockStatus)("antiSneakStatus", antiSneakStatus);
    f("hostAntiDismantleStatus", hostAntiDismantleStatus)("indicatorLightStatus", indicatorLightStatus);
    f("cardReaderOnlineStatus", cardReaderOnlineStatus)("netReaderOnlineStatus", netReaderOnlineStatus);
    f("cardReaderAntiDismantleStatus", cardReaderAntiDismantleStatus);
    f("cardReaderVerifyMode", cardReaderVerifyMode)("setupAlarmStatus", setupAlarmStatus);
    f("alarmInStatus", alarmInStatus)("alarmOutStatus", alarmOutStatus)("cardNum", cardNum);
    f("fireAlarmStatus", fireAlarmStatus)("batteryChargeStatus", batteryChargeStatus);
    f("masterChannelControllerStatus", masterChannelControllerStatus);
    f("slaveChannelControllerStatus", slaveChannelControllerStatus);
    f("antiSneakServerStatus", antiSneakServerStatus)("whiteFaceNum", whiteFaceNum);
    f("blackFaceNum", blackFaceNum);
}

} // namespace protocol
