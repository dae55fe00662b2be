#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** One recognised attribute of an audio-recognition result. */
struct ZeltoKwsWuw : IInboundData
{
    MESSAGE(ZeltoKwsWuw, "ZeltoKwsWuw")

    std::int32_t iAttrValue = 0;
    std::int32_t iAttrConf = -1;
    /** These two are not part of the JSON form. */
    std::int32_t reserved1 = -1;
    std::int32_t reserved2 = -1;
};

/** One audio-recognition result of a Zelto alarm. */
struct ZeltoAudioInfo : IInboundData
{
    MESSAGE(ZeltoAudioInfo, "ZeltoAudioInfo")

    /** Not part of the JSON form. */
    std::string reserved;
    std::vector<ZeltoKwsWuw> vsZeltoKwsWuw;
};

/** The references to a compressed dot-matrix content. */
struct ZeltoDotMatrixInfo : IInboundData
{
    MESSAGE(ZeltoDotMatrixInfo, "ZeltoDotMatrixInfo")

    std::string CompressedUrl;
    std::string CompressedContentID;
};

} // namespace protocol
