#include "PlaybackMenuState.h"

namespace VexaPlayWindow
{

namespace
{

using Type = PlaybackMenuParam::PlaybackActionType;
using State = PlaybackState;
using Condition = bool (*)(const State&);

struct Row
{
    Type type;
    /** Nothing is visible before there are recordings. */
    Condition visible;
    Condition enabled;
};

constexpr int slowest = -4;
constexpr int fastest = 4;
constexpr int slowestOfLimited = 0;
constexpr int fastestOfLimited = 3;

bool always(const State&) { return true; }
bool isShowing(const State& s) { return s.playing && !s.opening; }
bool hasSpeeds(const State& s) { return !s.ability.speedRestricted && !s.sync; }
bool hasTags(const State& s) { return s.ability.tags; }
bool canAddTags(const State& s) { return isShowing(s) && !s.onNetworkStorage; }
/** To the next picture, except out of a pause. */
bool canStep(const State& s) { return isShowing(s) && !s.paused; }
bool playsOtherwise(const State& s) { return s.isMoving() && (s.reverse || s.transcoded); }
bool canGoFaster(const State& s)
{
    return s.isMoving() && s.speed < (s.limitedStream ? fastestOfLimited : fastest);
}
bool canGoSlower(const State& s)
{
    return s.isMoving() && s.speed > (s.limitedStream ? slowestOfLimited : slowest);
}
bool canSearch(const State& s)
{
    return isShowing(s) &&
           (s.ability.motionSearch || s.ability.lineCrossingSearch || s.ability.intrusionSearch);
}
bool isDrivenAlone(const State& s) { return isShowing(s) && !s.sync; }

// clang-format off
constexpr Row rows[] = {
    {Type::BackPlay,
        [](const State& s) { return s.ability.reversePlay && !s.sync && !playsOtherwise(s); },
        [](const State& s) { return s.ready && !s.opening && !(s.isMoving() && s.reverse); }},
    {Type::Play,
        [](const State& s) { return s.sync ? !s.playing : !s.isMoving() || playsOtherwise(s); },
        [](const State& s) { return s.canStart(); }},
    {Type::Pause, [](const State& s) { return s.isMoving() && !s.sync; },
        [](const State& s) { return s.isMoving(); }},
    {Type::Stop, always, [](const State& s) { return s.playing; }},
    {Type::FastForward, hasSpeeds, canGoFaster},
    {Type::SlowForward, hasSpeeds, canGoSlower},
    {Type::SingleFrame, [](const State& s) { return !s.sync && !(s.playing && s.reverse); }, canStep},
    {Type::SingleFrameReverse, [](const State& s) { return !s.sync && s.playing && s.reverse; }, canStep},
    {Type::DigitalZoom, always, isShowing},
    {Type::TagControl, hasTags, [](const State& s) { return s.ready && !s.opening; }},
    {Type::AddDefaultTag, hasTags, canAddTags},
    {Type::AddCustomTag, hasTags, canAddTags},
    {Type::EditTag, hasTags, always},
    {Type::TranscodingPlayback,
        [](const State& s) { return s.ability.transcoding && !(s.playing && s.transcoded); },
        [](const State& s) { return s.ready && !s.opening && !s.sync; }},
    {Type::TemperatureInformation, [](const State& s) { return s.thermal; }, isShowing},
    {Type::AccuratePositioning, always, isShowing},
    {Type::Screenshot, always, isShowing},
    {Type::OtherCaptureModes, always, isShowing},
    {Type::PrintSnapshot, always, isShowing},
    {Type::SendCaptureFileEmail, always, isShowing},
    {Type::CustomCapture, always, isShowing},
    {Type::ClipRecording, [](const State& s) { return !s.limitedStream; }, isShowing},
    {Type::Download, always, always},
    {Type::Sound, always, [](const State& s) { return s.canBeHeard(); }},
    {Type::SwitchCamera, always, [](const State& s) { return isShowing(s) && s.hasOtherCameras; }},
    {Type::FisheyeExpansion, always, isDrivenAlone},
    {Type::PanoramicView, [](const State& s) { return s.ability.panoramic; }, isDrivenAlone},
    {Type::SwitchToLiveView, always, always},
    {Type::VCASearch, always, canSearch},
    {Type::MotionDetection, [](const State& s) { return s.ability.motionSearch; }, isShowing},
    {Type::TraversingPlane, [](const State& s) { return s.ability.lineCrossingSearch; }, isShowing},
    {Type::IntrusionDetection, [](const State& s) { return s.ability.intrusionSearch; }, isShowing},
    {Type::ReversePrivacy, [](const State& s) { return s.ability.recordPrivacy; }, isShowing},
};
// clang-format on

} // namespace

void PlaybackMenuState::show(const PlaybackState& state)
{
    if (!menu) return;
    for (const Row& row : rows) {
        menu->SetActionVisible(row.type, state.ready && row.visible(state));
        menu->SetActionEnabled(row.type, state.ready && row.enabled(state));
    }
    menu->SetClipRecordingState(state.clipping);
    menu->SetSoundState(state.soundOpen);
    menu->SetTemperatureInfoState(state.temperatureShown);
    menu->SetPanoramicViewState(state.panoramic);
}

} // namespace VexaPlayWindow
