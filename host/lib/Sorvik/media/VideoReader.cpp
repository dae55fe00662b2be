/*
 * Opens a video through FFmpeg and gives out its decoded pictures one by one, along with the sound
 * read on the way. read() asks the decoder for a picture and, while it wants more data, calls
 * feedDecoder(), which draws packets through readPacket() into a queue. A live stream without a
 * known length gets a ReadAhead that calls readLive(), where the StreamClock moves the packets'
 * times; other sources are read on the caller's thread. isInterrupted() breaks off FFmpeg's waits,
 * counting from the last startWaiting().
 */
#include "VideoReader.h"

#include <QDateTime>
#include <algorithm>
#include <array>
#include <chrono>
#include <cmath>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace Sorvik
{
namespace
{

// How long one wait for data may last; read() and arrivalOf() go by the same limit.
constexpr std::int64_t patienceMs = 8000;

// Taken from the steady clock, so that setting the computer's time neither cuts a wait short nor
// draws it out.
std::int64_t nowMs()
{
    using namespace std::chrono;
    return duration_cast<milliseconds>(steady_clock::now().time_since_epoch()).count();
}

/** Whether the sender sets the pace. What comes by HTTP may be a film, or come in portions that need their lead. */
bool isLive(const std::string& address)
{
    constexpr std::array protocols{"rtsp", "rtmp", "rtp:", "udp:", "srt:"};
    return std::ranges::any_of(protocols, [&](const char* name) { return address.starts_with(name); });
}

} // namespace

VideoReader::VideoReader(const std::atomic<bool>& cancelled) : cancelled(cancelled) {}

VideoReader::~VideoReader()
{
    // Makes isInterrupted() break off a read that still waits on the other thread. The container
    // is closed after that thread's ReadAhead is gone, because the thread reads from it.
    closing = true;
    ahead.reset();
    // The other side is still told of the end.
    closing = false;
    avcodec_free_context(&decoder);
    avformat_close_input(&container);
}

void VideoReader::startWaiting()
{
    // The new start comes before the flag is cleared. The other way round, a callback on the
    // reading thread could raise the flag again from the old start.
    waitingSince = nowMs();
    timeIsOut = false;
}

int VideoReader::isInterrupted(void* reader)
{
    const auto self = static_cast<VideoReader*>(reader);
    // Stays set until the next startWaiting(), so that readPacket() can still tell afterwards that
    // the time ran out.
    if (nowMs() - self->waitingSince > patienceMs) self->timeIsOut = true;
    return self->cancelled || self->closing || self->timeIsOut;
}

std::unique_ptr<VideoReader> VideoReader::open(const std::string& address, const std::atomic<bool>& cancelled,
                                               bool* isRefused)
{
    std::unique_ptr<VideoReader> reader(new VideoReader(cancelled));
    const int result = reader->openStream(address);
    if (isRefused) *isRefused = result == AVERROR_HTTP_UNAUTHORIZED || result == AVERROR_HTTP_FORBIDDEN;
    if (result < 0 || !reader->openDecoder()) return nullptr;
    reader->openSound();
    // Opening has used up part of the patience.
    reader->startWaiting();
    // Comes last, since readLive() needs the container, the stream's index and the clock. The bare
    // pointer holds because the reader owns the ReadAhead and drops it first in its destructor.
    if (isLive(address) && reader->duration() <= 0)
        reader->ahead = std::make_unique<ReadAhead>(
            [self = reader.get()](AVPacket* packet) { return self->readLive(*packet); });
    return reader;
}

int VideoReader::openStream(const std::string& address)
{
    startWaiting();
    container = avformat_alloc_context();
    // Set before opening, so that connecting can be broken off as well.
    container->interrupt_callback = {isInterrupted, this};
    AVDictionary* options = nullptr;
    av_dict_set(&options, "rtsp_transport", "tcp", 0);
    const int opened = avformat_open_input(&container, address.c_str(), nullptr, &options);
    av_dict_free(&options);
    if (opened < 0) return opened;
    const int result = avformat_find_stream_info(container, nullptr);
    // FFmpeg counts this in microseconds: 90'500'000 becomes 90.5 seconds.
    if (container->duration != AV_NOPTS_VALUE) length = container->duration / double(AV_TIME_BASE);
    return result;
}

bool VideoReader::openDecoder()
{
    const AVCodec* codec = nullptr;
    stream = av_find_best_stream(container, AVMEDIA_TYPE_VIDEO, -1, -1, &codec, 0);
    if (stream < 0 || !codec) return false;
    const auto parameters = container->streams[stream]->codecpar;
    decoder = avcodec_alloc_context3(codec);
    if (avcodec_parameters_to_context(decoder, parameters) < 0) return false;
    // One thread keeps up with full HD, and shows each picture at once.
    decoder->thread_count = parameters->width > 1920 ? 4 : 1;
    const auto& source = *container->streams[stream];
    decoder->pkt_timebase = source.time_base;
    // A stream needn't begin at 0: a start of 126000 in units of 1/90000 is 1.4 seconds.
    // secondsOf() takes this off; seek(), takeSound() and arrivalOf() add it again.
    if (source.start_time != AV_NOPTS_VALUE) startTime = source.start_time * av_q2d(source.time_base);
    const auto guessed = av_guess_frame_rate(container, container->streams[stream], nullptr);
    if (guessed.num && guessed.den) rate = av_q2d(guessed);
    return avcodec_open2(decoder, codec, nullptr) == 0;
}

void VideoReader::openSound()
{
    // Naming the picture's stream prefers sound of the same program. Where there is none, the
    // pictures are read alone.
    soundStream = av_find_best_stream(container, AVMEDIA_TYPE_AUDIO, -1, stream, nullptr, 0);
    if (soundStream >= 0) sound = SoundReader::open(*container->streams[soundStream]);
}

void VideoReader::readPacket()
{
    auto packet = makePacket();
    const int result = ahead ? ahead->read(packet) : av_read_frame(container, packet.get());
    // When the waiting is broken off, FFmpeg still hands out what it had of the next picture.
    if (result < 0 || timeIsOut) {
        // Pictures already queued are still decoded after this. Only a true end of the data counts
        // as reachedEnd, which lets atEnd() tell it from a stream that broke off.
        nothingLeft = true;
        reachedEnd = result == AVERROR_EOF && !timeIsOut;
        return;
    }
    bytes += packet->size;
    if (packet->stream_index == stream)
        pictures.push_back(std::move(packet));
    else if (sound && listening && packet->stream_index == soundStream)
        sound->decode(*packet);
}

/** On the thread that reads ahead. So the clock is right before the pictures that lie there are decoded. */
int VideoReader::readLive(AVPacket& packet)
{
    const int result = av_read_frame(container, &packet);
    // Decoding times rise from packet to packet, while display times jump back and forth where
    // pictures are stored out of order; the clock would take such jumps for changes.
    const auto time = packet.dts != AV_NOPTS_VALUE ? packet.dts : packet.pts;
    if (result < 0 || packet.stream_index != stream || time == AV_NOPTS_VALUE) return result;
    const double unit = av_q2d(container->streams[stream]->time_base);
    const std::chrono::duration<double> now = ReadAhead::Clock::now().time_since_epoch();
    // The clock counts in seconds, packets in the stream's units: with 1/90000, a shift of 0.04
    // becomes 3600. Both times move by the same amount, so their distance stays.
    const auto shift = std::llround(clock.arrive(double(time) * unit, now.count()) / unit);
    if (packet.dts != AV_NOPTS_VALUE) packet.dts += shift;
    if (packet.pts != AV_NOPTS_VALUE) packet.pts += shift;
    return result;
}

/** Files may hold the sound of a picture up to a second behind it. */
bool VideoReader::isSoundLate() const
{
    // At 25 pictures a second these are four seconds, well beyond the usual lag, so a sound track
    // that ends early doesn't pull the whole file into memory.
    constexpr std::size_t furthestAhead = 100;
    const bool canReadAhead = !ahead && container->pb && container->pb->seekable & AVIO_SEEKABLE_NORMAL;
    if (!sound || !listening || !canReadAhead || pictures.size() >= furthestAhead) return false;
    const double time = pictures.front()->pts * av_q2d(container->streams[stream]->time_base);
    return pictures.front()->pts != AV_NOPTS_VALUE && sound->decodedUntil() < time;
}

bool VideoReader::feedDecoder()
{
    startWaiting();
    while (!nothingLeft && (pictures.empty() || isSoundLate())) readPacket();
    if (pictures.empty()) {
        ended = reachedEnd;
        // An empty packet brings out the pictures that the decoder still holds.
        return ended && avcodec_send_packet(decoder, nullptr) == 0;
    }
    // A damaged packet costs its picture, not the stream.
    avcodec_send_packet(decoder, pictures.front().get());
    // The packet goes whether or not the decoder took it; kept, a damaged one would be sent again
    // and again.
    pictures.pop_front();
    return true;
}

Frame VideoReader::read()
{
    auto frame = makeFrame();
    const auto start = nowMs();
    for (;;) {
        const int result = avcodec_receive_frame(decoder, frame.get());
        if (result == 0) {
            hasPicture = true;
            return frame;
        }
        // Where a live sender changes its codec, all that comes is no picture to the decoder any more.
        const bool isLost = length <= 0 && hasPicture && nowMs() - start > patienceMs;
        // EAGAIN means that the decoder wants more data; any other failure, such as its end after
        // draining, ends the reading. isLost needs an earlier picture, since a live stream may be
        // joined long before its next key picture.
        if (result != AVERROR(EAGAIN) || isLost || !feedDecoder()) return nullptr;
    }
}

bool VideoReader::seek(double seconds)
{
    ended = nothingLeft = false;
    pictures.clear();
    startWaiting();
    const double time = seconds + startTime;
    // With a start of 1.4 seconds and units of 1/90000, second 10 becomes 11.4 * 90000 = 1026000.
    const auto position =
        seconds > 0 ? std::llround(time / av_q2d(container->streams[stream]->time_base)) : 0;
    if (av_seek_frame(container, stream, position, AVSEEK_FLAG_BACKWARD) < 0) return false;
    // Otherwise the decoder would build new pictures on those from before the jump.
    avcodec_flush_buffers(decoder);
    if (sound) sound->reset();
    return true;
}

// The decoder does the skipping: all packets are still read and counted in bytesRead().
void VideoReader::skim(bool on) { decoder->skip_frame = on ? AVDISCARD_NONKEY : AVDISCARD_DEFAULT; }

void VideoReader::listen(bool on)
{
    // Packets are dropped while nobody listens, so sound from before and after the gap mustn't be
    // joined.
    if (sound && listening != on) sound->reset();
    listening = on;
}

Samples VideoReader::takeSound(double until) { return sound ? sound->take(until + startTime) : Samples(); }

ReadAhead::Clock::time_point VideoReader::arrivalOf(const Frame& frame) const
{
    using Clock = ReadAhead::Clock;
    if (!clock.isSet() || frame->best_effort_timestamp == AV_NOPTS_VALUE) return Clock::now();
    const std::chrono::duration<double> time(clock.arrivalOf(secondsOf(frame) + startTime));
    const auto now = Clock::now();
    // Whatever the stream's times say, nobody waited longer for it.
    const std::chrono::milliseconds longest(patienceMs);
    // With a delay of 2 seconds, no arrival is put more than 10 seconds back, and none lies in the
    // future.
    const auto earliest = now - std::chrono::duration_cast<Clock::duration>(delay()) - longest;
    return std::clamp(Clock::time_point(std::chrono::duration_cast<Clock::duration>(time)), earliest, now);
}

double VideoReader::secondsOf(const Frame& frame) const
{
    const auto time = frame->best_effort_timestamp;
    // A picture without a time counts as the start of the video.
    return time == AV_NOPTS_VALUE ? 0 : time * av_q2d(decoder->pkt_timebase) - startTime;
}

std::int64_t VideoReader::creationTime() const
{
    const auto tag = av_dict_get(container->metadata, "creation_time", nullptr, 0);
    const auto time = tag ? QDateTime::fromString(tag->value, Qt::ISODateWithMs) : QDateTime();
    return time.isValid() ? time.toSecsSinceEpoch() : -1;
}

} // namespace Sorvik
