#pragma once

#include <cstdint>

namespace Sorvik
{

/** Something that a camera's analysis follows through its picture. */
struct TargetInfo
{
    /** In fractions of the picture that is shown. */
    float left = 0;
    float top = 0;
    float width = 0;
    float height = 0;
    std::uint8_t red = 0;
    std::uint8_t green = 0;
    std::uint8_t blue = 0;
    std::uint8_t textLength = 0;
    /** In the computer's own encoding, without an end mark. */
    char text[22] = {};
    /** Types from 0 to 19 have colours of their own. */
    std::uint32_t type = 0;
};

/** What the camera's analysis tells with one picture. */
struct IntelInfo
{
    std::uint32_t count = 0;
    const TargetInfo* targets = nullptr;
};

/** The picture that is being shown. */
struct FrameInfo
{
    std::int32_t width = 0;
    std::int32_t height = 0;
};

} // namespace Sorvik
