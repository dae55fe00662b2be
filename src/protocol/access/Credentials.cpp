#include "Credentials.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void FingerCfg::fields(Fields& f)
{
    f("cardNo", cardNo)("fingerPrintId", fingerPrintId)("fingerType", fingerType)("fingerData", fingerData);
    f("employeeNo", employeeNo)("leaderFP", leaderFP)("enableCardReader", enableCardReader);
    f("readerRecognition", readerRecognition);
}

void FingerPrintConfig::fields(Fields& f) { f("FingerCfg", FingerCfg); }

void FingerPrintSearch::fields(Fields& f)
{
    SearchResult::fields(f);
    f("FingerPrintList", FingerPrintList, Unrecorded);
}

void FaceParamDVR::fields(Fields& f)
{
    f("cardNo", cardNo)("faceId", faceId)("faceDataType", faceDataType)("faceData", faceData);
}

void FaceParamConfig::fields(Fields& f) { f("FaceParamDVR", FaceParamDVR); }

void ClearCredInfo::fields(Fields& f) { f("cardReaderNo", cardReaderNo); }

} // namespace protocol
