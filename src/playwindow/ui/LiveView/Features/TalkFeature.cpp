/*
 * Lets the user talk from a live pane in three ways and keeps the pane's menu and state strip in
 * step with the talk. A menu choice goes to PaneVoiceTalk, and the marks change when its `changed`
 * signal comes back to show(). Events of the live view run the other way, through follow(), which
 * breaks off a talk that has lost its connection. started() hands the camera to the talk and
 * stopping() takes it away again. A talk with audio detection first settles the device's alarm in
 * a task and toggles the talk from the result.
 */
#include "TalkFeature.h"

#include "playwindow/controller/AudioDetection/AlarmAudioDection.h"
#include "playwindow/controller/CameraVoiceTalk/CameraVoiceTalkController.h"
#include "playwindow/controller/LiveView/CameraDevice.h"
#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/ui/LiveView/LivePane.h"
#include "playwindow/ui/LiveView/StateStrip/StreamPlayStateBar.h"

#include <Vexacore/Camera.h>

using VexaPlayWindow::CLiveViewEvent;
using VexaPlayWindow::PaneVoiceTalk;

namespace
{

using Type = CLiveViewMenuMgr::LiveViewActionType;

// Ties a menu entry to a kind of talk and to the menu's setter for its mark. A kind without a row
// gets no action and no mark.
struct TalkEntry
{
    Type type;
    PaneVoiceTalk::Kind kind;
    void (CLiveViewMenuMgr::*show)(bool);
};

constexpr TalkEntry talkEntries[] = {
    {Type::TwoWayAudio, PaneVoiceTalk::Kind::Device, &CLiveViewMenuMgr::SetTwoWayAudioState},
    {Type::IpVoiceTalk, PaneVoiceTalk::Kind::Camera, &CLiveViewMenuMgr::SetIPVoiceTalkState},
    {Type::AnalogVoiceTalk, PaneVoiceTalk::Kind::AnalogChannel, &CLiveViewMenuMgr::SetAnalogVoiceTalkState},
};

} // namespace

// `talk` sends the first signal and is the context of the second connection, so neither lambda
// outlives this member, though both capture `this`.
TalkFeature::TalkFeature(LivePane& pane) : pane(pane), talk(pane.Messages())
{
    QObject::connect(&talk, &PaneVoiceTalk::changed, &pane,
                     [this](PaneVoiceTalk::Kind kind, bool talking) { show(kind, talking); });
    QObject::connect(&pane, &LivePane::SignalUpdateLiveViewState, &talk,
                     [this](const CLiveViewEvent& event) { follow(event); });
}

void TalkFeature::follow(const CLiveViewEvent& event)
{
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (!camera) {
        // The cloud's word that a talk is over may come when the live view has already ended.
        constexpr int voiceStream = 2;
        if (event.GetState() == CLiveViewEvent::VoiceTalkStatus && event.GetErrorCode() == 0)
            CCameraVoiceTalkController::Instance()->OnVoiceStatusNotify(voiceStream, event.GetErrorCode());
        return;
    }
    // Events may arrive late, so one that belongs to another camera must not end the talk with
    // this one.
    if (camera->GetElementID() != event.GetCameraId()) return;
    // The cloud carries the voice with the stream.
    const bool brokeWithStream =
        event.GetState() == CLiveViewEvent::StreamException &&
        camera->GetDeviceData().iAccessType == vexacore::CameraDeviceData::ConsumerCloud;
    // A broken stream ends the talk only where the voice travels with it. With other access types
    // the talk goes on, and only its own error ends it.
    if (event.GetState() == CLiveViewEvent::TwoWayAudioError || brokeWithStream) talk.breakOff();
}

void TalkFeature::show(PaneVoiceTalk::Kind kind, bool talking)
{
    for (const TalkEntry& entry : talkEntries)
        if (entry.kind == kind) (pane.GetMenu()->*entry.show)(talking);
    if (talking)
        pane.StateBar().ShowState(CStreamPlayStateBar::TwoWayTalk);
    else
        pane.StateBar().HideState(CStreamPlayStateBar::TwoWayTalk);
}

std::vector<PaneAction> TalkFeature::actions()
{
    std::vector<PaneAction> actions;
    // The lambda may hold a reference to the row, because talkEntries exists as long as the
    // program.
    for (const TalkEntry& entry : talkEntries)
        actions.push_back({entry.type, [this, &entry](const MenuChoice& choice) {
                               talk.toggle(entry.kind, int(choice.channel));
                           }});
    return actions;
}

void TalkFeature::toggleWithAudioDetection(unsigned channel)
{
    using Detection = CAlarmAudioDection;
    enum class Outcome
    {
        Talk,
        Busy,
        Failed
    };
    // The pane may be gone when allows() returns. That is why `self` is tested after it, and why
    // nothing of this object may be touched once it is null.
    const QPointer<LivePane> self = &pane;
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (!camera ||
        !pane.Messages().allows(Halvine::CPermissionManager::TwoWayAudio, camera->GetElementID()) || !self)
        return;
    // The work takes copies of the login, the channel and the busy state, so it needs neither the
    // pane nor the camera when it runs.
    tasks.order(
        VexaPlayWindow::CameraDevice::deviceIdOf(*camera),
        [channel, login = camera->GetLoginHandle(0),
         busy = CCameraVoiceTalkController::Instance()->IsVoiceTalking()] {
            // This must come before the test of `busy`: while the user's own talk runs, `busy` is
            // true, and he could no longer end it here. With the alarm on, the talk is toggled
            // whether or not switching off succeeds.
            if (Detection::IsOn(login, channel)) {
                Detection::Switch(login, channel, false);
                return Outcome::Talk;
            }
            if (busy) return Outcome::Busy;
            return Detection::Switch(login, channel, true) ? Outcome::Talk : Outcome::Failed;
        },
        [this, channel, name = QString::fromStdString(camera->GetElementName())](Outcome outcome) {
            const VexaPlayWindow::UserMessages& messages = pane.Messages();
            if (outcome == Outcome::Talk)
                talk.toggle(PaneVoiceTalk::Kind::Device, int(channel));
            else if (outcome == Outcome::Busy)
                messages.noteFailureEvent(messages.text("TheDeviceIsUnderTwo-wayAudio"));
            else
                messages.error(name, "FailedToEnableVoiceTalk");
        });
}

void TalkFeature::started(vexacore::ICamera& camera)
{
    talk.setCamera(&camera, pane.GetLiveViewController()->GetRuvexSession());
    menuOpens(camera);
}

void TalkFeature::stopping()
{
    // A result that still arrived after this would toggle a talk for a stream that has ended.
    tasks.forget();
    talk.setCamera(nullptr);
    // The end of the talk is told of a camera that the pane no longer shows.
    for (const TalkEntry& entry : talkEntries) show(entry.kind, false);
}

void TalkFeature::menuOpens(vexacore::ICamera& camera)
{
    // Some devices tell of a number that stands for something else.
    const int channels = camera.GetDeviceData().iAudioChannelCount;
    // A count of 100 is passed on unchanged, while 101 becomes 2.
    pane.GetMenu()->SetAudioChannelCount(channels > 100 ? 2 : channels);
}
