#include "Arming.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void DeviceGuardState::fields(Fields& f)
{
    f("guid", guid)("name", name)("deviceCategory", deviceCategory)("autoGuard", autoGuard)("guard", guard);
    f("code", code);
}

void DeviceGuardStateListData::fields(Fields& f) { f("deviceGuardStateList", deviceGuardStateList); }

void Guard::fields(Fields& f) { f("deviceGuid", deviceGuid)("autoGuard", autoGuard); }

void DeviceGuard::fields(Fields& f) { f("guardList", guardList); }

void GuardResult::fields(Fields& f) { f("deviceGuid", deviceGuid)("guard", guard)("errorCode", errorCode); }

void GuardResultListData::fields(Fields& f) { f("guardResultList", guardResultList); }

} // namespace protocol
