#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Import of an uploaded file to a device. */
struct ImportFiles : IInboundData
{
    MESSAGE(ImportFiles, "importFiles")

    std::string uploadFileGuid;
    std::string password;
    std::string deviceGuid;
};

/** Request to upload a file to a device. */
struct UploadFileToDev : IInboundData
{
    MESSAGE(UploadFileToDev, "uploadFileToDev")

    std::string path;
    std::int32_t type = 0;
};

/** Download request for one URL. */
struct DownloadReq : IInboundData
{
    MESSAGE(DownloadReq, "downloadReq")

    std::string url;
};

} // namespace protocol
