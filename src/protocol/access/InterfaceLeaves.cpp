#include "InterfaceLeaves.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void OnlyVerify::fields(Fields& f) { f("@opt", opt, Unrecorded); }

void EmployeeNoListCapPer::fields(Fields& f) { f("maxSize", maxSize)("employeeNo", employeeNo); }

void CardNoListCapPer::fields(Fields& f) { f("maxSize", maxSize)("cardNo", cardNo); }

} // namespace protocol
