/*
 * Translates between the archive's milliseconds and a film's own seconds to tell how far its sound
 * was read.
 */
#include "StoredFilm.h"

#include <cmath>

namespace Davrel
{

std::int64_t StoredFilm::momentOf(double second) const { return film.start + std::llround(second * 1000); }

StoredFilm::Sound StoredFilm::takeSound(std::int64_t until)
{
    auto samples = source->takeSound(secondOf(until));
    // With a start of 100000, sound up to 4.9 s and until 105000, the piece ends at 104900.
    const bool isShort = !samples.empty() && source->soundEnd() < secondOf(until);
    return {std::move(samples), isShort ? momentOf(source->soundEnd()) : until};
}

bool StoredFilm::hasReadSound(std::int64_t before, std::int64_t picture) const
{
    /** Films store sound behind its pictures by no more than that. */
    constexpr std::int64_t latest = 1000;
    return source->soundEnd() >= secondOf(before) || picture >= before + latest;
}

} // namespace Davrel
