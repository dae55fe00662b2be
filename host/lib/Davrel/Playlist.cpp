#include "Playlist.h"

#include <algorithm>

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

} // namespace Davrel
