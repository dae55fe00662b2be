#include "BasicDevice.h"

#include "protocol/framework/Fields.h"

namespace protocol
{

void RS485Cap::fields(Fields& f) { f("localRs485No", localRs485No)("semiDuplexRS485No", semiDuplexRS485No); }

void HardwareCap::fields(Fields& f)
{
    f("HardwareVersion", HardwareVersion)("AlarmInPortNum", AlarmInPortNum);
    f("AlarmOutPortNum", AlarmOutPortNum)("RS232Num", RS232Num)("RS485Num", RS485Num);
    f("NetworkPortNum", NetworkPortNum)("USBNum", USBNum)("ResetSupport", ResetSupport);
    f("CompleteRestoreSupport", CompleteRestoreSupport)("RS485", RS485)("electroLockNo", electroLockNo);
}

void NeedRebootCap::fields(Fields& f)
{
    f("ImportConfigurationFileReboot", ImportConfigurationFileReboot)("RestoreConfig", RestoreConfig);
    f("NetPortChange", NetPortChange)("CompleteRestoreReboot", CompleteRestoreReboot);
    f("MTUChange", MTUChange)("DeviceLanguageChange", DeviceLanguageChange);
    f("CardReaderFPAlgorithmUpgradeReboot", CardReaderFPAlgorithmUpgradeReboot);
    f("DeviceUpgradeReboot", DeviceUpgradeReboot)("UbootUpgradeReboot", UbootUpgradeReboot);
}

void SoftwareCap::fields(Fields& f)
{
    f("KOVDVersion", KOVDVersion)("MaxLoginNum", MaxLoginNum);
    f("NotSupportInputOutputConfigFile", NotSupportInputOutputConfigFile)("NeedReboot", NeedReboot);
    f("isSupportClientProxyWEB", isSupportClientProxyWEB)("WEBLocation", WEBLocation)("deviceId", deviceId);
}

void BasicCap::fields(Fields& f)
{
    f("HardwareCapability", HardwareCapability)("SoftwareCapability", SoftwareCapability);
}

} // namespace protocol
