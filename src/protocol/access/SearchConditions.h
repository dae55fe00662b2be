#pragma once

#include "protocol/access/Person.h"
#include "protocol/access/Search.h"
#include "protocol/framework/Leaves.h"

namespace protocol
{

/** The number of a card. */
struct CardNoInfo : IInboundData
{
    MESSAGE(CardNoInfo, "CardNo")

    std::string cardNo;
};

/** Asks for persons by their numbers. */
struct UserInfoSearchCond : SearchRequest
{
    MESSAGE(UserInfoSearchCond, "UserInfoSearchCond")

    std::vector<EmployeeNo> EmployeeNoList;
};

LEAF(EmployeeNoInfo, "EmployeeNo", EmployeeNo)

/** Asks for cards by their numbers or holders. */
struct CardInfoSearchCond : SearchRequest
{
    MESSAGE(CardInfoSearchCond, "CardInfoSearchCond")

    std::vector<EmployeeNoInfo> EmployeeNoList;
    std::vector<CardNoInfo> CardNoList;
};

/** Asks for the faces of a library. */
struct SearchFaceByPer : IInboundData
{
    MESSAGE(SearchFaceByPer, "SearchFaceByPer")

    std::int32_t searchResultPosition = 0;
    std::int32_t maxResults = 0;
    std::string faceLibType;
    std::string FDID;
    std::string FPID;
    bool EnabledGDPR = false;

    /** The condition as JSON text with line breaks; empty when there is no memory for it. */
    std::string ToJsonString() const;
};

} // namespace protocol
