#include "FaceCapability.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void FaceParam::fields(Fields& f)
{
    f("enable", enable)("cardNo", cardNo)("faceLen", faceLen)("enableCardReader", enableCardReader);
    f("faceID", faceID)("faceDataType", faceDataType);
}

void CaptureFace::fields(Fields& f)
{
    f("isSupportFaceTemplate1", isSupportFaceTemplate1)("isSupportFaceTemplate2", isSupportFaceTemplate2);
    f("isSupportFacePic", isSupportFacePic)("faceQuality", faceQuality)("captureProgress", captureProgress);
}

} // namespace protocol
