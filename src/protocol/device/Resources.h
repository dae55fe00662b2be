#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** What most resources of a device tell. */
struct DeviceResource : IReturnData
{
    MESSAGE_FIELDS(DeviceResource)

    std::string guid;
    std::string name;
    std::int32_t no = 0;
    bool online = false;
};

/** A command for the resources that it lists. */
struct ResourceCommand : IInboundData
{
    MESSAGE_FIELDS(ResourceCommand)

    std::string cmd;
    std::vector<std::string> guidList;
};

/** What became of a command for one resource. */
struct ResourceResult : IReturnData
{
    MESSAGE_FIELDS(ResourceResult)

    std::string guid;
    std::string code;
};

/** A video channel. */
struct Channel : IReturnData
{
    MESSAGE_FIELDS(Channel)

    std::int32_t type = 0;
    std::string guid;
    std::string name;
    std::int32_t no = 0;
    bool enable = false;
    bool online = false;
    bool enablePicture = false;
};

/** An analysis task. */
struct Task : IReturnData
{
    MESSAGE_FIELDS(Task)

    std::string guid;
    std::string name;
    std::string ID;
    std::string monitorPointIndex;
    std::int32_t channelNo = 0;
    bool enable = false;
    bool online = false;
};

/** An alarm input. */
struct AlarmInput : DeviceResource
{
    MESSAGE_FIELDS(AlarmInput)

    std::int32_t type = 0;
};

/** An alarm output. */
struct AlarmOutput : DeviceResource
{
    using DeviceResource::DeviceResource;
};

/** A radar. */
struct Radar : DeviceResource
{
    using DeviceResource::DeviceResource;
};

/** A door. */
struct Door : DeviceResource
{
    MESSAGE_FIELDS(Door)

    std::string location;
};

/** A card reader. */
struct CardReader : DeviceResource
{
    MESSAGE_FIELDS(CardReader)

    std::int32_t doorNo = 0;
};

/** A lane controller. */
struct LaneController : DeviceResource
{
    using DeviceResource::DeviceResource;
};

/** A relay. */
struct Relay : IReturnData
{
    MESSAGE_FIELDS(Relay)

    std::string guid;
    std::string name;
    std::int32_t no = 0;
    std::int32_t type = 0;
    bool online = false;
    std::int32_t distractNo = 0;
};

/** An alarm partition. */
struct Partition : DeviceResource
{
    using DeviceResource::DeviceResource;
};

/** An alarm zone. */
struct Zone : DeviceResource
{
    MESSAGE_FIELDS(Zone)

    std::int32_t partitionNo = 0;
    std::string detectorType;
};

/** A switch port. */
struct SwitchPort : IReturnData
{
    MESSAGE_FIELDS(SwitchPort)

    std::string guid;
    std::string name;
    std::int32_t no = 0;
    std::int32_t type = 0;
};

/** An audio input. */
struct AudioInput : DeviceResource
{
    using DeviceResource::DeviceResource;
};

/** A broadcast speaker. */
struct Broadcast : DeviceResource
{
    MESSAGE_FIELDS(Broadcast)

    std::string childDevID;
    std::int32_t childDevIndex = 0;
};

} // namespace protocol
