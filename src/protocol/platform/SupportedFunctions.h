#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** The names of the functions that a device supports. */
struct SupportedFunc : IInboundData
{
    MESSAGE(SupportedFunc, "SupportedFunc")

    std::vector<std::string> SupportedFuncList;
};

} // namespace protocol
