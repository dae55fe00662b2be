#pragma once

#include <Vexacore/Records.h>

#include <QString>

namespace vexacore
{
class ICamera;
}

/** Work for DeviceTasks: each holds copies of what it needs, waits for the answer and gives the note that tells the
 *  user how it went. */
namespace VexaPlayWindow::CameraDevice
{

/** In the order in which menus number what a lock can do. */
enum class DoorCommand
{
    Close,
    Open,
    KeepOpen,
    KeepClosed
};

/** Commands the access-control door that is linked to a camera. */
struct OperateDoor
{
    vexacore::LinkageDoorInfo door;
    DoorCommand command;

    QString operator()() const;
};

/** Commands a lock of an intercom device; locks count from 0. */
class OperateLock
{
public:
    OperateLock(const vexacore::ICamera& camera, int lock, DoorCommand command);

    /** Empty when there is nothing to tell: the camera's device has no login. */
    QString operator()() const;

private:
    bool send(const char* command) const;

    int login;
    int lock;
    DoorCommand command;
    std::string device;
    bool throughPush;
};

} // namespace VexaPlayWindow::CameraDevice
