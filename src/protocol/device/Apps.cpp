#include "Apps.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void AppTask::fields(Fields& f) { f("appPath", appPath)("GUIDlist", GUIDlist); }

void AppInfo::fields(Fields& f) { f("id", id)("name", name)("softVersion", softVersion); }

void AppList::fields(Fields& f) { f("AppInfoList", AppInfoList); }

void AppListData::fields(Fields& f) { f("AppList", AppList); }

void AppManage::fields(Fields& f) { f("id", id)("manualCmd", manualCmd); }

} // namespace protocol
