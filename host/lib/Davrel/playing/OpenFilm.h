#pragma once

#include "../../Sorvik/media/VideoReader.h"
#include "host/world/recordings/Archive.h"

#include <Keel/Error.h>

namespace Davrel
{

/** One of the archive's films, ready to be read. */
struct OpenFilm
{
    world::Film film;
    std::unique_ptr<Sorvik::VideoReader> reader;
    /** Why there is no reader; 0-0 when the opening was cancelled. */
    Keel::Error::ErrorCode error;

    bool shows(std::int64_t ms) const { return reader && film.span.holds(ms); }
    std::int64_t timeOf(const Sorvik::Frame& frame) const;
    /** Goes to the last key picture before a moment. */
    bool seek(std::int64_t ms) { return reader->seek(double(ms - film.start) / 1000); }
};

/** The flag ends the drawing of a film that has yet to be made. */
OpenFilm openFilm(const std::string& camera, std::int64_t ms, const std::atomic<bool>& cancelled);

} // namespace Davrel
