#pragma once

#include "playwindow/controller/PTZ/CameraAbilities.h"
#include "playwindow/controller/PTZ/PTZDispatch.h"
#include "playwindow/logical/UserMessages.h"

#include <QFrame>
#include <QSet>
#include <QTimer>

#include <memory>

class PTZFunctionArea;
class PatrolPage;
class PatternPage;
class PresetPage;
class PtzPage;

namespace Ui
{
class CPTZControlClass;
}

/**
 * The PTZ panel: direction pad, lens buttons and speed, functions of the camera, and its presets, patterns and patrols.
 * It steers the one camera that is bound to it. A move lasts as long as the operator holds it, and ends with whatever
 * takes the panel or the camera away from him. It starts disabled, and its functions and tables are hidden.
 */
class CPTZControlWnd : public QFrame
{
    Q_OBJECT
public:
    using SharedState = VexaPlayWindow::PTZDispatch::SharedState;

    /** With the cache, a camera whose abilities aren't all in it is not asked for them: the panel emits
        SignalNeedGetAbilityFromDevice. */
    explicit CPTZControlWnd(QWidget* parent = nullptr, bool reserved = false, bool fishEye = false,
                            bool useAbilityCache = false);
    ~CPTZControlWnd() override;

    /** Null unbinds. The session is that of a consumer-cloud camera's live view, else empty. Always true. */
    bool SetCamera(vexacore::ICamera* camera, const std::string& session);
    /** Whether the user may steer the bound camera. */
    void EnablePanel(bool enable);
    void SetFishEyeMode(bool fishEye);
    /** Does nothing unless told to apply it. */
    void SetPatrolFrameVisible(bool apply, bool visible);
    void ShowFunctionArea(bool show);
    void StepSpeed(bool up);
    void ClearAllPattern();

    // A fisheye view calls and stores its presets and runs its patrols itself.
    void AddFishEyePreset(const Salvik::FishEyePresetInfo& preset);
    /** In the order by which SignalCallPreset names them. */
    const std::vector<Salvik::FishEyePresetInfo>& FishEyePresets() const;
    /** Gives the number of the patrol, 0 when none is chosen. */
    int GetSelectedFishEyeCruisePath(std::vector<Salvik::FishEyeCruisePoint>& points) const;
    /** Which patrol the fisheye window runs, 0 for none. */
    void SetFishEyePatrolPlaying(int number);

    /** Runs in the background; the tables fill when the answers come. */
    void GetAbilityFromDevice();

    // What the buttons of the functions and the presets do, for hosts with buttons of their own.

    /** These wait for the camera. False when the heater stays as it was. */
    bool ToggleDeicing();
    bool TogglePTDeicing();
    // Of the chosen preset, as far as the table offers it.
    void OnClickBtnPresetRun();
    void OnClickBtnPresetEdit();
    void OnClickBtnPresetRemove();
    /** Stores the present position in the chosen preset, under this name. */
    void OnSavePresetData(const QString& strPresetName);
    /** The same in the chosen preset if it is free, else in the first free one. */
    void OnAddPreset(const QString& strPresetName);
    /** Asks for the name first; in a fisheye window for the number. */
    void OnClickBtnPresetAdd();

    // The buttons of the modes in which the user works on the picture.
    void Set3DPositionState(bool on);
    void SetManualTrackState(bool on);
    void SetRegionalExposureState(bool on);
    void SetRegionalFocusState(bool on);
    void SetManualPersonTrackState(bool on);
    void SetLinkageStatus(bool on) { control->SetLinkageStatus(on); }
    int GetLinkageStatus() const { return control->GetLinkageStatus(); }

    // For the parts of the panel.

    VexaPlayWindow::CPTZControl& Control() const { return *control; }
    VexaPlayWindow::PTZDispatch& Dispatch() const { return *dispatch; }
    const VexaPlayWindow::CameraAbilities& Abilities() const { return abilities; }
    /** Until then a preset that looks free may be taken. Consumer-cloud cameras have no abilities to ask for. */
    bool AreAbilitiesKnown() const
    {
        return abilitiesKnown || !control->HasCamera() || control->IsConsumerCloud();
    }
    const VexaPlayWindow::UserMessages& Messages() const { return messages; }
    int MaxPatrolCount() const;
    int MaxPatrolPointCount() const;
    /** Asks the user. False as well when the panel has turned to another camera meanwhile, or is gone: then its caller
        touches nothing more. */
    bool Confirm(const QString& title, const QString& question);
    /** Refreshes a state in all panels of this camera, this one included. */
    void NotifyPanels(SharedState state, int value = -1);

signals:
    void SignalNeedGetAbilityFromDevice();
    void SignalPTZWndClosed();

    void SignalOpen3DPos(bool bOpen);
    void SignalOpenManualTrack(bool bOpen);
    void SignalOpenRegionalExposure(bool bOpen);
    void SignalOpenRegionalFocus(bool bOpen);
    void signalOpenManualPersonTrack(bool bOpen);

    // What a fisheye view or an eagle-eye device has to do in place of the camera.
    void SignalPTZControlStart(int iCommand, int iSpeed);
    void SignalPTZControlStop();
    void SignalPTZAutoScanClicked(int iSpeed);
    void SignalSetPreset(int iPresetNum);
    void SignalCallPreset(int iPresetNum);
    void SignalRunPratrol();
    void SinalStopPratrol();
    void SignalEagleControl(int iCommand, int iSpeed);
    void SignalEagleControlStop();
    void SignalEagleAutoScanClicked(int iSpeed);

protected:
    bool event(QEvent* event) override;
    void closeEvent(QCloseEvent* event) override;
    void keyPressEvent(QKeyEvent* event) override;
    void keyReleaseEvent(QKeyEvent* event) override;

private:
    void connectHands();
    void connectDispatch();
    void press(int code);
    void release(int code);
    void letGo();
    /** Counts a key as released that wasn't pressed again at once. */
    void endKeyRelease();
    void toggleAutoPan();
    void addPage(PtzPage* page, const QString& picture, const char* toolTip);
    void setPartsEnabled(bool enable);
    void showNewCamera();
    /** Asks the camera what isn't known of it, unless it is being asked. */
    void askWhatIsUnknown();
    void findEagleEye();
    void loadAbilities();
    void showAbilities();
    void refresh(SharedState state, int value);

    std::unique_ptr<Ui::CPTZControlClass> form;
    VexaPlayWindow::UserMessages messages;
    std::unique_ptr<VexaPlayWindow::CPTZControl> control;
    std::unique_ptr<VexaPlayWindow::PTZDispatch> dispatch;
    VexaPlayWindow::CameraAbilities abilities;
    bool abilitiesKnown = false;
    bool eagleEyeKnown = false;
    /** The user hears once for each camera that it doesn't tell its abilities. */
    bool failureTold = false;
    /** Abilities that are being asked for. */
    VexaPlayWindow::DeviceTasks queries;
    PTZFunctionArea* functions;
    QList<PtzPage*> pages;
    PresetPage* presets;
    PatternPage* patterns;
    PatrolPage* patrols;
    /** The kinds of movement that a button or key is held for. */
    QSet<int> held;
    /** Runs while the release of an arrow key, by its code, may still be half of a repeat. */
    QTimer keyRelease;
    int releasedKey = VexaPlayWindow::NoPTZCode;
    const bool useAbilityCache;
    bool functionAreaShown = false;
};
