#include "AppMarket.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

namespace
{

/** Whether the node was a list without its wrapper, and has been read. */
template <class List>
bool parseBare(const cJSON* node, const char* wrapper, List& list)
{
    FoundKeys found;
    if (!node || Fields(*node, found).has(wrapper)) return false;
    list.clear();
    parseElements(node, list);
    return true;
}

} // namespace

void FelvoApp::fields(Fields& f) { f("appName", appName)("commodityId", commodityId, TextOrInt); }

void FelvoAppListData::Parse(const cJSON* node)
{
    if (!parseBare(node, "appList", appList)) IReturnData::Parse(node);
}

void FelvoAppListData::fields(Fields& f) { f("appList", appList); }

void CommodityAppIdData::fields(Fields& f)
{
    f("commodityAppId", commodityAppId)("enableFlag", enableFlag)("auditStatus", auditStatus, ReadOnly);
    f("packStatus", packStatus, ReadOnly);
}

void AppVersion::fields(Fields& f)
{
    f("commodityAppPackageId", commodityAppPackageId)("appPackageUuid", appPackageUuid);
    f("merchantId", merchantId)("commodityAppId", commodityAppId)("version", version);
    f("zunoLowestVersion", zunoLowestVersion)("ossFileUrl", ossFileUrl)("appId", appId);
}

void AppVersionListData::Parse(const cJSON* node)
{
    if (!parseBare(node, "AppVersionList", AppVersionList)) IReturnData::Parse(node);
}

void AppVersionListData::fields(Fields& f) { f("AppVersionList", AppVersionList); }

void ZUNODevice::fields(Fields& f)
{
    f("deviceModel", deviceModel)("deviceName", deviceName)("deviceSerial", deviceSerial);
}

void CommodityIdData::fields(Fields& f) { f("commodityId", commodityId)("deviceList", deviceList); }

} // namespace protocol
