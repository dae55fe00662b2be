/*
 * Passes the preview library's events on to the controller and holds the steps for answering them:
 * loading the camera's records, setting the menu, reporting a fault, trying another stream. Events
 * enter on the library's thread, go through the fault filter and leave as a signal. loadCameraData
 * fills the channel and device records that streamFor reads, so a stream number is only right for
 * the camera loaded last.
 */
#include "LiveViewControllerParts.h"

#include "LiveViewControllerPlugin.h"

using VexaPlayWindow::ShownElement;

namespace
{

/** The device can't send the stream that was asked for, but may send another one. */
bool asksForOtherStream(const VexaPlayWindow::CLiveViewEvent& event)
{
    const Keel::Error::ErrorCode error{event.GetErrorModule(), event.GetErrorCode()};
    return error == Keel::Error::ErrorCode{50, 23} || error == Keel::Error::ErrorCode{72, 0x100103};
}

} // namespace

// Registers as observer in the body, when every member exists: from then on an event may come in
// on another thread, and UpdatePreviewState uses media and faults.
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

void CLiveViewController::Parts::UpdatePreviewState(const Param& param)
{
    // media gets the event before the filter judges it, so it also sees those that never reach the
    // signal.
    media.notice(param);
    const auto verdict = faults.check(param.eventType, {param.errorModule, param.errorCode});
    if (!verdict.pass) return;
    CLiveViewEvent event(param);
    event.afterException = verdict.afterFault;
    emit owner.SignalUpdateLiveViewState(event);
}

vexacore::ICamera* CLiveViewController::Parts::findCamera(const std::string& id) const
{
    // An element of another kind becomes null here, just like an unknown id or an absent plug-in,
    // so callers have one case to check.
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
    // Has to come before the cloud numbering: on the Zero channel of a cloud device a wanted 2
    // becomes 0 here and then 12 below. Numbers without a case, such as -1, pass unchanged.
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
    // With a fallback of 1 on an ordinary channel of a cloud camera, a failed stream 1 or 10 ends
    // the attempt here, since streamFor(1) is 10.
    if (failed == next || failed == streamFor(next)) return;
    // Saved even where no restart follows: without the automatic change, a fallback above 10 is
    // stored but not started.
    camera.SaveStreamType(next);
    if (hasFallback && setting.bAutoChangeStreamType)
        owner.StartPreview(id, vexacore::Stream::ChosenByPreview);
    else if (next >= 0 && next <= 10)
        owner.StartPreview(id, next);
}

void CLiveViewController::Parts::reconnected(const CLiveViewEvent& event, vexacore::ICamera* camera)
{
    // Cleared before the null check, so that the flag falls even when the camera is gone.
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
    // MenuCamera keeps references, so this local has to live until running() returns.
    const vexacore::StreamSetting stream = camera->GetStreamSetting();
    menu.running(VexaPlayWindow::MenuCamera{channel, device, stream, camera->GetAbility()}, sound, recording);
}
