/*
 * Builds the HTTP request by which a device hands out a recording, and finds the ports for it. The
 * caller passes the result of devicePorts to recordRequest, which either rewrites the recording's
 * address to the reachable host and RTSP port or posts the given body instead. Neither function
 * keeps any state.
 */
#include "RecordRequest.h"

#include <JqNetSDK/JqNetSDK.h>
#include <Keel/Log.h>
#include <Keel/StringUtil.h>
#include <Vexacore/Camera.h>

#include <algorithm>
#include <cstring>

namespace VexaPlayWindow
{

namespace
{

/** What stands between the first separator and the next one; empty without a separator. */
std::string after(const std::string& text, const std::string& separator)
{
    const std::size_t found = text.find(separator);
    if (found == std::string::npos) return {};
    const std::size_t begin = found + separator.size();
    // "a/b/c" with "/" gives "b". Without a second separator the count comes from npos and exceeds
    // what is left, so substr takes everything to the end.
    return text.substr(begin, text.find(separator, begin) - begin);
}

// Host and port are replaced, the path is kept: for device "cam" and port 554,
// "old/Streaming/tracks/1" behind the scheme becomes "cam:554/Streaming/tracks/1". What stands
// between the old host and "/Streaming" is dropped.
std::string recordingAddress(const std::string& recording, const std::string& device, int port)
{
    const std::string scheme = recording.find("://") == std::string::npos ? "" : "rtsp://";
    const std::string place = after(recording, "://");
    const std::string path = place.find("/Streaming") == std::string::npos ? "" : "/Streaming";
    return scheme + device + ":" + std::to_string(port) + path + after(place, "/Streaming");
}

bool isForwarded(const SDK_DEV_UPNP_PORT& port, const std::string& address)
{
    constexpr std::uint32_t forwarded = 3;
    // The field may be filled to its last byte without a terminating zero, so the length is
    // bounded by its size.
    const std::size_t length = strnlen(port.sNatExternalIp, sizeof port.sNatExternalIp);
    return port.dwEnabled && port.dwStatus == forwarded &&
           address == std::string(port.sNatExternalIp, length);
}

} // namespace

DevicePorts devicePorts(const vexacore::ICamera& camera)
{
    const int login = camera.GetLoginHandle(0);
    SDK_DEV_UPNP_NAT_STATE state{};
    if (!SDK_DEV_GetUpnpNatState(login, &state)) {
        KEEL_LOG(Warn, Keel::StringUtil::FormatString("Failed to  SDK_DEV_GetUpnpNatState, error code: %d",
                                                      int(SDK_DEV_GetLastError())));
        // A device that doesn't answer is taken to use the defaults, 80 and 554.
        return {};
    }
    SDK_DEV_UPNP_CFG config{};
    constexpr int wholeDevice = -1;
    std::uint32_t returned = 0;
    if (!SDK_DEV_GetDVRConfig(login, SDK_DEV_GET_UPNP, wholeDevice, &config, sizeof config, &returned))
        return {};
    // The router's ports apply only if the camera is addressed by the router's external address;
    // otherwise the device's own ports do. The HTTP entry decides for both ports.
    if (config.wEnable && isForwarded(state.struHttp, camera.GetDeviceData().strAddress))
        return {state.struHttp.wExternalPort, state.struRtsp.wExternalPort};
    return {state.struHttp.wInternalPort, state.struRtsp.wInternalPort};
}

Keel::libcurlUtil::libcurlRequestParam recordRequest(const std::string& deviceAddress,
                                                     const DevicePorts& ports, const std::string& recording,
                                                     const std::string& body)
{
    // In a URL a colon after the host begins the port, so an IPv6 address needs brackets. One that
    // already has them stays as it is.
    const bool bare6 =
        deviceAddress.find(':') != std::string::npos && deviceAddress.find('[') == std::string::npos;
    const std::string device = bare6 ? "[" + deviceAddress + "]" : deviceAddress;

    Keel::libcurlUtil::libcurlRequestParam request;
    request.strHost = device;
    request.iPort = ports.http;
    request.strUrl = "http://" + device + ":" + std::to_string(ports.http) + "/ORAPI/ContentMgmt/download";
    // Without a body the recording is named in the query of the URL; with one the request becomes
    // a POST of XML.
    if (body.empty()) {
        request.strUrl += "?playbackURI=" + recordingAddress(recording, device, ports.rtsp);
        request.strHeader = "Content-Type: video/mp4";
    } else {
        request.iRequestKind = request.PostBody;
        request.strBody = body;
        request.strHeader = "Content-Type: application/xml";
    }
    return request;
}

} // namespace VexaPlayWindow
