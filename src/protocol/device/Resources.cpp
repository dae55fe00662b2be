#include "Resources.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void DeviceResource::fields(Fields& f) { f("guid", guid)("name", name)("no", no)("online", online); }

void ResourceCommand::fields(Fields& f) { f("cmd", cmd)("guidList", guidList); }

void ResourceResult::fields(Fields& f) { f("guid", guid)("code", code); }

void Channel::fields(Fields& f)
{
    f("type", type)("guid", guid)("name", name)("no", no)("enable", enable)("online", online);
    f("enablePicture", enablePicture);
}

void Task::fields(Fields& f)
{
    f("guid", guid)("name", name)("ID", ID)("monitorPointIndex", monitorPointIndex)("channelNo", channelNo);
    f("enable", enable)("online", online);
}

void AlarmInput::fields(Fields& f)
{
    f("type", type);
    DeviceResource::fields(f);
}

void Door::fields(Fields& f)
{
    DeviceResource::fields(f);
    f("location", location);
}

void CardReader::fields(Fields& f)
{
    DeviceResource::fields(f);
    f("doorNo", doorNo);
}

void Relay::fields(Fields& f)
{
    f("guid", guid)("name", name)("no", no)("type", type)("online", online)("distractNo", distractNo);
}

void Zone::fields(Fields& f)
{
    DeviceResource::fields(f);
    f("partitionNo", partitionNo)("detectorType", detectorType, TextOrInt32);
}

void SwitchPort::fields(Fields& f) { f("guid", guid)("name", name)("no", no)("type", type); }

void Broadcast::fields(Fields& f)
{
    DeviceResource::fields(f);
    f("childDevID", childDevID)("childDevIndex", childDevIndex);
}

} // namespace protocol
