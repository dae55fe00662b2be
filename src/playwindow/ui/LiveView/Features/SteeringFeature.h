#pragma once

#include "playwindow/logical/DeviceTasks.h"
#include "playwindow/ui/LiveView/PaneFeature.h"
#include "playwindow/ui/Overlay/OnScreenPtzController.h"

#include <Halvine/PermissionManager.h>

#include <QTimer>

class LivePane;

/** Steers the camera with the mouse on its picture, through the PTZ panel while that follows the pane, and enlarges a
 *  part of the picture. */
class SteeringFeature : public PaneFeature
{
public:
    explicit SteeringFeature(LivePane& pane);

    COnScreenPtzController& Modes() { return modes; }

    /** Moves all axes of the camera at once. The start needs its live picture and the right; a stop always goes out. */
    bool steer(const tagKB3DPTZCONTROL* movement, bool stop);

    std::vector<PaneAction> actions() override;
    void started(vexacore::ICamera& camera) override;
    void stopping() override;
    void menuOpens(vexacore::ICamera& camera) override;
    void panelBound(CPTZControlWnd* next) override;
    bool mouse(const PaneMouse& mouse) override;

private:
    using PtzControlType = VexaPlayWindow::PtzControlType;

    void connectRequests();
    void linkCameras(CLiveViewMenuMgr::BallLinkActionType way);
    void steer(PtzControlType command, bool stop);
    void followPerson(float startX, float startY, float endX, float endY);
    bool wheel(const PaneMouse& mouse);
    bool wheelSteers() const;
    void sendMissedStops();
    void endPatternRecording();
    void endWheelZoom();
    void endJoystick();
    /** The panel while it is bound to the camera on show; else null. */
    CPTZControlWnd* boundPanel() const;
    /** The same while the user may steer that camera. */
    CPTZControlWnd* usablePanel(Halvine::ShowNoPrivilegeWay refusal = Halvine::ShowNote);

    LivePane& pane;
    QPointer<CPTZControlWnd> panel;
    COnScreenPtzController modes;
    VexaPlayWindow::DeviceTasks tasks;
    /** Whether the device was asked if it links cameras: once for each stream, or the user couldn't leave that mode. */
    bool knowsLinkage = false;
    /** Runs from the start of a wheel's zoom until the next one may begin. */
    QTimer wheelPause;
    PtzControlType wheelZoom = PtzControlType::None;
    /** Through this pane. Others may show the same camera. */
    bool joystickMoves = false;
};
