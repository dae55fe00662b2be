#include "Encoding.h"

#include <Keel/Error.h>

#include <cerrno>
#include <memory>

#include <fcntl.h>
#include <unistd.h>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace Sorvik
{

bool encode(AVFormatContext& file, const AVStream& stream, AVCodecContext& encoder, const AVFrame* frame)
{
    const auto release = [](AVPacket* packet) { av_packet_free(&packet); };
    const std::unique_ptr<AVPacket, decltype(release)> packet(av_packet_alloc());
    bool written = avcodec_send_frame(&encoder, frame) == 0;
    while (avcodec_receive_packet(&encoder, packet.get()) == 0) {
        packet->stream_index = stream.index;
        // Pictures carry their own times; this only tells how long the last one lasts.
        if (!packet->duration && encoder.framerate.num)
            packet->duration = av_rescale_q(1, av_inv_q(encoder.framerate), encoder.time_base);
        av_packet_rescale_ts(packet.get(), encoder.time_base, stream.time_base);
        if (av_interleaved_write_frame(&file, packet.get()) < 0) written = false;
    }
    return written;
}

bool openFile(AVFormatContext& file, const std::string& path, AVDictionary** options)
{
    int result = avio_open(&file.pb, path.c_str(), AVIO_FLAG_WRITE);
    if (result >= 0) result = avformat_write_header(&file, options);
    return result >= 0 || refuseFile(result);
}

bool openRecording(AVFormatContext& file, const std::string& path)
{
    // Each fragment can be played by itself. Sound has no key pictures to cut at, and slow cameras have few.
    AVDictionary* options = nullptr;
    av_dict_set(&options, "movflags", "frag_keyframe+delay_moov+default_base_moof", 0);
    av_dict_set(&options, "frag_duration", "1000000", 0);
    // Else up to a megabyte waits in memory, which is minutes of a quiet scene.
    file.flags |= AVFMT_FLAG_FLUSH_PACKETS;
    const bool opened = openFile(file, path, &options);
    av_dict_free(&options);
    return opened;
}

bool refuseFile(int result)
{
    Keel::Error::SetLastError(Keel::Error::writeFailure(AVUNERROR(result)));
    return false;
}

bool keepThroughPowerCut(const std::string& path)
{
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    const bool kept = file >= 0 && fsync(file) == 0;
    if (!kept) Keel::Error::SetLastError(Keel::Error::writeFailure(errno));
    if (file >= 0) close(file);
    return kept;
}

} // namespace Sorvik
