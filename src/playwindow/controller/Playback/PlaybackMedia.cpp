#include "PlaybackMedia.h"

#include <Halvine/SystemStatusMonitor.h>

namespace VexaPlayWindow
{

PlaybackMedia::PlaybackMedia(Davrel::CBasePlayback& player, const UserMessages& messages)
    : PictureTaker(player, messages, Operation::PlaybackPictureTaken)
{
}

bool PlaybackMedia::startClip(const ShownElement& element)
{
    if (!messages.allows(UserMessages::Permissions::Clip, element.id)) return false;
    if (!Halvine::CSystemStatusMonitor::IsRecordSapceEnough()) {
        messages.noteFailureEvent(messages.text("NoEnoughHDDSpace"));
        return false;
    }
    if (!player.IsPlaybacking() || player.IsClips()) return false;
    clipped[element.id] = element;
    if (player.StartClips()) return true;
    showError(element, player.IsPause() ? "Vexa-Core_Client.gdvssdb855df.msg" : "StartingRecordingFailed");
    return false;
}

void PlaybackMedia::addClip(const std::string& elementId, const Sorvik::VideoFileInfo& file,
                            std::int64_t start)
{
    const auto element = clipped.find(elementId);
    if (element == clipped.end()) return;
    const RecordingFile clip{QString::fromStdString(file.filePath), QString::fromStdString(file.savePath),
                             file.begTime, file.endTime};
    saved.addClip(element->second, clip, start);
}

bool PlaybackMedia::stopClipOnFullDisk()
{
    if (!player.IsClips() || Halvine::CSystemStatusMonitor::IsRecordSapceEnough()) return false;
    messages.noteFailureEvent(messages.text("NoEnoughHDDSpace"));
    player.StopClips();
    return true;
}

bool PlaybackMedia::step(const ShownElement& element)
{
    if (!player.IsPlaybacking() || player.IsPause()) return false;
    if (player.Frame()) return true;
    showError(element, "PlaybackFailed");
    return false;
}

bool PlaybackMedia::openSound(const ShownElement& element)
{
    if (!player.IsPlaybacking()) return false;
    if (player.OpenSound()) return true;
    showError(element, "OpeningSoundFailed");
    return false;
}

void PlaybackMedia::showError(const ShownElement& element, const char* what) const
{
    messages.error(element.displayName(), what);
}

} // namespace VexaPlayWindow
