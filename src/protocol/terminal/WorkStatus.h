#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

/** What the case sensor of a device can trigger. */
struct CaseSensor : IInboundData
{
    MESSAGE(CaseSensor, "CaseSensor")

    std::string triggerHostBuzzer;
    std::string triggerCardReaderBuzzer;
    std::string triggerAlarmOut;
    std::string triggerDoorOpen;
    std::string triggerDoorClose;
    std::string triggerAlarmOutClose;
    std::string triggerAlarmInSetup;
    std::string triggerAlarmInClose;
};

LEAF(DoorStatusCap, "doorStatus", OptionLeaf)
LEAF(CardReaderVerifyMode, "cardReaderVerifyMode", OptionLeaf)
LEAF(FireAlarmStatus, "fireAlarmStatus", OptionLeaf)
LEAF(BatteryChargeStatus, "batteryChargeStatus", OptionLeaf)
LEAF(AntiSneakServerStatus, "antiSneakServerStatus", OptionLeaf)

/** What a device can tell about its state. */
struct AcsWorkStatusCap : IInboundData
{
    MESSAGE(AcsWorkStatusCap, "AcsWorkStatus")

    std::string doorLogicalStatus;
    DoorStatusCap doorStatus;
    std::string magneticStatus;
    std::string relayStatus;
    std::string caseSensorStatus;
    std::string BatteryVoltage;
    std::string BatteryLowVoltage;
    std::string PowerSupplyStatus;
    std::string multiDoorInterlockStatus;
    std::string antiSneakStatus;
    std::string hostAntiDismantleStatus;
    std::string indicatorLightStatus;
    std::string cardReaderOnlineStatus;
    std::string netReaderOnlineStatus;
    std::string cardReaderAntiDismantleStatus;
    CardReaderVerifyMode cardReaderVerifyMode;
    std::string setupAlarmStatus;
    std::string alarmInStatus;
    std::string alarmOutStatus;
    std::string cardNum;
    FireAlarmStatus fireAlarmStatus;
    BatteryChargeStatus batteryChargeStatus;
    std::string masterChannelControllerStatus;
    std::string slaveChannelControllerStatus;
    AntiSneakServerStatus antiSneakServerStatus;
    std::string whiteFaceNum;
    std::string blackFaceNum;
};

} // namespace protocol
