#pragma once

#include "protocol/access/Leaves.h"

namespace protocol
{

LEAF(OpenRight, "openRight", OptionLeaf)
LEAF(CloseRight, "closeRight", OptionLeaf)
LEAF(NormalOpenRight, "NormalOpenRight", OptionLeaf)
LEAF(NormalCloseRight, "NormalCloseRight", OptionLeaf)
LEAF(ArmRight, "armRight", OptionLeaf)
LEAF(DisarmRight, "DisarmRight", OptionLeaf)
LEAF(WhiteListNum, "whiteListNum", RangeLeaf)

/** What a phone may be allowed to do at a door. */
struct PhoneLinkageDoor : IInboundData
{
    MESSAGE(PhoneLinkageDoor, "PhoneLinkageDoor")

    OpenRight openRight;
    CloseRight closeRight;
    protocol::NormalOpenRight NormalOpenRight;
    protocol::NormalCloseRight NormalCloseRight;
    ArmRight armRight;
    protocol::DisarmRight DisarmRight;
};

/** What a device accepts for orders by text message. */
struct SMS : IInboundData
{
    MESSAGE(SMS, "SMS")

    Enable enable;
    protocol::PhoneLinkageDoor PhoneLinkageDoor;
    WhiteListNum whiteListNum;
};

} // namespace protocol
