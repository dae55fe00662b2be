/*
 * Turns measured temperatures into translated text and finds the text for a point of the window.
 * temperatureAt asks the player first; if that fails, ruleAt looks for a rule whose outline is
 * there, and CThermometricData gives its values. Both kinds of data end in the same template,
 * describe.
 */
#include "TemperatureText.h"

#include "ThermometricData.h"
#include "playwindow/logical/Geometry.h"

#include <Sorvik/Shapes.h>

#include <QCoreApplication>
#include <QLineF>
#include <QStringList>

#include <iterator>

namespace VexaPlayWindow
{

namespace
{

constexpr double reach = 5;

QString translated(const char* key) { return QCoreApplication::translate("Thermometry", key); }

/** Both kinds of measurement have the same temperatures under the same names. */
template <class Measured>
QString describe(const Measured& measured, int kind)
{
    enum
    {
        line = 2,
        point = 3
    };
    const QString suffix = temperatureUnit(std::uint32_t(measured.unit));
    const auto text = [&](const char* key, float value) {
        // The value replaces %1 and the unit follows. Where a key has no translation, 36.5 with
        // unit 0 reads "CurrentTemperature36.5DegreeC".
        return translated(key).arg(double(value)) + suffix;
    };

    if (kind == point) return text("CurrentTemperature%1", measured.current);
    QStringList lines{text("AverageTemperature%1", measured.average),
                      text("MaxTemperature%1", measured.maximum), text("MinTemperature%1", measured.minimum)};
    if (kind != line) lines << text("TemperatureDifference%1", measured.difference);
    return lines.join('\n');
}

// Three or more corners make an area, which must contain the point. Two make a line that may be up
// to 5 pixels away; with one, first and last coincide and the distance is to that point.
bool isAt(const QPolygon& rule, const QPoint& point)
{
    if (rule.size() > 2) return rule.containsPoint(point, Qt::WindingFill);
    return !rule.isEmpty() && distanceToSegment({rule.first(), rule.last()}, point) <= reach;
}

} // namespace

QString temperatureUnit(std::uint32_t unit)
{
    constexpr const char* units[] = {"DegreeC", "DegreeF", "xYyCxaTr"};
    // An unknown unit gives no sign, and the temperature stands alone.
    return unit < std::size(units) ? translated(units[unit]) : QString();
}

QString temperatureText(const Sorvik::TemperatureData& data) { return describe(data, data.ruleKind); }
QString temperatureText(const ThermometryValue& value) { return describe(value, value.shape); }

QString temperatureAt(const QPoint& point, const QSize& window, const ReadTemperature& read,
                      const CThermometricData& rules, const QMap<int, QPolygon>& outlines)
{
    Sorvik::TemperatureData data;
    if (read(data, float(point.x()) / float(window.width()), float(point.y()) / float(window.height()))) {
        // The player's values come unrounded, unlike those in ThermometryValue.
        for (float* value : {&data.maximum, &data.minimum, &data.average, &data.difference, &data.current})
            *value = oneDecimal(*value);
        // An answer from the player is final: when its data isn't valid, no rule is looked up.
        return data.valid ? temperatureText(data) : QString();
    }
    const std::optional<int> rule = ruleAt(outlines, point);
    const ThermometryValue value = rule ? rules.GetRuleValue(*rule) : ThermometryValue();
    // A default value has status 0, as if it held temperatures, so the missing rule must be tested
    // as well.
    return rule && !value.status ? temperatureText(value) : QString();
}

std::optional<int> ruleAt(const QMap<int, QPolygon>& rules, const QPoint& point)
{
    // The map runs in order of its keys, so where rules overlap the lowest number wins.
    for (auto rule = rules.begin(); rule != rules.end(); ++rule)
        if (isAt(*rule, point)) return rule.key();
    return {};
}

} // namespace VexaPlayWindow
