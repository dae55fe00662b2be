#include "RecordingSpans.h"

#include "playwindow/controller/Playback/RecordTypes.h"

#include <Davrel/PlaybackFile.h>

QList<VexaGUIToolkit::TimeSegment>
VexaPlayWindow::recordingSpans(const std::vector<Davrel::CPlaybackFile*>& files)
{
    QList<VexaGUIToolkit::TimeSegment> spans;
    for (const Davrel::CPlaybackFile* file : files)
        spans << VexaGUIToolkit::TimeSegment{file->GetFileBegTime(), file->GetFileEndTime(),
                                             GetRecordTypeInfo(*file).colour};
    return spans;
}
