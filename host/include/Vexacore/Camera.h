#pragma once

#include "Element.h"

namespace vexacore
{

/** What runs on a camera's pan-tilt head and how its presets are called, kept by the client for all who
 *  steer it. A number of 0 means that none runs. Callable from any thread. */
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

    /** The pattern that is being recorded. */
    virtual void SetMemoryCruiseNo(int number) = 0;
    virtual int GetMemoryCruiseNo() const = 0;
    bool IsMemoryCruise() const { return GetMemoryCruiseNo() != 0; }
    virtual void SetRunningPatternNo(int number) = 0;
    virtual int GetRunningPatternNo() const = 0;
    virtual void SetRunningPatrolNo(int number) = 0;
    virtual int GetRunningPatrolNo() const = 0;

    /** Empty for a preset that isn't configured. */
    virtual std::string GetPresetName(int number) const = 0;
    virtual bool SetPresetName(const std::string& name, int number) = 0;

    /** A consumer-cloud device numbers its presets itself; the client finds them by their names. An empty
     *  name takes the row's preset out. */
    virtual bool SetCloudPreset(const std::string& name, int row, unsigned deviceNumber) = 0;
    virtual bool HasCloudPreset(const std::string& name) const = 0;
    /** 0 for an unknown name. */
    virtual int GetCloudPresetNo(const std::string& name) const = 0;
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
    virtual EagleEyeInfo GetEagleEyeInfo() const = 0;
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

    /** How its panoramic view was left, so that the next one can begin there. */
    virtual EagleEyePlayBackStruct GetEagleEyeParam() const = 0;
    virtual void SetEagleEyeParam(const EagleEyePlayBackStruct& view) = 0;

    virtual LinkageDoorInfo GetLinkageDoorInfo() const = 0;
    virtual bool SetLinkageDoorInfo(const LinkageDoorInfo& door) = 0;
};

} // namespace vexacore
