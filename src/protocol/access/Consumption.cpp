#include "Consumption.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ConsumeCardInfo::fields(Fields& f) { f("cardNo", cardNo)("cardType", cardType); }

void CardInfoList::fields(Fields& f) { f("CardInfo", CardInfo); }

void ConsumeFaceInfo::fields(Fields& f)
{
    f("FDID", FDID)("faceID", faceID)("modelData", modelData)("faceName", faceName);
    f("facePicURL", facePicURL)("faceData", faceData)("facePicSize", facePicSize);
}

void FaceInfoList::fields(Fields& f) { f("FaceInfo", FaceInfo); }

void UserInfoConsumeCfg::fields(Fields& f)
{
    f("employeeNo", employeeNo)("name", name)("userType", userType)("Valid", Valid)("password", password);
    f("doorRight", doorRight)("RightPlan", RightPlan)("localUIRight", localUIRight);
    f("userVerifyMode", userVerifyMode)("CardInfoList", CardInfoList)("FaceInfoList", FaceInfoList);
}

void UserInfoConsumeSearch::fields(Fields& f)
{
    SearchResult::fields(f);
    f("UserInfo", UserInfo);
}

} // namespace protocol
