/*
 * Encodes pictures and sound into an MP4 file on a worker thread, so that whoever delivers them
 * needn't wait for the disk. add() puts moments into a bounded queue, work() takes them out,
 * encodes them and notes up to where the file can already be read. finish() lets the queue run
 * empty, joins the worker and closes the file; the destructor calls it too. The mutex guards the
 * queue and the finishing flag, while the encoder and the container belong to the worker as long
 * as it runs.
 */
#include "VideoWriter.h"

#include "Encoding.h"

#include <QDateTime>
#include <algorithm>
#include <chrono>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
}

namespace Sorvik
{
namespace
{

/** Raw pictures are large: more than these aren't kept waiting. */
constexpr std::size_t longestQueue = 12;
/** Pictures carry their own times; this only tells how long the last one lasts. */
constexpr int frameRate = 25;
/** A second, and some to spare for sound that is still being encoded. In milliseconds. */
constexpr std::int64_t longestFragment = 2000;

} // namespace

// A size of 1921 x 1081 becomes 1920 x 1080.
VideoWriter::VideoWriter(const std::string& path, const QSize& size, std::int64_t start)
    : file(path), pictureSize(even(size)), start(start), converted(makeFrame())
{
}

std::unique_ptr<VideoWriter> VideoWriter::create(const std::string& path, const QSize& size,
                                                 std::int64_t start, bool withSound)
{
    std::unique_ptr<VideoWriter> writer(new VideoWriter(path, size, start));
    if (!writer->open(withSound)) return nullptr;
    // Started only once everything is open. Without a thread, finish() returns early, which is how
    // the destructor gets through after a failed open().
    writer->worker = std::thread([self = writer.get()] { self->work(); });
    return writer;
}

VideoWriter::~VideoWriter()
{
    finish();
    // After a regular finish() this pointer is null already and nothing happens.
    if (container) avio_closep(&container->pb);
    avformat_free_context(container);
    avcodec_free_context(&encoder);
}

bool VideoWriter::open(bool withSound)
{
    if (avformat_alloc_output_context2(&container, nullptr, "mp4", file.c_str()) < 0 || !openEncoder())
        return false;
    stream = avformat_new_stream(container, nullptr);
    if (!stream || avcodec_parameters_from_context(stream->codecpar, encoder) < 0) return false;
    stream->time_base = encoder->time_base;
    stream->avg_frame_rate = encoder->framerate;
    if (withSound && !(soundTrack = SoundWriter::create(*container))) return false;
    const auto began =
        QDateTime::fromMSecsSinceEpoch(start, Qt::UTC).toString(Qt::ISODateWithMs).toStdString();
    // VideoReader::creationTime() reads this tag back.
    av_dict_set(&container->metadata, "creation_time", began.c_str(), 0);
    return openRecording(*container, file);
}

bool VideoWriter::openEncoder()
{
    const AVCodec* codec = avcodec_find_encoder_by_name("libx264");
    // For an FFmpeg that was built without x264.
    if (!codec) codec = avcodec_find_encoder(AV_CODEC_ID_MPEG4);
    if (!codec) return false;
    encoder = avcodec_alloc_context3(codec);
    encoder->width = pictureSize.width();
    encoder->height = pictureSize.height();
    encoder->pix_fmt = AV_PIX_FMT_YUV420P;
    // Milliseconds, so the times given to add() serve as they are.
    encoder->time_base = {1, 1000};
    encoder->framerate = {frameRate, 1};
    // A key picture at least every 25 pictures, about one a second at the usual rate.
    encoder->gop_size = frameRate;
    encoder->max_b_frames = 0;
    encoder->thread_count = 2;
    // Counts for the MPEG-4 fallback, which doesn't know the options below; with x264, crf
    // decides.
    encoder->bit_rate = 6'000'000;
    // MP4 keeps the codec's parameters in its header, not among the pictures.
    encoder->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
    av_opt_set(encoder->priv_data, "preset", "ultrafast", 0);
    av_opt_set(encoder->priv_data, "crf", "24", 0);
    av_opt_set(encoder->priv_data, "tune", "zerolatency", 0);

    converted->width = encoder->width;
    converted->height = encoder->height;
    converted->format = encoder->pix_fmt;
    return avcodec_open2(encoder, codec, nullptr) == 0 && av_frame_get_buffer(converted.get(), 0) == 0;
}

void VideoWriter::add(const Frame& frame, std::int64_t time, Samples sound)
{
    std::lock_guard lock(mutex);
    if (finishing) return;
    // The moment is queued even when 12 are waiting, without its picture: the sound stays free of
    // gaps.
    waiting.push_back({waiting.size() < longestQueue ? frame : nullptr, time, std::move(sound)});
    changed.notify_one();
}

void VideoWriter::waitForRoom()
{
    std::unique_lock lock(mutex);
    // Room means fewer than 6 waiting, which leaves space for the live pictures that come next
    // without a wait.
    const auto hasRoom = [this] { return finishing || waiting.size() < longestQueue / 2; };
    // After one wait of 500 ms in vain, later calls only look and don't wait, until one finds room
    // again. A disk that hangs thus costs the caller half a second once, not at each picture.
    hangs = !changed.wait_for(lock, std::chrono::milliseconds(hangs ? 0 : 500), hasRoom);
}

void VideoWriter::catchUp()
{
    std::unique_lock lock(mutex);
    changed.wait(lock, [this] { return finishing || waiting.size() < longestQueue; });
}

void VideoWriter::addWhole(const Frame& frame, std::int64_t time, Samples sound)
{
    add(frame, time, std::move(sound));
    catchUp();
}

// The last picture is taken to last 40 ms.
std::int64_t VideoWriter::end() const { return start + lastTime + 1000 / frameRate; }

bool VideoWriter::finish()
{
    {
        std::lock_guard lock(mutex);
        finishing = true;
        changed.notify_one();
    }
    // Nothing to join: either the file was finished before or the worker was never started.
    if (!worker.joinable()) return !failed;
    worker.join();
    // Also tells what couldn't be written before.
    const int closed = avio_closep(&container->pb);
    if (closed < 0) failed = true;
    return !failed || refuseFile(closed);
}

void VideoWriter::work()
{
    std::unique_lock lock(mutex);
    for (;;) {
        changed.wait(lock, [this] { return finishing || !waiting.empty(); });
        // Empty here means finishing, so everything that waited is written first.
        if (waiting.empty()) break;
        const auto moment = std::move(waiting.front());
        waiting.pop_front();
        changed.notify_all();
        // Encoding runs unlocked, or add() would wait for the disk after all.
        lock.unlock();
        if (moment.frame) encode(moment.frame, moment.time);
        if (soundTrack && !soundTrack->add(moment.sound, moment.time)) failed = true;
        noteReadable();
        lock.lock();
    }
    lock.unlock();
    // Null brings out what the encoder still holds; that has to be written before the trailer.
    if (!Sorvik::encode(*container, *stream, *encoder, nullptr) || (soundTrack && !soundTrack->finish()))
        failed = true;
    if (av_write_trailer(container) < 0) failed = true;
}

void VideoWriter::encode(const Frame& frame, std::int64_t time)
{
    // The encoder needs rising times, so a repeated or earlier one is left out. It may also still
    // hold the last picture's buffer, in which case a new one is made instead of writing over it.
    if (time <= lastTime || av_frame_make_writable(converted.get()) < 0) return;
    scaler.scale(*frame, *converted);
    converted->pts = lastTime = time;
    if (!Sorvik::encode(*container, *stream, *encoder, converted.get())) failed = true;
    buffered.push_back(time);
}

void VideoWriter::noteReadable()
{
    // Pictures wait for their sound, and then for the rest of their fragment.
    const auto written = (soundTrack ? std::min(lastTime, soundTrack->end()) : lastTime) - longestFragment;
    // With pictures up to 5000 and sound up to 4800, written is 2800, and the last picture not
    // later than that becomes readable. The times lie in rising order, as encode() lets no others
    // in.
    for (; !buffered.empty() && buffered.front() <= written; buffered.pop_front())
        readable = buffered.front();
}

} // namespace Sorvik
