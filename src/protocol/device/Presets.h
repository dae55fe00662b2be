#pragma once

#include "protocol/device/Resources.h"

namespace protocol
{

/** One preset. */
struct PresetInfo : IInboundData
{
    MESSAGE(PresetInfo, "presetInfo")

    std::string guid;
    std::string name;
    std::int32_t no = 0;
    std::int32_t cloudP2PNo = 0;
};

/** The reply with a list of presets. */
struct PresetInfoListData : IReturnData
{
    MESSAGE_FIELDS(PresetInfoListData)

    std::vector<PresetInfo> presetInfoList;
};

/** Request naming the resources whose presets are asked for. */
struct PresetList : IInboundData
{
    MESSAGE(PresetList, "presetList")

    std::vector<std::string> guidList;
};

/** The result code for one resource. */
struct PresetResult : ResourceResult
{
    using ResourceResult::ResourceResult;
};

/** The reply with a list of preset results. */
struct PresetResultListData : IReturnData
{
    MESSAGE_FIELDS(PresetResultListData)

    std::vector<PresetResult> presetResultList;
};

} // namespace protocol
