#include "DeviceConfig.h"

#include "CommonMethod/SDKErrorCode/SDKErrorCode.h"

#include <Keel/Log.h>
#include <Keel/StringUtil.h>

namespace VexaPlayWindow
{

Keel::Error::ErrorCode noteDeviceError(const char* call)
{
    Keel::Error::ErrorCode error;
    comm_method::getLastSDKError(error.first, error.second, true);
    KEEL_LOG(Error, Keel::StringUtil::FormatString("%s failed, [%d]-[%d].", call, error.first, error.second));
    Keel::Error::SetLastError(error);
    return error;
}

} // namespace VexaPlayWindow
