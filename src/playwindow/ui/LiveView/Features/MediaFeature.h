#pragma once

#include "playwindow/ui/LiveView/PaneFeature.h"

class LivePane;

/** Ends the live view, takes pictures of it, records it and lets it be heard. */
class MediaFeature : public PaneFeature
{
public:
    explicit MediaFeature(LivePane& pane) : pane(pane) {}

    std::vector<PaneAction> actions() override;

private:
    void takePicture();
    void toggleSound();

    LivePane& pane;
};
