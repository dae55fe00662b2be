#pragma once

#include <QRectF>

namespace VexaPlayWindow
{

/** The part of a picture that digital zoom shows, in fractions of the picture. All that points into what is
 * shown is given in fractions of that. */
class ZoomRegion
{
public:
    ZoomRegion() = default;
    explicit ZoomRegion(const QRectF& region) : region(region) {}

    const QRectF& rect() const { return region; }
    bool isWhole() const { return region == QRectF(0, 0, 1, 1); }

    /** What a rectangle frames that was drawn on the shown part, or a little more if that is less than the least. */
    ZoomRegion framed(const QRectF& drawn, const QSizeF& least = {0, 0}) const;
    /** One notch of the wheel. The point under the pointer keeps its place, as far as the picture's edges let
     * it. */
    ZoomRegion zoomedIn(const QPointF& pointer) const;
    ZoomRegion zoomedOut(const QPointF& pointer) const;

private:
    QRectF region{0, 0, 1, 1};
};

} // namespace VexaPlayWindow
