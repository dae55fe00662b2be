#include "Records.h"
#include "protocol/download/Progress.h"

namespace protocol
{

RECORDS(ProgressD, ShowDownloadProgressRequestData, Operation, OperateDownloadRequestData)

} // namespace protocol
