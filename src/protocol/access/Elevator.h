#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

/** The relay that does one job of an elevator. */
struct RelayAssignment : IInboundData
{
    std::int32_t distractControlNo = 0;
    std::int32_t relayNo = 0;

protected:
    void fields(Fields& f) override;
};

LEAF(CallLadder, "CallLadder", RelayAssignment)
LEAF(KeyControl, "KeyControl", RelayAssignment)
LEAF(AutoKey, "AutoKey", RelayAssignment)

/** The relays of an elevator. */
struct LadderControlRelay : IInboundData
{
    MESSAGE(LadderControlRelay, "LadderControlRelay")

    protocol::CallLadder CallLadder;
    protocol::KeyControl KeyControl;
    protocol::AutoKey AutoKey;
    bool nonStopFloorEnabled = false;
};

/** How many floors and relays an elevator has. */
struct FloorRes : IInboundData
{
    MESSAGE(FloorRes, "FloorRes")

    std::int32_t floorNum = 0;
    std::int32_t distractControllerNum = 0;
    std::int32_t relayNum = 0;
    bool isThroughDoorElevator = false;
};

} // namespace protocol
