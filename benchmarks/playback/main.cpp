// The playback of a recording in full HD, H.264 and 25 pictures a second, in a window of that size, beside FFmpeg's
// libraries doing the bare work: a seek, a picture at normal speed, and the way backwards on two cores.

#include "benchmarks/Measure.h"
#include "host/world/World.h"
#include "host/world/recordings/Archive.h"

#include <Davrel/Playback.h>
#include <Ostrel/LocalDataManager.h>
#include <Salvik/Salvik.h>
#include <Salvik/VideoSurface.h>

#include <QApplication>
#include <QDateTime>
#include <QElapsedTimer>
#include <QTemporaryDir>

#include <algorithm>
#include <cstdio>
#include <future>
#include <sched.h>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

using namespace bench;

namespace
{

// The film's length in seconds, which the measurements of the player stay two short of: seeks go
// to seconds 1 to 28, and both playback runs last 28 seconds.
constexpr int seconds = 30;
// 30 * 25 = 750 pictures, the number handed to makeFilm.
constexpr int frames = seconds * 25;

/** What a quarter of the values stays below: other programs on the computer touch that little. */
double quartile(std::vector<double> values)
{
    std::sort(values.begin(), values.end());
    return values[values.size() / 4];
}

/** FFmpeg alone, as its own examples use it. */
class BareFilm
{
public:
    explicit BareFilm(const std::string& path)
    {
        avformat_open_input(&container, path.c_str(), nullptr, nullptr);
        avformat_find_stream_info(container, nullptr);
        const AVCodec* codec = nullptr;
        stream = av_find_best_stream(container, AVMEDIA_TYPE_VIDEO, -1, -1, &codec, 0);
        decoder = avcodec_alloc_context3(codec);
        avcodec_parameters_to_context(decoder, container->streams[stream]->codecpar);
        // One thread keeps the yardstick to the work of a single core. It has to be set before
        // avcodec_open2, which sets up the threads.
        decoder->thread_count = 1;
        avcodec_open2(decoder, codec, nullptr);
    }
    ~BareFilm()
    {
        av_packet_free(&packet);
        avcodec_free_context(&decoder);
        avformat_close_input(&container);
    }

    // Asks the decoder first and feeds it only when it has no picture ready, since one packet
    // doesn't always yield one picture. False means that no further packet could be read.
    bool read(AVFrame* frame)
    {
        while (avcodec_receive_frame(decoder, frame) != 0) {
            if (av_read_frame(container, packet) < 0) return false;
            if (packet->stream_index == stream) avcodec_send_packet(decoder, packet);
            // av_read_frame hands over a reference to the packet's data, so it is released each
            // time round, also for packets of other streams.
            av_packet_unref(packet);
        }
        return true;
    }
    void seek(int second, AVFrame* frame)
    {
        // From seconds to the stream's own ticks: with a time base of 1/12800, second 3 becomes
        // 38400.
        const auto time = av_rescale_q(second, {1, 1}, container->streams[stream]->time_base);
        // Lands on a key picture at or before the time, since decoding can't begin just anywhere.
        // The loop below then decodes up to the wanted picture.
        av_seek_frame(container, stream, time, AVSEEK_FLAG_BACKWARD);
        // The decoder still holds pictures and references from the old place; without this they
        // would mix with those of the new one.
        avcodec_flush_buffers(decoder);
        // Leaves in the frame the first picture at or after the time, or stops when the film ends.
        while (read(frame) && frame->best_effort_timestamp < time) {
        }
    }

private:
    AVFormatContext* container = nullptr;
    AVCodecContext* decoder = nullptr;
    AVPacket* packet = av_packet_alloc();
    int stream = -1;
};

/** Tells when the next picture after a seek is in the window's hands. */
class Arrival : public Davrel::CPlaybackObserver
{
public:
    void NotifyPlayback(const Param& param) override
    {
        if (param.eventType != Davrel::PlaybackRunning && param.eventType != Davrel::PlaybackStarted) return;
        // The exchange lets just one event through for each next(). Further ones find false and
        // are ignored, as a promise can be fulfilled only once and would throw the second time.
        if (waiting.exchange(false)) arrived.set_value();
    }
    // Has to be called before the request whose answer is awaited, or the event could come while
    // nobody waits and the future would never be ready.
    std::future<void> next()
    {
        // A fresh promise goes in before the flag is set, so an event that sees the flag finds the
        // new promise and not the used one.
        arrived = {};
        waiting = true;
        return arrived.get_future();
    }

private:
    std::atomic<bool> waiting = false;
    std::promise<void> arrived;
};

// The player is declared after the surface and the observer, so it is destroyed before them and
// never outlives what it draws on or reports to.
struct Window
{
    Salvik::VideoSurface surface;
    Arrival arrival;
    Davrel::CPlaybackCamera player;
    const std::int64_t begin;

    explicit Window(std::int64_t begin) : begin(begin)
    {
        surface.setFixedSize(fullHd);
        surface.show();
        player.RegisterObserver(&arrival);
        // One stretch that covers the whole film, in seconds since the epoch. It has to lie where
        // main put the film in the archive.
        Davrel::CPlaybackFile file(0, {}, Davrel::CPlaybackFile::Continuous, begin, begin + seconds, 0);
        player.SetParams(surface.winId(), world::World::instance().camera("cam-101").get(), {&file});
    }
    ~Window() { player.AsyncUnregisterObserver(&arrival); }
};

void measureSeeks(const std::string& path, std::int64_t begin)
{
    const auto frame = Sorvik::makeFrame();
    BareFilm bare(path);
    Window window(begin);
    auto started = window.arrival.next();
    window.player.StartSequencePlayback({}, true);
    // Playback has to be running before the first timed seek, or that seek would include the
    // start.
    started.wait();
    std::vector<double> ours, ffmpeg;
    for (int round = 0; round < 60; ++round) {
        // Up and down through the film, always to another second.
        const int second = 1 + round * 11 % (seconds - 2);
        QElapsedTimer timer;
        timer.start();
        bare.seek(second, frame.get());
        ffmpeg.push_back(timer.nsecsElapsed() / 1e6);

        // Armed before the clock restarts, so the time covers just the seek and the arrival of its
        // picture.
        auto arrived = window.arrival.next();
        timer.restart();
        window.player.SetPlaybackTime(begin + second, false, false);
        arrived.wait();
        ours.push_back(timer.nsecsElapsed() / 1e6);
        wait(20);
    }
    std::printf("seek to the right picture       %6.2f ms, FFmpeg alone %6.2f ms, ratio %.2f\n",
                quartile(ours), quartile(ffmpeg), quartile(ours) / quartile(ffmpeg));
}

void measurePictures(const std::string& path, std::int64_t begin)
{
    // 28 * 25 = 700 pictures, which take 28 seconds at normal speed.
    constexpr int measured = (seconds - 2) * 25;
    BareFilm bare(path);
    const auto frame = Sorvik::makeFrame();
    Sorvik::Scaler scaler;
    QImage picture(fullHd, QImage::Format_RGB32);
    auto due = std::chrono::steady_clock::now();
    double start = milliseconds(CLOCK_PROCESS_CPUTIME_ID);
    for (int i = 0; i < measured && bare.read(frame.get()); ++i) {
        scaler.scale(*frame, picture);
        // Each deadline is 40 ms after the previous deadline, not after the end of the work, so
        // delays don't add up. The pace matches that of the player, and sleeping costs no
        // processor time.
        std::this_thread::sleep_until(due += std::chrono::milliseconds(40));
    }
    const double alone = (milliseconds(CLOCK_PROCESS_CPUTIME_ID) - start) / measured;

    Window window(begin);
    auto started = window.arrival.next();
    window.player.StartSequencePlayback({}, true);
    started.wait();
    // The counts run on from the start of the surface, so only the difference between two readings
    // belongs to the measured stretch.
    const auto before = window.surface.videoScreen()->counts();
    // This clock adds up the processor time of all the threads in the process, the player's own
    // included.
    start = milliseconds(CLOCK_PROCESS_CPUTIME_ID);
    wait(measured * 40);
    const double used = milliseconds(CLOCK_PROCESS_CPUTIME_ID) - start;
    const auto after = window.surface.videoScreen()->counts();
    const int shown = after.painted - before.painted;
    std::printf("at normal speed                 %d of %d pictures shown, %d dropped\n", shown, measured,
                after.dropped - before.dropped);
    std::printf("processor time a picture        %6.2f ms, decoding and scaling alone %6.2f ms, ratio %.2f\n",
                used / shown, alone, used / shown / alone);
}

void measureReverse(const std::string& path, std::int64_t begin)
{
    cpu_set_t two;
    CPU_ZERO(&two);
    CPU_SET(0, &two);
    CPU_SET(1, &two);
    // The 0 stands for the calling thread. Threads started from here on inherit the two cores,
    // while those already running keep theirs, so this comes before the window and its player
    // exist.
    sched_setaffinity(0, sizeof two, &two);

    BareFilm bare(path);
    const auto frame = Sorvik::makeFrame();
    QElapsedTimer timer;
    timer.start();
    int decoded = 0;
    while (bare.read(frame.get())) ++decoded;
    // Pictures a second: 750 decoded in 1.5 seconds give 500.
    const double most = decoded * 1e9 / double(timer.nsecsElapsed());

    Window window(begin);
    auto started = window.arrival.next();
    // Starts at the film's end, so that the whole film lies ahead on the way backwards.
    window.player.StartReversePlayback({.startTime = begin + seconds});
    started.wait();
    const auto before = window.surface.videoScreen()->counts();
    timer.restart();
    wait((seconds - 2) * 1000);
    const auto after = window.surface.videoScreen()->counts();
    const double rate = (after.painted - before.painted) * 1e9 / double(timer.nsecsElapsed());
    std::printf("backwards on two cores          %6.2f pictures a second, %d dropped; FFmpeg alone decodes "
                "%.0f forwards\n",
                rate, after.dropped - before.dropped, most);
}

} // namespace

int main(int argc, char** argv)
{
    // Qt reads the platform when the application object is made, so this has to come before it.
    if (!qEnvironmentVariableIsSet("DISPLAY")) qputenv("QT_QPA_PLATFORM", "offscreen");
    const QTemporaryDir folder;
    qputenv("PANEL_DATA", folder.path().toUtf8());
    QApplication application(argc, argv);
    ostrel::CLocalDataManagerDelegate localData;
    Salvik::InitSalvik(nullptr, &localData);

    const auto path = makeFilm(folder.path(), frames);
    // The start of a minute, about an hour ago: 1000000000 becomes 999999960 and then 999996360.
    // The whole film thus lies in the past.
    const std::int64_t begin = QDateTime::currentSecsSinceEpoch() / 60 * 60 - 3600;
    world::World::instance().reset();
    // The archive takes milliseconds, while the playback calls take seconds.
    world::Archive::instance().keep("cam-101", path, {begin * 1000, (begin + seconds) * 1000});
    measureSeeks(path, begin);
    measurePictures(path, begin);
    // Comes last, because it leaves the main thread tied to two cores, which would distort the
    // other measurements.
    measureReverse(path, begin);
}
