#pragma once

namespace Morvant
{
struct Preset;
}

/** What the numbers of presets and fisheye modes stand for. */
struct CPTZHelper
{
    /** A preset that runs a function of the device instead of moving the camera. */
    static bool IsSpecialPreset(int presetNo, const Morvant::Preset& ability);
    /** Whether a fisheye window can run a patrol in this mode. */
    static bool IsFisheyeCruiseMode(int mode) { return mode >= 7 && mode <= 16; }
};
