#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** Synchronisation state of one device. */
struct DeviceSync : IReturnData
{
    MESSAGE_FIELDS(DeviceSync)

    std::int32_t state = 0;
    std::string deviceGuid;
    std::int32_t error = 0;
};

/** Reply to an event synchronisation. */
struct SynchronousRet : IReturnData
{
    MESSAGE_FIELDS(SynchronousRet)

    std::string strMsgGuid;
    std::string startTime;
    std::string endTime;
    std::int32_t syncState = 0;
    std::vector<DeviceSync> deviceSyncList;
};

/** The event synchronisation reply. */
struct SynchronousRetData : IReturnData
{
    MESSAGE_FIELDS(SynchronousRetData)

    SynchronousRet synchronousRet;
};

/** One device to synchronise. */
struct SyncDevice : IInboundData
{
    MESSAGE(SyncDevice, "syncDevice")

    std::string guid;
};

/** Event synchronisation request. */
struct SynchronousReq : IInboundData
{
    MESSAGE(SynchronousReq, "synchronousReq")

    std::string msgGuid;
    std::int32_t type = 0;
    std::string startTime;
    std::string endTime;
    std::int32_t serialNo = 0;
    std::vector<SyncDevice> syncDeviceList;
    std::int32_t eventType = 0;
};

} // namespace protocol
