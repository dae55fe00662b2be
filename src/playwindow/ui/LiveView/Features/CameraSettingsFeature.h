#pragma once

#include "playwindow/ui/LiveView/PaneFeature.h"

#include <QObject>

class LivePane;

/** Chooses which of its streams a camera sends, and asks the pane's owner for the camera's status and settings. */
class CameraSettingsFeature : public QObject, public PaneFeature
{
    Q_OBJECT

public:
    explicit CameraSettingsFeature(LivePane& pane);

    std::vector<PaneAction> actions() override;
    void menuOpens(vexacore::ICamera& camera) override;

private:
    void chooseStream(int menuItem);

    LivePane& pane;
};
