#pragma once

#include "protocol/access/Leaves.h"

namespace protocol
{

LEAF(SourWidth, "sourWidth", RangeLeaf)
LEAF(SourHeight, "sourHeight", RangeLeaf)
LEAF(Sequence, "sequence", RangeLeaf)
LEAF(UseType, "useType", RangeLeaf)
LEAF(EnableUp, "enableUp", OptionLeaf)
LEAF(EnableDel, "enableDel", OptionLeaf)

/** The size of a map picture. */
struct BasemapCfg : IInboundData
{
    MESSAGE(BasemapCfg, "BasemapCfg")

    SourWidth sourWidth;
    SourHeight sourHeight;
};

/** The pictures of a host. */
struct PictureCfg : IInboundData
{
    MESSAGE(PictureCfg, "PictureCfg")

    EnableUp enableUp;
    EnableDel enableDel;
    UseType useType;
    Sequence sequence;
    protocol::BasemapCfg BasemapCfg;
};

LEAF(UserNameLen, "userNameLen", RangeLeaf)

/** The user's data that a host relates to a record. */
struct RealteUserInfo : IInboundData
{
    MESSAGE(RealteUserInfo, "RealteUserInfo")

    Enabled enabled;
    UserNameLen userNameLen;
};

LEAF(CardReaderNo, "cardReaderNo", RangeLeaf)
LEAF(CardReaderList, "listCardReaderNo", OptionLeaf)
LEAF(StatusRange, "status", RangeLeaf)
LEAF(DelFingerPrintMode, "delFingerPrintMode", OptionLeaf)

/** The state of a deletion at one card reader. */
struct FingerPrintStatus : IInboundData
{
    MESSAGE(FingerPrintStatus, "FingerPrintStatus")

    CardReaderNo cardReaderNo;
    StatusRange status;
};

/** The deletion of fingerprints. */
struct DelFingerPrint : IInboundData
{
    MESSAGE(DelFingerPrint, "DelFingerPrint")

    DelFingerPrintMode delFingerPrintMode;
    protocol::FingerPrintStatus FingerPrintStatus;
    EmployeeNoCap employeeNo;
};

LEAF(OneRouteReadersNum, "oneRouteReadersNum", RangeLeaf)
LEAF(StartAntiSnealHost, "startAntiSnealHost", OptionLeaf)
LEAF(AntiSnealHostNum, "antiSnealHostNum", RangeLeaf)

/** The card readers along a route. */
struct ReadersCfg : IInboundData
{
    MESSAGE(ReadersCfg, "ReadersCfg")

    OneRouteReadersNum oneRouteReadersNum;
};

/** The watch over several hosts that nobody enters twice on one card. */
struct MultiHostAntiSneak : IInboundData
{
    MESSAGE(MultiHostAntiSneak, "MultiHostAntiSneak")

    StartAntiSnealHost startAntiSnealHost;
    AntiSnealHostNum antiSnealHostNum;
    protocol::ReadersCfg ReadersCfg;
};

LEAF(ClearAcsParam, "clearAcsParam", OptionLeaf)

/** Which parts of a host can be upgraded. */
struct AcsUpgrade : IInboundData
{
    MESSAGE(AcsUpgrade, "AcsUpgrade")

    std::string hostUpgrade;
    std::string cardReaderUpgrade;
    std::string localControllerUpgrade;
    std::string channelControllerUpgrade;
    std::string extensionModuleUpgrade;
    std::string smartLockUpgrade;
    std::string cardReaderFPAlgorithmUpgrade;
};

} // namespace protocol
