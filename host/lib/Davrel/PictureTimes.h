#pragma once

#include <algorithm>
#include <cstdint>
#include <optional>

namespace Davrel
{

/** The times of a film's pictures as they are read, in milliseconds. They tell whether the film has lost its end. */
class PictureTimes
{
public:
    /** Less than this may always be missing. */
    static constexpr std::int64_t shortestLoss = 2000;

    void add(std::int64_t time)
    {
        if (last) distance = time - *last;
        last = time;
    }
    /** Some cameras send a picture every few seconds, so that the last one may stand for a while. How long, only a
     *  second picture tells. */
    bool reach(std::int64_t end) const
    {
        return last && (!distance || *last + std::max(shortestLoss, 2 * *distance) >= end);
    }

private:
    std::optional<std::int64_t> last;
    std::optional<std::int64_t> distance;
};

} // namespace Davrel
