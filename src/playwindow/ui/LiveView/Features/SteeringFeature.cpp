/*
 * Turns mouse, wheel, joystick and menu input on a pane into commands for its camera. The
 * on-screen modes read the mouse and emit requests, which connectRequests() passes to the PTZ
 * panel or, for digital zoom, to the live view controller. Whatever starts a movement asks
 * usablePanel() for a panel that shows this camera and for the user's right; a stop can fall back
 * on boundPanel(), which needs no right. Wheel zoom and joystick are ended before the panel
 * changes or the live view stops, while their stop still finds its panel.
 */
#include "SteeringFeature.h"

#include "playwindow/controller/LiveView/CameraDevice.h"
#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/controller/PTZ/PTZCfgManager.h"
#include "playwindow/logical/PlayWindowContext.h"
#include "playwindow/ui/LiveView/LivePane.h"
#include "playwindow/ui/PTZ/PTZControlWnd.h"

#include <Keel/Log.h>
#include <Salvik/Salvik.h>
#include <Salvik/VideoSurface.h>
#include <Vexacore/Camera.h>
#include <Vexacore/LocalData.h>

using Modes = COnScreenPtzController;
using VexaPlayWindow::CLiveViewEvent;

// The connections to lambdas have modes as their context. It is a member, so they end with it and
// no handler is called on a destroyed feature.
SteeringFeature::SteeringFeature(LivePane& pane) : pane(pane), modes(&pane, pane.GetSurface(), pane.GetMenu())
{
    connectRequests();
    wheelPause.setSingleShot(true);
    QObject::connect(&wheelPause, &QTimer::timeout, &modes, [this] { endWheelZoom(); });
    QObject::connect(pane.GetMenu(), &CLiveViewMenuMgr::SignalBallLinkActionTriggered, &modes,
                     [this](auto way) { linkCameras(way); });
    // Keeps the menu's entry in step however the mode came about, for instance when menuOpens()
    // enters it after asking the device.
    QObject::connect(&modes, &Modes::ModeChanged, &modes, [menu = pane.GetMenu()](Modes::Mode mode) {
        using Way = CLiveViewMenuMgr::BallLinkActionType;
        menu->SetBallLinkMode(int(mode == Modes::BallLinkage ? Way::Manual : Way::Close));
    });
    // Nobody steers by a picture that has stopped.
    QObject::connect(&pane, &LivePane::SignalUpdateLiveViewState, &modes,
                     [this](const CLiveViewEvent& event) {
                         if (event.GetState() == CLiveViewEvent::StreamException ||
                             event.GetState() == CLiveViewEvent::StreamNotObtained)
                             modes.LetGo();
                         // A stop that couldn't be sent while the connection was down is made up
                         // for as soon as the stream is back.
                         if (event.GetState() == CLiveViewEvent::Reconnected ||
                             event.GetState() == CLiveViewEvent::FirstPicture)
                             sendMissedStops();
                     });
    QObject::connect(&pane, &LivePane::SignalPlayTypeChanged, &modes, [this](bool playback) {
        if (playback) modes.LetGo();
    });
}

// The handlers look for the panel when a request comes, not when they are connected, so a later
// change of panel needs no new connections.
void SteeringFeature::connectRequests()
{
    QObject::connect(&modes, &Modes::SignalOnScreenPtzCtrl, &modes,
                     [this](PtzControlType command, bool stop) { steer(command, stop); });
    CLiveViewController* const liveView = pane.GetLiveViewController();
    // Digital zoom changes only what is displayed, so it needs neither a panel nor the right to
    // steer.
    QObject::connect(&modes, &Modes::SignalEZoomCtrl, liveView, &CLiveViewController::SetDisplayRegion);
    QObject::connect(&modes, &Modes::SignalDrawDigitalZoom, liveView,
                     &CLiveViewController::OnDrawDigitalZoom);
    QObject::connect(&modes, &Modes::Signal3DPosition, &modes,
                     [this](int left, int top, int right, int bottom) {
                         if (auto* bound = usablePanel())
                             bound->Dispatch().SelZoomIn(left, top, right, bottom);
                     });
    QObject::connect(&modes, &Modes::SignalRegionalExposurePosition, &modes,
                     [this](int left, int top, int right, int bottom) {
                         if (auto* bound = usablePanel())
                             bound->Control().RegionalExposure(left, top, right, bottom);
                     });
    QObject::connect(&modes, &Modes::SignalRegionalFocusPosition, &modes,
                     [this](int left, int top, int right, int bottom) {
                         if (auto* bound = usablePanel())
                             bound->Control().RegionalFocus(left, top, right, bottom);
                     });
    QObject::connect(&modes, &Modes::SignalManualTrack, &modes,
                     [this](float left, float top, float right, float bottom) {
                         if (auto* bound = usablePanel())
                             bound->Control().ManualTrack(left, top, right, bottom, 0);
                     });
    // Uses the same call as manual tracking above; only the last argument differs, 1 here and 0
    // there.
    QObject::connect(&modes, &Modes::SignalBallLinkage, &modes,
                     [this](float left, float top, float right, float bottom) {
                         if (auto* bound = usablePanel())
                             bound->Control().ManualTrack(left, top, right, bottom, 1);
                     });
    QObject::connect(&modes, &Modes::signalManualPersonTrack, &modes,
                     [this](float startX, float startY, float endX, float endY) {
                         followPerson(startX, startY, endX, endY);
                     });
    QObject::connect(&modes, &Modes::SignalLinkageStatus, &modes, [this](bool on) {
        if (auto* bound = usablePanel(Halvine::Silent)) bound->SetLinkageStatus(on);
    });
}

std::vector<PaneAction> SteeringFeature::actions()
{
    using Type = CLiveViewMenuMgr::LiveViewActionType;
    // Makes one handler for each mode. The mode is captured by value because the parameter is gone
    // by the time the entry is chosen.
    const auto toggle = [this](Modes::Mode mode) {
        return [this, mode](const MenuChoice&) {
            if (pane.GetPreviewCamera()) modes.Toggle(mode);
        };
    };
    return {
        {Type::PtzControl, toggle(Modes::OnVideoPtz)},
        {Type::DigitalZoom, toggle(Modes::ZoomDigitally)},
        {Type::BallLinkage, toggle(Modes::BallLinkage)},
    };
}

/** Also in a pane that no panel follows, since any of them may have left the camera moving. */
void SteeringFeature::sendMissedStops()
{
    if (vexacore::ICamera* const camera = pane.GetPreviewCamera())
        VexaPlayWindow::SendUnsentStops(std::make_shared<VexaPlayWindow::PTZBinding>(*camera),
                                        pane.GetLiveViewController()->GetRuvexSession());
}

// Stops left over from before go out first, ahead of any new movement that the resumed modes may
// ask for. Clearing knowsLinkage lets menuOpens() ask this camera about its linkage.
void SteeringFeature::started(vexacore::ICamera&)
{
    sendMissedStops();
    knowsLinkage = false;
    pane.GetMenu()->SetBallLinkMode(int(CLiveViewMenuMgr::BallLinkActionType::None));
    modes.Resume();
}

void SteeringFeature::menuOpens(vexacore::ICamera&)
{
    auto* const bound = usablePanel(Halvine::Silent);
    const bool offered = pane.GetMenu()->GetAction(CLiveViewMenuMgr::LiveViewActionType::BallLinkage);
    // The flag is set only if the first two tests pass, so an opening without a usable panel
    // leaves the question for the next one. After that the device isn't asked again until
    // started().
    if (!bound || !offered || std::exchange(knowsLinkage, true)) return;
    tasks.run([camera = bound->Control().GetBinding()] { return camera->stream.GetLinkageStatus(); },
              [this](int status) {
                  // The user may have chosen a mode while the answer was on its way, and that
                  // choice stands.
                  if (status == 1 && modes.GetCurrentMode() == Modes::NoMode) modes.Enter(Modes::BallLinkage);
              });
}

/** Nobody sees any more what the camera would go on recording. */
void SteeringFeature::endPatternRecording()
{
    vexacore::ICamera* const camera = pane.GetPreviewCamera();
    vexacore::IPTZStatus* const status = camera ? camera->GetPTZState() : nullptr;
    if (!status || !status->IsMemoryCruise()) return;
    // The number is cleared only once the camera has accepted the stop; after a failure the state
    // still says that it records.
    if (Salvik::TrackEx(camera, VexaPlayWindow::StopRecording, status->GetMemoryCruiseNo()))
        status->SetMemoryCruiseNo(0);
    else
        KEEL_LOG(Error, "STO_MEM_CRUISE failed");
}

// Must run while the pane still has its camera, since each of the first three steps looks it up to
// send its stop. Suspend() is undone by Resume() in started().
void SteeringFeature::stopping()
{
    endPatternRecording();
    endWheelZoom();
    endJoystick();
    modes.Suspend();
    tasks.forget();
}

// Binding the same panel again leaves a running movement alone. The member is replaced last,
// because both endings find the old panel through it.
void SteeringFeature::panelBound(CPTZControlWnd* next)
{
    // What runs is ended through the panel that began it.
    if (next != panel) {
        endWheelZoom();
        endJoystick();
    }
    modes.SetPTZControlWnd(next);
    panel = next;
}

// Null also when the panel exists but has turned to another camera, so a command can't reach the
// wrong one.
CPTZControlWnd* SteeringFeature::boundPanel() const
{
    return panel && panel->Control().IsShowing(pane.GetPreviewCamera()) ? panel.data() : nullptr;
}

// The panel is held by a guarded pointer while the right is checked; if it is destroyed meanwhile,
// the result is null.
CPTZControlWnd* SteeringFeature::usablePanel(Halvine::ShowNoPrivilegeWay refusal)
{
    using Permissions = Halvine::CPermissionManager;
    const QPointer<CPTZControlWnd> bound = boundPanel();
    if (!bound) return nullptr;
    const bool allowed = Permissions::verityResPermission(
        Permissions::Camera, Permissions::Ptz, pane.GetPreviewCamera()->GetElementID(), &pane, refusal);
    return allowed ? bound.data() : nullptr;
}

/** The panel knows by itself whether auto pan has to start or to stop. */
void SteeringFeature::steer(PtzControlType command, bool stop)
{
    // A stop asks silently, so letting go of a button brings up no note. A start without the right
    // does nothing more.
    if (auto* usable = usablePanel(stop ? Halvine::Silent : Halvine::ShowNote)) {
        usable->Dispatch().PtzControl(command, stop, -1, -1, false, usable->Dispatch().GetSession());
    } else if (auto* bound = boundPanel(); bound && stop) {
        // The right was taken away while the camera moved.
        bound->Dispatch().ReleaseAll();
    }
}

// A start needs the live picture in view and the right to steer; a stop needs only the bound
// panel, so a covered picture can't hold it back. joystickMoves changes only when the command was
// carried out: after a failed stop it stays true, and endJoystick() tries again.
bool SteeringFeature::steer(const tagKB3DPTZCONTROL* movement, bool stop)
{
    const bool isSeen = pane.IsLiveViewPlaying() && pane.Content().widget() == pane.GetSurface();
    const CPTZControlWnd* const bound = stop ? boundPanel() : isSeen ? usablePanel() : nullptr;
    const bool done = bound && bound->Dispatch().Control3DPTZ(movement, stop);
    if (done) joystickMoves = !stop;
    return done;
}

/** Its stop would find no panel any more, and the camera would turn for ever. */
void SteeringFeature::endJoystick()
{
    auto* const bound = std::exchange(joystickMoves, false) ? boundPanel() : nullptr;
    if (bound && bound->Control().IsJoystickMoving()) bound->Dispatch().ReleaseAll();
}

// Manual sends true and enters the mode, Automatic sends false and leaves it, and any other way
// only leaves it. If the first two find no usable panel, the mode stays as it is.
void SteeringFeature::linkCameras(CLiveViewMenuMgr::BallLinkActionType way)
{
    using Way = CLiveViewMenuMgr::BallLinkActionType;
    const bool manual = way == Way::Manual;
    if (manual || way == Way::Automatic) {
        // Cameras that link themselves don't take places from the user.
        auto* bound = usablePanel();
        if (!bound) return;
        bound->Control().Tasks().PostSetBallLinkStateTask(manual);
    }
    if (manual)
        modes.Enter(Modes::BallLinkage);
    else if (modes.GetCurrentMode() == Modes::BallLinkage)
        modes.Leave();
}

// The task gets copies of the channel, the binding and the coordinates, so it doesn't depend on
// the pane or the panel while it runs.
void SteeringFeature::followPerson(float startX, float startY, float endX, float endY)
{
    const auto* const usable = usablePanel();
    if (!usable) return;
    const VexaPlayWindow::CameraDevice::Channel channel = *pane.GetPreviewCamera();
    const auto binding = usable->Control().GetBinding();
    const auto follow = [=] {
        binding->unsentStops->replace(VexaPlayWindow::HeadMovement, [&] {
            return VexaPlayWindow::CameraDevice::trackPerson(channel, {startX, startY}, {endX, endY});
        });
    };
    tasks.order(binding->movements, follow, [] {});
}

// While no picture plays, an active mode still claims the mouse, though nothing is done with it;
// without a mode the event is left to others.
bool SteeringFeature::mouse(const PaneMouse& mouse)
{
    if (!pane.GetPreviewCamera()) return false;
    if (!pane.IsLiveViewPlaying()) return modes.GetCurrentMode() != Modes::NoMode;
    return mouse.type == QEvent::Wheel ? wheel(mouse) : modes.OnMouse(mouse);
}

// Three modes steer by the wheel in any case; otherwise the system setting decides, and a missing
// configuration counts as off.
bool SteeringFeature::wheelSteers() const
{
    const auto* config = VexaPlayWindow::CPlayWindowContext::Instance().GetVideoSystemConfig();
    const Modes::Mode mode = modes.GetCurrentMode();
    return mode == Modes::OnVideoPtz || mode == Modes::Position3D || mode == Modes::ManualTrack ||
           (config && config->IsWheelPtzZoomEnabled());
}

bool SteeringFeature::wheel(const PaneMouse& mouse)
{
    if (mouse.wheelDelta == 0) return false;
    const bool in = mouse.wheelDelta > 0;
    const bool digital = modes.GetCurrentMode() == Modes::ZoomDigitally;
    if (!digital && !wheelSteers()) return false;
    // Turns of the wheel during a zoom or the pause after it are swallowed, so a fast wheel
    // doesn't pile up commands.
    if (wheelPause.isActive()) return true;
    // The panel turns to this pane before it hears of the wheel.
    pane.Select();
    if (digital) {
        modes.ZoomAt(mouse.position, in);
        return true;
    }
    // Noted only after Select(): if that binds another panel, panelBound() finds no zoom to end.
    wheelZoom = in ? PtzControlType::ZoomIn : PtzControlType::ZoomOut;
    wheelPause.start(pane.Kind().wheelZoomTime);
    steer(wheelZoom, false);
    return true;
}

// The one timer runs twice for each zoom. With a wheelZoomTime of 200 ms, a turn at 0 starts the
// zoom, the first timeout at 200 stops it and starts the pause, and the second at 400 finds None
// and lets the wheel work again.
void SteeringFeature::endWheelZoom()
{
    if (wheelZoom == PtzControlType::None) return;
    steer(std::exchange(wheelZoom, PtzControlType::None), true);
    // The device needs a moment before the next one.
    wheelPause.start(pane.Kind().wheelZoomTime);
}
