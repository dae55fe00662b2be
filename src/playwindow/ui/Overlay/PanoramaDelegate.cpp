#include "PanoramaDelegate.h"

#include <QLineF>
#include <QTouchEvent>

#include <cmath>
#include <utility>

namespace VexaPlayWindow
{

namespace
{

/** How far a drag over the whole window turns the view. */
constexpr double acrossWindow = 8 * M_PI;
constexpr double downWindow = 4 * M_PI;
constexpr double zoomOfNotch = 0.3;
constexpr double pixelsOfZoom = 1200;

} // namespace

void PanoramaDelegate::dragged(const QPointF& point)
{
    const QPointF way = fraction(point - std::exchange(last, point));
    emit moved({float(way.x() * acrossWindow), float(way.y() * downWindow), 0});
}

void PanoramaDelegate::wheelTurned(const QPointF&, int delta)
{
    emit moved({0, 0, float(delta / 120.0 * zoomOfNotch)});
}

bool PanoramaDelegate::eventFilter(QObject* watched, QEvent* event)
{
    const QEvent::Type type = event->type();
    if (watched != GetWindow() ||
        (type != QEvent::TouchBegin && type != QEvent::TouchUpdate && type != QEvent::TouchEnd))
        return CAbstractDrawDelegate::eventFilter(watched, event);

    const auto points = static_cast<QTouchEvent*>(event)->touchPoints();
    if (type == QEvent::TouchUpdate && points.size() == 2) {
        const double before = QLineF(points[0].lastPos(), points[1].lastPos()).length();
        const double now = QLineF(points[0].pos(), points[1].pos()).length();
        emit moved({0, 0, float((now - before) / pixelsOfZoom)});
    }
    event->accept();
    return true;
}

} // namespace VexaPlayWindow
