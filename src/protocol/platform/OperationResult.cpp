#include "OperationResult.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void InterfaceResult::fields(Fields& f)
{
    f("SingleInterface", SingleInterface)("SingleResult", SingleResult);
}

void ReturnRst::fields(Fields& f)
{
    f("OperateCommand", OperateCommand)("InterfaceResultList", InterfaceResultList);
}

} // namespace protocol
