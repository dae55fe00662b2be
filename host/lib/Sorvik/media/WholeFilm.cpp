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
    // The last pictures are enough where the film tells how many there are to be; else all is read, with the sound.
    if (film->statesEnd()) film->seek(film->duration());
    while (const AVPacket* const stored = film->readStored())
        if (stored->flags & AV_PKT_FLAG_CORRUPT) return false;
    return film->wasReadWhole();
}

} // namespace Sorvik
