#include "Lock.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void LockID::fields(Fields& f) { f("min", min)("max", max)("lockID", lockID); }

void LockStatus::fields(Fields& f) { f("opt", opt)("lockStatus", lockStatus); }

void Node::fields(Fields& f) { f("lockID", lockID)("lockStatus", lockStatus); }

void LockStatusList::fields(Fields& f) { f("node", node); }

void WorkStatus::fields(Fields& f) { f("lockStatusList", lockStatusList); }

void RemoteControlGateway::fields(Fields& f)
{
    f("command", command)("lockID", lockID)("lockType", lockType)("controlType", controlType);
    f("gatewayIndex", gatewayIndex);
}

} // namespace protocol
