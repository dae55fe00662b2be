#pragma once

#include "protocol/framework/JSONStruct.h"

namespace protocol
{

/** A picture of a notice. */
struct Pic : IInboundData
{
    MESSAGE(Pic, "pic")

    std::string picData;
    std::int32_t picDataLen = 0;
};

/** A notice that a device shows. */
struct NoticeInfo : IInboundData
{
    MESSAGE(NoticeInfo, "noticeInfo")

    std::string noticeNumber;
    std::string time;
    std::string theme;
    std::string detail;
    std::int32_t type = 0;
    std::int32_t picNum = 0;
    std::vector<Pic> picList;
};

} // namespace protocol
