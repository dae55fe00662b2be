#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** How many resources of a type are in use. */
struct ResourceOverview : ILPCData
{
    MESSAGE_FIELDS(ResourceOverview)

    std::string resourceName;
    std::string resourceType;
    std::int32_t used = 0;
    std::int32_t total = 0;
};

/** How many resources of each type are in use. */
struct GetResourceOverviewResponseData : ILPCData
{
    MESSAGE(GetResourceOverviewResponseData, "getResourceOverview")

    std::vector<ResourceOverview> resourceOverviewList;
};

/** Which devices to tell about, and what of them. */
struct QueryDeviceInfoCondition : ILPCData
{
    MESSAGE_FIELDS(QueryDeviceInfoCondition)

    std::vector<std::int32_t> deivceCategoryList;
    std::vector<std::string> guidList;
    std::int32_t resourceType = 0;
    std::vector<std::string> devAddtionalFieldList;
    std::vector<std::string> resAddtionalFieldList;
};

/** Asks for information about devices. */
struct GetDeviceInfoRequestData : ILPCData
{
    MESSAGE(GetDeviceInfoRequestData, "getDeviceInfo")

    QueryDeviceInfoCondition queryDeviceInfoCondition;
};

/** A resource of a device. */
struct DevResource : ILPCData
{
    MESSAGE_FIELDS(DevResource)

    std::string guid;
    std::int32_t type = 0;
    std::int32_t subtype = 0;
    std::int32_t no = 0;
    std::string id;
    bool enable = false;
    bool online = false;
};

/** A device and its resources. */
struct DeviceInfo : ILPCData
{
    MESSAGE_FIELDS(DeviceInfo)

    std::string guid;
    std::string name;
    std::string ip;
    std::string serialNo;
    std::vector<DevResource> devResourceList;
};

/** Devices with their resources. */
struct GetDeviceInfoResponseData : ILPCData
{
    MESSAGE(GetDeviceInfoResponseData, "getDeviceInfo")

    std::vector<DeviceInfo> deviceInfoList;
};

/** A resource whose name is to be read again. */
struct RefreshResourceGuid : ILPCData
{
    MESSAGE_FIELDS(RefreshResourceGuid)

    std::int32_t type = 0;
    std::string guid;
    std::string deviceGuid;
};

/** Asks for the names of resources to be read again. */
struct RefreshResourceNameRequestData : ILPCData
{
    MESSAGE(RefreshResourceNameRequestData, "refreshResourceName")

    std::vector<RefreshResourceGuid> refreshResourceGuidList;
};

/** The name of a resource after it was read again. */
struct RefreshResourceResult : ILPCData
{
    MESSAGE_FIELDS(RefreshResourceResult)

    std::string guid;
    std::string name;
    std::string code;
};

/** The names of resources after they were read again. */
struct RefreshResourceNameResponseData : ILPCData
{
    MESSAGE(RefreshResourceNameResponseData, "refreshResourceName")

    std::vector<RefreshResourceResult> refreshResourceResultList;
};

} // namespace protocol
