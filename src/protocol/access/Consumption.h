#pragma once

#include "protocol/access/Person.h"
#include "protocol/access/Search.h"

namespace protocol
{

/** A card that a person pays with. */
struct ConsumeCardInfo : IInboundData
{
    MESSAGE(ConsumeCardInfo, "CardInfo")

    std::string cardNo;
    std::string cardType;
};

/** The cards of a person. */
struct CardInfoList : IInboundData
{
    MESSAGE(CardInfoList, "CardInfoList")

    std::vector<ConsumeCardInfo> CardInfo;
};

/** A face that a person pays with. */
struct ConsumeFaceInfo : IInboundData
{
    MESSAGE(ConsumeFaceInfo, "FaceInfo")

    std::int32_t FDID = 0;
    std::int32_t faceID = 0;
    std::string modelData;
    std::string faceName;
    std::string facePicURL;
    std::string faceData;
    std::int32_t facePicSize = 0;
};

/** The faces of a person. */
struct FaceInfoList : IInboundData
{
    MESSAGE(FaceInfoList, "FaceInfoList")

    std::vector<ConsumeFaceInfo> FaceInfo;
};

/** A person who pays by card or face. */
struct UserInfoConsumeCfg : IInboundData
{
    MESSAGE(UserInfoConsumeCfg, "UserInfoConsumeCfg")

    std::string employeeNo;
    std::string name;
    std::string userType;
    ValidRange Valid;
    std::string password;
    std::string doorRight;
    std::vector<Right> RightPlan;
    bool localUIRight = false;
    std::string userVerifyMode;
    protocol::CardInfoList CardInfoList;
    protocol::FaceInfoList FaceInfoList;
};

/** One page of found persons. */
struct UserInfoConsumeSearch : SearchResult
{
    MESSAGE(UserInfoConsumeSearch, "UserInfoConsumeSearch")

    std::vector<UserInfoConsumeCfg> UserInfo;
};

} // namespace protocol
