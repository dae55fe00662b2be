#pragma once

#include "playwindow/logical/DeviceTasks.h"
#include "playwindow/logical/ShownElement.h"
#include "playwindow/logical/UserMessages.h"

#include <QObject>

namespace VexaPlayWindow
{

/** The part that one pane has in the talk: starts and stops it for the pane's camera, after asking for the right, and
 *  tells how it stands. */
class PaneVoiceTalk : public QObject
{
    Q_OBJECT

public:
    enum class Kind
    {
        /** With a voice channel of the device. */
        Device,
        /** With the camera itself. */
        Camera,
        /** With the audio input that belongs to an analog camera. */
        AnalogChannel
    };
    Q_ENUM(Kind)

    explicit PaneVoiceTalk(const UserMessages& messages);

    /** The pane shows this camera from now on, with the session of its live view; null is none. Ends the talk with the
        camera before. */
    void setCamera(const vexacore::ICamera* camera, const std::string& session = {});
    /** Starts a talk of this kind, or ends it when it runs. Device channels count from 1. */
    void toggle(Kind kind, int channel = 1);
    void stop();
    /** The talk with the device has failed while it ran. */
    void breakOff();

signals:
    void changed(VexaPlayWindow::PaneVoiceTalk::Kind kind, bool talking);

private:
    void start(bool toDevice);
    void startAnalog();
    void startAnalogOn(const std::vector<int>& audioInputs);
    void showFailure();

    const UserMessages messages;
    DeviceTasks tasks;
    const vexacore::ICamera* camera = nullptr;
    std::string cameraId;
    std::string session;
    /** This pane's user wants the talk, and not that of another pane with the same camera. */
    bool asked = false;
};

} // namespace VexaPlayWindow
