#include "PlaybackDelegate.h"

#include "playwindow/logical/UserMessages.h"

#include <VexaGUIToolkit/Functions.h>

namespace VexaPlayWindow
{

void CCameraPlaybackDelegate::HandlePlaybackEvent(const CPlaybackRemoteEvent& event)
{
    const bool analysis = event.GetState() == CPlaybackRemoteEvent::AnalysisEnded;
    const bool ended = event.GetState() == CPlaybackRemoteEvent::Ended && event.GetResultFlag();
    if (!analysis && !ended) return;
    const UserMessages messages(VexaGUIToolkit::GetParentWindow(this),
                                "VexaPlayWindow::CCameraPlaybackDelegate");
    messages.noteEvent(QString::fromStdString(event.GetPlaybackInfo().strCameraName) +
                       (analysis ? " VCA " : " ") + messages.text("PlaybackCompleted"));
}

} // namespace VexaPlayWindow
