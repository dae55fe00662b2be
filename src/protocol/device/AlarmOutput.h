#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** One alarm output of a device. */
struct AlarmOutputParam : IReturnData
{
    MESSAGE_FIELDS(AlarmOutputParam)

    std::int32_t id = 0;
    std::string guid;
    std::string name;
    bool state = false;
    std::string deviceGuid;
    std::string deviceIp;
};

/** The alarm outputs of a device. */
struct AlarmOutputInfo : IReturnData
{
    MESSAGE_FIELDS(AlarmOutputInfo)

    std::vector<AlarmOutputParam> alarmOutputParamList;
};

/** The alarm-output reply. */
struct AlarmOutputInfoData : IReturnData
{
    MESSAGE_FIELDS(AlarmOutputInfoData)

    AlarmOutputInfo alarmOutputInfo;
};

/** The request that switches one alarm output. */
struct AlarmOutputControl : IInboundData
{
    MESSAGE(AlarmOutputControl, "alarmOutputControl")

    bool enable = false;
    std::int32_t alarmOutPort = 0;

    bool Validate(std::string& error) const override;
};

} // namespace protocol
