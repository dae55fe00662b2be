/*
 * Turns numbered commands, held buttons and joystick movements into calls on the control object,
 * or into signals while a fisheye view or eagle routing is active. Numbered commands enter at
 * PtzControl and held buttons at Press and Release; movements from both that are meant for the
 * camera meet in move. Starting a movement first calls StopRunningActions, which reads from the
 * control object what runs on the camera. Patterns, patrols and switches note their new state
 * there once the camera has accepted the command, then emit SharedStateChanged. SetCamera has to
 * supply the session before Press or OnAutoTurn can use it.
 */
#include "PTZDispatch.h"

#include "PTZCfgManager.h"

#include <algorithm>

namespace VexaPlayWindow
{
namespace
{

enum class Argument
{
    Stop,
    Number
};

struct Command
{
    PtzControlType type;
    PTZCode code;
    Argument argument = Argument::Stop;
};

// A type without a row gets NoPTZCode in PtzControl, so it needs a branch of its own there. The
// first matching row wins, so each type has one row.
constexpr Command commands[] = {
    {PtzControlType::FocusNear, FocusNear},
    {PtzControlType::FocusFar, FocusFar},
    {PtzControlType::ZoomIn, ZoomIn},
    {PtzControlType::ZoomOut, ZoomOut},
    {PtzControlType::IrisOpen, IrisOpen},
    {PtzControlType::IrisClose, IrisClose},
    {PtzControlType::Light, SwitchLight},
    {PtzControlType::Wiper, SwitchWiper},
    {PtzControlType::AutoPan, PTZCode::AutoPan},
    {PtzControlType::Up, TiltUp},
    {PtzControlType::UpRight, UpRight},
    {PtzControlType::Right, PanRight},
    {PtzControlType::DownRight, DownRight},
    {PtzControlType::Down, TiltDown},
    {PtzControlType::DownLeft, DownLeft},
    {PtzControlType::Left, PanLeft},
    {PtzControlType::UpLeft, UpLeft},
    {PtzControlType::GoToPreset, PTZCode::GoToPreset, Argument::Number},
    {PtzControlType::RunPatrol, PTZCode::RunPatrol, Argument::Number},
    {PtzControlType::RunPattern, PTZCode::RunPattern},
};

/** Asks what isn't known yet. Only a real answer is kept; without one there is nothing to go by. */
template <class Ability, class Known, class Ask, class Save>
std::optional<bool> joystickAbility(const PTZBinding& camera, Known known, Ask ask, Save save)
{
    bool supported = false;
    // A saved answer is returned at once, even while the camera has no login.
    if (known(supported)) return supported;
    const int login = camera.login();
    std::uint32_t status = 0;
    Ability ability{""};
    // A failure that says "not supported" counts as an answer and is saved like a success. With
    // login -1 nothing is asked; that and any other failure give an empty result and save nothing,
    // so a later call can ask again.
    if (login == -1 || (!ask(ability, status, login) && !Morvant::isNotSupported(status))) return {};
    save(ability.bSupport3DPTZ);
    return ability.bSupport3DPTZ;
}

// The result has three states: yes, no, and empty for unknown. Callers choose what unknown means
// with value_or.
std::optional<bool> deviceJoystick(const PTZBinding& camera)
{
    using Ability = Morvant::BasicCapability;
    // Answers are kept by serial number and version, so a device that reports a different version
    // is asked afresh.
    const auto& [serial, version] = std::tie(camera.device.strSerialNo, camera.device.strVersion);
    return joystickAbility<Ability>(
        camera, [&](bool& known) { return Ability::GetIsSupper3DPTZAbility(known, serial, version); },
        [](Ability& ability, std::uint32_t& status, int login) {
            return Ability::GetBasicCapability(ability, status, login);
        },
        [&](bool supported) { Ability::SaveIsSupper3DPTZAbility(supported, serial, version); });
}

std::optional<bool> channelJoystick(const PTZBinding& camera)
{
    using Ability = Morvant::DynChannelAbility;
    // The channel is part of the key as well, because channels of one device may answer
    // differently.
    const auto& [serial, version] = std::tie(camera.device.strSerialNo, camera.device.strVersion);
    return joystickAbility<Ability>(
        camera,
        [&](bool& known) {
            return Ability::GetIsSupper3DPTZAbilityWithChannel(known, serial, version, camera.channel);
        },
        [&](Ability& ability, std::uint32_t& status, int login) {
            return Ability::GetDynChannelAbility(ability, status, login, camera.channel);
        },
        [&](bool supported) {
            Ability::SaveIsSupper3DPTZAbilityWithChannel(supported, serial, version, camera.channel);
        });
}

} // namespace

void PTZDispatch::SetCamera(vexacore::ICamera* camera, const std::string& cameraSession)
{
    // This has to come before the control object turns to the new camera, so that held movements
    // end on the old one. If the same camera is set again, a held movement goes on.
    if (!control.IsShowing(camera)) ReleaseAll();
    control.SetCamera(camera);
    session = cameraSession;
    // Stops left unsent for this camera go out with the session just stored, so the assignment has
    // to come first.
    SendMissedStops();
}

void PTZDispatch::SendMissedStops()
{
    if (const auto camera = control.GetBinding()) SendUnsentStops(camera, session);
}

void PTZDispatch::SetFishEye(bool fishEye)
{
    // Release checks the mode for movements sent to the camera, so what is held has to end before
    // the mode changes.
    if (control.IsFishEye() != fishEye) ReleaseAll();
    control.SetFishEye(fishEye);
}

void PTZDispatch::SetEagleRouting(bool on)
{
    if (eagleRouting != on) ReleaseAll();
    eagleRouting = on;
}

bool PTZDispatch::PtzControl(PtzControlType type, bool stop, int value, int wantedSpeed, bool check3D,
                             const std::string& way)
{
    const auto camera = control.GetBinding();
    const auto* command = std::ranges::find(commands, type, &Command::type);
    const int code = command == std::end(commands) ? NoPTZCode : command->code;
    // What was started has to end, whatever has changed since.
    if (stop && isMovement(code) && control.IsMoving(code)) return move(code, true, wantedSpeed, way);
    // A session can stand in for the login: a camera with login -1 is refused only when no session
    // is given.
    if (!camera || (way.empty() && camera->login() == -1)) return false;

    if (type == PtzControlType::OneKeyFocus)
        return control.Tasks().PostTask(CPTZCfgManager::Kind::SetOneKeyFocus);
    if (type == PtzControlType::ResetLens)
        return control.Tasks().PostTask(CPTZCfgManager::Kind::SetPTZResetPostion);
    // Pattern 0 means that none is chosen; the result is then false and nothing is sent.
    if (type == PtzControlType::RunSelectedPattern) return selectedPattern && StartPattern(selectedPattern);
    // The channel's own answer decides, and the device's counts only where the channel's is
    // unknown. If both are unknown, the command is sent as usual.
    if (check3D && (isDirection(code) || isZoom(code)) &&
        channelJoystick(*camera).value_or(deviceJoystick(*camera).value_or(false)))
        return true;
    return run(code, stop, value, wantedSpeed, way);
}

bool PTZDispatch::run(int code, bool stop, int value, int wantedSpeed, const std::string& way)
{
    // Movements come first because they alone use the stop flag and the wanted speed. The switches
    // below work out on or off from the shared state.
    if (isMovement(code)) return move(code, stop, wantedSpeed, way);
    switch (code) {
    case SwitchLight:
        return ToggleLight(way);
    case SwitchWiper:
        return ToggleWiper(way);
    case PTZCode::AutoPan:
        return ToggleAutoPan(way);
    default:
        break;
    }
    // A consumer-cloud device takes nothing else through its session.
    if (!way.empty()) return false;
    switch (code) {
    case PTZCode::GoToPreset:
        return GotoPreset(value);
    case PTZCode::RunPatrol:
        return StartPatrol(value);
    case PTZCode::RunPattern:
        return runFirstPattern();
    default:
        return false;
    }
}

bool PTZDispatch::move(int code, bool stop, int wantedSpeed, const std::string& way)
{
    // Only a start ends other actions; a stop leaves them alone. The result isn't checked, so an
    // action that the camera refuses to end doesn't hold back the movement.
    if (!stop) StopRunningActions(Everything);
    // With the slider at 4, a wanted speed of 0 goes out as 4 and one of 7 as 7.
    return control.Control(code, stop, wantedSpeed < 1 ? speed : wantedSpeed, way);
}

bool PTZDispatch::Control3DPTZ(const tagKB3DPTZCONTROL* movement, bool stop)
{
    const auto camera = control.GetBinding();
    if (!movement || !camera) return false;
    // A running joystick movement is stopped before login and ability are checked, so that a lost
    // login can't keep the stop from being tried.
    if (stop && control.IsJoystickMoving()) return control.Control3DPTZ(movement, true);
    if (camera->login() == -1) return false;
    // A yes from either the device or the channel is enough here, and the channel is asked only
    // when the device gives no yes.
    if (!deviceJoystick(*camera).value_or(false) && !channelJoystick(*camera).value_or(false)) return false;
    if (!stop) StopRunningActions(Everything);
    return control.Control3DPTZ(movement, stop);
}

void PTZDispatch::Press(int code)
{
    if (!control.CanSteer() || code <= 0) return;
    if (control.IsFishEye()) {
        // The way is noted before the signal goes out, so that a release during the signal already
        // finds it.
        signalled = Way::FishEye;
        emit SignalPTZControlStart(code, speed);
    } else if (eagleRouting) {
        signalled = Way::EagleEye;
        emit SignalEagleControl(code, speed);
    } else
        move(code, false, speed, session);
}

void PTZDispatch::Release(int code)
{
    // The stop goes the way the press went, even if the mode has changed since. The exchange also
    // clears the note, so a second release sends no second stop signal.
    if (const auto way = std::exchange(signalled, std::nullopt)) {
        if (way == Way::FishEye)
            emit SignalPTZControlStop();
        else
            emit SignalEagleControlStop();
    } else if (isMovement(code) && !control.IsFishEye() && !eagleRouting)
        move(code, true, speed, session);
}

void PTZDispatch::ReleaseAll()
{
    // This ends what went out as a signal; StopMoving then ends what was started on the camera.
    // Both are needed, since a press takes one way or the other.
    Release(NoPTZCode);
    control.StopMoving();
}

bool PTZDispatch::GotoPreset(int number)
{
    if (control.IsFishEye()) {
        // Preset 1 goes out as index 0. Actions running on a camera are left alone.
        emit SignalCallPreset(number - 1);
        return false;
    }
    StopRunningActions(Everything);
    // PresetRuvex takes the number by reference and may change it, so it gets a local copy.
    auto deviceNumber = static_cast<unsigned>(number);
    return control.IsConsumerCloud() ? control.PresetRuvex(PTZCode::GoToPreset, deviceNumber)
                                     : control.Preset(PTZCode::GoToPreset, deviceNumber);
}

bool PTZDispatch::toggle(int code, bool on, SharedState state, const std::string& way)
{
    // The current state serves as the stop flag: a light that is on gets stop = true and is then
    // noted as off. After a failure the noted state stays and no panel is told.
    if (!control.Control(code, on, speed, way)) return false;
    switch (state) {
    case SharedState::AutoPan:
        control.SetAutoPanState(!on);
        break;
    case SharedState::Light:
        control.SetLightState(!on);
        break;
    case SharedState::Wiper:
        control.SetWiperState(!on);
        break;
    default:
        break;
    }
    emit SharedStateChanged(state);
    return true;
}

bool PTZDispatch::ToggleLight(const std::string& way)
{
    return toggle(SwitchLight, control.IsLightOn(), SharedState::Light, way);
}

bool PTZDispatch::ToggleWiper(const std::string& way)
{
    return toggle(SwitchWiper, control.IsWiperOn(), SharedState::Wiper, way);
}

bool PTZDispatch::ToggleAutoPan(const std::string& way)
{
    const bool on = control.IsAutoPanRunning();
    if (eagleRouting) {
        // No camera command is sent here, so the state changes without waiting for an answer. With
        // the slider at 4, starting signals 4 and stopping signals 0.
        control.SetAutoPanState(!on);
        emit SignalEagleAutoScanClicked(on ? 0 : speed);
        emit SharedStateChanged(SharedState::AutoPan);
        return true;
    }
    // Only starting ends other actions. StopRunningActions calls this method to end auto-pan, and
    // skipping the call then keeps the two from calling each other in circles.
    if (!on) StopRunningActions(Pattern | Patrol);
    return toggle(PTZCode::AutoPan, on, SharedState::AutoPan, way);
}

void PTZDispatch::OnAutoTurn()
{
    if (control.IsFishEye())
        emit SignalPTZAutoScanClicked(speed);
    else if (control.HasCamera()) {
        ToggleAutoPan(session);
        // The signal with 0 goes out whether or not the camera accepted the toggle.
        emit SignalPTZAutoScanClicked(0);
    }
}

bool PTZDispatch::SelZoomIn(int left, int top, int right, int bottom)
{
    // Running actions end before the outcome of the zoom is known, and they aren't started again
    // if it fails.
    StopRunningActions(Everything);
    const SDK_DEV_POINT_FRAME frame{left, top, right, bottom, 0};
    return control.SelZoomIn(&frame);
}

bool PTZDispatch::StartPatrol(int number)
{
    if (control.IsFishEye()) {
        emit SignalRunPratrol();
        return true;
    }
    // A patrol that already runs isn't stopped first; the new number replaces the noted one once
    // the camera accepts. The number is sent as one byte, so it has to fit into 0 to 255.
    StopRunningActions(AutoPan | Pattern);
    const bool started = control.Cruise(PTZCode::RunPatrol, static_cast<unsigned char>(number));
    if (started) {
        control.SetPatrolRunningState(true, number);
        emit SharedStateChanged(SharedState::Running);
    }
    // Listeners get this signal even when the camera refused; the result tells the difference.
    emit SignalRunPratrol();
    return started;
}

bool PTZDispatch::StopPatrol()
{
    const int number = control.GetRunningPatrolNo();
    bool stopped = true;
    // A fisheye view has no number to check and gets the signal each time. For a camera, a refused
    // stop keeps the patrol noted as running, so it can be tried again.
    if (!control.IsFishEye()) {
        if (!number) return true;
        stopped = control.Cruise(PTZCode::StopPatrol, static_cast<unsigned char>(number));
        if (stopped) {
            control.SetPatrolRunningState(false, number);
            emit SharedStateChanged(SharedState::Running);
        }
    }
    emit SinalStopPratrol();
    return stopped;
}

bool PTZDispatch::StartPattern(int number)
{
    // If the recording can't be ended, the method gives up before it touches anything else that
    // runs.
    if (!StopPatternRecording()) return false;
    StopRunningActions(AutoPan | Patrol);
    if (!control.TrackEx(PTZCode::RunPattern, number)) return false;
    control.SetPatternRunningState(true, number);
    emit SharedStateChanged(SharedState::Running);
    return true;
}

/** The device runs the pattern that it chose itself. The user's choice is marked; without one the first,
 *  so that the next command still finds something to stop. */
bool PTZDispatch::runFirstPattern()
{
    // Unlike StartPattern, this refuses during a recording and leaves the recording going.
    if (control.IsPatternRecording()) {
        emit PatternRefused();
        return false;
    }
    StopRunningActions(AutoPan | Patrol);
    if (!control.Track(PTZCode::RunPattern)) return false;
    // Number 0 would read as "none runs", and StopPattern would then send nothing. With no choice
    // the result is 1, with pattern 3 chosen it is 3.
    control.SetPatternRunningState(true, std::max(1, selectedPattern));
    emit SharedStateChanged(SharedState::Running);
    return true;
}

bool PTZDispatch::StopPattern()
{
    if (!control.IsPatternRunning()) return true;
    // The stop command carries no pattern number, so it doesn't matter if the noted one differs
    // from what the device runs.
    if (!control.Track(PTZCode::StopPattern)) return false;
    control.SetPatternRunningState(false, 0);
    emit SharedStateChanged(SharedState::Running);
    return true;
}

bool PTZDispatch::StartPatternRecording(int number)
{
    // An earlier recording has to be closed first, as StopRunningActions doesn't end recordings.
    // Auto-pan, pattern and patrol are ended after that.
    if (!StopPatternRecording()) return false;
    StopRunningActions(Everything);
    if (!control.TrackEx(StartRecording, number)) return false;
    control.SetPatternRecordingState(true, number);
    emit SharedStateChanged(SharedState::Running);
    return true;
}

bool PTZDispatch::StopPatternRecording()
{
    // The stop has to name the pattern being recorded, so its number is read before the state is
    // cleared. No recording counts as success, which lets both callers go on.
    const int number = control.GetRecordingPatternNo();
    if (!number) return true;
    if (!control.TrackEx(StopRecording, number)) return false;
    control.SetPatternRecordingState(false, number);
    emit SharedStateChanged(SharedState::Running);
    return true;
}

void PTZDispatch::StopRunningActions(Actions actions)
{
    if (actions & AutoPan && control.IsAutoPanRunning()) ToggleAutoPan(session);
    if (actions & Pattern) StopPattern();
    // StopPatrol signals in a fisheye view even when nothing runs, so the state is checked here
    // first. StopPattern makes its own check.
    if (actions & Patrol && control.IsPatrolRunning()) StopPatrol();
}

} // namespace VexaPlayWindow
