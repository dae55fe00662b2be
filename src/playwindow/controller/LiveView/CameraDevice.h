#pragma once

#include <QPointF>

#include <cstdint>
#include <optional>
#include <string>

namespace vexacore
{
class ICamera;
}

/** What a pane asks of the device behind its camera. Calls wait for the device's answer unless told otherwise. */
namespace VexaPlayWindow::CameraDevice
{

/** A camera's channel on its device: a copy, so that work for DeviceTasks can hold it while the camera goes. */
struct Channel
{
    /** A camera stands for its channel wherever one is asked for. */
    Channel(const vexacore::ICamera& camera);

    int login;
    int number;
};

/** Names the camera's device among others, also one without an id. */
std::string deviceIdOf(const vexacore::ICamera& camera);

/** Whether the channel can follow moving targets. Asks the device only once for each channel. As SilenceAlarm. */
struct CanTrack
{
    explicit CanTrack(const vexacore::ICamera& camera);
    bool operator()() const;

    Channel channel;
    std::string serialNo;
    std::string version;
};

/** Nothing when the device doesn't answer; the reason is then the last error. */
std::optional<bool> isTracking(const Channel& channel);

/** False when the device refuses. */
bool setTracking(const Channel& channel, bool on);

enum class Tracking
{
    Failed,
    Off,
    On,
    /** The device can't begin because it is zoomed in too far: allowFullZoom helps. */
    ZoomedTooFar
};

/** Switches tracking over and tells how it stands now. */
Tracking toggleTracking(const Channel& channel);

/** Lifts the zoom limit that keeps a device from tracking. */
bool allowFullZoom(const Channel& channel);

/** Lets the camera follow the person in a frame. Its corners are fractions of the picture, counted from below. */
bool trackPerson(const Channel& channel, const QPointF& start, const QPointF& end);

/** How a fisheye camera hangs: 0 on the ceiling, 1 on a wall, 2 on the ground. */
std::optional<int> mountType(const Channel& channel);
bool setMountType(const Channel& channel, int type);

struct Clock
{
    /** In seconds since 1970; nothing when the device doesn't tell. */
    std::optional<std::int64_t> time;
    bool isOffline = false;
};
/** The device names its recordings by its own clock, which may differ from the computer's. */
Clock clock(const Channel& channel);

enum class OtherStatus
{
    Siren,
    ElectricLock
};
/** Whether a device's siren sounds, or its electric lock is open; nothing when the device doesn't tell. */
std::optional<bool> otherStatus(int login, OtherStatus which);

/** Whether the device runs network applications; false without a login. */
bool GetNetAppAbility(int login);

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
