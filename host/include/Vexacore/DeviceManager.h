#pragma once

#include "Element.h"

#include <memory>
#include <vector>

namespace vexacore
{

/** An alarm output of a device: a siren, a lamp, a barrier. */
class IAbstractAlarmOutput
{
public:
    virtual ~IAbstractAlarmOutput() = default;

    /** The platform's id for it. */
    virtual std::string GetID() const = 0;
    virtual std::string GetName() const = 0;
    virtual std::string GetDeviceID() const = 0;
};

/** Told what happens to one device. */
class IAbstractDeviceObserver : public IBaseObserver
{
public:
    struct Param
    {
        enum Event : std::int32_t
        {
            Online = 0,
            AlarmOutputAdded = 39,
            AlarmOutputRemoved = 40
        };

        std::string deviceId;
        std::int32_t event = Online;
        std::string outputName;
        std::string outputId;
    };

    virtual void UpdateDeviceState(const Param& param) = 0;
};

/** A device as it was when the copy was made. Its observers hear of the device itself. */
class IAbstractDevice
{
public:
    virtual ~IAbstractDevice() = default;

    virtual std::string GetID() const = 0;
    virtual std::string GetIPAddress() const = 0;

    virtual void registerObserver(IAbstractDeviceObserver* observer) = 0;
    virtual void unregisterObserver(IAbstractDeviceObserver* observer) = 0;
};

/** Told when devices come and go. */
class IAbstractDeviceManagerObserver : public IBaseObserver
{
public:
    struct Param
    {
        enum Change : std::int32_t
        {
            Added = 0,
            Removed = 1
        };

        std::int32_t change = Added;
        std::string deviceId;
    };

    virtual void UpdateDeviceManager(const Param& param) = 0;
};

/** The devices behind the site's cameras. Callable from any thread. */
class IAbstractDeviceManager
{
public:
    virtual ~IAbstractDeviceManager() = default;

    /** Null when there is none. */
    virtual std::shared_ptr<IAbstractDevice> createDeviceCopy(const std::string& deviceId) const = 0;
    /** Fills the list with the device's alarm outputs. False when there is no such device. */
    virtual bool createAllAlarmOutputCopys(std::vector<std::shared_ptr<IAbstractAlarmOutput>>& outputs,
                                           const std::string& deviceId) const = 0;

    virtual void registerObserver(IAbstractDeviceManagerObserver* observer) = 0;
    virtual void syncUnregisterObserver(IAbstractDeviceManagerObserver* observer) = 0;
};

} // namespace vexacore
