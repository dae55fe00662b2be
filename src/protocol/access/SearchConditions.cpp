#include "SearchConditions.h"

#include "protocol/framework/Fields.h"
#include "protocol/framework/JsonTree.h"

namespace protocol
{

void CardNoInfo::fields(Fields& f) { f("cardNo", cardNo); }

void UserInfoSearchCond::fields(Fields& f)
{
    SearchRequest::fields(f);
    f("EmployeeNoList", EmployeeNoList);
}

void CardInfoSearchCond::fields(Fields& f)
{
    SearchRequest::fields(f);
    f("EmployeeNoList", EmployeeNoList)("CardNoList", CardNoList);
}

void SearchFaceByPer::fields(Fields& f)
{
    f("searchResultPosition", searchResultPosition)("maxResults", maxResults)("faceLibType", faceLibType);
    f("FDID", FDID)("FPID", FPID)("EnabledGDPR", EnabledGDPR, Unrecorded);
}

std::string SearchFaceByPer::ToJsonString() const { return JsonText(JsonTree(Build()).get()); }

} // namespace protocol
