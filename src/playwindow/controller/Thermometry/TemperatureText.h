#pragma once

#include "ThermometryValue.h"

#include <QMap>
#include <QPolygon>
#include <QString>

#include <optional>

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

/** The first of the measuring rules that lies within a few pixels of a point of the window. */
std::optional<int> ruleAt(const QMap<int, QPolygon>& rules, const QPoint& point);

} // namespace VexaPlayWindow
