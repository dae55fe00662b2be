#pragma once

#include "playwindow/controller/VideoPainters.h"

#include <JqNetSDK/JqNetSDK.h>

#include <QMutex>
#include <QPolygon>
#include <QSize>

#include <optional>
#include <vector>

/** Draws the measuring rules that users have set on a thermal camera, with their temperatures, as long as it lives, and
 *  a cross where the next one will be. Only its painting runs on another thread, and it paints copies. */
class ManualRulesPainter
{
public:
    using Rules = std::vector<SDK_KIT_MANUAL_THERMOMETRY>;

    explicit ManualRulesPainter(VexaPlayWindow::VideoPainters& painters);

    /** A later rule replaces one of the same id. */
    void setRules(Rules next);
    void setVideoSize(const QSize& size);
    void setCross(std::optional<QPoint> place);

private:
    struct Drawn
    {
        QPolygon outline;
        QRect label;
        QString text;
    };

    void update();
    void paint(QPainter& painter);

    Rules rules;
    QSize video;
    std::optional<QPoint> cross;

    QMutex mutex; // guards what is drawn
    std::vector<Drawn> drawn;
    std::optional<QPoint> drawnCross;

    /** The last member: nothing paints any more when the others go. */
    std::unique_ptr<VexaPlayWindow::VideoPainters::Painter> painting;
};
