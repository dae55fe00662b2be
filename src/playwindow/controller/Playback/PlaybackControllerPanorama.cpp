#include "PlaybackController.h"

namespace VexaPlayWindow
{

namespace
{

bool isEagleEyeItself(const vexacore::ICamera* camera)
{
    return camera && camera->GetDeviceData().iDeviceType == vexacore::CameraDeviceData::EagleEye;
}

} // namespace

/** Some players show the view as it was left from the first picture on. */
void CBaseCameraPlaybackController::prepareForward(Davrel::PlaybackParam& param)
{
    param.eagle = IsEagleEyeDevice();
    param.eagleEye = camera() ? camera()->GetEagleEyeParam() : vexacore::EagleEyePlayBackStruct{};
    player.setDeviceIsEagle(isEagleEyeItself(camera()));
    player.SetEagleEyePlayBackParam(param.eagleEye);
    player.SetSelectInfoToDraw(selectInfo.first, selectInfo.second);
}

void CBaseCameraPlaybackController::resumePanorama()
{
    if (IsEagleEyeDevice() && camera() && camera()->GetEagleEyeParam().iOn) SetEagleState(true);
}

bool CBaseCameraPlaybackController::SetEagleState(bool on)
{
    if (!camera() || !IsEagleEyeDevice() || !player.IsPlaybacking()) return false;
    if (!eagleView.Switch(player.GetPort(), *camera(), on)) {
        media.showError(shown, "SwitchingToPanoramicViewFailed");
        return false;
    }
    SetEagleEyePlayBackParam(camera()->GetEagleEyeParam());
    showPanorama(on);
    return true;
}

void CBaseCameraPlaybackController::showPanorama(bool on)
{
    panoramic = on;
    player.RefreshPlay();
    refresh();
    emit SignalEagleStateChanged(on);
}

bool CBaseCameraPlaybackController::MoveEagleView(const Sorvik::EagleEyeTransform& movement)
{
    if (!camera() || !panoramic || !player.IsPlaybacking()) return false;
    if (!eagleView.Move(player.GetPort(), *camera(), movement)) {
        media.showError(shown, "MovingTheViewFailed");
        return false;
    }
    SetEagleEyePlayBackParam(camera()->GetEagleEyeParam());
    player.RefreshPlay();
    return true;
}

bool CBaseCameraPlaybackController::SetEagleEyePlayBackParam(
    const vexacore::ICamera::EagleEyePlayBackStruct& view)
{
    if (!isEagleEyeItself(camera())) return false;
    player.SetEagleEyePlayBackParam(view);
    return true;
}

} // namespace VexaPlayWindow
