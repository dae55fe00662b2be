#pragma once

#include "Frame.h"
#include "Samples.h"

struct AVCodecContext;
struct AVPacket;
struct AVStream;
struct SwrContext;

namespace Sorvik
{

/** Decodes the sound track of a video, and keeps it until its pictures are shown. */
class SoundReader
{
public:
    /** Null when there is no decoder for it. */
    static std::unique_ptr<SoundReader> open(const AVStream& stream);
    ~SoundReader();

    void decode(const AVPacket& packet);
    /** What belongs to the time before that second of the stream, and wasn't taken yet. */
    Samples take(double until);
    /** The second of the stream up to which sound has been decoded. */
    double decodedUntil() const { return end; }
    /** The stream goes on elsewhere. */
    void reset();

private:
    SoundReader() = default;
    void keep(const AVFrame& frame);

    AVCodecContext* decoder = nullptr;
    SwrContext* resampler = nullptr;
    Frame decoded = makeFrame();
    Samples waiting;
    /** The second at which the waiting samples end. */
    double end = 0;
};

} // namespace Sorvik
