#pragma once

#include "PTZBinding.h"
#include "PTZCommands.h"
#include "PTZPresetName.h"
#include "PTZRecords.h"
#include "playwindow/logical/DeviceTasks.h"
#include "playwindow/logical/UserMessages.h"

#include <Keel/Error.h>
#include <Morvant/PTZAbilities.h>

#include <QObject>
#include <QPointer>

#include <map>
#include <optional>

namespace VexaPlayWindow
{

class CPTZCfgManager;

/**
 * Sends one panel's commands to its camera. Failures are shown to the user and what he did is logged.
 * Commands answer at once; presets and patrols are read and written in the background, with the panel
 * disabled until all answers have come. Whatever still moves when the panel turns to another camera is
 * stopped first. GUI thread only.
 */
class CPTZControl : public QObject
{
    Q_OBJECT
public:
    /** Messages open over the first widget. The owner is the panel that is disabled while it waits. */
    CPTZControl(QWidget* messageParent, bool fishEye, QWidget* owner);
    ~CPTZControl() override;

    static bool HasCameraId(const vexacore::ICamera* camera);
    static bool IsNonPTZChannel(const vexacore::ICamera* camera);

    /** Null unbinds, and so does a camera without a head. The same camera again changes nothing, except
     *  that a new object for the same id takes the old one's place. */
    bool SetCamera(vexacore::ICamera* camera);
    bool IsShowing(const vexacore::ICamera* camera) const;
    vexacore::ICamera* GetCamera() const { return binding ? binding->camera.load() : nullptr; }
    bool HasCamera() const { return binding != nullptr; }
    /** Empty without a camera. */
    std::string GetCameraId() const { return binding ? binding->id : std::string(); }
    /** The camera's name for messages; empty without one. */
    QString GetCameraName() const;
    /** Null without a camera. Hold it to go on with the same camera later. */
    std::shared_ptr<PTZBinding> GetBinding() const { return binding; }
    /** Whether this binding is still the one that the panel shows: ask after each dialog. */
    bool IsBound(const std::shared_ptr<PTZBinding>& earlier) const { return earlier && earlier == binding; }
    /** Whether it keeps its owner disabled. */
    bool IsWaiting() const { return waiting > 0; }
    /** Default values without a camera: these would count as consumer-cloud, so ask IsConsumerCloud(). */
    vexacore::CameraDeviceData GetCameraDeviceData() const;
    bool IsConsumerCloud() const { return binding && binding->isConsumerCloud(); }

    void SetFishEye(bool fishEye) { showsFishEye = fishEye; }
    bool IsFishEye() const { return showsFishEye; }
    /** A fisheye window can be steered without a camera. */
    bool CanSteer() const { return showsFishEye || HasCamera(); }

    /** The requests that needn't be answered at once. */
    CPTZCfgManager& Tasks() { return *tasks; }

    // Commands. They return false without a camera, and after a failure, which the user has then been shown.
    bool Control(int code, bool stop, int speed, const std::string& session = {});
    /** Stops directions, zoom, focus, iris and joystick that were started here, each with the session of
     *  its start. */
    void StopMoving();
    /** Whether a movement of the same kind was started and not stopped yet. */
    bool IsMoving(int code) const { return movements.contains(movementKind(code)); }
    bool IsJoystickMoving() const { return joystick.has_value(); }
    bool Control3DPTZ(const tagKB3DPTZCONTROL* movement, bool stop);
    bool Preset(unsigned code, unsigned number);
    /** The device may change the number. */
    bool PresetRuvex(unsigned code, unsigned& number);
    bool SetPresetName(const SDK_DEV_PRESET_NAME* names, int count);
    /** Shows no failure. */
    bool GetPresetName(SDK_DEV_PRESET_NAME* names, int count);
    bool Cruise(unsigned code, unsigned char patrol, unsigned char point = 0, unsigned short value = 0);
    bool Track(unsigned code);
    bool TrackEx(unsigned code, int pattern);
    bool SelZoomIn(const SDK_DEV_POINT_FRAME* frame);
    bool ManualTrack(float left, float top, float right, float bottom, int mode);
    bool RegionalExposure(int left, int top, int right, int bottom);
    bool RegionalFocus(int left, int top, int right, int bottom);
    bool FocusOnePush();
    bool ResetLens();
    bool OneTouchCurise(bool on);
    bool OneTouchLightHouse(bool on, int seconds);
    bool SetManualFaceSnap(bool on);
    bool SetSynchronizeFOV(bool on);
    bool OpenMenu();
    bool IsSupportRegionalExposure();
    bool IsSupportRegionalFocus();
    bool SupportSynchronizeFOV();

    // These show and log nothing.
    int GetLinkageStatus();
    bool SetLinkageStatus(bool on);
    /** True while the heater is on. */
    bool GetManualDeicingStatus(unsigned& error);
    bool GetManualPTDeicingStatus(unsigned& error);
    int SetManualDeicingStatus(bool on);
    bool SetManualPTDeicingStatus(unsigned& error, bool on);
    bool GetManualFaceSnap();
    bool GetFishEyeCruisePaths(std::vector<Salvik::FishEyeCruisePathInfo>& paths);
    bool AddFishEyePreset(const Salvik::FishEyePresetInfo& preset);
    bool RemoveFishEyePreset(const Salvik::FishEyePresetInfo& preset);
    bool ControlBySession(unsigned code, bool stop, int speed, const std::string& session);
    bool GetPTZPatrol(long number, SDK_DEV_CRUISEPOINT_V50& path, int count);

    // What runs on the camera, as all who show it know. Without a camera nothing runs.
    bool IsAutoPanRunning() const;
    bool SetAutoPanState(bool on);
    bool IsLightOn() const;
    void SetLightState(bool on);
    bool IsWiperOn() const;
    void SetWiperState(bool on);
    bool IsPatternRecording() const { return GetRecordingPatternNo() != 0; }
    bool IsPatternRunning() const { return GetRunningPatternNo() != 0; }
    bool IsPatrolRunning() const { return GetRunningPatrolNo() != 0; }
    /** 0 when there is none. */
    int GetRecordingPatternNo() const;
    int GetRunningPatternNo() const;
    int GetRunningPatrolNo() const;
    void SetPatternRecordingState(bool on, int number);
    void SetPatternRunningState(bool on, int number);
    void SetPatrolRunningState(bool on, int number);
    QString GetPresetNameByNo(int number) const;
    bool SetPresetNameByNo(const QString& name, int number);
    bool HasRuvexPreset(const QString& name) const;
    int GetRuvexPresetNo(const QString& name) const;
    bool SetRuvexPresetInfo(const QString& name, int row, unsigned deviceNumber);

    // Requests in the background. Each is answered by one of the signals below, unless the panel has turned
    // to another camera or view by then. The owner is enabled again before the last answer is told.
    void SetPatrol(int maxPointCount, const CruisePathStruct& path);
    /** Nothing happens for a consumer-cloud device, which keeps no patrols. */
    void GetPatrols(int count);
    void GetPatrolByNo(int number);
    void DeletePatrol(int number, const Morvant::Patrol& ability);
    /** Type 0 asks for the list of the patrol editor, 1 for all that the device or fisheye window keeps. */
    void GetDevicePreset(const Morvant::Preset& ability, int type);

signals:
    /** The number is the patrol that was written. */
    void signalSetDevicePatrolFinish(vexacore::ICamera* camera, Keel::Error::ErrorCode error, int number);
    void signalGetDevicePatrolFinish(vexacore::ICamera* camera, Keel::Error::ErrorCode error,
                                     const std::vector<CruisePathStruct>& paths);
    void signalGetDevicePatrolByNoFinish(vexacore::ICamera* camera, Keel::Error::ErrorCode error,
                                         const CruisePathStruct& path);
    void signalGetDevicePresetFinish(vexacore::ICamera* camera, Keel::Error::ErrorCode error,
                                     const std::vector<PresetStruct>& presets);
    /** The number is the patrol that was cleared. */
    void signalDelDevicePatrolByNoFinish(vexacore::ICamera* camera, Keel::Error::ErrorCode error, int number);
    /** Records of presets 1 and up; their names are empty when the device doesn't keep them. */
    void signalGetAllDevicePresetFinish(vexacore::ICamera* camera, Keel::Error::ErrorCode error,
                                        const std::vector<SDK_DEV_PRESET_NAME>& presets);
    void signalGetAllFishEyePresetFinish(vexacore::ICamera* camera, Keel::Error::ErrorCode error,
                                         const std::vector<Salvik::FishEyePresetInfo>& presets);

private:
    using Stream = Salvik::CPTZCtrlStream;

    template <class... Parameters, class... Arguments>
    bool send(const char* failure, bool logged, bool (Stream::*call)(Parameters...),
              Arguments&&... arguments);
    /** The same for a command that begins a movement, or may do so. */
    template <class... Parameters, class... Arguments>
    bool move(std::optional<int> movement, const char* failure, bool logged,
              bool (Stream::*call)(Parameters...), Arguments&&... arguments);
    bool finish(bool done, const char* failure, bool logged);
    template <class Work, class Result>
    void request(Work work, void (CPTZControl::*answer)(vexacore::ICamera*, Keel::Error::ErrorCode, Result),
                 const char* failureElsewhere = nullptr);
    vexacore::IPTZStatus* status() const;

    QPointer<QWidget> owner;
    UserMessages messages;
    bool showsFishEye;
    std::shared_ptr<PTZBinding> binding;
    /** What started and has not been stopped yet, by its kind: a camera turns, zooms and focuses at the same time. */
    std::map<int, PTZMovement> movements;
    std::optional<tagKB3DPTZCONTROL> joystick;
    /** The direction and speed of the last start: held keys repeat it. */
    std::pair<int, int> lastDirection;
    DeviceTasks changes;
    DeviceTasks questions;
    int waiting = 0;
    std::unique_ptr<CPTZCfgManager> tasks;
};

} // namespace VexaPlayWindow

Q_DECLARE_METATYPE(vexacore::ICamera*)
