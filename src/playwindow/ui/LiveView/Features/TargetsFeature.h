#pragma once

#include "playwindow/ui/LiveView/PaneFeature.h"
#include "playwindow/ui/Overlay/TargetOverlayPainter.h"

class LivePane;

/** Labels what the camera's analysis follows through the picture, as long as the pane's owner wants it. */
class TargetsFeature : public PaneFeature
{
public:
    explicit TargetsFeature(LivePane& pane) : pane(pane) {}

    /** False when there is no live view, or its player can't tell of targets. */
    bool show(bool wanted);

    void started(vexacore::ICamera&) override { listen(shown); }
    void stopping() override { listen(false); }
    void laidOut(const QRect& picture) override { painter.SetWindowSize(picture.size()); }

private:
    bool listen(bool on);

    LivePane& pane;
    CTargetOverlayPainter painter;
    bool shown = false;
};
