#pragma once

#include "PTZCommands.h"
#include "UnsentStops.h"

#include <Salvik/PTZCtrlStream.h>
#include <Vexacore/Camera.h>

#include <atomic>
#include <memory>

namespace VexaPlayWindow
{

/** A camera with the streams that steer it. Work that takes longer keeps its binding, so that it goes on
 *  with its own camera when the panel has turned to the next one. */
struct PTZBinding
{
    explicit PTZBinding(vexacore::ICamera& camera);

    int login() const { return camera.load()->GetLoginHandle(0); }
    bool isConsumerCloud() const { return device.iAccessType == vexacore::CameraDeviceData::ConsumerCloud; }
    /** Devices without a command for their menu open it with a preset. */
    bool openMenu();

    /** Another object takes its place when the site is read anew. */
    std::atomic<vexacore::ICamera*> camera;
    const std::string id;
    /** For the orders and questions to its device, which wait for each other. */
    const std::string deviceId;
    /** For the orders that move it: a stop waits for nothing but its start. */
    const std::string movements = "movements " + id;
    const int channel;
    /** Without the password. */
    const vexacore::CameraDeviceData device;
    Salvik::CPTZCtrlStream stream;
    Salvik::CFishEyePTZCtrlStream fishEyeStream;
    const std::shared_ptr<UnsentStops> unsentStops;
};

/** A command with a start and a stop. The session is empty for a camera that isn't reached through the consumer
 *  cloud. */
struct PTZMovement
{
    int code = NoPTZCode;
    int speed = 0;
    std::string session = {};
};

/** Sends its start or stop. A stop that fails is sent again later. Callable from any thread. */
bool ControlMovement(const std::shared_ptr<PTZBinding>& camera, const PTZMovement& movement, bool stop);

} // namespace VexaPlayWindow
