#include "LiveViewControllerParts.h"

#include "CameraDevice.h"
#include "LiveViewControllerPlugin.h"
#include "playwindow/logical/PublicSignalManager.h"

#include <QtConcurrent>
#include <Salvik/VideoSurface.h>

#include <algorithm>

using VexaPlayWindow::CPublicSignalManager;
using VexaPlayWindow::Operation;
using VexaPlayWindow::ShownElement;

namespace
{

constexpr Keel::Error::ErrorCode noSuchCamera{2, 202};

/** The device can't send the stream that was asked for, but may send another one. */
bool asksForOtherStream(const VexaPlayWindow::CLiveViewEvent& event)
{
    const Keel::Error::ErrorCode error{event.GetErrorModule(), event.GetErrorCode()};
    return error == Keel::Error::ErrorCode{50, 23} || error == Keel::Error::ErrorCode{72, 0x100103};
}

} // namespace

CLiveViewController::Parts::Parts(CLiveViewController& owner, QObject* window, QWidget* videoSurface,
                                  CLiveViewMenuMgr* menuManager, CLiveViewControllerPlugin* plugin)
    : owner(owner),
      window(qobject_cast<QWidget*>(window)),
      videoSurface(videoSurface),
      plugin(plugin),
      media(preview, this->window, "CLiveViewController"),
      menu(menuManager)
{
    preview.RegisterObserver(this);
    menu.idle();
}

CLiveViewController::Parts::~Parts() { preview.AsyncUnregisterObserver(this); }

CLiveViewController::CLiveViewController(QObject* window, QWidget* videoSurface,
                                         CLiveViewMenuMgr* menuManager, CLiveViewControllerPlugin* plugin)
    : QObject(window), parts(std::make_unique<Parts>(*this, window, videoSurface, menuManager, plugin))
{
    qRegisterMetaType<CycleState>("CLiveViewController::CycleState");
    connect(this, &CLiveViewController::SignalUpdateLiveViewState, this,
            &CLiveViewController::OnUpdateLiveViewState);
    connect(&parts->cycle, &VexaPlayWindow::CPreviewCycleWrapper::aboutToTurn, this,
            [this](const std::vector<vexacore::ICamera*>& next) {
                // Its stream goes on when its own turn follows.
                const bool stays = std::ranges::count(next, GetPreviewCamera()) == std::ssize(next);
                if (!stays) leaveCamera();
            });
    connect(&parts->cycle, &VexaPlayWindow::CPreviewCycleWrapper::turned, this, [this] {
        if (const vexacore::ICamera* camera = GetPreviewCamera()) parts->loadCameraData(*camera);
        showCamera();
    });
    connect(&parts->media.saved, &VexaPlayWindow::SavedMedia::recordingAdded, this,
            &CLiveViewController::SignalRecordFinishFileState);
    if (menuManager)
        connect(menuManager, &CLiveViewMenuMgr::menuCreated, this, [this] { parts->menu.idle(); });
    if (auto* hub = CPublicSignalManager::Existing())
        connect(hub, &CPublicSignalManager::SignalCustomPlayWindowToolBarChanged, this,
                &CLiveViewController::SignalCustomPlayWindowToolBarChanged);
}

CLiveViewController::~CLiveViewController()
{
    // The pane is going: nothing below may touch its menu or open a window over it.
    parts->menu = VexaPlayWindow::LiveViewMenuState(nullptr);
    parts->window = nullptr;
    StopPreview();
    parts->media.close();
}

bool CLiveViewController::StartPreview(const std::string& cameraId, int streamType, bool)
{
    if (!parts->plugin) return false;
    vexacore::ICamera* camera = parts->findCamera(cameraId);
    if (!camera) {
        emit SignalShowErrorInfo(noSuchCamera.first, noSuchCamera.second);
        return false;
    }
    StopPreview();
    parts->preview.SetParam(camera);
    parts->loadCameraData(*camera);

    const ShownElement element(*camera);
    if (!parts->preview.StartPreview(Salvik::VideoSurface::handleOf(parts->videoSurface),
                                     parts->streamFor(streamType), 0, false)) {
        parts->media.messages.error(element.displayName(), "LiveViewFailed");
        return false;
    }
    if (camera->GetAbility().bManualThermometry)
        parts->background.addFuture(
            QtConcurrent::run(VexaPlayWindow::CameraDevice::RefreshThermometry(*camera)));
    element.log(Operation::LiveViewStarted);
    showCamera();
    return true;
}

void CLiveViewController::leaveCamera()
{
    if (std::exchange(parts->told, false)) emit cameraLeaving();
    parts->menu.stopped();
    parts->media.stop();
    parts->reconnecting = false;
}

void CLiveViewController::showCamera()
{
    vexacore::ICamera* camera = GetPreviewCamera();
    if (!camera || std::exchange(parts->told, true)) return;
    emit cameraShown(*camera);
}

void CLiveViewController::StopPreview()
{
    if (parts->cycle.IsCycle()) return StopCycle();
    if (!parts->preview.IsPreview()) return;
    leaveCamera();
    vexacore::ICamera* camera = parts->preview.GetPreviewCamera();
    parts->preview.StopPreview();
    parts->preview.SetParam(nullptr);
    if (camera) ShownElement(*camera).log(Operation::LiveViewStopped);
    parts->device = {};
    parts->channel = {};
}

void CLiveViewController::Parts::UpdatePreviewState(const Param& param)
{
    media.notice(param);
    const auto verdict = faults.check(param.eventType, {param.errorModule, param.errorCode});
    if (!verdict.pass) return;
    CLiveViewEvent event(param);
    event.afterException = verdict.afterFault;
    emit owner.SignalUpdateLiveViewState(event);
}

void CLiveViewController::OnUpdateLiveViewState(const CLiveViewEvent& event)
{
    if (!parts->plugin) return;
    vexacore::ICamera* camera = parts->findCamera(event.GetCameraId());
    // Otherwise the user stopped the stream or changed the camera while the event was under way.
    const bool isShown = parts->isShown(event.GetCameraId());
    switch (event.GetState()) {
    case CLiveViewEvent::Started:
        parts->reconnecting = false;
        break;
    case CLiveViewEvent::Stopped:
        // The next stream may already be running.
        if (parts->preview.IsPreview()) break;
        parts->reconnecting = false;
        parts->menu.stopped();
        parts->preview.CloseShowRegion();
        break;
    case CLiveViewEvent::RecordStarted:
    case CLiveViewEvent::RecordStopped:
        if (parts->menu.manager() && parts->preview.IsPreview())
            parts->menu.manager()->SetRecordState(parts->preview.IsRecord());
        break;
    case CLiveViewEvent::RecordFileFinished:
        SetRecordFinishFileState(event);
        break;
    case CLiveViewEvent::NoDiskSpace:
        parts->media.messages.noteFailure(parts->media.messages.text("InsufficientHDDSpaceForFiles"));
        break;
    case CLiveViewEvent::Reconnected:
        if (isShown) parts->reconnected(event, camera);
        break;
    case CLiveViewEvent::StreamException:
    case CLiveViewEvent::StreamNotObtained:
        if (!isShown) break;
        parts->reconnecting = true;
        if (camera) {
            parts->reportFault(event, *camera);
            parts->restartAfter(event, *camera);
        }
        emit signalPlaySucceed(false);
        break;
    case CLiveViewEvent::FirstPicture:
        if (!isShown) break;
        parts->reconnecting = false;
        parts->offerMenu(camera);
        emit signalPlaySucceed(true);
        break;
    case CLiveViewEvent::SoundOpened:
    case CLiveViewEvent::SoundClosed:
        if (parts->menu.manager())
            parts->menu.manager()->SetSoundState(event.GetState() == CLiveViewEvent::SoundOpened);
        break;
    default:
        break;
    }
}

void CLiveViewController::SetRecordFinishFileState(const CLiveViewEvent& event)
{
    const vexacore::ICamera* camera = parts->findCamera(event.GetCameraId());
    parts->media.finish(camera ? std::optional(ShownElement(*camera)) : std::nullopt, event.GetCameraId(),
                        event.GetFilePath());
}

vexacore::ICamera* CLiveViewController::Parts::findCamera(const std::string& id) const
{
    return plugin ? dynamic_cast<vexacore::ICamera*>(plugin->FindElement(id)) : nullptr;
}

bool CLiveViewController::Parts::isShown(const std::string& cameraId) const
{
    const vexacore::ICamera* camera = preview.IsPreview() ? preview.GetPreviewCamera() : nullptr;
    return camera && camera->GetElementID() == cameraId;
}

void CLiveViewController::Parts::loadCameraData(const vexacore::ICamera& camera)
{
    device = {};
    channel = {};
    if (!preview.getCameraDeviceData(channel, device)) {
        device = camera.GetDeviceData();
        channel = camera.GetChannelData();
    }
    eagle = device.iDeviceType == vexacore::CameraDeviceData::EagleEye || camera.GetAbility().bEagleEye;
    preview.SetDeviceIsEagle(eagle);
}

int CLiveViewController::Parts::streamFor(int wanted) const
{
    if (channel.iChannelType == vexacore::CameraChannelData::Zero) wanted = 0;
    if (device.iAccessType != vexacore::CameraDeviceData::ConsumerCloud) return wanted;
    switch (wanted) {
    case 0:
        return 12;
    case 1:
        return 10;
    case 2:
        return 11;
    default:
        return wanted;
    }
}

void CLiveViewController::Parts::reportFault(const CLiveViewEvent& event, const vexacore::ICamera& camera)
{
    preview.CloseShowRegion();
    if (menu.manager()) menu.manager()->SetTemperatureInfoState(false);
    emit owner.SignalCloseShow();
    media.showInterrupted(ShownElement(camera), event);
}

void CLiveViewController::Parts::restartAfter(const CLiveViewEvent& event, vexacore::ICamera& camera)
{
    // In a cycle the next camera comes anyway, and a restart would end the cycle.
    if (!asksForOtherStream(event) || cycle.IsCycle()) return;
    const std::string id = camera.GetElementID();
    const vexacore::StreamSetting setting = camera.GetStreamSetting();
    const bool hasFallback = setting.iFallbackStreamType != -1;
    const int next = hasFallback ? setting.iFallbackStreamType : 0;
    // Already tried: the preview library goes on connecting, a restart would only repeat the failure at once.
    // Cloud cameras number a stream in their own way only when it was asked for by its number.
    const int failed = preview.GetLastStreamTypeOfRealStream();
    if (failed == next || failed == streamFor(next)) return;
    camera.SaveStreamType(next);
    if (hasFallback && setting.bAutoChangeStreamType)
        owner.StartPreview(id, automaticStream);
    else if (next >= 0 && next <= 10)
        owner.StartPreview(id, next);
}

void CLiveViewController::Parts::reconnected(const CLiveViewEvent& event, vexacore::ICamera* camera)
{
    reconnecting = false;
    if (!camera) return;
    if (event.afterException) media.showReconnected(ShownElement(*camera));
    camera->SetReconnectStreamType(camera->GetStreamSetting().iStreamType);
}

void CLiveViewController::Parts::offerMenu(vexacore::ICamera* camera)
{
    if (!menu.manager()) return;
    const bool sound = preview.IsOpenSound();
    const bool recording = preview.IsPreview() && preview.IsRecord();
    if (!camera) {
        menu.running({}, sound, recording);
        return;
    }
    loadCameraData(*camera);
    const vexacore::StreamSetting stream = camera->GetStreamSetting();
    menu.running(VexaPlayWindow::MenuCamera{channel, device, stream, camera->GetAbility()}, sound, recording);
}
