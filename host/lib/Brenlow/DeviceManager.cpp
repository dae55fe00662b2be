/*
 * Answers the client's questions about devices from the simulated site. Each lookup asks World for
 * the camera behind a device id and builds new objects from it or reads a value. Observers aren't
 * kept here: those of a device go to its camera, those of the device manager to World, so they
 * outlive the copies through which they came.
 */
#include <Brenlow/DeviceManager.h>

#include "host/world/World.h"

namespace brenlow
{
namespace
{

using world::World;

class Device : public vexacore::IAbstractDevice
{
public:
    // The parameter is empty once it has been moved, so the id and the address are read through
    // this->camera. This relies on camera being declared before them, as members are set up in
    // that order.
    explicit Device(std::shared_ptr<world::Camera> camera)
        : camera(std::move(camera)),
          id(this->camera->GetDeviceID()),
          address(this->camera->settings().address)
    {
    }

    std::string GetID() const override { return id; }
    std::string GetIPAddress() const override { return address; }
    void registerObserver(vexacore::IAbstractDeviceObserver* observer) override
    {
        // Goes to the camera's own list. Dropping this copy doesn't unregister the observer, and
        // another copy that holds the same camera can remove it.
        camera->deviceObservers.add(observer);
    }
    void unregisterObserver(vexacore::IAbstractDeviceObserver* observer) override
    {
        camera->deviceObservers.remove(observer);
    }

private:
    const std::shared_ptr<world::Camera> camera;
    const std::string id;
    const std::string address;
};

struct AlarmOutput : vexacore::IAbstractAlarmOutput
{
    AlarmOutput(std::string id, std::string name, std::string device)
        : id(std::move(id)), name(std::move(name)), device(std::move(device))
    {
    }
    std::string GetID() const override { return id; }
    std::string GetName() const override { return name; }
    std::string GetDeviceID() const override { return device; }

    const std::string id, name, device;
};

} // namespace

std::shared_ptr<vexacore::IAbstractDevice>
CDeviceManagerDelegate::createDeviceCopy(const std::string& deviceId) const
{
    const auto camera = World::instance().cameraOfDevice(deviceId);
    return camera ? std::make_shared<Device>(camera) : nullptr;
}

bool CDeviceManagerDelegate::createAllAlarmOutputCopys(
    std::vector<std::shared_ptr<vexacore::IAbstractAlarmOutput>>& outputs, const std::string& deviceId) const
{
    const auto camera = World::instance().cameraOfDevice(deviceId);
    // An unknown device leaves the caller's list as it was. A known one without outputs gives true
    // and an empty list.
    if (!camera) return false;
    outputs.clear();
    for (const world::AlarmOutput& output : camera->device().outputs())
        outputs.push_back(std::make_shared<AlarmOutput>(camera->outputId(output), output.name, deviceId));
    return true;
}

void CDeviceManagerDelegate::registerObserver(vexacore::IAbstractDeviceManagerObserver* observer)
{
    World::instance().deviceObservers.add(observer);
}

void CDeviceManagerDelegate::syncUnregisterObserver(vexacore::IAbstractDeviceManagerObserver* observer)
{
    World::instance().deviceObservers.remove(observer);
}

int CDeviceUserIDManager::getDeviceUserID(const std::string& deviceId)
{
    const auto camera = World::instance().cameraOfDevice(deviceId);
    // An unknown device gets the same -1 as one without a login.
    return camera ? camera->GetLoginHandle(0) : -1;
}

} // namespace brenlow
