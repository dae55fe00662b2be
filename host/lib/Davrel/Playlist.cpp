/*
 * Finds moments in a camera's files by walking a list sorted by begin time. A file holds its begin
 * but not its end, so at a shared border the later one answers. endOfRun hops through at() from
 * end to end, and overGap asks the archive where film goes on near a hole.
 */
#include "Playlist.h"

#include "host/world/recordings/Archive.h"

#include <algorithm>
#include <cmath>

namespace Davrel
{

Playlist::Playlist(std::string camera, const std::vector<CPlaybackFile*>& list)
    : recordedBy(std::move(camera))
{
    for (const auto file : list)
        if (file && file->GetFileBegTime() < file->GetFileEndTime()) files.push_back(file->Clone());
    std::ranges::stable_sort(files, {}, [](const auto& file) { return file->GetFileBegTime(); });
}

std::optional<std::size_t> Playlist::at(std::int64_t ms) const
{
    for (std::size_t place = 0; place < size(); ++place)
        if (begin(place) <= ms && ms < end(place)) return place;
    return {};
}

std::optional<std::size_t> Playlist::after(std::int64_t ms) const
{
    for (std::size_t place = 0; place < size(); ++place)
        if (begin(place) > ms) return place;
    return {};
}

std::optional<std::size_t> Playlist::before(std::int64_t ms) const
{
    for (std::size_t place = size(); place-- > 0;)
        if (end(place) <= ms) return place;
    return {};
}

std::int64_t Playlist::endOfRun(std::int64_t ms) const
{
    while (const auto file = at(ms)) ms = end(*file);
    return ms;
}

std::optional<std::int64_t> Playlist::overGap(std::int64_t ms, bool backwards) const
{
    // Ends are exclusive, so backwards the file is sought a millisecond earlier: for one from 5000
    // to 9000, the moment 9000 finds it through 8999.
    const auto file = at(backwards ? ms - 1 : ms);
    if (!file) return {};
    const auto next =
        world::Archive::instance().nextFilmed(recordedBy, ms, backwards ? begin(*file) : end(*file));
    return std::abs(next - ms) < 1000 ? std::optional(next) : std::nullopt;
}

} // namespace Davrel
