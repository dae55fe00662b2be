#pragma once

#include "protocol/access/Leaves.h"

namespace protocol
{

LEAF(SwipeIntervalTimeout, "swipeIntervalTimeout", RangeLeaf)

/** What a device accepts for doors that open only to several cards. */
struct MultiCard : IInboundData
{
    MESSAGE(MultiCard, "MultiCard")

    SwipeIntervalTimeout swipeIntervalTimeout;
    std::string remoteOpenDoor;
    std::string maxMultiCardGroupNum;
    std::string maxGroupCombinationNum;
    std::string offlineVerifyMode;
    std::string maxGroupMember;
};

/** How finely a date and time can be set. */
struct DateTimeAccuracy : IInboundData
{
    MESSAGE(DateTimeAccuracy, "TimeAccuracy")

    std::string year;
    std::string month;
    std::string day;
    std::string hour;
    std::string minute;
    std::string second;
};

/** How the validity of a group can be set. */
struct ValidCfg : IInboundData
{
    MESSAGE(ValidCfg, "ValidCfg")

    DateTimeAccuracy TimeAccuracy;
    TimeType timeType;
};

LEAF(GroupName, "groupName", RangeLeaf)

/** What a device accepts for a group of persons. */
struct PersonGroup : IInboundData
{
    MESSAGE(PersonGroup, "Group")

    protocol::ValidCfg ValidCfg;
    GroupName groupName;
};

} // namespace protocol
