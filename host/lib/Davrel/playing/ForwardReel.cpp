#include "../Errors.h"
#include "Reel.h"

namespace Davrel
{
namespace
{

/** Half a picture: the one that is nearest to the wanted moment is the right one. */
constexpr std::int64_t toleranceMs = 20;
/** A film whose pictures end earlier than this before its end has lost some. */
constexpr std::int64_t longestPictureMs = 2000;

} // namespace

void ForwardReel::seek(std::int64_t ms)
{
    wanted = ms;
    seeking = true;
    carried.clear();
    if (film.shows(ms) && film.seek(ms)) return;
    film.reader.reset();
}

bool ForwardReel::open()
{
    if (!list->at(wanted)) {
        const auto next = list->after(wanted);
        failure = {};
        if (!next) return false;
        wanted = list->begin(*next);
    }
    const auto openAt = [this](std::int64_t ms) {
        return [this, ms](const std::atomic<bool>& cancelled) {
            return openFilm(list->camera(), ms, cancelled);
        };
    };
    if (!nextFilm.isFor(wanted)) nextFilm.prepare(wanted, openAt(wanted));
    film = nextFilm.take(interrupted);
    if (film.error == errors::nothingRecorded) {
        // Files count whole seconds; the recording itself may begin a little later.
        wanted = (wanted / 1000 + 1) * 1000;
        nextFilm.prepare(wanted, openAt(wanted));
        film = nextFilm.take(interrupted);
    }
    failure = film.error;
    if (!film.reader) return false;
    failure = {};
    readAny = false;
    if (wanted - film.film.start > toleranceMs) film.seek(wanted);
    seeking = true;
    const auto end = film.film.span.end;
    if (list->at(end)) nextFilm.prepare(end, openAt(end));
    return true;
}

bool ForwardReel::leaveFilm()
{
    const bool whole = readAny && film.reader->atEnd() && last + longestPictureMs >= film.film.span.end;
    carried = film.reader->takeSound(double(film.film.span.end - film.film.start) / 1000);
    wanted = film.film.span.end;
    film.reader.reset();
    if (!whole) failure = errors::cannotPlay;
    return whole;
}

std::optional<Picture> ForwardReel::next()
{
    // Between key pictures there is nothing to go on from.
    if (std::exchange(skimmed, skimming) && !skimming) seek(last + toleranceMs + 1);
    for (;;) {
        if (interrupted || (!film.reader && !open())) return {};
        film.reader->skim(skimmed && !seeking);
        film.reader->listen(listening);
        const auto frame = film.reader->read();
        if (!frame) {
            if (!leaveFilm()) return {};
            continue;
        }
        last = film.timeOf(frame);
        readAny = true;
        if (seeking && last <= wanted - toleranceMs) continue;
        const auto file = list->at(seeking ? std::max(last, wanted) : last);
        if (!file || last >= film.film.span.end) {
            wanted = std::min(last, film.film.span.end);
            film.reader.reset();
            continue;
        }
        auto sound = film.reader->takeSound(double(last - film.film.start) / 1000);
        // What belongs to the pictures that were passed over isn't heard.
        if (std::exchange(seeking, false)) sound = std::exchange(carried, {});
        return Picture{frame, last, *file, std::move(sound)};
    }
}

} // namespace Davrel
