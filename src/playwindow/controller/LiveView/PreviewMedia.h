#pragma once

#include "playwindow/events/PlayWindowEvent.h"
#include "playwindow/logical/media/PictureTaker.h"
#include "playwindow/logical/media/RecordedFiles.h"

#include <Salvik/BasePreview.h>

#include <map>
#include <optional>

namespace VexaPlayWindow
{

/**
 * What a pane takes from its preview besides the moving picture: snapshots, recordings and sound. Checks rights and
 * disk space, and tells the user what went wrong. GUI thread only.
 */
class PreviewMedia : public PictureTaker<Salvik::CBasePreview>
{
public:
    /** The context is the class name under which the texts are translated. */
    PreviewMedia(Salvik::CBasePreview& preview, QWidget* window, const char* context);

    bool startRecord(const ShownElement& element);
    bool openSound(const ShownElement& element);

    /** Stops sound and recording, which would end with the preview anyway, in the order that files need. */
    void stop();
    /** Hears every notification of the preview, on the preview library's thread. */
    void notice(const Salvik::CPreviewObserver::Param& notification) { files.notice(notification); }
    /** The pane closes: takes care of the recordings that are still on their way, and opens no more windows. */
    void close();
    /**
     * Names a finished file and lists it. Without an element, because it has left the site, the file is kept under
     * what was recorded with that id. Tells what went wrong; then there may be no path.
     */
    void finish(std::optional<ShownElement> element, const std::string& elementId, const std::string& path,
                const Keel::Error::ErrorCode& error = {});
    /** Whether recordings become AVI files where the user wants those. */
    void setConverting(bool converting) { converts = converting; }

    void showInterrupted(const ShownElement& element, const PlayWindowEvent& event) const;
    void showReconnected(const ShownElement& element) const;

private:
    /** What this pane has recorded, by the elements' ids. */
    std::map<std::string, ShownElement> recorded;
    RecordedFiles files;
    bool converts = true;
};

} // namespace VexaPlayWindow
