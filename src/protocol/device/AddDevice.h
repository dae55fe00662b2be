#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** The request to add one device. Which fields it must fill depends on addMode. */
struct DeviceAddReq : IInboundData
{
    MESSAGE(DeviceAddReq, "deviceAddReq")

    std::string alias;
    std::int32_t addMode = 0;
    std::vector<std::string> addressList;
    std::int32_t port = 0;
    std::string deviceInfo;
    std::string username;
    std::string password;
    bool isOffline = false;
    bool importGroup = false;
    std::int32_t offlineCameras = 0;
    std::int32_t offlineAlarmInputs = 0;
    bool timeSynchronization = false;
    std::string shortSerialNo;
    std::string verificationCode;
    bool enableDDNS = false;
    std::int32_t upnpMappingMode = 0;
    std::int32_t useTls = 0;
    std::string remark;
    std::int32_t ruvexAddType = 0;

    bool Validate(std::string& error) const override;
};

/** Asks whether a device with this address and login exists. */
struct DeviceExisted : IInboundData
{
    MESSAGE(DeviceExisted, "deviceExisted")

    std::string ipAddress;
    std::int32_t loginPort = 0;
    std::string username;
    std::string password;
};

/** The existing device and its login state. */
struct DeviceExistedResult : IReturnData
{
    MESSAGE_FIELDS(DeviceExistedResult)

    std::string guid;
    bool logined = false;
    std::int32_t loginID = -1;
};

/** The reply with the existing device and its login state. */
struct DeviceExistedResultData : IReturnData
{
    MESSAGE_FIELDS(DeviceExistedResultData)

    DeviceExistedResult deviceExistedResult;
};

} // namespace protocol
