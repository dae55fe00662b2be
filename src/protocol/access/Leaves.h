#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

// Settings that persons, doors, readers and terminals have in common.

LEAF(BeginTime, "beginTime", AttributeRangeLeaf)
LEAF(CardNo, "cardNo", RangeLeaf)
LEAF(CardType, "cardType", OptionLeaf)
LEAF(DoorNoCap, "doorNo", RangeLeaf)
LEAF(EmployeeNoCap, "employeeNo", RangeLeaf)
LEAF(Enable, "enable", OptionLeaf)
LEAF(EnableCardReader, "enableCardReader", RangeLeaf)
LEAF(Enabled, "enabled", OptionLeaf)
LEAF(EndTime, "endTime", AttributeRangeLeaf)
LEAF(FaceQuality, "faceQuality", RangeLeaf)
LEAF(MaxResults, "maxResults", AttributeRangeLeaf)
LEAF(NameRange, "name", RangeLeaf)
LEAF(PicQuality, "picQuality", OptionLeaf)
LEAF(PictureNum, "pictureNum", RangeLeaf)
LEAF(Status, "status", OptionLeaf)
LEAF(TimeType, "timeType", AttributeOptionLeaf)

} // namespace protocol
