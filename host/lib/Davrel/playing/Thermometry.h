#pragma once

#include <Sorvik/Shapes.h>

#include <optional>
#include <string>
#include <vector>

namespace Davrel
{

/** What a thermal camera measures along its rules, in the devices' own layout; empty for other cameras. */
std::vector<char> thermometricRecord(const std::string& camera);
/** What it measures at a place of its picture, in fractions. */
std::optional<Sorvik::TemperatureData> temperatureAt(const std::string& camera, float x, float y);

} // namespace Davrel
