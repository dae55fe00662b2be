#pragma once

#include <cstdint>
#include <string>

namespace pantavo
{

/** How a fisheye picture is unfolded in a window. */
struct FisheyeStateInfo
{
    std::int32_t windowIndex = -1;
    std::string cameraId;
    std::int32_t displayMode = 0;
};

struct MountType
{
    enum Type
    {
        Ceiling = 0,
        Wall = 1,
        Ground = 2,
    };
};

/** Where a view looks inside the fisheye picture. */
struct WndCtrlParam
{
    float pan = 0;
    float tilt = 0;
    float zoom = 0;
};

} // namespace pantavo
