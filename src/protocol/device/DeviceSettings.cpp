#include "DeviceSettings.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void DeviceExtInfo::fields(Fields& f) { f("streamKey", streamKey); }

void DeviceBasicInfo::fields(Fields& f)
{
    f("alias", alias)("addMode", addMode)("address", address)("port", port)("deviceInfo", deviceInfo);
    f("username", username)("password", password)("enableDDNS", enableDDNS);
    f("upnpMappingMode", upnpMappingMode)("useTls", useTls)("remark", remark)("access_key", access_key);
    f("secret_key", secret_key);
}

void DeviceModificationReq::fields(Fields& f)
{
    f("deviceBasicInfo", deviceBasicInfo)("deviceExtInfo", deviceExtInfo);
}

void DeviceAutoRefreshConfig::fields(Fields& f) { f("refreshTime", refreshTime); }

void DeviceAutoRefreshConfigData::fields(Fields& f) { f("deviceAutoRefreshConfig", deviceAutoRefreshConfig); }

void DeviceUpgradeConfig::fields(Fields& f) { f("mode", mode)("beginTime", beginTime)("endTime", endTime); }

void DeviceUpgradeConfigData::fields(Fields& f) { f("deviceUpgradeConfig", deviceUpgradeConfig); }

} // namespace protocol
