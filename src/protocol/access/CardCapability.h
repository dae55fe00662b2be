#pragma once

#include "protocol/access/InterfaceLeaves.h"
#include "protocol/access/Leaves.h"

namespace protocol
{

LEAF(LeaderCardCapPer, "leaderCard", AttributeRangeLeaf)
LEAF(CardTypeCapPer, "cardType", AttributeOptionLeaf)
LEAF(SupportFunction, "supportFunction", AttributeOptionLeaf)

/** How many cards a list holds, and the range of their numbers. */
struct CardNoList : IInboundData
{
    MESSAGE(CardNoList, "CardNoList")

    std::int32_t maxSize = 0;
    CardNo cardNo;
};

/** What a device accepts for a search of cards. */
struct CardInfoSearchCondCapPer : IInboundData
{
    MESSAGE(CardInfoSearchCondCapPer, "CardInfoSearchCond")

    MaxResultsCapPer maxResults;
    EmployeeNoListCapPer EmployeeNoList;
    CardNoListCapPer CardNoList;
};

/** What a device accepts for a deletion of cards. */
struct CardInfoDelCondCapPer : IInboundData
{
    MESSAGE(CardInfoDelCondCapPer, "CardInfoDelCond")

    EmployeeNoListCapPer EmployeeNoList;
    CardNoListCapPer CardNoList;
};

/** What a device accepts for each setting of a card. */
struct CardInfoCapPer : IInboundData
{
    MESSAGE(CardInfoCapPer, "CardInfo")

    SupportFunctionCapPer supportFunction;
    CardInfoSearchCondCapPer CardInfoSearchCond;
    CardInfoDelCondCapPer CardInfoDelCond;
    CardNoCapPer cardNo;
    EmployeeNoCapPer employeeNo;
    CardTypeCapPer cardType;
    LeaderCardCapPer leaderCard;
    std::string checkCardNo;
    std::string checkEmployeeNo;
    std::string addCard;
};

} // namespace protocol
