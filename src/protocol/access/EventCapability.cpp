#include "EventCapability.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void AcsEventCondCap::fields(Fields& f)
{
    f("searchID", searchID)("searchResultPosition", searchResultPosition)("maxResults", maxResults);
    f("startTime", startTime)("endTime", endTime)("cardNo", cardNo)("name", name)("picEnable", picEnable);
    f("beginSerialNo", beginSerialNo)("endSerialNo", endSerialNo)("employeeNoString", employeeNoString);
}

void AcsEvent::fields(Fields& f) { f("AcsEventCond", AcsEventCond); }

void AcsEventData::fields(Fields& f) { f("AcsEvent", AcsEvent); }

} // namespace protocol
