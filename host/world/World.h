#pragma once

#include "Session.h"
#include "Site.h"

#include <Vexacore/GroupManager.h>

#include <QObject>

#include <optional>
#include <unordered_map>

namespace ostrel
{
struct IntelAlarmEventInfo;
}
namespace protocol
{
struct IntelAlarmVehicleInfo;
}

namespace world
{

/** The one simulated site behind all host libraries. It starts with the built-in site, or with the one in the file
 *  that the variable PANEL_SITE names. Callable from any thread; notices are given on the thread that changes
 *  something, with no lock held. */
class World : public QObject, private vexacore::IElementObserver
{
    Q_OBJECT
public:
    using Change = vexacore::IGroupManagerObserver::Param;

    static World& instance();

    /** Replaces the whole site. A file that can't be read changes nothing and gives false, and the reason. */
    bool load(const QString& path, QString* reason = nullptr);
    /** The built-in site as it was at the start, and a user who may do everything. */
    void reset();

    std::vector<Area> areas() const;
    std::optional<Area> area(const std::string& id) const;
    std::vector<std::shared_ptr<Camera>> cameras() const;
    /** Null when there is none. */
    std::shared_ptr<Camera> camera(const std::string& id) const;
    /** The camera with an online device of this login handle. */
    std::shared_ptr<Camera> cameraOfLogin(int login) const;

    /** The camera whose device has this id. */
    std::shared_ptr<Camera> cameraOfDevice(const std::string& deviceId) const;

    /** False when the id is taken. */
    bool addArea(const std::string& id, const std::string& name);
    bool removeArea(const std::string& id);
    /** The camera joins the area that its settings name; null when there is none or the id is taken. */
    std::shared_ptr<Camera> addCamera(CameraSettings settings, const DeviceAbility& ability = {});
    bool removeCamera(const std::string& id);

    /** Gives a door its command; false when there is no such door or it is offline. */
    bool controlDoor(const std::string& guid, const std::string& command);

    void addObserver(vexacore::IGroupManagerObserver* observer) { observers.add(observer); }
    void removeObserver(vexacore::IGroupManagerObserver* observer) { observers.remove(observer); }

    /** Relays an alarm to the panels. Called on another thread than the GUI's, it returns before they have it. */
    void raiseAlarm(ostrel::IntelAlarmEventInfo alarm);
    /** The same for one vehicle before a camera, which gives the alarm its code and names. False when there is none or it
     *  is offline: nobody hears it then. */
    bool raiseTrafficAlarm(const std::string& cameraId, int eventCode,
                           const protocol::IntelAlarmVehicleInfo& vehicle, std::int64_t time);
    /** Tells the panels that an alarm of the camera has begun or ended. Both reach them in this order. */
    void setAlarm(const std::string& cameraId, int type, bool on, const QString& name);

    ObserverList<vexacore::IAbstractDeviceManagerObserver> deviceObservers;
    Session session;

signals:
    void changed(const vexacore::IGroupManagerObserver::Param& change);

private:
    World();
    void UpdateElementState(const vexacore::IElementObserver::Param& param) override;
    void replace(std::vector<Area> areas);
    void tell(const Change& change);
    void tellOfDevice(const Camera& camera, int change);
    bool idTaken(const std::string& id) const;

    mutable std::mutex mutex;
    std::vector<Area> site;
    /** Of all areas. Every picture of every stream asks for its camera. */
    std::unordered_map<std::string, std::shared_ptr<Camera>> camerasById;
    /** Removed cameras stay here, because panels may still hold their plain pointers. */
    std::vector<std::shared_ptr<Camera>> retired;
    ObserverList<vexacore::IGroupManagerObserver> observers;
};

} // namespace world
