#include "Person.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void EmployeeNo::fields(Fields& f) { f("employeeNo", employeeNo); }

void ValidRange::fields(Fields& f)
{
    f("enable", enable)("beginTime", beginTime)("endTime", endTime)("timeType", timeType);
}

void Right::fields(Fields& f) { f("doorNo", doorNo)("planTemplateNo", planTemplateNo); }

void UserInfoCfg::fields(Fields& f)
{
    f("employeeNo", employeeNo)("name", name)("userType", userType)("closeDelayEnabled", closeDelayEnabled);
    f("Valid", Valid)("belongGroup", belongGroup)("password", password)("doorRight", doorRight);
    f("RightPlan", RightPlan)("maxOpenDoorTime", maxOpenDoorTime)("openDoorTime", openDoorTime);
    f("roomNumber", roomNumber)("floorNumber", floorNumber)("doubleLockRight", doubleLockRight);
    f("localUIRight", localUIRight)("userVerifyMode", userVerifyMode)("checkUser", checkUser);
    f("floorNumbers", floorNumbers, OmitEmpty)("callNumbers", callNumbers, OmitEmpty)("gender", gender);
}

void UserInfoSearch::fields(Fields& f)
{
    SearchResult::fields(f);
    f("UserInfo", UserInfo);
}

} // namespace protocol
