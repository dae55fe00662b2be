/*
 * Prepares the outlines, labels and texts of measuring rules when something changes and draws them
 * over the video. Each setter runs update, which works everything out anew from rules, video size
 * and cross and puts the result under the mutex. The painting side copies that result and draws
 * from the copy.
 */
#include "ManualRulesPainter.h"

#include "playwindow/controller/Thermometry/LiveManualThermometryData.h"
#include "playwindow/controller/Thermometry/TemperatureText.h"

#include <QMutexLocker>
#include <QPainter>

#include <map>

namespace
{

using Rule = SDK_KIT_MANUAL_THERMOMETRY;

constexpr QColor ruleColour(213, 65, 65);
constexpr int labelWidth = 100;
constexpr int labelHeight = 30;
/** What a label keeps free to the edge of the video. */
constexpr int room = 50;

void paintCross(QPainter& painter, const QPoint& at)
{
    constexpr int arm = 15;
    painter.drawLine(at.x(), at.y() - arm, at.x(), at.y() + arm);
    painter.drawLine(at.x() - arm, at.y(), at.x() + arm, at.y());
}

/** Beside and under a rule, or where there is room. */
QRect labelPlace(const QPolygon& outline, const QSize& video)
{
    // In a video of 640 by 480, a rule from (580, 100) to (630, 200) leaves no 100 pixels to its
    // right, so the label moves to its left side, to x 480, and stays at y 200. A single point has
    // the same place for both corners.
    const QRect rule(outline.boundingRect());
    const QPoint from = rule.topLeft(), to = outline.size() == 1 ? from : rule.bottomRight();
    int x = to.x();
    if (x + labelWidth > video.width()) x = from.x() >= labelWidth ? from.x() - labelWidth : x - labelWidth;
    int y = to.y();
    if (y + room > video.height()) y = outline.size() > 1 && from.y() >= room ? from.y() : y - labelHeight;
    return {x, y, labelWidth, labelHeight};
}

QString textOf(const Rule& rule)
{
    // A line gets no text, but its outline is still drawn.
    if (rule.byRuleCalibType == Rule::Line) return {};
    const float degrees = rule.byRuleCalibType == Rule::Point ? rule.fPointTemperature : rule.fMaxTemperature;
    return QString::number(degrees, 'f', 1) + VexaPlayWindow::temperatureUnit(rule.byThermometryUnit);
}

} // namespace

ManualRulesPainter::ManualRulesPainter(VexaPlayWindow::VideoPainters& painters)
    : painting(painters.add([this](QPainter& painter) { paint(painter); }))
{
}

void ManualRulesPainter::setRules(Rules next)
{
    rules = std::move(next);
    update();
}

void ManualRulesPainter::setVideoSize(const QSize& size)
{
    video = size;
    update();
}

void ManualRulesPainter::setCross(std::optional<QPoint> place)
{
    cross = place;
    update();
}

void ManualRulesPainter::update()
{
    // Sorted by id, which also sets the order of painting.
    std::map<int, Drawn> byId;
    for (const Rule& rule : rules) {
        const QPolygon outline = CLiveManualThermometryData::Outline(rule, video);
        // A rule that is skipped here doesn't remove an earlier one with its id.
        if (rule.dwSize && !outline.isEmpty())
            byId[rule.byRuleID] = {outline, labelPlace(outline, video), textOf(rule)};
    }
    std::vector<Drawn> next;
    for (auto& [id, rule] : byId) next.push_back(std::move(rule));

    // Taken only after the work is done, so the painting thread waits just for the exchange.
    const QMutexLocker lock(&mutex);
    drawn = std::move(next);
    drawnCross = cross;
}

void ManualRulesPainter::paint(QPainter& painter)
{
    QMutexLocker lock(&mutex);
    const auto list = drawn;
    const auto place = drawnCross;
    // Drawing needs only the copies, so update needn't wait for it.
    lock.unlock();

    QFont font = painter.font();
    font.setPixelSize(20);
    painter.setFont(font);
    painter.setBrush(Qt::NoBrush);
    for (const Drawn& rule : list) {
        painter.setPen(ruleColour);
        if (rule.outline.size() == 1)
            paintCross(painter, rule.outline.first());
        else
            painter.drawPolygon(rule.outline);
        painter.setPen(Qt::green);
        painter.drawText(rule.label, Qt::AlignHCenter | Qt::TextDontClip, rule.text);
    }
    // The loop leaves the green of the labels behind.
    painter.setPen(ruleColour);
    if (place) paintCross(painter, *place);
}
