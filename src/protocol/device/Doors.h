#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Asks for the status of the listed doors. */
struct DoorStatusReq : IInboundData
{
    MESSAGE(DoorStatusReq, "doorStatusReq")

    std::vector<std::string> guidList;

    bool Validate(std::string& error) const override;
};

/** The status of one door. */
struct DoorStatus : IReturnData
{
    MESSAGE_FIELDS(DoorStatus)

    std::string guid;
    std::string status;
};

/** The status of the doors asked about. */
struct DoorStatusRsp : IReturnData
{
    MESSAGE_FIELDS(DoorStatusRsp)

    std::vector<DoorStatus> doorStatusList;
};

/** The door status reply. */
struct DoorStatusRspData : IReturnData
{
    MESSAGE_FIELDS(DoorStatusRspData)

    DoorStatusRsp doorStatusRsp;
};

/** The new name or place of a door. */
struct DoorModification : IInboundData
{
    MESSAGE(DoorModification, "doorModification")

    std::string name;
    std::string location;

    bool Validate(std::string& error) const override;
};

/** The new name of a card reader. */
struct CardReaderModification : IInboundData
{
    MESSAGE(CardReaderModification, "cardReaderModification")

    std::string name;

    bool Validate(std::string& error) const override;
};

/** Manual-capture picture parameters. */
struct AcsManualCaptureParam : IInboundData
{
    MESSAGE(AcsManualCaptureParam, "acsManualCaptureParam")

    std::int32_t pictureSize = 0;
    std::int32_t pictureQuality = 0;
};

} // namespace protocol
