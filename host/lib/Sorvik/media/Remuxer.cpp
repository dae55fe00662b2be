#include "Remuxer.h"

#include <algorithm>
#include <cstdint>
#include <memory>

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

Owned<AVFormatContext> openSource(const std::string& path, int& stream)
{
    AVFormatContext* context = nullptr;
    if (avformat_open_input(&context, path.c_str(), nullptr, nullptr) < 0) return nullptr;
    Owned<AVFormatContext> source(context);
    if (avformat_find_stream_info(context, nullptr) < 0) return nullptr;
    stream = av_find_best_stream(context, AVMEDIA_TYPE_VIDEO, -1, -1, nullptr, 0);
    return stream < 0 ? nullptr : std::move(source);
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

Owned<AVFormatContext> openTarget(const std::string& path, const AVBSFContext& filter, AVRational frameRate)
{
    AVFormatContext* context = nullptr;
    if (avformat_alloc_output_context2(&context, nullptr, "avi", path.c_str()) < 0) return nullptr;
    Owned<AVFormatContext> target(context);
    const auto stream = avformat_new_stream(context, nullptr);
    if (!stream || avcodec_parameters_copy(stream->codecpar, filter.par_out) < 0) return nullptr;
    stream->codecpar->codec_tag = 0;
    stream->time_base = av_inv_q(frameRate);
    stream->avg_frame_rate = frameRate;
    if (avio_open(&context->pb, path.c_str(), AVIO_FLAG_WRITE) < 0) return nullptr;
    return avformat_write_header(context, nullptr) < 0 ? nullptr : std::move(target);
}

} // namespace

bool copyToAvi(const std::string& from, const std::string& to, std::atomic<int>& percent,
               const std::atomic<bool>& cancelled)
{
    int index = -1;
    const auto source = openSource(from, index);
    if (!source) return false;
    const auto& stream = *source->streams[index];
    const auto filter = openFilter(stream);
    if (!filter) return false;
    auto frameRate = av_guess_frame_rate(source.get(), source->streams[index], nullptr);
    if (!frameRate.num || !frameRate.den) frameRate = {25, 1};
    const auto target = openTarget(to, *filter, frameRate);
    if (!target) return false;

    const Owned<AVPacket> packet(av_packet_alloc());
    std::int64_t last = -1;
    while (!cancelled && av_read_frame(source.get(), packet.get()) >= 0) {
        if (packet->stream_index != index) {
            av_packet_unref(packet.get());
            continue;
        }
        if (stream.duration > 0)
            percent = int(std::clamp<std::int64_t>(packet->pts * 100 / stream.duration, 0, 99));
        if (av_bsf_send_packet(filter.get(), packet.get()) < 0) return false;
        while (av_bsf_receive_packet(filter.get(), packet.get()) == 0) {
            av_packet_rescale_ts(packet.get(), stream.time_base, target->streams[0]->time_base);
            // AVI has one place for each picture, so that no two may share one.
            packet->dts = last = std::max(packet->dts, last + 1);
            packet->pts = std::max(packet->pts, packet->dts);
            packet->stream_index = 0;
            if (av_interleaved_write_frame(target.get(), packet.get()) < 0) return false;
        }
    }
    return !cancelled && av_write_trailer(target.get()) >= 0 && last >= 0;
}

} // namespace Sorvik
