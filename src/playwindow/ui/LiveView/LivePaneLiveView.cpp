/*
 * Starts and stops the camera's live view through the controller and turns the events of its
 * stream into what the pane shows: title, tip, play button, key page and state strip. An event
 * passes OnUpdateLiveViewState, which drops outdated ones, then HandleCameraEvent for what
 * concerns the camera, then HandleStreamEvent for what any content's stream may report. Whether
 * the surface is live decides if a recording shows as running, so it is set before the strip is
 * updated. Questions that take time run as tasks, and their answers count only if the pane still
 * shows the camera they were asked about.
 */
#include "LivePane.h"

#include "Features/InstantPlaybackFeature.h"
#include "LiveViewWndTitle.h"
#include "StreamKeyConfigWindow.h"
#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/controller/LiveView/LiveViewControllerPlugin.h"
#include "playwindow/controller/LiveView/PreviewCycleWrapper.h"
#include "playwindow/controller/LiveView/StreamKeyCheck.h"
#include "playwindow/ui/LiveView/StateStrip/LiveViewEventTip.h"
#include "playwindow/ui/LiveView/StateStrip/StreamPlayStateBar.h"

#include <Halvine/ErrorInfoMgr.h>
#include <Halvine/InformationMgr.h>
#include <Keel/Error.h>
#include <Salvik/PreviewICamera.h>
#include <Salvik/VideoSurface.h>
#include <Tessly/Requests.h>
#include <VexaGUIToolkit/Singleton.h>
#include <Vexacore/Camera.h>

#include <QPointer>
#include <QPushButton>

using Event = VexaPlayWindow::CLiveViewEvent;

namespace
{

/** The stream came without the key that decrypts it. */
bool needsStreamKey(const Event& event)
{
    return event.GetErrorModule() == 65 && event.GetErrorCode() == 104;
}

/** The platform has taken the camera's channel away, so waiting for its stream is in vain. */
bool isChannelGone(const std::string& deviceId, const std::string& cameraCode)
{
    constexpr Keel::Error::ErrorCode noChannel{17, 4514};
    protocol::ChannelInfoData channel;
    // The error is read right after the failed request. A failure with another code counts as
    // false, so a platform that can't answer closes no pane.
    return !tsly::CGetChannelInfoComm::request(channel, deviceId, cameraCode) &&
           Keel::Error::GetLastError() == noChannel;
}

Halvine::CInformationMgr& information()
{
    return VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance();
}

QString errorText(const Event& event)
{
    return Halvine::CErrorInfoMgr::GetErrorInfoByCode(event.GetErrorModule(), event.GetErrorCode());
}

QString nameOf(const vexacore::IElement& element) { return QString::fromStdString(element.GetElementName()); }

} // namespace

bool LivePane::IsPreview() const { return controller->Preview()->IsPreview(); }

bool LivePane::IsLiveViewPlaying() const
{
    return IsPreview() && !controller->IsReconnecting() && !controller->CycleWrapper()->IsPause();
}

vexacore::ICamera* LivePane::GetPreviewCamera() const { return controller->GetPreviewCamera(); }

bool LivePane::IsShowing(const std::string& cameraId) const
{
    const vexacore::ICamera* const camera = GetPreviewCamera();
    return camera && camera->GetElementID() == cameraId;
}

bool LivePane::StartLiveView(const std::string& cameraId, int streamType, bool flag)
{
    // Stopping comes before the check of the permission, so a refused start leaves the pane
    // without its former picture, too.
    StopLiveView();

    const QPointer<LivePane> self = this;
    const bool allowed = messages.allows(Halvine::CPermissionManager::LiveView, cameraId);
    // The pane may be gone when the check returns; until this test no member may be touched.
    if (!self) return false;
    if (!allowed) {
        ShowTip(Text("TheUserHasNoPermission"));
        return false;
    }
    return controller->StartPreview(cameraId, streamType, flag);
}

void LivePane::OnCameraLeaving()
{
    // The features hear of the end first, while the menu still holds the camera.
    for (const auto& feature : features) feature->stopping();
    menu->SetCamera(nullptr);
    title->Clear();
    ClearMessages();
    tasks.forget();
}

void LivePane::OnCameraShown(vexacore::ICamera& camera)
{
    UpdateTitle();
    menu->SetCamera(&camera);
    menu->UpdateStreamTypeChecked();
    for (const auto& feature : features) feature->started(camera);
    ShowContent();
}

void LivePane::StopLiveView() { StopAllBut(nullptr); }

void LivePane::StopAllBut(const PaneContent* kept)
{
    ClearMessages();
    // Contents are stopped without asking whether they run, so stop() has to put up with an idle
    // one. With null for the kept one, all of them stop.
    for (const auto& content : contents)
        if (content.get() != kept) content->stop();
    title->Clear();
    title->SetStreamInfoVisible(false);
    UpdateHoverControls();
}

// The page counts as shown from show() to hide(), even while the pane's own window is hidden.
// TypeStreamKey asks isVisible() instead, because the keyboard is of use only to a page on the
// screen.
bool LivePane::IsStreamKeyPageShown() const { return !streamKeyPage->isHidden(); }

void LivePane::TypeStreamKey()
{
    if (streamKeyPage->isVisible()) streamKeyPage->setFocus();
}

void LivePane::ClearMessages()
{
    eventTip->ClearTip();
    playButton->hide();
    streamKeyPage->hide();
    UpdateEmptyHint();
}

void LivePane::RemoveCamera(const std::string& cameraId)
{
    controller->RemoveCamera(cameraId);
    eventTip->ClearTip();
    UpdateEmptyHint();
}

vexacore::IElement* LivePane::FindElement(const std::string& elementId) const
{
    // Callers have to expect null: for an unknown id, and for any id in a pane that was made
    // without a camera plug-in.
    return cameras ? cameras->FindElement(elementId) : nullptr;
}

void LivePane::OnUpdateLiveViewState(const Event& event)
{
    if (!cameras) return;
    auto* camera = dynamic_cast<vexacore::ICamera*>(FindElement(event.GetCameraId()));
    // The cast also gives null for an element that is no camera. What is still reported of a
    // camera that can't be found is treated as the end of its stream, except mere stream
    // information, and isn't passed on to the owner.
    if (!camera) {
        if (event.GetState() != Event::StreamInformation) OnStopped();
        return;
    }
    const QPointer<LivePane> self = this;
    if (!IsOutdated(event)) HandleCameraEvent(event, *camera);
    // An outdated event changes nothing in the pane, but the owner still gets it. Handling an
    // event can end the pane, hence the check.
    if (self) emit SignalUpdateLiveViewState(event);
}

/** Events wait in a queue, so a stream's last ones may arrive when it has stopped or another one runs. */
bool LivePane::IsOutdated(const Event& event) const
{
    switch (event.GetState()) {
    case Event::Stopped:
        return false;
    case Event::RestartRequest:
    case Event::CameraInformationChanged:
        // The host may already have ended the stream that it tells of.
        if (!GetPreviewCamera()) return false;
    }
    // While camera A is shown, a late StreamException of camera B is dropped here. A late Stopped
    // of B is let through above, since OnStopped looks at what runs now.
    return !IsShowing(event.GetCameraId());
}

void LivePane::HandleCameraEvent(const Event& event, vexacore::ICamera& camera)
{
    switch (event.GetState()) {
    case Event::WrongStreamKey:
        return OnWrongStreamKey(camera);
    case Event::StreamKeyRequired:
        return AskForLiveKey(camera);
    case Event::StreamInformation:
        // While something else covers the live picture, the title tells of that, so the live
        // stream's numbers must not overwrite it.
        if (!IsLivePictureShown()) return;
        return ShowStreamInfo(event.GetStreamInfo(), camera);
    case Event::TwoWayAudioError:
        return ShowError("Two-wayAudioError", event);
    case Event::PTZException:
        return ShowError("PTZException", event);
    case Event::PTZControlFailed:
        return ShowError("ControllingPTZFailed", event);
    case Event::RestartRequest:
        if (event.restart) Restart(event.GetCameraId());
        return;
    case Event::CameraInformationChanged:
        return OnCameraInformationChanged(camera);
    }
    if (event.GetState() == Event::StreamNotObtained) CloseWithoutChannel(camera);
    HandleStreamEvent(event, camera);
    // Comes after HandleStreamEvent, where OnInterrupted leaves out its tip for this error, so
    // that the key page takes the tip's place.
    if (needsStreamKey(event)) AskForLiveKey(camera);
}

/** All panes may ask at once, when it is the platform that fails: nobody may wait for it here. */
void LivePane::CloseWithoutChannel(const vexacore::ICamera& camera)
{
    // One question at a time: while a task is under way, a key check included, further
    // StreamNotObtained events start no new one.
    if (tasks.outstanding() > 0) return;
    const std::string code = camera.GetElementCode();
    // The task gets copies of the ids, because the camera may be gone before the platform answers.
    tasks.run([device = camera.GetDeviceID(), code] { return isChannelGone(device, code); },
              [this, code](bool gone) {
                  // The user may have changed cameras meanwhile. If he went from A to B, the
                  // answer about A must not close B.
                  const auto* current = GetPreviewCamera();
                  if (gone && current && current->GetElementCode() == code) OnCloseBtnClicked();
              });
}

/** Where cameras take turns, only this one's turn begins again. */
void LivePane::Restart(const std::string& cameraId)
{
    if (controller->CycleWrapper()->IsCycle())
        controller->RestartCycleCamera(cameraId);
    else
        StartLiveView(cameraId, vexacore::Stream::ChosenByPreview);
}

void LivePane::HandleStreamEvent(const Event& event, const vexacore::IElement& element)
{
    switch (event.GetState()) {
    case Event::Started:
        return OnStarted();
    case Event::Stopped:
        return OnStopped();
    case Event::Reconnected:
    case Event::FirstPicture:
        return OnPictureBack();
    case Event::StreamException:
    case Event::StreamNotObtained:
        return OnInterrupted(event, element);
    case Event::PictureSizeChanged:
        return LayOutVideo();
    case Event::RecordStarted:
    case Event::RecordStopped:
        return UpdateRecordState();
    case Event::SoundOpened:
        return stateBar->ShowState(CStreamPlayStateBar::Sound);
    case Event::SoundClosed:
        return stateBar->HideState(CStreamPlayStateBar::Sound);
    }
}

void LivePane::OnStarted()
{
    // A start brings no picture yet, so the tip stays until OnPictureBack clears it.
    streamKeyPage->hide();
    UpdateHoverControls();
}

void LivePane::OnStopped()
{
    stateBar->HideAll();
    // The next stream may already be running.
    if (IsShowingVideo()) return ShowContent();
    streamKeyPage->hide();
    UpdateHoverControls();
}

void LivePane::OnPictureBack()
{
    // Has to precede UpdateRecordState, which reads this flag to decide whether the recording
    // shows again.
    surface->setLive(true);
    eventTip->ClearTip();
    streamKeyPage->hide();
    LayOutVideo();
    UpdateRecordState();
    UpdateHoverControls();
}

void LivePane::OnPictureGone()
{
    // The last picture would pass for a live one.
    surface->setLive(false);
    UpdateRecordState();
}

/** A recording outlasts an interruption of the stream, but until the picture is back it records nothing. */
void LivePane::UpdateRecordState()
{
    // The live stream's state matters only while its picture is shown. With a replay in front, a
    // broken live stream leaves this true, and the replay's own recording decides; with the live
    // picture in front, the same break hides the sign although the recording goes on.
    const bool comesIn = surface->isLive() || !IsLivePictureShown();
    if (comesIn && Content().isRecording())
        stateBar->ShowState(CStreamPlayStateBar::ScheduleRecord);
    else
        stateBar->HideState(CStreamPlayStateBar::ScheduleRecord);
}

void LivePane::OnInterrupted(const Event& event, const vexacore::IElement& element)
{
    const char* what = event.GetState() == Event::StreamException ? "Reconnecting" : "ConnectingToTheDevice";
    if (event.GetState() == Event::StreamException && event.GetErrorModule() == 4 &&
        event.GetErrorCode() == 1633)
        what = "Vexa-Core_Client.8e2cadb8763f48229e0844fb85515672.msg";
    const QString error = errorText(event);
    emit signalUploadPrevieErrorCode(event.GetErrorModule(), event.GetErrorCode());
    OnPictureGone();
    messages.listEvent(nameOf(element) + " " + Text(what) + " " + error);
    // The break is listed, but the page must stay as it is: were it hidden here, ShowStreamKeyPage
    // would take it for newly opened and emit streamKeyAsked again.
    if (needsStreamKey(event)) return;
    streamKeyPage->hide();
    ShowTip(Text(what) + error);
}

void LivePane::OnWrongStreamKey(vexacore::ICamera& camera)
{
    const std::string key = camera.GetDeviceData().strStreamKey;
    // Without a stored key there is nothing to check, so the user is asked at once.
    if (key.empty()) return RefuseStreamKey(camera);
    tasks.run([login = camera.GetLoginHandle(0), key] { return VexaPlayWindow::CheckStreamKey(login, key); },
              [this, key, id = camera.GetElementID()](VexaPlayWindow::StreamKeyVerdict verdict) {
                  // The stream started before the accepted key was stored, and comes back with it.
                  if (verdict == VexaPlayWindow::StreamKeyVerdict::Accepted) return;
                  vexacore::ICamera* current = GetPreviewCamera();
                  // The verdict is about one key of one camera. If another key has been stored or
                  // another camera shown while the check ran, it no longer applies.
                  const bool isCurrent = current && current->GetElementID() == id &&
                                         current->GetDeviceData().strStreamKey == key;
                  if (isCurrent) RefuseStreamKey(*current);
              });
}

void LivePane::RefuseStreamKey(vexacore::ICamera& camera)
{
    messages.noteFailure(nameOf(camera) + " " + Text("VerificationCodeError"));
    AskForLiveKey(camera);
}

/** A replay would hide the question, and needs the same key. */
void LivePane::AskForLiveKey(vexacore::ICamera& camera)
{
    // Null in a pane that was made without instant playback.
    if (replay) replay->waitForLiveKey();
    OnPictureGone();
    ShowStreamKeyPage(camera);
}

void LivePane::ShowStreamKeyPage(vexacore::ICamera& camera)
{
    eventTip->ClearTip();
    playButton->hide();
    streamKeyPage->SetCloudStream(controller->GetRuvexStreamGUID());
    streamKeyPage->SetCamera(&camera);
    // Read before show(), so that repeated requests while the page is open don't emit
    // streamKeyAsked again. The signal comes last, because TypeStreamKey, which the owner may call
    // in answer, needs a visible page.
    const bool opens = streamKeyPage->isHidden();
    streamKeyPage->show();
    UpdateHoverControls();
    if (opens) emit streamKeyAsked();
}

void LivePane::ShowError(const char* what, const Event& event)
{
    messages.noteFailure(Text(what) + errorText(event));
}

void LivePane::OnCameraInformationChanged(vexacore::ICamera& camera)
{
    // Stopping hides the play button and clears the title, so both are set afterwards. The id is
    // kept for onRuvexContinuePlay, which the user's restart depends on.
    StopLiveView();
    lastCameraId = camera.GetElementID();
    playButton->show();
    title->SetWndName(nameOf(camera));
    UpdateHoverControls();
    const QString ended = Text("Vexa-Core_Client.35af2e5612ca495d85e468991fe1f653.msg").arg(5);
    messages.note(nameOf(camera) + " " + ended);
}

void LivePane::onRuvexContinuePlay()
{
    ClearMessages();
    // The id is empty once the pane was closed with OnCloseBtnClicked; then nothing starts.
    if (!lastCameraId.empty()) StartLiveView(lastCameraId, vexacore::Stream::ChosenByPreview);
}

void LivePane::UpdateTitle()
{
    constexpr int categoryWithoutStreamInfo = 100;
    const auto* camera = GetPreviewCamera();
    if (!camera) return;
    SetTitle(nameOf(*camera), camera->GetDeviceData().iDeviceCategory != categoryWithoutStreamInfo);
}

void LivePane::SetShowTitleStreamInfo(bool show)
{
    showStreamInfo = show;
    // Takes effect at once for a camera in live view. Without one, the flag waits for the next
    // SetTitle.
    UpdateTitle();
}

void LivePane::SetTitle(const QString& name, bool withStreamInfo)
{
    title->SetWndName(name);
    // Both have to agree: the caller, who knows whether the source has such numbers, and the
    // owner's setting.
    title->SetStreamInfoVisible(withStreamInfo && showStreamInfo);
}

void LivePane::ShowStreamInfo(const VexaPlayWindow::StreamInfo& info) { title->SetStreamInfo(info); }

void LivePane::ShowStreamInfo(const VexaPlayWindow::StreamInfo& info, const vexacore::ICamera& camera)
{
    constexpr int subStream = 1;
    const bool throughGateway =
        camera.GetDeviceData().iDeviceTypeCode == vexacore::CameraDeviceData::ReachedThroughGateway;
    // Behind a gateway the title names the sub stream, whichever type was asked for; otherwise it
    // names the type that the controller last really got.
    title->SetStreamInfo(info, throughGateway ? subStream : controller->GetLastStreamTypeOfRealStream());
}

void LivePane::OnUpdateAlarmState(const vexacore::StrGUID& guidAlarmChannel, const std::string&,
                                  vexacore::Alarm::AlarmType enumAlarmType, bool bStart,
                                  const QString& strAlarmName)
{
    // The shared listener learns the new state before the features do, so one that looks there
    // finds it up to date. The alarm isn't compared with the pane's camera here; the features get
    // its channel to judge by.
    VexaPlayWindow::CStreamPlayWindowAlarmListener::Instance().SetAlarmState(guidAlarmChannel, enumAlarmType,
                                                                             bStart, strAlarmName);
    for (const auto& feature : features)
        feature->alarmChanged(guidAlarmChannel, {enumAlarmType, strAlarmName}, bStart);
}

void LivePane::OnCloseBtnClicked()
{
    // Forgetting the camera keeps onRuvexContinuePlay from starting it again. CloseWithoutChannel
    // comes this way as well, so the owner's signal may follow without a click.
    lastCameraId.clear();
    StopLiveView();
    UpdateHoverControls();
    Select();
    emit SignalPlayClosedByBtn();
}

void LivePane::OnShowErrorInfo(int iFirstErrorCode, int iSecondErrorCode)
{
    // For errors that come as bare numbers instead of an event; the owner hears of them through
    // the same signal as in OnInterrupted, module first, then code.
    ShowTip(Halvine::CErrorInfoMgr::GetErrorInfoByCode(iFirstErrorCode, iSecondErrorCode));
    emit signalUploadPrevieErrorCode(iFirstErrorCode, iSecondErrorCode);
}

void LivePane::OnShowErrorString(const QString& strErrorInfo, const QString& strObjectName,
                                 const QString& strUnitInfo)
{
    information().ShowLastErrorInfo(strErrorInfo, strObjectName, strUnitInfo, this);
}
