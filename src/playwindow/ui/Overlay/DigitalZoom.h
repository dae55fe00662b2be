#pragma once

#include <QRect>
#include <QRectF>

/** The part of a picture that fills the view, in fractions of the picture. It never gets narrower or lower
 * than four of the view's pixels. */
class DigitalZoom
{
public:
    QRectF part() const { return {QPointF(across.low, down.low), QPointF(across.high, down.high)}; }
    bool isWhole() const { return part() == QRectF(0, 0, 1, 1); }
    void showAll() { across = down = {}; }
    /** What lies in a rectangle of the view fills it now. */
    void zoomTo(const QRect& drawn, const QSize& view);
    /** One step closer; the point of the view keeps its place. */
    void zoomIn(const QPoint& at, const QSize& view);
    /** One step back. An edge of the picture that is in view stays there. */
    void zoomOut(const QPoint& at, const QSize& view);

private:
    struct Span
    {
        double low = 0;
        double high = 1;

        double length() const { return high - low; }
        Span within(double from, double length, double shortest) const;
        Span closer(double at) const;
        void widen(double at);
    };

    Span across;
    Span down;
};
