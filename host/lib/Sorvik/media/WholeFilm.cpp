#include "WholeFilm.h"

#include <algorithm>
#include <memory>

extern "C" {
#include <libavcodec/packet.h>
#include <libavformat/avformat.h>
}

namespace Sorvik
{
namespace
{

std::int64_t startOf(const AVStream& stream)
{
    return stream.start_time == AV_NOPTS_VALUE ? 0 : stream.start_time;
}

bool statesEnd(const AVFormatContext& film, const AVStream& pictures)
{
    return film.duration_estimation_method == AVFMT_DURATION_FROM_STREAM &&
           pictures.duration != AV_NOPTS_VALUE;
}

/** One that states no end passes. */
bool reachesItsEnd(const AVFormatContext& film, const AVStream& pictures, std::int64_t time)
{
    // Lengths are stated roughly, and pictures may lie far apart.
    constexpr double longestMissing = 2;
    const auto missing = startOf(pictures) + pictures.duration - time;
    return !statesEnd(film, pictures) || double(missing) * av_q2d(pictures.time_base) <= longestMissing;
}

/** Reads the pictures of a film without decoding them. */
class Pictures
{
public:
    explicit Pictures(const std::string& path) : packet(av_packet_alloc())
    {
        // A list of films holds none itself, and may name any file of this computer.
        AVDictionary* options = nullptr;
        av_dict_set(&options, "format_whitelist", "mov,mpeg,mpegts,avi,matroska,flv,h264,hevc", 0);
        const int opened = avformat_open_input(&film, path.c_str(), nullptr, &options);
        av_dict_free(&options);
        if (opened < 0 || avformat_find_stream_info(film, nullptr) < 0) return;
        const int index = av_find_best_stream(film, AVMEDIA_TYPE_VIDEO, -1, -1, nullptr, 0);
        if (index >= 0) stream = film->streams[index];
    }
    ~Pictures()
    {
        av_packet_free(&packet);
        avformat_close_input(&film);
    }
    Pictures(const Pictures&) = delete;
    Pictures& operator=(const Pictures&) = delete;

    bool readNext()
    {
        do {
            av_packet_unref(packet);
            if (!stream || av_read_frame(film, packet) < 0) return false;
        } while (packet->stream_index != stream->index);
        return true;
    }
    /** Looks at the last ones; where a film can't be searched, at all of them. */
    bool reachTheirEnd()
    {
        if (!statesEnd(*film, *stream)) return true;
        av_seek_frame(film, stream->index, startOf(*stream) + stream->duration, AVSEEK_FLAG_BACKWARD);
        std::int64_t reached = startOf(*stream);
        while (readNext()) {
            if (packet->flags & AV_PKT_FLAG_CORRUPT) return false;
            const auto time = packet->pts == AV_NOPTS_VALUE ? packet->dts : packet->pts;
            reached = std::max(reached, time + packet->duration);
        }
        return reachesItsEnd(*film, *stream, reached);
    }

private:
    AVFormatContext* film = nullptr;
    AVStream* stream = nullptr;
    AVPacket* packet;
};

} // namespace

bool wasReadWhole(const AVFormatContext& film, const AVStream& pictures, int result, std::int64_t end)
{
    return result == AVERROR_EOF && !(film.pb && film.pb->error) && reachesItsEnd(film, pictures, end);
}

bool isWholeFilm(const std::string& path)
{
    Pictures pictures(path);
    return pictures.readNext() && pictures.readNext() && pictures.reachTheirEnd();
}

} // namespace Sorvik
