#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** One channel, named by its GUID and its device's GUID. */
struct ChannlGuid : IInboundData
{
    MESSAGE(ChannlGuid, "channlGuid")

    std::string guid;
    std::string deviceGuid;
};

/** Sets the wiper flag of the listed channels. */
struct WiperReq : IInboundData
{
    MESSAGE(WiperReq, "wiperReq")

    std::vector<ChannlGuid> channlGuidList;
    bool enable = false;
};

/** Result of the wiper request for one channel. */
struct WiperControlResult : IReturnData
{
    MESSAGE_FIELDS(WiperControlResult)

    std::string guid;
    std::string deviceGuid;
    std::string code;
};

/** The wiper reply, with one result for each channel. */
struct WiperControlResultListData : IReturnData
{
    MESSAGE_FIELDS(WiperControlResultListData)

    std::vector<WiperControlResult> wiperControlResultList;
};

} // namespace protocol
