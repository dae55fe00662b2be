/*
 * Keeps what is to be drawn over a preview's pictures and draws it. The setters store their values
 * under one mutex; paintOverlay() copies them and paints in a fixed order: findings, measured
 * regions, shapes, then the two callbacks. Findings and targets come as fractions of the whole
 * picture and are converted to the shown part, while shapes are drawn at their own coordinates.
 */
#include "Display.h"

#include "../Sorvik/Thermometry.h"

#include <QPainter>

namespace Salvik
{
namespace
{

// A rectangle or ellipse takes its first two points as opposite corners in either order, so fewer
// than two points draw nothing. As an example of the colour, 0x0040ff gives red 255, green 64 and
// blue 0.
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

void paint(QPainter& painter, world::Finding::Kind kind, const QRectF& place)
{
    using Kind = world::Finding;
    static const std::map<Kind::Kind, std::pair<QColor, Qt::BrushStyle>> looks = {
        {Kind::ShieldedArea, {QColor(150, 160, 170), Qt::BDiagPattern}},
        {Kind::ExhaustGas, {QColor(190, 120, 230), Qt::Dense6Pattern}},
        {Kind::FireRegion, {QColor(255, 160, 40), Qt::NoBrush}},
        {Kind::HottestRegion, {QColor(255, 60, 40), Qt::NoBrush}},
        {Kind::FireTarget, {QColor(255, 220, 60), Qt::NoBrush}},
        {Kind::SmartRule, {QColor(60, 200, 255), Qt::NoBrush}},
    };
    // Throws for a kind that has no entry above, so a new kind needs its look there too.
    const auto& [colour, pattern] = looks.at(kind);
    painter.setPen(QPen(colour, 2));
    painter.setBrush(QBrush(colour, pattern));
    painter.drawRect(place);
}

/** Turns fractions of the picture into such of the part that is shown, and forgets what lies beside it. */
void keepShown(std::vector<Sorvik::TargetInfo>& targets, const QRectF& part)
{
    for (Sorvik::TargetInfo& target : targets) {
        // With a part that starts at x 0.5 and is 0.5 wide, a target at 0.75 of width 0.1 gets
        // left 0.5 and width 0.2.
        target.left = float((target.left - part.x()) / part.width());
        target.top = float((target.top - part.y()) / part.height());
        target.width /= float(part.width());
        target.height /= float(part.height());
    }
    // The middle decides, so a target that is kept may still reach below 0 or above 1.
    std::erase_if(targets, [](const Sorvik::TargetInfo& target) {
        const QPointF middle(target.left + target.width / 2, target.top + target.height / 2);
        return !QRectF(0, 0, 1, 1).contains(middle);
    });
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
    // Erased rather than kept empty, because hasOverlay() asks only whether the map has entries.
    if (list.empty())
        shapes.erase(index);
    else
        shapes[index] = list;
}

void Display::setFindings(world::Finding::Kind kind, const std::vector<QRectF>& places)
{
    std::lock_guard lock(mutex);
    if (places.empty())
        findings.erase(kind);
    else
        findings[kind] = places;
}

void Display::forgetFindings()
{
    std::lock_guard lock(mutex);
    findings.clear();
}

void Display::setMeasuredRegions(const std::string& camera)
{
    std::lock_guard lock(mutex);
    measuring = camera;
}

void Display::setTargets(std::vector<Sorvik::TargetInfo> seen)
{
    std::lock_guard lock(mutex);
    targets = std::move(seen);
}

bool Display::hasOverlay() const
{
    std::lock_guard lock(mutex);
    return !shapes.empty() || !findings.empty() || !measuring.empty() || drawCall.isSet() ||
           targetCall.isSet();
}

void Display::paintOverlay(QPaintDevice& target, const QSize& picture, double pixelRatio, int port)
{
    QPainter painter(&target);
    painter.scale(pixelRatio, pixelRatio);
    const QSizeF size = QSizeF(picture) / pixelRatio;
    // Copies are made so that the mutex is free while painting; a callback that calls a setter
    // here would otherwise lock it twice.
    std::unique_lock lock(mutex);
    const auto drawn = shapes;
    const auto marked = findings;
    auto followed = targets;
    const QRectF shown = part.isEmpty() ? QRectF(0, 0, 1, 1) : part;
    const std::string measured = measuring;
    lock.unlock();
    QTransform toFrame;
    // Points are moved first and scaled second, the reverse of the order of calls. For 1280 units
    // of width and a part from x 0.5 to 1, x 0.75 becomes (0.75 - 0.5) * 2560 = 640.
    toFrame.scale(size.width() / shown.width(), size.height() / shown.height());
    toFrame.translate(-shown.x(), -shown.y());
    for (const auto& [kind, places] : marked)
        for (const QRectF& place : places) paint(painter, kind, toFrame.mapRect(place));
    Sorvik::paintMeasuredRegions(painter, measured, toFrame);
    for (const auto& [index, list] : drawn)
        for (const auto& shape : list) paint(painter, shape);
    drawCall(port, &painter);
    if (!targetCall.isSet()) return;
    keepShown(followed, shown);
    // Points into the local list, so it holds only during the call and must be filled after
    // keepShown() has shortened the list.
    const Sorvik::IntelInfo info{std::uint32_t(followed.size()), followed.data()};
    const Sorvik::FrameInfo about{picture.width(), picture.height()};
    targetCall(port, &painter, &about, &info);
}

} // namespace Salvik
