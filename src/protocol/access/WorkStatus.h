#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** The state of the doors, readers, alarms and batteries of a device. */
struct AcsWorkStatus : IInboundData
{
    MESSAGE(AcsWorkStatus, "AcsWorkStatus")

    std::vector<std::int32_t> doorLockStatus;
    std::vector<std::int32_t> doorStatus;
    std::vector<std::int32_t> magneticStatus;
    std::vector<std::int32_t> caseStatus;
    bool batteryVoltage = false;
    bool batteryLowVoltage = false;
    std::string powerSupplyStatus;
    std::string multiDoorInterlockStatus;
    std::string antiSneakStatus;
    std::string hostAntiDismantleStatus;
    std::string indicatorLightStatus;
    std::vector<std::int32_t> cardReaderOnlineStatus;
    std::vector<std::int32_t> cardReaderAntiDismantleStatus;
    std::vector<std::int32_t> cardReaderVerifyMode;
    std::vector<std::int32_t> setupAlarmStatus;
    std::vector<std::int32_t> alarmInStatus;
    std::vector<std::int32_t> alarmOutStatus;
    std::int32_t cardNum = 0;
    std::string fireAlarmStatus;
    std::string batteryChargeStatus;
    std::string masterChannelControllerStatus;
    std::string slaveChannelControllerStatus;
    std::string antiSneakServerStatus;
};

} // namespace protocol
