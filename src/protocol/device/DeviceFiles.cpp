#include "DeviceFiles.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ImportFiles::fields(Fields& f)
{
    f("uploadFileGuid", uploadFileGuid)("password", password)("deviceGuid", deviceGuid);
}

void UploadFileToDev::fields(Fields& f) { f("path", path)("type", type); }

void DownloadReq::fields(Fields& f) { f("url", url); }

} // namespace protocol
