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
    /** On the preview library's thread. */
    void notice(const Salvik::CPreviewObserver::Param& notification);
    void taken(const std::string& path);
    /** What is left once the stopped preview has closed its files. */
    std::vector<std::string> takeRest();

private:
    std::mutex mutex;
    std::condition_variable changed;
    std::vector<std::string> paths;
    bool playing = false;
};

} // namespace VexaPlayWindow
