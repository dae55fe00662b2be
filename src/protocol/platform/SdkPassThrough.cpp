#include "SdkPassThrough.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void SdkPassThrough::fields(Fields& f)
{
    f("func", func)("commandType", commandType)("channelNo", channelNo)("inBufferBase64", inBufferBase64);
}

void SdkPassThroughResponse::fields(Fields& f) { f("outBufferBase64", outBufferBase64); }

void SdkPassThroughResponseData::fields(Fields& f) { f("sdkPassThroughResponse", sdkPassThroughResponse); }

} // namespace protocol
