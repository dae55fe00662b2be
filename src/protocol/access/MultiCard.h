#pragma once

#include "protocol/platform/AuthGroup.h"

namespace protocol
{

/** Doors that open only to several cards one after the other. */
struct MultiCardCfg : IInboundData
{
    MESSAGE(MultiCardCfg, "MultiCardCfg")

    bool enable = false;
    std::int32_t swipeIntervalTimeout = 0;
    std::vector<AuthGroupCfg> GroupCfgList;
};

/** A group of persons who open such a door together. */
struct MultiAuthGroupCfg : IInboundData
{
    MESSAGE(MultiAuthGroupCfg, "GroupCfg")

    bool enable = false;
    protocol::ValidPeriodCfg ValidPeriodCfg;
    std::string groupName;
};

} // namespace protocol
