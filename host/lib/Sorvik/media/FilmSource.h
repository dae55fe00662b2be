#pragma once

#include "SoundReader.h"

#include <string>

struct AVFormatContext;
struct AVPacket;
struct AVStream;

namespace Sorvik
{

/** Hands out what a film holds as it is stored: its pictures without decoding them, and its sound as samples. */
class FilmSource
{
public:
    /** Null when it can't be read. */
    static std::unique_ptr<FilmSource> open(const std::string& path);
    ~FilmSource();

    /** Goes to the last key picture that isn't later than that second. */
    bool seek(double seconds);
    /** The next picture, until the next call; null at the end. The sound on the way to it can be taken then. */
    AVPacket* read();
    /** The next picture or piece of sound as it is stored, which can't be taken as samples then. */
    AVPacket* readStored();
    /** Once there is nothing more to read: false when that was an error, or the film lacks its end. */
    bool wasReadWhole() const;
    double secondsOf(const AVPacket& picture) const;
    /** The sound that was read, up to that second of the film. */
    Samples takeSound(double until);
    /** The second up to which sound was read: films store some of it behind the next pictures. Endless when there is
     *  none. */
    double soundEnd() const;
    /** In seconds; -1 when nobody knows. */
    double duration() const;
    /** Whether the film itself tells where it ends. */
    bool statesEnd() const;

    const AVStream& pictures() const;
    /** Null when there is none. */
    const AVStream* soundTrack() const;

private:
    FilmSource();
    double startTime() const;

    AVFormatContext* container = nullptr;
    AVPacket* packet;
    int pictureStream = -1;
    int soundStream = -1;
    int lastResult = 0;
    /** Of the pictures that were read, in the unit of their stream. */
    std::int64_t end = 0;
    std::unique_ptr<SoundReader> sound;
};

} // namespace Sorvik
