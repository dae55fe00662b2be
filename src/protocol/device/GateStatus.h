#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

/** A named text of a gate. */
struct GateValue : IInboundData
{
    std::string name;
    std::string value;

protected:
    void fields(Fields& f) override;
};

LEAF(GateDeviceS, "gateDeviceS", GateValue)
LEAF(GateRayS, "gateRayS", GateValue)
LEAF(GateAllS, "gateAllS", GateValue)
LEAF(GateHostNumberS, "gateHostNumberS", GateValue)

/** One defence entry. */
struct DefenceS : IInboundData
{
    MESSAGE(DefenceS, "defenceS")

    std::int32_t index = 0;
    std::string ip;
    std::int32_t type = 0;
};

/** One door-safe entry. */
struct DoorSafeS : IInboundData
{
    MESSAGE(DoorSafeS, "doorSafeS")

    std::int32_t index = 0;
    std::int32_t online = 0;
    std::int32_t desmantel = 0;
};

/** One event entry. */
struct EventS : IInboundData
{
    MESSAGE(EventS, "eventS")

    std::int32_t index = 0;
    std::int32_t caseIn = 0;
};

/** One alarm input. */
struct AlarmInputS : IInboundData
{
    MESSAGE(AlarmInputS, "alarmInputS")

    std::int32_t index = 0;
    std::int32_t setUpStatus = 0;
    std::int32_t alarmIn = 0;
};

/** One alarm output. */
struct AlarmOutputS : IInboundData
{
    MESSAGE(AlarmOutputS, "alarmOutputS")

    std::int32_t index = 0;
    std::int32_t AlarmOutStatus = 0;
};

/** One card reader. */
struct CardReaderS : IInboundData
{
    MESSAGE(CardReaderS, "cardReaderS")

    std::int32_t index = 0;
    std::int32_t cardNum = 0;
    std::int32_t onlineStatus = 0;
    std::int32_t antiDismantleStatus = 0;
    std::int32_t verifyMode = 0;
    std::int32_t netReaderOnlineStatus = 0;
};

/** A named numeric host value. */
struct HostS : IInboundData
{
    MESSAGE(HostS, "hostS")

    std::string name;
    std::int32_t value = 0;
};

/** One door. */
struct DoorS : IInboundData
{
    MESSAGE(DoorS, "doorS")

    std::int32_t index = 0;
    std::int32_t doorStatus = 0;
    std::int32_t lockStauts = 0;
    std::int32_t magnetic = 0;
};

/** The status report of an access-control or gate host. */
struct DeviceStatusResponse : IInboundData
{
    MESSAGE(DeviceStatusResponse, "deviceStatusResponse")

    std::vector<DoorS> doorState;
    std::vector<HostS> hostState;
    std::vector<CardReaderS> cardReaderState;
    std::vector<AlarmOutputS> alarmOutputState;
    std::vector<AlarmInputS> alarmInputState;
    std::vector<EventS> eventState;
    std::vector<DoorSafeS> doorSafeState;
    std::vector<DefenceS> defenceState;
    std::vector<GateHostNumberS> gateHostNumberState;
    std::vector<GateAllS> gateAllState;
    std::vector<GateRayS> gateRayState;
    std::vector<GateDeviceS> gateDeviceState;
    std::vector<std::string> supportStatus;
};

} // namespace protocol
