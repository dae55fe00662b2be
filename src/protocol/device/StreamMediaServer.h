#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Request to add a stream media server. */
struct SmsAddInfo : IInboundData
{
    MESSAGE(SmsAddInfo, "smsAddInfo")

    std::string alias;
    std::vector<std::string> ipList;
    std::int32_t port = 0;
};

/** Result of one server in an operation. */
struct SmsResult : IReturnData
{
    MESSAGE_FIELDS(SmsResult)

    std::string alias;
    std::string guid;
    std::string code;
};

/** The reply with the list of per-server results. */
struct SmsResultListData : IReturnData
{
    MESSAGE_FIELDS(SmsResultListData)

    std::vector<SmsResult> smsResultList;
};

/** One stream media server. */
struct SmsResponse : IReturnData
{
    MESSAGE_FIELDS(SmsResponse)

    std::string guid;
    std::string alias;
    std::string ip;
    std::int32_t port = 0;
};

/** The reply with the list of servers. */
struct SmsResponseListData : IReturnData
{
    MESSAGE_FIELDS(SmsResponseListData)

    std::vector<SmsResponse> smsResponseList;
};

/** Request naming servers by guid. */
struct SmsGuidList : IInboundData
{
    MESSAGE(SmsGuidList, "smsGuidList")

    std::vector<std::string> guidList;

    bool Validate(std::string& error) const override;
};

/** Request to modify a server. */
struct SmsModificationReq : IInboundData
{
    MESSAGE(SmsModificationReq, "smsModificationReq")

    std::string alias;
    std::string ip;
    std::int32_t port = 0;

    bool Validate(std::string& error) const override;
};

/** The reply with one server. */
struct SmsResponseData : IReturnData
{
    MESSAGE_FIELDS(SmsResponseData)

    SmsResponse smsResponse;
};

} // namespace protocol
