#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** A call of the device SDK that is to be passed through, with its input as Base64 text. */
struct SdkPassThrough : IInboundData
{
    MESSAGE(SdkPassThrough, "sdkPassThrough")

    std::string func;
    std::int32_t commandType = 0;
    std::int32_t channelNo = 0;
    std::string inBufferBase64;
};

/** The output of a passed-through call as Base64 text. */
struct SdkPassThroughResponse : IReturnData
{
    MESSAGE_FIELDS(SdkPassThroughResponse)

    std::string outBufferBase64;
};

/** The reply to a passed-through call. */
struct SdkPassThroughResponseData : IReturnData
{
    MESSAGE_FIELDS(SdkPassThroughResponseData)

    SdkPassThroughResponse sdkPassThroughResponse;
};

} // namespace protocol
