#pragma once

#include "Element.h"

namespace vexacore
{

/** What runs on a camera's pan-tilt head at this moment, shared by all who steer it. */
class IPTZStatus
{
public:
    virtual ~IPTZStatus() = default;

    virtual void SetLight(bool on) = 0;
    virtual bool GetLight() const = 0;
    virtual void SetWiper(bool on) = 0;
    virtual bool GetWiper() const = 0;
    virtual void SetAutoPan(bool on) = 0;
    virtual bool GetAutoPan() const = 0;
    virtual bool IsMemoryCruise() const = 0;
    virtual int GetMemoryCruiseNo() const = 0;
};

class ICamera : public IElement
{
public:
    using EagleEyePlayBackStruct = vexacore::EagleEyePlayBackStruct;

    virtual int GetChannelNo() const = 0;
    /** The device's login handle; -1 while the device can't be reached. The argument is always 0. */
    virtual int GetLoginHandle(int kind) const = 0;
    virtual std::string GetDeviceID() const = 0;
    virtual std::string GetResourceId() const = 0;
    virtual bool IsOnline() const = 0;
    virtual bool IsEnabled() const = 0;

    virtual ElementLogInfo GetLogInfo() const = 0;
    virtual CameraChannelData GetChannelData() const = 0;
    virtual CameraDeviceData GetDeviceData() const = 0;
    virtual CameraAbility GetAbility() const = 0;
    /** Null when the camera keeps none. */
    virtual IPTZStatus* GetPTZStatus() const = 0;
    IPTZStatus* GetPTZState() const { return GetPTZStatus(); }

    virtual StreamSetting GetStreamSetting() const = 0;
    virtual bool SaveStreamType(int streamType) = 0;
    bool SetStreamType(int streamType) { return SaveStreamType(streamType); }
    virtual bool SetAutoChangeStreamType(bool automatic) = 0;
    virtual void SetReconnectStreamType(int streamType) = 0;
    virtual bool SetSmartRuleEnabled(bool enabled) = 0;
    /** Keeps the key that decrypts the camera's stream; the device data then carry it. */
    virtual bool SaveStreamKey(const std::string& key) = 0;

    /** Whether the key opens the camera's stream. */
    virtual bool CheckStreamKey(const std::string& key) const = 0;

    virtual LinkageDoorInfo GetLinkageDoorInfo() const = 0;
    virtual bool SetLinkageDoorInfo(const LinkageDoorInfo& door) = 0;
};

} // namespace vexacore
