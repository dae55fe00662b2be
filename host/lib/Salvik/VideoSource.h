#pragma once

#include "../Sorvik/media/VideoReader.h"
#include "host/world/scene/StreetScene.h"
#include "host/world/scene/StreetSound.h"
#include "host/world/scene/VideoFeed.h"

#include <Sorvik/IntelInfo.h>

struct AVBufferPool;

namespace Salvik
{

/** Why the camera can't be seen or heard; 0-0 when it can. */
Keel::Error::ErrorCode refusalOf(const std::optional<world::VideoFeed>& feed);

/** Where a player's pictures and sound come from: one for each connection. */
class VideoSource
{
public:
    /** Null when the address can't be opened. Tells on request whether that is for want of the right password. */
    static std::unique_ptr<VideoSource> open(const world::VideoFeed& feed, const QSize& size,
                                             const std::atomic<bool>& cancelled, bool* isRefused = nullptr);
    virtual ~VideoSource() = default;

    /** Null when the stream has broken off. */
    virtual Sorvik::Frame next(const world::VideoFeed& feed) = 0;
    virtual bool hasSound() const = 0;
    /** Whether the last picture comes too late to be shown. It still belongs into a recording. */
    virtual bool isLate() const { return false; }
    /** When it came, or would have come if the network hadn't held it back. Now for what isn't sent live. */
    virtual std::chrono::steady_clock::time_point arrivalOf(const Sorvik::Frame&) const
    {
        return std::chrono::steady_clock::now();
    }
    /** What was to be heard between the last picture and the one before it. */
    virtual Sorvik::Samples sound() = 0;
    /** What the camera follows through the last picture. */
    virtual std::vector<Sorvik::TargetInfo> targets() const { return {}; }
    /** When the last picture is to be shown, in seconds from the first. */
    virtual double due() const = 0;
    virtual double frameRate() const = 0;
    /** Since the first picture. */
    virtual std::int64_t bytesRead() const = 0;
};

/** The street that the site draws for its camera. */
class DrawnSource : public VideoSource
{
public:
    DrawnSource(const world::VideoFeed& feed, const QSize& size);
    ~DrawnSource() override;

    Sorvik::Frame next(const world::VideoFeed& feed) override;
    bool hasSound() const override { return true; }
    Sorvik::Samples sound() override;
    std::vector<Sorvik::TargetInfo> targets() const override;
    double due() const override { return (number - 1) / rate; }
    double frameRate() const override { return rate; }
    std::int64_t bytesRead() const override;

private:
    std::int64_t time(std::int64_t picture) const { return start + std::int64_t(picture * 1000 / rate); }

    const QSize size;
    const double rate;
    const std::int64_t start;
    std::int64_t number = 0;
    world::StreetScene scene;
    world::View view;
    world::StreetSound street;
    AVBufferPool* buffers;
};

/** A film, played over and over, or a stream that goes on. */
class ReadSource : public VideoSource
{
public:
    ReadSource(std::unique_ptr<Sorvik::VideoReader> reader, const std::string& address,
               const std::atomic<bool>& cancelled);

    using Clock = std::chrono::steady_clock;
    Sorvik::Frame next(const world::VideoFeed& feed) override;
    bool hasSound() const override { return reader->hasSound(); }
    bool isLate() const override { return late; }
    Clock::time_point arrivalOf(const Sorvik::Frame& frame) const override
    {
        return reader->arrivalOf(frame);
    }
    Sorvik::Samples sound() override { return std::move(heard); }
    double due() const override { return rounds + seconds; }
    double frameRate() const override { return reader->frameRate(); }
    std::int64_t bytesRead() const override { return reader->bytesRead(); }

private:
    bool startAgain();
    /** Makes pictures of a live stream late when they have all come later than need be for a while. */
    void catchUp(const Sorvik::Frame& frame);

    std::unique_ptr<Sorvik::VideoReader> reader;
    const std::string address;
    const std::atomic<bool>& cancelled;
    /** A film has an end, a stream breaks off. */
    const bool isFilm;
    /** The length of the rounds played so far, and the time of the last picture in this one. */
    double rounds = 0;
    double seconds = 0;
    int count = 0;
    Sorvik::Frame first;
    /** The only picture of a film that has no more. */
    Sorvik::Frame still;
    Sorvik::Samples heard;
    /** When a picture last came without needless delay, and for how long none may. */
    Clock::time_point inTime = Clock::now();
    std::chrono::seconds patience{1};
    Clock::time_point caughtUp;
    bool late = false;
    /** Since when pictures are late. */
    Clock::time_point lateSince;
};

} // namespace Salvik
