/*
 * Starts and ends recording and sound for a pane and turns each finished file into a listed
 * recording or an error message. startRecord() keeps a copy of the element under its id, and
 * finish() falls back on that copy when its caller has no element. close() runs finish() for the
 * files that nobody has handled yet.
 */
#include "PreviewMedia.h"

namespace VexaPlayWindow
{

PreviewMedia::PreviewMedia(Salvik::CBasePreview& preview, QWidget* window, const char* context)
    : PictureTaker(preview, {window, context}, Operation::PictureTaken)
{
}

bool PreviewMedia::startRecord(const ShownElement& element)
{
    if (!messages.allows(UserMessages::Permissions::Record, element.id)) return false;
    if (player.IsRecord()) return true;
    // Kept before the recorder starts, so that finish() can find the element whatever becomes of
    // the recording.
    recorded[element.id] = element;
    if (player.StartRecord()) return true;
    messages.error(element.displayName(), "StartingRecordingFailed");
    return false;
}

bool PreviewMedia::openSound(const ShownElement& element)
{
    if (player.IsOpenSound() || player.OpenSound()) return true;
    messages.error(element.displayName(), "OpeningSoundFailed");
    return false;
}

void PreviewMedia::stop()
{
    if (player.IsRecord()) player.StopRecord();
    if (player.IsOpenSound()) player.CloseSound();
}

void PreviewMedia::close()
{
    detach();
    // Empty means that startRecord() never asked the player to record, so there is nothing to
    // collect.
    if (recorded.empty()) return;
    for (const RecordedFiles::File& file : files.takeRest()) finish({}, file.elementId, file.path);
}

void PreviewMedia::finish(std::optional<ShownElement> element, const std::string& elementId,
                          const std::string& path, const Keel::Error::ErrorCode& error)
{
    // Struck off ahead of every early return, so that close() doesn't handle the same path again.
    files.taken(path);
    if (const auto known = recorded.find(elementId); !element && known != recorded.end())
        element = known->second;
    if (!element) return;
    // An error doesn't end the work: if there is a path, the file is still named and listed.
    if (error.second) messages.error(element->displayName(), "RecordingFailed", error);
    if (path.empty()) return;
    const std::optional<RecordingFile> recording =
        finishRecording(QString::fromStdString(path), element->streamKey);
    if (!recording)
        messages.error(element->displayName(), "RecordingFailed");
    else if (converts)
        saved.addConverted(*element, *recording, player.GetRealStream());
    else
        saved.addRecording(*element, *recording);
}

void PreviewMedia::showInterrupted(const ShownElement& element, const PlayWindowEvent& event) const
{
    messages.error(element.displayName(), "FailedToGetStreamStartReconnection",
                   {event.GetErrorModule(), event.GetErrorCode()});
}

void PreviewMedia::showReconnected(const ShownElement& element) const
{
    messages.noteEvent(element.displayName() + ' ' + messages.text("Reconnected"));
}

} // namespace VexaPlayWindow
