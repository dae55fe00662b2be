#pragma once

#include "Frame.h"
#include "SoundReader.h"

#include <atomic>
#include <deque>
#include <memory>
#include <string>

struct AVCodecContext;
struct AVFormatContext;
struct AVPacket;

namespace Sorvik
{

/** Reads the pictures and the sound of a video file or of a network stream. */
class VideoReader
{
public:
    /** Null when the address can't be read. Waiting ends early once the flag, which must outlive the reader, is set. */
    static std::unique_ptr<VideoReader> open(const std::string& address, const std::atomic<bool>& cancelled);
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

    /** Seconds from the start of the video. */
    double secondsOf(const Frame& frame) const;
    double frameRate() const;
    /** All that was read so far. */
    std::int64_t bytesRead() const { return bytes; }
    /** Seconds since 1970 and seconds; -1 when the file doesn't say. */
    std::int64_t creationTime() const;
    double duration() const;

private:
    explicit VideoReader(const std::atomic<bool>& cancelled);
    bool openStream(const std::string& address);
    bool openDecoder();
    void openSound();
    bool feedDecoder();
    bool readPacket();
    std::shared_ptr<AVPacket> takePacket();
    bool isSoundLate() const;
    double startTime() const;
    /** FFmpeg asks while it waits for data. */
    static int isInterrupted(void* reader);

    const std::atomic<bool>& cancelled;
    std::atomic<std::int64_t> waitingSince = 0;
    AVFormatContext* container = nullptr;
    AVCodecContext* decoder = nullptr;
    AVPacket* packet;
    int stream = -1;
    int soundStream = -1;
    std::unique_ptr<SoundReader> sound;
    bool listening = true;
    /** Read and not decoded yet. */
    std::deque<std::shared_ptr<AVPacket>> pictures;
    std::int64_t bytes = 0;
    bool nothingLeft = false;
    bool reachedEnd = false;
    /** All pictures were decoded. */
    bool ended = false;
};

} // namespace Sorvik
