#pragma once

#include "../../Sorvik/media/Frame.h"

#include <Davrel/Playback.h>

#include <algorithm>
#include <optional>

namespace Davrel
{

/** Makes a recording's pictures smaller and fewer, as the device does for a slow line. */
class Transcoding
{
public:
    /** Does nothing when the playback isn't to be transcoded. */
    explicit Transcoding(const PlaybackParam& param);

    /** Null for a picture that is left out. */
    Sorvik::Frame convert(const Sorvik::Frame& frame, std::int64_t time);
    /** The next picture isn't left out, whatever came before. */
    void restart() { last.reset(); }
    /** What is left of a recording's bytes a second. */
    int limit(int bytesPerSecond) const
    {
        return active ? std::min(bytesPerSecond, mostBytes) : bytesPerSecond;
    }

private:
    const bool active;
    QSize size;
    /** Pictures a second; 0 for all. */
    double rate = 0;
    int mostBytes = 0;
    std::optional<std::int64_t> last;
    Sorvik::Scaler scaler;
};

} // namespace Davrel
