#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

/** Opens the page of the cloud service. */
struct OpenQeloConnectWebData : ILPCData
{
    MESSAGE(OpenQeloConnectWebData, "openQeloConnectWeb")

    bool bOpenQeloConnectWeb = false;
};

/** Asks whether the page of the cloud service is open. */
struct GetQeloConnectWebRequestState : ILPCData
{
    MESSAGE(GetQeloConnectWebRequestState, "getQeloConnectWebState")
};

/** Whether the page of the cloud service is open. */
struct GetQeloConnectWebResponseState : ILPCData
{
    MESSAGE(GetQeloConnectWebResponseState, "getQeloConnectWebState")

    bool isOpened = false;
};

/** The key with which the SDK of a cloud service is initialised. */
struct AppKeyData : ILPCData
{
    std::string AppKey;

protected:
    void fields(Fields& f) override;
};

LEAF(InitSDKByQorrData, "initByVEXAAppKey", AppKeyData)
LEAF(InitSDKByQeloLinkData, "initByQeloLinkAppKey", AppKeyData)

} // namespace protocol
