#pragma once

#include <Salvik/PreviewObserver.h>

#include <condition_variable>
#include <mutex>
#include <string>
#include <vector>

namespace VexaPlayWindow
{

/**
 * Recordings that a preview has finished and nobody has taken care of yet. Notifications wait for the GUI thread's
 * event loop; when the pane closes first, the files are still here.
 */
class RecordedFiles
{
public:
    struct File
    {
        std::string elementId;
        std::string path;
    };

    /** On the preview library's thread. */
    void notice(const Salvik::CPreviewObserver::Param& notification);
    void taken(const std::string& path);
    /** What is left once the stopped preview has closed its files. */
    std::vector<File> takeRest();

private:
    std::mutex mutex;
    std::condition_variable changed;
    std::vector<File> files;
    bool playing = false;
};

} // namespace VexaPlayWindow
