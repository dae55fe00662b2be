#include "Geometry.h"

#include <QLineF>

#include <algorithm>

namespace VexaPlayWindow
{

double distanceToSegment(const QLineF& segment, const QPointF& point)
{
    const QPointF along = segment.p2() - segment.p1();
    const double length = QPointF::dotProduct(along, along);
    const double share =
        length > 0 ? std::clamp(QPointF::dotProduct(point - segment.p1(), along) / length, 0.0, 1.0) : 0;
    return QLineF(segment.pointAt(share), point).length();
}

} // namespace VexaPlayWindow
