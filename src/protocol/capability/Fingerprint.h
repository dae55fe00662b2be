#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

LEAF(IdCap, "id", AttributeRangeLeaf)
LEAF(CardReaderRecvStatus, "cardReaderRecvStatus", AttributeOptionLeaf)
LEAF(ErrorMsg, "errorMsg", AttributeRangeLeaf)

/** What a card reader can tell of one fingerprint. */
struct StatusList : IInboundData
{
    MESSAGE(StatusList, "StatusList")

    IdCap id;
    CardReaderRecvStatus cardReaderRecvStatus;
    ErrorMsg errorMsg;
};

LEAF(EmployeeNoCapa, "employeeNo", AttributeRangeLeaf)
LEAF(EnableCardReaderCap, "enableCardReader", AttributeRangeLeaf)
LEAF(FingerPrintIDCap, "fingerPrintID", AttributeRangeLeaf)
LEAF(FingerTypeCap, "fingerType", AttributeOptionLeaf)
LEAF(LeaderFPCap, "leaderFP", AttributeRangeLeaf)
LEAF(TotalStatus, "totalStatus", AttributeOptionLeaf)

/** What a device accepts when a fingerprint is set. */
struct FingerPrintCfgCap : IInboundData
{
    MESSAGE(FingerPrintCfgCap, "FingerPrintCfg")

    EmployeeNoCapa employeeNo;
    EnableCardReaderCap enableCardReader;
    FingerPrintIDCap fingerPrintID;
    FingerTypeCap fingerType;
    LeaderFPCap leaderFP;
    std::string checkEmployeeNo;
    protocol::StatusList StatusList;
    TotalStatus totalStatus;
    bool isSupportFingerCover = false;
    bool isSupportSetUp = false;
};

} // namespace protocol
