#include "AnalysisFeature.h"

#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/ui/LiveView/LivePane.h"

#include <Vexacore/Camera.h>

#include <QPointer>

using VexaPlayWindow::CLiveViewEvent;

namespace
{

// By which the preview knows the two displays.
constexpr int shieldedAreas = 1;
constexpr int exhaustGas = 2;

} // namespace

AnalysisFeature::AnalysisFeature(LivePane& pane) : pane(pane)
{
    connect(pane.GetMenu(), &CLiveViewMenuMgr::SignalLiveViewCheckActionTriggered, this,
            &AnalysisFeature::showFire);
    connect(&pane, &LivePane::SignalUpdateLiveViewState, this, [this](const CLiveViewEvent& event) {
        const vexacore::ICamera* camera = this->pane.GetPreviewCamera();
        if (event.GetState() != CLiveViewEvent::FirstPicture || !camera) return;
        hideAll();
        this->pane.GetLiveViewController()->OpenSmartRule(camera->GetLogInfo().iSmartRuleState == 1);
    });
}

std::vector<PaneAction> AnalysisFeature::actions()
{
    using Type = CLiveViewMenuMgr::LiveViewActionType;
    return {
        {Type::AutoTracking, [this](auto&) { toggleTracking(); }},
        {Type::FireSource},
        {Type::ShieldedArea, [this](auto&) { toggleShieldedArea(); }},
        {Type::ExhaustInfo, [this](auto&) { toggleExhaust(); }},
        {Type::SmartRule, [this](auto&) { toggleSmartRule(); }},
        {Type::CancelAlarm, [this](auto&) { pane.GetLiveViewController()->DetectorSilence(); }},
    };
}

void AnalysisFeature::menuOpens(vexacore::ICamera&) { pane.GetMenu()->UpdateSmartRuleText(); }

void AnalysisFeature::toggleTracking()
{
    const QPointer<AnalysisFeature> self = this;
    const int tracking = pane.GetLiveViewController()->TrackEnable();
    constexpr int off = 1, on = 2;
    if (self && (tracking == off || tracking == on)) pane.GetMenu()->SetAutoTrackingState(tracking == off);
}

void AnalysisFeature::toggleShieldedArea()
{
    if (!pane.GetLiveViewController()->SetEnableShowShieldedArea(!shieldedAreaShown, shieldedAreas))
        return showRefusal();
    shieldedAreaShown = !shieldedAreaShown;
    pane.GetMenu()->SetShieldedAreaState(shieldedAreaShown);
}

void AnalysisFeature::toggleExhaust()
{
    if (!pane.GetLiveViewController()->SetEnableShowWasteGasInfo(!exhaustShown, exhaustGas))
        return showRefusal();
    exhaustShown = !exhaustShown;
    pane.GetMenu()->SetExhaustInfoState(exhaustShown);
}

void AnalysisFeature::showFire(CLiveViewMenuMgr::CheckActionType item, bool show)
{
    if (!pane.GetPreviewCamera()) return;
    // The preview takes one bit for each item.
    if (pane.GetLiveViewController()->SetFirePointInfo(1 << (int(item) - 1), show)) return;
    pane.GetMenu()->SetFireCheckActionsChecked(false);
    showRefusal();
}

void AnalysisFeature::toggleSmartRule()
{
    vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (!camera) return;
    const int state = camera->GetLogInfo().iSmartRuleState;
    const bool on = state == 0;
    if (!camera->SetSmartRuleEnabled(on)) return;
    if (state == 0 || state == 1) pane.GetMenu()->SetSmartRuleState(!on);
    pane.GetLiveViewController()->OpenSmartRule(on);
}

/** Each connection begins with the plain picture, as the menu says. */
void AnalysisFeature::hideAll()
{
    CLiveViewController& liveView = *pane.GetLiveViewController();
    if (std::exchange(shieldedAreaShown, false)) liveView.SetEnableShowShieldedArea(false, shieldedAreas);
    if (std::exchange(exhaustShown, false)) liveView.SetEnableShowWasteGasInfo(false, exhaustGas);
    for (const int item : {1, 3, 4}) liveView.SetFirePointInfo(1 << (item - 1), false);
    pane.GetMenu()->SetFireCheckActionsChecked(false);
}

void AnalysisFeature::showRefusal()
{
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (camera) pane.Messages().error(QString::fromStdString(camera->GetElementName()), "OperationFailed");
}
