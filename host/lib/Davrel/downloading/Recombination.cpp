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
        : camera(std::move(camera)), position(begin), cancelled(cancelled)
    {
    }

    /** All up to that moment, in milliseconds since 1970; where nothing was recorded it is short. */
    Sorvik::Samples until(std::int64_t ms)
    {
        auto heard = take(ms);
        hasSound = hasSound || !heard.empty();
        return heard;
    }
    bool hasSound = false;

private:
    Sorvik::Samples take(std::int64_t ms)
    {
        Sorvik::Samples heard;
        while (position < ms && !cancelled) {
            if (!source && !openFilm()) {
                position = ms;
                break;
            }
            const auto end = std::min(ms, film.span.end);
            while (read < end) {
                const AVPacket* const picture = source->read();
                read =
                    picture ? film.start + std::llround(source->secondsOf(*picture) * 1000) : film.span.end;
            }
            const auto more = source->takeSound(double(end - film.start) / 1000);
            heard.insert(heard.end(), more.begin(), more.end());
            position = end;
            if (end == film.span.end) source.reset();
        }
        return heard;
    }
    bool openFilm()
    {
        const auto found = world::Archive::instance().film(camera, position, cancelled);
        source = found ? FilmSource::open(found->path) : nullptr;
        if (!source) return false;
        film = *found;
        read = film.start;
        // What lies before isn't wanted.
        if (position > film.start) source->seek(double(position - film.start) / 1000);
        while (read < position) {
            const AVPacket* const picture = source->read();
            read = picture ? film.start + std::llround(source->secondsOf(*picture) * 1000) : film.span.end;
        }
        source->takeSound(double(position - film.start) / 1000);
        return true;
    }

    const std::string camera;
    std::int64_t position;
    const std::atomic<bool>& cancelled;
    world::Film film;
    std::unique_ptr<FilmSource> source;
    std::int64_t read = 0;
};

bool copyWithSound(DownloadRun& run, const Order& video, const std::string& target, const std::string& camera)
{
    const auto source = FilmSource::open(video.name);
    if (!source) return errors::refuse(errors::cannotPlay);
    const auto copy = Sorvik::FilmCopy::create(target, &source->pictures(), video.span.begin, true);
    if (!copy) return false;
    SoundTrack sound(camera, video.span.begin, run.cancelled);
    while (AVPacket* const picture = run.cancelled ? nullptr : source->read()) {
        const auto time = std::llround(source->secondsOf(*picture) * 1000);
        if (!copy->add(sound.until(video.span.begin + time), time) ||
            !copy->add(*picture, source->pictures(), time))
            return false;
    }
    // What comes out replaces the video.
    if (!run.cancelled && !source->wasReadWhole()) return errors::refuse(errors::cannotPlay);
    const auto length = video.span.end - video.span.begin;
    const bool written = copy->add(sound.until(video.span.end), length) && copy->finish();
    // Silence must not take the place of what the camera heard.
    if (written && !run.cancelled && !sound.hasSound) return errors::refuse(errors::nothingRecorded);
    return written && !run.cancelled;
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
        const bool replaced = copyWithSound(run, video, target, camera) &&
                              (!video.name.ends_with(".avi") || makeAvi(run, target)) &&
                              Sorvik::keepThroughPowerCut(target) && rename(target, video.name);
        if (replaced) {
            run.report(RecombinationFinished);
            continue;
        }
        const auto reason = run.cancelled ? errors::none : Keel::Error::GetLastError();
        QFile::remove(QString::fromStdString(target));
        run.report(RecombinationFailed, reason);
    }
}

} // namespace Davrel
