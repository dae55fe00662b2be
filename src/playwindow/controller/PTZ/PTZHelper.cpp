/*
 * Decides by the device's own list of special numbers, or by fixed ranges when that list is
 * missing or empty.
 */
#include "PTZHelper.h"

#include <Morvant/PTZAbilities.h>

#include <algorithm>

bool CPTZHelper::IsSpecialPreset(int presetNo, const Morvant::Preset& ability)
{
    if (ability.vecSpecialNo && !ability.vecSpecialNo->empty())
        return std::ranges::find(*ability.vecSpecialNo, presetNo) != ability.vecSpecialNo->end();
    return (presetNo >= 33 && presetNo <= 44) || (presetNo >= 92 && presetNo <= 105);
}
