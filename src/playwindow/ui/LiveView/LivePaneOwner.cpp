/*
 * Passes calls on a pane to what carries them out: the replay, the pane's menu, or the feature of
 * the fitting type in its list. The replay may be null, and calls meant for it then do nothing.
 */
#include "Features/InstantPlaybackFeature.h"
#include "Features/SteeringFeature.h"
#include "Features/TalkFeature.h"
#include "LivePane.h"
#include "playwindow/menus/PlaybackMenuManager.h"

#include <algorithm>

// What a pane's owner does in the place of the user, who has the menus and the mouse for it.

template <class Feature>
Feature& LivePane::Find() const
{
    // The pointer cast gives null for a feature of another type, so the first match is taken and
    // the reference cast can't fail. The list must hold such a feature.
    return dynamic_cast<Feature&>(**std::ranges::find_if(
        features, [](const auto& feature) { return dynamic_cast<Feature*>(feature.get()); }));
}

bool LivePane::DoPlaybackAction(VexaPlayWindow::PlaybackMenuParam::PlaybackActionType action)
{
    // With no replay the action counts as done.
    return !replay || replay->act(action);
}

void LivePane::DownloadInstantPlaybackSpan(const std::string& component)
{
    if (replay) replay->window().DownloadReplay(component);
}

void LivePane::SetAutoReturnToLiveView(bool automatic)
{
    if (replay) replay->setReturnsByItself(automatic);
}

void LivePane::StartInstantPlayback(vexacore::ICamera* camera, int seconds,
                                    std::optional<std::int64_t> before)
{
    constexpr Keel::Error::ErrorCode noSuchCamera{2, 202};
    // A null camera is reported even when there is no replay.
    if (!camera) return OnShowErrorInfo(noSuchCamera.first, noSuchCamera.second);
    if (replay) replay->start(*camera, seconds, before);
}

void LivePane::SetExtraAction(QAction* action)
{
    menu->SetExtraAction(action);
    // The replay's window has a menu of its own, which needs the same entry.
    if (replay) replay->window().GetMenu()->SetExtraAction(action);
}

void LivePane::VoiceTalkWithAudioDetection(unsigned channel)
{
    Find<TalkFeature>().toggleWithAudioDetection(channel);
}

bool LivePane::Control3DPTZ(const tagKB3DPTZCONTROL* movement, bool stop)
{
    return Find<SteeringFeature>().steer(movement, stop);
}

bool LivePane::GetOtherStatus(long userId, EnumOtherStatus status, bool& on) const
{
    const std::optional<bool> answer = VexaPlayWindow::CameraDevice::otherStatus(int(userId), status);
    // Without an answer the caller's value stays as it was and the result is false; an answer of
    // false still returns true.
    on = answer.value_or(on);
    return answer.has_value();
}
