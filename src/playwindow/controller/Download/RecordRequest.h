#pragma once

#include <Keel/LibcurlUtil.h>

#include <string>

namespace vexacore
{
class ICamera;
}

namespace VexaPlayWindow
{

/** The ports on which a device is reached. */
struct DevicePorts
{
    int http = 80;
    int rtsp = 554;
};

/** Asks the device, which may stand behind a router that forwards other ports. */
DevicePorts devicePorts(const vexacore::ICamera& camera);

/**
 * What a device is asked for one of its recordings. The recording's address, as the device gave it out, then names
 * the device as this computer reaches it. With a body, the body says what is wanted and the address doesn't count.
 */
Keel::libcurlUtil::libcurlRequestParam recordRequest(const std::string& deviceAddress,
                                                     const DevicePorts& ports, const std::string& recording,
                                                     const std::string& body);

} // namespace VexaPlayWindow
