#include "Elevator.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void RelayAssignment::fields(Fields& f) { f("distractControlNo", distractControlNo)("relayNo", relayNo); }

void LadderControlRelay::fields(Fields& f)
{
    f("CallLadder", CallLadder)("KeyControl", KeyControl)("AutoKey", AutoKey);
    f("nonStopFloorEnabled", nonStopFloorEnabled);
}

void FloorRes::fields(Fields& f)
{
    f("floorNum", floorNum)("distractControllerNum", distractControllerNum)("relayNum", relayNum);
    f("isThroughDoorElevator", isThroughDoorElevator);
}

} // namespace protocol
