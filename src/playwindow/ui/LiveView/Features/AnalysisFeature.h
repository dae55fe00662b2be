#pragma once

#include "playwindow/ui/LiveView/PaneFeature.h"

#include <QObject>

class LivePane;

/** Shows in the picture what the camera's own analysis finds, lets the camera follow what moves, and ends its alarm. */
class AnalysisFeature : public QObject, public PaneFeature
{
    Q_OBJECT

public:
    explicit AnalysisFeature(LivePane& pane);

    std::vector<PaneAction> actions() override;
    void menuOpens(vexacore::ICamera& camera) override;

private:
    void toggleTracking();
    void toggleShieldedArea();
    void toggleExhaust();
    void toggleSmartRule();
    void showFire(CLiveViewMenuMgr::CheckActionType item, bool show);
    void hideAll();
    void showRefusal();

    LivePane& pane;
    bool shieldedAreaShown = false;
    bool exhaustShown = false;
};
