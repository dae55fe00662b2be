#include "Card.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void AcsCardCfg::fields(Fields& f)
{
    f("cardNo", cardNo)("cardValid", cardValid)("cardType", cardType)("leaderCard", leaderCard);
    f("userType", userType)("Valid", Valid)("belongGroup", belongGroup)("password", password);
    f("doorRight", doorRight)("RightPlan", RightPlan)("maxOpenDoorTime", maxOpenDoorTime);
    f("openDoorTime", openDoorTime)("roomNumber", roomNumber)("floorNumber", floorNumber)("name", name);
    f("employeeNo", employeeNo)("departmentNo", departmentNo)("schedulePlanNo", schedulePlanNo);
    f("schedulePlanType", schedulePlanType)("checkUser", checkUser)("simNum", simNum);
}

void CardInfoCfg::fields(Fields& f)
{
    f("employeeNo", employeeNo)("cardNo", cardNo)("cardType", cardType)("leaderCard", leaderCard);
}

void CardInfoSearch::fields(Fields& f)
{
    SearchResult::fields(f);
    f("CardInfo", CardInfo);
}

void CommonCardInfoSearchCond::fields(Fields& f)
{
    f("EmployeeNoList", EmployeeNoList)("CardNoList", CardNoList);
}

} // namespace protocol
