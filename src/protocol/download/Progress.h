#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** The progress entry of one download task. */
struct ProgressD : ILPCData
{
    MESSAGE_FIELDS(ProgressD)

    std::int32_t notifyIndex = 0;
    std::string guid;
    std::string name;
    std::string taskType;
    std::string updateType;
    std::int32_t progress = 0;
    std::string filePath;
    std::int64_t fileSize = 0;
    std::int32_t firstErrorCode = 0;
    std::int32_t secondErrorCode = 0;
    std::string component;
};

/** The download-progress report. */
struct ShowDownloadProgressRequestData : ILPCData
{
    MESSAGE(ShowDownloadProgressRequestData, "showDownloadProgress")

    std::vector<ProgressD> progressDList;
    std::int32_t WaitDownloadNum = -1;
};

/** One operation on a download task. */
struct Operation : ILPCData
{
    MESSAGE_FIELDS(Operation)

    std::string guid;
    std::string operationType;
};

/** The operations on download tasks. */
struct OperateDownloadRequestData : ILPCData
{
    MESSAGE(OperateDownloadRequestData, "operateDownload")

    std::string component;
    std::vector<Operation> operationList;
};

} // namespace protocol
