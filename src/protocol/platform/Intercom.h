#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

/** The address of one side of an intercom call. */
struct CallParty : IInboundData
{
    std::int32_t periodNumber = 0;
    std::int32_t buildingNumber = 0;
    std::int32_t unitNumber = 0;
    std::int32_t floorNumber = 0;
    std::int32_t roomNumber = 0;
    std::int32_t devIndex = 0;
    std::int32_t unitType = 0;

protected:
    void fields(Fields& f) override;
};

LEAF(Src, "src", CallParty)
LEAF(Target, "target", CallParty)

/** A signal from one side of an intercom call to the other. */
struct CallSignal : IInboundData
{
    MESSAGE(CallSignal, "CallSignal")

    std::string cmdType;
    Src src;
    Target target;
    std::int32_t sessionId = 0;
    std::string sessionStringID;
};

/** Whether an intercom device can issue cards. */
struct SendCardCap : IInboundData
{
    MESSAGE(SendCardCap, "SendCardCap")

    bool enable = false;
};

/** What an intercom device can do. */
struct CommonIntercomAbility : IInboundData
{
    MESSAGE(CommonIntercomAbility, "CommonIntercomAbility")

    protocol::SendCardCap SendCardCap;
};

} // namespace protocol
