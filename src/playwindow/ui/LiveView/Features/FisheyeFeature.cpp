#include "FisheyeFeature.h"

#include "playwindow/controller/LiveView/CameraDevice.h"
#include "playwindow/controller/LiveView/LiveViewController.h"
#include "playwindow/controller/LiveView/PreviewCycleWrapper.h"
#include "playwindow/ui/LiveView/LivePane.h"
#include "playwindow/ui/PTZ/PTZControlWnd.h"

#include <Salvik/PreviewICamera.h>
#include <Vexacore/Camera.h>

using pantavo::Pantavo;
using VexaPlayWindow::CLiveViewEvent;
using VexaPlayWindow::ShownElement;
namespace CameraDevice = VexaPlayWindow::CameraDevice;

namespace
{

constexpr int repeatTime = 30;
/** Presets keep the zoom in whole numbers. */
constexpr float zoomUnits = 1000;

pantavo::WndCtrlParam placeOf(const Salvik::FishEyePresetInfo& preset)
{
    return {preset.fPan, preset.fTilt, float(preset.wZoom) / zoomUnits};
}

} // namespace

FisheyeFeature::FisheyeFeature(LivePane& pane) : pane(pane), media(pane.Messages())
{
    held.setInterval(repeatTime);
    connect(&held, &QTimer::timeout, this, [this] {
        if (view) view->PTZControl(command, speed);
    });
    connect(&pane, &LivePane::SignalUpdateLiveViewState, this, [this](const CLiveViewEvent& event) {
        if (event.GetState() == CLiveViewEvent::StreamException) close();
    });
    // Recordings in its place have their own menu, and no use for a PTZ panel.
    connect(&pane, &LivePane::SignalPlayTypeChanged, this, [this](bool playback) {
        if (playback) close();
    });
}

FisheyeFeature::~FisheyeFeature() { delete view; }

std::vector<PaneAction> FisheyeFeature::actions()
{
    return {{CLiveViewMenuMgr::LiveViewActionType::Fisheye, [this](auto&) { isOpen() ? close() : open(); }}};
}

void FisheyeFeature::open()
{
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    bool cycles = pane.GetLiveViewController()->CycleWrapper()->IsCycle();
    emit pane.signalIsCycle(cycles);
    if (!camera || cycles) return;

    QWidget* const surface = pane.GetSurface();
    view = new Pantavo(pane.GetLiveViewController()->Preview()->GetPlayPort(), &pane);
    view->setObjectName("fisheyeView");
    view->setGeometry(surface->geometry());
    // In the video's place among the pane's widgets: messages stay before it.
    view->stackUnder(surface);
    view->show();
    surface->hide();
    connect(view, &Pantavo::signalSelected, &pane, &LivePane::Select);
    connect(view, &Pantavo::signalCloseFisheye, this, &FisheyeFeature::close);
    connect(view, &Pantavo::signalSnapshot, this, &FisheyeFeature::takePicture);
    connect(view, &Pantavo::signalMountChanged, this, &FisheyeFeature::saveMountType);
    connect(view, &Pantavo::signalFullScreen, &pane,
            [this] { emit pane.SignalLiveViewPlayWindowDoubleClick(view->x(), view->y(), false); });
    connect(view, &Pantavo::signalRunningChanged, this, &FisheyeFeature::markCruise);
    tasks.run([channel = CameraDevice::Channel(*camera)] { return CameraDevice::mountType(channel); },
              [this](std::optional<int> type) {
                  if (type) view->setMountType(pantavo::MountType::Type(*type));
              });
    showState();
}

void FisheyeFeature::showState()
{
    // The view has a menu of its own.
    pane.setContextMenuPolicy(isOpen() ? Qt::NoContextMenu : Qt::CustomContextMenu);
    pane.GetMenu()->SetFisheyeState(isOpen());
    if (panel) panel->SetFishEyeMode(isOpen());
    markCruise();
    emit opened(isOpen());
}

/** The panel forgets it while it follows another pane. */
void FisheyeFeature::markCruise()
{
    if (panel) panel->SetFishEyePatrolPlaying(view && view->isCurise() ? cruise : 0);
}

void FisheyeFeature::close()
{
    held.stop();
    if (!view) return;
    tasks.forget();
    // The view may be closing itself by its own menu.
    view->disconnect();
    view->hide();
    view->deleteLater();
    view = nullptr;
    pane.GetSurface()->show();
    showState();
}

void FisheyeFeature::laidOut(const QRect& picture)
{
    if (view) view->setGeometry(picture);
}

void FisheyeFeature::panelBound(CPTZControlWnd* bound)
{
    if (bound == panel) return;
    held.stop();
    if (panel) panel->disconnect(this);
    panel = bound;
    if (!panel) return;
    connectPanel();
    markCruise();
}

void FisheyeFeature::connectPanel()
{
    connect(panel, &CPTZControlWnd::SignalPTZControlStart, this, &FisheyeFeature::turn);
    // A stop always holds, whatever has become of the view.
    connect(panel, &CPTZControlWnd::SignalPTZControlStop, &held, &QTimer::stop);
    connect(panel, &CPTZControlWnd::SignalPTZAutoScanClicked, this, [this](int scanSpeed) {
        if (view) view->PTZAutoScan(scanSpeed);
    });
    connect(panel, &CPTZControlWnd::SignalCallPreset, this, &FisheyeFeature::callPreset);
    connect(panel, &CPTZControlWnd::SignalSetPreset, this, &FisheyeFeature::storePreset);
    connect(panel, &CPTZControlWnd::SignalRunPratrol, this, &FisheyeFeature::startCruise);
    connect(panel, &CPTZControlWnd::SinalStopPratrol, this, [this] {
        if (view) view->stopCurise();
    });
}

void FisheyeFeature::turn(int wantedCommand, int wantedSpeed)
{
    if (!view) return;
    command = pantavo::PTZCtrlCmd::Cmd(wantedCommand);
    speed = wantedSpeed;
    view->PTZControl(command, speed);
    held.start();
}

void FisheyeFeature::callPreset(int index)
{
    const auto& presets = panel->FishEyePresets();
    if (view && index >= 0 && index < int(presets.size())) view->setPTZ(placeOf(presets[index]));
}

void FisheyeFeature::storePreset(int index)
{
    if (!view) return;
    const pantavo::WndCtrlParam place = view->getPTZ();
    panel->AddFishEyePreset(
        {unsigned(index), place.pan, place.tilt, static_cast<std::uint16_t>(place.zoom * zoomUnits)});
}

void FisheyeFeature::startCruise()
{
    if (!view) return;
    std::vector<Salvik::FishEyeCruisePoint> path;
    cruise = panel->GetSelectedFishEyeCruisePath(path);
    std::vector<pantavo::FisheyeCruiseInfo> places;
    for (const auto& point : path) places.push_back({placeOf(point.struPreset), point.byDwell});
    view->startCurise(std::move(places));
}

void FisheyeFeature::takePicture()
{
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (!view || !camera) return;
    const ShownElement element(*camera);
    const QPointer<Pantavo> shown = view;
    if (!media.canTakePicture(element) || !shown) return;
    const std::string path = shown->snapshot();
    if (path.empty()) return pane.Messages().error(element.displayName(), "CaptureFailed");
    media.addPicture(element, QString::fromStdString(path));
}

void FisheyeFeature::showMountTypes()
{
    if (view) view->showMountTypes(QCursor::pos());
}

void FisheyeFeature::saveMountType(pantavo::MountType::Type type)
{
    const vexacore::ICamera* camera = pane.GetPreviewCamera();
    if (!camera) return;
    tasks.order(
        CameraDevice::deviceIdOf(*camera),
        [channel = CameraDevice::Channel(*camera), type] {
            return CameraDevice::setMountType(channel, type);
        },
        [this, type](bool saved) {
            if (saved) view->setMountType(type);
        });
}
