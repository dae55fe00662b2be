#include "PreviewMedia.h"

#include <Salvik/BasePreview.h>

namespace VexaPlayWindow
{

PreviewMedia::PreviewMedia(Salvik::CBasePreview& preview, QWidget* window, const char* context)
    : messages(window, context), saved(messages), preview(preview)
{
}

bool PreviewMedia::takePicture(const ShownElement& element)
{
    if (!saved.canTakePicture(element)) return false;
    if (preview.Snapshot()) return true;
    messages.error(element.displayName(), "CaptureFailed");
    return false;
}

QString PreviewMedia::lastPicture() const { return QString::fromStdString(preview.GetLastSnapshotPath()); }

bool PreviewMedia::capture(const ShownElement& element)
{
    if (!takePicture(element)) return false;
    saved.addPicture(element, lastPicture());
    return true;
}

bool PreviewMedia::captureWithName(const ShownElement& element)
{
    if (!takePicture(element)) return false;
    saved.namePicture(lastPicture(), [this, element](const QString& path) {
        preview.SetLastSnapshotPath(path.toStdString());
        saved.addPicture(element, path);
    });
    return true;
}

bool PreviewMedia::printCapture(const ShownElement& element)
{
    return capture(element) && saved.printPicture(element, lastPicture());
}

void PreviewMedia::mailCapture(const ShownElement& element)
{
    if (capture(element)) saved.mailPicture(element, lastPicture());
}

bool PreviewMedia::startRecord(const ShownElement& element)
{
    if (!messages.allows(UserMessages::Permissions::Record, element.id)) return false;
    if (preview.IsRecord()) return true;
    recorded[element.id] = element;
    if (preview.StartRecord()) return true;
    messages.error(element.displayName(), "StartingRecordingFailed");
    return false;
}

bool PreviewMedia::openSound(const ShownElement& element)
{
    if (preview.IsOpenSound() || preview.OpenSound()) return true;
    messages.error(element.displayName(), "OpeningSoundFailed");
    return false;
}

void PreviewMedia::stop()
{
    if (preview.IsRecord()) preview.StopRecord();
    if (preview.IsOpenSound()) preview.CloseSound();
}

void PreviewMedia::close()
{
    messages.detach();
    saved.detach();
    if (recorded.empty()) return;
    for (const RecordedFiles::File& file : files.takeRest()) finish({}, file.elementId, file.path);
}

void PreviewMedia::finish(std::optional<ShownElement> element, const std::string& elementId,
                          const std::string& path)
{
    files.taken(path);
    if (const auto known = recorded.find(elementId); !element && known != recorded.end())
        element = known->second;
    if (!element) return;
    const std::optional<RecordingFile> recording =
        finishRecording(QString::fromStdString(path), element->streamKey);
    if (!recording)
        messages.error(element->displayName(), "RecordingFailed");
    else if (converts)
        saved.addConverted(*element, *recording, preview.GetRealStream());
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
