#include "FaceLibrary.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void FDLib::fields(Fields& f)
{
    f("FDID", FDID)("faceLibType", faceLibType)("name", name)("customInfo", customInfo);
}

} // namespace protocol
