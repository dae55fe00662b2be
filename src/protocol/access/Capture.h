#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** The size and quality of a picture. */
struct ManualCaptureParam : IInboundData
{
    MESSAGE(ManualCaptureParam, "manualCaptureParam")

    std::int32_t pictureSize = 0;
    std::int32_t pictureQuality = 0;
};

/** Takes a picture of a channel. */
struct PictureCondition : IInboundData
{
    MESSAGE(PictureCondition, "pictureCondition")

    std::int32_t channelNo = 0;
    ManualCaptureParam manualCaptureParam;
    std::string picturePath;
};

/** A picture of a face. */
struct CheckPictureCfg : IInboundData
{
    MESSAGE(CheckPictureCfg, "checkPictureCfg")

    std::int32_t pictureNo = 0;
    std::string pictureBuffer;
};

/** Pictures to be checked for whether they can serve to recognise a face. */
struct CheckFaceCfg : IInboundData
{
    MESSAGE(CheckFaceCfg, "CheckFaceCfg")

    std::vector<CheckPictureCfg> checkPictureCfgList;
};

/** The result for one of them. */
struct CheckPictureStatus : IInboundData
{
    MESSAGE(CheckPictureStatus, "CheckPictureStatus")

    std::int32_t pictureNo = 0;
    std::string checkStatus;
};

/** Takes a face at a card reader. */
struct RemoteCaptureFaceDataCond : IInboundData
{
    MESSAGE(RemoteCaptureFaceDataCond, "CaptureFaceDataCond")

    bool captureInfrared = false;
    std::string dataType;
    std::int32_t readerID = 0;
};

/** Takes a fingerprint at a card reader. */
struct RemoteCaptureFingerDataCond : IInboundData
{
    MESSAGE(RemoteCaptureFingerDataCond, "CaptureFingerDataCond")

    std::int32_t fingerNo = 0;
    std::int32_t readerID = 0;
};

} // namespace protocol
