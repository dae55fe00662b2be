#pragma once

#include "protocol/device/Device.h"
#include "protocol/framework/Leaves.h"

namespace protocol
{

/** What most resource queries ask: whether the answer shall carry the record of the device too. */
struct ResourceQuery : IInboundData
{
    bool needDeviceResponse = false;

protected:
    void fields(Fields& f) override;
};

LEAF(ChannelQueryReq, "channelQueryReq", ResourceQuery)
LEAF(TaskQueryReq, "taskQueryReq", ResourceQuery)

/** Query of alarm inputs of one type. */
struct AlarmInputQueryReq : ResourceQuery
{
    MESSAGE(AlarmInputQueryReq, "alarmInputQueryReq")

    std::int32_t type = 0;
};

LEAF(ZoneQueryReq, "zoneQueryReq", ResourceQuery)
LEAF(DoorQueryReq, "doorQueryReq", ResourceQuery)
LEAF(CardReaderQueryReq, "cardReaderQueryReq", ResourceQuery)

/** Query of the analysis channels of one sub-object. */
struct AnalyzeChannelQueryReq : IInboundData
{
    MESSAGE(AnalyzeChannelQueryReq, "analyzeChannelQueryReq")

    std::string subObjectID;
};

/** One channel with its device record. */
struct ChannelAndDeviceInfoRsp : IReturnData
{
    MESSAGE_FIELDS(ChannelAndDeviceInfoRsp)

    Channel channel;
    DeviceResponse deviceResponse;
};

/** The reply with a channel and the device. */
struct ChannelAndDeviceInfoRspData : IReturnData
{
    MESSAGE_FIELDS(ChannelAndDeviceInfoRspData)

    ChannelAndDeviceInfoRsp channelAndDeviceInfoRsp;
};

/** One analysis task with its device record. */
struct TaskAndDeviceInfoRsp : IReturnData
{
    MESSAGE_FIELDS(TaskAndDeviceInfoRsp)

    Task task;
    DeviceResponse deviceResponse;
};

/** The reply with a task and the device. */
struct TaskAndDeviceInfoRspData : IReturnData
{
    MESSAGE_FIELDS(TaskAndDeviceInfoRspData)

    TaskAndDeviceInfoRsp taskAndDeviceInfoRsp;
};

/** A device's alias and category. */
struct DeviceNameInfo : IReturnData
{
    MESSAGE_FIELDS(DeviceNameInfo)

    std::string alias;
    std::int32_t deviceCategory = 0;
};

/** The channels of one device with the device's name and category. */
struct ChannelsAndDeviceInfoRsp : IReturnData
{
    MESSAGE_FIELDS(ChannelsAndDeviceInfoRsp)

    std::vector<Channel> channelList;
    DeviceNameInfo deviceNameInfo;
};

/** The reply with the channels and the device. */
struct ChannelsAndDeviceInfoRspData : IReturnData
{
    MESSAGE_FIELDS(ChannelsAndDeviceInfoRspData)

    ChannelsAndDeviceInfoRsp channelsAndDeviceInfoRsp;
};

/** One alarm input with its device record. */
struct AlarmInputAndDeviceInfoRsp : IReturnData
{
    MESSAGE_FIELDS(AlarmInputAndDeviceInfoRsp)

    AlarmInput alarmInput;
    DeviceResponse deviceResponse;
};

/** The reply with an alarm input and the device. */
struct AlarmInputAndDeviceInfoRspData : IReturnData
{
    MESSAGE_FIELDS(AlarmInputAndDeviceInfoRspData)

    AlarmInputAndDeviceInfoRsp alarmInputAndDeviceInfoRsp;
};

/** One zone with its device record. */
struct ZoneAndDeviceInfoRsp : IReturnData
{
    MESSAGE_FIELDS(ZoneAndDeviceInfoRsp)

    Zone zone;
    DeviceResponse deviceResponse;
};

/** The reply with a zone and the device. */
struct ZoneAndDeviceInfoRspData : IReturnData
{
    MESSAGE_FIELDS(ZoneAndDeviceInfoRspData)

    ZoneAndDeviceInfoRsp zoneAndDeviceInfoRsp;
};

/** One door with its device. */
struct DoorAndDeviceInfoRsp : IReturnData
{
    MESSAGE_FIELDS(DoorAndDeviceInfoRsp)

    Door door;
    DeviceResponse deviceResponse;
};

/** The reply with a door and the device. */
struct DoorAndDeviceInfoRspData : IReturnData
{
    MESSAGE_FIELDS(DoorAndDeviceInfoRspData)

    DoorAndDeviceInfoRsp doorAndDeviceInfoRsp;
};

/** One card reader with its device. */
struct CardReaderAndDeviceInfoRsp : IReturnData
{
    MESSAGE_FIELDS(CardReaderAndDeviceInfoRsp)

    CardReader cardReader;
    DeviceResponse deviceResponse;
};

/** The reply with a card reader and the device. */
struct CardReaderAndDeviceInfoRspData : IReturnData
{
    MESSAGE_FIELDS(CardReaderAndDeviceInfoRspData)

    CardReaderAndDeviceInfoRsp cardReaderAndDeviceInfoRsp;
};

/** An audio input with its device. */
struct AudioInAndDeviceInfoRsp : IReturnData
{
    MESSAGE_FIELDS(AudioInAndDeviceInfoRsp)

    AudioInput audioIn;
    DeviceResponse deviceResponse;
};

/** The reply with an audio input and the device. */
struct AudioInAndDeviceInfoRspData : IReturnData
{
    MESSAGE_FIELDS(AudioInAndDeviceInfoRspData)

    AudioInAndDeviceInfoRsp audioInAndDeviceInfoRsp;
};

/** A broadcast speaker with its device. */
struct BroadcastAndDeviceInfoRsp : IReturnData
{
    MESSAGE_FIELDS(BroadcastAndDeviceInfoRsp)

    protocol::Broadcast Broadcast;
    DeviceResponse deviceResponse;
};

/** The reply with a broadcast speaker and the device. */
struct BroadcastAndDeviceInfoRspData : IReturnData
{
    MESSAGE_FIELDS(BroadcastAndDeviceInfoRspData)

    protocol::BroadcastAndDeviceInfoRsp BroadcastAndDeviceInfoRsp;
};

} // namespace protocol
