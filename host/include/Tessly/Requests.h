#pragma once

#include "protocol/device/AlarmOutput.h"
#include "protocol/device/ChannelInfo.h"
#include "protocol/device/Device.h"
#include "protocol/device/DoorControl.h"

/** Requests to the platform. They return when the answer is there, true when the platform carried the request out;
 *  after a failure Keel::Error::GetLastError tells why. */
namespace tsly
{

class CGetAllDeviceInfo
{
public:
    static bool request(protocol::DeviceResponseListData& reply, const protocol::DeviceQueryCondition& query);
};

class CGetChannelInfoComm
{
public:
    /** The camera is named by its device and by its own code. */
    static bool request(protocol::ChannelInfoData& reply, const std::string& deviceId,
                        const std::string& cameraCode);
};

class CAlarmoutputComm
{
public:
    static bool requestSingleDeviceAlarmoutput(protocol::AlarmOutputInfoData& reply,
                                               const std::string& deviceId);
    static bool requestControl(const std::string& deviceId, const std::string& outputGuid,
                               const protocol::AlarmOutputControl& request);
};

class CDoorControlComm
{
public:
    /** The reply has one result for each door, also when the request fails. */
    static bool request(protocol::DoorControlRspData& reply, const protocol::DoorControl& request,
                        const std::string& deviceId);
};

/** Requests that the platform hands through to a device, which is named by its id. */
class DialLogComm
{
public:
    static bool resourceControlGateway(const protocol::ResourceControl& request, std::string& deviceId);
    /** The same for devices that the platform reaches over the push protocol. */
    static bool vometOrapiControlGateway(const protocol::ResourceControl& request, std::string& deviceId);
    static bool getOrapiControlGatewayCap(protocol::RemoteControlDoor& capability, std::string& deviceId);
};

} // namespace tsly
