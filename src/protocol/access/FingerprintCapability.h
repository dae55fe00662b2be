#pragma once

#include "protocol/access/Leaves.h"

namespace protocol
{

LEAF(FingerPrintLen, "fingerPrintLen", RangeLeaf)
LEAF(FingerPrintID, "fingerPrintID", RangeLeaf)
LEAF(FingerNo, "fingerNo", RangeLeaf)
LEAF(FingerPrintQuality, "fingerPrintQuality", RangeLeaf)
LEAF(FingerType, "fingerType", OptionLeaf)
LEAF(CallbackMode, "callbackMode", OptionLeaf)
LEAF(RecvStatus, "recvStatus", OptionLeaf)
LEAF(LeaderFP, "leaderFP", OptionLeaf)
LEAF(PictureType, "pictureType", OptionLeaf)
LEAF(IsSupportFingerData, "isSupportFingerData", OptionLeaf)
LEAF(IsSupportFingerPicture, "isSupportFingerPicture", OptionLeaf)

/** What a device accepts for each setting of a fingerprint. */
struct FingerPrint : IInboundData
{
    MESSAGE(FingerPrint, "FingerPrint")

    Enable enable;
    CardNo cardNo;
    FingerPrintLen fingerPrintLen;
    protocol::EnableCardReader EnableCardReader;
    FingerType fingerType;
    FingerPrintID fingerPrintID;
    CallbackMode callbackMode;
    RecvStatus recvStatus;
    EmployeeNoCap employeeNo;
    LeaderFP leaderFP;
    std::string isSupportFingerCover;
};

/** What a device can tell when it takes a fingerprint. */
struct CaptureFingerPrint : IInboundData
{
    MESSAGE(CaptureFingerPrint, "CaptureFingerPrint")

    PictureType pictureType;
    FingerNo fingerNo;
    IsSupportFingerData isSupportFingerData;
    IsSupportFingerPicture isSupportFingerPicture;
    FingerPrintQuality fingerPrintQuality;
};

} // namespace protocol
