#pragma once

#include "protocol/access/Search.h"

namespace protocol
{

/** A fingerprint and the person it belongs to. */
struct FingerCfg : IInboundData
{
    MESSAGE(FingerCfg, "FingerCfg")

    std::string cardNo;
    std::int32_t fingerPrintId = 0;
    std::int32_t fingerType = 0;
    std::string fingerData;
    std::string employeeNo;
    std::string leaderFP;
    std::string enableCardReader;
    bool readerRecognition = false;
};

/** Sets a fingerprint. */
struct FingerPrintConfig : IInboundData
{
    MESSAGE(FingerPrintConfig, "FingerPrintCfg")

    protocol::FingerCfg FingerCfg;
};

/** One page of found fingerprints. */
struct FingerPrintSearch : SearchResult
{
    MESSAGE(FingerPrintSearch, "FingerPrintInfo")

    std::vector<FingerCfg> FingerPrintList;
};

/** A face and the card it belongs to. */
struct FaceParamDVR : IInboundData
{
    MESSAGE(FaceParamDVR, "FaceParamDVR")

    std::string cardNo;
    std::int32_t faceId = 0;
    std::int32_t faceDataType = 0;
    std::string faceData;
};

/** Sets a face. */
struct FaceParamConfig : IInboundData
{
    MESSAGE(FaceParamConfig, "FaceParamConfig")

    protocol::FaceParamDVR FaceParamDVR;
};

/** Clears what a card reader knows of persons. */
struct ClearCredInfo : IInboundData
{
    MESSAGE(ClearCredInfo, "ClearCredInfo")

    std::string cardReaderNo;
};

} // namespace protocol
