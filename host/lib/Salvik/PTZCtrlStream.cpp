/*
 * Turns each call on a camera's movable head into one HeadRequest: a Command or a Question with a
 * name and the arguments that describe it. Its run() gets the camera's id and a lambda that does
 * the work on the Head, and gives back an error code in which zero means success. That is why the
 * methods returning bool negate it. The only state here is the camera's id, which SetStream must
 * set before the other calls. Small helpers share the work for switches, which are picked by a
 * pointer to a member of HeadState.
 */
#include <Salvik/PTZCtrlStream.h>

#include "HeadRequest.h"

#include <Morvant/PTZAbilities.h>

#include <cstring>

namespace Salvik
{
namespace
{

using world::Head;
using world::HeadState;

const char* startOrStop(bool stop) { return stop ? "stop" : "start"; }
const char* onOrOff(bool on) { return on ? "on" : "off"; }

// Agrees without touching the head, so the outcome rests on what run() itself makes of the
// request.
constexpr auto accepted = [](Head&) { return SDK_DEV_NOERROR; };

// The member pointer picks the switch, so one function serves face capture, linkage and field of
// view alike. True when the request succeeded.
bool switchOver(const std::string& cameraId, const char* name, bool HeadState::*what, bool on)
{
    return !HeadRequest(Command, name, onOrOff(on)).run(cameraId, [&](Head& head) {
        head.change(what, on);
        return SDK_DEV_NOERROR;
    });
}

/** 1 on, 0 off, -1 when it can't be read. */
int stateOf(const std::string& cameraId, const char* name, bool HeadState::*what, unsigned& error)
{
    bool on = false;
    error = HeadRequest(Question, name).run(cameraId, [&](Head& head) {
        on = head.state().*what;
        return SDK_DEV_NOERROR;
    });
    // The bool becomes an int here: 1 or 0 when the state was read, -1 for whatever error came
    // back. The error itself reaches the caller through the reference.
    return error ? -1 : on;
}

// A camera supports something when the question about it comes back without an error; any error
// counts as no.
bool supports(const std::string& cameraId, const char* question)
{
    return !HeadRequest(Question, question).run(cameraId, accepted);
}

std::string idOf(const vexacore::ICamera* camera) { return camera ? camera->GetElementID() : std::string(); }

} // namespace

// Only the id is kept, not the pointer, so later calls don't depend on the camera object. Null
// gives an empty id.
void CPTZCtrlStream::SetStream(vexacore::ICamera* camera) { cameraId = idOf(camera); }

bool CPTZCtrlStream::Control(unsigned command, bool stop, int speed)
{
    return !HeadRequest(Command, "Control", command, startOrStop(stop), speed).run(cameraId, [&](Head& head) {
        return head.control(command, stop, speed);
    });
}

// Does the same to the head as the overload without a session; only the request's way differs,
// through the cloud with that session.
bool CPTZCtrlStream::Control(const std::string& session, unsigned command, bool stop, int speed)
{
    return !HeadRequest(Command, "Control", command, startOrStop(stop), speed)
                .throughCloud(session)
                .run(cameraId, [&](Head& head) { return head.control(command, stop, speed); });
}

bool CPTZCtrlStream::Control(const tagKB3DPTZCONTROL* movement, bool stop)
{
    // Null counts as a movement whose rates are all zero, so the lambda has a valid structure in
    // either case.
    const tagKB3DPTZCONTROL rates = movement ? *movement : tagKB3DPTZCONTROL{};
    return !HeadRequest(Command, "Joystick", startOrStop(stop)).run(cameraId, [&](Head& head) {
        return head.joystick(rates, stop);
    });
}

bool CPTZCtrlStream::Preset(unsigned command, unsigned number)
{
    return !HeadRequest(Command, "Preset", command, number).run(cameraId, [&](Head& head) {
        return head.preset(command, number);
    });
}

bool CPTZCtrlStream::PresetRuvex(unsigned command, unsigned& number)
{
    // The lambda hands on the caller's own variable, not a copy, so a number that cloudPreset
    // assigns gets back to the caller. The request itself is described with the number as it came
    // in.
    return !HeadRequest(Command, "PresetRuvex", command, number)
                .throughCloud()
                .run(cameraId, [&](Head& head) { return head.cloudPreset(command, number); });
}

bool CPTZCtrlStream::GetPresetName(SDK_DEV_PRESET_NAME* names, int count, bool)
{
    // The check for null stands inside the lambda, so that its error comes out of run() like one
    // from the head.
    return !HeadRequest(Question, "GetPresetName").run(cameraId, [&](Head& head) -> Head::Error {
        if (!names) return SDK_DEV_PARAMETER_ERROR;
        for (int i = 0; i < count; ++i) {
            // Presets count from 1 and the array from 0: with a count of 3, names[0] to names[2]
            // get presets 1 to 3. The empty braces also clear what an earlier use left in the
            // entry.
            names[i] = {sizeof names[i], static_cast<std::uint16_t>(i + 1), {}, {}};
            const std::string name = head.presetName(i + 1);
            // copy() cuts the name at the size of the field and adds no final zero. A shorter name
            // ends at the zeros set above; one that fills the field has no end mark.
            name.copy(names[i].byName, sizeof names[i].byName);
        }
        return SDK_DEV_NOERROR;
    });
}

bool CPTZCtrlStream::SetPresetName(const SDK_DEV_PRESET_NAME* names, int count)
{
    // Zero stands for a null array, for a count below 1 and for a first entry without a preset
    // number. The lambda refuses all three, and so the loop there never starts with a negative
    // count, which it would not stop at.
    const int first = names && count > 0 ? names->wPresetNum : 0;
    return !HeadRequest(Command, "SetPresetName", first).run(cameraId, [&](Head& head) -> Head::Error {
        if (!first) return SDK_DEV_PARAMETER_ERROR;
        // A name may fill its whole field without a final zero, hence the bounded length.
        for (const SDK_DEV_PRESET_NAME* name = names; name != names + count; ++name)
            head.setPresetName(name->wPresetNum, {name->byName, strnlen(name->byName, sizeof name->byName)});
        return SDK_DEV_NOERROR;
    });
}

bool CPTZCtrlStream::Cruise(unsigned command, unsigned char patrol, unsigned char point, unsigned short value,
                            bool)
{
    // The plus signs widen the unsigned chars to int, so that patrol 3 goes into the request as a
    // number and not as a character.
    return !HeadRequest(Command, "Cruise", command, +patrol, +point, value).run(cameraId, [&](Head& head) {
        return head.patrol(command, patrol, point, value);
    });
}

bool CPTZCtrlStream::GetCruise(SDK_DEV_CRUISEPOINT_V50& path, long patrol, int)
{
    return !HeadRequest(Question, "GetCruise", patrol).run(cameraId, [&](Head& head) {
        path = head.patrolPath(static_cast<int>(patrol));
        // The assignment above overwrites the whole structure, its size field too, so the size has
        // to be set after it.
        path.dwSize = sizeof path;
        return SDK_DEV_NOERROR;
    });
}

bool CPTZCtrlStream::setCruise(const SDK_DEV_CRUISEPOINT_V50& path, long patrol)
{
    return !HeadRequest(Command, "SetCruise", patrol).run(cameraId, [&](Head& head) -> Head::Error {
        // The size field shows that the caller filled in this very layout. A path from GetCruise
        // passes, since its size is set there. Patrols count from 1.
        if (path.dwSize != sizeof path || patrol < 1) return SDK_DEV_PARAMETER_ERROR;
        head.setPatrolPath(static_cast<int>(patrol), path);
        return SDK_DEV_NOERROR;
    });
}

bool CPTZCtrlStream::getCruiseByORAPI(Morvant::CPTZPatrolListCfg& patrols)
{
    return !HeadRequest(Question, "GetPatrolList").run(cameraId, [&](Head& head) {
        constexpr int patrolCount = 16;
        // Cleared only once the lambda runs, so a request that fails before that leaves the
        // caller's list as it was.
        patrols.vecPatrol.clear();
        for (int number = 1; number <= patrolCount; ++number) {
            // Every patrol gets an entry, even one without points, so that the place tells the
            // number: patrol 3 is vecPatrol[2].
            auto& points = patrols.vecPatrol.emplace_back();
            for (const auto& point : head.patrolPath(number).struPoint)
                if (point.wPresetNo || point.byPresent)
                    points.push_back({point.wPresetNo, point.wDwell, point.bySpeed});
        }
        return SDK_DEV_NOERROR;
    });
}

bool CPTZCtrlStream::Track(unsigned command)
{
    return !HeadRequest(Command, "Track", command).run(cameraId, [&](Head& head) {
        // The same as TrackEx with pattern 0.
        return head.pattern(command, 0);
    });
}

bool CPTZCtrlStream::TrackEx(unsigned command, int pattern)
{
    return !HeadRequest(Command, "TrackEx", command, pattern).run(cameraId, [&](Head& head) {
        return head.pattern(command, pattern);
    });
}

bool CPTZCtrlStream::SelZoomIn(const SDK_DEV_POINT_FRAME* frame)
{
    // The request is described by the corners before the lambda can refuse a null frame, so null
    // needs a stand-by of zeros here.
    const SDK_DEV_POINT_FRAME area = frame ? *frame : SDK_DEV_POINT_FRAME{};
    return !HeadRequest(Command, "SelZoomIn", area.xTop, area.yTop, area.xBottom, area.yBottom)
                .run(cameraId, [&](Head& head) -> Head::Error {
                    return frame ? head.fill(area) : SDK_DEV_PARAMETER_ERROR;
                });
}

bool CPTZCtrlStream::ManualTrack(float left, float top, float right, float bottom, int mode)
{
    return !HeadRequest(Command, "ManualTrack", left, top, right, bottom, mode)
                .run(cameraId, [&](Head& head) { return head.follow(left, top, right, bottom); });
}

bool CPTZCtrlStream::RegionalExposure(int left, int top, int right, int bottom)
{
    return !HeadRequest(Command, "RegionalExposure", left, top, right, bottom).run(cameraId, accepted);
}

bool CPTZCtrlStream::RegionalFocus(int left, int top, int right, int bottom)
{
    return !HeadRequest(Command, "RegionalFocus", left, top, right, bottom).run(cameraId, accepted);
}

bool CPTZCtrlStream::IsSupportRegionalExposure() { return supports(cameraId, "IsSupportRegionalExposure"); }
bool CPTZCtrlStream::IsSupportRegionalFocus() { return supports(cameraId, "IsSupportRegionalFocus"); }
bool CPTZCtrlStream::SupportSynchronizeFOV() { return supports(cameraId, "SupportSynchronizeFOV"); }

bool CPTZCtrlStream::FocusOnePush()
{
    return !HeadRequest(Command, "FocusOnePush").run(cameraId, [](Head& head) { return head.focusOnce(); });
}

bool CPTZCtrlStream::ResetLens()
{
    return !HeadRequest(Command, "ResetLens").run(cameraId, [](Head& head) { return head.resetLens(); });
}

bool CPTZCtrlStream::OneTouchCurise(bool on)
{
    return !HeadRequest(Command, "OneTouchCurise", onOrOff(on)).run(cameraId, [&](Head& head) {
        return head.patrolAllPresets(on);
    });
}

bool CPTZCtrlStream::OneTouchLightHouse(bool on, int seconds)
{
    return !HeadRequest(Command, "OneTouchLightHouse", onOrOff(on), seconds).run(cameraId, [&](Head& head) {
        return head.park(on, seconds);
    });
}

bool CPTZCtrlStream::SetManualFaceSnap(bool on)
{
    return switchOver(cameraId, "SetManualFaceSnap", &HeadState::faceCapture, on);
}

bool CPTZCtrlStream::GetManualFaceSnap(bool& on)
{
    unsigned error = 0;
    const int state = stateOf(cameraId, "GetManualFaceSnap", &HeadState::faceCapture, error);
    // When the state can't be read, the caller's variable keeps its value and only the result
    // tells of it.
    if (state >= 0) on = state != 0;
    return state >= 0;
}

bool CPTZCtrlStream::SetSynchronizeFOV(bool on)
{
    return switchOver(cameraId, "SetSynchronizeFOV", &HeadState::sameFieldOfView, on);
}

bool CPTZCtrlStream::SetLinkageStatus(bool on)
{
    return switchOver(cameraId, "SetLinkageStatus", &HeadState::linkage, on);
}

// Gives 1 for on, 0 for off and -1 when it can't be read; the reason for a failure is dropped.
int CPTZCtrlStream::GetLinkageStatus()
{
    unsigned error = 0;
    return stateOf(cameraId, "GetLinkageStatus", &HeadState::linkage, error);
}

bool CPTZCtrlStream::SetAutomaticCruise(unsigned& error, int& lockTime)
{
    error = HeadRequest(Command, "SetAutomaticCruise").run(cameraId, [&](Head& head) {
        constexpr int usualLock = 180;
        // This is a toggle, and lockTime receives the time from before it. With 0 the head gets
        // locked for 180 and the caller sees 0; with 180, or any rest of it, the lock is lifted
        // and the caller sees that rest.
        lockTime = head.lockTime();
        head.lock(lockTime ? 0 : usualLock);
        return SDK_DEV_NOERROR;
    });
    return !error;
}

int CPTZCtrlStream::GetAutomaticCruiseState(unsigned& error)
{
    // Stays -1 when the request fails before the head is asked, which keeps a failure apart from
    // 0, an unlocked head.
    int seconds = -1;
    error = HeadRequest(Question, "GetAutomaticCruiseState").run(cameraId, [&](Head& head) {
        seconds = head.lockTime();
        return SDK_DEV_NOERROR;
    });
    return seconds;
}

int CPTZCtrlStream::GetManualDeicingStatus(unsigned& error)
{
    return stateOf(cameraId, "GetManualDeicingStatus", &HeadState::lensHeater, error);
}

int CPTZCtrlStream::GetManualPTDeicingStatus(unsigned& error)
{
    return stateOf(cameraId, "GetManualPTDeicingStatus", &HeadState::panTiltHeater, error);
}

int CPTZCtrlStream::SetManualDeicingStatus(bool on)
{
    // Unlike its neighbours this returns the error code itself, so 0 means success here.
    return static_cast<int>(
        HeadRequest(Command, "SetManualDeicingStatus", onOrOff(on)).run(cameraId, [&](Head& head) {
            head.change(&HeadState::lensHeater, on);
            return SDK_DEV_NOERROR;
        }));
}

bool CPTZCtrlStream::SetManualPTDeicingStatus(unsigned& error, bool on)
{
    error = HeadRequest(Command, "SetManualPTDeicingStatus", onOrOff(on)).run(cameraId, [&](Head& head) {
        head.change(&HeadState::panTiltHeater, on);
        return SDK_DEV_NOERROR;
    });
    // The error goes out through the reference as well, so the caller has both the outcome and its
    // reason.
    return !error;
}

} // namespace Salvik
