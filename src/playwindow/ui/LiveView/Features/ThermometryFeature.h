#pragma once

#include "playwindow/controller/Thermometry/LiveManualThermometryData.h"
#include "playwindow/controller/Thermometry/ThermometricData.h"
#include "playwindow/ui/LiveView/PaneFeature.h"
#include "playwindow/ui/Overlay/ManualRulesPainter.h"

class COnScreenPtzController;
class LivePane;

/** Temperatures on the picture of a thermal camera: what it measures by itself, told at a click, and the points at which
 *  the user lets it measure. */
class ThermometryFeature : public PaneFeature
{
public:
    ThermometryFeature(LivePane& pane, COnScreenPtzController& modes);

    std::vector<PaneAction> actions() override;
    void stopping() override;
    bool mouse(const PaneMouse& mouse) override;
    void laidOut(const QRect& picture) override;

private:
    void setDisplayed(bool on);
    void setManual(bool on);
    void measureAnew();
    void toggleInformation();
    void tellTemperature(const QPoint& at);
    bool placePoint(const PaneMouse& mouse);
    std::optional<int> pointAt(const QPoint& place) const;
    void addPoint(const QPoint& at);
    void removePoint(int number);
    void tellDeviceError(const char* what);

    LivePane& pane;
    COnScreenPtzController& modes;
    VexaPlayWindow::VideoPainters painters;
    CThermometricData measured;
    CLiveManualThermometryData manual;
    /** What the camera measures by itself, by number. */
    QMap<int, QPolygon> outlines;
    QSize video;
    /** While the user sets points. */
    std::unique_ptr<ManualRulesPainter> rules;
    ManualRulesPainter::Rules pointRules;
    bool displayed = false;
    bool informationWanted = false;
    bool pressed = false;
};
