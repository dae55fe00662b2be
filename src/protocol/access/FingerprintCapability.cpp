#include "FingerprintCapability.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void FingerPrint::fields(Fields& f)
{
    f("enable", enable)("cardNo", cardNo)("fingerPrintLen", fingerPrintLen);
    f("EnableCardReader", EnableCardReader)("fingerType", fingerType)("fingerPrintID", fingerPrintID);
    f("callbackMode", callbackMode)("recvStatus", recvStatus)("employeeNo", employeeNo);
    f("leaderFP", leaderFP)("isSupportFingerCover", isSupportFingerCover);
}

void CaptureFingerPrint::fields(Fields& f)
{
    f("pictureType", pictureType)("fingerNo", fingerNo)("isSupportFingerData", isSupportFingerData);
    f("isSupportFingerPicture", isSupportFingerPicture)("fingerPrintQuality", fingerPrintQuality);
}

} // namespace protocol
