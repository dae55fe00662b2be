#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Addresses and application credentials of the cloud peer-to-peer service. */
struct CloudP2PConfigs : IReturnData
{
    MESSAGE_FIELDS(CloudP2PConfigs)

    std::string authAddr;
    std::string openAddr;
    std::string appKey;
    std::string appSecret;
    std::string pushSecret;
    std::string loginVersion;
    std::string JqLoginAuthAddr;
};

/** The reply with the addresses and application credentials of the cloud peer-to-peer service. */
struct CloudP2PConfigsData : IReturnData
{
    MESSAGE_FIELDS(CloudP2PConfigsData)

    CloudP2PConfigs cloudP2PConfigs;
};

/** A cloud peer-to-peer account with its tokens and online state. */
struct CloudP2PAccountResult : IReturnData
{
    MESSAGE_FIELDS(CloudP2PAccountResult)

    std::string name;
    std::string accessToken;
    std::string areaDomain;
    std::string userToken;
    bool online = false;
};

/** The reply with a cloud peer-to-peer account with its tokens and online state. */
struct CloudP2PAccountResultData : IReturnData
{
    MESSAGE_FIELDS(CloudP2PAccountResultData)

    protocol::CloudP2PAccountResult CloudP2PAccountResult;
};

/** The cloud peer-to-peer account request. Its name begins with a blank on the wire. */
struct CloudP2PAccountInfo : IInboundData
{
    MESSAGE(CloudP2PAccountInfo, " CloudP2PAccountInfo")

    std::string accessToken;
    std::string areaDomain;
    std::string tokenFileName;
    std::string tokenFileContent;
    std::string userToken;
};

/** Cloud peer-to-peer capabilities of a device. */
struct CloudP2PCapabilities : IReturnData
{
    MESSAGE_FIELDS(CloudP2PCapabilities)

    std::int32_t supportVideoLevel = 0;
    bool supportVoiceTalk = false;
    std::int32_t supportPTZ = 0;
    std::int32_t videoLev = 0;
    std::string shared;
    std::string sptExtShort;
};

/** The reply with the cloud peer-to-peer capabilities of a device. */
struct CloudP2PCapabilitiesData : IReturnData
{
    MESSAGE_FIELDS(CloudP2PCapabilitiesData)

    CloudP2PCapabilities cloudP2PCapabilities;
};

/** One device for which the operation failed, with its code. */
struct DeviceFailure : IReturnData
{
    MESSAGE_FIELDS(DeviceFailure)

    std::string alias;
    std::string guid;
    std::string code;
};

/** QR-code image data and the failed devices. */
struct QrCodesRsp : IReturnData
{
    MESSAGE_FIELDS(QrCodesRsp)

    std::string imageData;
    std::vector<DeviceFailure> deviceFailureList;
};

/** The reply with the QR-code image data and the failed devices. */
struct QrCodesRspData : IReturnData
{
    MESSAGE_FIELDS(QrCodesRspData)

    QrCodesRsp qrCodesRsp;
};

} // namespace protocol
