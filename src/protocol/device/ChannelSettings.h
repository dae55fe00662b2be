#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** A channel's capability flags. */
struct ChannelCapInfo : IReturnData
{
    MESSAGE_FIELDS(ChannelCapInfo)

    bool supportTextSearch = false;
};

/** The reply with a channel's capability flags. */
struct ChannelCapData : IReturnData
{
    MESSAGE_FIELDS(ChannelCapData)

    ChannelCapInfo channelCapInfo;
};

/** Eagle-eye view of a channel: view type and position. */
struct EagleEyeInfo : IInboundData
{
    MESSAGE(EagleEyeInfo, "eagleEyeInfo")

    std::int32_t type = 0;
    std::string axisX;
    std::string axisY;
    std::string value;

    bool Validate(std::string& error) const override;
};

/** Extra settings of one channel. */
struct ChannelExtra : IInboundData
{
    MESSAGE(ChannelExtra, "channelExtra")

    std::string relatedServer;
    std::int32_t fishEyeType = 0;
    EagleEyeInfo eagleEyeInfo;
    bool enablePicture = false;
    bool enableAddInfo = false;
    std::string relatedDoorGUID;
    std::string relatedDoorGroupGUID;

    bool Validate(std::string& error) const override;
};

/** The request for channel parameters. */
struct ChannelParamReq : IInboundData
{
    MESSAGE(ChannelParamReq, "channelParamReq")

    bool needZeroChennel = false;
    std::vector<std::int32_t> channelIdxList;
};

} // namespace protocol
