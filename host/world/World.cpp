/*
 * Keeps the simulated site in memory: areas with their cameras and doors, and an index of cameras
 * by id, all guarded by one mutex. Additions and removals alter the data under the lock, release
 * it and then tell the observers and the Qt signal, so that a listener may call back. A camera's
 * own notices come in through UpdateElementState and go out as changes of its area. Alarms take
 * another way: they are handed to the thread of the Qt application.
 */
#include "World.h"

#include "recordings/Archive.h"
#include "scene/VideoFeed.h"

#include <Keel/Log.h>
#include <Keel/Singleton.h>
#include <Ostrel/AlarmTransfer.h>

#include <QCoreApplication>
#include <QFile>
#include <QThread>

namespace world
{
namespace
{

// The relay's signal carries a bare pointer, from which a listener takes its copy with CopyTo. The
// lambda in raiseAlarm owns the object, so the pointer must not outlive that call.
struct RelayedAlarm : ostrel::IAlarmObject
{
    explicit RelayedAlarm(ostrel::IntelAlarmEventInfo info) : info(std::move(info)) {}
    void CopyTo(ostrel::IntelAlarmEventInfo& copy) const override { copy = info; }

    ostrel::IntelAlarmEventInfo info;
};

/** On the GUI thread, where panels live; without one nobody hears it. */
void tellPanels(std::function<void(ostrel::AlarmTransfer&)> tell)
{
    // On the application's own thread the lambda runs before invokeMethod returns; from another
    // one it is queued for the application's event loop.
    if (QCoreApplication* const application = QCoreApplication::instance())
        QMetaObject::invokeMethod(application, [tell = std::move(tell)] {
            tell(Keel::CSingleton<ostrel::AlarmTransfer>::Instance());
        });
}

std::optional<VideoFeed> feedOfCamera(const std::string& id)
{
    const auto camera = World::instance().camera(id);
    if (!camera) return {};
    camera->noteViewer();
    const CameraSettings now = camera->settings();

    VideoFeed feed;
    feed.cameraId = id;
    feed.name = now.name;
    feed.address = now.source;
    // Being offline comes first: it is told as a failed connection, whatever fault the stream has.
    feed.failure = now.online ? now.streamFault : Keel::Error::ErrorCode{50, SDK_DEV_NETWORK_FAIL_CONNECT};
    feed.requiredKey = camera->device().ability().streamKey;
    feed.givenKey = now.device.strStreamKey;
    feed.keysGiven = now.keysGiven;
    feed.streamType = now.stream.iStreamType;
    feed.findings = now.findings;
    const PtzPosition view = camera->head().position();
    feed.pan = static_cast<float>(view.pan);
    feed.tilt = static_cast<float>(view.tilt);
    feed.zoom = static_cast<float>(view.zoom);
    return feed;
}

} // namespace

// The static is built at the first call, and other threads wait for it meanwhile. Nothing that the
// constructor runs may call this, since entering it again during initialisation is undefined.
World& World::instance()
{
    // Never destroyed: device threads and other singletons may still ask for it while the process ends.
    static World* const world = new World;
    return *world;
}

World::World()
{
    // The name is spelled as in the signal's declaration, because Qt finds the types of queued
    // arguments by that text and doesn't know the alias.
    qRegisterMetaType<Change>("vexacore::IGroupManagerObserver::Param");
    setFeedLookup(feedOfCamera);
    const QString path = qEnvironmentVariable("PANEL_SITE");
    // A failed load leaves the site as it was, so the built-in one can simply follow.
    if (path.isEmpty() || !load(path)) load(QStringLiteral(":/world/site.json"));
}

bool World::load(const QString& path, QString* reason)
{
    QFile file(path);
    QString error;
    std::vector<Area> areas;
    if (file.open(QIODevice::ReadOnly))
        areas = readSite(file.readAll(), error);
    else
        error = file.errorString();
    // An empty error is the sign of success. The site is touched after this check, when everything
    // has been read.
    if (!error.isEmpty()) {
        KEEL_LOG(Error, "The site " + path.toStdString() + " can't be read: " + error.toStdString());
        if (reason) *reason = error;
        return false;
    }
    replace(std::move(areas));
    return true;
}

// Observers stay registered: they hear the old areas go and the built-in ones come.
void World::reset()
{
    session.clear();
    Archive::instance().reset();
    load(QStringLiteral(":/world/site.json"));
}

void World::replace(std::vector<Area> areas)
{
    // areas() gives a copy, so removeArea may erase from the site during the loop. Going through
    // it also retires the old cameras and tells the observers.
    for (const Area& area : this->areas()) removeArea(area.id);
    for (const Area& area : areas)
        for (const auto& camera : area.cameras) camera->AddObserver(this);
    {
        std::lock_guard lock(mutex);
        site = areas;
        for (const Area& area : site)
            for (const auto& camera : area.cameras) camerasById[camera->GetElementID()] = camera;
    }
    // Told when all areas are in place, so a listener that hears of the first can already ask for
    // the last. The loop runs over the local copy, since the lock is gone.
    for (const Area& area : areas) tell({Change::GroupAdded, area.id, {}});
}

// The copy shares its cameras with the site, but its doors are as they were at the time of the
// call.
std::vector<Area> World::areas() const
{
    std::lock_guard lock(mutex);
    return site;
}

std::optional<Area> World::area(const std::string& id) const
{
    std::lock_guard lock(mutex);
    const auto found = std::ranges::find(site, id, &Area::id);
    return found == site.end() ? std::nullopt : std::optional(*found);
}

std::vector<std::shared_ptr<Camera>> World::cameras() const
{
    std::lock_guard lock(mutex);
    std::vector<std::shared_ptr<Camera>> all;
    for (const Area& area : site) all.insert(all.end(), area.cameras.begin(), area.cameras.end());
    return all;
}

std::shared_ptr<Camera> World::camera(const std::string& id) const
{
    std::lock_guard lock(mutex);
    const auto found = camerasById.find(id);
    return found == camerasById.end() ? nullptr : found->second;
}

// login() runs with the mutex held, so it must not call back into World: the mutex can't be locked
// twice by one thread.
std::shared_ptr<Camera> World::cameraOfLogin(int login) const
{
    std::lock_guard lock(mutex);
    for (const Area& area : site)
        for (const auto& camera : area.cameras)
            if (camera->login() == login) return camera;
    return nullptr;
}

// cameras() takes the lock itself, so it must not be held here. The search then runs on the copy.
std::shared_ptr<Camera> World::cameraOfDevice(const std::string& deviceId) const
{
    const auto all = cameras();
    const auto found = std::ranges::find(all, deviceId, &Camera::GetDeviceID);
    return found == all.end() ? nullptr : *found;
}

// The caller must hold the mutex. Areas and cameras share one set of ids: an area "7" keeps a
// camera from being called "7".
bool World::idTaken(const std::string& id) const
{
    return camerasById.contains(id) || std::ranges::find(site, id, &Area::id) != site.end();
}

bool World::addArea(const std::string& id, const std::string& name)
{
    {
        std::lock_guard lock(mutex);
        // Check and insertion happen under one lock, so of two threads with the same id one gets
        // false.
        if (id.empty() || idTaken(id)) return false;
        site.push_back({id, name, {}, {}});
    }
    tell({Change::GroupAdded, id, {}});
    return true;
}

bool World::removeArea(const std::string& id)
{
    std::vector<std::shared_ptr<Camera>> gone;
    {
        std::lock_guard lock(mutex);
        const auto area = std::ranges::find(site, id, &Area::id);
        if (area == site.end()) return false;
        gone = std::move(area->cameras);
        retired.insert(retired.end(), gone.begin(), gone.end());
        for (const auto& camera : gone) camerasById.erase(camera->GetElementID());
        site.erase(area);
    }
    // One notice stands for the whole area; no ElementRemoved follows for its cameras. By now
    // neither the area nor they can be found.
    tell({Change::GroupRemoved, id, {}});
    for (const auto& camera : gone) {
        // Done before announceRemoval, so that nothing the camera then sends its observers comes
        // back to UpdateElementState.
        camera->RemoveObserver(this);
        tellOfDevice(*camera, vexacore::IAbstractDeviceManagerObserver::Param::Removed);
        camera->announceRemoval();
    }
    return true;
}

std::shared_ptr<Camera> World::addCamera(CameraSettings settings, const DeviceAbility& ability)
{
    std::shared_ptr<Camera> camera;
    {
        std::lock_guard lock(mutex);
        const auto area = std::ranges::find(site, settings.areaId, &Area::id);
        if (area == site.end() || settings.id.empty() || idTaken(settings.id)) return nullptr;
        // The area's own name wins over what the caller has put into the settings.
        settings.areaName = area->name;
        camera = std::make_shared<Camera>(std::move(settings), ability);
        camera->AddObserver(this);
        area->cameras.push_back(camera);
        camerasById[camera->GetElementID()] = camera;
    }
    tellOfDevice(*camera, vexacore::IAbstractDeviceManagerObserver::Param::Added);
    tell({Change::ElementAdded, camera->GetGroupID(), camera->GetElementID()});
    return camera;
}

bool World::removeCamera(const std::string& id)
{
    std::shared_ptr<Camera> camera;
    {
        std::lock_guard lock(mutex);
        const auto found = camerasById.find(id);
        if (found == camerasById.end()) return false;
        // Taken before the erase, which ends the life of what the iterator points to.
        camera = found->second;
        camerasById.erase(found);
        for (Area& area : site) std::erase(area.cameras, camera);
        retired.push_back(camera);
    }
    camera->RemoveObserver(this);
    tellOfDevice(*camera, vexacore::IAbstractDeviceManagerObserver::Param::Removed);
    tell({Change::ElementRemoved, camera->GetGroupID(), id});
    camera->announceRemoval();
    return true;
}

// The command's text becomes the door's state as it is. No notice goes out; a new call of areas()
// shows it.
bool World::controlDoor(const std::string& guid, const std::string& command)
{
    std::lock_guard lock(mutex);
    for (Area& area : site)
        for (Door& door : area.doors)
            if (door.guid == guid && door.online) {
                door.state = command;
                return true;
            }
    return false;
}

// Adds the area's id, which observers of groups need. A notice that arrives after the camera was
// removed finds nothing and is dropped.
void World::UpdateElementState(const vexacore::IElementObserver::Param& param)
{
    if (const auto changedCamera = camera(param.elementId))
        tell({Change::ElementChanged, changedCamera->GetGroupID(), param.elementId});
}

// Call it without the mutex, because listeners may ask World for the changed area or camera at
// once.
void World::tell(const Change& change)
{
    observers.notify([&](auto& observer) { observer.UpdateGroupManager(change); });
    emit changed(change);
}

void World::tellOfDevice(const Camera& camera, int change)
{
    const vexacore::IAbstractDeviceManagerObserver::Param param{change, camera.GetDeviceID()};
    deviceObservers.notify([&](auto& observer) { observer.UpdateDeviceManager(param); });
}

// std::function needs a lambda that can be copied. With the shared pointer its copies share one
// alarm.
void World::raiseAlarm(ostrel::IntelAlarmEventInfo alarm)
{
    tellPanels([alarm = std::make_shared<RelayedAlarm>(std::move(alarm))](ostrel::AlarmTransfer& relay) {
        emit relay.signalAlarmEventInfo(static_cast<ostrel::IAlarmObject*>(alarm.get()));
    });
}

void World::setAlarm(const std::string& cameraId, int type, bool on, const QString& name)
{
    const auto source = camera(cameraId);
    if (!source) return;
    const std::string code = source->GetElementCode();
    tellPanels([=](ostrel::AlarmTransfer& relay) {
        // The second argument names the alarm by camera and type: code "A1" and type 3 give
        // "A1/3", both when it begins and when it ends, so the two can be matched.
        emit relay.signalAlarmState(code, code + "/" + std::to_string(type), vexacore::Alarm::AlarmType(type),
                                    on, name);
    });
}

// True means that the alarm was handed on, not that a panel has it. Unlike setAlarm it asks that
// the camera be online.
bool World::raiseTrafficAlarm(const std::string& cameraId, int eventCode,
                              const protocol::IntelAlarmVehicleInfo& vehicle, std::int64_t time)
{
    const auto source = camera(cameraId);
    if (!source || !source->IsOnline()) return false;
    const CameraSettings now = source->settings();
    ostrel::IntelAlarmEventInfo alarm;
    alarm.deviceName = now.device.strDeviceName;
    alarm.cameraCode = now.code;
    alarm.eventCode = eventCode;
    alarm.alarmTime = time;
    alarm.areaName = now.areaName;
    alarm.sourceName = now.areaName;
    alarm.intelAlarm.IntelAlarmVehicleInfoList.push_back(vehicle);
    raiseAlarm(std::move(alarm));
    return true;
}

} // namespace world
