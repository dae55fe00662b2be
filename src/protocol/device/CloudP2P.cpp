#include "CloudP2P.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void CloudP2PConfigs::fields(Fields& f)
{
    f("authAddr", authAddr)("openAddr", openAddr)("appKey", appKey)("appSecret", appSecret);
    f("pushSecret", pushSecret)("loginVersion", loginVersion)("JqLoginAuthAddr", JqLoginAuthAddr);
}

void CloudP2PConfigsData::fields(Fields& f) { f("cloudP2PConfigs", cloudP2PConfigs); }

void CloudP2PAccountResult::fields(Fields& f)
{
    f("name", name)("accessToken", accessToken)("areaDomain", areaDomain)("userToken", userToken);
    f("online", online);
}

void CloudP2PAccountResultData::fields(Fields& f) { f("CloudP2PAccountResult", CloudP2PAccountResult); }

void CloudP2PAccountInfo::fields(Fields& f)
{
    f("accessToken", accessToken)("areaDomain", areaDomain)("tokenFileName", tokenFileName);
    f("tokenFileContent", tokenFileContent)("userToken", userToken);
}

void CloudP2PCapabilities::fields(Fields& f)
{
    f("supportVideoLevel", supportVideoLevel)("supportVoiceTalk", supportVoiceTalk);
    f("supportPTZ", supportPTZ)("videoLev", videoLev)("shared", shared)("sptExtShort", sptExtShort);
}

void CloudP2PCapabilitiesData::fields(Fields& f) { f("cloudP2PCapabilities", cloudP2PCapabilities); }

void DeviceFailure::fields(Fields& f) { f("alias", alias)("guid", guid)("code", code); }

void QrCodesRsp::fields(Fields& f) { f("imageData", imageData)("deviceFailureList", deviceFailureList); }

void QrCodesRspData::fields(Fields& f) { f("qrCodesRsp", qrCodesRsp); }

} // namespace protocol
