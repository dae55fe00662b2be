#pragma once

#include "ThermometryValue.h"

#include <QMap>
#include <QPolygon>
#include <QString>

#include <functional>
#include <optional>

class CThermometricData;

namespace Sorvik
{
struct TemperatureData;
}

namespace VexaPlayWindow
{

/** What a thermal camera measured, for the user: a line for a point, three for a line, four for an area. */
QString temperatureText(const ThermometryValue& value);
QString temperatureText(const Sorvik::TemperatureData& data);
/** The sign behind a temperature: 0 Celsius, 1 Fahrenheit, 2 Kelvin. */
QString temperatureUnit(std::uint32_t unit);

/** Asks a player for the temperature at a place, given in fractions of the picture. */
using ReadTemperature = std::function<bool(Sorvik::TemperatureData& data, float x, float y)>;
/** What is known of a point of the window: by the player, else by the measuring rule there, whose outlines are given.
 *  Empty when nothing is. */
QString temperatureAt(const QPoint& point, const QSize& window, const ReadTemperature& read,
                      const CThermometricData& rules, const QMap<int, QPolygon>& outlines);

/** The first of the measuring rules that lies within a few pixels of a point of the window. */
std::optional<int> ruleAt(const QMap<int, QPolygon>& rules, const QPoint& point);

} // namespace VexaPlayWindow
