#include "ChannelSettings.h"

#include "protocol/framework/Fields.h"
#include "protocol/framework/Validators.h"

namespace protocol
{

void ChannelCapInfo::fields(Fields& f) { f("supportTextSearch", supportTextSearch); }

void ChannelCapData::fields(Fields& f) { f("channelCapInfo", channelCapInfo); }

void EagleEyeInfo::fields(Fields& f) { f("type", type)("axisX", axisX)("axisY", axisY)("value", value); }

bool EagleEyeInfo::Validate(std::string& error) const
{
    error.clear();
    return !foundKeys.contains("type") || CheckValueInSet(error, "type", type, {0, 1});
}

void ChannelExtra::fields(Fields& f)
{
    f("relatedServer", relatedServer)("fishEyeType", fishEyeType)("eagleEyeInfo", eagleEyeInfo);
    f("enablePicture", enablePicture)("enableAddInfo", enableAddInfo)("relatedDoorGUID", relatedDoorGUID);
    f("relatedDoorGroupGUID", relatedDoorGroupGUID);
}

bool ChannelExtra::Validate(std::string& error) const
{
    if (foundKeys.contains("fishEyeType") && !CheckValueInSet(error, "fishEyeType", fishEyeType, {1, 2, 3}))
        return false;
    return eagleEyeInfo.Validate(error);
}

void ChannelParamReq::fields(Fields& f)
{
    f("needZeroChennel", needZeroChennel)("channelIdxList", channelIdxList);
}

} // namespace protocol
