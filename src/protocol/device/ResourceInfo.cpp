#include "ResourceInfo.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void AlarmInputInfo::fields(Fields& f) { f("type", type)("name", name)("no", no)("online", online); }

void AlarmInputInfoData::fields(Fields& f) { f("alarmInputInfo", alarmInputInfo); }

void AlarmOutputAttr::fields(Fields& f) { f("name", name)("no", no)("online", online)("guid", guid); }

void AlarmOutputAttrData::fields(Fields& f) { f("alarmOutputAttr", alarmOutputAttr); }

void AlarmOutputStatusRsp::fields(Fields& f) { f("status", status); }

void AlarmOutputStatusRspData::fields(Fields& f) { f("alarmOutputStatusRsp", alarmOutputStatusRsp); }

void RadarAttr::fields(Fields& f) { f("name", name)("no", no)("online", online); }

void RadarAttrData::fields(Fields& f) { f("radarAttr", radarAttr); }

void DoorInfoData::fields(Fields& f) { f("doorInfo", doorInfo); }

void CardReaderInfoData::fields(Fields& f) { f("cardReaderInfo", cardReaderInfo); }

void LaneControllerInfoData::fields(Fields& f) { f("laneControllerInfo", laneControllerInfo); }

void RelayInfoData::fields(Fields& f) { f("relayInfo", relayInfo); }

void PartitionInfoData::fields(Fields& f) { f("partitionInfo", partitionInfo); }

void PartitionZoneInfo::fields(Fields& f) { f("zoneList", zoneList); }

void PartitionZoneInfoData::fields(Fields& f) { f("partitionZoneInfo", partitionZoneInfo); }

void ZoneInfo::fields(Fields& f)
{
    DeviceResource::fields(f);
    f("partitionNo", partitionNo);
}

void ZoneInfoData::fields(Fields& f) { f("zoneInfo", zoneInfo); }

void AudioInputData::fields(Fields& f) { f("audioInputInfo", audioInputInfo); }

void BroadcastData::fields(Fields& f) { f("BroadcastInfo", BroadcastInfo); }

} // namespace protocol
