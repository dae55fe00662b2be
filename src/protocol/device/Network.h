#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** One user logged in on the device. */
struct OnlineUser : IReturnData
{
    MESSAGE_FIELDS(OnlineUser)

    std::int32_t id = 0;
    std::string username;
    std::int32_t userType = 0;
    std::string ip;
    std::string loginTime;
};

/** The reply with the list of online users. */
struct OnlineUserListData : IReturnData
{
    MESSAGE_FIELDS(OnlineUserListData)

    std::vector<OnlineUser> onlineUserList;
};

/** The device's network parameters. */
struct NetworkParam : IReturnData
{
    MESSAGE_FIELDS(NetworkParam)

    bool bondingEnable = false;
    std::int32_t flow1SendSize = 0;
    std::int32_t flow1RecvSize = 0;
    std::int32_t flow2SendSize = 0;
    std::int32_t flow2RecvSize = 0;
};

/** The reply with the network parameters. */
struct NetworkParamData : IReturnData
{
    MESSAGE_FIELDS(NetworkParamData)

    NetworkParam networkParam;
};

} // namespace protocol
