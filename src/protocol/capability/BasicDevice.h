#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

LEAF(LocalRs485NoCap, "localRs485No", RangeLeaf)
LEAF(SemiDuplexRS485NoCap, "semiDuplexRS485No", RangeLeaf)

/** The numbers of RS-485 channels. */
struct RS485Cap : IInboundData
{
    MESSAGE(RS485Cap, "RS485")

    LocalRs485NoCap localRs485No;
    SemiDuplexRS485NoCap semiDuplexRS485No;
};

LEAF(ElectroLockNoCap, "electroLockNo", RangeLeaf)

/** The ports and resets of a device. */
struct HardwareCap : IInboundData
{
    MESSAGE(HardwareCap, "HardwareCapability")

    std::string HardwareVersion;
    std::string AlarmInPortNum;
    std::string AlarmOutPortNum;
    std::string RS232Num;
    std::string RS485Num;
    std::string NetworkPortNum;
    std::string USBNum;
    std::string ResetSupport;
    std::string CompleteRestoreSupport;
    RS485Cap RS485;
    ElectroLockNoCap electroLockNo;
};

/** The changes after which a device restarts. */
struct NeedRebootCap : IInboundData
{
    MESSAGE(NeedRebootCap, "NeedReboot")

    std::string ImportConfigurationFileReboot;
    std::string RestoreConfig;
    std::string NetPortChange;
    std::string CompleteRestoreReboot;
    std::string MTUChange;
    std::string DeviceLanguageChange;
    std::string CardReaderFPAlgorithmUpgradeReboot;
    std::string DeviceUpgradeReboot;
    std::string UbootUpgradeReboot;
};

/** What the software of a device offers. */
struct SoftwareCap : IInboundData
{
    MESSAGE(SoftwareCap, "SoftwareCapability")

    std::string KOVDVersion;
    std::string MaxLoginNum;
    std::string NotSupportInputOutputConfigFile;
    NeedRebootCap NeedReboot;
    std::string isSupportClientProxyWEB;
    std::string WEBLocation;
    std::string deviceId;
};

/** The hardware and software of a device. */
struct BasicCap : IInboundData
{
    MESSAGE(BasicCap, "BasicCapability")

    HardwareCap HardwareCapability;
    SoftwareCap SoftwareCapability;
};

} // namespace protocol
