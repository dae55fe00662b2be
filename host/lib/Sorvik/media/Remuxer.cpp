#include "Remuxer.h"

#include "Encoding.h"
#include "FilmSource.h"

#include <Keel/Error.h>

#include <algorithm>
#include <cstdint>
#include <memory>
#include <optional>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavcodec/bsf.h>
#include <libavformat/avformat.h>
}

namespace Sorvik
{
namespace
{

struct Closer
{
    void operator()(AVFormatContext* context) const
    {
        avio_closep(&context->pb);
        avformat_free_context(context);
    }
    void operator()(AVBSFContext* filter) const { av_bsf_free(&filter); }
};

template <class T>
using Owned = std::unique_ptr<T, Closer>;

/** The places for pictures in a second of an AVI file. Cameras send up to 60, but a film may begin with a few; and after
 *  a burst of late ones the next get back to their own times. */
constexpr int placesASecond = 100;

/** MP4 keeps H.264 in a form of its own, which AVI players don't read. */
Owned<AVBSFContext> openFilter(const AVStream& stream)
{
    const bool needed = stream.codecpar->codec_id == AV_CODEC_ID_H264;
    AVBSFContext* filter = nullptr;
    if (av_bsf_list_parse_str(needed ? "h264_mp4toannexb" : "null", &filter) < 0) return nullptr;
    Owned<AVBSFContext> result(filter);
    filter->time_base_in = stream.time_base;
    if (avcodec_parameters_copy(filter->par_in, stream.codecpar) < 0 || av_bsf_init(filter) < 0)
        return nullptr;
    return result;
}

/** One stream on its way from file to file. */
struct Track
{
    const AVStream* source;
    AVStream* target;
    Owned<AVBSFContext> filter;
    /** The last place that was taken in the target. */
    std::int64_t last = -1;

    /** Takes the packet. */
    bool copy(AVPacket* packet, AVFormatContext* file)
    {
        if (av_bsf_send_packet(filter.get(), packet) < 0) return false;
        while (av_bsf_receive_packet(filter.get(), packet) == 0) {
            av_packet_rescale_ts(packet, source->time_base, target->time_base);
            // AVI has one place for each packet, so that no two may share one.
            packet->dts = last = std::max(packet->dts, last + 1);
            packet->pts = std::max(packet->pts, packet->dts);
            packet->stream_index = target->index;
            if (av_interleaved_write_frame(file, packet) < 0) return false;
        }
        return true;
    }
};

std::optional<Track> addTrack(const AVStream& source, AVFormatContext& target)
{
    auto filter = openFilter(source);
    const auto stream = avformat_new_stream(&target, nullptr);
    if (!filter || !stream || avcodec_parameters_copy(stream->codecpar, filter->par_out) < 0) return {};
    stream->codecpar->codec_tag = 0;
    if (source.codecpar->codec_type == AVMEDIA_TYPE_VIDEO) {
        stream->avg_frame_rate = {placesASecond, 1};
        stream->time_base = {1, placesASecond};
    }
    return Track{&source, stream, std::move(filter)};
}

Owned<AVFormatContext> createAvi(const std::string& path)
{
    AVFormatContext* context = nullptr;
    if (avformat_alloc_output_context2(&context, nullptr, "avi", path.c_str()) < 0) return nullptr;
    Owned<AVFormatContext> target(context);
    const int opened = avio_open(&context->pb, path.c_str(), AVIO_FLAG_WRITE);
    if (opened < 0) refuseFile(opened);
    return opened < 0 ? nullptr : std::move(target);
}

bool copyFilm(FilmSource& source, AVFormatContext& target, std::atomic<int>& percent,
              const std::atomic<bool>& cancelled)
{
    auto video = addTrack(source.pictures(), target);
    auto sound = source.soundTrack() ? addTrack(*source.soundTrack(), target) : std::nullopt;
    if (!video || avformat_write_header(&target, nullptr) < 0) return false;
    while (AVPacket* const packet = cancelled ? nullptr : source.readStored()) {
        const bool isPicture = packet->stream_index == source.pictures().index;
        if (isPicture && source.duration() > 0)
            percent = int(std::clamp(source.secondsOf(*packet) * 100 / source.duration(), 0., 99.));
        const auto track = isPicture ? &*video : sound ? &*sound : nullptr;
        if (track && !track->copy(packet, &target)) return false;
    }
    return !cancelled && video->last >= 0 && source.wasReadWhole() && av_write_trailer(&target) >= 0;
}

} // namespace

bool copyToAvi(const std::string& from, const std::string& to, std::atomic<int>& percent,
               const std::atomic<bool>& cancelled)
{
    // Unless writing tells another reason.
    Keel::Error::SetLastError({54, 16});
    const auto source = FilmSource::open(from);
    const auto target = source ? createAvi(to) : nullptr;
    if (!target) return false;
    const bool copied = copyFilm(*source, *target, percent, cancelled);
    // Also tells what couldn't be written before.
    const int closed = avio_closep(&target->pb);
    if (closed < 0) return refuseFile(closed);
    return copied && !cancelled && keepThroughPowerCut(to);
}

} // namespace Sorvik
