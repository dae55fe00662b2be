/*
 * Turns measured temperatures into the lines of a tip and decides whether a click falls on a
 * measuring rule. The shape of the rule picks a table, whose rows pair a text key with the field
 * to print, and the unit is put behind each number. valueOf() brings a player's measurement into
 * the form that temperatureText() reads.
 */
#include "TemperatureTip.h"

#include "playwindow/logical/UserMessages.h"

#include <JqNetSDK/JqNetSDK.h>

#include <QStringList>
#include <QVector2D>

#include <algorithm>
#include <span>

namespace VexaPlayWindow
{

namespace
{

using Rule = SDK_REALTIME_THERMOMETRY_RULE;

struct Line
{
    const char* text;
    float ThermometryValue::*value;
};

constexpr Line pointLines[] = {{"CurrentTemperature%1", &ThermometryValue::current}};
// A line has no difference.
constexpr Line areaLines[] = {{"AverageTemperature%1", &ThermometryValue::average},
                              {"MaxTemperature%1", &ThermometryValue::maximum},
                              {"MinTemperature%1", &ThermometryValue::minimum},
                              {"TemperatureDifference%1", &ThermometryValue::difference}};

float distanceToSegment(const QVector2D& point, const QVector2D& from, const QVector2D& to)
{
    const QVector2D way = to - from;
    const float length = way.lengthSquared();
    // How far along the segment the nearest point lies, kept within its ends. From (0,0) to
    // (10,0), a click at (13,4) gives 1.3, cut to 1, and so a distance of 5. A segment without
    // length would divide by zero and counts as its start.
    const float along =
        length > 0 ? std::clamp(QVector2D::dotProduct(point - from, way) / length, 0.F, 1.F) : 0;
    return (from + along * way - point).length();
}

} // namespace

QString temperatureUnit(std::uint32_t unit, const UserMessages& texts)
{
    switch (unit) {
    case 0:
        return texts.text("DegreeC");
    case 1:
        return texts.text("DegreeF");
    case 2:
        return "K";
    default:
        return {};
    }
}

QString temperatureText(const ThermometryValue& value, const UserMessages& texts)
{
    std::span<const Line> lines = areaLines;
    if (value.shape == int(Rule::Point)) lines = pointLines;
    // Relies on the difference being the last row of the area table.
    if (value.shape == int(Rule::Line)) lines = lines.first(3);
    const QString unit = temperatureUnit(value.unit, texts);
    QStringList text;
    for (const Line& line : lines)
        text << texts.text(line.text).arg(double(oneDecimal(value.*line.value))) + unit;
    return text.join('\n');
}

ThermometryValue valueOf(const Sorvik::TemperatureData& measured)
{
    // The status is the reverse of validity: 0 stands for a valid measurement.
    return {.maximum = measured.maximum,
            .minimum = measured.minimum,
            .average = measured.average,
            .difference = measured.difference,
            .current = measured.current,
            .unit = std::uint32_t(measured.unit),
            .status = !measured.valid,
            .shape = measured.ruleKind};
}

bool hitsRule(const QPolygon& rule, const QPoint& click)
{
    constexpr float reach = 5;
    if (rule.isEmpty()) return false;
    if (rule.size() > 2) return rule.containsPoint(click, Qt::WindingFill);
    // A rule of one point has the same first and last point, so this becomes the plain distance to
    // it.
    return distanceToSegment(QVector2D(click), QVector2D(rule.first()), QVector2D(rule.last())) <= reach;
}

} // namespace VexaPlayWindow
