#pragma once

#include "protocol/framework/Leaves.h"
#include "protocol/terminal/Terminal.h"

namespace protocol
{

LEAF(IDCardReaderType, "IDCardReaderType", OptionLeaf)
LEAF(IDCardUpMode, "IDCardUpMode", OptionLeaf)
LEAF(CardVerifyMode, "cardVerifyMode", OptionLeaf)
LEAF(ACSDevType, "ACSDevType", OptionLeaf)
LEAF(DoorMode, "doorMode", OptionLeaf)

/** The kinds of card reader and screen of an external device. */
struct DevDetailType : IInboundData
{
    MESSAGE(DevDetailType, "DevDetailType")

    protocol::IDCardReaderType IDCardReaderType;
    ScreenType screenType;
};

/** What an external device can be set to. */
struct ExternalDevCfg : IInboundData
{
    MESSAGE(ExternalDevCfg, "ExternalDevCfg")

    protocol::IDCardUpMode IDCardUpMode;
    CardVerifyMode cardVerifyMode;
    protocol::ACSDevType ACSDevType;
    DoorMode doorMode;
    protocol::DevDetailType DevDetailType;
};

} // namespace protocol
