/*
 * Turns drags and wheel steps on a playback window into the part of the picture that is to be
 * shown. Each new part is worked out from the one in shown, so zooms build on one another. The
 * part goes out as one signal and the frame drawn during a drag as another.
 */
#include "DigitalZoomDelegate.h"

#include <algorithm>

namespace VexaPlayWindow
{

namespace
{

constexpr int frameColour = 0xA8A8AC;

} // namespace

void CDigitalZoomDelegate::Reset()
{
    // Sends no region; detached does that through showWhole before Detach gets here.
    shown = {};
    emit SignalDrawDigitalZoom({});
}

void CDigitalZoomDelegate::attached() { emit SignalDigitalZoomChanged(true); }

void CDigitalZoomDelegate::detached()
{
    showWhole();
    emit SignalDigitalZoomChanged(false);
}

void CDigitalZoomDelegate::showWhole()
{
    shown = {};
    emit SignalDigitalZoomRegion(-1, -1, -1, -1);
}

void CDigitalZoomDelegate::show(const ZoomRegion& region)
{
    constexpr double smallest = 32;
    const QRectF& part = region.rect();
    // In a window 640 pixels wide, a part of 0.04 would be 25.6 pixels and is refused; shown then
    // keeps its value.
    if (GetWindow()->width() * part.width() <= smallest || GetWindow()->height() * part.height() <= smallest)
        return;
    shown = region;
    emit SignalDigitalZoomRegion(float(part.left()), float(part.top()), float(part.right()),
                                 float(part.bottom()));
}

void CDigitalZoomDelegate::dragged(const QPointF& point)
{
    const QRect area = GetWindow()->rect();
    Sorvik::Sharp frame;
    frame.kind = Sorvik::Sharp::Rectangle;
    frame.colour = frameColour;
    // The mouse can leave the window while its button is held, so this corner is kept inside.
    frame.points = {
        pressPoint().toPoint(),
        {std::clamp(int(point.x()), 0, area.right()), std::clamp(int(point.y()), 0, area.bottom())}};
    emit SignalDrawDigitalZoom({frame});
}

void CDigitalZoomDelegate::released(const QPointF& point)
{
    const QPointF from = pressPoint();
    // A click ends where it began and lands here too.
    if (point.x() <= from.x() || point.y() < from.y())
        showWhole();
    else
        show(shown.framed({fraction(from), fraction(point)}));
    // The frame goes away whichever way the drag ended.
    emit SignalDrawDigitalZoom({});
}

void CDigitalZoomDelegate::wheelTurned(const QPointF& point, int delta)
{
    if (!QRectF(GetWindow()->rect()).contains(point)) return;
    if (delta > 0)
        show(shown.zoomedIn(fraction(point)));
    else if (!shown.isWhole())
        show(shown.zoomedOut(fraction(point)));
}

QCursor CDigitalZoomDelegate::cursor() const
{
    return QCursor(QPixmap(":/VexaCore/PTZ/Images/Public/Component/PTZ/EZoom.png"), 11, 11);
}

} // namespace VexaPlayWindow
