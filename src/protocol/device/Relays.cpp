#include "Relays.h"

#include "protocol/framework/Fields.h"
#include "protocol/framework/Validators.h"

namespace protocol
{

void RelayControl::fields(Fields& f) { f("cmd", cmd)("noList", noList); }

bool RelayControl::Validate(std::string& error) const
{
    return CheckCommand(error, *this, cmd, {"open", "close"}, "noList", noList);
}

void RelayControlResult::fields(Fields& f) { f("no", no)("code", code); }

void RelayControlRsp::fields(Fields& f) { f("relayControlResultList", relayControlResultList); }

void RelayControlRspData::fields(Fields& f) { f("relayControlRsp", relayControlRsp); }

void RelayStatusReq::fields(Fields& f) { f("noList", noList); }

void RelayStatus::fields(Fields& f)
{
    f("no", no)("name", name)("status", status)("linkageStatus", linkageStatus);
}

void RelayStatusRsp::fields(Fields& f) { f("relayStatusList", relayStatusList); }

void RelayStatusRspData::fields(Fields& f) { f("relayStatusRsp", relayStatusRsp); }

} // namespace protocol
