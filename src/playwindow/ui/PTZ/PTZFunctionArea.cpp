#include "PTZFunctionArea.h"

#include "LightHouseConfig.h"
#include "PTZControlWnd.h"
#include "playwindow/logical/ShownElement.h"

#include <Halvine/ErrorInfoMgr.h>
#include <Halvine/InformationMgr.h>
#include <VexaGUIToolkit/Buttons.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QGridLayout>
#include <QPointer>
#include <QStyle>

using VexaPlayWindow::AsyncResult;
using VexaPlayWindow::CPTZCfgManager;
using VexaPlayWindow::PTZDispatch;
using VexaPlayWindow::ShownElement;

namespace
{

constexpr int buttonsInRow = 6;
/** Device errors of the heaters. */
constexpr uint powerTooWeak = 3001;
constexpr uint notColdEnough = 3003;
/** Errors of the module that reports what a device answered. */
constexpr int deviceModule = 50;
const char* const lockedName = "m_pBtnAutomaticCruiseSel";
const QString pictureFolder = ":/VexaCore/PTZ/Images/Public/Component/PTZ/";

struct AnimationRow
{
    const char* button;
    const char* pictureOff;
    /** Take turns while the function runs. */
    const char* picturesOn[2];
    int milliseconds;
};

const AnimationRow animationTable[] = {
    {"m_pBtnLight", "LightOff.svg", {"LightOn.svg", "LightOff.svg"}, 500},
    {"m_pBtnWiper", "WiperLeft.svg", {"WiperRight.svg", "WiperLeft.svg"}, 500},
    {"m_pBtnDeicing", "DeicingRight.svg", {"Deicing.svg", "DeicingRight.svg"}, 50},
    {"m_pBtnPTDeicing", "PTDeicing.svg", {"PTDeicing.svg", "PTDeicingRight.svg"}, 50},
};

struct HeaterRow
{
    int askForState;
    int askToSwitch;
    CPTZControlWnd::SharedState state;
    const char* readingFailed;
};

const HeaterRow heaterTable[] = {
    {CPTZCfgManager::Kind::GetDeicingState, CPTZCfgManager::Kind::ChangeDeicing,
     CPTZControlWnd::SharedState::LensHeater, "LensDeicingFailedToOevwIEkfl"},
    {CPTZCfgManager::Kind::GetManualPTDeicingStatus, CPTZCfgManager::Kind::ChangePTDeicing,
     CPTZControlWnd::SharedState::HeadHeater, "YuntaiDeicingFailedTnJJIwHrJ"},
};

const HeaterRow& rowOf(VexaPlayWindow::Heater heater) { return heaterTable[static_cast<int>(heater)]; }

struct ModeRow
{
    const char* button;
    void (CPTZControlWnd::*announce)(bool);
};

const ModeRow modeTable[] = {
    {"m_pBtn3D", &CPTZControlWnd::SignalOpen3DPos},
    {"m_pBtnManualTrack", &CPTZControlWnd::SignalOpenManualTrack},
    {"m_pBtnRegionalExposure", &CPTZControlWnd::SignalOpenRegionalExposure},
    {"m_pBtnRegionalFocus", &CPTZControlWnd::SignalOpenRegionalFocus},
    {"m_pBtnManualPersonTrack", &CPTZControlWnd::signalOpenManualPersonTrack},
};

void showFrame(QWidget& button, bool on)
{
    const QString style =
        on ? "QPushButton{border: 1px solid rgb(255,255,255);}" : "QPushButton{border: none;}";
    if (button.styleSheet() != style) button.setStyleSheet(style);
}

} // namespace

const PTZFunctionArea::Function PTZFunctionArea::functions[] = {
    {"m_pBtn3D", "3DPositioning", &PTZFunctionArea::toggle<Position3D>},
    {"m_pBtnKeyFocus", "AuxiliaryFocus", &PTZFunctionArea::focusOnce},
    {"m_pBtnResetPos", "LensInitialization", &PTZFunctionArea::resetLens},
    {"m_pBtnLight", "Light", &PTZFunctionArea::toggleLight},
    {"m_pBtnWiper", "Wiper", &PTZFunctionArea::toggleWiper},
    {"m_pBtnManualTrack", "ManualTracking", &PTZFunctionArea::toggle<ManualTrack>},
    {"m_pBtnMenu", "Menu", &PTZFunctionArea::openMenu},
    {"m_pBtnCurise", "One-touchPatrol", &PTZFunctionArea::toggleOneTouchPatrol},
    {"m_pBtnLighthouse", "One-touchPark", &PTZFunctionArea::park},
    {"m_pBtnDeicing", "TheLensDeicingGEFgvJxE", &PTZFunctionArea::askToSwitchLensHeater},
    {"m_pBtnManualFaceSnap", "ManualFaceCapture", &PTZFunctionArea::toggleFaceCapture},
    {"m_pBtnSynchronizeFOV", "SynchronizeFOV", &PTZFunctionArea::synchronizeFOV},
    {"m_pBtnRegionalFocus", "RegionalFocus", &PTZFunctionArea::toggle<RegionalFocus>},
    {"m_pBtnRegionalExposure", "RegionalExposure", &PTZFunctionArea::toggle<RegionalExposure>},
    {"m_pBtnManualPersonTrack", "MonitorTheTrackingOZvmKmj", &PTZFunctionArea::toggle<ManualPersonTrack>},
    {"m_pBtnPTDeicing", "YuntaiDeicingJpdpmDvE", &PTZFunctionArea::askToSwitchHeadHeater},
    {"m_pBtnAutomaticCruise", "Vexa-Core_Client.ajvndl0494.button", &PTZFunctionArea::switchCruiseLock},
    {"m_pBtnManualRanging", "ManualLaserRanging", &PTZFunctionArea::measureDistance},
};

PTZFunctionArea::PTZFunctionArea(CPTZControlWnd& panel) : QFrame(&panel), panel(panel)
{
    setObjectName("m_pFrameButton");
    setFixedSize(256, 90);
    auto* const grid = new QGridLayout(this);
    grid->setContentsMargins(0, 4, 0, 4);
    grid->setHorizontalSpacing(9);
    grid->setVerticalSpacing(4);
    int place = 0;
    for (const Function& function : functions) addButton(function, place++);

    for (int i = 0; i < AnimatedCount; ++i) {
        animations[i].button = findChild<QPushButton*>(animationTable[i].button);
        connect(&animations[i].timer, &QTimer::timeout, this, [this, i] { animate(Animated(i)); });
        showAnimated(Animated(i), false);
    }
    cruiseLock = findChild<QPushButton*>("m_pBtnAutomaticCruise");
    connect(&lockPoll, &QTimer::timeout, this, [this] {
        if (isVisible()) this->panel.Control().Tasks().PostLockTimeTask();
    });
    connectAnswers();
}

void PTZFunctionArea::addButton(const Function& function, int place)
{
    auto* const grid = static_cast<QGridLayout*>(layout());
    const int row = place / buttonsInRow;
    const int column = place % buttonsInRow;
    if (column) {
        auto* const line = new QFrame;
        line->setFrameShape(QFrame::VLine);
        line->setFixedSize(1, 16);
        grid->addWidget(line, row, 2 * column - 1, Qt::AlignCenter);
    }
    auto* const button = new VexaGUIToolkit::CPushButton;
    button->setObjectName(function.name);
    button->setToolTip(panel.Messages().text(function.toolTip));
    button->setFixedSize(24, 24);
    button->setIconSize({22, 22});
    // After a click on it the arrow keys still steer the camera.
    button->setFocusPolicy(Qt::TabFocus);
    showFrame(*button, false);
    connect(button, &QPushButton::clicked, this, function.run);
    grid->addWidget(button, row, 2 * column);
}

void PTZFunctionArea::connectAnswers()
{
    const auto& tasks = panel.Control().Tasks();
    using Tasks = CPTZCfgManager;
    connect(&tasks, &Tasks::singalGetDeicingStateFinished, this,
            [this](bool on) { showAnimated(LensHeater, on); });
    connect(&tasks, &Tasks::signalManualPTDeicingStatusFinished, this,
            [this](bool on) { showAnimated(HeadHeater, on); });
    connect(&tasks, &Tasks::signalChangeDeicingFinished, this,
            [this](bool on, uint error) { switchHeater(Heater::Lens, on, error); });
    connect(&tasks, &Tasks::signalChangePTDeicingFinished, this,
            [this](bool on, uint error) { switchHeater(Heater::PanTilt, on, error); });
    connect(&tasks, &Tasks::signalSetDeicingFinished, this, &PTZFunctionArea::showHeaterAnswer);

    connect(&tasks, &Tasks::signalAutomaticCruiseStateFinished, this, &PTZFunctionArea::showCruiseLock);
    connect(&tasks, &Tasks::signalLockTimeFinished, this, &PTZFunctionArea::showCruiseLock);
    connect(&tasks, &Tasks::signalSetAutomaticCruiseFinished, this, &PTZFunctionArea::showCruiseLockAnswer);

    connect(&tasks, &Tasks::signalManualFaceSnapStatusFinished, this, &PTZFunctionArea::showFaceCapture);
    connect(&tasks, &Tasks::signalSetManualFaceSnapFinished, this, [this](bool done, bool on) {
        if (!done) return;
        showFaceCapture(on);
        emit panel.SignalOpen3DPos(on);
    });

    connect(&tasks, &Tasks::signalSetRegionalExposureFinished, this,
            [this](bool supported) { enterIfSupported(RegionalExposure, supported); });
    connect(&tasks, &Tasks::signalRegionalFocusFinished, this,
            [this](bool supported) { enterIfSupported(RegionalFocus, supported); });
    connect(&tasks, &Tasks::signalSetManualPersonTrackFinished, this,
            [this](bool supported, const QString& why) {
                supported ? setMode(ManualPersonTrack, true) : panel.Messages().noteFailure(why);
            });

    connect(&tasks, &Tasks::signalAsyncResultFinished, this, &PTZFunctionArea::showResult);
    connect(&tasks, &Tasks::signalFailedElsewhere, this,
            [this](const QString& camera) { panel.Messages().error(camera, "ControllingPTZFailed"); });
    connect(&tasks, &Tasks::signalShowErrorInfo, this, [this](const QString& what) {
        VexaGUIToolkit::CUiSingleton<Halvine::CInformationMgr>::Instance().ShowLastErrorInfo(
            Halvine::CErrorInfoMgr::GetErrorInfo(), panel.Control().GetCameraName(), what, &panel);
    });
}

void PTZFunctionArea::cameraChanged()
{
    oneTouchPatrol = false;
    switching = {};
    lockPoll.stop();
    showCruiseLock(-1);
    showFaceCapture(false);
    for (int mode = 0; mode < ModeCount; ++mode) showMode(Mode(mode), false);
    showAnimated(LensHeater, false);
    showAnimated(HeadHeater, false);
    showLight();
    showWiper();
}

void PTZFunctionArea::refresh()
{
    showLight();
    showWiper();
    for (const int question :
         {CPTZCfgManager::Kind::GetDeicingState, CPTZCfgManager::Kind::GetManualFaceSnapStatus,
          CPTZCfgManager::Kind::GetManualPTDeicingStatus, CPTZCfgManager::Kind::GetAutomaticCruiseStatus})
        panel.Control().Tasks().PostTask(question);
}

// Pictures that take turns

void PTZFunctionArea::showAnimated(Animated function, bool on)
{
    const AnimationRow& row = animationTable[function];
    Animation& animation = animations[function];
    showFrame(*animation.button, on);
    if (on == animation.timer.isActive() && !animation.button->icon().isNull()) return;
    animation.second = false;
    animation.button->setIcon(QIcon(pictureFolder + (on ? row.picturesOn[0] : row.pictureOff)));
    on ? animation.timer.start(row.milliseconds) : animation.timer.stop();
}

void PTZFunctionArea::animate(Animated function)
{
    // Such a wiper wipes once and rests; it has no state to show.
    const auto& states = panel.Abilities().removeWiper.opt;
    if (function == Wiper && states.size() == 1 && states.front() == "false") return;
    Animation& animation = animations[function];
    animation.second = !animation.second;
    animation.button->setIcon(QIcon(pictureFolder + animationTable[function].picturesOn[animation.second]));
}

void PTZFunctionArea::showLight() { showAnimated(Light, panel.Control().IsLightOn()); }

void PTZFunctionArea::showWiper() { showAnimated(Wiper, panel.Control().IsWiperOn()); }

void PTZFunctionArea::toggleLight() { panel.Dispatch().ToggleLight(panel.Dispatch().GetSession()); }

void PTZFunctionArea::toggleWiper() { panel.Dispatch().ToggleWiper(panel.Dispatch().GetSession()); }

// Heaters

void PTZFunctionArea::askForHeater(Heater heater)
{
    panel.Control().Tasks().PostTask(rowOf(heater).askForState);
}

void PTZFunctionArea::askToSwitch(Heater heater)
{
    if (panel.Control().IsConsumerCloud()) return refuse();
    bool& waits = switching[static_cast<int>(heater)];
    if (!waits) waits = panel.Control().Tasks().PostTask(rowOf(heater).askToSwitch);
}

void PTZFunctionArea::switchHeater(Heater heater, bool wasOn, uint error)
{
    switching[static_cast<int>(heater)] = false;
    if (!maySwitch(heater, wasOn, error)) return;
    switching[static_cast<int>(heater)] = true;
    panel.Control().Tasks().PostSetDeicingTask(heater, !wasOn);
}

bool PTZFunctionArea::maySwitch(Heater heater, bool wasOn, uint error)
{
    const auto& messages = panel.Messages();
    if (!wasOn && error) {
        messages.noteFailure(messages.text(rowOf(heater).readingFailed) +
                             Halvine::CErrorInfoMgr::GetErrorInfoByCode(deviceModule, int(error)));
        return false;
    }
    return wasOn ||
           panel.Confirm(messages.text("Information"),
                         messages.text("ConfirmToEnableTheDe-icingHeaterNoteEnableTheDe-icingHeaterWhenThe"
                                       "TemperatureIsLowerThan0DegreeOrTheDevicesTemperatureMayBeHighAnd"
                                       "CauseException"));
}

bool PTZFunctionArea::toggleHeater(Heater heater)
{
    auto& control = panel.Control();
    if (!control.HasCamera()) return false;
    if (control.IsConsumerCloud()) {
        refuse();
        return false;
    }
    const bool ofLens = heater == Heater::Lens;
    uint error = 0;
    const bool wasOn =
        ofLens ? control.GetManualDeicingStatus(error) : control.GetManualPTDeicingStatus(error);
    if (!maySwitch(heater, wasOn, error)) return false;
    if (ofLens)
        error = uint(control.SetManualDeicingStatus(!wasOn));
    else
        control.SetManualPTDeicingStatus(error, !wasOn);
    showHeaterAnswer(heater, !wasOn, error);
    return error == 0;
}

void PTZFunctionArea::showHeaterAnswer(Heater heater, bool on, uint error)
{
    switching[static_cast<int>(heater)] = false;
    const auto& messages = panel.Messages();
    if (error == powerTooWeak)
        messages.noteFailure(messages.text(
            on ? "ManualDe-icingHeaterIsNotSupportedSwitchPOEModeToPOE+24VACOr12VDCPowerSupplyMode"
               : "TheDe-icingHeaterIsOnlySupportedUnderPOE+24VACOr12VDCPowerSupply"));
    else if (on && error == notColdEnough)
        messages.noteFailure(messages.text("TheCurrentTemperaturVpxWstJO"));
    else if (on && error)
        messages.noteFailure(messages.text("FailedToEnableManualDe-icingHeater") +
                             Halvine::CErrorInfoMgr::GetErrorInfo());
    else
        // After a failure to switch off, too: the buttons then show what the device reports.
        panel.NotifyPanels(rowOf(heater).state);
}

// The lock that keeps automatic patrols from moving the head

void PTZFunctionArea::switchCruiseLock()
{
    panel.Control().Tasks().PostTask(CPTZCfgManager::Kind::SetAutomaticCruise);
}

void PTZFunctionArea::showCruiseLock(int seconds)
{
    if (seconds < 0) return cruiseLock->setIcon(QIcon(pictureFolder + "DangerousGasDetect.svg"));
    // The style sheet has a picture for each name.
    cruiseLock->setObjectName(seconds ? lockedName : "m_pBtnAutomaticCruise");
    cruiseLock->style()->unpolish(cruiseLock);
    cruiseLock->style()->polish(cruiseLock);
    // A lock runs out, and others lock the head as well.
    if (!lockPoll.isActive()) lockPoll.start(1000);
}

void PTZFunctionArea::showCruiseLockAnswer(bool done, uint error, int secondsBefore)
{
    constexpr uint alreadyLocked = 4502;
    const auto& messages = panel.Messages();
    if (!done && error == alreadyLocked)
        messages.noteFailure(messages.text("Vexa-Core_Client.pspadffkvb3434.msg"));
    if (done) {
        if (secondsBefore >= 0) showCruiseLock(!secondsBefore);
        return;
    }
    // A device that fails may not have told what it was to change.
    const bool wasLocked = secondsBefore < 0 ? cruiseLock->objectName() == lockedName : secondsBefore;
    messages.noteFailure(
        messages.text(wasLocked ? "Vexa-Core_Client.csknskasq22.msg" : "Vexa-Core_Client.MVbddkf121zza.msg"));
}

// Functions that run once

void PTZFunctionArea::focusOnce() { panel.Control().Tasks().PostTask(CPTZCfgManager::Kind::SetOneKeyFocus); }

void PTZFunctionArea::resetLens()
{
    panel.Control().Tasks().PostTask(CPTZCfgManager::Kind::SetPTZResetPostion);
}

void PTZFunctionArea::openMenu()
{
    if (!panel.Control().CanSteer()) return;
    panel.Dispatch().StopRunningActions(PTZDispatch::Pattern | PTZDispatch::Patrol);
    if (modes[Position3D]) setMode(Position3D, false);
    panel.Control().Tasks().PostTask(CPTZCfgManager::Kind::SetMenu);
}

void PTZFunctionArea::toggleOneTouchPatrol()
{
    if (!panel.Control().CanSteer()) return;
    oneTouchPatrol = !oneTouchPatrol;
    panel.Control().Tasks().PostOneTouchCuriseTask(oneTouchPatrol);
}

void PTZFunctionArea::park()
{
    const auto camera = panel.Control().GetBinding();
    if (!panel.Control().CanSteer()) return;
    const QPointer<PTZFunctionArea> self = this;
    QPointer<VexaPlayWindow::CLightHouseConfig> dialog = new VexaPlayWindow::CLightHouseConfig(&panel);
    const bool accepted = dialog->exec() == QDialog::Accepted;
    if (!self) return;
    if (accepted && panel.Control().IsBound(camera))
        panel.Control().Tasks().PostOneLightHouseTask(true, dialog->GetTime());
    delete dialog;
}

void PTZFunctionArea::synchronizeFOV() { panel.Control().Tasks().PostSynchronizeFOVTask(true); }

void PTZFunctionArea::measureDistance() { panel.Control().Tasks().PostManualRangingTask(true); }

void PTZFunctionArea::showResult(AsyncResult request, bool done)
{
    if (done) return ShownElement(*panel.Control().GetCamera()).log(VexaPlayWindow::Operation::PTZControlled);
    panel.Messages().error(panel.Control().GetCameraName(),
                           request == AsyncResult::OneKeyFocus ? "AuxiliaryFocusFailed"
                           : request == AsyncResult::ResetLens ? "LensInitializationFailed"
                                                               : "ControllingPTZFailed");
}

void PTZFunctionArea::refuse()
{
    panel.Messages().error(panel.Control().GetCameraName(), "ControllingPTZFailed", {62, 320015});
}

// Modes in which the user works on the picture

void PTZFunctionArea::toggleFaceCapture() { panel.Control().Tasks().PostSetManualFaceSnapTask(!faceCapture); }

void PTZFunctionArea::showFaceCapture(bool on)
{
    faceCapture = on;
    showFrame(*findChild<QPushButton*>("m_pBtnManualFaceSnap"), on);
    if (on) showMode(ManualPersonTrack, false);
    findChild<QPushButton*>("m_pBtnManualPersonTrack")->setEnabled(!on);
}

template <PTZFunctionArea::Mode mode>
void PTZFunctionArea::toggle()
{
    constexpr int categoryWithoutRegions = 100;
    auto& control = panel.Control();
    const bool regional = mode == RegionalExposure || mode == RegionalFocus;
    if (modes[mode] || !control.CanSteer()) return setMode(mode, false);
    if (mode == ManualPersonTrack) return control.Tasks().PostManualPersonTrackTask();
    if (regional ? control.GetCameraDeviceData().iDeviceCategory == categoryWithoutRegions
                 : control.IsConsumerCloud())
        return refuse();
    if (!regional) return setMode(mode, true);
    control.Tasks().PostTask(mode == RegionalFocus ? CPTZCfgManager::Kind::SetRegionalFocus
                                                   : CPTZCfgManager::Kind::SetRegionalExposure);
}

void PTZFunctionArea::enterIfSupported(Mode mode, bool supported)
{
    if (supported) return setMode(mode, true);
    panel.Messages().error(panel.Control().GetCameraName(), "ControllingPTZFailed");
}

void PTZFunctionArea::setMode(Mode mode, bool on)
{
    showMode(mode, on);
    const auto announce = modeTable[mode].announce;
    emit(panel.*announce)(on);
}

void PTZFunctionArea::showMode(Mode mode, bool on)
{
    modes[mode] = on;
    showFrame(*findChild<QPushButton*>(modeTable[mode].button), on);
}
