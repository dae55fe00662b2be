#include "LiveViewControllerParts.h"

#include "CameraDevice.h"
#include "LiveViewControllerPlugin.h"
#include "StreamKeyCheck.h"
#include "playwindow/controller/AudioDetection/AlarmAudioDection.h"
#include "playwindow/controller/Thermometry/LiveManualThermometryData.h"
#include "playwindow/controller/Thermometry/ThermometricData.h"
#include "playwindow/logical/DeviceTasks.h"
#include "playwindow/logical/PlayWindowContext.h"
#include "playwindow/logical/PublicSignalManager.h"
#include "playwindow/logical/ZeroChannel.h"

#include <Halvine/PermissionManager.h>
#include <JqNetSDK/JqNetSDK.h>
#include <Salvik/VideoSurface.h>

#include <algorithm>

using VexaPlayWindow::CPublicSignalManager;
using VexaPlayWindow::Operation;
using VexaPlayWindow::ShownElement;
namespace CameraDevice = VexaPlayWindow::CameraDevice;

namespace
{

constexpr Keel::Error::ErrorCode noSuchCamera{2, 202};

/** A device that hangs must not keep the pane from closing. */
void orderInBackground(const vexacore::ICamera& camera, std::function<void()> work)
{
    VexaPlayWindow::DeviceTasks().order(CameraDevice::deviceIdOf(camera), std::move(work), [] {});
}

struct ZeroChannelState
{
    bool zoomed = false;
    bool clear = false;
};

bool isZeroChannel(const vexacore::ICamera* camera)
{
    return camera && !camera->GetElementID().empty() &&
           camera->GetChannelData().iChannelType == vexacore::CameraChannelData::Zero;
}

VexaPlayWindow::CZeroChannelImpl zeroChannel(const vexacore::ICamera& camera)
{
    return {camera.GetLoginHandle(0), camera.GetChannelNo()};
}

ZeroChannelState readZeroChannel(const vexacore::ICamera* camera)
{
    ZeroChannelState state;
    float x = 0;
    float y = 0;
    if (isZeroChannel(camera)) zeroChannel(*camera).GetZeroState(x, y, state.zoomed, state.clear);
    return state;
}

void takeThermometry(int, const char* data, int length, void* user)
{
    if (data && user && length > 0) static_cast<CThermometricData*>(user)->UpdateData(data, length);
}

} // namespace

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
                if (!stays) endStream();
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
        orderInBackground(*camera, CameraDevice::RefreshThermometry(*camera));
    element.log(Operation::LiveViewStarted);
    showCamera();
    return true;
}

void CLiveViewController::endStream()
{
    if (std::exchange(parts->told, false)) emit cameraLeaving();
    parts->menu.stopped();
    parts->media.stop();
    parts->preview.StopPreview();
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
    endStream();
    vexacore::ICamera* camera = parts->preview.GetPreviewCamera();
    parts->preview.SetParam(nullptr);
    if (camera) ShownElement(*camera).log(Operation::LiveViewStopped);
    parts->device = {};
    parts->channel = {};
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
                        event.GetFilePath(), {event.GetErrorModule(), event.GetErrorCode()});
}

Salvik::CPreviewICamera* CLiveViewController::Preview() const { return &parts->preview; }

VexaPlayWindow::CPreviewCycleWrapper* CLiveViewController::CycleWrapper() const { return &parts->cycle; }

vexacore::ICamera* CLiveViewController::GetPreviewCamera() const
{
    return parts->preview.IsPreview() ? parts->preview.GetPreviewCamera() : nullptr;
}

bool CLiveViewController::GetCameraData(vexacore::CameraChannelData& channelData,
                                        vexacore::CameraDeviceData& deviceData) const
{
    if (!GetPreviewCamera()) return false;
    channelData = parts->channel;
    deviceData = parts->device;
    return true;
}

bool CLiveViewController::IsReconnecting() const { return parts->reconnecting; }

bool CLiveViewController::IsEagleDevice() const { return parts->eagle; }

// Pictures, recordings and sound

bool CLiveViewController::Capture() { return Capture(GetPreviewCamera()); }

bool CLiveViewController::Capture(vexacore::ICamera* camera)
{
    return camera && parts->media.capture(ShownElement(*camera));
}

bool CLiveViewController::CustomCapture()
{
    const vexacore::ICamera* camera = GetPreviewCamera();
    return camera && parts->media.captureWithName(ShownElement(*camera));
}

bool CLiveViewController::PrintCapture()
{
    const vexacore::ICamera* camera = GetPreviewCamera();
    return camera && parts->media.printCapture(ShownElement(*camera));
}

void CLiveViewController::EmailCapture()
{
    if (const vexacore::ICamera* camera = GetPreviewCamera()) parts->media.mailCapture(ShownElement(*camera));
}

bool CLiveViewController::OpenSound()
{
    using Permissions = Halvine::CPermissionManager;
    const vexacore::ICamera* camera = GetPreviewCamera();
    if (!camera) return false;
    if (parts->preview.IsOpenSound()) return true;
    return Permissions::verityResPermission(Permissions::Camera, Permissions::Sound, camera->GetElementID(),
                                            parts->window) &&
           parts->media.openSound(ShownElement(*camera));
}

bool CLiveViewController::StartRecord()
{
    const vexacore::ICamera* camera = GetPreviewCamera();
    return camera && parts->media.startRecord(ShownElement(*camera));
}

void CLiveViewController::StopRecording()
{
    if (IsRecord()) parts->preview.StopRecord();
}

bool CLiveViewController::ToggleRecording()
{
    if (!IsRecord()) return StartRecord();
    StopRecording();
    return true;
}

bool CLiveViewController::IsRecord() const { return parts->preview.IsRecord(); }

int CLiveViewController::GetRecordType() const
{
    constexpr int recordedHere = 6;
    return IsRecord() ? recordedHere : -1;
}

// The device behind the camera

void CLiveViewController::DetectorSilence()
{
    if (const vexacore::ICamera* camera = GetPreviewCamera())
        orderInBackground(*camera, CameraDevice::SilenceAlarm(*camera));
}

bool CLiveViewController::AudioDetection(bool on, unsigned channel)
{
    const vexacore::ICamera* camera = GetPreviewCamera();
    if (!camera) return false;
    CAlarmAudioDection* detection = CAlarmAudioDection::Instance();
    return on ? detection->StopAudioDection(camera, channel)
              : detection->StartAudioDection(camera, parts->window, channel, true);
}

bool CLiveViewController::IsAudioDetection() const
{
    return CAlarmAudioDection::Instance()->IsAudioDetection(GetPreviewCamera());
}

bool CLiveViewController::StartManualThermometry(CLiveManualThermometryData* data)
{
    vexacore::ICamera* camera = GetPreviewCamera();
    if (!data || !camera) return false;
    data->StartCallBack(camera);
    return true;
}

bool CLiveViewController::StopManualThermometry(CLiveManualThermometryData* data)
{
    if (!data) return false;
    const bool stopped = data->StopCallBack();
    data->ClearResults();
    return stopped;
}

bool CLiveViewController::IsSupportManualThermometry() const
{
    const vexacore::ICamera* camera = GetPreviewCamera();
    return camera && camera->GetAbility().bManualThermometry;
}

bool CLiveViewController::IsSupportAlarmCancel() const
{
    const vexacore::ICamera* camera = GetPreviewCamera();
    return camera && camera->GetAbility().bAlarmCancel;
}

bool CLiveViewController::IsStreamKeyRejected(vexacore::ICamera* camera)
{
    return camera &&
           VexaPlayWindow::CheckStreamKey(camera->GetLoginHandle(0), camera->GetDeviceData().strStreamKey) ==
               VexaPlayWindow::StreamKeyVerdict::Rejected;
}

bool CLiveViewController::IsZeroChannelZoomIn() const { return readZeroChannel(GetPreviewCamera()).zoomed; }

bool CLiveViewController::IsZeroChannelStatusClear() const
{
    return readZeroChannel(GetPreviewCamera()).clear;
}

bool CLiveViewController::ScaleZeroChannel(float x, float y, bool zoom)
{
    const vexacore::ICamera* camera = GetPreviewCamera();
    if (!isZeroChannel(camera)) return false;
    int module = 0;
    int code = 0;
    if (zeroChannel(*camera).SetZeroState(x, y, zoom, module, code)) return true;
    parts->media.messages.error(ShownElement(*camera).displayName(), "ScalingFailed", {module, code});
    return false;
}

// Several cameras in turn

bool CLiveViewController::StartCycle(const std::vector<std::string>& cameraIds,
                                     const std::vector<int>& streamTypes, unsigned interval)
{
    if (!parts->plugin || !parts->videoSurface || interval == 0 || cameraIds.size() != streamTypes.size())
        return false;
    StopPreview();
    std::vector<vexacore::ICamera*> cameras;
    for (const std::string& id : cameraIds) cameras.push_back(parts->findCamera(id));
    if (!parts->cycle.start(Salvik::VideoSurface::handleOf(parts->videoSurface), cameras, streamTypes,
                            interval))
        return false;
    emit SignalUpdateCycleState(CycleStarted);
    return true;
}

void CLiveViewController::StopCycle()
{
    if (!parts->cycle.IsCycle()) return;
    endStream();
    parts->cycle.stop();
    emit SignalUpdateCycleState(CycleStopped);
}

bool CLiveViewController::PauseCycle()
{
    if (!parts->cycle.togglePause()) return false;
    emit SignalUpdateCycleState(parts->cycle.IsPause() ? CyclePaused : CycleStarted);
    return true;
}

void CLiveViewController::InsertCycleCamera(const std::string& cameraId, unsigned position)
{
    vexacore::ICamera* camera = parts->findCamera(cameraId);
    if (parts->cycle.IsCycle() && camera) parts->cycle.InsertCamera(camera, position);
}

void CLiveViewController::PreviewCycleCamera(const std::string& cameraId, int streamType)
{
    vexacore::ICamera* camera = parts->findCamera(cameraId);
    if (parts->cycle.IsCycle() && camera && parts->videoSurface)
        parts->cycle.TemporaryPreview(camera, Salvik::VideoSurface::handleOf(parts->videoSurface),
                                      streamType);
}

void CLiveViewController::RestartCycleCamera(const std::string& cameraId)
{
    endStream();
    PreviewCycleCamera(cameraId, vexacore::Stream::ChosenByPreview);
}

vexacore::ICamera* CLiveViewController::GetCurrentCycleCamera() const { return parts->cycle.current(); }

void CLiveViewController::RemoveCamera(const std::string& cameraId)
{
    if (cameraId.empty()) return;
    if (parts->isShown(cameraId)) {
        endStream();
        parts->preview.SetParam(nullptr);
    }
    if (parts->cycle.IsCycle() && !parts->cycle.remove(cameraId)) StopCycle();
}

// How the picture is shown

bool CLiveViewController::SetDisplayRegion(float left, float top, float right, float bottom)
{
    return parts->preview.SetDisplayRegion(left, top, right, bottom);
}

bool CLiveViewController::SetRegion(const QVector<Sorvik::Sharp>& shapes)
{
    return parts->preview.SetRegion({shapes.begin(), shapes.end()}, 0);
}

void CLiveViewController::OnDrawDigitalZoom(const QVector<Sorvik::Sharp>& vsSharp) { SetRegion(vsSharp); }

void CLiveViewController::ClearAllBuffer() { parts->preview.ClearAllBuffer(); }

void CLiveViewController::RefreshPlay() { parts->preview.RefreshPlay(); }

bool CLiveViewController::RegisterDrawFun(DrawFun function, void* user)
{
    return GetPreviewCamera() && parts->preview.RegisterDrawFun(function, user);
}

bool CLiveViewController::RegisterThermometricDataFun(CThermometricData* data)
{
    return parts->preview.RegisterThermometricDataFun(parts->preview.GetPlayPort(), takeThermometry, data);
}

void CLiveViewController::UnregisterThermometricDataFun()
{
    parts->preview.RegisterThermometricDataFun(parts->preview.GetPlayPort(), nullptr, nullptr);
}

bool CLiveViewController::SetEnableShowShieldedArea(bool show, int kind)
{
    return parts->preview.SetEnableShowShieldedArea(show, kind);
}

bool CLiveViewController::SetEnableShowWasteGasInfo(bool show, int kind)
{
    return parts->preview.SetEnableShowWasteGasInfo(show, kind);
}

bool CLiveViewController::SetFirePointInfo(int kind, bool show)
{
    return parts->preview.SetFirePointInfo(kind, show);
}

bool CLiveViewController::OpenSmartRule(bool open) { return parts->preview.OpenSmartRule(open); }

bool CLiveViewController::GetTemperatureData(Sorvik::TemperatureData& data, int width, int height, float x,
                                             float y)
{
    return parts->preview.GetTemperatureData(data, width, height, x, y);
}

void CLiveViewController::SetStreamType(int type, bool flag)
{
    if (parts->cycle.IsCycle())
        parts->cycle.SetStreamTypes({type});
    else
        parts->preview.SetStreamType(type, flag);
}

std::string CLiveViewController::GetRuvexSession() const { return parts->preview.GetRuvexSession(); }

std::string CLiveViewController::GetRuvexStreamGUID() const { return parts->preview.GetRuvexStreamGUID(); }

int CLiveViewController::GetLastStreamTypeOfRealStream() const
{
    return parts->preview.GetLastStreamTypeOfRealStream();
}

vexacore::IToolbarConfig* CLiveViewController::GetToolbarConfig() const
{
    return VexaPlayWindow::CPlayWindowContext::Instance().GetToolbarConfig();
}
