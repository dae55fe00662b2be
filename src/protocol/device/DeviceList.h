#pragma once

#include "protocol/device/Device.h"

namespace protocol
{

/** Devices named by guid, with password and file path. */
struct DeviceList : IInboundData
{
    MESSAGE(DeviceList, "deviceList")

    std::vector<std::string> guidList;
    std::string password;
    std::string filepath;
};

/** Result for one device. */
struct DeviceResult : IReturnData
{
    MESSAGE_FIELDS(DeviceResult)

    std::string alias;
    std::string guid;
    std::int32_t deviceCategory = -1;
    std::string code;
};

/** The reply with one result for each device. */
struct DeviceResultListData : IReturnData
{
    MESSAGE_FIELDS(DeviceResultListData)

    std::vector<DeviceResult> deviceResultList;
};

/** The reply with the switch ports of a device. */
struct PortListData : IReturnData
{
    MESSAGE_FIELDS(PortListData)

    std::vector<SwitchPort> portList;
};

/** The states of the relative channels. */
struct RelativeChannel : IReturnData
{
    MESSAGE_FIELDS(RelativeChannel)

    std::vector<std::int32_t> RelativeChannelStatus;
};

/** The reply with one device record. */
struct DeviceResponseData : IReturnData
{
    MESSAGE_FIELDS(DeviceResponseData)

    DeviceResponse deviceResponse;
};

} // namespace protocol
