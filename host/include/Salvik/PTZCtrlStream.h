#pragma once

#include <JqNetSDK/JqNetSDK.h>

#include <cstdint>
#include <string>
#include <vector>

namespace vexacore
{
class ICamera;
}
namespace Morvant
{
struct CPTZPatrolListCfg;
}

/** How a keyboard's joystick moves a camera: speeds from -100 to 100 to the right, upwards and closer. */
struct tagKB3DPTZCONTROL
{
    std::int32_t iPan = 0;
    std::int32_t iTilt = 0;
    std::int32_t iZoom = 0;
};

namespace Salvik
{

/**
 * Steers one camera. An operation that returns false has left the host's last error for the calling thread.
 * The stream may be used from several threads at once; only the camera has to be set before. Commands carry
 * the device's own codes: 2 light, 3 wiper, 8, 9 and 39 to set, clear and call a preset, 11 to 16 zoom, focus
 * and iris, 21 to 28 directions, 29 auto pan, 30, 33, 37 and 38 for patrols, 34 to 36 and 44 to 46 for
 * patterns, 56 the device's menu.
 */
class CPTZCtrlStream
{
public:
    CPTZCtrlStream() = default;
    CPTZCtrlStream(const CPTZCtrlStream&) = delete;
    CPTZCtrlStream& operator=(const CPTZCtrlStream&) = delete;

    /** Null takes the camera away. */
    void SetStream(vexacore::ICamera* camera);

    bool Control(unsigned command, bool stop, int speed);
    /** For a device that is reached through the consumer cloud, with the session of the camera's live
     *  view. */
    bool Control(const std::string& session, unsigned command, bool stop, int speed);
    bool Control(const tagKB3DPTZCONTROL* movement, bool stop);

    bool Preset(unsigned command, unsigned number);
    /** For a consumer-cloud device, which numbers a new preset itself and writes that number back. */
    bool PresetRuvex(unsigned command, unsigned& number);
    /** Fills the first records of the array with the names of presets 1 and up. */
    bool GetPresetName(SDK_DEV_PRESET_NAME* names, int count, bool waiting);
    bool SetPresetName(const SDK_DEV_PRESET_NAME* names, int count);

    /** Points count from 1. */
    bool Cruise(unsigned command, unsigned char patrol, unsigned char point, unsigned short value,
                bool waiting);
    bool GetCruise(SDK_DEV_CRUISEPOINT_V50& path, long patrol, int waiting);
    bool getCruise(SDK_DEV_CRUISEPOINT_V50& path, long patrol, int waiting)
    {
        return GetCruise(path, patrol, waiting);
    }
    bool setCruise(const SDK_DEV_CRUISEPOINT_V50& path, long patrol);
    /** All patrols at once, from a device that has a web interface. */
    bool getCruiseByORAPI(Morvant::CPTZPatrolListCfg& patrols);

    bool Track(unsigned command);
    bool TrackEx(unsigned command, int pattern);

    /** The frame is in 255ths of the picture. */
    bool SelZoomIn(const SDK_DEV_POINT_FRAME* frame);
    /** Fractions of the picture. */
    bool ManualTrack(float left, float top, float right, float bottom, int mode);
    /** Thousandths of the picture. */
    bool RegionalExposure(int left, int top, int right, int bottom);
    bool RegionalFocus(int left, int top, int right, int bottom);
    bool IsSupportRegionalExposure();
    bool IsSupportRegionalFocus();

    bool FocusOnePush();
    bool ResetLens();
    bool OneTouchCurise(bool on);
    bool OneTouchLightHouse(bool on, int seconds);
    bool SetManualFaceSnap(bool on);
    bool GetManualFaceSnap(bool& on);
    bool SupportSynchronizeFOV();
    bool SetSynchronizeFOV(bool on);
    bool SetLinkageStatus(bool on);
    /** 1 on, 0 off, -1 when it can't be read. */
    int GetLinkageStatus();

    /** Locks a head that is free and frees a locked one. The seconds are those that the lock still had
     *  before. */
    bool SetAutomaticCruise(unsigned& error, int& lockTime);
    /** The seconds for which the head is still locked: 0 when free, -1 when it can't be read. */
    int GetAutomaticCruiseState(unsigned& error);

    /** 1 while the heater is on. When reading fails, the device's error is in the argument. */
    int GetManualDeicingStatus(unsigned& error);
    int GetManualPTDeicingStatus(unsigned& error);
    /** 0 when done, else the device's error: 3001 the power supply is too weak, 3003 it isn't cold enough. */
    int SetManualDeicingStatus(bool on);
    bool SetManualPTDeicingStatus(unsigned& error, bool on);

private:
    std::string cameraId;
};

/** A view that a fisheye window can return to. Indices count from 0. */
struct FishEyePresetInfo
{
    std::uint32_t uiPresetIndex = 0;
    float fPan = 0;
    float fTilt = 0;
    /** Thousandths. */
    std::uint16_t wZoom = 0;
};

struct FishEyeCruisePoint
{
    FishEyePresetInfo struPreset;
    std::uint8_t byDwell = 0;
    std::uint8_t bySpeed = 0;
};

struct FishEyeCruisePathInfo
{
    std::uint32_t uiPathIndex = 0;
    std::vector<FishEyeCruisePoint> vecPoint;
};

/** Keeps the presets and patrols of a camera's fisheye window. */
class CFishEyePTZCtrlStream
{
public:
    CFishEyePTZCtrlStream() = default;
    CFishEyePTZCtrlStream(const CFishEyePTZCtrlStream&) = delete;
    CFishEyePTZCtrlStream& operator=(const CFishEyePTZCtrlStream&) = delete;

    void SetStream(vexacore::ICamera* camera);

    bool GetAllPresets(std::vector<FishEyePresetInfo>& presets, bool waiting);
    bool AddPreset(const FishEyePresetInfo& preset);
    bool RemovePreset(const FishEyePresetInfo& preset);

    bool GetAllCruisePaths(std::vector<FishEyeCruisePathInfo>& paths, bool waiting);
    bool AddPresetToCruise(unsigned path, unsigned point, const FishEyePresetInfo& preset, bool waiting);
    /** A point that isn't there counts as removed. */
    bool RemovePresetFromCurisePt(unsigned path, unsigned point, bool waiting);
    bool SetCruisePtDwell(unsigned path, unsigned point, unsigned char dwell, bool waiting);
    bool SetCruisePtSpeed(unsigned path, unsigned point, unsigned char speed, bool waiting);

private:
    std::string cameraId;
};

} // namespace Salvik
