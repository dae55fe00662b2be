#pragma once

#include "../../Sorvik/media/SoundReader.h"

#include <string>

struct AVFormatContext;
struct AVPacket;
struct AVStream;

namespace Davrel
{

/** Hands out the pictures of a film as they are stored, and its sound as samples. */
class FilmSource
{
public:
    /** Null when it can't be read. */
    static std::unique_ptr<FilmSource> open(const std::string& path);
    ~FilmSource();

    /** Goes to the last key picture that isn't later than that second. */
    bool seek(double seconds);
    /** The next picture, until the next call; null at the end. */
    AVPacket* read();
    /** Once there is no next picture: false when that was an error, or the film lacks its end. */
    bool wasReadWhole() const;
    double secondsOf(const AVPacket& picture) const;
    /** The sound that was read, up to that second of the film. */
    Sorvik::Samples takeSound(double until);
    /** Where the sound ends that was taken up to that second: a film may store the rest behind its next pictures. */
    double soundEnd(double until) const;
    double duration() const;

    const AVStream& pictures() const;
    bool hasSound() const { return sound != nullptr; }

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
    std::unique_ptr<Sorvik::SoundReader> sound;
};

} // namespace Davrel
