/*
 * Delivers recorded pictures in time order across film borders. The wanted moment links the steps:
 * seek() sets it, open() finds the film for it and skips gaps, next() reads from that film, and
 * leaveFilm() moves the moment to the film's end so that the next round opens what follows. While
 * one film is read, the one behind it is already being prepared.
 */
#include "../Errors.h"
#include "Reel.h"

namespace Davrel
{
namespace
{

/** Half a picture: the one that is nearest to the wanted moment is the right one. */
constexpr std::int64_t toleranceMs = 20;

} // namespace

void ForwardReel::seek(std::int64_t ms)
{
    wanted = ms;
    seeking = true;
    carried.clear();
    times = {};
    if (film.shows(ms) && film.seek(ms)) return;
    film.reader.reset();
}

void ForwardReel::prepare(std::int64_t ms)
{
    // A film asked for at the end of the last open() is not started a second time.
    if (nextFilm.isFor(ms)) return;
    nextFilm.prepare(ms,
                     [this, ms](const auto& cancelled) { return openFilm(list->camera(), ms, cancelled); });
}

bool ForwardReel::open()
{
    failure = {};
    for (;;) {
        if (!list->at(wanted)) {
            const auto next = list->after(wanted);
            if (!next) return false;
            wanted = list->begin(*next);
        }
        prepare(wanted);
        film = nextFilm.take(interrupted);
        const auto later = film.error == errors::nothingRecorded ? list->overGap(wanted) : std::nullopt;
        if (!later) break;
        wanted = *later;
    }
    if (!film.reader) {
        failure = film.error;
        return false;
    }
    times = {};
    if (wanted - film.film.start > toleranceMs) film.seek(wanted);
    seeking = true;
    const auto end = film.film.span.end;
    if (list->at(end)) prepare(end);
    return true;
}

bool ForwardReel::leaveFilm()
{
    // A reader that stops before the end of the span counts as a failure, so damaged films aren't
    // skipped silently.
    const bool whole = film.reader->atEnd() && times.reach(film.film.span.end);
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
        times.add(last);
        // Reading starts at a key picture, so earlier pictures are decoded and dropped: for 10000,
        // one at 9980 is passed over and one at 9981 is taken.
        if (seeking && last <= wanted - toleranceMs) continue;
        const auto file = list->at(seeking ? std::max(last, wanted) : last);
        if (!file || last >= film.film.span.end) {
            // Going on from here lets open() look up the next file or film in the list.
            wanted = std::min(last, film.film.span.end);
            film.reader.reset();
            continue;
        }
        auto sound = film.reader->takeSound(double(last - film.film.start) / 1000);
        // What belongs to the pictures that were passed over isn't heard.
        if (std::exchange(seeking, false)) sound = std::exchange(carried, {});
        return Picture{frame, last, film.film.start, *file, std::move(sound)};
    }
}

} // namespace Davrel
