#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** An app of the market. */
struct FelvoApp : IReturnData
{
    MESSAGE_FIELDS(FelvoApp)

    std::string appName;
    std::string commodityId;
};

/** The apps of the market. They arrive as a bare array or wrapped under a key; they are
 *  written wrapped. */
struct FelvoAppListData : IReturnData
{
    MESSAGE_FIELDS(FelvoAppListData)
    void Parse(const cJSON* node) override;

    std::vector<FelvoApp> appList;
};

/** The app behind a commodity. */
struct CommodityAppIdData : IReturnData
{
    MESSAGE_FIELDS(CommodityAppIdData)

    double commodityAppId = 0;
    std::string enableFlag;
    std::string auditStatus;
    std::string packStatus;
};

/** One version of an app's package. */
struct AppVersion : IReturnData
{
    MESSAGE_FIELDS(AppVersion)

    std::int32_t commodityAppPackageId = 0;
    std::string appPackageUuid;
    std::int32_t merchantId = 0;
    double commodityAppId = 0;
    std::string version;
    std::string zunoLowestVersion;
    std::string ossFileUrl;
    std::string appId;
};

/** The versions of an app's package, which arrive like the apps. */
struct AppVersionListData : IReturnData
{
    MESSAGE_FIELDS(AppVersionListData)
    void Parse(const cJSON* node) override;

    std::vector<AppVersion> AppVersionList;
};

/** A device that runs apps of the market. */
struct ZUNODevice : IReturnData
{
    MESSAGE_FIELDS(ZUNODevice)

    std::string deviceModel;
    std::string deviceName;
    std::string deviceSerial;
};

/** The devices that a commodity is meant for. */
struct CommodityIdData : IReturnData
{
    MESSAGE_FIELDS(CommodityIdData)

    std::string commodityId;
    std::vector<ZUNODevice> deviceList;
};

} // namespace protocol
