#pragma once

#include "protocol/access/Leaves.h"
#include "protocol/access/Person.h"
#include "protocol/access/Search.h"

namespace protocol
{

/** A card, with its holder and the rights at the doors of a device. */
struct AcsCardCfg : IInboundData
{
    MESSAGE(AcsCardCfg, "AcsCardCfg")

    std::string cardNo;
    bool cardValid = false;
    std::int32_t cardType = 0;
    bool leaderCard = false;
    std::int32_t userType = 0;
    ValidRange Valid;
    std::string belongGroup;
    std::string password;
    std::string doorRight;
    std::vector<Right> RightPlan;
    std::int32_t maxOpenDoorTime = 0;
    std::int32_t openDoorTime = 0;
    std::int32_t roomNumber = 0;
    std::int32_t floorNumber = 0;
    std::string name;
    std::int32_t employeeNo = 0;
    std::int32_t departmentNo = 0;
    std::int32_t schedulePlanNo = 0;
    std::int32_t schedulePlanType = 0;
    bool checkUser = false;
    std::string simNum;
};

/** A card and the person who holds it. */
struct CardInfoCfg : IInboundData
{
    MESSAGE(CardInfoCfg, "Card")

    std::string employeeNo;
    std::string cardNo;
    std::string cardType;
    std::string leaderCard;
};

/** One page of found cards. */
struct CardInfoSearch : SearchResult
{
    MESSAGE(CardInfoSearch, "CardInfoSearch")

    std::vector<CardInfoCfg> CardInfo;
};

/** Asks for the cards of persons, or for ranges of card numbers. */
struct CommonCardInfoSearchCond : IInboundData
{
    MESSAGE(CommonCardInfoSearchCond, "CommonCardInfoSearchCond")

    std::vector<EmployeeNo> EmployeeNoList;
    std::vector<CardNo> CardNoList;
};

} // namespace protocol
