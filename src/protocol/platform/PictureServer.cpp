#include "PictureServer.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void CloudStorage::fields(Fields& f)
{
    f("cloudManageHttpPort", cloudManageHttpPort)("cloudTransDataPort", cloudTransDataPort);
    f("cloudCmdPort", cloudCmdPort)("cloudHeartBeatPort", cloudHeartBeatPort);
    f("cloudStorageHttpPort", cloudStorageHttpPort)("cloudUsername", cloudUsername);
    f("cloudPassword", cloudPassword)("cloudPoolId", cloudPoolId);
    f("clouldProtocolVersion", clouldProtocolVersion)("clouldAccessKey", clouldAccessKey);
    f("clouldSecretKey", clouldSecretKey);
}

void PictureServerInformation::fields(Fields& f)
{
    f("pictureServerType", pictureServerType)("addressingFormatType", addressingFormatType);
    f("hostName", hostName)("ipv4Address", ipv4Address)("ipv6Address", ipv6Address)("portNo", portNo);
    f("cloudStorage", cloudStorage);
}

void CloudStorageCap::fields(Fields& f)
{
    f("cloudManageHttpPort", cloudManageHttpPort)("cloudTransDataPort", cloudTransDataPort);
    f("cloudCmdPort", cloudCmdPort)("cloudHeartBeatPort", cloudHeartBeatPort);
    f("cloudStorageHttpPort", cloudStorageHttpPort)("cloudUsername", cloudUsername);
    f("cloudPassword", cloudPassword)("cloudPoolId", cloudPoolId);
    f("clouldProtocolVersion", clouldProtocolVersion)("clouldAccessKey", clouldAccessKey);
    f("clouldSecretKey", clouldSecretKey);
}

void PictureServerInformationCap::fields(Fields& f)
{
    f("pictureServerType", pictureServerType)("addressingFormatType", addressingFormatType);
    f("hostName", hostName)("ipv4Address", ipv4Address)("ipv6Address", ipv6Address)("portNo", portNo);
    f("cloudStorage", cloudStorage);
}

} // namespace protocol
