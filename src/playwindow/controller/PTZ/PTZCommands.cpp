/*
 * Maps direction pad sections to command codes: section 5, the middle, gives codes[4], AutoPan; 0
 * gives NoPTZCode.
 */
#include "PTZCommands.h"

namespace VexaPlayWindow
{

int SectionToPtzCode(int section)
{
    constexpr int codes[] = {UpLeft,   TiltUp,   UpRight,  PanLeft,  AutoPan,
                             PanRight, DownLeft, TiltDown, DownRight};
    return section >= 1 && section <= 9 ? codes[section - 1] : NoPTZCode;
}

} // namespace VexaPlayWindow
