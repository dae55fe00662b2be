#include "Audio.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void ZeltoKwsWuw::fields(Fields& f) { f("iAttrValue", iAttrValue)("iAttrConf", iAttrConf); }

void ZeltoAudioInfo::fields(Fields& f) { f("vsZeltoKwsWuw", vsZeltoKwsWuw, Append); }

void ZeltoDotMatrixInfo::fields(Fields& f)
{
    f("CompressedUrl", CompressedUrl)("CompressedContentID", CompressedContentID);
}

} // namespace protocol
