#include "Configuration.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void SystemConfigPageChangedRequestData::fields(Fields& f) { f("id ", id, Unrecorded); }

void SystemConfigPageChangedResponseData::fields(Fields& f) { f("result", result, Unrecorded); }

void SystemConfigPageSaveRequestData::fields(Fields& f) { f("id", id, Unrecorded)("save", save, Unrecorded); }

void SystemConfigPageSaveResponseData::fields(Fields& f)
{
    f("result", result)("needReboot", needReboot)("needGetStream ", needGetStream);
    f("needSearchRecord", needSearchRecord)("needSearchEvent", needSearchEvent);
    f("needSearchVca", needSearchVca)("playPerformanceChanged", playPerformanceChanged);
}

void ExportConfigurationFilesRequestData::fields(Fields& f) { f("path", path)("exportall", exportall); }

void ImportConfigurationFilesRequestData::fields(Fields& f) { f("path", path); }

} // namespace protocol
