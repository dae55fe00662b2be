#pragma once

#include "PTZControl.h"

#include <QFlags>

namespace VexaPlayWindow
{

/**
 * Turns what the operator does - on the direction pad, the lens buttons, the keyboard, the video - into
 * commands, and ends first what runs on the camera already. Panels add their widgets; all else that steering
 * needs is here. For a fisheye view or an eagle-eye device signals go out in place of commands. GUI thread
 * only.
 */
class PTZDispatch : public QObject
{
    Q_OBJECT
public:
    enum Action
    {
        AutoPan = 1,
        Pattern = 2,
        Patrol = 4,
        Everything = AutoPan | Pattern | Patrol
    };
    Q_DECLARE_FLAGS(Actions, Action)

    /** What panels of one camera refresh for each other. */
    enum class SharedState
    {
        AutoPan = 1,
        Running, ///< patterns and patrols, as the command layer knows them
        Light,
        Wiper,
        PresetName, ///< with the preset's number
        LensHeater,
        HeadHeater
    };

    explicit PTZDispatch(CPTZControl& control) : control(control) {}

    /** The session is that of a consumer-cloud camera's live view, else empty. Stops what is still held. */
    void SetCamera(vexacore::ICamera* camera, const std::string& session);
    /** For when the camera may be back. */
    void SendMissedStops();
    const std::string& GetSession() const { return session; }
    void SetFishEye(bool fishEye);
    /** Moves go out as signals, because the play window steers the device's second lens. */
    void SetEagleRouting(bool on);
    /** The panel's slider. */
    void SetSpeed(int value) { speed = value; }
    /** The number of the pattern that the user has chosen in the list; 0 for none. */
    void SetSelectedPattern(int number) { selectedPattern = number; }

    /** A command by its number. A speed below 1 means the slider's. With check3D, nothing is sent to a
     *  camera whose joystick moves all axes at once, and the result is true. */
    bool PtzControl(PtzControlType type, bool stop, int value, int speed, bool check3D,
                    const std::string& session);
    bool Control3DPTZ(const tagKB3DPTZCONTROL* movement, bool stop);

    /** Pad and lens buttons: start while held, stop on release. */
    void Press(int code);
    void Release(int code);
    /** Releases whatever is held: on disabling, hiding, and when panel or window lose the operator's
     *  attention. */
    void ReleaseAll();

    bool GotoPreset(int number);
    bool ToggleLight(const std::string& session);
    bool ToggleWiper(const std::string& session);
    bool ToggleAutoPan(const std::string& session);
    /** The centre of the pad. */
    void OnAutoTurn();
    bool SelZoomIn(int left, int top, int right, int bottom);

    bool StartPatrol(int number);
    /** Stops the running one; true when none runs. */
    bool StopPatrol();
    /** Ends a recording first. */
    bool StartPattern(int number);
    bool StopPattern();
    bool StartPatternRecording(int number);
    bool StopPatternRecording();

    /** Ends what runs on the camera, before another command moves it. What the camera refuses to end stays
     *  noted as running. */
    void StopRunningActions(Actions actions);

signals:
    /** All panels of the camera have to refresh this state. */
    void SharedStateChanged(SharedState state);

    void SignalPTZControlStart(int code, int speed);
    void SignalPTZControlStop();
    /** Speed 0 stops. */
    void SignalPTZAutoScanClicked(int speed);
    void SignalEagleControl(int code, int speed);
    void SignalEagleControlStop();
    void SignalEagleAutoScanClicked(int speed);
    void SignalCallPreset(int index);
    void SignalRunPratrol();
    void SinalStopPratrol();

    /** No pattern runs while one is being recorded: tell the user. */
    void PatternRefused();

private:
    /** Where held pads and buttons go, other than to the camera itself. */
    enum class Way
    {
        FishEye,
        EagleEye
    };

    bool run(int code, bool stop, int value, int wantedSpeed, const std::string& way);
    bool move(int code, bool stop, int wantedSpeed, const std::string& way);
    bool toggle(int code, bool on, SharedState state, const std::string& way);
    bool runFirstPattern();

    CPTZControl& control;
    std::string session;
    int speed = 4;
    int selectedPattern = 0;
    bool eagleRouting = false;
    std::optional<Way> signalled;
};

Q_DECLARE_OPERATORS_FOR_FLAGS(PTZDispatch::Actions)

} // namespace VexaPlayWindow
