#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** A face library. */
struct FDLib : IInboundData
{
    MESSAGE(FDLib, "FDLib")

    std::string FDID;
    std::string faceLibType;
    std::string name;
    std::string customInfo;
};

} // namespace protocol
