#pragma once

#include <cstdint>

namespace pantavo
{

/** How the camera hangs. */
struct MountType
{
    enum Type
    {
        Ceiling = 0,
        Wall = 1,
        Ground = 2,
    };
};

/** Where a view looks inside the camera's picture. */
struct WndCtrlParam
{
    /** From the picture's middle: -1 is its left edge, 1 its right one. */
    float pan = 0;
    /** -1 is the lower edge, 1 the upper one. */
    float tilt = 0;
    /** 0 shows the whole picture, 1 is as close as the view gets. */
    float zoom = 0;
};

/** A place that a cruise comes by. */
struct FisheyeCruiseInfo
{
    WndCtrlParam view;
    /** Seconds. */
    std::uint8_t dwell = 0;
};

struct PTZCtrlCmd
{
    enum Cmd
    {
        ZoomIn = 11,
        ZoomOut = 12,
        Up = 21,
        Down = 22,
        Left = 23,
        Right = 24,
    };
};

} // namespace pantavo
