#include "DownloadStatus.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void FingerStatus::fields(Fields& f)
{
    f("id", id)("cardReaderRecvStatus", cardReaderRecvStatus)("errorMsg", errorMsg);
}

void FingerPrintProgress::fields(Fields& f) { f("StatusList", StatusList)("totalStatus", totalStatus); }

void FingerPrintDeleteProcess::fields(Fields& f) { f("status", status); }

void CardReaderStatus::fields(Fields& f)
{
    f("cardReaderNo", cardReaderNo)("cardReaderStatus", cardReaderStatus)("credentialsNo", credentialsNo);
    f("credentialsType", credentialsType);
}

void CredDownloadStatus::fields(Fields& f)
{
    f("cardReaderStatusList", cardReaderStatusList)("recvStatus", recvStatus);
}

} // namespace protocol
