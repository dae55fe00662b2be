#pragma once

#include <Vexacore/DeviceManager.h>

namespace brenlow
{

/** A way to the client's devices. All delegates show the same site. */
class CDeviceManagerDelegate : public vexacore::IAbstractDeviceManager
{
public:
    std::shared_ptr<vexacore::IAbstractDevice> createDeviceCopy(const std::string& deviceId) const override;
    bool createAllAlarmOutputCopys(std::vector<std::shared_ptr<vexacore::IAbstractAlarmOutput>>& outputs,
                                   const std::string& deviceId) const override;
    void registerObserver(vexacore::IAbstractDeviceManagerObserver* observer) override;
    void syncUnregisterObserver(vexacore::IAbstractDeviceManagerObserver* observer) override;
};

/** The client's logins to its devices. */
class CDeviceUserIDManager
{
public:
    /** The login handle; -1 while the device can't be reached. */
    static int getDeviceUserID(const std::string& deviceId);
};

} // namespace brenlow
