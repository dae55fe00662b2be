/*
 * Steers the panel's camera and shows or logs how it went. Orders go straight to the binding's
 * stream on the calling thread, through send or, for what moves the camera, mostly through move or
 * Control; finish then shows a message or writes the log entry. Patrols and presets are read and
 * written by request, which queues them under the device and answers with a signal. SetCamera
 * changes the binding and hands it to tasks as well, after StopMoving has stopped what Control,
 * Control3DPTZ and tasks have noted as running.
 */
#include "PTZControl.h"

#include "PTZCfgManager.h"
#include "PTZInfoConfig.h"
#include "playwindow/logical/ShownElement.h"

#include <Halvine/ErrorInfoMgr.h>
#include <Keel/Log.h>
#include <Keel/StringUtil.h>

namespace VexaPlayWindow
{
namespace
{

constexpr char controllingFailed[] = "ControllingPTZFailed";
constexpr char presetFailed[] = "SettingThePresetFailed";
constexpr bool logged = true;
constexpr bool unlogged = false;

} // namespace

CPTZControl::CPTZControl(QWidget* messageParent, bool fishEye, QWidget* owner)
    : owner(owner),
      messages(messageParent, "QObject"),
      showsFishEye(fishEye),
      tasks(std::make_unique<CPTZCfgManager>())
{
}

// Stops go out while binding and tasks still exist; the members are destroyed only after this
// body.
CPTZControl::~CPTZControl() { StopMoving(); }

bool CPTZControl::HasCameraId(const vexacore::ICamera* camera)
{
    return camera && !camera->GetElementID().empty();
}

bool CPTZControl::IsNonPTZChannel(const vexacore::ICamera* camera)
{
    return HasCameraId(camera) && camera->GetChannelData().iChannelType == vexacore::CameraChannelData::Zero;
}

bool CPTZControl::IsShowing(const vexacore::ICamera* camera) const
{
    return binding && camera && binding->id == camera->GetElementID();
}

bool CPTZControl::SetCamera(vexacore::ICamera* camera)
{
    if (!HasCameraId(camera) || IsNonPTZChannel(camera)) camera = nullptr;
    if (!camera && !binding) return true;
    // The same id means the same camera read anew: only the pointer is replaced, and the noted
    // movements and waiting requests stay as they are.
    if (IsShowing(camera)) {
        binding->camera = camera;
        return true;
    }
    // Has to come first, because the stops are sent through the binding that is about to be
    // replaced.
    StopMoving();
    movements.clear();
    joystick.reset();
    lastDirection = {};
    binding = camera ? std::make_shared<PTZBinding>(*camera) : nullptr;
    tasks->SetBinding(binding);
    questions.forget();
    // The answers that are still out no longer count down waiting, so the owner would stay
    // disabled without this.
    if (waiting && owner) owner->setEnabled(true);
    waiting = 0;
    return true;
}

QString CPTZControl::GetCameraName() const
{
    return binding ? QString::fromStdString(GetCamera()->GetElementName()) : QString();
}

vexacore::CameraDeviceData CPTZControl::GetCameraDeviceData() const
{
    return binding ? binding->device : vexacore::CameraDeviceData();
}

// A failure is shown whatever log says; log decides only about success. Success with log needs a
// binding, because the camera is dereferenced for the entry.
bool CPTZControl::finish(bool done, const char* failure, bool log)
{
    if (!done)
        messages.error(GetCameraName(), failure);
    else if (log)
        ShownElement(*GetCamera()).log(Operation::PTZControlled);
    return done;
}

// Without a camera this gives false and shows no message. The parameter types are deduced from
// call, so an overloaded stream method needs a cast first, as in Control3DPTZ.
template <class... Parameters, class... Arguments>
bool CPTZControl::send(const char* failure, bool log, bool (Stream::*call)(Parameters...),
                       Arguments&&... arguments)
{
    return binding && finish((binding->stream.*call)(std::forward<Arguments>(arguments)...), failure, log);
}

// Like send, but the call runs inside UnsentStops::replace, which is told the kind of movement
// that it begins, or nothing if it begins none.
template <class... Parameters, class... Arguments>
bool CPTZControl::move(std::optional<int> movement, const char* failure, bool log,
                       bool (Stream::*call)(Parameters...), Arguments&&... arguments)
{
    if (!binding) return false;
    const bool done = binding->unsentStops->replace(
        movement, [&] { return (binding->stream.*call)(std::forward<Arguments>(arguments)...); });
    return finish(done, failure, log);
}

bool CPTZControl::Control(int code, bool stop, int speed, const std::string& session)
{
    if (!binding) return false;
    const bool starts = isMovement(code) && !stop;
    const auto direction = starts && isDirection(code) ? std::pair(code, speed) : std::pair(0, 0);
    // The same direction at the same speed, such as (21, 4) twice in a row, isn't sent again and
    // counts as done. Code 0 stands for no direction, so zoom and stops always go on to the
    // camera.
    if (direction.first && direction == lastDirection) return true;
    // Any order that gets here ends the repetition, so after a stop or a failed start the same
    // direction is sent anew.
    lastDirection = {};

    PTZMovement movement{code, speed, session};
    const int kind = movementKind(code);
    const auto running = isMovement(code) ? movements.find(kind) : movements.end();
    // A stop has to go to the session in which the movement was started, whatever session the
    // caller passes.
    if (stop && running != movements.end()) movement.session = running->second.session;
    const bool done = ControlMovement(binding, movement, stop);
    if (done && starts) {
        lastDirection = direction;
        movements[kind] = movement;
    } else if (stop && isMovement(code)) {
        // Forgotten even if the stop failed, because ControlMovement has then handed it to
        // RepeatLater.
        movements.erase(kind);
    }
    return finish(done, controllingFailed, !stop);
}

void CPTZControl::StopMoving()
{
    // A copy, because Control erases each entry from movements while the loop runs.
    const auto running = movements;
    for (const auto& [kind, movement] : running)
        Control(movement.code, true, movement.speed, movement.session);
    // Passes a copy, because Control3DPTZ empties joystick and reads its argument again afterwards
    // for RepeatLater.
    if (const auto last = joystick) Control3DPTZ(&*last, true);
    tasks->StopMoving();
}

bool CPTZControl::Control3DPTZ(const tagKB3DPTZCONTROL* movement, bool stop)
{
    using Call = bool (Stream::*)(const tagKB3DPTZCONTROL*, bool);
    if (!movement || !binding) return false;
    const bool done =
        move(headMovementIf(!stop), controllingFailed, !stop, Call(&Stream::Control), movement, stop);
    // A start is remembered only when it was done. A stop empties joystick in any case, and a
    // failed one is repeated only if something was remembered, so a second failed stop in a row
    // isn't handed over twice.
    if (!stop) {
        if (done) joystick = *movement;
    } else if (std::exchange(joystick, {}) && !done) {
        RepeatLater(binding, HeadMovement, {}, [last = *movement](Stream& stream, const std::string&) {
            return stream.Control(&last, true);
        });
    }
    return done;
}

bool CPTZControl::Preset(unsigned code, unsigned number)
{
    // GoToPreset (39) begins a head movement, kind 21; SetPreset (8) and ClearPreset (9) begin
    // none.
    return move(movementBegunBy(code), controllingFailed, logged, &Stream::Preset, code, number);
}

bool CPTZControl::PresetRuvex(unsigned code, unsigned& number)
{
    return move(movementBegunBy(code), presetFailed, unlogged, &Stream::PresetRuvex, code, number);
}

bool CPTZControl::SetPresetName(const SDK_DEV_PRESET_NAME* names, int count)
{
    return send(presetFailed, logged, &Stream::SetPresetName, names, count);
}

bool CPTZControl::GetPresetName(SDK_DEV_PRESET_NAME* names, int count)
{
    return binding && binding->stream.GetPresetName(names, count, false) && finish(true, "", logged);
}

bool CPTZControl::Cruise(unsigned code, unsigned char patrol, unsigned char point, unsigned short value)
{
    // What is logged and what moves differ: AddPatrolPoint is logged but begins no movement,
    // RunPatrol does both, StopPatrol neither.
    const bool worthLogging = code == AddPatrolPoint || code == RunPatrol;
    return move(movementBegunBy(code), controllingFailed, worthLogging, &Stream::Cruise, code, patrol, point,
                value, false);
}

bool CPTZControl::Track(unsigned code)
{
    return move(movementBegunBy(code), controllingFailed, code == StartRecording || code == RunPattern,
                &Stream::Track, code);
}

bool CPTZControl::TrackEx(unsigned code, int pattern)
{
    return move(movementBegunBy(code), controllingFailed, code == StartRecording || code == RunPattern,
                &Stream::TrackEx, code, pattern);
}

bool CPTZControl::SelZoomIn(const SDK_DEV_POINT_FRAME* frame)
{
    return move(HeadMovement, controllingFailed, logged, &Stream::SelZoomIn, frame);
}

bool CPTZControl::ManualTrack(float left, float top, float right, float bottom, int mode)
{
    return move(HeadMovement, "ManualTrackingFailed", logged, &Stream::ManualTrack, left, top, right, bottom,
                mode);
}

bool CPTZControl::RegionalExposure(int left, int top, int right, int bottom)
{
    return send(controllingFailed, logged, &Stream::RegionalExposure, left, top, right, bottom);
}

bool CPTZControl::RegionalFocus(int left, int top, int right, int bottom)
{
    return send(controllingFailed, logged, &Stream::RegionalFocus, left, top, right, bottom);
}

bool CPTZControl::FocusOnePush() { return send("AuxiliaryFocusFailed", logged, &Stream::FocusOnePush); }

bool CPTZControl::ResetLens() { return send("LensInitializationFailed", logged, &Stream::ResetLens); }

bool CPTZControl::OneTouchCurise(bool on)
{
    return move(headMovementIf(on), controllingFailed, logged, &Stream::OneTouchCurise, on);
}

bool CPTZControl::OneTouchLightHouse(bool on, int seconds)
{
    return move(headMovementIf(on), controllingFailed, logged, &Stream::OneTouchLightHouse, on, seconds);
}

bool CPTZControl::SetManualFaceSnap(bool on)
{
    return send(controllingFailed, logged, &Stream::SetManualFaceSnap, on);
}

bool CPTZControl::SetSynchronizeFOV(bool on)
{
    return send(controllingFailed, logged, &Stream::SetSynchronizeFOV, on);
}

bool CPTZControl::OpenMenu() { return binding && finish(binding->openMenu(), controllingFailed, logged); }

bool CPTZControl::IsSupportRegionalExposure()
{
    // A camera that can't do it answers false, which finish takes for a failure, so the user sees
    // the message.
    return send(controllingFailed, unlogged, &Stream::IsSupportRegionalExposure);
}

bool CPTZControl::IsSupportRegionalFocus()
{
    return send(controllingFailed, unlogged, &Stream::IsSupportRegionalFocus);
}

bool CPTZControl::SupportSynchronizeFOV()
{
    return send(controllingFailed, unlogged, &Stream::SupportSynchronizeFOV);
}

int CPTZControl::GetLinkageStatus() { return binding ? binding->stream.GetLinkageStatus() : -1; }

bool CPTZControl::SetLinkageStatus(bool on) { return binding && binding->stream.SetLinkageStatus(on); }

bool CPTZControl::GetManualDeicingStatus(unsigned& error)
{
    return binding && binding->stream.GetManualDeicingStatus(error) == 1;
}

bool CPTZControl::GetManualPTDeicingStatus(unsigned& error)
{
    return binding && binding->stream.GetManualPTDeicingStatus(error) == 1;
}

int CPTZControl::SetManualDeicingStatus(bool on)
{
    return binding ? binding->stream.SetManualDeicingStatus(on) : -1;
}

bool CPTZControl::SetManualPTDeicingStatus(unsigned& error, bool on)
{
    return binding && binding->stream.SetManualPTDeicingStatus(error, on);
}

bool CPTZControl::GetManualFaceSnap()
{
    bool on = false;
    return binding && binding->stream.GetManualFaceSnap(on) && on;
}

bool CPTZControl::GetFishEyeCruisePaths(std::vector<Salvik::FishEyeCruisePathInfo>& paths)
{
    return binding && binding->fishEyeStream.GetAllCruisePaths(paths, false);
}

bool CPTZControl::AddFishEyePreset(const Salvik::FishEyePresetInfo& preset)
{
    return binding && binding->fishEyeStream.AddPreset(preset);
}

bool CPTZControl::RemoveFishEyePreset(const Salvik::FishEyePresetInfo& preset)
{
    return binding && binding->fishEyeStream.RemovePreset(preset);
}

bool CPTZControl::ControlBySession(unsigned code, bool stop, int speed, const std::string& session)
{
    return binding && binding->stream.Control(session, code, stop, speed);
}

bool CPTZControl::GetPTZPatrol(long number, SDK_DEV_CRUISEPOINT_V50& path, int count)
{
    // The consumer cloud is refused before the stream is asked, so no error is logged for it.
    if (!binding || binding->isConsumerCloud()) return false;
    if (binding->stream.GetCruise(path, number, count)) return true;
    int module = 0, code = 0;
    Halvine::CErrorInfoMgr::GetErrorCode(module, code);
    KEEL_LOG(Error, Keel::StringUtil::FormatString("Failed to get patrol information. Error code is %d-%d",
                                                   module, code));
    return false;
}

// Runs work in the background and sends its result through the answer signal. failureElsewhere
// also chooses the queue: with a text it is a change, which SetCamera doesn't drop and whose
// failure is shown even after the panel has moved on; without one it is a question, which
// SetCamera forgets.
template <class Work, class Result>
void CPTZControl::request(Work work,
                          void (CPTZControl::*answer)(vexacore::ICamera*, Keel::Error::ErrorCode, Result),
                          const char* failureElsewhere)
{
    if (!binding) return;
    if (++waiting && owner) owner->setEnabled(false);
    // Built now, so the work uses the binding and the fisheye setting of this moment, even if the
    // panel changes before its turn.
    const auto run = [work, service = CPTZInfoConfig(binding, showsFishEye)] { return work(service); };
    const auto tell = [this, answer, asked = binding, fishEye = showsFishEye,
                       failureElsewhere](const auto& got) {
        const bool bound = IsBound(asked);
        // After two requests waiting is 2: the first answer leaves 1 and the owner disabled, the
        // second leaves 0 and enables it. Answers for an earlier binding don't count, as SetCamera
        // has reset the number.
        if (bound && !--waiting && owner) owner->setEnabled(true);
        // A fisheye view has presets and patrols of its own.
        if (!bound || fishEye != showsFishEye) {
            if (got.error.second && failureElsewhere)
                messages.error(QString::fromStdString(asked->camera.load()->GetElementName()),
                               failureElsewhere, got.error);
            return;
        }
        emit(this->*answer)(GetCamera(), got.error, got.result);
    };
    // What the user has changed is written whatever the panel turns to.
    failureElsewhere ? changes.order(binding->deviceId, run, tell)
                     : questions.ask(binding->deviceId, run, tell);
}

void CPTZControl::SetPatrol(int maxPointCount, const CruisePathStruct& path)
{
    // The text passed here makes this a change; path is copied into the work, which may run after
    // the call.
    request([=](const CPTZInfoConfig& service) { return service.savePatrol(maxPointCount, path); },
            &CPTZControl::signalSetDevicePatrolFinish, controllingFailed);
}

void CPTZControl::GetPatrols(int count)
{
    // Returns before request, so no signal follows and the owner isn't disabled.
    if (IsConsumerCloud()) return;
    request([=](const CPTZInfoConfig& service) { return service.patrols(count); },
            &CPTZControl::signalGetDevicePatrolFinish);
}

void CPTZControl::GetPatrolByNo(int number)
{
    if (IsConsumerCloud()) return;
    request([=](const CPTZInfoConfig& service) { return service.patrol(number); },
            &CPTZControl::signalGetDevicePatrolByNoFinish);
}

void CPTZControl::DeletePatrol(int number, const Morvant::Patrol& ability)
{
    request([=](const CPTZInfoConfig& service) { return service.deletePatrol(number, ability); },
            &CPTZControl::signalDelDevicePatrolByNoFinish, controllingFailed);
}

void CPTZControl::GetDevicePreset(const Morvant::Preset& ability, int type)
{
    // Type 0 comes first, so it also applies to a fisheye view. Each of the three branches answers
    // with a different signal.
    if (type == 0)
        request([=](const CPTZInfoConfig& service) { return service.presetsForPatrols(ability); },
                &CPTZControl::signalGetDevicePresetFinish);
    else if (showsFishEye)
        request([](const CPTZInfoConfig& service) { return service.fishEyePresets(); },
                &CPTZControl::signalGetAllFishEyePresetFinish);
    else
        request([=](const CPTZInfoConfig& service) { return service.devicePresets(ability); },
                &CPTZControl::signalGetAllDevicePresetFinish);
}

} // namespace VexaPlayWindow
