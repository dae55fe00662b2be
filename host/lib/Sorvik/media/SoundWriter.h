#pragma once

#include "Frame.h"
#include "Samples.h"

struct AVCodecContext;
struct AVFormatContext;
struct AVStream;

namespace Sorvik
{

/** Writes the sound track of a file, in time with its pictures. */
class SoundWriter
{
public:
    /** Adds the track to a file that has no header yet; null when that fails. */
    static std::unique_ptr<SoundWriter> create(AVFormatContext& file);
    ~SoundWriter();

    /** The end is in milliseconds from the start of the file. False when it can't be written. */
    bool add(const Samples& samples, std::int64_t end);
    bool finish();
    /** How far it has come, in milliseconds from the start. */
    std::int64_t end() const { return written * 1000 / sampleRate; }

private:
    explicit SoundWriter(AVFormatContext& file) : file(file) {}
    bool open();
    bool write(std::size_t count);

    AVFormatContext& file;
    AVCodecContext* encoder = nullptr;
    AVStream* stream = nullptr;
    Samples waiting;
    std::int64_t written = 0;
};

} // namespace Sorvik
