#include "Groups.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ResourceImport::fields(Fields& f) { f("type", type)("guidList", guidList); }

void DeviceImport::fields(Fields& f) { f("guid", guid)("resourceImportList", resourceImportList); }

void ImportGroupRequestData::fields(Fields& f)
{
    f("groupGuid", groupGuid)("deviceImportList", deviceImportList);
}

void ResourceImportResult::fields(Fields& f) { f("guid", guid)("elementGuid", elementGuid)("code", code); }

void DeviceImportResult::fields(Fields& f)
{
    f("guid", guid)("code", code)("resourceImportResultList", resourceImportResultList);
}

void ImportGroupResponseData::fields(Fields& f) { f("deviceImportResultList", deviceImportResultList); }

void GroupStatusDownload::fields(Fields& f)
{
    f("accessGroupGuidList", accessGroupGuidList)("download", download);
}

void AccessGroupStatusChangedRequestData::fields(Fields& f)
{
    f("groupGuidList", groupGuidList)("operationType", operationType)("show", show);
}

} // namespace protocol
