#include "SupportedFunctions.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void SupportedFunc::fields(Fields& f) { f("SupportedFuncList", SupportedFuncList); }

} // namespace protocol
