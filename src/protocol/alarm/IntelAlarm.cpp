#include "IntelAlarm.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ZeltoAlarmInfo::fields(Fields&) {}

void IntelAlarmInfoStruct::fields(Fields& f) { f("IntelAlarmVehicleInfoList", IntelAlarmVehicleInfoList); }

} // namespace protocol
