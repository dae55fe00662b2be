#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** How one interface call of an operation ended. */
struct InterfaceResult : IInboundData
{
    MESSAGE(InterfaceResult, "InterfaceResult")

    std::string SingleInterface;
    std::string SingleResult;
};

/** How an operation ended. */
struct ReturnRst : IInboundData
{
    MESSAGE(ReturnRst, "ReturnRst")

    std::int32_t OperateCommand = 0;
    std::vector<InterfaceResult> InterfaceResultList;
};

} // namespace protocol
