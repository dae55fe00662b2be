#pragma once

#include <Vexacore/Records.h>

#include <QString>

#include <set>

namespace vexacore
{
class ICamera;
}

/** Work for DeviceTasks: each holds copies of what it needs and waits for the answer. */
namespace VexaPlayWindow::CameraDevice
{

/** What the user is told of a command. */
struct DoorReport
{
    bool success = false;
    /** Empty when there is nothing to tell. */
    QString text;
};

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

    DoorReport operator()() const;
};

/** Commands a lock of an intercom device; locks count from 0. */
class OperateLock
{
public:
    OperateLock(const vexacore::ICamera& camera, int lock, DoorCommand command);

    /** There is nothing to tell when the camera's device has no login. */
    DoorReport operator()() const;

private:
    bool send(const char* command) const;

    int login;
    int lock;
    DoorCommand command;
    std::string device;
    bool throughPush;
};

/** How the locks of an intercom device can be commanded. */
struct LockOffer
{
    enum Kind
    {
        None,
        /** One lock that can only be opened. */
        OneLock,
        /** Several that can only be opened. */
        SeveralLocks,
        /** One lock with commands of its own. */
        Commands
    };

    Kind kind = None;
    std::set<DoorCommand> commands;
};

/** Asks the camera's device for its locks. */
class FindLocks
{
public:
    explicit FindLocks(const vexacore::ICamera& camera);

    LockOffer operator()() const;

private:
    std::vector<std::string> commandNames() const;

    int login;
    std::string device;
    bool hasLocks;
    bool throughGateway;
};

/** Whether the site has devices that control doors. */
bool hasDoorDevices();

} // namespace VexaPlayWindow::CameraDevice
