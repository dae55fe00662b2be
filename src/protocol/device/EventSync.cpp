#include "EventSync.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void DeviceSync::fields(Fields& f) { f("state", state)("deviceGuid", deviceGuid)("error", error); }

void SynchronousRet::fields(Fields& f)
{
    f("strMsgGuid", strMsgGuid)("startTime", startTime)("endTime", endTime)("syncState", syncState);
    f("deviceSyncList", deviceSyncList);
}

void SynchronousRetData::fields(Fields& f) { f("synchronousRet", synchronousRet); }

void SyncDevice::fields(Fields& f) { f("guid", guid); }

void SynchronousReq::fields(Fields& f)
{
    f("msgGuid", msgGuid)("type", type)("startTime", startTime)("endTime", endTime)("serialNo", serialNo);
    f("syncDeviceList", syncDeviceList)("eventType", eventType);
}

} // namespace protocol
