#pragma once

#include "protocol/platform/PictureServer.h"
#include "protocol/terminal/Host.h"

namespace protocol
{

LEAF(ProtocolType, "protocolType", OptionLeaf)
LEAF(ParameterFormatType, "parameterFormatType", OptionLeaf)
LEAF(IpAddressOpt, "ipAddress", OptionLeaf)
LEAF(PasswordLen, "passwordLen", RangeLeaf)
LEAF(HttpAuthenticationMethod, "httpAuthenticationMethod", OptionLeaf)

/** How long the address of a host may be. */
struct UrlLen : IInboundData
{
    MESSAGE(UrlLen, "urlLen")

    std::int32_t max = 0;
};

/** A host that events are reported to. */
struct HttpHostNotification : IInboundData
{
    MESSAGE(HttpHostNotification, "HttpHostNotification")

    std::int32_t id = 0;
    std::string url;
    std::string protocolType;
    std::string parameterFormatType;
    std::string addressingFormatType;
    std::string ipAddress;
    std::int32_t portNo = 0;
    std::string userName;
    std::string password;
    std::string httpAuthenticationMethod;
};

/** The hosts that events are reported to. In JSON they are an array without an object around it. */
struct VometEventHosts : IInboundData
{
    MESSAGE(VometEventHosts, "HttpHostNotificationList")
    void Parse(const cJSON* node) override;
    cJSON* Build() const override;

    std::vector<HttpHostNotification> hosts;
};

/** What a device accepts for each setting of such a host. */
struct HttpHostNotificationCap : IInboundData
{
    MESSAGE(HttpHostNotificationCap, "HttpHostNotificationCap")

    std::int32_t hostNumber = 0;
    UrlLen urlLen;
    ProtocolType protocolType;
    ParameterFormatType parameterFormatType;
    AddressingFormatType addressingFormatType;
    std::string hostName;
    IpAddressOpt ipAddress;
    PortNo portNo;
    UserNameLen userNameLen;
    PasswordLen passwordLen;
    HttpAuthenticationMethod httpAuthenticationMethod;
};

} // namespace protocol
