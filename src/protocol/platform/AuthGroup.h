#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** From when to when something is valid. */
struct ValidPeriodCfg : IInboundData
{
    MESSAGE(ValidPeriodCfg, "ValidPeriodCfg")

    bool enable = false;
    std::string beginTime;
    std::string endTime;
};

/** One group of persons that takes part in an authentication group. */
struct GroupCombination : IInboundData
{
    MESSAGE(GroupCombination, "GroupCombination")

    bool enable = false;
    std::int32_t memberNum = 0;
    std::int32_t sequenceNo = 0;
    std::int32_t groupNo = 0;
};

/** A door opens only when enough members of these groups present their cards. */
struct AuthGroupCfg : IInboundData
{
    MESSAGE(AuthGroupCfg, "GroupCfg")

    std::int32_t id = 0;
    bool enable = false;
    bool enableOfflineVerifyMode = false;
    std::int32_t templateNo = 0;
    std::vector<GroupCombination> GroupCombinationList;
};

} // namespace protocol
