#pragma once

#include <VexaGUIToolkit/MultiTimeSlider.h>

#include <vector>

namespace Davrel
{
class CPlaybackFile;
}

namespace VexaPlayWindow
{

/** Recordings as a time slider shows them. */
QList<VexaGUIToolkit::TimeSegment> recordingSpans(const std::vector<Davrel::CPlaybackFile*>& files);

} // namespace VexaPlayWindow
