#pragma once

#include "protocol/alarm/Vehicle.h"

namespace protocol
{

/** The alarm message of an open-platform analysis. */
struct ZeltoAlarmInfo : IInboundData
{
    MESSAGE(ZeltoAlarmInfo, "ZeltoAlarmInfo")
};

/** Everything that one intelligent alarm reports. */
struct IntelAlarmInfoStruct : IInboundData
{
    MESSAGE(IntelAlarmInfoStruct, "IntelAlarmInfoStruct")

    std::vector<IntelAlarmVehicleInfo> IntelAlarmVehicleInfoList;
};

} // namespace protocol
