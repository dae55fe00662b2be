/*
 * Keeps the visible part of a picture as two spans, one across and one down, that are calculated
 * independently. Points and rectangles of the view become fractions of it first, and each span
 * then maps them into the picture. An empty view changes nothing, as its size is a divisor.
 */
#include "DigitalZoom.h"

#include <algorithm>

namespace
{

constexpr double steps = 50;
constexpr double shortestInPixels = 4;
constexpr double edge = 0.001;

QPointF fractionOf(const QPoint& at, const QSize& view)
{
    return {double(at.x()) / view.width(), double(at.y()) / view.height()};
}

} // namespace

DigitalZoom::Span DigitalZoom::Span::within(double from, double part, double shortest) const
{
    const double wanted = std::clamp(part * length(), shortest, 1.0);
    const double start = std::clamp(low + from * length(), 0.0, 1 - wanted);
    return {start, start + wanted};
}

// Cuts off a fiftieth, shared out by the position: from 0 to 1 at 0.5 becomes 0.01 to 0.99.
DigitalZoom::Span DigitalZoom::Span::closer(double at) const
{
    const double step = length() / steps;
    return {low + at * step, high - (1 - at) * step};
}

void DigitalZoom::Span::widen(double at)
{
    const double step = length() / steps;
    low -= at * step;
    high += (1 - at) * step;
    // Catches an overshoot, and also closes a tiny gap left at the edge.
    if (low < edge) low = 0;
    if (high > 1 - edge) high = 1;
}

void DigitalZoom::zoomTo(const QRect& drawn, const QSize& view)
{
    if (view.isEmpty()) return;
    const QPointF from = fractionOf(drawn.topLeft(), view);
    across = across.within(from.x(), double(drawn.width()) / view.width(), shortestInPixels / view.width());
    down = down.within(from.y(), double(drawn.height()) / view.height(), shortestInPixels / view.height());
}

void DigitalZoom::zoomIn(const QPoint& at, const QSize& view)
{
    if (view.isEmpty()) return;
    const QPointF anchor = fractionOf(at, view);
    const Span nextAcross = across.closer(anchor.x()), nextDown = down.closer(anchor.y());
    // Both directions are checked before either is changed, so one can't zoom without the other.
    if (nextAcross.length() * view.width() < shortestInPixels ||
        nextDown.length() * view.height() < shortestInPixels)
        return;
    across = nextAcross;
    down = nextDown;
}

void DigitalZoom::zoomOut(const QPoint& at, const QSize& view)
{
    if (view.isEmpty()) return;
    QPointF anchor = fractionOf(at, view);
    const auto touches = [](const Span& span) { return span.low < edge || span.high > 1 - edge; };
    // Near an edge the picture would otherwise run past it on one side only.
    const auto anchorOf = [](const Span& span) {
        if (span.low < edge) return 0.0;
        return span.high > 1 - edge ? 1.0 : span.low / span.high;
    };
    // One touching direction is enough to replace the mouse position in both. Anchor 0 keeps low
    // in place and 1 keeps high.
    if (touches(across) || touches(down)) anchor = {anchorOf(across), anchorOf(down)};
    across.widen(anchor.x());
    down.widen(anchor.y());
}
