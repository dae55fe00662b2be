#include "Intercom.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void CallParty::fields(Fields& f)
{
    f("periodNumber", periodNumber)("buildingNumber", buildingNumber)("unitNumber", unitNumber);
    f("floorNumber", floorNumber)("roomNumber", roomNumber)("devIndex", devIndex)("unitType", unitType);
}

void CallSignal::fields(Fields& f)
{
    f("cmdType", cmdType)("src", src)("target", target)("sessionId", sessionId);
    f("sessionStringID", sessionStringID);
}

void SendCardCap::fields(Fields& f) { f("enable", enable); }

void CommonIntercomAbility::fields(Fields& f) { f("SendCardCap", SendCardCap); }

} // namespace protocol
