#include "CameraSettingsFeature.h"

#include "playwindow/menus/StreamTypes.h"
#include "playwindow/ui/LiveView/LivePane.h"

#include <Vexacore/Camera.h>

namespace
{

/** What the client calls a camera among its items. */
constexpr int cameraItem = 2;

using Type = CLiveViewMenuMgr::LiveViewActionType;

/** What the owner does when the user chooses the entry. */
constexpr struct
{
    Type entry;
    void (LivePane::*request)(const std::string& cameraId);
} requests[] = {
    {Type::CameraStatus, &LivePane::SignalShowStreamState},
    {Type::RemoteConfig, &LivePane::SignalShowStreamConfig},
    {Type::AnalysisConfig, &LivePane::SignalShowStreamVCAConfig},
    {Type::SyncTime, &LivePane::signalCheckTime},
    {Type::BasicRemoteConfig, &LivePane::SignalProxyWebConfig},
    {Type::AdvancedRemoteConfig, &LivePane::SignalMoreRemConfig},
};

} // namespace

CameraSettingsFeature::CameraSettingsFeature(LivePane& pane) : pane(pane)
{
    connect(pane.GetMenu(), &CLiveViewMenuMgr::siganlStreamTyperActionTriggered, this,
            &CameraSettingsFeature::chooseStream);
}

std::vector<PaneAction> CameraSettingsFeature::actions()
{
    std::vector<PaneAction> actions{{Type::StreamType}};
    for (const auto& [entry, request] : requests)
        actions.push_back({entry, [this, request = request](auto&) {
                               if (const vexacore::ICamera* camera = pane.GetPreviewCamera())
                                   emit(pane.*request)(camera->GetElementID());
                           }});
    return actions;
}

void CameraSettingsFeature::menuOpens(vexacore::ICamera&)
{
    pane.GetMenu()->UpdateStreamTypeChecked();
    for (const auto& [entry, request] : requests)
        if (!pane.HasReceiver(QMetaMethod::fromSignal(request)))
            pane.GetMenu()->SetActionVisible(entry, false);
}

/** The running stream goes on until somebody starts it anew. */
void CameraSettingsFeature::chooseStream(int menuItem)
{
    vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (!camera) return;
    const StreamType* type = StreamType::ofMenuItem(menuItem);
    const bool automatic =
        menuItem == StreamType::automaticItem && !camera->GetStreamSetting().bAutoChangeStreamType;
    const bool saved = camera->SetAutoChangeStreamType(automatic) &&
                       (automatic || camera->SetStreamType(type ? type->stream : vexacore::Stream::Main));
    pane.GetMenu()->UpdateStreamTypeChecked();
    if (!saved) return;
    if (pane.HasReceiver(QMetaMethod::fromSignal(&LivePane::signalStreamChangedLiveView)))
        emit pane.signalStreamChangedLiveView(camera->GetElementID(), cameraItem);
    else
        pane.Messages().note(pane.Messages().text("SavingCompleted;GetTheStreamAgainToTakeEffect"));
}
