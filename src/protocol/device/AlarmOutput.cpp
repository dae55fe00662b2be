#include "AlarmOutput.h"

#include "protocol/framework/Fields.h"
#include "protocol/framework/Validators.h"

namespace protocol
{

void AlarmOutputParam::fields(Fields& f)
{
    f("id", id)("guid", guid)("name", name)("state", state)("deviceGuid", deviceGuid)("deviceIp", deviceIp);
}

void AlarmOutputInfo::fields(Fields& f) { f("alarmOutputParamList", alarmOutputParamList); }

void AlarmOutputInfoData::fields(Fields& f) { f("alarmOutputInfo", alarmOutputInfo); }

void AlarmOutputControl::fields(Fields& f) { f("enable", enable)("alarmOutPort", alarmOutPort); }

bool AlarmOutputControl::Validate(std::string& error) const
{
    return CheckFieldExist(error, *this, "enable");
}

} // namespace protocol
