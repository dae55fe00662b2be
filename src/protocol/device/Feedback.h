#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** One attached file of a feedback report. Its name begins with a blank on the wire. */
struct WQXAttachmentInfo : IInboundData
{
    MESSAGE(WQXAttachmentInfo, " WQXAttachmentInfo")

    std::string FilePath;
    std::string FileSuffix;
    std::int32_t FileSize = 0;
};

/** The feedback report. */
struct WQXFeedbackInfo : IInboundData
{
    MESSAGE(WQXFeedbackInfo, "WQXFeedbackInfo")

    std::string Title;
    std::string ClientVersion;
    std::string QuestionType;
    std::string QuestionDes;
    std::vector<WQXAttachmentInfo> AttachmentInfoList;
    std::string DevInfo;
    std::string EmailAddr;
};

/** The answer to a feedback report. */
struct WQXFeedbackInfoResponseData : IReturnData
{
    MESSAGE_FIELDS(WQXFeedbackInfoResponseData)

    std::int32_t ErrorCode = 0;
    std::string ErrorMsg;
};

} // namespace protocol
