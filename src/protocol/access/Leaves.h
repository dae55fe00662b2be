#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

// Settings that persons, doors, readers and terminals have in common.

LEAF(DoorNoCap, "doorNo", RangeLeaf)
LEAF(EmployeeNoCap, "employeeNo", RangeLeaf)
LEAF(Enabled, "enabled", OptionLeaf)
LEAF(FaceQuality, "faceQuality", RangeLeaf)
LEAF(Status, "status", OptionLeaf)

} // namespace protocol
