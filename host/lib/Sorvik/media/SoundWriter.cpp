/*
 * Encodes samples into an AAC track that keeps to the times its caller names. add() compares where
 * new samples should begin with where the track stands, fills a gap with silence or cuts an
 * overlap, and has write() encode full frames. finish() encodes the shorter rest and then passes a
 * null frame, which tells FFmpeg's encoders that no more will come. The track's length is always
 * written plus what is waiting.
 */
#include "SoundWriter.h"

#include "Encoding.h"

#include <algorithm>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace Sorvik
{
namespace
{

/** Pictures come a little early or late. Sound that is further off than these samples is moved. */
constexpr std::int64_t tolerance = sampleRate / 10;
/** Sound that is later than this has stopped, or never came. */
constexpr std::int64_t patience = 5 * sampleRate;

} // namespace

std::unique_ptr<SoundWriter> SoundWriter::create(AVFormatContext& file)
{
    std::unique_ptr<SoundWriter> writer(new SoundWriter(file));
    return writer->open() ? std::move(writer) : nullptr;
}

SoundWriter::~SoundWriter() { avcodec_free_context(&encoder); }

bool SoundWriter::open()
{
    const auto codec = avcodec_find_encoder(AV_CODEC_ID_AAC);
    if (!codec) return false;
    encoder = avcodec_alloc_context3(codec);
    encoder->sample_fmt = AV_SAMPLE_FMT_FLTP;
    encoder->sample_rate = sampleRate;
    encoder->ch_layout = AV_CHANNEL_LAYOUT_MONO;
    encoder->time_base = {1, sampleRate};
    encoder->bit_rate = 64'000;
    // MP4 keeps the decoder's setup in its header, not in the packets. The flag counts only if set
    // before opening.
    encoder->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
    if (avcodec_open2(encoder, codec, nullptr) < 0) return false;
    stream = avformat_new_stream(&file, nullptr);
    if (!stream) return false;
    stream->time_base = encoder->time_base;
    // Only the opened encoder has the setup that is copied here.
    return avcodec_parameters_from_context(stream->codecpar, encoder) >= 0;
}

bool SoundWriter::add(const Samples& samples, std::int64_t end)
{
    const auto position = written + std::int64_t(waiting.size());
    // The pictures wait for their sound, and reach the disk only with it. So silence takes its place.
    const auto missing = samples.empty() ? patience : std::int64_t(samples.size());
    // With an end of 2000 ms, 4800 samples and a position of 90000, the gap is 96000 - 4800 -
    // 90000 = 1200, which is tolerated. At position 80000 it is 11200, and silence fills it.
    const auto gap = end * sampleRate / 1000 - missing - position;
    // At the very start there is nothing to be continued, so even a small gap is mended.
    const bool mend = position == 0 || std::abs(gap) > tolerance;
    if (mend && gap > 0) waiting.resize(waiting.size() + std::size_t(gap));
    // Sound that overlaps loses its beginning, at most all of it: what was queued before stays.
    const auto surplus = mend ? std::clamp<std::int64_t>(-gap, 0, std::int64_t(samples.size())) : 0;
    waiting.insert(waiting.end(), samples.begin() + surplus, samples.end());

    // The encoder wants frames of exactly this many samples; only the last may be shorter.
    const auto portion = std::size_t(encoder->frame_size);
    bool good = true;
    while (waiting.size() >= portion) good &= write(portion);
    return good;
}

bool SoundWriter::finish()
{
    return (waiting.empty() || write(waiting.size())) && encode(file, *stream, *encoder, nullptr);
}

bool SoundWriter::write(std::size_t count)
{
    const auto frame = makeFrame();
    frame->format = encoder->sample_fmt;
    frame->sample_rate = sampleRate;
    frame->ch_layout = encoder->ch_layout;
    frame->nb_samples = int(count);
    frame->pts = written;
    // The buffer's size follows from the format, channels and count, so they are set before.
    if (av_frame_get_buffer(frame.get(), 0) < 0) return false;
    const auto end = waiting.begin() + std::ptrdiff_t(count);
    // Mono has a single plane. 16384 becomes 0.5, and -32768 becomes -1.
    std::transform(waiting.begin(), end, reinterpret_cast<float*>(frame->data[0]),
                   [](std::int16_t sample) { return sample / 32768.f; });
    waiting.erase(waiting.begin(), end);
    written += std::int64_t(count);
    return encode(file, *stream, *encoder, frame.get());
}

} // namespace Sorvik
