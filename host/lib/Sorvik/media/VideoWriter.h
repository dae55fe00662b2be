#pragma once

#include "Frame.h"
#include "SoundWriter.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <string>
#include <thread>

struct AVCodecContext;
struct AVFormatContext;
struct AVStream;

namespace Sorvik
{

/** Writes pictures and their sound into an MP4 file, on a thread of its own. */
class VideoWriter
{
public:
    /** Null when the file can't be made. The start is in milliseconds since 1970. */
    static std::unique_ptr<VideoWriter> create(const std::string& path, const QSize& size, std::int64_t start,
                                               bool withSound = false);
    /** Finishes the file when nobody has. */
    ~VideoWriter();

    /** The time is in milliseconds from the start; the sound ends then. When the disk can't keep up,
     *  pictures are left out. */
    void add(const Frame& frame, std::int64_t time, Samples sound = {});
    /** Waits until this picture and the live ones that follow find room, but not for a disk that hangs. */
    void waitForRoom();
    /** Waits until the next picture finds room, however long that takes, or the file is finished. Whoever does so after
     *  each picture has none left out. */
    void catchUp();
    /** Adds a picture and catches up. Null adds only the sound. */
    void addWhole(const Frame& frame, std::int64_t time, Samples sound = {});
    /** Writes what is waiting and closes the file. False when something couldn't be written; Keel::Error
     *  tells why. */
    bool finish();
    bool hasFailed() const { return failed; }
    /** Ask once the file is finished. */
    bool hasPictures() const { return lastTime >= 0; }
    /** Milliseconds since 1970; ask for the end once the file is finished. */
    std::int64_t begin() const { return start; }
    std::int64_t end() const;
    /** The time of the last picture that can be read while the file is being written. */
    std::int64_t readableUntil() const { return start + readable; }
    const std::string& path() const { return file; }
    bool fits(const QSize& size) const { return even(size) == pictureSize; }

private:
    VideoWriter(const std::string& path, const QSize& size, std::int64_t start);
    /** The encoder takes no odd sizes. */
    static QSize even(const QSize& size) { return {size.width() & ~1, size.height() & ~1}; }
    struct Moment
    {
        /** Null when the picture was left out. */
        Frame frame;
        std::int64_t time;
        Samples sound;
    };

    bool open(bool withSound);
    bool openEncoder();
    void work();
    void encode(const Frame& frame, std::int64_t time);
    void noteReadable();

    const std::string file;
    const QSize pictureSize;
    const std::int64_t start;
    AVFormatContext* container = nullptr;
    AVCodecContext* encoder = nullptr;
    AVStream* stream = nullptr;
    std::unique_ptr<SoundWriter> soundTrack;
    Frame converted;
    Scaler scaler;
    std::int64_t lastTime = -1;
    /** The times of pictures that may not have reached the file yet. */
    std::deque<std::int64_t> buffered;
    std::atomic<std::int64_t> readable = 0;

    mutable std::mutex mutex;
    std::condition_variable changed;
    std::deque<Moment> waiting;
    bool finishing = false;
    bool hangs = false;
    std::atomic<bool> failed = false;
    std::thread worker;
};

} // namespace Sorvik
