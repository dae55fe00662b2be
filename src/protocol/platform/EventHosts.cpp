#include "EventHosts.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void UrlLen::fields(Fields& f) { f("max", max); }

void HttpHostNotification::fields(Fields& f)
{
    f("id", id)("url", url)("protocolType", protocolType)("parameterFormatType", parameterFormatType);
    f("addressingFormatType", addressingFormatType)("ipAddress", ipAddress)("portNo", portNo);
    f("userName", userName)("password", password)("httpAuthenticationMethod", httpAuthenticationMethod);
}

void VometEventHosts::Parse(const cJSON* node)
{
    if (!node) return;
    hosts.clear();
    parseElements(node, hosts);
}

cJSON* VometEventHosts::Build() const
{
    cJSON* array = cJSON_CreateArray();
    for (const auto& host : hosts) Fields::addElement(array, host.Build());
    return array;
}

void VometEventHosts::fields(Fields&) {}

void HttpHostNotificationCap::fields(Fields& f)
{
    f("hostNumber", hostNumber)("urlLen", urlLen)("protocolType", protocolType);
    f("parameterFormatType", parameterFormatType)("addressingFormatType", addressingFormatType);
    f("hostName", hostName)("ipAddress", ipAddress)("portNo", portNo)("userNameLen", userNameLen);
    f("passwordLen", passwordLen)("httpAuthenticationMethod", httpAuthenticationMethod);
}

} // namespace protocol
