#include "Partitions.h"

#include "protocol/framework/Fields.h"
#include "protocol/framework/Validators.h"

namespace protocol
{

bool PartitionControl::Validate(std::string& error) const
{
    return CheckCommand(error, *this, cmd,
                        {"away", "instant", "stay", "disarm", "clearAlarm", "bypass", "bypassRecover"},
                        "guidList", guidList);
}

void PartitionControlRsp::fields(Fields& f) { f("partitionControlResultList", partitionControlResultList); }

void PartitionControlRspData::fields(Fields& f) { f("partitionControlRsp", partitionControlRsp); }

void PartitionStatus::fields(Fields& f)
{
    f("arming", arming)("alarm", alarm)("partitionsGuardStatus", partitionsGuardStatus);
    f("partitionsEnableStatus", partitionsEnableStatus);
}

void PartitionStatusRsp::fields(Fields& f) { f("partitionStatusList", partitionStatusList); }

void PartitionStatusRspData::fields(Fields& f) { f("partitionStatusRsp", partitionStatusRsp); }

void ZoneControlRsp::fields(Fields& f) { f("zoneControlResultList", zoneControlResultList); }

void ZoneControlRspData::fields(Fields& f) { f("zoneControlRsp", zoneControlRsp); }

void ZoneStatus::fields(Fields& f) { f("status", status)("alarm", alarm)("detectorPower", detectorPower); }

void ZoneStatusRsp::fields(Fields& f) { f("zoneStatusList", zoneStatusList); }

void ZoneStatusRspData::fields(Fields& f) { f("zoneStatusRsp", zoneStatusRsp); }

} // namespace protocol
