/*
 * Opens a source unless the same address and stream type were refused less than a minute ago.
 */
#include "SourceOpener.h"

#include "Errors.h"

namespace Salvik
{

std::unique_ptr<VideoSource> SourceOpener::open(const world::VideoFeed& feed, const QSize& size,
                                                const std::atomic<bool>& cancelled)
{
    using Clock = std::chrono::steady_clock;
    const std::pair asked(feed.address, feed.streamType);
    if (refused == asked && Clock::now() < nextTry) return nullptr;
    bool isRefused = false;
    auto source = VideoSource::open(feed, size, cancelled, &isRefused);
    refused.reset();
    if (isRefused) refused = asked;
    // Set after each try, but it counts only while a refusal stands: refused at 12:00:00, the same
    // pair gets null until 12:01:00.
    nextTry = Clock::now() + std::chrono::minutes(1);
    return source;
}

Keel::Error::ErrorCode SourceOpener::failure() const
{
    return refused ? errors::wrongPassword : errors::noConnection;
}

} // namespace Salvik
