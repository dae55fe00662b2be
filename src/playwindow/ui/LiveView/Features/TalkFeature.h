#pragma once

#include "playwindow/controller/CameraVoiceTalk/PaneVoiceTalk.h"
#include "playwindow/logical/DeviceTasks.h"
#include "playwindow/ui/LiveView/PaneFeature.h"

class LivePane;

namespace VexaPlayWindow
{
class CLiveViewEvent;
}

/** Talks with whoever stands before the camera, over its device or over the camera itself. */
class TalkFeature : public PaneFeature
{
public:
    explicit TalkFeature(LivePane& pane);

    /** Starts a talk together with the device's alarm on unusual sound. Where that alarm is on already, it ends, and the
        talk is toggled. The device keeps the setting of the alarm, also when the talk ends in another way. */
    void toggleWithAudioDetection(unsigned channel);

    std::vector<PaneAction> actions() override;
    void started(vexacore::ICamera& camera) override;
    void stopping() override;
    void menuOpens(vexacore::ICamera& camera) override;

private:
    void show(VexaPlayWindow::PaneVoiceTalk::Kind kind, bool talking);
    void follow(const VexaPlayWindow::CLiveViewEvent& event);

    LivePane& pane;
    VexaPlayWindow::PaneVoiceTalk talk;
    VexaPlayWindow::DeviceTasks tasks;
};
