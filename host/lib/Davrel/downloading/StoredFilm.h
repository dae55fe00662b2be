#pragma once

#include "../../Sorvik/media/FilmSource.h"
#include "host/world/recordings/Archive.h"

namespace Davrel
{

/** One of the archive's films, to be copied as it is stored. All moments are in milliseconds since 1970. */
struct StoredFilm
{
    struct Sound
    {
        Sorvik::Samples samples;
        std::int64_t end = 0;

        std::int64_t begin() const { return end - std::int64_t(samples.size()) * 1000 / Sorvik::sampleRate; }
    };

    world::Film film;
    /** Null when the film can't be read. */
    std::unique_ptr<Sorvik::FilmSource> source;

    static StoredFilm open(const world::Film& film)
    {
        return {film, film.path.empty() ? nullptr : Sorvik::FilmSource::open(film.path)};
    }
    std::int64_t timeOf(const AVPacket& picture) const { return momentOf(source->secondsOf(picture)); }
    /** Goes to the last key picture before a moment. */
    bool seek(std::int64_t ms) { return source->seek(secondOf(ms)); }
    /** What was read and belongs before that moment. It may end earlier; the rest comes with the next pictures. */
    Sound takeSound(std::int64_t until);
    /** Whether all sound before a moment was read, now that a picture of that time was. */
    bool hasReadSound(std::int64_t before, std::int64_t picture) const;

private:
    double secondOf(std::int64_t ms) const { return double(ms - film.start) / 1000; }
    std::int64_t momentOf(double second) const;
};

} // namespace Davrel
