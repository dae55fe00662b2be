/*
 * Reads a film's pictures undecoded through libavformat and has its sound decoded on the way.
 * While read() looks for the next picture packet, it feeds the sound packets it meets to the sound
 * reader, so takeSound() can only give what has been passed by then. Callers count seconds from
 * the start of the picture stream, and startTime() converts between that and the time stored in
 * the file.
 */
#include "FilmSource.h"

#include "../../Sorvik/media/WholeFilm.h"

#include <algorithm>
#include <cmath>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace Davrel
{

FilmSource::FilmSource() : packet(av_packet_alloc()) {}

FilmSource::~FilmSource()
{
    av_packet_free(&packet);
    avformat_close_input(&container);
}

std::unique_ptr<FilmSource> FilmSource::open(const std::string& path)
{
    std::unique_ptr<FilmSource> source(new FilmSource);
    // A reference to the member, so that the destructor closes the file on each early return.
    auto& container = source->container;
    if (avformat_open_input(&container, path.c_str(), nullptr, nullptr) < 0) return nullptr;
    if (avformat_find_stream_info(container, nullptr) < 0) return nullptr;
    source->pictureStream = av_find_best_stream(container, AVMEDIA_TYPE_VIDEO, -1, -1, nullptr, 0);
    if (source->pictureStream < 0) return nullptr;
    source->soundStream = av_find_best_stream(container, AVMEDIA_TYPE_AUDIO, -1, -1, nullptr, 0);
    if (source->soundStream >= 0)
        source->sound = Sorvik::SoundReader::open(*container->streams[source->soundStream]);
    return source;
}

const AVStream& FilmSource::pictures() const { return *container->streams[pictureStream]; }

double FilmSource::startTime() const
{
    const auto start = pictures().start_time;
    return start == AV_NOPTS_VALUE ? 0 : start * av_q2d(pictures().time_base);
}

bool FilmSource::seek(double seconds)
{
    // With a time base of 1/90000 and a start of 0.5 s, second 2 becomes tick 225000.
    const auto position = std::llround((seconds + startTime()) / av_q2d(pictures().time_base));
    if (av_seek_frame(container, pictureStream, position, AVSEEK_FLAG_BACKWARD) < 0) return false;
    if (sound) sound->reset();
    return true;
}

AVPacket* FilmSource::read()
{
    for (;;) {
        // Frees the previous packet, skipped ones included, which av_read_frame() doesn't do.
        av_packet_unref(packet);
        lastResult = av_read_frame(container, packet);
        if (lastResult < 0) return nullptr;
        if (packet->stream_index == pictureStream) {
            // Packets come in decoding order, so the last one needn't end last. A missing time is
            // the lowest 64-bit number and loses each comparison.
            end = std::max(end, std::max(packet->pts, packet->dts) + packet->duration);
            return packet;
        }
        if (sound && packet->stream_index == soundStream) sound->decode(*packet);
    }
}

bool FilmSource::wasReadWhole() const
{
    return Sorvik::wasReadWhole(*container, pictures(), lastResult, end);
}

double FilmSource::secondsOf(const AVPacket& picture) const
{
    const auto time = picture.pts == AV_NOPTS_VALUE ? picture.dts : picture.pts;
    return time * av_q2d(pictures().time_base) - startTime();
}

Sorvik::Samples FilmSource::takeSound(double until)
{
    return sound ? sound->take(until + startTime()) : Sorvik::Samples();
}

double FilmSource::soundEnd(double until) const
{
    return sound ? std::min(until, sound->decodedUntil() - startTime()) : until;
}

double FilmSource::duration() const
{
    return container->duration == AV_NOPTS_VALUE ? -1 : container->duration / double(AV_TIME_BASE);
}

} // namespace Davrel
