#include "Remuxer.h"

#include "Encoding.h"
#include "WholeFilm.h"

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
        if (context->iformat)
            avformat_close_input(&context);
        else {
            avio_closep(&context->pb);
            avformat_free_context(context);
        }
    }
    void operator()(AVBSFContext* filter) const { av_bsf_free(&filter); }
    void operator()(AVPacket* packet) const { av_packet_free(&packet); }
};

template <class T>
using Owned = std::unique_ptr<T, Closer>;

Owned<AVFormatContext> openSource(const std::string& path)
{
    AVFormatContext* context = nullptr;
    if (avformat_open_input(&context, path.c_str(), nullptr, nullptr) < 0) return nullptr;
    Owned<AVFormatContext> source(context);
    return avformat_find_stream_info(context, nullptr) < 0 ? nullptr : std::move(source);
}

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
    /** Where the copy stands in the source, and the last place that it has taken in the target. */
    std::int64_t end = 0;
    std::int64_t last = -1;

    /** Takes the packet. */
    bool copy(AVPacket* packet, AVFormatContext* file)
    {
        end = std::max(end, std::max(packet->pts, packet->dts) + packet->duration);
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

std::optional<Track> addTrack(AVFormatContext* source, AVMediaType type, AVFormatContext* target)
{
    const int index = av_find_best_stream(source, type, -1, -1, nullptr, 0);
    if (index < 0) return {};
    const auto from = source->streams[index];
    auto filter = openFilter(*from);
    const auto to = avformat_new_stream(target, nullptr);
    if (!filter || !to || avcodec_parameters_copy(to->codecpar, filter->par_out) < 0) return {};
    to->codecpar->codec_tag = 0;
    if (type == AVMEDIA_TYPE_VIDEO) {
        auto rate = av_guess_frame_rate(source, from, nullptr);
        // Only the begin is looked at. Cameras that send little at first may send more later.
        if (!rate.num || !rate.den || av_q2d(rate) < 25) rate = {25, 1};
        // Two places for each picture: after a burst of late ones the next get back to their own times.
        to->avg_frame_rate = av_mul_q(rate, {2, 1});
        to->time_base = av_inv_q(to->avg_frame_rate);
    }
    return Track{from, to, std::move(filter)};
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

bool copyFilm(AVFormatContext& source, AVFormatContext& target, std::atomic<int>& percent,
              const std::atomic<bool>& cancelled)
{
    auto video = addTrack(&source, AVMEDIA_TYPE_VIDEO, &target);
    auto sound = addTrack(&source, AVMEDIA_TYPE_AUDIO, &target);
    if (!video || avformat_write_header(&target, nullptr) < 0) return false;

    const Owned<AVPacket> packet(av_packet_alloc());
    int result = 0;
    while (!cancelled && (result = av_read_frame(&source, packet.get())) >= 0) {
        const auto owner = [&](const auto& track) {
            return track && track->source->index == packet->stream_index;
        };
        if (owner(video) && video->source->duration > 0)
            percent = int(std::clamp<std::int64_t>(packet->pts * 100 / video->source->duration, 0, 99));
        const auto track = owner(video) ? &*video : owner(sound) ? &*sound : nullptr;
        if (!track)
            av_packet_unref(packet.get());
        else if (!track->copy(packet.get(), &target))
            return false;
    }
    return !cancelled && video->last >= 0 && wasReadWhole(source, *video->source, result, video->end) &&
           av_write_trailer(&target) >= 0;
}

} // namespace

bool copyToAvi(const std::string& from, const std::string& to, std::atomic<int>& percent,
               const std::atomic<bool>& cancelled)
{
    // Unless writing tells another reason.
    Keel::Error::SetLastError({54, 16});
    const auto source = openSource(from);
    const auto target = source ? createAvi(to) : nullptr;
    if (!target) return false;
    const bool copied = copyFilm(*source, *target, percent, cancelled);
    // Also tells what couldn't be written before.
    const int closed = avio_closep(&target->pb);
    if (closed < 0) return refuseFile(closed);
    return copied && !cancelled && keepThroughPowerCut(to);
}

} // namespace Sorvik
