#include "Feedback.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void WQXAttachmentInfo::fields(Fields& f)
{
    f("FilePath", FilePath)("FileSuffix", FileSuffix)("FileSize", FileSize);
}

void WQXFeedbackInfo::fields(Fields& f)
{
    f("Title", Title)("ClientVersion", ClientVersion)("QuestionType", QuestionType);
    f("QuestionDes", QuestionDes)("AttachmentInfoList", AttachmentInfoList)("DevInfo", DevInfo);
    f("EmailAddr", EmailAddr);
}

void WQXFeedbackInfoResponseData::fields(Fields& f) { f("ErrorCode", ErrorCode)("ErrorMsg", ErrorMsg); }

} // namespace protocol
