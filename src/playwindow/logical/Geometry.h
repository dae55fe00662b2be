#pragma once

class QLineF;
class QPointF;

namespace VexaPlayWindow
{

double distanceToSegment(const QLineF& segment, const QPointF& point);

} // namespace VexaPlayWindow
