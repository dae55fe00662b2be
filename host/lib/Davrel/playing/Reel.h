#pragma once

#include "../PictureTimes.h"
#include "../Playlist.h"
#include "Ahead.h"
#include "OpenFilm.h"

#include <deque>

namespace Davrel
{

/** A picture of a recording with its sound. */
struct Picture
{
    Sorvik::Frame frame;
    /** Milliseconds since 1970. */
    std::int64_t time = 0;
    /** When its film began. */
    std::int64_t film = 0;
    /** Its place in the playlist. */
    std::size_t file = 0;
    Sorvik::Samples sound;
};

/** Goes through recordings picture by picture, from film to film. Belongs to one thread; only the flag is shared. */
class Reel
{
public:
    Reel(std::shared_ptr<const Playlist> list, const std::atomic<bool>& interrupted)
        : list(std::move(list)), interrupted(interrupted)
    {
    }
    virtual ~Reel() = default;

    /** Nothing at the end, when something fails, and when the flag is set meanwhile. */
    virtual std::optional<Picture> next() = 0;
    virtual void seek(std::int64_t ms) = 0;
    /** Whether key pictures are enough. */
    void skim(bool on) { skimming = on; }
    void listen(bool on) { listening = on; }
    /** Why there was no next picture; 0-0 for the end of the recordings. */
    const Keel::Error::ErrorCode& error() const { return failure; }

protected:
    const std::shared_ptr<const Playlist> list;
    const std::atomic<bool>& interrupted;
    std::atomic<bool> skimming = false;
    bool listening = false;
    Keel::Error::ErrorCode failure;
};

class ForwardReel : public Reel
{
public:
    using Reel::Reel;
    std::optional<Picture> next() override;
    void seek(std::int64_t ms) override;

private:
    void prepare(std::int64_t ms);
    /** The film of the wanted moment, or the next one. */
    bool open();
    /** The film has no further picture: false when it should have one. */
    bool leaveFilm();

    /** The next picture is the one that is shown at this moment. */
    std::int64_t wanted = 0;
    bool seeking = false;
    std::int64_t last = 0;
    PictureTimes times;
    bool skimmed = false;
    /** The end of the last film's sound. */
    Sorvik::Samples carried;
    OpenFilm film;
    Ahead<OpenFilm> nextFilm;
};

/** Decodes a stretch forwards while the one behind it is shown backwards. */
class ReverseReel : public Reel
{
public:
    using Reel::Reel;
    ~ReverseReel() override { nextStretch.drop(); }
    std::optional<Picture> next() override;
    /** The next picture is the one before this moment. */
    void seek(std::int64_t ms) override;

private:
    struct Stretch
    {
        std::deque<Picture> pictures;
        Keel::Error::ErrorCode error;
    };
    void prepare(std::int64_t before);
    Stretch load(std::int64_t before, const std::atomic<bool>& cancelled);
    void read(Stretch& stretch, std::int64_t before, std::size_t file, const std::atomic<bool>& cancelled);

    std::int64_t position = 0;
    Stretch current;
    /** This belongs to the thread that loads. */
    OpenFilm film;
    Ahead<Stretch> nextStretch;
};

} // namespace Davrel
