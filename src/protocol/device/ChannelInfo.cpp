#include "ChannelInfo.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void EagleEye::fields(Fields& f) { f("type", type)("axisX", axisX)("axisY", axisY)("value", value); }

void ChannelInfo::fields(Fields& f)
{
    f("name", name)("type", type)("no", no)("enable", enable)("online", online);
    f("relatedServer", relatedServer)("fishEyeType", fishEyeType)("eagleEye", eagleEye)("support", support);
    f("support1", support1)("support2", support2)("support4", support4);
    f("multiStreamProto", multiStreamProto)("enablePicture", enablePicture)("enableAddInfo", enableAddInfo);
    f("relatedDoorGUID", relatedDoorGUID)("relatedDoorGroupGUID", relatedDoorGroupGUID);
    f("streamKey", streamKey)("batteryPercentage", batteryPercentage);
}

void ChannelInfoData::fields(Fields& f) { f("channelInfo", channelInfo); }

} // namespace protocol
