#pragma once

#include "playwindow/controller/LiveView/DoorTasks.h"
#include "playwindow/logical/DeviceTasks.h"
#include "playwindow/logical/ShownElement.h"
#include "playwindow/ui/LiveView/PaneFeature.h"

#include <QPointer>

class LivePane;

namespace VexaPlayWindow
{
class CLinkageAccessPoint;
}

/** Commands the door that is linked to the camera and the locks, electric lock and alarm lamp of its device, and links
 *  the camera to a door. What the camera doesn't have isn't offered. */
class DoorFeature : public PaneFeature
{
public:
    explicit DoorFeature(LivePane& pane);
    ~DoorFeature() override;

    std::vector<PaneAction> actions() override;
    void started(vexacore::ICamera& camera) override;
    void stopping() override;
    void menuOpens(vexacore::ICamera& camera) override;

    /** One of the outputs of an alarm host. */
    struct Output;

private:
    using Command = VexaPlayWindow::CameraDevice::DoorCommand;

    void operateDoor(Command command);
    void operateLock(int lock, Command command);
    void tell(const VexaPlayWindow::CameraDevice::DoorReport& report);
    /** Tells how it went. */
    void order(const vexacore::ICamera& camera, const std::string& device,
               std::function<VexaPlayWindow::CameraDevice::DoorReport()> work);
    QString nameUnlessShown(const VexaPlayWindow::ShownElement& camera) const;
    void switchOutput(const Output& output, bool on);
    /** The menu offers to close what is open, and the other way round. */
    void askForOutputs(const vexacore::ICamera& camera);
    void offerLocks(const VexaPlayWindow::CameraDevice::LockOffer& offer);
    void offerDoors(vexacore::ICamera& camera);
    void link();
    void save(const std::pair<std::string, std::string>& chosen);

    LivePane& pane;
    /** Of the camera for which the menu was made. */
    std::string lastCameraId;
    /** How many orders to lock and lamp have been answered for the camera on show. */
    int outcomes = 0;
    VexaPlayWindow::DeviceTasks tasks;
    /** Their outcome is told whatever the pane turns to. */
    VexaPlayWindow::DeviceTasks orders;
    QPointer<VexaPlayWindow::CLinkageAccessPoint> linking;
};
