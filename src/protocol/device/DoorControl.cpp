#include "DoorControl.h"

#include "protocol/framework/Fields.h"
#include "protocol/framework/Validators.h"

namespace protocol
{

void DoorControl::fields(Fields& f) { f("cmd", cmd)("guidList", guidList); }

bool DoorControl::Validate(std::string& error) const
{
    return CheckFieldExist(error, *this, "cmd") && CheckNotEmpty(error, "cmd", cmd) &&
           CheckValueInSet(error, "cmd", cmd, {"CLOSE", "OPEN", "ALWAYSOPEN", "ALWAYSCLOSE"}) &&
           CheckFieldExist(error, *this, "guidList") && CheckListNotEmpty(error, "guidList", guidList);
}

void DoorControlResult::fields(Fields& f) { f("guid", guid)("code", code); }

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
