#include "ResourceQueries.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ResourceQuery::fields(Fields& f) { f("needDeviceResponse", needDeviceResponse); }

void AlarmInputQueryReq::fields(Fields& f)
{
    ResourceQuery::fields(f);
    f("type", type);
}

void AnalyzeChannelQueryReq::fields(Fields& f) { f("subObjectID", subObjectID); }

void ChannelAndDeviceInfoRsp::fields(Fields& f) { f("channel", channel)("deviceResponse", deviceResponse); }

void ChannelAndDeviceInfoRspData::fields(Fields& f) { f("channelAndDeviceInfoRsp", channelAndDeviceInfoRsp); }

void TaskAndDeviceInfoRsp::fields(Fields& f) { f("task", task)("deviceResponse", deviceResponse); }

void TaskAndDeviceInfoRspData::fields(Fields& f) { f("taskAndDeviceInfoRsp", taskAndDeviceInfoRsp); }

void DeviceNameInfo::fields(Fields& f) { f("alias", alias)("deviceCategory", deviceCategory); }

void ChannelsAndDeviceInfoRsp::fields(Fields& f)
{
    f("channelList", channelList)("deviceNameInfo", deviceNameInfo);
}

void ChannelsAndDeviceInfoRspData::fields(Fields& f)
{
    f("channelsAndDeviceInfoRsp", channelsAndDeviceInfoRsp);
}

void AlarmInputAndDeviceInfoRsp::fields(Fields& f)
{
    f("alarmInput", alarmInput)("deviceResponse", deviceResponse);
}

void AlarmInputAndDeviceInfoRspData::fields(Fields& f)
{
    f("alarmInputAndDeviceInfoRsp", alarmInputAndDeviceInfoRsp);
}

void ZoneAndDeviceInfoRsp::fields(Fields& f) { f("zone", zone)("deviceResponse", deviceResponse); }

void ZoneAndDeviceInfoRspData::fields(Fields& f) { f("zoneAndDeviceInfoRsp", zoneAndDeviceInfoRsp); }

void DoorAndDeviceInfoRsp::fields(Fields& f) { f("door", door)("deviceResponse", deviceResponse); }

void DoorAndDeviceInfoRspData::fields(Fields& f) { f("doorAndDeviceInfoRsp", doorAndDeviceInfoRsp); }

void CardReaderAndDeviceInfoRsp::fields(Fields& f)
{
    f("cardReader", cardReader)("deviceResponse", deviceResponse);
}

void CardReaderAndDeviceInfoRspData::fields(Fields& f)
{
    f("cardReaderAndDeviceInfoRsp", cardReaderAndDeviceInfoRsp);
}

void AudioInAndDeviceInfoRsp::fields(Fields& f) { f("audioIn", audioIn)("deviceResponse", deviceResponse); }

void AudioInAndDeviceInfoRspData::fields(Fields& f) { f("audioInAndDeviceInfoRsp", audioInAndDeviceInfoRsp); }

void BroadcastAndDeviceInfoRsp::fields(Fields& f)
{
    f("Broadcast", Broadcast)("deviceResponse", deviceResponse);
}

void BroadcastAndDeviceInfoRspData::fields(Fields& f)
{
    f("BroadcastAndDeviceInfoRsp", BroadcastAndDeviceInfoRsp);
}

} // namespace protocol
