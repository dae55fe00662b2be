#include "WholeFilm.h"

#include "FilmSource.h"

extern "C" {
#include <libavcodec/packet.h>
}

namespace Sorvik
{

bool isWholeFilm(const std::string& path)
{
    const auto film = FilmSource::open(path);
    if (!film || !film->read() || !film->read()) return false;
    if (!film->statesEnd()) return true;
    // The last pictures are enough; where a film can't be searched, all are read.
    film->seek(film->duration());
    while (const AVPacket* const picture = film->read())
        if (picture->flags & AV_PKT_FLAG_CORRUPT) return false;
    return film->wasReadWhole();
}

} // namespace Sorvik
