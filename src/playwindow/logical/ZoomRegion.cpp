/*
 * Works out the next zoom region from the present one by a drawn frame or a wheel notch. Each
 * method returns a new region and leaves this one as it is.
 */
#include "ZoomRegion.h"

#include <algorithm>

namespace VexaPlayWindow
{

namespace
{

// A share of the present size, so the steps get smaller as the region does.
constexpr double notch = 1.0 / 50;
constexpr double edge = 0.001;

/** A side that lies at the picture's edge stays there. */
double anchor(double low, double high, double pointer, bool atEdge)
{
    if (!atEdge) return pointer;
    // With 0 the high side takes all the growth, with 1 the low side does.
    if (low < edge) return 0;
    if (high > 1 - edge) return 1;
    return std::clamp(low / high, 0.0, 1.0);
}

} // namespace

ZoomRegion ZoomRegion::framed(const QRectF& drawn, const QSizeF& least) const
{
    // The region 0.5, 0.5, 0.5 x 0.5 with 0.5, 0, 0.5 x 0.5 drawn on it gives 0.75, 0.5, 0.25 x
    // 0.25.
    QRectF part(region.x() + region.width() * drawn.x(), region.y() + region.height() * drawn.y(),
                region.width() * drawn.width(), region.height() * drawn.height());
    part &= region;
    part.setSize(part.size().expandedTo(least));
    // Growing to the least size extends right and down, maybe out of the picture: from 0.95 to
    // 1.05, say, which moves back to 0.9 to 1.
    part.moveRight(std::min(part.right(), 1.0));
    part.moveBottom(std::min(part.bottom(), 1.0));
    return ZoomRegion(part);
}

ZoomRegion ZoomRegion::zoomedIn(const QPointF& pointer) const
{
    const double dx = region.width() * notch;
    const double dy = region.height() * notch;
    // With width 0.5 and the pointer at 0.25, the left side gives up 0.0025 and the right side
    // 0.0075.
    return ZoomRegion(region.adjusted(dx * pointer.x(), dy * pointer.y(), -dx * (1 - pointer.x()),
                                      -dy * (1 - pointer.y())));
}

ZoomRegion ZoomRegion::zoomedOut(const QPointF& pointer) const
{
    const bool atEdge = region.left() < edge || region.top() < edge || region.right() > 1 - edge ||
                        region.bottom() > 1 - edge;
    const double x = anchor(region.left(), region.right(), pointer.x(), atEdge);
    const double y = anchor(region.top(), region.bottom(), pointer.y(), atEdge);
    const double dx = region.width() * notch;
    const double dy = region.height() * notch;

    QRectF wider = region.adjusted(-dx * x, -dy * y, dx * (1 - x), dy * (1 - y));
    // Setting a side changes the size and leaves the opposite side alone. Snapping lets repeated
    // notches end in exactly the whole picture.
    if (wider.left() < edge) wider.setLeft(0);
    if (wider.top() < edge) wider.setTop(0);
    if (wider.right() > 1 - edge) wider.setRight(1);
    if (wider.bottom() > 1 - edge) wider.setBottom(1);
    return ZoomRegion(wider);
}

} // namespace VexaPlayWindow
