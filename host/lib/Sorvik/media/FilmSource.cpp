/*
 * Reads a film packet by packet, and hands on its pictures undecoded. read() decodes the sound it
 * meets on the way to the next picture, for takeSound() to fetch, while readStored() returns both
 * kinds as they are. Both use the same packet, so each call replaces what the last one returned.
 * Seconds passed in and out count from the start of the picture stream, whose own clock may begin
 * elsewhere; startTime() is the difference.
 */
#include "FilmSource.h"

#include <algorithm>
#include <cmath>
#include <limits>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace Sorvik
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
    auto& container = source->container;
    // A list of films holds none itself, and may name any file of this computer.
    AVDictionary* options = nullptr;
    av_dict_set(&options, "format_whitelist", "mov,mpeg,mpegts,avi,matroska,flv,h264,hevc", 0);
    const int opened = avformat_open_input(&container, path.c_str(), nullptr, &options);
    // Opening leaves the options it didn't use in the dictionary, so it is freed on success and
    // failure alike.
    av_dict_free(&options);
    if (opened < 0 || avformat_find_stream_info(container, nullptr) < 0) return nullptr;
    source->pictureStream = av_find_best_stream(container, AVMEDIA_TYPE_VIDEO, -1, -1, nullptr, 0);
    if (source->pictureStream < 0) return nullptr;
    source->soundStream = av_find_best_stream(container, AVMEDIA_TYPE_AUDIO, -1, -1, nullptr, 0);
    // Without a decoder this stays null though the track exists: read() then skips its packets,
    // and readStored() still returns them.
    if (const auto track = source->soundTrack()) source->sound = SoundReader::open(*track);
    return source;
}

const AVStream& FilmSource::pictures() const { return *container->streams[pictureStream]; }

const AVStream* FilmSource::soundTrack() const
{
    return soundStream < 0 ? nullptr : container->streams[soundStream];
}

double FilmSource::startTime() const
{
    const auto start = pictures().start_time;
    return start == AV_NOPTS_VALUE ? 0 : start * av_q2d(pictures().time_base);
}

bool FilmSource::seek(double seconds)
{
    // In the stream's own unit: second 2 of a film that starts at 0.5, with a unit of 1/1000, is
    // position 2500.
    const auto position = std::llround((seconds + startTime()) / av_q2d(pictures().time_base));
    if (av_seek_frame(container, pictureStream, position, AVSEEK_FLAG_BACKWARD) < 0) return false;
    // Samples from before the jump would otherwise be taken for pictures after it.
    if (sound) sound->reset();
    return true;
}

AVPacket* FilmSource::readStored()
{
    do {
        av_packet_unref(packet);
        lastResult = av_read_frame(container, packet);
        if (lastResult < 0) return nullptr;
    } while (packet->stream_index != pictureStream && packet->stream_index != soundStream);
    // Stored order may differ from the order of showing, so the furthest end counts. A missing
    // time is the smallest 64-bit number, and loses to one that is set.
    if (packet->stream_index == pictureStream)
        end = std::max(end, std::max(packet->pts, packet->dts) + packet->duration);
    return packet;
}

AVPacket* FilmSource::read()
{
    while (const auto stored = readStored()) {
        if (stored->stream_index == pictureStream) return stored;
        if (sound) sound->decode(*stored);
    }
    return nullptr;
}

bool FilmSource::statesEnd() const
{
    return container->duration_estimation_method == AVFMT_DURATION_FROM_STREAM &&
           pictures().duration != AV_NOPTS_VALUE;
}

bool FilmSource::wasReadWhole() const
{
    // A failed read can look like the end of the file; only the error kept in pb tells them apart.
    if (lastResult != AVERROR_EOF || (container->pb && container->pb->error)) return false;
    // Lengths are stated roughly, and pictures may lie far apart.
    constexpr double longestMissing = 2;
    // The end includes the start time but the duration doesn't, so it is added back. With a unit
    // of 1/1000, a start of 500 and a duration of 10000, reading up to 10500 leaves 0 seconds
    // missing, and up to 8000 leaves 2.5, which is too much.
    const double missing = double(pictures().duration - end) * av_q2d(pictures().time_base) + startTime();
    return !statesEnd() || missing <= longestMissing;
}

double FilmSource::secondsOf(const AVPacket& picture) const
{
    const auto time = picture.pts == AV_NOPTS_VALUE ? picture.dts : picture.pts;
    return time * av_q2d(pictures().time_base) - startTime();
}

Samples FilmSource::takeSound(double until) { return sound ? sound->take(until + startTime()) : Samples(); }

double FilmSource::soundEnd() const
{
    return sound ? sound->decodedUntil() - startTime() : std::numeric_limits<double>::infinity();
}

double FilmSource::duration() const
{
    return container->duration == AV_NOPTS_VALUE ? -1 : container->duration / double(AV_TIME_BASE);
}

} // namespace Sorvik
