/*
 * Gives finished videos the sound of a camera's recordings. For each video, copyWithSound() copies
 * the stored pictures into a second file, while a SoundTrack delivers the samples up to each
 * picture's time and opens one archived film after the other for it. The video itself is touched
 * only by the last rename, so a failure or a cancel before that leaves it as it was. Failing steps
 * leave their reason as the last error, which recombine() reports.
 */
#include "Recombination.h"

#include "../../Salvik/Unfinished.h"
#include "../../Sorvik/media/Encoding.h"
#include "../../Sorvik/media/Remuxer.h"

#include <QFile>

#include <cerrno>
#include <cmath>
#include <cstdio>

extern "C" {
#include <libavcodec/packet.h>
}

namespace Davrel
{
namespace
{

/** The sound of a camera's recordings, from one film to the next. */
class SoundTrack
{
public:
    SoundTrack(std::string camera, std::int64_t begin, const std::atomic<bool>& cancelled)
        : camera(std::move(camera)), begin(begin), position(begin), cancelled(cancelled)
    {
    }

    /** Adds all up to that moment, in milliseconds since 1970, to a file that begins where the track does. */
    bool copyTo(Sorvik::FilmCopy& file, std::int64_t ms)
    {
        // A cancel ends the loop with true as well, so callers must check the flag themselves.
        while (position < ms && !cancelled) {
            if (!film.source && !openFilm()) {
                const auto next = world::Archive::instance().nextFilmed(camera, position, ms);
                // The position has to grow, or the loop would never end. From 5000 with ms 9000, a
                // next film at 7000 leads there; an answer of 5000 or less skips to 9000.
                position = next > position ? next : ms;
                continue;
            }
            // A film that ends before ms is used up first; the next round then opens its
            // successor.
            position = std::min(ms, film.film.span.end);
            readTo(position);
            const auto sound = film.takeSound(position);
            silent = silent && Sorvik::isSilent(sound.samples);
            // Uses the end of the samples and not the position, because the sound may stop short
            // of it and the rest comes with a later piece.
            if (!file.add(sound.samples, sound.end - begin)) return false;
            if (position == film.film.span.end) film.source.reset();
        }
        return true;
    }
    bool isSilent() const { return silent; }

private:
    bool openFilm()
    {
        const auto found = world::Archive::instance().film(camera, position, cancelled);
        if (found) film = StoredFilm::open(*found);
        if (!film.source) return false;
        ended = false;
        read = film.film.start;
        // What lies before isn't wanted.
        if (position > read) film.seek(position);
        // Reading may begin at an earlier key picture, so the sound before the position is read
        // and thrown away.
        readTo(position);
        film.takeSound(position);
        return true;
    }
    void readTo(std::int64_t ms)
    {
        // A picture at ms isn't enough, as its sound may be stored further behind. With ms 10000
        // and sound up to 9800, reading goes on until the sound reaches 10000, a picture of 11000
        // or later comes, or the film ends.
        while (!ended && (read < ms || !film.hasReadSound(ms, read))) {
            const AVPacket* const picture = film.source->read();
            ended = !picture;
            if (picture) read = film.timeOf(*picture);
        }
    }

    const std::string camera;
    const std::int64_t begin;
    std::int64_t position;
    const std::atomic<bool>& cancelled;
    StoredFilm film;
    /** The time of the last picture that was read, and whether it was the last of its film. */
    std::int64_t read = 0;
    bool ended = false;
    bool silent = true;
};

bool copyWithSound(DownloadRun& run, const Order& video, const std::string& target, const std::string& camera)
{
    const auto source = Sorvik::FilmSource::open(video.name);
    if (!source) return errors::refuse(errors::cannotPlay);
    const auto copy = Sorvik::FilmCopy::create(target, &source->pictures(), video.span.begin, true);
    if (!copy) return false;
    SoundTrack sound(camera, video.span.begin, run.cancelled);
    while (AVPacket* const picture = run.cancelled ? nullptr : source->read()) {
        const auto time = std::llround(source->secondsOf(*picture) * 1000);
        // Sound goes first, so the file gets both in the order of time. A picture at 2.04 s of a
        // video that begins at 100000 asks for sound up to 102040.
        if (!sound.copyTo(*copy, video.span.begin + time) || !copy->add(*picture, source->pictures(), time))
            return false;
    }
    // What comes out replaces the video.
    if (!run.cancelled && !source->wasReadWhole()) return errors::refuse(errors::cannotPlay);
    // Adds the sound that belongs behind the last picture. The flag is checked last because a
    // cancelled copyTo() looks like success.
    if (!sound.copyTo(*copy, video.span.end) || !copy->finish() || run.cancelled) return false;
    // Silence must not take the place of what the camera heard.
    return !sound.isSilent() || errors::refuse(errors::nothingRecorded);
}

bool rename(const std::string& from, const std::string& to)
{
    return std::rename(from.c_str(), to.c_str()) == 0 || errors::refuse(Keel::Error::writeFailure(errno));
}

std::string aviOf(const std::string& path) { return path + ".avi"; }

bool makeAvi(DownloadRun& run, const std::string& path)
{
    const auto avi = aviOf(path);
    std::atomic<int> ignored = 0;
    // The AVI takes over the name of its source, so recombine() goes on with the same path for
    // both formats.
    const bool made = Sorvik::copyToAvi(path, avi, ignored, run.cancelled) && rename(avi, path);
    if (!made) QFile::remove(QString::fromStdString(avi));
    return made;
}

} // namespace

void recombine(DownloadRun& run, const std::vector<Order>& videos, const std::string& camera)
{
    for (const Order& video : videos) {
        run.setFile(infoOf(video));
        run.report(RecombinationStarted);
        const auto target = video.name + ".sound";
        for (const auto& path : {target, aviOf(target)}) Salvik::unfinished::addTemporary(path);
        // Each step needs the one before it. keepThroughPowerCut() must precede the rename, after
        // which the target is the only copy.
        const bool replaced = copyWithSound(run, video, target, camera) &&
                              (!video.name.ends_with(".avi") || makeAvi(run, target)) &&
                              Sorvik::keepThroughPowerCut(target) && rename(target, video.name);
        if (replaced) {
            run.report(RecombinationFinished);
            continue;
        }
        // After a cancel the last error may stem from something else, so none is reported.
        const auto reason = run.cancelled ? errors::none : Keel::Error::GetLastError();
        QFile::remove(QString::fromStdString(target));
        run.report(RecombinationFailed, reason);
    }
}

} // namespace Davrel
