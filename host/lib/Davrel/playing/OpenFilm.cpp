#include "OpenFilm.h"

#include "../Errors.h"

#include <cmath>

namespace Davrel
{

std::int64_t OpenFilm::timeOf(const Sorvik::Frame& frame) const
{
    return film.start + std::llround(reader->secondsOf(frame) * 1000);
}

OpenFilm openFilm(const std::string& camera, std::int64_t ms, const std::atomic<bool>& cancelled)
{
    static const std::atomic<bool> never = false;
    const auto open = [&]() -> OpenFilm {
        const auto film = world::Archive::instance().film(camera, ms, cancelled);
        if (!film) return {{}, nullptr, cancelled ? Keel::Error::ErrorCode{} : errors::nothingRecorded};
        if (film->path.empty()) return {*film, nullptr, errors::cannotWrite};
        return {*film, Sorvik::VideoReader::open(film->path, never), errors::cannotPlay};
    };
    auto opened = open();
    // A drawn film that was damaged on the disk, or that made room for others just now, is drawn once more.
    if (!opened.reader && opened.film.drawn && !opened.film.path.empty() && !cancelled) {
        world::Archive::instance().discard(opened.film);
        opened = open();
    }
    return opened;
}

} // namespace Davrel
