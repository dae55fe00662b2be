#include "Capture.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ManualCaptureParam::fields(Fields& f)
{
    f("pictureSize", pictureSize)("pictureQuality", pictureQuality);
}

void PictureCondition::fields(Fields& f)
{
    f("channelNo", channelNo)("manualCaptureParam", manualCaptureParam)("picturePath", picturePath);
}

void CheckPictureCfg::fields(Fields& f) { f("pictureNo", pictureNo)("pictureBuffer", pictureBuffer); }

void CheckFaceCfg::fields(Fields& f) { f("checkPictureCfgList", checkPictureCfgList); }

void CheckPictureStatus::fields(Fields& f) { f("pictureNo", pictureNo)("checkStatus", checkStatus); }

void RemoteCaptureFaceDataCond::fields(Fields& f)
{
    f("captureInfrared", captureInfrared)("dataType", dataType)("readerID", readerID);
}

void RemoteCaptureFingerDataCond::fields(Fields& f) { f("fingerNo", fingerNo)("readerID", readerID); }

} // namespace protocol
