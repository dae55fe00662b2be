#include "RecordingSpans.h"

#include "playwindow/controller/Playback/RecordTypes.h"

#include <Davrel/PlaybackFile.h>

#include <QDateTime>

#include <algorithm>

using VexaGUIToolkit::TimeSegment;

void VexaPlayWindow::showRecordings(VexaGUIToolkit::CMultiTimeSlider& slider,
                                    const std::vector<Davrel::CPlaybackFile*>& files)
{
    slider.ClearTime();
    if (files.empty()) return;
    QList<TimeSegment> spans;
    for (const Davrel::CPlaybackFile* file : files)
        spans << TimeSegment{file->GetFileBegTime(), file->GetFileEndTime(), GetRecordTypeInfo(*file).colour};
    const auto day = [](std::time_t time) { return QDateTime::fromSecsSinceEpoch(time).date(); };
    slider.SetTimeRange(day(std::ranges::min(spans, {}, &TimeSegment::begin).begin),
                        day(std::ranges::max(spans, {}, &TimeSegment::end).end));
    slider.AddTime(spans);
}
