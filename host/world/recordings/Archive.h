#pragma once

#include <Keel/Error.h>

#include <QString>

#include <atomic>
#include <condition_variable>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <set>
#include <string>
#include <vector>

namespace Sorvik
{
class VideoWriter;
}

namespace world
{

/** From a moment up to another one. */
struct Span
{
    std::int64_t begin = 0;
    std::int64_t end = 0;

    bool holds(std::int64_t time) const { return begin <= time && time < end; }
    bool operator==(const Span&) const = default;
};

/** A piece of a camera's recordings as its device lists it, in seconds since 1970. */
struct Recording
{
    Span span;
    /** Recorded by an operator, not by the device's schedule. */
    bool manual = false;
    std::uint64_t bytes = 0;
};

/** A video file, and what of it is to be shown, in milliseconds since 1970. */
struct Film
{
    Span span;
    /** The time of its first picture. */
    std::int64_t start = 0;
    /** Empty when the film can't be written. */
    std::string path;
    /** Whether it can be drawn again. */
    bool drawn = false;
};

/** A named moment of a camera's recordings, in seconds since 1970. */
struct Tag
{
    std::int64_t time = 0;
    std::string name;
};

/**
 * What the site's devices have recorded. A camera with a drawn street has a past of a week, whose films are drawn when
 * somebody asks for them and kept for a while; to it comes what was recorded in a pane. Callable from any thread.
 */
class Archive
{
public:
    static constexpr std::int64_t fileSeconds = 30 * 60;

    static Archive& instance();

    /** What touches the span, sorted by time. */
    std::vector<Recording> find(const std::string& camera, const Span& seconds) const;
    /** The film that shows a moment; nothing when there is none, or once the flag is set. */
    std::optional<Film> film(const std::string& camera, std::int64_t ms, const std::atomic<bool>& cancelled);
    /** On the way from one moment to another, forwards or backwards, the first that a film shows: backwards, its end.
     *  The other moment when there is none. In milliseconds. */
    std::int64_t nextFilmed(const std::string& camera, std::int64_t from, std::int64_t to) const;
    /** Throws a film away that can't be played; false when it is no drawn one. */
    bool discard(const Film& film);

    /** Shows what a recording in a pane holds so far, as long as its writer is there. */
    void showUnfinished(const std::string& camera, const std::weak_ptr<const Sorvik::VideoWriter>& writer);
    /** Keeps a copy of a recording that was made in a pane. */
    void keep(const std::string& camera, const std::string& path, const Span& ms);
    /** When the drive is nearly full, drops the recordings that only the archive still has. */
    void makeRoom() const;
    /** Leaves a gap in the drawn past, in seconds. */
    void leaveGap(const std::string& camera, const Span& seconds);

    std::vector<Tag> tags(const std::string& camera) const;
    bool setTags(const std::string& camera, const std::vector<Tag>& tags);

    /** The next search fails, either when it starts or later. */
    void failNextSearch(const Keel::Error::ErrorCode& error, bool atStart = false);
    std::optional<Keel::Error::ErrorCode> takeFailure(bool atStart);
    void delaySearches(int milliseconds) { searchDelay = milliseconds; }
    int delay() const { return searchDelay; }

    /** No gaps, no troubles, and nothing but the drawn past. */
    void reset();

private:
    Archive();
    QString folderOf(const std::string& camera) const;
    /** The oldest go first when the files of a kind take too much room. */
    void trim(const QString& pattern, std::int64_t mostBytes) const;
    bool hasRoomFor(std::int64_t bytes) const;
    /** Sorted by their begin; with those that go on. */
    std::vector<Film> kept(const std::string& camera) const;
    std::vector<Film> growing(const std::string& camera) const;
    std::vector<Span> past(const std::string& camera, const Span& seconds) const;
    bool draw(const std::string& camera, const Span& ms, const std::string& path,
              const std::atomic<bool>& cancelled);

    const QString folder;
    std::atomic<int> searchDelay = 0;
    mutable std::mutex mutex;
    std::condition_variable drawn;
    std::set<std::string> beingDrawn;
    std::multimap<std::string, Span> gaps;
    std::multimap<std::string, std::weak_ptr<const Sorvik::VideoWriter>> writers;
    std::vector<std::pair<Keel::Error::ErrorCode, bool>> failures;
};

} // namespace world
