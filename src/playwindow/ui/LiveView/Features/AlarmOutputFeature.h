#pragma once

#include "playwindow/ui/LiveView/PaneFeature.h"

#include <QPointer>

class LivePane;

namespace VexaPlayWindow
{
class CAlarmIOControlWidget;
}

/** Opens the switches of the alarm outputs that the camera's device has. */
class AlarmOutputFeature : public PaneFeature
{
public:
    explicit AlarmOutputFeature(LivePane& pane) : pane(pane) {}
    ~AlarmOutputFeature() override;

    std::vector<PaneAction> actions() override;
    void started(vexacore::ICamera& camera) override;
    void stopping() override;

private:
    void open();

    LivePane& pane;
    QPointer<VexaPlayWindow::CAlarmIOControlWidget> outputs;
};
