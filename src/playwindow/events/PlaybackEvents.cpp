#include "PlaybackEvents.h"

#include <algorithm>
#include <iterator>

namespace VexaPlayWindow
{

namespace
{

struct Translation
{
    std::int32_t library;
    std::int32_t own;
};

/** Beyond 13, up to which both sides count alike. */
constexpr Translation playbackStates[] = {
    {14, 27}, {15, 28}, {16, 30}, {17, 26}, {18, 15}, {19, 16}, {20, 17}, {21, 17}, {22, 18}, {23, 19},
    {24, 20}, {25, 21}, {26, 22}, {27, 23}, {28, 25}, {29, 29}, {30, 14}, {31, 31}, {32, 34}, {33, 35},
};

constexpr Translation searchStates[] = {{0, 1}, {1, 2}, {2, 3}, {3, 4}, {12, 5}, {13, 6}, {14, 7}};

/** 0, on which nobody acts, for a state that the table lacks. */
template <std::size_t size>
std::int32_t translate(const Translation (&table)[size], std::int32_t state)
{
    const auto row = std::find_if(std::begin(table), std::end(table),
                                  [state](const Translation& entry) { return entry.library == state; });
    return row == std::end(table) ? 0 : row->own;
}

std::int32_t playbackState(std::int32_t state)
{
    return state >= 1 && state <= 13 ? state : translate(playbackStates, state);
}

} // namespace

CPlaybackRemoteEvent::CPlaybackRemoteEvent(const Davrel::CPlaybackObserver::Param& notification)
    : PlayWindowEvent(notification.errorModule, notification.errorCode),
      state(playbackState(notification.eventType)),
      details(notification)
{
}

CPlaybackRemoteEvent::CPlaybackRemoteEvent(std::int32_t state) : state(state) { details.result = true; }

CSearchFileEvent::CSearchFileEvent(const Davrel::CSearchObserver::Param& notification)
    : PlayWindowEvent(notification.errorModule, notification.errorCode),
      state(translate(searchStates, notification.eventType)),
      info(notification.info),
      searcher(notification.searcher),
      searchNumber(notification.searchNumber)
{
}

std::optional<CloudNotice> CSearchFileEvent::GetCloudNotice() const
{
    if (state < CloudException) return {};
    if (state > CloudException) return CloudNotice{state - CloudException};
    return CloudNotice{0, GetErrorModule(), GetErrorCode()};
}

} // namespace VexaPlayWindow
