#pragma once

#include "protocol/device/Resources.h"

namespace protocol
{

/** One alarm input of the device. */
struct AlarmInputInfo : IReturnData
{
    MESSAGE_FIELDS(AlarmInputInfo)

    std::int32_t type = 0;
    std::string name;
    std::int32_t no = 0;
    bool online = false;
};

/** The reply with an alarm input. */
struct AlarmInputInfoData : IReturnData
{
    MESSAGE_FIELDS(AlarmInputInfoData)

    AlarmInputInfo alarmInputInfo;
};

/** Attributes of one alarm output. */
struct AlarmOutputAttr : IReturnData
{
    MESSAGE_FIELDS(AlarmOutputAttr)

    std::string name;
    std::int32_t no = 0;
    bool online = false;
    std::string guid;
};

/** The reply with the attributes of one alarm output. */
struct AlarmOutputAttrData : IReturnData
{
    MESSAGE_FIELDS(AlarmOutputAttrData)

    AlarmOutputAttr alarmOutputAttr;
};

/** Status of an alarm output. */
struct AlarmOutputStatusRsp : IReturnData
{
    MESSAGE_FIELDS(AlarmOutputStatusRsp)

    std::string status;
};

/** The reply with the status of an alarm output. */
struct AlarmOutputStatusRspData : IReturnData
{
    MESSAGE_FIELDS(AlarmOutputStatusRspData)

    AlarmOutputStatusRsp alarmOutputStatusRsp;
};

/** Attributes of one radar. */
struct RadarAttr : IReturnData
{
    MESSAGE_FIELDS(RadarAttr)

    std::string name;
    std::int32_t no = 0;
    bool online = false;
};

/** The reply with the attributes of one radar. */
struct RadarAttrData : IReturnData
{
    MESSAGE_FIELDS(RadarAttrData)

    RadarAttr radarAttr;
};

/** One door. */
struct DoorInfo : Door
{
    using Door::Door;
};

/** The reply with a door. */
struct DoorInfoData : IReturnData
{
    MESSAGE_FIELDS(DoorInfoData)

    DoorInfo doorInfo;
};

/** One card reader. */
struct CardReaderInfo : CardReader
{
    using CardReader::CardReader;
};

/** The reply with a card reader. */
struct CardReaderInfoData : IReturnData
{
    MESSAGE_FIELDS(CardReaderInfoData)

    CardReaderInfo cardReaderInfo;
};

/** One lane controller. */
struct LaneControllerInfo : DeviceResource
{
    using DeviceResource::DeviceResource;
};

/** The reply with a lane controller. */
struct LaneControllerInfoData : IReturnData
{
    MESSAGE_FIELDS(LaneControllerInfoData)

    LaneControllerInfo laneControllerInfo;
};

/** One relay. */
struct RelayInfo : Relay
{
    using Relay::Relay;
};

/** The reply with a relay. */
struct RelayInfoData : IReturnData
{
    MESSAGE_FIELDS(RelayInfoData)

    RelayInfo relayInfo;
};

/** One partition. */
struct PartitionInfo : DeviceResource
{
    using DeviceResource::DeviceResource;
};

/** The reply with a partition. */
struct PartitionInfoData : IReturnData
{
    MESSAGE_FIELDS(PartitionInfoData)

    PartitionInfo partitionInfo;
};

/** The zones of a partition. */
struct PartitionZoneInfo : IReturnData
{
    MESSAGE_FIELDS(PartitionZoneInfo)

    std::vector<Zone> zoneList;
};

/** The reply with a partition's zones. */
struct PartitionZoneInfoData : IReturnData
{
    MESSAGE_FIELDS(PartitionZoneInfoData)

    PartitionZoneInfo partitionZoneInfo;
};

/** One zone. */
struct ZoneInfo : DeviceResource
{
    MESSAGE_FIELDS(ZoneInfo)

    std::int32_t partitionNo = 0;
};

/** The reply with a zone. */
struct ZoneInfoData : IReturnData
{
    MESSAGE_FIELDS(ZoneInfoData)

    ZoneInfo zoneInfo;
};

/** The reply with one audio input. */
struct AudioInputData : IReturnData
{
    MESSAGE_FIELDS(AudioInputData)

    AudioInput audioInputInfo;
};

/** The reply with one broadcast speaker. */
struct BroadcastData : IReturnData
{
    MESSAGE_FIELDS(BroadcastData)

    Broadcast BroadcastInfo;
};

} // namespace protocol
