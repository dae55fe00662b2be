/*
 * Keeps one feed lookup for the whole program, which can be replaced while other threads ask it
 * for feeds.
 */
#include "VideoFeed.h"

#include <memory>
#include <mutex>

namespace world
{
namespace
{

std::mutex mutex;

std::shared_ptr<const FeedLookup>& current()
{
    static auto lookup = std::make_shared<const FeedLookup>([](const std::string& id) {
        VideoFeed feed;
        feed.cameraId = feed.name = id;
        return std::optional(feed);
    });
    return lookup;
}

} // namespace

void setFeedLookup(FeedLookup lookup)
{
    auto next = std::make_shared<const FeedLookup>(std::move(lookup));
    std::lock_guard lock(mutex);
    current() = std::move(next);
}

std::optional<VideoFeed> feedOf(const std::string& cameraId)
{
    std::unique_lock lock(mutex);
    // This copy keeps the lookup alive if another replaces it, so it can run without the lock and
    // a slow one holds up nobody.
    const auto lookup = current();
    lock.unlock();
    return (*lookup)(cameraId);
}

} // namespace world
