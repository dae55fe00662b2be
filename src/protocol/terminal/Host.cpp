#include "Host.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void BasemapCfg::fields(Fields& f) { f("sourWidth", sourWidth)("sourHeight", sourHeight); }

void PictureCfg::fields(Fields& f)
{
    f("enableUp", enableUp)("enableDel", enableDel)("useType", useType)("sequence", sequence);
    f("BasemapCfg", BasemapCfg);
}

void RealteUserInfo::fields(Fields& f) { f("enabled", enabled)("userNameLen", userNameLen); }

void FingerPrintStatus::fields(Fields& f) { f("cardReaderNo", cardReaderNo)("status", status); }

void DelFingerPrint::fields(Fields& f)
{
    f("delFingerPrintMode", delFingerPrintMode)("FingerPrintStatus", FingerPrintStatus);
    f("employeeNo", employeeNo);
}

void ReadersCfg::fields(Fields& f) { f("oneRouteReadersNum", oneRouteReadersNum); }

void MultiHostAntiSneak::fields(Fields& f)
{
    f("startAntiSnealHost", startAntiSnealHost)("antiSnealHostNum", antiSnealHostNum);
    f("ReadersCfg", ReadersCfg);
}

void AcsUpgrade::fields(Fields& f)
{
    f("hostUpgrade", hostUpgrade)("cardReaderUpgrade", cardReaderUpgrade);
    f("localControllerUpgrade", localControllerUpgrade);
    f("channelControllerUpgrade", channelControllerUpgrade);
    f("extensionModuleUpgrade", extensionModuleUpgrade)("smartLockUpgrade", smartLockUpgrade);
    f("cardReaderFPAlgorithmUpgrade", cardReaderFPAlgorithmUpgrade);
}

} // namespace protocol
