#include "PersonCapability.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void EmployeeNoList::fields(Fields& f) { f("maxSize", maxSize)("employeeNo", employeeNo); }

void UserInfoDetail::fields(Fields& f) { f("mode", mode)("EmployeeNoList", EmployeeNoList); }

void Valid::fields(Fields& f)
{
    f("enable", enable)("beginTime", beginTime)("endTime", endTime)("timeRangeBegin", timeRangeBegin);
    f("timeRangeEnd", timeRangeEnd)("timeType", timeType);
}

void UserInfoSearchCondCapPer::fields(Fields& f)
{
    f("maxResults", maxResults)("EmployeeNoList", EmployeeNoList);
}

void UserInfoDelCondCapPer::fields(Fields& f) { f("EmployeeNoList", EmployeeNoList); }

void UserInfoCapPer::fields(Fields& f)
{
    f("supportFunction", supportFunction)("UserInfoSearchCond", UserInfoSearchCond);
    f("UserInfoDelCond", UserInfoDelCond)("employeeNo", employeeNo)("name", name)("userType", userType);
    f("closeDelayEnabled", closeDelayEnabled)("Valid", Valid)("enable", enable)("beginTime", beginTime);
    f("endTime", endTime)("timeRangeBegin", timeRangeBegin)("timeRangeEnd", timeRangeEnd);
    f("timeType", timeType)("userVerifyMode", userVerifyMode)("maxBelongGroup", maxBelongGroup);
    f("belongGroup", belongGroup)("onlyVerify", onlyVerify);
    // A device that knows the setting tells its key, with whatever value.
    if (!f.reading())
        f("callNumbers", callNumbers);
    else if (const cJSON* item = f.read("callNumbers"))
        callNumbers = !cJSON_IsFalse(item);
}

} // namespace protocol
