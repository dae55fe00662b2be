#include "AnalysisFeature.h"

#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/ui/LiveView/LivePane.h"

#include <VexaGUIToolkit/Dialog.h>
#include <Vexacore/Camera.h>

#include <QMenu>
#include <QPointer>

using VexaPlayWindow::CLiveViewEvent;
using VexaPlayWindow::ShownElement;
namespace CameraDevice = VexaPlayWindow::CameraDevice;
using Type = CLiveViewMenuMgr::LiveViewActionType;

namespace
{

// By which the preview knows the two displays.
constexpr int shieldedAreas = 1;
constexpr int exhaustGas = 2;

/** The preview takes one bit for each entry of the menu. */
int fireBit(int item) { return 1 << (item - 1); }

} // namespace

AnalysisFeature::AnalysisFeature(LivePane& pane) : pane(pane)
{
    connect(pane.GetMenu(), &CLiveViewMenuMgr::SignalLiveViewCheckActionTriggered, this,
            &AnalysisFeature::showFire);
    connect(pane.GetMenu(), &CLiveViewMenuMgr::SignalMenuShow, this, &AnalysisFeature::askForTracking);
    connect(&pane, &LivePane::SignalUpdateLiveViewState, this, [this](const CLiveViewEvent& event) {
        const vexacore::ICamera* camera = this->pane.GetPreviewCamera();
        if (!camera || camera->GetElementID() != event.GetCameraId()) return;
        const int state = event.GetState();
        if (state == CLiveViewEvent::Started || state == CLiveViewEvent::StreamException) hideAreas();
        if (state != CLiveViewEvent::FirstPicture) return;
        beginPicture(*camera);
        offerTracking(*camera);
    });
}

std::vector<PaneAction> AnalysisFeature::actions()
{
    return {
        {Type::AutoTracking, [this](auto&) { toggleTracking(); }},
        {Type::FireSource},
        {Type::ShieldedArea, [this](auto&) { toggleShieldedArea(); }},
        {Type::ExhaustInfo, [this](auto&) { toggleExhaust(); }},
        {Type::SmartRule, [this](auto&) { toggleSmartRule(); }},
        {Type::CancelAlarm, [this](auto&) { pane.GetLiveViewController()->DetectorSilence(); }},
    };
}

void AnalysisFeature::started(vexacore::ICamera& camera)
{
    // Not offered before the camera's device has said that it can.
    pane.GetMenu()->SetActionVisible(Type::AutoTracking, false);
    // Nobody should have to ask for a fire.
    pane.GetMenu()->SetFireCheckActionsChecked(true);
    menuOpens(camera);
}

void AnalysisFeature::stopping()
{
    tasks.forget();
    stateQuestions.forget();
}

void AnalysisFeature::menuOpens(vexacore::ICamera&)
{
    // It may store the client's default with the camera, which a pane that doesn't show the rules leaves alone.
    if (pane.GetMenu()->GetAction(Type::SmartRule)) pane.GetMenu()->UpdateSmartRuleText();
}

void AnalysisFeature::offerTracking(const vexacore::ICamera& camera)
{
    tasks.ask(CameraDevice::deviceIdOf(camera), CameraDevice::CanTrack(camera), [this](bool able) {
        pane.GetMenu()->SetActionVisible(Type::AutoTracking, able);
        if (able) askForTracking();
    });
}

/** The menu may already be open: it then shows the last known state until the device answers. */
void AnalysisFeature::askForTracking()
{
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (!camera) return;
    stateQuestions.ask(
        CameraDevice::deviceIdOf(*camera),
        [channel = Channel(*camera)] { return CameraDevice::isTracking(channel); },
        [this](std::optional<bool> tracking) {
            if (tracking) pane.GetMenu()->SetAutoTrackingState(!*tracking);
        });
}

void AnalysisFeature::toggleTracking()
{
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (camera) orderTracking(*camera, CameraDevice::toggleTracking);
}

void AnalysisFeature::orderTracking(const vexacore::ICamera& camera, Tracking (*order)(const Channel&))
{
    const Channel channel(camera);
    orders.order(
        CameraDevice::deviceIdOf(camera), [=] { return order(channel); },
        [this, element = ShownElement(camera)](Tracking now) { showTracking(element, now); });
}

void AnalysisFeature::showTracking(const ShownElement& camera, Tracking now)
{
    const bool isShown = pane.IsShowing(camera.id);
    if (now == Tracking::ZoomedTooFar && isShown)
        askToTrackFromAfar();
    else if (now == Tracking::Failed || now == Tracking::ZoomedTooFar)
        pane.Messages().error(camera.displayName(), "OperationFailed");
    else if (isShown) {
        // An answer that is still on its way may tell the state before the order.
        stateQuestions.forget();
        pane.GetMenu()->SetAutoTrackingState(now == Tracking::Off);
    }
}

/** The camera must show more of the scene before it can follow anything in it. */
void AnalysisFeature::askToTrackFromAfar()
{
    const VexaPlayWindow::UserMessages& messages = pane.Messages();
    const QPointer<AnalysisFeature> self = this;
    const vexacore::ICamera* const camera = pane.GetPreviewCamera();
    const bool confirmed =
        VexaGUIToolkit::CWarningDlg::CheckMessageInfo(
            messages.text("Information"), messages.text("TheCurrentMultiplierqbFOgRhi"), &pane) == 1;
    // The pane may be gone or show another camera when the user has answered.
    if (!confirmed || !self || pane.GetPreviewCamera() != camera) return;
    orderTracking(*camera, [](const Channel& channel) {
        const bool on = CameraDevice::allowFullZoom(channel) && CameraDevice::setTracking(channel, true);
        return on ? Tracking::On : Tracking::Failed;
    });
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
    if (pane.GetLiveViewController()->SetFirePointInfo(fireBit(int(item)), show)) return;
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

/** The menu offers them anew when the stream is back. */
void AnalysisFeature::hideAreas()
{
    CLiveViewController& liveView = *pane.GetLiveViewController();
    if (std::exchange(shieldedAreaShown, false)) liveView.SetEnableShowShieldedArea(false, shieldedAreas);
    if (std::exchange(exhaustShown, false)) liveView.SetEnableShowWasteGasInfo(false, exhaustGas);
}

/** What the user does with the fires holds until he opens the camera anew. */
void AnalysisFeature::beginPicture(const vexacore::ICamera& camera)
{
    CLiveViewController& liveView = *pane.GetLiveViewController();
    if (const QAction* fires = pane.GetMenu()->GetAction(Type::FireSource))
        for (QAction* item : fires->menu()->actions())
            if (!liveView.SetFirePointInfo(fireBit(MenuEntries::numberOf(item)), item->isChecked()))
                item->setChecked(false);
    if (!pane.GetMenu()->GetAction(Type::SmartRule)) return;
    const bool rulesShown = camera.GetLogInfo().iSmartRuleState == 1;
    pane.GetMenu()->SetSmartRuleState(!rulesShown);
    liveView.OpenSmartRule(rulesShown);
}

void AnalysisFeature::showRefusal()
{
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (camera) pane.Messages().error(QString::fromStdString(camera->GetElementName()), "OperationFailed");
}
