#pragma once

#include "protocol/framework/Leaves.h"

namespace protocol
{

LEAF(OutMode, "outMode", OptionLeaf)

/** An entry mode with the exit modes that go with it. */
struct InOunt : IInboundData
{
    MESSAGE(InOunt, "InOunt")

    std::string inMode;
    OutMode outMode;
};

/** The entry modes of a work mode. */
struct InOuntModeList : IInboundData
{
    MESSAGE(InOuntModeList, "InOuntModeList")

    std::vector<InOunt> InOuntMode;
};

/** A work mode of a personnel channel. */
struct Mod : IInboundData
{
    MESSAGE(Mod, "Mod")

    std::string workMode;
    protocol::InOuntModeList InOuntModeList;
};

/** The work modes of a personnel channel. */
struct ModeCfgList : IInboundData
{
    MESSAGE(ModeCfgList, "ModeCfgList")

    std::vector<Mod> ModeCfg;
};

/** What a personnel channel can be set to. */
struct PersonnelChannelCfg : IInboundData
{
    MESSAGE(PersonnelChannelCfg, "PersonnelChannelCfg")

    protocol::ModeCfgList ModeCfgList;
};

} // namespace protocol
