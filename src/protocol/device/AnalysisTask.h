#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** One rule of an analysis task channel. */
struct TaskRuleInfo : IReturnData
{
    MESSAGE_FIELDS(TaskRuleInfo)

    std::string guid;
    std::string id;
    std::string name;
    std::string eventType;
};

/** The reply with one rule. */
struct TaskRuleInfoData : IReturnData
{
    MESSAGE_FIELDS(TaskRuleInfoData)

    TaskRuleInfo ruleInfo;
};

/** Query of an analysis task. */
struct TaskInfoReq : IInboundData
{
    MESSAGE(TaskInfoReq, "taskInfoRequery")

    std::string relatedServer;
    std::int32_t relateChannelNo = 0;
};

/** One channel of an analysis task, with its rules. */
struct TaskChannelInfo : IReturnData
{
    MESSAGE_FIELDS(TaskChannelInfo)

    std::string channelGuid;
    std::string channelName;
    std::int32_t channelNo = 0;
    std::int32_t recordID = 0;
    std::int32_t taskChannelType = 0;
    std::string streamID;
    std::vector<TaskRuleInfo> ruleInfoList;
};

/** One analysis task with its channels. */
struct TaskInfo : IReturnData
{
    MESSAGE_FIELDS(TaskInfo)

    std::string guid;
    std::string name;
    std::string ID;
    std::string relatedServer;
    std::string monitorPointIndex;
    std::int32_t channelNo = 0;
    std::int32_t relateChannelNo = 0;
    std::vector<TaskChannelInfo> TaskChannelInfoList;
    std::string algorithmType;
    std::int32_t taskType = -1;
};

/** The reply with one task. */
struct TaskInfoData : IReturnData
{
    MESSAGE_FIELDS(TaskInfoData)

    TaskInfo taskInfo;
};

} // namespace protocol
