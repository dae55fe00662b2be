#include "ExternalDevice.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void DevDetailType::fields(Fields& f) { f("IDCardReaderType", IDCardReaderType)("screenType", screenType); }

void ExternalDevCfg::fields(Fields& f)
{
    f("IDCardUpMode", IDCardUpMode)("cardVerifyMode", cardVerifyMode)("ACSDevType", ACSDevType);
    f("doorMode", doorMode)("DevDetailType", DevDetailType);
}

} // namespace protocol
