#pragma once

#include <optional>

namespace vexacore
{
class ICamera;
}

/** What a pane asks of the device behind its camera. Calls wait for the device's answer unless told otherwise. */
namespace VexaPlayWindow::CameraDevice
{

/** Whether the channel can follow moving targets. Asks the device only once for each channel. */
bool canTrack(vexacore::ICamera& camera);

/** Nothing when the device doesn't answer; the reason is then the last error. */
std::optional<bool> isTracking(vexacore::ICamera& camera);

/** False when the device refuses. With the device library's error SDK_DEV_ZOOM_TOO_HIGH, allowFullZoom helps. */
bool setTracking(vexacore::ICamera& camera, bool on);

/** Lifts the zoom limit that keeps a device from tracking. */
bool allowFullZoom(vexacore::ICamera& camera);

/** Ends the alarm that the device's detectors sound. Safe to run on any thread, also when the camera is gone. */
struct SilenceAlarm
{
    explicit SilenceAlarm(const vexacore::ICamera& camera);
    void operator()() const;

    int login;
    int channel;
    bool wholeDevice;
};

/** Makes a thermal camera send its measuring rules with a stream that has just started. As SilenceAlarm. */
struct RefreshThermometry
{
    explicit RefreshThermometry(const vexacore::ICamera& camera);
    void operator()() const;

    int login;
    int channel;
};

} // namespace VexaPlayWindow::CameraDevice
