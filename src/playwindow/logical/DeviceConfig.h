#pragma once

#include <JqNetSDK/JqNetSDK.h>
#include <Keel/Error.h>

namespace VexaPlayWindow
{

/** Logs why a call of the device library failed and keeps the reason as the last error. */
Keel::Error::ErrorCode noteDeviceError(const char* call);

/** Reads a record of the channel's configuration from the device. */
template <class Record>
bool readDeviceConfig(int login, std::uint32_t command, int channel, Record& record)
{
    std::uint32_t returned = 0;
    return SDK_DEV_GetDVRConfig(login, command, channel, &record, sizeof record, &returned) != 0;
}

template <class Record>
bool writeDeviceConfig(int login, std::uint32_t command, int channel, Record& record)
{
    return SDK_DEV_SetDVRConfig(login, command, channel, &record, sizeof record) != 0;
}

} // namespace VexaPlayWindow
