#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** A task for an app on several devices. */
struct AppTask : IInboundData
{
    MESSAGE(AppTask, "appTask")

    std::string appPath;
    std::vector<std::string> GUIDlist;
};

/** One app of a device. */
struct AppInfo : IReturnData
{
    MESSAGE_FIELDS(AppInfo)

    std::int32_t id = 0;
    std::string name;
    std::string softVersion;
};

/** The apps of a device. */
struct AppList : IReturnData
{
    MESSAGE_FIELDS(AppList)

    std::vector<AppInfo> AppInfoList;
};

/** The reply with the app list. */
struct AppListData : IReturnData
{
    MESSAGE_FIELDS(AppListData)

    protocol::AppList AppList;
};

/** Command for one app. */
struct AppManage : IInboundData
{
    MESSAGE(AppManage, "AppManage")

    std::int32_t id = 0;
    std::string manualCmd;
};

} // namespace protocol
