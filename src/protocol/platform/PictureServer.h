#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

LEAF(CloudManageHttpPort, "cloudManageHttpPort", AttributeRangeLeaf)
LEAF(CloudTransDataPort, "cloudTransDataPort", AttributeRangeLeaf)
LEAF(CloudCmdPort, "cloudCmdPort", AttributeRangeLeaf)
LEAF(CloudHeartBeatPort, "cloudHeartBeatPort", AttributeRangeLeaf)
LEAF(CloudStorageHttpPort, "cloudStorageHttpPort", AttributeRangeLeaf)
LEAF(CloudUsername, "cloudUsername", AttributeRangeLeaf)
LEAF(CloudPassword, "cloudPassword", AttributeRangeLeaf)
LEAF(CloudPoolId, "cloudPoolId", AttributeRangeLeaf)
LEAF(ClouldProtocolVersion, "clouldProtocolVersion", AttributeRangeLeaf)
LEAF(ClouldAccessKey, "clouldAccessKey", AttributeRangeLeaf)
LEAF(ClouldSecretKey, "clouldSecretKey", AttributeRangeLeaf)

LEAF(PictureServerType, "pictureServerType", AttributeOptionLeaf)
LEAF(AddressingFormatType, "addressingFormatType", AttributeOptionLeaf)
LEAF(HostName, "hostName", AttributeRangeLeaf)
LEAF(Ipv4Address, "ipv4Address", AttributeRangeLeaf)
LEAF(Ipv6Address, "ipv6Address", AttributeRangeLeaf)
LEAF(PortNo, "portNo", AttributeRangeLeaf)

/** Where pictures are kept in the cloud, and the account for it. */
struct CloudStorage : IInboundData
{
    MESSAGE(CloudStorage, "cloudStorage")

    std::int32_t cloudManageHttpPort = 0;
    std::int32_t cloudTransDataPort = 0;
    std::int32_t cloudCmdPort = 0;
    std::int32_t cloudHeartBeatPort = 0;
    std::int32_t cloudStorageHttpPort = 0;
    std::string cloudUsername;
    std::string cloudPassword;
    std::int32_t cloudPoolId = 0;
    std::string clouldProtocolVersion;
    std::string clouldAccessKey;
    std::string clouldSecretKey;
};

/** The server that takes the pictures of a device. */
struct PictureServerInformation : IInboundData
{
    MESSAGE(PictureServerInformation, "PictureServerInformation")

    std::string pictureServerType;
    std::string addressingFormatType;
    std::string hostName;
    std::string ipv4Address;
    std::string ipv6Address;
    std::int32_t portNo = 0;
    CloudStorage cloudStorage;
};

/** What a device accepts for each setting of its cloud storage. */
struct CloudStorageCap : IInboundData
{
    MESSAGE(CloudStorageCap, "cloudStorage")

    CloudManageHttpPort cloudManageHttpPort;
    CloudTransDataPort cloudTransDataPort;
    CloudCmdPort cloudCmdPort;
    CloudHeartBeatPort cloudHeartBeatPort;
    CloudStorageHttpPort cloudStorageHttpPort;
    CloudUsername cloudUsername;
    CloudPassword cloudPassword;
    CloudPoolId cloudPoolId;
    ClouldProtocolVersion clouldProtocolVersion;
    ClouldAccessKey clouldAccessKey;
    ClouldSecretKey clouldSecretKey;
};

/** What a device accepts for each setting of its picture server. */
struct PictureServerInformationCap : IInboundData
{
    MESSAGE(PictureServerInformationCap, "PictureServerInformation")

    PictureServerType pictureServerType;
    AddressingFormatType addressingFormatType;
    HostName hostName;
    Ipv4Address ipv4Address;
    Ipv6Address ipv6Address;
    PortNo portNo;
    CloudStorageCap cloudStorage;
};

} // namespace protocol
