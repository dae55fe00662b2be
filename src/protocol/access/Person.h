#pragma once

#include "protocol/access/Search.h"

namespace protocol
{

/** The number of a person. */
struct EmployeeNo : IInboundData
{
    MESSAGE(EmployeeNo, "EmployeeNo")

    std::string employeeNo;
};

/** From when to when the rights of a person hold. */
struct ValidRange : IInboundData
{
    MESSAGE(ValidRange, "Valid")

    bool enable = false;
    std::string beginTime;
    std::string endTime;
    std::string timeType;
};

/** The plan that tells when a door opens to a person. */
struct Right : IInboundData
{
    MESSAGE(Right, "Right")

    std::int32_t doorNo = 0;
    std::string planTemplateNo;
};

/** A person, with the rights at the doors of a device. */
struct UserInfoCfg : IInboundData
{
    MESSAGE(UserInfoCfg, "UserInfo")

    std::string employeeNo;
    std::string name;
    std::string userType;
    bool closeDelayEnabled = false;
    ValidRange Valid;
    std::string belongGroup;
    std::string password;
    std::string doorRight;
    std::vector<Right> RightPlan;
    std::int32_t maxOpenDoorTime = 0;
    std::int32_t openDoorTime = 0;
    std::int32_t roomNumber = 0;
    std::int32_t floorNumber = 0;
    bool doubleLockRight = false;
    bool localUIRight = false;
    std::string userVerifyMode;
    bool checkUser = false;
    std::vector<std::int32_t> floorNumbers;
    std::vector<std::string> callNumbers;
    std::string gender;
};

/** One page of found persons. */
struct UserInfoSearch : SearchResult
{
    MESSAGE(UserInfoSearch, "UserInfoSearch")

    std::vector<UserInfoCfg> UserInfo;
};

} // namespace protocol
