#include "Resources.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ResourceOverview::fields(Fields& f)
{
    f("resourceName", resourceName)("resourceType", resourceType)("used", used)("total", total);
}

void GetResourceOverviewResponseData::fields(Fields& f) { f("resourceOverviewList", resourceOverviewList); }

void QueryDeviceInfoCondition::fields(Fields& f)
{
    f("deivceCategoryList", deivceCategoryList)("guidList", guidList)("resourceType", resourceType);
    f("devAddtionalFieldList", devAddtionalFieldList)("resAddtionalFieldList", resAddtionalFieldList);
}

void GetDeviceInfoRequestData::fields(Fields& f) { f("queryDeviceInfoCondition", queryDeviceInfoCondition); }

void DevResource::fields(Fields& f)
{
    f("guid", guid)("type", type)("subtype", subtype)("no", no)("id", id)("enable", enable);
    f("online", online);
}

void DeviceInfo::fields(Fields& f)
{
    f("guid", guid)("name", name)("ip", ip)("serialNo", serialNo)("devResourceList", devResourceList);
}

void GetDeviceInfoResponseData::fields(Fields& f) { f("deviceInfoList", deviceInfoList); }

void RefreshResourceGuid::fields(Fields& f) { f("type", type)("guid", guid)("deviceGuid", deviceGuid); }

void RefreshResourceNameRequestData::fields(Fields& f)
{
    f("refreshResourceGuidList", refreshResourceGuidList);
}

void RefreshResourceResult::fields(Fields& f) { f("guid", guid)("name", name)("code", code); }

void RefreshResourceNameResponseData::fields(Fields& f)
{
    f("refreshResourceResultList", refreshResourceResultList);
}

} // namespace protocol
