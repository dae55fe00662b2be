#include "CardCapability.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void CardNoList::fields(Fields& f) { f("maxSize", maxSize)("cardNo", cardNo); }

void CardInfoSearchCondCapPer::fields(Fields& f)
{
    f("maxResults", maxResults)("EmployeeNoList", EmployeeNoList)("CardNoList", CardNoList);
}

void CardInfoDelCondCapPer::fields(Fields& f)
{
    f("EmployeeNoList", EmployeeNoList)("CardNoList", CardNoList);
}

void CardInfoCapPer::fields(Fields& f)
{
    f("supportFunction", supportFunction)("CardInfoSearchCond", CardInfoSearchCond);
    f("CardInfoDelCond", CardInfoDelCond)("cardNo", cardNo)("employeeNo", employeeNo)("cardType", cardType);
    f("leaderCard", leaderCard)("checkCardNo", checkCardNo)("checkEmployeeNo", checkEmployeeNo);
    f("addCard", addCard);
}

} // namespace protocol
