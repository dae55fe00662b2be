#include "DoorControl.h"

#include "protocol/framework/Fields.h"
#include "protocol/framework/Validators.h"

namespace protocol
{

bool DoorControl::Validate(std::string& error) const
{
    return CheckCommand(error, *this, cmd, {"CLOSE", "OPEN", "ALWAYSOPEN", "ALWAYSCLOSE"}, "guidList",
                        guidList);
}

void DoorControlRsp::fields(Fields& f) { f("doorControlResultList", doorControlResultList); }

void DoorControlRspData::fields(Fields& f) { f("doorControlRsp", doorControlRsp); }

void ResourceControl::fields(Fields& f)
{
    f("resourceNo", resourceNo)("command", command)("recvTimeOut", recvTimeOut);
}

void DoorNo::fields(Fields& f) { f("min", min)("max", max); }

void Cmd::fields(Fields& f) { f("opt", opt); }

void RemoteControlDoor::fields(Fields& f) { f("doorNo", doorNo)("cmd", cmd); }

} // namespace protocol
