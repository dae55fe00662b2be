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

void CMultiTimeSlider::SetPlayTime(std::time_t time)
{
    playTime = time;
    update();
}

void CMultiTimeSlider::SetCurrentTime(std::time_t time) { moveTo(time); }

void CMultiTimeSlider::moveTo(double time)
{
    middle = time;
    if (firstDay.isValid() && lastDay.isValid() && firstDay <= lastDay)
        middle = qBound(double(firstDay.startOfDay().toSecsSinceEpoch()), middle,
                        double(lastDay.endOfDay().toSecsSinceEpoch()));
    update();
}

std::time_t CMultiTimeSlider::TimeAt(int x) const
{
    return std::llround(middle + (x - width() / 2.0) * span / qMax(1, width()));
}

int CMultiTimeSlider::PositionOf(std::time_t time) const
{
    return int(std::lround(width() / 2.0 + qBound(-2.0, (time - middle) / span, 2.0) * width()));
}

void CMultiTimeSlider::OnSlotZoomIn() { zoom(0.5, width() / 2); }

void CMultiTimeSlider::OnSlotZoomOut() { zoom(2, width() / 2); }

void CMultiTimeSlider::zoom(double factor, int fixedX)
{
    const double fixed = TimeAt(fixedX);
    span = qBound(shortestSpan, int(span * factor), longestSpan);
    moveTo(fixed - (fixedX - width() / 2.0) * span / qMax(1, width()));
}

void CMultiTimeSlider::paintEvent(QPaintEvent*)
{
    QPainter painter(this);
    const QRect band(0, height() - bandHeight - 1, width(), bandHeight);
    painter.fillRect(band, ThemeColor("border"));
    for (const TimeSegment& segment : std::as_const(segments)) {
        const int from = PositionOf(segment.begin);
        const int to = PositionOf(segment.end);
        if (to >= 0 && from < width())
            painter.fillRect(from, band.top(), qMax(1, to - from), band.height(),
                             segment.colour.value_or(ThemeColor("accent")));
    }
    paintScale(painter);
    if (playTime) paintMark(painter, *playTime, ThemeColor("text"));
    if (mouseX >= 0 && !(grip && grip->dragged)) paintMark(painter, TimeAt(mouseX), ThemeColor("warning"));
}

void CMultiTimeSlider::paintScale(QPainter& painter) const
{
    const int step = labelStep(double(span) * labelRoom / qMax(1, width()));
    const int offset = QDateTime::fromSecsSinceEpoch(std::time_t(middle)).offsetFromUtc();
    const char* format = step < 60 ? "HH:mm:ss" : step < 24 * 3600 ? "HH:mm" : "MM-dd";
    painter.setPen(ThemeColor("quiet"));
    QFont small = font();
    small.setPixelSize(10);
    painter.setFont(small);
    const std::time_t first = (TimeAt(0) + offset) / step * step - offset;
    for (std::time_t time = first; time <= TimeAt(width()) + step; time += step) {
        const int x = PositionOf(time);
        painter.drawLine(x, height() - bandHeight - 4, x, height() - bandHeight - 2);
        painter.drawText(QRect(x - labelRoom / 2, 0, labelRoom, height() - bandHeight - 4), Qt::AlignCenter,
                         textOf(time, format));
    }
}

/** A line through the strip, and the time on a plate beside it, which covers the scale. */
void CMultiTimeSlider::paintMark(QPainter& painter, std::time_t time, const QColor& colour) const
{
    const int x = PositionOf(time);
    if (x < 0 || x >= width()) return;
    const QString text = textOf(time, "HH:mm:ss");
    QRect plate(x, 0, painter.fontMetrics().horizontalAdvance(text) + 8, height() - bandHeight - 3);
    if (plate.right() >= width()) plate.moveRight(x);
    painter.fillRect(plate, colour);
    painter.fillRect(x, 0, 1, height(), colour);
    painter.setPen(ThemeColor("window"));
    painter.drawText(plate, Qt::AlignCenter, text);
}

void CMultiTimeSlider::mousePressEvent(QMouseEvent* event)
{
    if (event->button() == Qt::LeftButton) grip = {event->x(), middle, false};
}

void CMultiTimeSlider::mouseMoveEvent(QMouseEvent* event)
{
    mouseX = event->x();
    if (grip) {
        const int way = event->x() - grip->x;
        grip->dragged |= qAbs(way) >= QApplication::startDragDistance();
        if (grip->dragged) moveTo(grip->middle - double(way) * span / qMax(1, width()));
    }
    update();
}

void CMultiTimeSlider::mouseReleaseEvent(QMouseEvent* event)
{
    if (event->button() != Qt::LeftButton || !grip) return;
    const bool clicked = !grip->dragged;
    grip.reset();
    if (clicked) emit SignalMouseClick(TimeAt(event->x()));
}

void CMultiTimeSlider::wheelEvent(QWheelEvent* event)
{
    if (const int way = event->angleDelta().y()) zoom(way > 0 ? 0.5 : 2, int(event->position().x()));
    event->accept();
}

void CMultiTimeSlider::leaveEvent(QEvent*)
{
    mouseX = -1;
    update();
}

} // namespace VexaGUIToolkit
