#pragma once

#include <VexaGUIToolkit/MultiTimeSlider.h>

#include <vector>

namespace Davrel
{
class CPlaybackFile;
}

namespace VexaPlayWindow
{

/** Shows recordings, and nothing else, on a time slider, which then moves only within their days. */
void showRecordings(VexaGUIToolkit::CMultiTimeSlider& slider,
                    const std::vector<Davrel::CPlaybackFile*>& files);

} // namespace VexaPlayWindow
