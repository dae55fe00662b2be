#pragma once

#include "protocol/access/Leaves.h"

namespace protocol
{

LEAF(FaceID, "faceID", RangeLeaf)
LEAF(FaceLen, "faceLen", RangeLeaf)
LEAF(FaceDataType, "faceDataType", OptionLeaf)
LEAF(CaptureProgress, "captureProgress", OptionLeaf)
LEAF(IsSupportFacePic, "isSupportFacePic", OptionLeaf)
LEAF(IsSupportFaceTemplate1, "isSupportFaceTemplate1", OptionLeaf)
LEAF(IsSupportFaceTemplate2, "isSupportFaceTemplate2", OptionLeaf)

/** What a device accepts for each setting of a face. */
struct FaceParam : IInboundData
{
    MESSAGE(FaceParam, "FaceParam")

    Enable enable;
    CardNo cardNo;
    FaceLen faceLen;
    EnableCardReader enableCardReader;
    FaceID faceID;
    FaceDataType faceDataType;
};

/** What a device can tell when it takes a face. */
struct CaptureFace : IInboundData
{
    MESSAGE(CaptureFace, "CaptureFace")

    IsSupportFaceTemplate1 isSupportFaceTemplate1;
    IsSupportFaceTemplate2 isSupportFaceTemplate2;
    IsSupportFacePic isSupportFacePic;
    FaceQuality faceQuality;
    CaptureProgress captureProgress;
};

} // namespace protocol
