#pragma once

#include "playwindow/controller/EagleEyeController.h"
#include "playwindow/ui/LiveView/PaneFeature.h"

#include <QObject>
#include <QPoint>
#include <QTimer>

#include <optional>

class COnScreenPtzController;
class LivePane;

/** The panoramic view of an eagle-eye camera. Mouse, wheel and fingers move it, and so does the PTZ panel. */
class EagleEyeFeature : public QObject, public PaneFeature
{
public:
    EagleEyeFeature(LivePane& pane, const COnScreenPtzController& modes);

    std::vector<PaneAction> actions() override;
    void started(vexacore::ICamera& camera) override;
    void stopping() override;
    void panelBound(CPTZControlWnd* next) override;
    bool mouse(const PaneMouse& mouse) override;

protected:
    bool eventFilter(QObject* watched, QEvent* event) override;

private:
    using Movement = Sorvik::EagleEyeTransform;

    void show(bool on);
    /** Until it is halted. */
    void keepMoving(const Movement& movement);
    void halt() { repeat.stop(); }
    void move(const Movement& movement);

    LivePane& pane;
    const COnScreenPtzController& modes;
    QPointer<CPTZControlWnd> panel;
    VexaPlayWindow::CEagleEyeController view;
    QTimer repeat;
    Movement movement;
    std::optional<QPoint> dragged;
    bool shown = false;
};
