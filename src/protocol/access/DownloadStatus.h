#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** What a card reader did with a fingerprint. */
struct FingerStatus : IInboundData
{
    MESSAGE(FingerStatus, "Status")

    std::int32_t id = 0;
    std::int32_t cardReaderRecvStatus = 0;
    std::string errorMsg;
};

/** The progress of setting a fingerprint, reader by reader. */
struct FingerPrintProgress : IInboundData
{
    MESSAGE(FingerPrintProgress, "FingerPrintStatus")

    std::vector<FingerStatus> StatusList;
    std::int32_t totalStatus = 0;
};

/** The progress of deleting fingerprints. */
struct FingerPrintDeleteProcess : IInboundData
{
    MESSAGE(FingerPrintDeleteProcess, "FingerPrintDeleteProcess")

    std::string status;
};

/** What a card reader did with a credential. */
struct CardReaderStatus : IInboundData
{
    MESSAGE(CardReaderStatus, "cardReaderStatus")

    std::int32_t cardReaderNo = 0;
    std::string cardReaderStatus;
    std::string credentialsNo;
    std::int32_t credentialsType = 0;
};

/** The progress of sending a credential, reader by reader. */
struct CredDownloadStatus : IInboundData
{
    MESSAGE(CredDownloadStatus, "CredDownloadStatus")

    std::vector<CardReaderStatus> cardReaderStatusList;
    /** An error code; 0-0 is success. */
    std::string recvStatus = "0-0";
};

} // namespace protocol
