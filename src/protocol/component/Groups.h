#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

/** Resources of one type to be imported with their device. */
struct ResourceImport : ILPCData
{
    MESSAGE_FIELDS(ResourceImport)

    std::int32_t type = 0;
    std::vector<std::string> guidList;
};

/** A device to be imported into a group. */
struct DeviceImport : ILPCData
{
    MESSAGE_FIELDS(DeviceImport)

    std::string guid;
    std::vector<ResourceImport> resourceImportList;
};

/** Imports devices into a group. */
struct ImportGroupRequestData : ILPCData
{
    MESSAGE(ImportGroupRequestData, "importGroup")

    std::string groupGuid;
    std::vector<DeviceImport> deviceImportList;
};

/** How the import of one resource ended. */
struct ResourceImportResult : ILPCData
{
    MESSAGE_FIELDS(ResourceImportResult)

    std::string guid;
    std::string elementGuid;
    std::string code;
};

/** How the import of one device ended. */
struct DeviceImportResult : ILPCData
{
    MESSAGE_FIELDS(DeviceImportResult)

    std::string guid;
    std::string code;
    std::vector<ResourceImportResult> resourceImportResultList;
};

/** How the import into a group ended. */
struct ImportGroupResponseData : ILPCData
{
    MESSAGE(ImportGroupResponseData, "importGroup")

    std::vector<DeviceImportResult> deviceImportResultList;
};

/** Whether the status of groups is being downloaded. */
struct GroupStatusDownload : ILPCData
{
    std::vector<std::string> accessGroupGuidList;
    bool download = false;

protected:
    void fields(Fields& f) override;
};

LEAF(AccessGroupStatusDownloadRequestData, "accessGroupStatusDownload", GroupStatusDownload)
LEAF(ConsumpGroupStatusDownloadRequestData, "consumpGroupStatusDownload", GroupStatusDownload)

/** Tells that the status of access groups changed. */
struct AccessGroupStatusChangedRequestData : ILPCData
{
    MESSAGE(AccessGroupStatusChangedRequestData, "accessGroupStatusChanged")

    std::vector<std::string> groupGuidList;
    std::int32_t operationType = 0;
    bool show = false;
};

} // namespace protocol
