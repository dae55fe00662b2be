#pragma once

#include <Davrel/PlaybackFile.h>

#include <optional>
#include <vector>

namespace Davrel
{

/** Half a picture. Moments that are closer to each other are the same. */
inline constexpr std::int64_t nearMs = 20;

/** The files of a playback or a download, copied and sorted by time. Moments are in milliseconds since 1970. */
class Playlist
{
public:
    /** The camera is the one that recorded them. */
    Playlist(std::string camera, const std::vector<CPlaybackFile*>& files);

    const std::string& camera() const { return recordedBy; }
    bool isEmpty() const { return files.empty(); }
    const CPlaybackFile& operator[](std::size_t place) const { return *files[place]; }
    std::size_t size() const { return files.size(); }

    std::int64_t begin(std::size_t place) const { return files[place]->GetFileBegTime() * 1000; }
    std::int64_t end(std::size_t place) const { return files[place]->GetFileEndTime() * 1000; }
    std::int64_t begin() const { return begin(0); }
    std::int64_t end() const { return end(size() - 1); }

    std::optional<std::size_t> at(std::int64_t ms) const;
    /** The first that begins later, and the last that has ended by then. */
    std::optional<std::size_t> after(std::int64_t ms) const;
    std::optional<std::size_t> before(std::int64_t ms) const;

    /** The end of the file that holds a moment, and of those that follow it without a gap. */
    std::int64_t endOfRun(std::int64_t ms) const;

    /** Where the recordings go on, or the file ends, when no film shows a moment of a file; backwards, the moment before
     *  it. Files count whole seconds, recordings begin and end between them. Nothing when more is missing than that. */
    std::optional<std::int64_t> overGap(std::int64_t ms, bool backwards = false) const;

private:
    std::string recordedBy;
    std::vector<std::unique_ptr<CPlaybackFile>> files;
};

} // namespace Davrel
