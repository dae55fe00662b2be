#pragma once

#include "protocol/access/InterfaceLeaves.h"
#include "protocol/access/Leaves.h"

namespace protocol
{

LEAF(Mode, "mode", AttributeOptionLeaf)

/** How many persons a list holds, and the range of their numbers. */
struct EmployeeNoList : IInboundData
{
    MESSAGE(EmployeeNoList, "EmployeeNoList")

    std::int32_t maxSize = 0;
    EmployeeNoCap employeeNo;
};

/** The modes in which a device tells the details of persons, and how many persons one request names. */
struct UserInfoDetail : IInboundData
{
    MESSAGE(UserInfoDetail, "UserInfoDetail")

    protocol::Mode mode;
    protocol::EmployeeNoList EmployeeNoList;
};

/** What a device accepts for the time in which the rights of a person hold. */
struct Valid : IInboundData
{
    MESSAGE(Valid, "Valid")

    std::string enable;
    BeginTime beginTime;
    EndTime endTime;
    std::string timeRangeBegin;
    std::string timeRangeEnd;
    TimeType timeType;
};

/** What a device accepts for a search of persons. */
struct UserInfoSearchCondCapPer : IInboundData
{
    MESSAGE(UserInfoSearchCondCapPer, "UserInfoSearchCond")

    MaxResultsCapPer maxResults;
    EmployeeNoListCapPer EmployeeNoList;
};

/** What a device accepts for a deletion of persons. */
struct UserInfoDelCondCapPer : IInboundData
{
    MESSAGE(UserInfoDelCondCapPer, "UserInfoDelCond")

    EmployeeNoListCapPer EmployeeNoList;
};

/** What a device accepts for each setting of a person. */
struct UserInfoCapPer : IInboundData
{
    MESSAGE(UserInfoCapPer, "UserInfo")

    SupportFunctionCapPer supportFunction;
    UserInfoSearchCondCapPer UserInfoSearchCond;
    UserInfoDelCondCapPer UserInfoDelCond;
    EmployeeNoCapPer employeeNo;
    NameCapPer name;
    UserTypeCapPer userType;
    std::string closeDelayEnabled;
    protocol::Valid Valid;
    std::string enable;
    BeginTimeCapPer beginTime;
    EndTimeCapPer endTime;
    std::string timeRangeBegin;
    std::string timeRangeEnd;
    TimeTypeCapPer timeType;
    UserVerifyModeCapPer userVerifyMode;
    std::int32_t maxBelongGroup = 0;
    BelongGroupCapPer belongGroup;
    OnlyVerify onlyVerify;
    bool callNumbers = false;
};

} // namespace protocol
