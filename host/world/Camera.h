#pragma once

#include "Device.h"
#include "Head.h"
#include "ObserverList.h"
#include "scene/VideoFeed.h"

#include <Keel/Error.h>
#include <Vexacore/Camera.h>
#include <Vexacore/DeviceManager.h>

#include <atomic>
#include <functional>

namespace world
{

/** Everything that describes a simulated camera. */
struct CameraSettings
{
    std::string id;
    std::string name;
    /** The key that its alarms carry. */
    std::string code;
    std::string areaId;
    std::string areaName;
    int channelNo = 1;
    /** Of its device in the network. */
    std::string address;
    bool online = true;
    bool enabled = true;
    /** A video file or stream address; empty for a drawn traffic scene. */
    std::string source;
    /** The error with which its stream breaks off, as long as it is set. */
    Keel::Error::ErrorCode streamFault;
    /** Where its head rests at the start. */
    PtzPosition ptz;
    /** 4 for a camera whose patrols aren't offered. */
    int ptzPanelKind = 0;
    vexacore::EagleEyeInfo eagleEye;
    vexacore::CameraDeviceData device;
    vexacore::CameraChannelData channel;
    vexacore::StreamSetting stream;
    vexacore::CameraAbility ability;
    vexacore::LinkageDoorInfo door;
    vexacore::EagleEyePlayBackStruct eagleEyeView;
    int smartRuleState = -1;
    /** How often the client has stored a stream key. */
    int keysGiven = 0;
    std::vector<Finding> findings;
};

/** What the client knows of a camera's head. The head itself may differ. */
class PtzStatus : public vexacore::IPTZStatus
{
public:
    void SetLight(bool on) override { light = on; }
    bool GetLight() const override { return light; }
    void SetWiper(bool on) override { wiper = on; }
    bool GetWiper() const override { return wiper; }
    void SetAutoPan(bool on) override { autoPan = on; }
    bool GetAutoPan() const override { return autoPan; }
    void SetMemoryCruiseNo(int number) override { recording = number; }
    int GetMemoryCruiseNo() const override { return recording; }
    void SetRunningPatternNo(int number) override { pattern = number; }
    int GetRunningPatternNo() const override { return pattern; }
    void SetRunningPatrolNo(int number) override { patrol = number; }
    int GetRunningPatrolNo() const override { return patrol; }
    std::string GetPresetName(int number) const override;
    bool SetPresetName(const std::string& name, int number) override;
    bool SetCloudPreset(const std::string& name, int row, unsigned deviceNumber) override;
    bool HasCloudPreset(const std::string& name) const override { return GetCloudPresetNo(name) != 0; }
    int GetCloudPresetNo(const std::string& name) const override;

private:
    struct Preset
    {
        std::string name;
        int deviceNumber = 0;
    };

    std::atomic<bool> light = false;
    std::atomic<bool> wiper = false;
    std::atomic<bool> autoPan = false;
    std::atomic<int> recording = 0;
    std::atomic<int> pattern = 0;
    std::atomic<int> patrol = 0;
    mutable std::mutex mutex;
    std::map<int, Preset> presets;
};

/** A simulated camera with a device of its own. Callable from any thread. */
class Camera : public vexacore::ICamera
{
public:
    Camera(CameraSettings settings, DeviceAbility ability);

    CameraSettings settings() const;
    /** Changes settings and tells the observers. The id can't be changed. */
    void change(const std::function<void(CameraSettings&)>& edit);
    void setOnline(bool online);
    /** Whether the key that the client keeps opens the stream. */
    bool streamOpens() const;

    /** Players call this with each frame that they fetch. */
    void noteViewer();
    bool isWatched() const;

    Device& device() { return itsDevice; }
    Head& head() { return itsHead; }
    /** The login handle while the device is online, however the client reaches it. */
    int login() const { return handle; }
    void announceRemoval();

    /** Gives the device other alarm outputs and tells who observes the device. */
    void changeOutputs(std::vector<AlarmOutput> outputs);
    std::string outputId(const AlarmOutput& output) const;
    ObserverList<vexacore::IAbstractDeviceObserver> deviceObservers;

    int GetElementType() const override { return IElement::Camera; }
    std::string GetElementKey() const override { return GetElementID(); }
    std::string GetElementLabel() const override { return settings().areaName; }
    std::string GetElementID() const override { return id; }
    std::string GetElementName() const override { return settings().name; }
    std::string GetElementCode() const override { return settings().code; }
    std::string GetGroupID() const override { return settings().areaId; }
    void AddObserver(vexacore::IElementObserver* observer) override { observers.add(observer); }
    void RemoveObserver(vexacore::IElementObserver* observer) override { observers.remove(observer); }

    int GetChannelNo() const override { return settings().channelNo; }
    int GetLoginHandle(int kind) const override;
    std::string GetDeviceID() const override { return settings().device.strSerialNo; }
    std::string GetResourceId() const override { return id; }
    bool IsOnline() const override { return settings().online; }
    bool IsEnabled() const override { return settings().enabled; }
    vexacore::ElementLogInfo GetLogInfo() const override;
    vexacore::CameraChannelData GetChannelData() const override { return settings().channel; }
    vexacore::CameraDeviceData GetDeviceData() const override { return settings().device; }
    vexacore::CameraAbility GetAbility() const override { return settings().ability; }
    vexacore::EagleEyeInfo GetEagleEyeInfo() const override { return settings().eagleEye; }
    vexacore::IPTZStatus* GetPTZStatus() const override { return &ptzStatus; }
    vexacore::StreamSetting GetStreamSetting() const override { return settings().stream; }
    bool SaveStreamType(int streamType) override;
    bool SetAutoChangeStreamType(bool automatic) override;
    void SetReconnectStreamType(int streamType) override { reconnectStreamType = streamType; }
    bool SetSmartRuleEnabled(bool enabled) override;
    bool CheckStreamKey(const std::string& key) const override;
    bool SaveStreamKey(const std::string& key) override;
    EagleEyePlayBackStruct GetEagleEyeParam() const override { return settings().eagleEyeView; }
    void SetEagleEyeParam(const EagleEyePlayBackStruct& view) override;
    vexacore::LinkageDoorInfo GetLinkageDoorInfo() const override { return settings().door; }
    bool SetLinkageDoorInfo(const vexacore::LinkageDoorInfo& door) override;

    std::atomic<int> reconnectStreamType = -1;

private:
    const std::string id;
    const int handle;
    Device itsDevice;
    Head itsHead;
    mutable PtzStatus ptzStatus;
    std::atomic<std::int64_t> lastViewed = 0;
    mutable std::mutex mutex;
    CameraSettings current;
    ObserverList<vexacore::IElementObserver> observers;
};

} // namespace world
