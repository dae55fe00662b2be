#include "Network.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void OnlineUser::fields(Fields& f)
{
    f("id", id)("username", username)("userType", userType)("ip", ip)("loginTime", loginTime);
}

void OnlineUserListData::fields(Fields& f) { f("onlineUserList", onlineUserList); }

void NetworkParam::fields(Fields& f)
{
    f("bondingEnable", bondingEnable)("flow1SendSize", flow1SendSize)("flow1RecvSize", flow1RecvSize);
    f("flow2SendSize", flow2SendSize)("flow2RecvSize", flow2RecvSize);
}

void NetworkParamData::fields(Fields& f) { f("networkParam", networkParam); }

} // namespace protocol
