#include "Progress.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ProgressD::fields(Fields& f)
{
    f("notifyIndex", notifyIndex)("guid", guid)("name", name)("taskType", taskType);
    f("updateType", updateType)("progress", progress)("fileSize", fileSize)("filePath", filePath);
    f("firstErrorCode", firstErrorCode)("secondErrorCode", secondErrorCode)("component", component);
}

void ShowDownloadProgressRequestData::fields(Fields& f)
{
    f("progressDList", progressDList)("WaitDownloadNum", WaitDownloadNum);
}

void Operation::fields(Fields& f) { f("guid", guid)("operationType", operationType); }

void OperateDownloadRequestData::fields(Fields& f)
{
    f("component", component)("operationList", operationList);
}

} // namespace protocol
