#include "Display.h"

#include <QPainter>

namespace Salvik
{
namespace
{

void paint(QPainter& painter, const Sorvik::Sharp& shape)
{
    if (shape.points.size() < 2) return;
    // Colours have their red part in the lowest byte.
    const QColor colour(shape.colour & 0xff, shape.colour >> 8 & 0xff, shape.colour >> 16 & 0xff);
    painter.setPen(QPen(colour, 2));
    painter.setBrush(shape.fill ? QBrush(colour) : Qt::NoBrush);
    const int count = int(shape.points.size());
    if (shape.kind == Sorvik::Sharp::Line) painter.drawPolyline(shape.points.data(), count);
    if (shape.kind == Sorvik::Sharp::Polygon) painter.drawPolygon(shape.points.data(), count);
    const QRect area = QRect(shape.points[0], shape.points[1]).normalized();
    if (shape.kind == Sorvik::Sharp::Rectangle) painter.drawRect(area);
    if (shape.kind == Sorvik::Sharp::Ellipse) painter.drawEllipse(area);
}

} // namespace

void Display::setRegion(const QRectF& region)
{
    std::lock_guard lock(mutex);
    part = region;
}

QRectF Display::region() const
{
    std::lock_guard lock(mutex);
    return part;
}

void Display::setShapes(const std::vector<Sorvik::Sharp>& list, int index)
{
    std::lock_guard lock(mutex);
    if (list.empty())
        shapes.erase(index);
    else
        shapes[index] = list;
}

bool Display::hasOverlay() const
{
    std::lock_guard lock(mutex);
    return !shapes.empty() || drawCall.isSet();
}

void Display::paintOverlay(QImage& frame, double pixelRatio, int port)
{
    QPainter painter(&frame);
    painter.scale(pixelRatio, pixelRatio);
    std::unique_lock lock(mutex);
    const auto drawn = shapes;
    lock.unlock();
    for (const auto& [index, list] : drawn)
        for (const auto& shape : list) paint(painter, shape);
    drawCall(port, &painter);
}

} // namespace Salvik
