#pragma once

#include "VideoSource.h"

namespace Salvik
{

/** Opens a camera's video for those who ask again until it comes. A camera that has refused the password is left alone
 *  for a while: many lock the account after a few wrong ones. */
class SourceOpener
{
public:
    /** Null when nothing can be played now. */
    std::unique_ptr<VideoSource> open(const world::VideoFeed& feed, const QSize& size,
                                      const std::atomic<bool>& cancelled);
    /** Why the last one didn't open, or broke off. */
    Keel::Error::ErrorCode failure() const;

private:
    /** An address and a stream type. */
    std::optional<std::pair<std::string, int>> refused;
    std::chrono::steady_clock::time_point nextTry;
};

} // namespace Salvik
