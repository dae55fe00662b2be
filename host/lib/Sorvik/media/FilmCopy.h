#pragma once

#include "SoundWriter.h"

#include <string>

struct AVFormatContext;
struct AVPacket;
struct AVStream;

namespace Sorvik
{

/** A new film from pictures that are copied as they are, from one film or several. What fails leaves its reason in
 *  Keel::Error. */
class FilmCopy
{
public:
    /** Pictures are copied from streams like this one; null makes a file of sound alone. The start is in milliseconds
     *  since 1970. What is recorded live can be played even if its file is cut short. Null when it can't be made. */
    static std::unique_ptr<FilmCopy> create(const std::string& path, const AVStream* pictures,
                                            std::int64_t start, bool withSound, bool live = false);
    ~FilmCopy();

    /** Whether pictures of that stream can follow those that are here. */
    bool takes(const AVStream& pictures) const;
    /** The time is in milliseconds from the start. Changes the packet. */
    bool add(AVPacket& picture, const AVStream& from, std::int64_t time);
    /** The sound ends at that time. */
    bool add(const Samples& samples, std::int64_t end);
    /** Closes the file. False when something couldn't be written. */
    bool finish();

private:
    FilmCopy() = default;
    bool note(bool written);

    AVFormatContext* container = nullptr;
    AVStream* stream = nullptr;
    std::unique_ptr<SoundWriter> sound;
    std::int64_t last = -1;
    bool good = true;
};

} // namespace Sorvik
