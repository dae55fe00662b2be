#include "Client.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void SyncTimeRequestData::fields(Fields& f) { f("SyncTime", SyncTime); }

void ChangeLanguageTypeRequestData::fields(Fields& f) { f("languageType", languageType); }

void CalendarTypeRequestData::fields(Fields& f) { f("CalendarType", CalendarType); }

void CheckPasswordRequestData::fields(Fields& f) { f("password", password); }

void PermissionCodeRequestData::fields(Fields& f) { f("url", url, Unrecorded)("method", method, Unrecorded); }

void PermissionCodeResponseData::fields(Fields& f) { f("pcode", pcode, Unrecorded); }

void SwitchUserStopWorkingRequestData::fields(Fields& f) { f("stopWorking", stopWorking); }

void SwitchUserUpdateFrameRequestData::fields(Fields& f) { f("updateFrame", updateFrame); }

void PurePwdVerifyAutoGenRequestData::fields(Fields& f) { f("showAutoGen", showAutoGen); }

void GDPRRequestData::fields(Fields& f) { f("enableGdpr", enableGdpr); }

void EnableExportPersonInforRequestData::fields(Fields& f)
{
    f("enableExportPersonInfor", enableExportPersonInfor);
}

} // namespace protocol
