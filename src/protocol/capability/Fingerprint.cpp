#include "Fingerprint.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void StatusList::fields(Fields& f)
{
    f("id", id)("cardReaderRecvStatus", cardReaderRecvStatus)("errorMsg", errorMsg);
}

void FingerPrintCfgCap::fields(Fields& f)
{
    f("employeeNo", employeeNo)("enableCardReader", enableCardReader)("fingerPrintID", fingerPrintID);
    f("fingerType", fingerType)("leaderFP", leaderFP)("checkEmployeeNo", checkEmployeeNo);
    f("StatusList", StatusList)("totalStatus", totalStatus)("isSupportFingerCover", isSupportFingerCover);
    f("isSupportSetUp", isSupportSetUp);
}

} // namespace protocol
