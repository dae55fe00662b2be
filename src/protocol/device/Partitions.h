#pragma once

#include "protocol/device/Resources.h"
#include "protocol/framework/Leaves.h"

namespace protocol
{

/** Command for the listed partitions. */
struct PartitionControl : ResourceCommand
{
    using ResourceCommand::ResourceCommand;
    const char* GetName() const override { return "partitionControl"; }

    bool Validate(std::string& error) const override;
};

/** Result of the command for one partition. */
struct PartitionControlResult : ResourceResult
{
    using ResourceResult::ResourceResult;
};

/** The results of a partition command, one for each partition. */
struct PartitionControlRsp : IReturnData
{
    MESSAGE_FIELDS(PartitionControlRsp)

    std::vector<PartitionControlResult> partitionControlResultList;
};

/** The partition command reply. */
struct PartitionControlRspData : IReturnData
{
    MESSAGE_FIELDS(PartitionControlRspData)

    PartitionControlRsp partitionControlRsp;
};

/** Status of one partition. */
struct PartitionStatus : IReturnData
{
    MESSAGE_FIELDS(PartitionStatus)

    std::string arming;
    std::string alarm;
    std::string partitionsGuardStatus;
    std::string partitionsEnableStatus;
};

/** The status of the partitions. */
struct PartitionStatusRsp : IReturnData
{
    MESSAGE_FIELDS(PartitionStatusRsp)

    std::vector<PartitionStatus> partitionStatusList;
};

/** The partition status reply. */
struct PartitionStatusRspData : IReturnData
{
    MESSAGE_FIELDS(PartitionStatusRspData)

    PartitionStatusRsp partitionStatusRsp;
};

LEAF(ZoneControl, "zoneControl", ResourceCommand)

/** Result of the command for one zone. */
struct ZoneControlResult : ResourceResult
{
    using ResourceResult::ResourceResult;
};

/** The results of a zone command, one for each zone. */
struct ZoneControlRsp : IReturnData
{
    MESSAGE_FIELDS(ZoneControlRsp)

    std::vector<ZoneControlResult> zoneControlResultList;
};

/** The zone command reply. */
struct ZoneControlRspData : IReturnData
{
    MESSAGE_FIELDS(ZoneControlRspData)

    ZoneControlRsp zoneControlRsp;
};

/** Status of one zone. */
struct ZoneStatus : IReturnData
{
    MESSAGE_FIELDS(ZoneStatus)

    std::string status;
    std::string alarm;
    std::string detectorPower;
};

/** The status of the zones. */
struct ZoneStatusRsp : IReturnData
{
    MESSAGE_FIELDS(ZoneStatusRsp)

    std::vector<ZoneStatus> zoneStatusList;
};

/** The zone status reply. */
struct ZoneStatusRspData : IReturnData
{
    MESSAGE_FIELDS(ZoneStatusRspData)

    ZoneStatusRsp zoneStatusRsp;
};

} // namespace protocol
