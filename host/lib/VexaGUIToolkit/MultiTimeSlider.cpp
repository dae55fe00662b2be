/*
 * Draws a strip of time with recordings, a cut range and a play mark, and turns the mouse into
 * panning, zooming, clicks and moved cut ends. The view consists of the time at the centre
 * (middle) and the seconds across the width (span); TimeAt and PositionOf convert by them, so
 * painting and mouse handling agree. Changes of the view end in moveTo, which keeps the centre
 * within the days and repaints. A press stores a grip, moves work from it, and the release tells a
 * click from a drag.
 */
#include <VexaGUIToolkit/MultiTimeSlider.h>
#include <VexaGUIToolkit/Theme.h>

#include <QApplication>
#include <QDateTime>
#include <QMouseEvent>
#include <QPainter>

#include <algorithm>
#include <cmath>

namespace VexaGUIToolkit
{

namespace
{

constexpr int bandHeight = 6;
constexpr int shortestSpan = 60;
constexpr int longestSpan = 7 * 24 * 3600;
constexpr int labelRoom = 70;

QString textOf(std::time_t time, const char* format)
{
    return QDateTime::fromSecsSinceEpoch(time).toString(QLatin1String(format));
}

/** The smallest round step whose labels don't run into each other. */
int labelStep(double secondsPerLabel)
{
    static constexpr int steps[] = {10,   30,       60,       120,      300,       600,      1800,
                                    3600, 2 * 3600, 4 * 3600, 6 * 3600, 12 * 3600, 24 * 3600};
    // The binary search needs the steps in ascending order. A day on 700 pixels asks for 86400 *
    // 70 / 700 = 8640 seconds per label and gets 4 * 3600 = 14400.
    const auto step = std::ranges::lower_bound(steps, secondsPerLabel);
    return step == std::end(steps) ? steps[std::size(steps) - 1] : *step;
}

} // namespace

CMultiTimeSlider::CMultiTimeSlider(QWidget* parent) : QWidget(parent)
{
    setFixedHeight(24);
    setMouseTracking(true);
    setCursor(Qt::PointingHandCursor);
}

void CMultiTimeSlider::SetSpan(int seconds)
{
    span = qBound(shortestSpan, seconds, longestSpan);
    moveTo(middle);
}

void CMultiTimeSlider::SetTimeRange(const QDate& first, const QDate& last)
{
    firstDay = first;
    lastDay = last;
    moveTo(middle);
}

void CMultiTimeSlider::ClearTime()
{
    segments.clear();
    playTime.reset();
    update();
}

void CMultiTimeSlider::AddTime(const QList<TimeSegment>& recordings)
{
    segments += recordings;
    update();
}

void CMultiTimeSlider::AddCutTime(const QDateTime& begin, const QDateTime& end)
{
    cut.reset();
    if (begin.isValid() && end.isValid())
        cut = Cut{std::min(begin, end).toSecsSinceEpoch(), std::max(begin, end).toSecsSinceEpoch()};
    // The grip may point into the cut that has just been replaced, so a drag in progress ends
    // here.
    grip.reset();
    update();
}

void CMultiTimeSlider::SetPlayTime(std::time_t time)
{
    // Who has moved the strip away from the mark wants to see something else.
    const bool follows = !playTime || isInView(*playTime);
    playTime = time;
    // A held strip isn't moved, as that would pull it away from under the mouse.
    if (follows && !isInView(time) && !grip) moveTo(time);
    update();
}

bool CMultiTimeSlider::isInView(std::time_t time) const
{
    const int x = PositionOf(time);
    return x >= 0 && x < width();
}

void CMultiTimeSlider::SetCurrentTime(std::time_t time) { moveTo(time); }

void CMultiTimeSlider::moveTo(double time)
{
    middle = time;
    // qBound needs its limits in order, so missing or reversed days mean no limit. The centre is
    // limited, not the edges: half a span beyond the days can still be seen.
    if (firstDay.isValid() && lastDay.isValid() && firstDay <= lastDay)
        middle = qBound(double(firstDay.startOfDay().toSecsSinceEpoch()), middle,
                        double(lastDay.endOfDay().toSecsSinceEpoch()));
    update();
}

std::time_t CMultiTimeSlider::TimeAt(int x) const
{
    // With 800 pixels for 3600 seconds, x = 600 is 200 * 3600 / 800 = 900 seconds after the
    // middle.
    return std::llround(middle + (x - width() / 2.0) * span / qMax(1, width()));
}

int CMultiTimeSlider::PositionOf(std::time_t time) const
{
    // Times far away are held at two widths from the centre, which keeps the result within int and
    // still out of view: at 800 pixels it lies between -1200 and 2000.
    return int(std::lround(width() / 2.0 + qBound(-2.0, (time - middle) / span, 2.0) * width()));
}

void CMultiTimeSlider::OnSlotZoomIn() { zoom(0.5, width() / 2); }

void CMultiTimeSlider::OnSlotZoomOut() { zoom(2, width() / 2); }

void CMultiTimeSlider::zoom(double factor, int fixedX)
{
    // The time under fixedX is read before the span changes and put back there afterwards. With
    // 800 pixels, 3600 seconds and fixedX = 600 it is middle + 900; at half the span the new
    // centre is 450 seconds later, and x = 600 shows the same time again.
    const double fixed = TimeAt(fixedX);
    span = qBound(shortestSpan, int(span * factor), longestSpan);
    moveTo(fixed - (fixedX - width() / 2.0) * span / qMax(1, width()));
}

void CMultiTimeSlider::paintEvent(QPaintEvent*)
{
    QPainter painter(this);
    QFont small = font();
    small.setPixelSize(10);
    painter.setFont(small);
    const QRect band(0, height() - bandHeight - 1, width(), bandHeight);
    painter.fillRect(band, ThemeColor("border"));
    for (const TimeSegment& segment : std::as_const(segments)) {
        const int from = PositionOf(segment.begin);
        const int to = PositionOf(segment.end);
        // A recording shorter than a pixel still gets one, so it doesn't vanish when zoomed out.
        if (to >= 0 && from < width())
            painter.fillRect(from, band.top(), qMax(1, to - from), band.height(),
                             segment.colour.value_or(ThemeColor("accent")));
    }
    paintCut(painter);
    const bool pointsAtTime = mouseX >= 0 && !(grip && grip->dragged);
    const QRect pointed = pointsAtTime ? plateOf(painter, TimeAt(mouseX)) : QRect();
    QRect played = playTime ? plateOf(painter, *playTime) : QRect();
    // Where both plates would overlap, the one at the mouse wins; the play mark keeps its line.
    if (played.intersects(pointed)) played = {};
    paintScale(painter, QRegion(played) + pointed);
    if (playTime) paintMark(painter, *playTime, ThemeColor("text"), played);
    if (pointsAtTime) paintMark(painter, TimeAt(mouseX), ThemeColor("warning"), pointed);
}

/** What is half covered would name another time, so it isn't shown. */
void CMultiTimeSlider::paintScale(QPainter& painter, const QRegion& covered) const
{
    const int step = labelStep(double(span) * labelRoom / qMax(1, width()));
    const int offset = QDateTime::fromSecsSinceEpoch(std::time_t(middle)).offsetFromUtc();
    const char* format = step < 60 ? "HH:mm:ss" : step < 24 * 3600 ? "HH:mm" : "MM-dd";
    painter.setPen(ThemeColor("quiet"));
    // Steps are counted in local time, so that labels fall on round local hours. With an offset of
    // 3600, a step of 14400 and a left edge at 20000, this gives 23600 / 14400 * 14400 - 3600 =
    // 10800, which is 04:00 local time.
    const std::time_t first = (TimeAt(0) + offset) / step * step - offset;
    for (std::time_t time = first; time <= TimeAt(width()) + step; time += step) {
        const int x = PositionOf(time);
        painter.drawLine(x, height() - bandHeight - 4, x, height() - bandHeight - 2);
        const QString text = textOf(time, format);
        QRect label(0, 0, painter.fontMetrics().horizontalAdvance(text) + 2, height() - bandHeight - 4);
        label.moveCenter({x, label.center().y()});
        if (rect().contains(label) && !covered.intersects(label))
            painter.drawText(label, Qt::AlignCenter, text);
    }
}

void CMultiTimeSlider::paintCut(QPainter& painter) const
{
    if (!cut) return;
    const int from = PositionOf(cut->begin);
    const int to = PositionOf(cut->end);
    QColor colour = ThemeColor("warning");
    for (const int x : {from, to}) painter.fillRect(x - 1, 0, 3, height(), colour);
    colour.setAlpha(60);
    painter.fillRect(from, 0, to - from, height(), colour);
}

/** Beside the mark's line, on the side that has room. */
QRect CMultiTimeSlider::plateOf(const QPainter& painter, std::time_t time) const
{
    const int x = PositionOf(time);
    if (!isInView(time)) return {};
    const int room = painter.fontMetrics().horizontalAdvance(textOf(time, "HH:mm:ss")) + 8;
    // With 800 pixels and a plate of 60, a mark at 780 has no room to its right, so the plate
    // covers 721 to 780.
    return {x + room < width() ? x : x - room + 1, 0, room, height() - bandHeight - 3};
}

void CMultiTimeSlider::paintMark(QPainter& painter, std::time_t time, const QColor& colour,
                                 const QRect& plate) const
{
    painter.fillRect(PositionOf(time), 0, 1, height(), colour);
    if (plate.isEmpty()) return;
    painter.fillRect(plate, colour);
    painter.setPen(ThemeColor("window"));
    painter.drawText(plate, Qt::AlignCenter, textOf(time, "HH:mm:ss"));
}

std::time_t* CMultiTimeSlider::cutEndAt(int x)
{
    constexpr int reach = 4;
    if (!cut) return nullptr;
    // Where both ends are within reach, the begin is taken. The pointer leads into cut and holds
    // only until that is replaced.
    for (std::time_t* end : {&cut->begin, &cut->end})
        if (qAbs(PositionOf(*end) - x) <= reach) return end;
    return nullptr;
}

void CMultiTimeSlider::mousePressEvent(QMouseEvent* event)
{
    // Panning is computed from the centre at the press, so rounding doesn't add up over many
    // moves.
    if (event->button() == Qt::LeftButton) grip = {event->x(), middle, false, cutEndAt(event->x())};
}

void CMultiTimeSlider::mouseMoveEvent(QMouseEvent* event)
{
    mouseX = event->x();
    if (grip) {
        const int way = event->x() - grip->x;
        // Once dragged, it stays so: coming back to the starting point doesn't make it a click.
        grip->dragged |= qAbs(way) >= QApplication::startDragDistance();
        // An end stops at the other one, which keeps begin <= end.
        if (grip->dragged && grip->cutEnd)
            *grip->cutEnd = grip->cutEnd == &cut->begin ? std::min(TimeAt(event->x()), cut->end)
                                                        : std::max(TimeAt(event->x()), cut->begin);
        else if (grip->dragged)
            moveTo(grip->middle - double(way) * span / qMax(1, width()));
    }
    update();
}

void CMultiTimeSlider::mouseReleaseEvent(QMouseEvent* event)
{
    if (event->button() != Qt::LeftButton || !grip) return;
    // The grip is cleared before the signals, so that a receiver which calls SetPlayTime can move
    // the strip again.
    const Grip released = *std::exchange(grip, {});
    if (!released.dragged)
        emit SignalMouseClick(TimeAt(event->x()));
    else if (released.cutEnd)
        emit SignalCutTimeChanged(cut->begin, cut->end);
}

void CMultiTimeSlider::wheelEvent(QWheelEvent* event)
{
    if (const int way = event->angleDelta().y()) zoom(way > 0 ? 0.5 : 2, int(event->position().x()));
    event->accept();
}

void CMultiTimeSlider::leaveEvent(QEvent*)
{
    // A negative position means that no time is pointed at.
    mouseX = -1;
    update();
}

} // namespace VexaGUIToolkit
