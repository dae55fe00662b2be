#include "Intercom.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void RoomNo::fields(Fields& f)
{
    f("period", period)("buildingNo", buildingNo)("unitNo", unitNo)("floorNo", floorNo)("roomNo", roomNo);
}

void IntercomControl::fields(Fields& f)
{
    f("controlMode", controlMode)("cmdType", cmdType)("sessionID", sessionID)("roomNo", roomNo);
}

void IntercomStatusRsp::fields(Fields& f) { f("armStatus", armStatus); }

void IntercomStatusRspData::fields(Fields& f) { f("IntercomStatusRsp", IntercomStatusRsp); }

} // namespace protocol
