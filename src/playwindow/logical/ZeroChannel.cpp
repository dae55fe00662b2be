/*
 * Reads and changes the zoom record of one channel through the device configuration helpers. A
 * change is a read followed by a write.
 */
#include "ZeroChannel.h"

#include "DeviceConfig.h"

namespace VexaPlayWindow
{

bool CZeroChannelImpl::GetZeroState(float& x, float& y, bool& zoomed, bool& statusClear) const
{
    SDK_DEV_ZERO_ZOOM_CFG record = {};
    if (!readDeviceConfig(loginHandle, SDK_DEV_GET_ZERO_ZOOM, channel, record)) return false;
    x = record.fX;
    y = record.fY;
    statusClear = record.byStatus == 0;
    // Status 0 counts as zoomed too: byStatus 0 with byZoom 0 sets both flags.
    zoomed = record.byZoom == 1 || statusClear;
    return true;
}

bool CZeroChannelImpl::SetZeroState(float x, float y, bool zoom, int& module, int& code) const
{
    SDK_DEV_ZERO_ZOOM_CFG record = {};
    const char* call = "SDK_DEV_GetDVRConfig";
    // Read first, so that the fields not set below go back as the device gave them.
    if (readDeviceConfig(loginHandle, SDK_DEV_GET_ZERO_ZOOM, channel, record)) {
        record.fX = x;
        record.fY = y;
        record.byZoom = zoom;
        if (writeDeviceConfig(loginHandle, SDK_DEV_SET_ZERO_ZOOM, channel, record)) return true;
        call = "SDK_DEV_SetDVRConfig";
    }
    // Here call names the step that failed, the reading or the writing.
    const Keel::Error::ErrorCode error = noteDeviceError(call);
    module = error.first;
    code = error.second;
    return false;
}

} // namespace VexaPlayWindow
