/*
 * Keeps a list of finished recordings that the library's thread fills and others empty, with one
 * mutex over the list and the playing flag.
 */
#include "RecordedFiles.h"

#include <chrono>
#include <utility>

namespace VexaPlayWindow
{

void RecordedFiles::notice(const Salvik::CPreviewObserver::Param& notification)
{
    std::lock_guard lock(mutex);
    if (notification.eventType == Salvik::RecordFileFinished && !notification.text.empty())
        files.push_back({notification.cameraId, notification.text});
    if (notification.eventType == Salvik::PreviewStarted) playing = true;
    if (notification.eventType == Salvik::PreviewStopped) playing = false;
    changed.notify_all();
}

void RecordedFiles::taken(const std::string& path)
{
    std::lock_guard lock(mutex);
    std::erase_if(files, [&path](const File& file) { return file.path == path; });
}

std::vector<RecordedFiles::File> RecordedFiles::takeRest()
{
    // The library tells that a preview has stopped after everything else about it.
    constexpr auto patience = std::chrono::seconds(5);
    std::unique_lock lock(mutex);
    // Waiting releases the mutex, so notice() can still add files. A preview that never started
    // doesn't wait at all; after five seconds the files gathered so far are returned even if it
    // still plays.
    changed.wait_for(lock, patience, [this] { return !playing; });
    return std::exchange(files, {});
}

} // namespace VexaPlayWindow
