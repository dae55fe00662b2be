#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** The eagle-eye position of a channel. */
struct EagleEye : IReturnData
{
    MESSAGE_FIELDS(EagleEye)

    std::int32_t type = 0;
    std::string axisX;
    std::string axisY;
    std::string value;
};

/** The record of one channel. */
struct ChannelInfo : IReturnData
{
    MESSAGE_FIELDS(ChannelInfo)

    std::string name;
    std::int32_t type = 0;
    std::int32_t no = 0;
    bool enable = false;
    bool online = false;
    std::string relatedServer;
    std::int32_t fishEyeType = 0;
    EagleEye eagleEye;
    std::int32_t support = 0;
    std::int32_t support1 = 0;
    std::int32_t support2 = 0;
    std::int32_t support4 = 0;
    std::int32_t multiStreamProto = 0;
    bool enablePicture = false;
    bool enableAddInfo = false;
    std::string relatedDoorGUID;
    std::string relatedDoorGroupGUID;
    std::string streamKey;
    std::int32_t batteryPercentage = 101;
};

/** The channel-information reply. */
struct ChannelInfoData : IReturnData
{
    MESSAGE_FIELDS(ChannelInfoData)

    ChannelInfo channelInfo;
};

} // namespace protocol
