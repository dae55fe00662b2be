#pragma once

#include "playwindow/controller/CameraVoiceTalk/PaneVoiceTalk.h"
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

    std::vector<PaneAction> actions() override;
    void started(vexacore::ICamera& camera) override;
    void stopping() override;
    void menuOpens(vexacore::ICamera& camera) override;

private:
    void show(VexaPlayWindow::PaneVoiceTalk::Kind kind, bool talking);
    void follow(const VexaPlayWindow::CLiveViewEvent& event);

    LivePane& pane;
    VexaPlayWindow::PaneVoiceTalk talk;
};
