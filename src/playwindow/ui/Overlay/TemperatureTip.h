#pragma once

#include "playwindow/controller/Thermometry/ThermometryValue.h"

#include <Sorvik/Shapes.h>

namespace VexaPlayWindow
{

class UserMessages;

/** The measured values, a line each. The shape is that of real-time rules: 3 a point, 2 a line, else an area. */
QString temperatureText(const ThermometryValue& value, const UserMessages& texts);
/** The sign behind a temperature. */
QString temperatureUnit(std::uint32_t unit, const UserMessages& texts);
ThermometryValue valueOf(const Sorvik::TemperatureData& measured);

/** Whether a click hits a real-time rule: a point or line within five pixels, an area inside its outline. */
bool hitsRule(const QPolygon& rule, const QPoint& click);

} // namespace VexaPlayWindow
