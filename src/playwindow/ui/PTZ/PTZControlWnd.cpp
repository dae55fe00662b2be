#include "PTZControlWnd.h"

#include "PTZFunctionArea.h"
#include "Patrol/PatrolPage.h"
#include "Pattern/PatternPage.h"
#include "Preset/PresetPage.h"
#include "PtzPage.h"
#include "playwindow/controller/PTZ/PTZCfgManager.h"
#include "ui_PTZControlWnd.h"

#include <VexaGUIToolkit/Dialog.h>

#include <QKeyEvent>
#include <QPointer>

using VexaPlayWindow::AbilityAnswer;
using VexaPlayWindow::CPTZControl;
using VexaPlayWindow::PTZDispatch;

namespace
{

/** Every panel that lives. Those of one camera refresh each other. */
QList<CPTZControlWnd*>& panels()
{
    static QList<CPTZControlWnd*> list;
    return list;
}

int arrowCode(int key)
{
    switch (key) {
    case Qt::Key_Up:
        return VexaPlayWindow::TiltUp;
    case Qt::Key_Down:
        return VexaPlayWindow::TiltDown;
    case Qt::Key_Left:
        return VexaPlayWindow::PanLeft;
    case Qt::Key_Right:
        return VexaPlayWindow::PanRight;
    default:
        return VexaPlayWindow::NoPTZCode;
    }
}

} // namespace

PtzPage::PtzPage(CPTZControlWnd& panel) : QWidget(&panel), panel(panel) {}

CPTZControlWnd::CPTZControlWnd(QWidget* parent, bool, bool fishEye, bool useAbilityCache)
    : QFrame(parent),
      form(std::make_unique<Ui::CPTZControlClass>()),
      messages(this, "CPTZControlWnd"),
      control(std::make_unique<CPTZControl>(this, fishEye, this)),
      dispatch(std::make_unique<PTZDispatch>(*control)),
      useAbilityCache(useAbilityCache)
{
    form->setupUi(this);
    setFocusPolicy(Qt::StrongFocus);
    keyRelease.setSingleShot(true);
    connect(&keyRelease, &QTimer::timeout, this, &CPTZControlWnd::endKeyRelease);
    functions = new PTZFunctionArea(*this);
    form->panelLayout->insertWidget(1, functions, 0, Qt::AlignHCenter);
    connectHands();
    connectDispatch();
    connect(form->m_pTabWidget, &QTabWidget::currentChanged, this, [this](int index) {
        if (index >= 0 && functionAreaShown) pages[index]->opened();
    });
    addPage(presets = new PresetPage(*this), "Preset_nor", "Preset");
    addPage(patterns = new PatternPage(*this), "Pattern", "Pattern");
    addPage(patrols = new PatrolPage(*this), "cruise", "Patrol");
    ShowFunctionArea(false);
    SetFishEyeMode(fishEye);
    setPartsEnabled(fishEye);
    panels() << this;
}

CPTZControlWnd::~CPTZControlWnd()
{
    panels().removeOne(this);
    letGo();
    // Pages and functions still hear of the command layer while they end.
    disconnect(form->m_pTabWidget, nullptr, this, nullptr);
    qDeleteAll(pages);
    delete functions;
}

void CPTZControlWnd::connectHands()
{
    connect(form->m_pPTZCloud, &CPTZCloud::signalPressSection, this, [this](int section) {
        section == CPTZCloud::Center ? toggleAutoPan() : press(VexaPlayWindow::SectionToPtzCode(section));
    });
    connect(form->m_pPTZCloud, &CPTZCloud::signalReleaseSection, this, [this](int section) {
        section == CPTZCloud::Center ? toggleAutoPan() : release(VexaPlayWindow::SectionToPtzCode(section));
    });
    const std::pair<QAbstractButton*, int> lensButtons[] = {
        {form->m_pBtnFocusDistanceAdd, VexaPlayWindow::ZoomIn},
        {form->m_pBtnFocusDistanceSub, VexaPlayWindow::ZoomOut},
        {form->m_pBtnFocusPointAdd, VexaPlayWindow::FocusNear},
        {form->m_pBtnFocusPointSub, VexaPlayWindow::FocusFar},
        {form->m_pBtnApertureAdd, VexaPlayWindow::IrisOpen},
        {form->m_pBtnApertureSub, VexaPlayWindow::IrisClose},
    };
    for (const auto& [button, code] : lensButtons) {
        connect(button, &QAbstractButton::pressed, this, [this, code = code] { press(code); });
        connect(button, &QAbstractButton::released, this, [this, code = code] { release(code); });
    }
    connect(form->m_pSliderSpeed, &QSlider::valueChanged, dispatch.get(), &PTZDispatch::SetSpeed);
    dispatch->SetSpeed(form->m_pSliderSpeed->value());
}

void CPTZControlWnd::connectDispatch()
{
    const PTZDispatch* const from = dispatch.get();
    connect(from, &PTZDispatch::SignalPTZControlStart, this, &CPTZControlWnd::SignalPTZControlStart);
    connect(from, &PTZDispatch::SignalPTZControlStop, this, &CPTZControlWnd::SignalPTZControlStop);
    connect(from, &PTZDispatch::SignalPTZAutoScanClicked, this, &CPTZControlWnd::SignalPTZAutoScanClicked);
    connect(from, &PTZDispatch::SignalCallPreset, this, &CPTZControlWnd::SignalCallPreset);
    connect(from, &PTZDispatch::SignalRunPratrol, this, &CPTZControlWnd::SignalRunPratrol);
    connect(from, &PTZDispatch::SinalStopPratrol, this, &CPTZControlWnd::SinalStopPratrol);
    connect(from, &PTZDispatch::SignalEagleControl, this, &CPTZControlWnd::SignalEagleControl);
    connect(from, &PTZDispatch::SignalEagleControlStop, this, &CPTZControlWnd::SignalEagleControlStop);
    connect(from, &PTZDispatch::SignalEagleAutoScanClicked, this,
            &CPTZControlWnd::SignalEagleAutoScanClicked);
    connect(from, &PTZDispatch::SharedStateChanged, this, [this](SharedState state) { NotifyPanels(state); });
    connect(from, &PTZDispatch::PatternRefused, this,
            [this] { messages.note(messages.text("PleaseStopRecordingPatternBeforeProceeding")); });
}

void CPTZControlWnd::addPage(PtzPage* page, const QString& picture, const char* toolTip)
{
    const QString folder = ":/VexaCore/PTZ/Images/Public/Component/PTZ/";
    QIcon icon(folder + picture + ".svg");
    icon.addFile(folder + QString(picture).remove("_nor") + "_sli.svg", {}, QIcon::Normal, QIcon::On);
    pages << page;
    const int index = form->m_pTabWidget->addTab(page, icon, {});
    form->m_pTabWidget->setTabToolTip(index, messages.text(toolTip));
}

void CPTZControlWnd::toggleAutoPan()
{
    dispatch->OnAutoTurn();
    // The pad shows what the click asked for. A fisheye view answers later, the camera has answered now.
    if (!control->IsFishEye()) refresh(SharedState::AutoPan, -1);
}

void CPTZControlWnd::press(int code)
{
    // Later it would end what begins now.
    if (keyRelease.isActive()) endKeyRelease();
    held.insert(VexaPlayWindow::movementKind(code));
    dispatch->Press(code);
}

void CPTZControlWnd::release(int code)
{
    // What has ended already would stop the next camera, or what the user has started since.
    if (held.remove(VexaPlayWindow::movementKind(code))) dispatch->Release(code);
}

void CPTZControlWnd::letGo()
{
    held.clear();
    keyRelease.stop();
    dispatch->ReleaseAll();
}

bool CPTZControlWnd::SetCamera(vexacore::ICamera* camera, const std::string& session)
{
    const std::string before = control->GetCameraId();
    if (!control->IsShowing(camera)) letGo();
    dispatch->SetCamera(camera, session);
    if (!control->HasCamera()) setPartsEnabled(control->IsFishEye());
    if (before == control->GetCameraId() && !before.empty()) return true;
    showNewCamera();
    return true;
}

void CPTZControlWnd::showNewCamera()
{
    queries.forget();
    abilities = {};
    abilitiesKnown = eagleEyeKnown = failureTold = false;
    dispatch->SetEagleRouting(false);
    form->m_pTabWidget->setCurrentIndex(0);
    for (PtzPage* page : pages) page->cameraChanged();
    functions->cameraChanged();
    refresh(SharedState::AutoPan, -1);
    if (!control->HasCamera()) return;

    // Consumer-cloud devices know a slow and a fast speed.
    const bool cloud = control->IsConsumerCloud();
    form->m_pSliderSpeed->setMaximum(cloud ? 2 : 7);
    if (cloud) {
        StepSpeed(true);
        if (functionAreaShown) showAbilities();
        return;
    }
    askWhatIsUnknown();
}

void CPTZControlWnd::askWhatIsUnknown()
{
    if (!control->HasCamera() || control->IsConsumerCloud() || queries.outstanding()) return;
    if (!eagleEyeKnown) findEagleEye();
    if (!abilitiesKnown) loadAbilities();
}

void CPTZControlWnd::findEagleEye()
{
    const auto camera = control->GetBinding();
    const vexacore::EagleEyeInfo info = control->GetCamera()->GetEagleEyeInfo();
    eagleEyeKnown = info.bEagleEye || camera->device.iDeviceType == vexacore::CameraDeviceData::EagleEye;
    if (eagleEyeKnown) {
        const auto& own = info.channels;
        dispatch->SetEagleRouting(std::find(own.begin(), own.end(), std::to_string(camera->channel)) ==
                                  own.end());
        return;
    }
    queries.ask(
        camera->deviceId, [camera] { return VexaPlayWindow::AskForEagleEye(*camera); },
        [this](std::optional<bool> eagleEye) {
            eagleEyeKnown = eagleEye.has_value();
            dispatch->SetEagleRouting(eagleEye.value_or(false));
        });
}

void CPTZControlWnd::loadAbilities()
{
    if (!useAbilityCache) return GetAbilityFromDevice();
    abilitiesKnown = VexaPlayWindow::ReadCachedAbilities(*control->GetBinding(), abilities);
    if (!abilitiesKnown) {
        abilities = {};
        emit SignalNeedGetAbilityFromDevice();
    } else if (functionAreaShown) {
        showAbilities();
    }
}

void CPTZControlWnd::GetAbilityFromDevice()
{
    const auto camera = control->GetBinding();
    if (!camera) return;
    queries.ask(
        camera->deviceId,
        [camera, cache = useAbilityCache] { return VexaPlayWindow::AskForAbilities(*camera, cache); },
        [this](AbilityAnswer answer) {
            abilities = std::move(answer.abilities);
            abilitiesKnown = answer.isKnown;
            if (functionAreaShown) showAbilities();
            if (failureTold) return;
            failureTold = !answer.failures.empty();
            constexpr int deviceModule = 50;
            for (const AbilityAnswer::Failure& failure : answer.failures)
                messages.error(control->GetCameraName(), failure.what, {deviceModule, int(failure.error)});
        });
}

void CPTZControlWnd::showAbilities()
{
    for (PtzPage* page : pages) page->abilitiesChanged();
    functions->refresh();
}

void CPTZControlWnd::setPartsEnabled(bool enable)
{
    if (!enable) {
        letGo();
        form->m_pTabWidget->setCurrentIndex(0);
    }
    for (QWidget* part : {static_cast<QWidget*>(form->m_pContentFrame), static_cast<QWidget*>(functions),
                          static_cast<QWidget*>(form->m_pTabWidget)})
        part->setEnabled(enable);
}

void CPTZControlWnd::EnablePanel(bool enable)
{
    if (enable) dispatch->SendMissedStops();
    setPartsEnabled(enable);
    if (!enable) return;
    askWhatIsUnknown();
    presets->listMissing();
}

void CPTZControlWnd::SetFishEyeMode(bool fishEye)
{
    const bool changed = fishEye != control->IsFishEye();
    if (changed) letGo();
    dispatch->SetFishEye(fishEye);
    functions->setVisible(functionAreaShown && !fishEye);
    for (QWidget* button : {form->m_pBtnFocusPointAdd, form->m_pBtnFocusPointSub, form->m_pBtnApertureAdd,
                            form->m_pBtnApertureSub})
        button->setVisible(!fishEye);
    form->m_pPTZCloud->SetSectionsEnabled(
        {CPTZCloud::TopLeft, CPTZCloud::TopRight, CPTZCloud::BottomLeft, CPTZCloud::BottomRight}, !fishEye);
    form->m_pTabWidget->setTabVisible(pages.indexOf(patterns), !fishEye);
    if (changed && functionAreaShown) showAbilities();
}

void CPTZControlWnd::SetPatrolFrameVisible(bool apply, bool visible)
{
    if (apply) form->m_pTabWidget->setTabVisible(pages.indexOf(patrols), visible);
}

void CPTZControlWnd::AddFishEyePreset(const Salvik::FishEyePresetInfo& preset)
{
    presets->AddFishEyePreset(preset);
}

const std::vector<Salvik::FishEyePresetInfo>& CPTZControlWnd::FishEyePresets() const
{
    return presets->FishEyePresets();
}

int CPTZControlWnd::GetSelectedFishEyeCruisePath(std::vector<Salvik::FishEyeCruisePoint>& points) const
{
    return patrols->GetSelectedFishEyeCruisePath(points);
}

void CPTZControlWnd::SetFishEyePatrolPlaying(int number) { patrols->SetFishEyePatrolPlaying(number); }

bool CPTZControlWnd::ToggleDeicing() { return functions->toggleHeater(VexaPlayWindow::Heater::Lens); }

bool CPTZControlWnd::TogglePTDeicing() { return functions->toggleHeater(VexaPlayWindow::Heater::PanTilt); }

void CPTZControlWnd::OnClickBtnPresetRun() { presets->pressButton(VexaGUIToolkit::LeftPixmapRole); }

void CPTZControlWnd::OnClickBtnPresetEdit() { presets->pressButton(VexaGUIToolkit::AreaRightPixmapRole); }

void CPTZControlWnd::OnClickBtnPresetRemove() { presets->pressButton(VexaGUIToolkit::RightPixmapRole); }

void CPTZControlWnd::OnSavePresetData(const QString& strPresetName) { presets->save(strPresetName); }

void CPTZControlWnd::OnAddPreset(const QString& strPresetName) { presets->add(strPresetName); }

void CPTZControlWnd::OnClickBtnPresetAdd() { presets->askToAdd(); }

void CPTZControlWnd::ClearAllPattern() { patterns->ClearAllPattern(); }

void CPTZControlWnd::ShowFunctionArea(bool show)
{
    functionAreaShown = show;
    functions->setVisible(show && !control->IsFishEye());
    form->m_pTabWidget->setVisible(show);
    if (show) showAbilities();
}

void CPTZControlWnd::StepSpeed(bool up)
{
    form->m_pSliderSpeed->setValue(form->m_pSliderSpeed->value() + (up ? 1 : -1));
}

int CPTZControlWnd::MaxPatrolCount() const
{
    constexpr int largestByte = 255; // as which a patrol's number is sent
    if (control->IsConsumerCloud()) return 0;
    return qMin(abilities.patrol.iPatrolCount.value_or(control->IsFishEye() ? 32 : 16), largestByte);
}

int CPTZControlWnd::MaxPatrolPointCount() const { return abilities.patrol.iMaxPointCount.value_or(32); }

bool CPTZControlWnd::Confirm(const QString& title, const QString& question)
{
    const auto camera = control->GetBinding();
    const bool fishEye = control->IsFishEye();
    const QPointer<CPTZControlWnd> self = this;
    const bool confirmed = VexaGUIToolkit::CWarningDlg::CheckMessageInfo(title, question, this);
    return self && confirmed && control->GetBinding() == camera && control->IsFishEye() == fishEye;
}

void CPTZControlWnd::NotifyPanels(SharedState state, int value)
{
    const std::string id = control->GetCameraId();
    if (id.empty()) return;
    for (CPTZControlWnd* panel : QList(panels()))
        if (panel->control->GetCameraId() == id) panel->refresh(state, value);
}

void CPTZControlWnd::refresh(SharedState state, int value)
{
    switch (state) {
    case SharedState::AutoPan:
        return form->m_pPTZCloud->SetSectionChecked(CPTZCloud::Center, control->IsAutoPanRunning());
    case SharedState::Light:
        return functions->showLight();
    case SharedState::Wiper:
        return functions->showWiper();
    case SharedState::LensHeater:
        return functions->askForHeater(VexaPlayWindow::Heater::Lens);
    case SharedState::HeadHeater:
        return functions->askForHeater(VexaPlayWindow::Heater::PanTilt);
    case SharedState::Running:
        for (PtzPage* page : pages) page->runningChanged();
        return;
    case SharedState::PresetName:
        for (PtzPage* page : pages) page->presetChanged(value);
        return;
    }
}

void CPTZControlWnd::Set3DPositionState(bool on) { functions->showMode(PTZFunctionArea::Position3D, on); }

void CPTZControlWnd::SetManualTrackState(bool on) { functions->showMode(PTZFunctionArea::ManualTrack, on); }

void CPTZControlWnd::SetRegionalExposureState(bool on)
{
    functions->showMode(PTZFunctionArea::RegionalExposure, on);
}

void CPTZControlWnd::SetRegionalFocusState(bool on)
{
    functions->showMode(PTZFunctionArea::RegionalFocus, on);
}

void CPTZControlWnd::SetManualPersonTrackState(bool on)
{
    functions->showMode(PTZFunctionArea::ManualPersonTrack, on);
}

bool CPTZControlWnd::event(QEvent* event)
{
    // Whoever can no longer let go of a button or key no longer holds it. While the panel waits for lists,
    // its buttons and keys let go by themselves, and what the mouse holds on the picture goes on.
    const QEvent::Type type = event->type();
    if (type == QEvent::Hide || type == QEvent::WindowDeactivate || type == QEvent::FocusOut ||
        (type == QEvent::EnabledChange && !isEnabled() && !control->IsWaiting()))
        letGo();
    return QFrame::event(event);
}

void CPTZControlWnd::closeEvent(QCloseEvent* event)
{
    emit SignalPTZWndClosed();
    QFrame::closeEvent(event);
}

void CPTZControlWnd::keyPressEvent(QKeyEvent* event)
{
    const int code = arrowCode(event->key());
    // Tables and the slider pass on arrow keys that lead them nowhere; those aren't meant for the camera.
    if (code == VexaPlayWindow::NoPTZCode || !hasFocus()) return QFrame::keyPressEvent(event);
    if (event->isAutoRepeat() || !form->m_pContentFrame->isEnabled()) return;
    if (keyRelease.isActive() && code == releasedKey) return keyRelease.stop();
    press(code);
}

void CPTZControlWnd::keyReleaseEvent(QKeyEvent* event)
{
    const int code = arrowCode(event->key());
    if (code == VexaPlayWindow::NoPTZCode) return QFrame::keyReleaseEvent(event);
    if (event->isAutoRepeat() || !held.contains(VexaPlayWindow::movementKind(code))) return;
    // A held key repeats as a release with a press, which X11 doesn't always mark as such.
    constexpr int halfOfRepeat = 30;
    releasedKey = code;
    keyRelease.start(halfOfRepeat);
}

void CPTZControlWnd::endKeyRelease()
{
    keyRelease.stop();
    release(releasedKey);
}
