#pragma once

#include "Frame.h"
#include "ReadAhead.h"
#include "SoundReader.h"
#include "StreamClock.h"

#include <atomic>
#include <deque>
#include <memory>
#include <string>

struct AVCodecContext;
struct AVFormatContext;

namespace Sorvik
{

/** Reads the pictures and the sound of a video file or of a network stream. */
class VideoReader
{
public:
    /** Null when the address can't be read. Waiting ends early once the flag, which must outlive the reader, is set.
     *  Tells on request whether the other side wants another user name or password. */
    static std::unique_ptr<VideoReader> open(const std::string& address, const std::atomic<bool>& cancelled,
                                             bool* isRefused = nullptr);
    ~VideoReader();

    /** Null at the end, or when the stream breaks off. */
    Frame read();
    bool atEnd() const { return ended; }
    bool rewind() { return seek(0); }
    /** Goes to the last key picture that isn't later than that second. */
    bool seek(double seconds);
    /** Whether only key pictures are read. */
    void skim(bool on);
    /** Nobody needs to take the sound while it isn't listened to. */
    void listen(bool on);

    bool hasSound() const { return sound != nullptr; }
    /** What belongs to the time before that second of the video, of what was read and not taken yet. */
    Samples takeSound(double until);

    /** How long the last picture had been there before it was read. Nothing for what isn't sent live. */
    std::chrono::duration<double> delay() const
    {
        return ahead ? ahead->delay() : ReadAhead::Clock::duration();
    }

    /** When the picture came, or would have come if the network hadn't held it back. Now for what isn't sent live. */
    ReadAhead::Clock::time_point arrivalOf(const Frame& frame) const;
    /** Seconds from the start of the video. */
    double secondsOf(const Frame& frame) const;
    double frameRate() const { return rate; }
    /** All that was read so far. */
    std::int64_t bytesRead() const { return bytes; }
    /** Seconds since 1970 and seconds; -1 when the file doesn't say. */
    std::int64_t creationTime() const;
    /** In seconds; -1 when nobody knows. */
    double duration() const { return length; }

private:
    explicit VideoReader(const std::atomic<bool>& cancelled);
    int openStream(const std::string& address);
    bool openDecoder();
    void openSound();
    bool feedDecoder();
    void readPacket();
    int readLive(AVPacket& packet);
    bool isSoundLate() const;
    void startWaiting();
    /** FFmpeg asks while it waits for data. */
    static int isInterrupted(void* reader);

    const std::atomic<bool>& cancelled;
    std::atomic<bool> closing = false;
    std::atomic<std::int64_t> waitingSince = 0;
    std::atomic<bool> timeIsOut = false;
    AVFormatContext* container = nullptr;
    AVCodecContext* decoder = nullptr;
    int stream = -1;
    int soundStream = -1;
    std::unique_ptr<SoundReader> sound;
    bool listening = true;
    /** Read and not decoded yet. */
    std::deque<Packet> pictures;
    std::int64_t bytes = 0;
    /** The second at which the stream begins, and its pictures a second. */
    double startTime = 0;
    double rate = 25;
    double length = -1;
    /** The decoder has had the key picture with which it can begin. */
    bool hasPicture = false;
    bool nothingLeft = false;
    bool reachedEnd = false;
    /** All pictures were decoded. */
    bool ended = false;
    StreamClock clock;
    /** For live streams. While it is there, the container belongs to its thread. */
    std::unique_ptr<ReadAhead> ahead;
};

} // namespace Sorvik
