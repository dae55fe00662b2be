#pragma once

#include "playwindow/controller/LiveView/CameraDevice.h"
#include "playwindow/logical/DeviceTasks.h"
#include "playwindow/logical/ShownElement.h"
#include "playwindow/ui/LiveView/PaneFeature.h"

#include <QObject>

class LivePane;

/** Shows in the picture what the camera's own analysis finds, lets the camera follow what moves, and ends its alarm. */
class AnalysisFeature : public QObject, public PaneFeature
{
    Q_OBJECT

public:
    explicit AnalysisFeature(LivePane& pane);

    std::vector<PaneAction> actions() override;
    void started(vexacore::ICamera& camera) override;
    void stopping() override;
    void menuOpens(vexacore::ICamera& camera) override;

private:
    using Channel = VexaPlayWindow::CameraDevice::Channel;
    using Tracking = VexaPlayWindow::CameraDevice::Tracking;

    void offerTracking(const vexacore::ICamera& camera);
    void askForTracking();
    void toggleTracking();
    void orderTracking(const vexacore::ICamera& camera, Tracking (*order)(const Channel&));
    void showTracking(const VexaPlayWindow::ShownElement& camera, Tracking now);
    void askToTrackFromAfar();
    void toggleShieldedArea();
    void toggleExhaust();
    void toggleSmartRule();
    void showFire(CLiveViewMenuMgr::CheckActionType item, bool show);
    void hideAreas();
    void beginPicture(const vexacore::ICamera& camera);
    void showRefusal();

    LivePane& pane;
    VexaPlayWindow::DeviceTasks tasks;
    /** Whether the camera tracks. An order outdates these, but not the question whether it can. */
    VexaPlayWindow::DeviceTasks stateQuestions;
    /** Their outcome is told whatever the pane turns to. */
    VexaPlayWindow::DeviceTasks orders;
    bool shieldedAreaShown = false;
    bool exhaustShown = false;
};
