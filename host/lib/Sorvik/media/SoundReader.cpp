/*
 * Decodes one sound stream into mono 16-bit samples at the common rate, and queues them until they
 * are taken. decode() passes each finished frame to keep(), which converts and appends it, and
 * take() removes the oldest part. Only the end of the queue has a stored time; that of any other
 * sample follows from its distance to the end.
 */
#include "SoundReader.h"

#include <algorithm>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
}

namespace Sorvik
{

std::unique_ptr<SoundReader> SoundReader::open(const AVStream& stream)
{
    const auto codec = avcodec_find_decoder(stream.codecpar->codec_id);
    if (!codec) return nullptr;
    std::unique_ptr<SoundReader> reader(new SoundReader);
    reader->decoder = avcodec_alloc_context3(codec);
    // Left without settings: the first conversion takes them from the two frames.
    reader->resampler = swr_alloc();
    if (avcodec_parameters_to_context(reader->decoder, stream.codecpar) < 0) return nullptr;
    reader->decoder->pkt_timebase = stream.time_base;
    return avcodec_open2(reader->decoder, codec, nullptr) == 0 ? std::move(reader) : nullptr;
}

SoundReader::~SoundReader()
{
    swr_free(&resampler);
    avcodec_free_context(&decoder);
}

void SoundReader::decode(const AVPacket& packet)
{
    avcodec_send_packet(decoder, &packet);
    while (avcodec_receive_frame(decoder, decoded.get()) == 0) keep(*decoded);
}

void SoundReader::keep(const AVFrame& frame)
{
    const auto converted = makeFrame();
    converted->format = AV_SAMPLE_FMT_S16;
    converted->sample_rate = sampleRate;
    converted->ch_layout = AV_CHANNEL_LAYOUT_MONO;
    int result = swr_convert_frame(resampler, converted.get(), &frame);
    // The sound changed its rate, format or channels midway. Closing lets the second attempt set
    // itself up anew.
    if (result == AVERROR_INPUT_CHANGED) {
        swr_close(resampler);
        result = swr_convert_frame(resampler, converted.get(), &frame);
    }
    if (result < 0) return;
    // For now this is where the frame begins; its length is added below. A frame without a time
    // follows the one before.
    if (frame.best_effort_timestamp != AV_NOPTS_VALUE)
        end = frame.best_effort_timestamp * av_q2d(decoder->pkt_timebase);
    // Encoders put a silent run-up before the first second, which belongs to no picture.
    const int early = int(std::clamp(-end * sampleRate, 0.0, double(converted->nb_samples)));
    // A frame of 1024 samples that begins at -0.02 seconds loses 960 and keeps 64.
    const auto samples = reinterpret_cast<const std::int16_t*>(converted->data[0]);
    waiting.insert(waiting.end(), samples + early, samples + converted->nb_samples);
    end += double(frame.nb_samples) / frame.sample_rate;
}

Samples SoundReader::take(double until)
{
    // Counts the samples to leave: with the end at 10 and until at 9.5, the last 24000 stay.
    const double later = std::clamp((end - until) * sampleRate, 0.0, double(waiting.size()));
    const auto rest = waiting.end() - std::ptrdiff_t(later);
    const Samples taken(waiting.begin(), rest);
    waiting.erase(waiting.begin(), rest);
    return taken;
}

void SoundReader::reset()
{
    // Drops what the decoder still holds from the old place.
    avcodec_flush_buffers(decoder);
    waiting.clear();
    end = 0;
}

} // namespace Sorvik
