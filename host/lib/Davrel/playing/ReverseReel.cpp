/*
 * Shows recordings backwards although films can only be decoded forwards. load() decodes a stretch
 * that ends before a given moment, next() hands out its pictures from the back, and meanwhile the
 * stretch before it is loaded. The time of the earliest picture in one stretch is the limit for
 * the next, so they join without repeats.
 */
#include "../Errors.h"
#include "Reel.h"

#include <algorithm>

namespace Davrel
{
namespace
{

/** What a stretch may take in memory; there are two of them. */
constexpr std::size_t mostBytes = 200 << 20;

/** A stretch that holds a whole group of pictures is decoded once; of a longer one the begin is decoded again. */
std::size_t mostPictures(const Sorvik::Frame& frame)
{
    // At one and a half bytes a pixel, 1920 x 1080 takes 3110400 bytes, which allows 67 pictures;
    // 704 x 576 would allow 344 and is held to 250.
    const auto bytes = std::size_t(frame->width) * std::size_t(frame->height) * 3 / 2;
    return std::clamp<std::size_t>(mostBytes / bytes, 8, 250);
}

} // namespace

void ReverseReel::seek(std::int64_t ms)
{
    current = {};
    position = ms;
    prepare(ms);
}

void ReverseReel::prepare(std::int64_t before)
{
    nextStretch.prepare(before, [this, before](const auto& cancelled) { return load(before, cancelled); });
}

std::optional<Picture> ReverseReel::next()
{
    if (current.pictures.empty()) {
        if (!nextStretch.isFor(position)) prepare(position);
        current = nextStretch.take(interrupted);
        failure = current.error;
        if (current.pictures.empty()) return {};
        prepare(current.pictures.front().time);
    }
    auto picture = std::move(current.pictures.back());
    current.pictures.pop_back();
    position = picture.time;
    return picture;
}

ReverseReel::Stretch ReverseReel::load(std::int64_t before, const std::atomic<bool>& cancelled)
{
    Stretch stretch;
    while (stretch.pictures.empty() && !cancelled) {
        auto file = list->at(before - 1);
        // Between files, the search goes on from the end of the file before.
        if (!file && (file = list->before(before))) before = list->end(*file);
        if (!file) break;
        if (!film.shows(before - 1)) film = openFilm(list->camera(), before - 1, cancelled);
        const auto earlier =
            film.error == errors::nothingRecorded ? list->overGap(before, true) : std::nullopt;
        if (earlier) {
            before = *earlier;
            continue;
        }
        if (!film.reader) {
            stretch.error = film.error;
            break;
        }
        read(stretch, before, *file, cancelled);
        // Without this step back, a range with no pictures would be read again and again.
        if (stretch.pictures.empty()) before = std::max(film.film.span.begin, list->begin(*file));
    }
    return stretch;
}

void ReverseReel::read(Stretch& stretch, std::int64_t before, std::size_t file,
                       const std::atomic<bool>& cancelled)
{
    const auto begin = std::max(film.film.span.begin, list->begin(file));
    film.reader->listen(false);
    film.reader->skim(skimming);
    film.seek(before - 1);
    while (!cancelled) {
        const auto frame = film.reader->read();
        if (!frame) break;
        const auto time = film.timeOf(frame);
        if (time >= before) break;
        if (time < begin) continue;
        stretch.pictures.push_back({frame, time, film.film.start, file, {}});
        // The earliest picture goes, since those nearest to the limit are shown first; the dropped
        // ones come with the next stretch.
        if (stretch.pictures.size() > mostPictures(frame)) stretch.pictures.pop_front();
    }
}

} // namespace Davrel
